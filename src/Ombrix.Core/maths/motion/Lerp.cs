namespace Ombrix.Maths;

public static class Lerp
{
    /// <summary>The way from s to e at the ratio r.</summary>
    public delegate float EasingDelegate(float s, float e, float r);
}

/// <summary>A value on its way from start to end, with the easing chosen at each question. Main thread only.</summary>
public abstract class Lerp<T>
{
    private RunningTime _Time;

    protected T startValue = default!;
    protected T endValue = default!;

    protected Lerp() { }

    protected Lerp(T start, T end, float seconds) => init(start, end, seconds);

    public void init(T start, T end, float seconds)
    {
        reset(seconds);
        (startValue, endValue) = (start, end);
    }

    /// <summary>Travels the same way again.</summary>
    public void reset(float seconds) => _Time.Start(seconds);

    /// <summary>The part of the time that has passed, 0 to 1.</summary>
    public float ratio() => _Time.Progress;

    public float ratioEasing(Lerp.EasingDelegate f) => f(0, 1, ratio());

    public T current(Lerp.EasingDelegate? f = null) => At(f == null ? ratio() : ratioEasing(f));

    /// <summary>False at the first question after the end as well, so that the end value is applied once more.</summary>
    public bool done() => _Time.AskDone();

    protected abstract T At(float ratio);
}
