namespace Scenic;

/// <summary>The ears of the world. The one that was switched on last hears.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnabled() => World.Audio.Listeners.Add(this);

    protected override void OnDisabled() => World.Audio.Listeners.Remove(this);
}
