using Scenic;

namespace Ombrix.Maths;

/// <summary>Looks for boxes that intersect a box; boxes that only touch count.</summary>
public readonly struct BoxSearch(Bounds bounds) : IOctreeSearch<Bounds>
{
    public Vector3 Min { get; } = bounds.Min;
    public Vector3 Max { get; } = bounds.Max;
    public float SqrReach => 0;

    public bool Matches(in Bounds space) => bounds.Intersects(space);

    public static (Vector3 Min, Vector3 Max) Corners(in Bounds space) => (space.Min, space.Max);
}
