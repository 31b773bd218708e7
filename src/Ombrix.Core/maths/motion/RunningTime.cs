namespace Ombrix.Maths;

/// <summary>
/// The time of an animation, in engine seconds. It starts one frame back, so that the first frame already shows some progress,
/// and is done at the second question after its end, so that the end itself is shown before the animation is dropped.
/// </summary>
internal struct RunningTime
{
    private double _Start;
    private float _Seconds;
    private bool _MarkedDone;

    private static double Now => Clock.Now(engineTime: true);

    /// <summary>From 0 to 1; without a duration it is 1.</summary>
    public readonly float Progress => _Seconds == 0 ? 1 : (float)Math.Clamp((Now - _Start) / _Seconds, 0, 1);

    // An animation that was done once is done at the first question after its next end.
    public void Start(float seconds)
    {
        _Start = Now - (World.Current?.Time.Delta ?? 0);
        _Seconds = seconds;
    }

    public bool AskDone()
    {
        if (Now <= _Start + _Seconds) return false;
        bool marked = _MarkedDone;
        _MarkedDone = true;
        return marked;
    }
}
