/*
 * Maps a value from 0 to 1 onto the way between two numbers, along a curve picked by method or by
 * name. The private shapes run from 0 to 1 and describe easing in only; In, Out and InOut mirror,
 * halve and scale them into the public curves, while Linear and Spring compute theirs directly.
 * Get looks a curve up in a table that also holds the slopes, as they share the signature. There
 * is no state besides that fixed table.
 */
using System.Collections.Frozen;
using Curve = Ombrix.Core.Delegates.Function<float, float, float, float>;

namespace Ombrix.Maths;

/// <summary>
/// Ways from a start to an end, for a value from 0 to 1. Each family has one shape: it eases in as it is, out turned round,
/// and in-out with half of each. Names that end in D give how steep a curve is.
/// </summary>
public static partial class Easing
{
    /// <summary>
    /// Makes the back curve dip to about -0.1, a tenth of the distance, before it sets off.
    /// </summary>
    private const float Overshoot = 1.70158f;
    /// <summary>
    /// InOut halves the shape, so the dip has to be about twice as deep, -0.2, to come out at a
    /// tenth again.
    /// </summary>
    private const float OvershootInOut = Overshoot * 1.525f;
    /// <summary>
    /// One full swing takes this much of the shape's input; in the in-out curve, which runs through
    /// it at double speed, half as much of the value.
    /// </summary>
    private const float ElasticPeriod = 0.3f;

    /// <summary>
    /// The keys are the names of the methods, so renaming a method changes what a setting must say.
    /// Two names that differ only in case would keep the table from being built.
    /// </summary>
    private static readonly FrozenDictionary<string, Curve> s_Mapping = new Curve[]
    {
        Linear, Spring,
        EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseInCubic, EaseOutCubic, EaseInOutCubic,
        EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseInQuint, EaseOutQuint, EaseInOutQuint,
        EaseInSine, EaseOutSine, EaseInOutSine, EaseInExpo, EaseOutExpo, EaseInOutExpo,
        EaseInCirc, EaseOutCirc, EaseInOutCirc, EaseInBounce, EaseOutBounce, EaseInOutBounce,
        EaseInBack, EaseOutBack, EaseInOutBack, EaseInElastic, EaseOutElastic, EaseInOutElastic,
        LinearD, SpringD,
        EaseInQuadD, EaseOutQuadD, EaseInOutQuadD, EaseInCubicD, EaseOutCubicD, EaseInOutCubicD,
        EaseInQuartD, EaseOutQuartD, EaseInOutQuartD, EaseInQuintD, EaseOutQuintD, EaseInOutQuintD,
        EaseInSineD, EaseOutSineD, EaseInOutSineD, EaseInExpoD, EaseOutExpoD, EaseInOutExpoD,
        EaseInCircD, EaseOutCircD, EaseInOutCircD, EaseInBounceD, EaseOutBounceD, EaseInOutBounceD,
        EaseInBackD, EaseOutBackD, EaseInOutBackD, EaseInElasticD, EaseOutElasticD, EaseInOutElasticD,
    }.ToFrozenDictionary(curve => curve.Method.Name, StringComparer.OrdinalIgnoreCase);

    /// <summary>The curve of that name in any case, as settings give it; <see cref="EaseInOutBack"/> for an unknown one.</summary>
    public static Curve Get(string value) => s_Mapping.GetValueOrDefault(value, EaseInOutBack);

    /// <summary>
    /// Clamped, so a value out of range gives start or end; the curves made by In, Out and InOut
    /// run on past them.
    /// </summary>
    public static float Linear(float start, float end, float value) => start + (end - start) * Math.Clamp(value, 0, 1);

    public static float Spring(float start, float end, float value)
    {
        // Without this a value above 1 gives a negative rest, and its power of 2.2 is NaN.
        value = Math.Clamp(value, 0, 1);
        float rest = 1 - value;
        // The swing is 0 at both ends, by the sine at 0 and by the fade at 1, so the curve starts
        // and ends exactly. Halfway it is about 0.157, and (0.157 + 0.5) * 1.6 = 1.05 is already
        // past the end.
        float swing = MathF.Sin(MathF.PI * value * (0.2f + 2.5f * value * value * value)) * MathF.Pow(rest, 2.2f);
        return start + (end - start) * (swing + value) * (1 + 1.2f * rest);
    }

    public static float EaseInQuad(float start, float end, float value) => In(Quad, start, end, value);
    public static float EaseOutQuad(float start, float end, float value) => Out(Quad, start, end, value);
    public static float EaseInOutQuad(float start, float end, float value) => InOut(Quad, start, end, value);

    public static float EaseInCubic(float start, float end, float value) => In(Cubic, start, end, value);
    public static float EaseOutCubic(float start, float end, float value) => Out(Cubic, start, end, value);
    public static float EaseInOutCubic(float start, float end, float value) => InOut(Cubic, start, end, value);

    public static float EaseInQuart(float start, float end, float value) => In(Quart, start, end, value);
    public static float EaseOutQuart(float start, float end, float value) => Out(Quart, start, end, value);
    public static float EaseInOutQuart(float start, float end, float value) => InOut(Quart, start, end, value);

    public static float EaseInQuint(float start, float end, float value) => In(Quint, start, end, value);
    public static float EaseOutQuint(float start, float end, float value) => Out(Quint, start, end, value);
    public static float EaseInOutQuint(float start, float end, float value) => InOut(Quint, start, end, value);

    public static float EaseInSine(float start, float end, float value) => In(Sine, start, end, value);
    public static float EaseOutSine(float start, float end, float value) => Out(Sine, start, end, value);
    public static float EaseInOutSine(float start, float end, float value) => InOut(Sine, start, end, value);

    public static float EaseInExpo(float start, float end, float ratio) => In(Expo, start, end, ratio);
    public static float EaseOutExpo(float start, float end, float ratio) => Out(Expo, start, end, ratio);
    public static float EaseInOutExpo(float start, float end, float ratio) => InOut(Expo, start, end, ratio);

    public static float EaseInCirc(float start, float end, float value) => In(Circ, start, end, value);
    public static float EaseOutCirc(float start, float end, float value) => Out(Circ, start, end, value);
    public static float EaseInOutCirc(float start, float end, float value) => InOut(Circ, start, end, value);

    public static float EaseInBounce(float start, float end, float value) => In(Bounce, start, end, value);
    public static float EaseOutBounce(float start, float end, float value) => Out(Bounce, start, end, value);
    public static float EaseInOutBounce(float start, float end, float value) => InOut(Bounce, start, end, value);

    public static float EaseInBack(float start, float end, float value) => In(Back, start, end, value);
    public static float EaseOutBack(float start, float end, float value) => Out(Back, start, end, value);
    public static float EaseInOutBack(float start, float end, float value) => InOut(BackInOut, start, end, value);

    public static float EaseInElastic(float start, float end, float value) => In(Elastic, start, end, value);
    public static float EaseOutElastic(float start, float end, float value) => Out(Elastic, start, end, value);
    public static float EaseInOutElastic(float start, float end, float value) => InOut(Elastic, start, end, value);

    /// <summary>
    /// Relies on each shape giving 0 at 0 and 1 at 1; a new shape must keep to that, or Out misses
    /// its ends and the halves of InOut do not meet.
    /// </summary>
    private static float In(Func<float, float> shape, float start, float end, float v) => start + (end - start) * shape(v);

    /// <summary>
    /// The shape turned by half a circle: quad from 0 to 10 at 0.25 gives 10 * (1 - 0.75 * 0.75) =
    /// 4.375.
    /// </summary>
    private static float Out(Func<float, float> shape, float start, float end, float v) => start + (end - start) * (1 - shape(1 - v));

    /// <summary>
    /// The first half is the in curve at half size, the second the out curve. Quad from 0 to 10
    /// gives 1.25 at 0.25 and 8.75 at 0.75; at 0.5 the second branch gives 1 - 1 / 2, the middle.
    /// </summary>
    private static float InOut(Func<float, float> shape, float start, float end, float v) =>
        start + (end - start) * (v < 0.5f ? shape(2 * v) / 2 : 1 - shape(2 - 2 * v) / 2);

    private static float Quad(float v) => v * v;
    private static float Cubic(float v) => v * v * v;
    private static float Quart(float v) => v * v * v * v;
    private static float Quint(float v) => v * v * v * v * v;
    private static float Sine(float v) => 1 - MathF.Cos(v * MathF.PI / 2);
    /// <summary>
    /// A quarter of a circle; above 1 the root is of a negative number and the result is NaN.
    /// </summary>
    private static float Circ(float v) => 1 - MathF.Sqrt(1 - v * v);
    private static float Back(float v) => v * v * ((Overshoot + 1) * v - Overshoot);
    private static float BackInOut(float v) => v * v * ((OvershootInOut + 1) * v - OvershootInOut);

    // Powers of two never reach 0, and the elastic swing misses its ends by a hair.
    private static float Expo(float v) => v is 0 or 1 ? v : MathF.Pow(2, 10 * (v - 1));
    /// <summary>
    /// The swing grows tenfold powers of two toward the end and goes below 0 on the way: at 0.85 it
    /// is about -0.35.
    /// </summary>
    private static float Elastic(float v) => v is 0 or 1 ? v : -MathF.Pow(2, 10 * (v - 1)) * MathF.Sin(ElasticPhase(v - 1));

    /// <summary>
    /// The shift by a quarter period makes the sine -1 at t = 0, which the minus sign in Elastic
    /// turns into exactly the 1 needed at the end.
    /// </summary>
    private static float ElasticPhase(float t) => (t - ElasticPeriod / 4) * (MathF.Tau / ElasticPeriod);

    // Four arches, the tallest last; turned round this is a ball that comes to rest.
    private static float Bounce(float v)
    {
        // Arches are counted from the resting end, hence 1 - v. For v = 0.5 the middle is 0.545
        // and the height 0.75, so t is -0.045 and the result about 0.234.
        var (middle, height) = Arch(1 - v);
        float t = 1 - v - middle;
        return 1 - (7.5625f * t * t + height);
    }

    /// <summary>
    /// The arms are tried from the top, so the limits must rise. Middles and heights belong
    /// together: 7.5625 is 2.75 squared, which brings each arch to 1 at its edges, as in 0.25 +
    /// 0.75 for the second, so neighbours join without a jump.
    /// </summary>
    private static (float Middle, float Height) Arch(float v) => v switch
    {
        < 1 / 2.75f => (0, 0),
        < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
        < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
        _ => (2.625f / 2.75f, 0.984375f),
    };
}
