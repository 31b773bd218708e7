namespace Ombrix.Maths;

/// <summary>A number on its way; an easing that overshoots takes it past the end.</summary>
public sealed class LerpFloat(float start, float end, float seconds) : Lerp<float>(start, end, seconds)
{
    protected override float At(float ratio) => startValue * (1 - ratio) + ratio * endValue;
}
