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

    /// <summary>
    /// Replaces the scene at the end of the running frame, or at once between frames. A scene that asks for another while it is built
    /// stands for one frame.
    /// </summary>
    public void LoadScene(string name)
    {
        if (!_scenes.ContainsKey(name)) throw new ArgumentException($"There is no scene '{name}'.");
        if (!IsRunning) return;
        _nextScene = name;
        if (!_isBusy) ChangeScene(name);
    }

    private void ChangeScene(string name)
    {
        _nextScene = null;
        _isBusy = true;
        using (Enter()) ReplaceScene(name);
        _isBusy = false;
        if (_quitAsked) End();
    }

    private void ReplaceScene(string name)
    {
        string left = SceneName;
        DestroyAll(static root => !root.IsKeptAcrossScenes);
        SceneName = name;
        try
        {
            _scenes[name](this);
        }
        catch (Exception exception)
        {
            Report(exception, $"scene '{name}'");
        }
        Raise(SceneChanged, listener => listener(left, name), "scene change");
    }

    private void DestroyAll(Predicate<SceneObject> which)
    {
        // All are switched off before the first destroy hook runs; hooks may have destroyed some of them already.
        var roots = RootList.FindAll(which);
        foreach (var root in roots)
            if (!root.IsDestroyed) root.SwitchOff();
        foreach (var root in roots)
            if (!root.IsDestroyed) root.End();
    }
}
