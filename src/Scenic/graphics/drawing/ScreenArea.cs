namespace Scenic;

/// <summary>A convex part of the screen with four corners in turn, which run from -1 to 1 in x and y.</summary>
internal readonly struct ScreenArea(Vector4 xs, Vector4 ys)
{
    public static readonly ScreenArea Everywhere = new(new(-1, 1, 1, -1), new(-1, -1, 1, 1));

    private readonly Vector4 _xs = xs, _ys = ys;

    public readonly Vector2 Min = new(Least(xs), Least(ys)), Max = new(Most(xs), Most(ys));

    public static ScreenArea Around(Vector2 min, Vector2 max) => new(new(min.X, max.X, max.X, min.X), new(min.Y, min.Y, max.Y, max.Y));

    /// <summary>Areas that only touch don't overlap.</summary>
    public bool Overlaps(in ScreenArea other) =>
        Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y
        && !LiesBesides(other) && !other.LiesBesides(this);

    // Two convex shapes lie apart when one of their sides has them on its two sides.
    private bool LiesBesides(in ScreenArea other)
    {
        for (int i = 0; i < 4; i++)
        {
            int next = (i + 1) % 4;
            float x = _ys[i] - _ys[next], y = _xs[next] - _xs[i];             // across the side
            Vector4 own = _xs * x + _ys * y, others = other._xs * x + other._ys * y;
            if (Most(own) <= Least(others) || Most(others) <= Least(own)) return true;
        }
        return false;
    }

    private static float Least(Vector4 v) => MathF.Min(MathF.Min(v.X, v.Y), MathF.Min(v.Z, v.W));

    private static float Most(Vector4 v) => MathF.Max(MathF.Max(v.X, v.Y), MathF.Max(v.Z, v.W));
}
