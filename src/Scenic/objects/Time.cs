using System.Diagnostics;

namespace Scenic;

/// <summary>The world's clock, in seconds. It stands still within a frame.</summary>
public sealed class Time
{
    /// <summary>The length of a physics step.</summary>
    public const float PhysicsStep = 0.02f;

    private readonly long _start = Stopwatch.GetTimestamp();

    /// <summary>The number of the running frame; the first is 1.</summary>
    public int Frame { get; private set; }

    public double Now { get; private set; }
    public float Delta { get; private set; }

    /// <summary>Like <see cref="Now"/>, but going on while the world is paused.</summary>
    public double Unscaled { get; private set; }

    public float UnscaledDelta { get; private set; }

    /// <summary>1, or 0 while the world's own time is paused.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Real seconds since the world began, going on within a frame. For measuring spans.</summary>
    public double Real => Stopwatch.GetElapsedTime(_start).TotalSeconds;

    internal void MoveOn(double seconds)
    {
        Frame++;
        Unscaled += seconds;
        UnscaledDelta = (float)seconds;
        Now += seconds * Scale;
        Delta = (float)(seconds * Scale);
    }
}
