namespace Ombrix.Maths;

/// <summary>A point on its way; it never leaves the line between start and end.</summary>
public sealed class LerpVector3 : Lerp<Vector3>
{
    public LerpVector3() { }

    public LerpVector3(Vector3 start, Vector3 end, float seconds) : base(start, end, seconds) { }

    protected override Vector3 At(float ratio) => Vector3.Lerp(startValue, endValue, Math.Clamp(ratio, 0, 1));
}
