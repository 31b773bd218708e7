namespace Ombrix.Core;

/// <summary>Switching between the lobby and the main scene.</summary>
public static class Scene
{
    private sealed class Events
    {
        public event Delegates.Callback? BeforeSceneLoad;
        public void RaiseBeforeSceneLoad() => BeforeSceneLoad?.Invoke();
    }

    private static readonly WorldLocal<Events> s_Events = new(() => new());

    /// <summary>Raised by <see cref="GoTo"/> while the scene that will be left still stands.</summary>
    public static event Delegates.Callback? OnBeforeSceneLoad
    {
        add => s_Events.Value.BeforeSceneLoad += value;
        remove => s_Events.Value.BeforeSceneLoad -= value;
    }

    public static void WhenSceneChanges(Delegates.Callback callback) => OnBeforeSceneLoad += callback;

    public static void GoTo(string sceneName)
    {
        s_Events.Value.RaiseBeforeSceneLoad();
        CurrentWorld.LoadScene(sceneName);
    }

    public static string Name() => CurrentWorld.SceneName;

    internal static World CurrentWorld => World.Current ?? throw new InvalidOperationException("Scenes belong to a world, and this code runs in none.");
}
