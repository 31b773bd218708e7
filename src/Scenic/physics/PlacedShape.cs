/*
 * Describes boxes, spheres, capsules, triangles and hulls in one form that Jitter's narrow phase
 * can compare. The factories store world values measured from Center, along with a world box.
 * Overlaps compares the boxes first and then lets NarrowPhase probe both shapes through
 * SupportMap, which answers with the farthest point in a direction. The shape is a snapshot: when
 * a collider moves, a new one has to be made.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Scenic;

/// <summary>A convex shape in the world: the points' hull, swollen by a radius. All collider shapes are one of these.</summary>
internal readonly struct PlacedShape : ISupportMappable
{
    private enum Kind : byte { Box, Line, Triangle, Hull }

    private readonly Kind _kind;
    private readonly Vector3 _a, _b, _c;                      // half edges; half line; corners from the centre
    private readonly float _radius;
    /// <summary>
    /// Only hulls use the points and the matrix. The array is the caller's own, not a copy, so it
    /// must not change meanwhile.
    /// </summary>
    private readonly Vector3[]? _points;
    private readonly Matrix4x4 _place;

    public readonly Vector3 Center;
    public readonly Bounds Bounds;

    private PlacedShape(Kind kind, Vector3 center, Vector3 a, Vector3 b, Vector3 c, float radius, Bounds bounds, Vector3[]? points = null, in Matrix4x4 place = default)
    {
        (_kind, Center, _a, _b, _c, _radius, Bounds, _points, _place) = (kind, center, a, b, c, radius, bounds, points, place);
    }

    public static PlacedShape Box(Vector3 center, Vector3 half, Quaternion rotation)
    {
        Vector3 x = Vector3.Transform(Vector3.UnitX * half.X, rotation), y = Vector3.Transform(Vector3.UnitY * half.Y, rotation), z = Vector3.Transform(Vector3.UnitZ * half.Z, rotation);
        // The absolute half edges add up to the box's reach on each world axis, and Bounds takes
        // the full size. Half edges of 1 turned 45 degrees about z reach about 1.41 in x and y, so
        // the size is about (2.83, 2.83, 2).
        return new(Kind.Box, center, x, y, z, 0, new Bounds(center, (Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z)) * 2));
    }

    /// <summary>
    /// A line without length leaves only the radius.
    /// </summary>
    public static PlacedShape Sphere(Vector3 center, float radius) => Capsule(center, Vector3.Zero, radius);

    public static PlacedShape Capsule(Vector3 center, Vector3 halfLine, float radius) =>
        new(Kind.Line, center, halfLine, default, default, radius, new Bounds(center, (Vector3.Abs(halfLine) + new Vector3(radius)) * 2));

    public static PlacedShape Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var center = (a + b + c) / 3;
        return new(Kind.Triangle, center, a - center, b - center, c - center, 0, Bounds.Around([a, b, c]));
    }

    /// <summary>The hull of points that a matrix places; the points must have their middle near the origin.</summary>
    public static PlacedShape Hull(Vector3[] points, in Matrix4x4 place, Vector3 center, Bounds bounds) =>
        new(Kind.Hull, center, default, default, default, 0, bounds, points, place);

    /// <summary>
    /// Both shapes hold their rotation already, so the narrow phase gets no turn, only the way from
    /// this centre to the other.
    /// </summary>
    public bool Overlaps(in PlacedShape other) =>
        Bounds.Intersects(other.Bounds) && NarrowPhase.Overlap(this, other, JQuaternion.Identity, (other.Center - Center).ToJitter());

    // Shapes are turned already, so directions and points are the world's, measured from the centre.
    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = new(direction.X, direction.Y, direction.Z), far;
        switch (_kind)
        {
            case Kind.Box:
                // Each half edge is flipped to the side the direction points to, which leads to
                // the farthest corner. Unturned half edges 1, 2, 3 and direction (1, -1, 0) give
                // (1, -2, 3).
                far = Towards(_a, d) + Towards(_b, d) + Towards(_c, d);
                break;
            case Kind.Line:
                far = Towards(_a, d);
                // Normalizing a zero direction would give NaN.
                if (d != Vector3.Zero) far += Vector3.Normalize(d) * _radius;
                break;
            case Kind.Triangle:
                float a = Vector3.Dot(_a, d), b = Vector3.Dot(_b, d), c = Vector3.Dot(_c, d);
                far = a >= b && a >= c ? _a : b >= c ? _b : _c;
                break;
            default:
                far = Farthest(d);
                break;
        }
        result = far.ToJitter();
    }

    /// <summary>
    /// Points are measured from the centre, so the centre itself is zero.
    /// </summary>
    public void GetCenter(out JVector point) => point = default;

    private static Vector3 Towards(Vector3 half, Vector3 direction) => Vector3.Dot(half, direction) < 0 ? -half : half;

    private Vector3 Farthest(Vector3 direction)
    {
        // Taking the direction into the points' space by the transpose gives the same order of
        // reach as placing every point, for one dot product each. The matrix's shift is left out,
        // as it adds the same to all.
        var local = Vector3.TransformNormal(direction, Matrix4x4.Transpose(_place));
        float most = float.NegativeInfinity;
        Vector3 far = default;
        foreach (var point in _points!)
        {
            float reach = Vector3.Dot(point, local);
            if (reach <= most) continue;
            most = reach;
            far = point;
        }
        // Only the winner is placed in the world, then measured from the centre as SupportMap
        // requires.
        return Vector3.Transform(far, _place) - Center;
    }
}

internal static class JitterValues
{
    public static JVector ToJitter(this Vector3 v) => new(v.X, v.Y, v.Z);

    public static JBoundingBox ToJitter(this Bounds box) => new(box.Min.ToJitter(), box.Max.ToJitter());
}
