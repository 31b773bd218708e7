namespace Ombrix.Core;

public static class VectorExtension
{
    /// <summary>
    /// Between the scene's left-handed frame and the right-handed one of files, and back. Rotations have their own
    /// <see cref="StageObjectExtension.InverseHandedness"/>.
    /// </summary>
    public static Vector3 FlipX(this Vector3 v) => new(-v.X, v.Y, v.Z);

    /// <summary>The same flip, between the scene's frame and that of plug-ins and scripts.</summary>
    public static Vector3 InverseHandedness(this Vector3 v) => FlipX(v);

    public static float MaxComponent(this Vector3 vector) => MathF.Max(vector.X, MathF.Max(vector.Y, vector.Z));

    public static float MinComponent(this Vector3 vector) => MathF.Min(vector.X, MathF.Min(vector.Y, vector.Z));

    /// <summary>A point of one transform's space in that of another.</summary>
    public static Vector3 ReTransformPoint(this Vector3 vector, Transform from, Transform to) => to.InversePoint(from.Point(vector));

    /// <summary>The angle at the middle point in degrees, 0 to 180; 0 when an end lies on it.</summary>
    public static float Angle(Vector3 begin, Vector3 mid, Vector3 end)
    {
        Vector3 a = begin - mid, b = end - mid;
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * (180 / MathF.PI);
    }
}
