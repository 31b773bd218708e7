namespace Ombrix.Core;

/// <summary>Calls back on a background thread, once for each start, a while after it.</summary>
public sealed class TimedDelegate : IDisposable
{
    private readonly System.Timers.Timer _Timer;

    public TimedDelegate(double seconds, Delegates.Callback callback)
    {
        _Timer = new(TimeSpan.FromSeconds(seconds)) { AutoReset = false };
        _Timer.Elapsed += (_, _) => Async.runInThreadIfNeeded(callback);
    }

    /// <summary>Does nothing while the timer already runs.</summary>
    public void StartTimer() => _Timer.Start();

    /// <summary>A timer that hasn't fired yet won't. It may be started anew.</summary>
    public void Reset() => _Timer.Stop();

    public void Dispose() => _Timer.Dispose();
}
