namespace Scenic;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, Condition, EndOfFrame }

    internal Kind For { get; private init; }
    internal double Time { get; private init; }
    internal Func<bool>? Condition { get; private init; }

    /// <summary>The next frame.</summary>
    public static Wait Frame => default;

    /// <summary>After this frame's cameras have rendered.</summary>
    public static Wait EndOfFrame => new() { For = Kind.EndOfFrame };

    public static Wait Seconds(double seconds) => new() { For = Kind.Seconds, Time = seconds };

    /// <summary>The first frame in which the condition holds; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, Condition = condition };
}
