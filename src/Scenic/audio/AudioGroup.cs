namespace Scenic;

/// <summary>Sources that are made louder and quieter together.</summary>
public sealed class AudioGroup
{
    /// <summary>0 leaves the sound as it is; -80 and less is silence.</summary>
    public float Decibels { get; set; }

    internal float Gain => Decibels <= -80 ? 0 : MathF.Pow(10, Decibels / 20);
}
