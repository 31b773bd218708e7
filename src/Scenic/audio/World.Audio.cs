/*
 * Gives the world its sound, fed with unscaled time.
 */
namespace Scenic;

public sealed partial class World
{
    public Audio Audio { get; } = new();

    partial void UpdateAudio() => Audio.Update(Time.UnscaledDelta);

    partial void CloseAudio() => Audio.Close();
}
