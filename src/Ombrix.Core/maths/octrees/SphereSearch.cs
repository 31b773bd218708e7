namespace Ombrix.Maths;

/// <summary>Looks for points within a sphere; a point exactly at the radius is inside.</summary>
public readonly struct SphereSearch(Vector3 center, float radius) : IOctreeSearch<Vector3>
{
    private readonly float _SqrRadius = radius * radius;

    public Vector3 Min => center;
    public Vector3 Max => center;

    // A little more than the radius, so that rounding never keeps the search from a cube whose points match.
    public float SqrReach => _SqrRadius * 1.00001f;

    public bool Matches(in Vector3 point) => Vector3.DistanceSquared(center, point) <= _SqrRadius;

    public static (Vector3 Min, Vector3 Max) Corners(in Vector3 point) => (point, point);
}
