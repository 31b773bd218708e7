namespace Ombrix.Maths;

/// <summary>A colour on its way, channel by channel.</summary>
public sealed class LerpColor : Lerp<Color>
{
    public LerpColor() { }

    public LerpColor(Color start, Color end, float seconds) : base(start, end, seconds) { }

    protected override Color At(float ratio) => Color.Lerp(startValue, endValue, ratio);
}
