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
    public bool Sees(in PlacedBox box) =>
        Reaches(_left, box) && Reaches(_right, box) && Reaches(_bottom, box) && Reaches(_top, box) && Reaches(_near, box) && Reaches(_far, box);

    /// <summary>The part of the screen in which what is in the box shows.</summary>
    public ScreenArea AreaOf(in PlacedBox box)
    {
        var middle = Vector4.Transform(box.Center, ViewProjection);
        Vector4 x = Direction(box.X), y = Direction(box.Y), z = Direction(box.Z);
        if (box.Z == Vector3.Zero) return AreaOf(middle - x - y, middle + x - y, middle + x + y, middle - x + y);
        ScreenArea front = AreaOf(middle - x - y - z, middle + x - y - z, middle + x + y - z, middle - x + y - z),
            back = AreaOf(middle - x - y + z, middle + x - y + z, middle + x + y + z, middle - x + y + z);
        return ScreenArea.Around(Vector2.Min(front.Min, back.Min), Vector2.Max(front.Max, back.Max));
    }

    private static ScreenArea AreaOf(Vector4 a, Vector4 b, Vector4 c, Vector4 d)
    {
        var ws = new Vector4(a.W, b.W, c.W, d.W);
        if (Vector4.Min(ws, Vector4.Zero) != Vector4.Zero) return ScreenArea.Everywhere;          // reaches behind the viewer
        return new(new Vector4(a.X, b.X, c.X, d.X) / ws, new Vector4(a.Y, b.Y, c.Y, d.Y) / ws);
    }

    private Vector4 Direction(Vector3 v) => Vector4.Transform(new Vector4(v, 0), ViewProjection);

    private static bool Reaches(Vector4 plane, in PlacedBox box)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, box.Center) + plane.W
            + MathF.Abs(Vector3.Dot(normal, box.X)) + MathF.Abs(Vector3.Dot(normal, box.Y)) + MathF.Abs(Vector3.Dot(normal, box.Z)) >= 0;
    }
}
