using Ombrix.Core.Daemon;

namespace Ombrix.Core;

/// <summary>
/// Stands in the first scene, brings up the services that everything else relies on, and tells what happens to the application.
/// It stays for good: the one that comes with a second visit to the first scene removes itself.
/// </summary>
public sealed class Background : Behaviour
{
    private sealed class Events
    {
        public event Delegates.Callback? Frame, Quit, SceneChange, SceneClear;
        public event Delegates.Callback<bool>? Focus, Pause;

        public void RaiseFrame() => Frame?.Invoke();
        public void RaiseQuit() => Quit?.Invoke();
        public void RaiseSceneChange() => SceneChange?.Invoke();
        public void RaiseSceneClear() => SceneClear?.Invoke();
        public void RaiseFocus(bool hasFocus) => Focus?.Invoke(hasFocus);
        public void RaisePause(bool isPaused) => Pause?.Invoke(isPaused);
    }

    private static readonly WorldLocal<Events> s_Events = new(() => new());
    private static readonly WorldLocal<Background?> s_Instance = new(() => null);

    public static new event Delegates.Callback? OnFrame { add => s_Events.Value.Frame += value; remove => s_Events.Value.Frame -= value; }
    public static event Delegates.Callback<bool>? OnAppFocus { add => s_Events.Value.Focus += value; remove => s_Events.Value.Focus -= value; }
    public static event Delegates.Callback<bool>? OnAppPause { add => s_Events.Value.Pause += value; remove => s_Events.Value.Pause -= value; }
    public static event Delegates.Callback? OnAppQuit { add => s_Events.Value.Quit += value; remove => s_Events.Value.Quit -= value; }

    /// <summary>Another scene stands.</summary>
    public static event Delegates.Callback? OnSceneChange { add => s_Events.Value.SceneChange += value; remove => s_Events.Value.SceneChange -= value; }

    /// <summary>The program ends, and everything in its scene with it.</summary>
    public static event Delegates.Callback? OnSceneClear { add => s_Events.Value.SceneClear += value; remove => s_Events.Value.SceneClear -= value; }

    protected override void OnCreated()
    {
        if (s_Instance.Value != null)
        {
            Enabled = false;                                  // no hook is called until it is gone at the frame's end
            Object.Destroy();
            return;
        }
        s_Instance.Value = this;
        Object.Name = GetFullName();
        Object.KeepAcrossScenes();
        World.SceneChanged += TellSceneChange;

        Make.componentInObject<Dispatcher>(Transform);
        Make.componentInObject<Logging>(Transform);
        Make.componentInObject<Stash>(Transform);
        Make.componentInObject<ConfigUpdater>(Transform);
        Make.componentInObject<CommandListener>(Transform);
        Make.componentInObject<Purgel>(Transform);
    }

    protected override void OnLateFrame() => s_Events.Value.RaiseFrame();

    protected override void OnFocus(bool hasFocus) => s_Events.Value.RaiseFocus(hasFocus);

    protected override void OnPause(bool isPaused) => s_Events.Value.RaisePause(isPaused);

    protected override void OnQuit()
    {
        Logs.debugOnChannel("Ombrix.Core", "Application Quit");
        s_Events.Value.RaiseQuit();
    }

    protected override void OnDisabled() => s_Events.Value.RaiseSceneClear();

    protected override void OnDestroyed() => World.SceneChanged -= TellSceneChange;

    private void TellSceneChange(string from, string to)
    {
        Logs.debugOnChannel("Ombrix.Core", "Changing scenes", from, to);
        s_Events.Value.RaiseSceneChange();
    }
}
