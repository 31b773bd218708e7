namespace Ombrix.Core;

/// <summary>Has the user's changes saved, a while after each and when the program ends.</summary>
public sealed class ConfigUpdater : Behaviour
{
    protected override void OnFrame() => Config.Update();

    protected override void OnDestroyed() => Config.OnCloseApp();
}
