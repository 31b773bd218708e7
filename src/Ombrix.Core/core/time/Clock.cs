using System.Diagnostics;

namespace Ombrix.Core;

/// <summary>The two times that spans are measured in, in seconds.</summary>
internal static class Clock
{
    private static readonly long s_start = Stopwatch.GetTimestamp();
    private static readonly double s_startSeconds = (DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Engine time, the same for a whole frame, or time that never jumps and counts from about 1970.</summary>
    public static double Now(bool engineTime) =>
        engineTime && World.Current is { } world ? world.Time.Now : s_startSeconds + Stopwatch.GetElapsedTime(s_start).TotalSeconds;
}
