namespace Ombrix.Core;

// Detectors of floats and what is made of them. What holds a NaN is always a change.

public sealed class LastValueFloat : LastValue<float>
{
    public override bool Compare(float value) => curValue == value;
}

public sealed class LastValueQuaternion : LastValue<Quaternion>
{
    public override bool Compare(Quaternion value) => curValue == value;
}

/// <summary>Each component may differ by a little, which from 1 on is less than the next float.</summary>
public sealed class LastValueVector3 : LastValue<Vector3>
{
    private const float Tolerance = 1e-7f;

    public override bool Compare(Vector3 value)
    {
        var difference = Vector3.Abs(curValue - value);
        return difference.X < Tolerance && difference.Y < Tolerance && difference.Z < Tolerance;
    }
}

public sealed class LastValueVector2 : LastValue<Vector2>
{
    public override bool Compare(Vector2 value) => Nearness.IsNear(Vector2.DistanceSquared(curValue, value));
}

public sealed class LastValueVector4 : LastValue<Vector4>
{
    public override bool Compare(Vector4 value) => Nearness.IsNear(Vector4.DistanceSquared(curValue, value));
}

public sealed class LastValueColor : LastValue<Color>
{
    public override bool Compare(Color value) => Nearness.IsNear(Vector4.DistanceSquared(curValue.ToVector4(), value.ToVector4()));
}

public sealed class LastValueBounds : LastValue<Bounds>
{
    public override bool Compare(Bounds value) =>
        Nearness.IsNear(Vector3.DistanceSquared(curValue.Center, value.Center)) && Nearness.IsNear(Vector3.DistanceSquared(curValue.Extents, value.Extents));
}

internal static class Nearness
{
    /// <summary>Whether things of this squared distance, which lie less than a hundred thousandth apart, count as the same.</summary>
    public static bool IsNear(float squaredDistance) => squaredDistance < 9.99999944e-11f;
}
