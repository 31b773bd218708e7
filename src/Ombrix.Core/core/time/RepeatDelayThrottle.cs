using System.Threading;

namespace Ombrix.Core;

/// <summary>Repeats like a held key: the first trigger passes at once, the second after a delay, later ones after each interval.</summary>
public sealed class RepeatDelayThrottle(Delegates.Callback task, double delay = 0.5, double repeatInterval = 0.1f, bool onMainThread = true)
{
    private readonly Lock _TimerLock = new();
    private double _NextTimer;
    private bool _Cold = true;

    public void Trigger()
    {
        lock (_TimerLock)
        {
            double now = Now();
            if (!_Cold && now <= _NextTimer) return;
            _NextTimer = now + (_Cold ? delay : repeatInterval);
            _Cold = false;
        }
        task();
    }

    /// <summary>The key is up: the next trigger passes at once.</summary>
    public void Reset() => _Cold = true;

    public void SetNext(double now, double when) => _NextTimer = now + when;

    public bool CDElapsed(double now) => _NextTimer < now;

    public double Now() => Clock.Now(onMainThread);
}
