using System.Threading;

namespace Ombrix.Core;

/// <summary>Calls back once, on a background thread, a while after it was started.</summary>
public sealed class TimedDelegate(double seconds, Delegates.Callback callback) : IDisposable
{
    private System.Threading.Timer? _Timer;
    private volatile int _Run;

    public void StartTimer()
    {
        int run = _Run;
        _Timer ??= new(_ => { if (run == _Run) Async.runInThreadIfNeeded(callback); }, null, TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);
    }

    /// <summary>A timer that hasn't fired yet never will. It may be started anew.</summary>
    public void Reset()
    {
        _Run++;
        _Timer?.Dispose();
        _Timer = null;
    }

    public void Dispose() => Reset();
}
