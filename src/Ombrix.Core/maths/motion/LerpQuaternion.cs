namespace Ombrix.Maths;

/// <summary>A rotation on its way, by the shorter arc.</summary>
public sealed class LerpQuaternion : Lerp<Quaternion>
{
    public LerpQuaternion() { }

    public LerpQuaternion(Quaternion start, Quaternion end, float seconds) : base(start, end, seconds) { }

    protected override Quaternion At(float ratio) => Quaternion.Lerp(startValue, endValue, Math.Clamp(ratio, 0, 1));
}
