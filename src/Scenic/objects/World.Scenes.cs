namespace Scenic;

public sealed partial class World
{
    private readonly Dictionary<string, Action<World>> _scenes = [];
    private string? _nextScene;

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>The scene's root objects and those kept across scenes, in their order.</summary>
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>The name of the scene that is loaded; empty before the first.</summary>
    public string SceneName { get; private set; } = "";

    /// <summary>Another scene stands, with the names of the one left and the one entered.</summary>
    public event Action<string, string>? SceneChanged;

    /// <summary>Declares a scene by the code that makes its objects.</summary>
    public void AddScene(string name, Action<World> build) => _scenes.Add(name, build);

    /// <summary>Replaces the scene at the end of the running frame, or at once between frames.</summary>
    public void LoadScene(string name)
    {
        if (!_scenes.ContainsKey(name)) throw new ArgumentException($"There is no scene '{name}'.");
        _nextScene = name;
        if (!_inFrame) ChangeScene(name);
    }

    private void ChangeScene(string name)
    {
        _nextScene = null;
        using var _ = Enter();
        string left = SceneName;
        DestroyAll(root => !root.IsKeptAcrossScenes);
        SceneName = name;
        try
        {
            _scenes[name](this);
        }
        catch (Exception exception)
        {
            Report(exception, $"scene '{name}'");
        }
        Raise(() => SceneChanged?.Invoke(left, name), "scene change");
    }

    private void DestroyAll(Predicate<SceneObject> which)
    {
        var roots = RootList.FindAll(which);
        foreach (var root in roots)
            if (!root.IsDestroyed) root.SwitchOff();
        foreach (var root in roots) root.DestroyNow();
    }
}
