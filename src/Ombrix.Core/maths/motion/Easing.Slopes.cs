/*
 * Computes how fast an eased value moves at a given point, scaled by the distance from start to
 * end. A family such as quad has one private slope, that of its ease-in shape, and InD, OutD and
 * InOutD make the three public methods from it. The signatures are those of the curves themselves,
 * so both kinds fit into the same table of names. Only SpringD clamps its value; elsewhere the
 * caller keeps it within 0 to 1.
 */
namespace Ombrix.Maths;

/// <summary>
/// How steep the curves are. In-out slopes are taken along the doubled value, so they are half as steep.
/// Spring, and the in-out sine and elastic ones, have formulas of their own.
/// </summary>
public static partial class Easing
{
    /// <summary>
    /// The slope of 2^x is 2^x times the natural logarithm of 2, so this appears wherever a power
    /// of two is derived.
    /// </summary>
    private const float Ln2 = 0.6931472f;

    /// <summary>
    /// A straight line is equally steep all along, so value is not read.
    /// </summary>
    public static float LinearD(float start, float end, float value) => end - start;

    public static float SpringD(float start, float end, float value)
    {
        // Beyond 1, rest would be negative and its broken powers NaN.
        value = Math.Clamp(value, 0, 1);
        float distance = end - start, rest = 1 - value, cube = value * value * value;
        float fade = MathF.Pow(rest, 2.2f);
        var (sin, cos) = MathF.SinCos(MathF.PI * value * (2.5f * cube + 0.2f));
        // The product rule on sine times fade. The sine's argument is itself a product with value,
        // so its slope is PI * (0.2 + 10 * cube), written here as 2.5 and 7.5 parts.
        float swing = -2.2f * MathF.Pow(rest, 1.2f) * sin + fade * MathF.PI * (2.5f * cube + 0.2f + 7.5f * cube) * cos;
        return distance * (6 * rest / 5 + 1) * (swing + 1) - 6 * distance * (fade * sin + value / 5);
    }

    public static float EaseInQuadD(float start, float end, float value) => InD(QuadD, start, end, value);
    public static float EaseOutQuadD(float start, float end, float value) => OutD(QuadD, start, end, value);
    public static float EaseInOutQuadD(float start, float end, float value) => InOutD(QuadD, start, end, value);

    public static float EaseInCubicD(float start, float end, float value) => InD(CubicD, start, end, value);
    public static float EaseOutCubicD(float start, float end, float value) => OutD(CubicD, start, end, value);
    public static float EaseInOutCubicD(float start, float end, float value) => InOutD(CubicD, start, end, value);

    public static float EaseInQuartD(float start, float end, float value) => InD(QuartD, start, end, value);
    public static float EaseOutQuartD(float start, float end, float value) => OutD(QuartD, start, end, value);
    public static float EaseInOutQuartD(float start, float end, float value) => InOutD(QuartD, start, end, value);

    public static float EaseInQuintD(float start, float end, float value) => InD(QuintD, start, end, value);
    public static float EaseOutQuintD(float start, float end, float value) => OutD(QuintD, start, end, value);
    public static float EaseInOutQuintD(float start, float end, float value) => InOutD(QuintD, start, end, value);

    public static float EaseInSineD(float start, float end, float value) => InD(SineD, start, end, value);
    public static float EaseOutSineD(float start, float end, float value) => OutD(SineD, start, end, value);
    public static float EaseInOutSineD(float start, float end, float value) => (end - start) / 2 * MathF.PI * MathF.Cos(MathF.PI * value);

    public static float EaseInExpoD(float start, float end, float value) => InD(ExpoD, start, end, value);
    public static float EaseOutExpoD(float start, float end, float value) => OutD(ExpoD, start, end, value);
    public static float EaseInOutExpoD(float start, float end, float value) => InOutD(ExpoD, start, end, value);

    public static float EaseInCircD(float start, float end, float value) => InD(CircD, start, end, value);
    public static float EaseOutCircD(float start, float end, float value) => OutD(CircD, start, end, value);
    public static float EaseInOutCircD(float start, float end, float value) => InOutD(CircD, start, end, value);

    public static float EaseInBounceD(float start, float end, float value) => InD(BounceD, start, end, value);
    public static float EaseOutBounceD(float start, float end, float value) => OutD(BounceD, start, end, value);
    public static float EaseInOutBounceD(float start, float end, float value) => InOutD(BounceD, start, end, value);

    public static float EaseInBackD(float start, float end, float value) => InD(BackD, start, end, value);
    public static float EaseOutBackD(float start, float end, float value) => OutD(BackD, start, end, value);
    public static float EaseInOutBackD(float start, float end, float value) => InOutD(BackInOutD, start, end, value);

    public static float EaseInElasticD(float start, float end, float value)
    {
        var (sin, cos) = MathF.SinCos(ElasticPhase(value - 1));
        return -(end - start) * (MathF.Tau * cos / ElasticPeriod + MathF.Pow(2, 10 * (value - 1) + 1) * 5 * Ln2 * sin);
    }

    public static float EaseOutElasticD(float start, float end, float value)
    {
        var (sin, cos) = MathF.SinCos(ElasticPhase(value));
        // The 1 in the exponent is a factor 2 taken out of the bracket, which leaves PI and 5
        // where Tau and 10 would stand. At 0 the sine is -1 and the cosine 0, so the slope is 10 *
        // Ln2, about 6.93 times the distance.
        return (end - start) * MathF.Pow(2, 1 - 10 * value) * (MathF.PI * cos / ElasticPeriod - 5 * Ln2 * sin);
    }

    public static float EaseInOutElasticD(float start, float end, float value)
    {
        float t = value - 1, power = MathF.Pow(2, 10 * t);
        var (sin, cos) = MathF.SinCos(ElasticPhase(t));
        return value < 1
            ? -(end - start) * power * (5 * Ln2 * MathF.Sin((t - 2) * MathF.Tau / ElasticPeriod) + MathF.PI * cos / ElasticPeriod)
            : (end - start) / power * (MathF.PI * cos / ElasticPeriod - 5 * Ln2 * sin);
    }

    private static float InD(Func<float, float> slope, float start, float end, float v) => (end - start) * slope(v);

    /// <summary>
    /// The curve is 1 - shape(1 - v); its two minus signs cancel, so the slope is read from the
    /// other end without a change of sign.
    /// </summary>
    private static float OutD(Func<float, float> slope, float start, float end, float v) => (end - start) * slope(1 - v);

    /// <summary>
    /// From 0 to 10 at 0.25, quad gives 10 / 2 * QuadD(0.5) = 5, while the curve rises by 10 per
    /// unit of v there. Double the result to get the slope along v.
    /// </summary>
    private static float InOutD(Func<float, float> slope, float start, float end, float v) =>
        (end - start) / 2 * slope(v < 0.5f ? 2 * v : 2 - 2 * v);

    private static float QuadD(float v) => 2 * v;
    private static float CubicD(float v) => 3 * v * v;
    private static float QuartD(float v) => 4 * v * v * v;
    private static float QuintD(float v) => 5 * v * v * v * v;
    private static float SineD(float v) => MathF.PI / 2 * MathF.Sin(v * MathF.PI / 2);
    /// <summary>
    /// Unlike Expo this has no special case at 0, where it gives 10 * Ln2 / 1024, about 0.007.
    /// </summary>
    private static float ExpoD(float v) => 10 * Ln2 * MathF.Pow(2, 10 * (v - 1));
    /// <summary>
    /// The circle stands upright at 1, so the slope is infinite there: at the end of the in curve,
    /// the start of the out curve and the middle of the in-out one.
    /// </summary>
    private static float CircD(float v) => v / MathF.Sqrt(1 - v * v);
    /// <summary>
    /// The arch's height is constant and drops out; what is left is the distance from its middle,
    /// so the sign turns at the top of each arch.
    /// </summary>
    private static float BounceD(float v) => 2 * 7.5625f * (1 - v - Arch(1 - v).Middle);
    /// <summary>
    /// Negative up to about 0.42, while the curve still backs away from the end.
    /// </summary>
    private static float BackD(float v) => 3 * (Overshoot + 1) * v * v - 2 * Overshoot * v;
    /// <summary>
    /// Must use the same overshoot as BackInOut, or slope and curve part.
    /// </summary>
    private static float BackInOutD(float v) => 3 * (OvershootInOut + 1) * v * v - 2 * OvershootInOut * v;
}
