namespace Ombrix.Maths;

/// <summary>
/// A plane tiled with hexagons that stand on a corner. Cells are counted along the rows (q) and from row to row (r).
/// Nothing is rounded to whole cells. The size of a hexagon is the distance from its centre to a corner.
/// </summary>
public static class Coordinates
{
    private const float Sqrt3 = 1.7320508f;

    public static Vector2 Cartesian2Hex(float x, float y, float hexSize) =>
        new Vector2(x * (Sqrt3 / 3) - y * (1f / 3), y * (2f / 3)) / hexSize;

    public static Vector2 Hex2Cartesian(float q, float r, float hexSize) =>
        new Vector2(q * Sqrt3 + r * (Sqrt3 / 2), r * 1.5f) * hexSize;
}
