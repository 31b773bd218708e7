using System.Threading;

namespace Ombrix.Core;

/// <summary>Lets work pass at most once an interval, counted from the last pass. What comes sooner is dropped. Several threads may share one on wall-clock time.</summary>
public sealed class ThrottleTimer
{
    private const double LongAgo = -1000;

    private readonly Lock _TimerLock = new();
    private readonly Delegates.Callback? _Task;
    private readonly bool _OnMain;
    private double _Interval;
    private double _NextTimer;

    public ThrottleTimer(Delegates.Callback? task, double seconds = 0.5, bool startImmediatly = true, bool onMainThread = true)
    {
        _Task = task;
        _OnMain = onMainThread;
        _Interval = seconds;
        _NextTimer = startImmediatly ? LongAgo : Now() + seconds;
    }

    public ThrottleTimer(double seconds = 0.5, bool startImmediatly = true, bool onMainThread = true) : this(null, seconds, startImmediatly, onMainThread) { }

    /// <summary>Runs the task if the interval has passed.</summary>
    public void Trigger()
    {
        if (TriggerOrPass()) _Task?.Invoke();
    }

    /// <summary>Passes if the interval has passed, and leaves the work to the caller.</summary>
    public bool TriggerOrPass()
    {
        lock (_TimerLock)
        {
            double now = Now();
            if (now <= _NextTimer) return false;
            _NextTimer = now + _Interval;
            return true;
        }
    }

    public bool GetTriggerable() => GetTriggerable(Now());
    public bool GetTriggerable(double now) => _NextTimer < now;

    public void Reset() => Reset(Now());
    public void Reset(double now) => _NextTimer = now + _Interval;

    /// <summary>Counts from the next pass on.</summary>
    public void SetInterval(double seconds) => _Interval = seconds;
    public double GetInterval() => _Interval;

    /// <summary>Seconds since the last pass.</summary>
    public double Elapsed() => Now() - _NextTimer + _Interval;

    public double Now() => Clock.Now(_OnMain);
}
