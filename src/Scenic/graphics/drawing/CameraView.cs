namespace Scenic;

/// <summary>Where a camera looks from and what it sees, fixed while it renders.</summary>
internal readonly struct CameraView
{
    public readonly Matrix4x4 View, Projection, ViewProjection;
    public readonly Vector3 Position;
    private readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    public CameraView(in Matrix4x4 view, in Matrix4x4 projection, Vector3 position)
    {
        (View, Projection, Position) = (view, projection, position);
        ViewProjection = view * projection;

        // A point is seen when -w <= x <= w, -w <= y <= w and 0 <= z <= w after the projection; each side is a plane.
        var columns = Matrix4x4.Transpose(ViewProjection);
        Vector4 x = Row(columns.M11, columns.M12, columns.M13, columns.M14), y = Row(columns.M21, columns.M22, columns.M23, columns.M24),
            z = Row(columns.M31, columns.M32, columns.M33, columns.M34), w = Row(columns.M41, columns.M42, columns.M43, columns.M44);
        (_left, _right, _bottom, _top, _near, _far) = (w + x, w - x, w + y, w - y, z, w - z);

        static Vector4 Row(float a, float b, float c, float d) => new(a, b, c, d);
    }

    /// <summary>How far in front of the camera a point lies.</summary>
    public float DepthOf(Vector3 point) => point.X * View.M13 + point.Y * View.M23 + point.Z * View.M33 + View.M43;

    /// <summary>False only for boxes that are surely out of sight.</summary>
    public bool Sees(in Bounds box)
    {
        Vector3 center = box.Center, extents = box.Extents;
        return Reaches(_left, center, extents) && Reaches(_right, center, extents) && Reaches(_bottom, center, extents)
            && Reaches(_top, center, extents) && Reaches(_near, center, extents) && Reaches(_far, center, extents);
    }

    private static bool Reaches(Vector4 plane, Vector3 center, Vector3 extents)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, center) + Vector3.Dot(Vector3.Abs(normal), extents) + plane.W >= 0;
    }
}
