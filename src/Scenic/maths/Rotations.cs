namespace Scenic;

/// <summary>Quaternions from and to what people say. Angles are in degrees; a product <c>a * b</c> turns by b first.</summary>
public static class Rotations
{
    private const float Degrees = 180f / MathF.PI;

    /// <summary>Turns about z, then x, then y.</summary>
    public static Quaternion Euler(float x, float y, float z) =>
        About(Vector3.UnitY, y) * About(Vector3.UnitX, x) * About(Vector3.UnitZ, z);

    public static Quaternion Euler(Vector3 angles) => Euler(angles.X, angles.Y, angles.Z);

    /// <summary>The angles that <see cref="Euler(float, float, float)"/> makes this rotation from, each in [0, 360).</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        q = Quaternion.Normalize(q);
        float sinX = 2 * (q.W * q.X - q.Y * q.Z);
        Vector3 radians;
        if (MathF.Abs(sinX) > 0.999999f)
        {
            // Looking straight up or down y and z turn about the same axis: give it all to y.
            radians = new(MathF.CopySign(MathF.PI / 2, sinX), MathF.Atan2(2 * (q.W * q.Y - q.X * q.Z), 1 - 2 * (q.Y * q.Y + q.Z * q.Z)), 0);
        }
        else
        {
            radians = new(
                MathF.Asin(sinX),
                MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
        }
        return new(Turn(radians.X), Turn(radians.Y), Turn(radians.Z));

        static float Turn(float angle)
        {
            angle *= Degrees;
            if (angle < 0) angle += 360;
            return angle >= 360 ? 0 : angle;
        }
    }

    public static Quaternion About(Vector3 axis, float degrees) =>
        axis == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees / Degrees);

    /// <summary>Turns z to <paramref name="forward"/> and y as near to up as can be. A zero forward turns nothing; an up along it is replaced.</summary>
    public static Quaternion Look(Vector3 forward, Vector3? up = null)
    {
        if (forward.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up ?? Vector3.UnitY, z);
        if (x.LengthSquared() < 1e-10f) x = Vector3.Cross(MathF.Abs(z.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitZ * -MathF.Sign(z.Y), z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shortest turn that brings one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        if (from == Vector3.Zero || to == Vector3.Zero) return Quaternion.Identity;
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        float cosine = Vector3.Dot(from, to);
        if (cosine < -0.999999f)
        {
            var side = Vector3.Cross(MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY, from);
            return About(side, 180);
        }
        var axis = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(axis, 1 + cosine));
    }

    /// <summary>The angle between two rotations, 0 to 180.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        float dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 0.9999995f ? 0 : 2 * MathF.Acos(dot) * Degrees;
    }

    /// <summary>Between two rotations by the short way, weight held between 0 and 1. Quicker than <see cref="Slerp"/>, not of even speed.</summary>
    public static Quaternion Lerp(Quaternion from, Quaternion to, float weight) => Quaternion.Lerp(from, to, Math.Clamp(weight, 0, 1));

    public static Quaternion Slerp(Quaternion from, Quaternion to, float weight) => Quaternion.Slerp(from, to, Math.Clamp(weight, 0, 1));
}
