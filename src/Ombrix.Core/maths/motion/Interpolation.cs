namespace Ombrix.Maths;

/// <summary>
/// A value on its way from start to end. Apply <see cref="Current"/> every frame and drop it once <see cref="Done"/>.
/// Main thread only.
/// </summary>
public sealed class Interpolation<T>
{
    private RunningTime _Time;
    private T _StartValue;
    private T _EndValue;
    private Delegates.Function<T, T, T, float> _InterpolationFunction;
    private Delegates.Function<float, float, float, float>? _EasingFunction;

    public Interpolation(
        float seconds, T start, T end, Delegates.Function<T, T, T, float> interpolation, Delegates.Function<float, float, float, float>? easing = null)
    {
        (_StartValue, _EndValue, _InterpolationFunction) = (start, end, interpolation);
        Reset(seconds, start, end, interpolation, easing);
    }

    /// <summary>Sets out anew. Without a duration the end is reached at once.</summary>
    public void Reset(
        float seconds, T start, T end, Delegates.Function<T, T, T, float> interpolation, Delegates.Function<float, float, float, float>? easing = null)
    {
        _Time.Start(MathF.Max(seconds, 0));
        (_StartValue, _EndValue, _InterpolationFunction, _EasingFunction) = (start, end, interpolation, easing);
    }

    /// <summary>The part of the time that has passed, 0 to 1.</summary>
    public float Progress() => _Time.Progress;

    public T Current()
    {
        float progress = Progress();
        return _InterpolationFunction(_StartValue, _EndValue, _EasingFunction?.Invoke(0, 1, progress) ?? progress);
    }

    /// <summary>False at the first question after the end as well, so that the end value is applied once more.</summary>
    public bool Done() => _Time.AskDone();
}
