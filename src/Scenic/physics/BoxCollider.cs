/*
 * Keeps a box that turns and scales with its object. Collider.Follow sets the world centre and
 * rotation and then calls Measure, which stores the scaled half edges; Convex and Hit read all
 * three, so they hold only after the collider has caught up.
 */
namespace Scenic;

public sealed class BoxCollider : Collider
{
    private Vector3 _size = Vector3.One, _half;

    /// <summary>The edges, in the object's space.</summary>
    public Vector3 Size
    {
        get => _size;
        set
        {
            _size = value;
            Moved();
        }
    }

    private protected override Bounds Measure(Vector3 scale)
    {
        // Abs keeps the half edges positive under a mirrored scale. They must be set before Convex
        // is read below.
        _half = Vector3.Abs(_size * scale) * 0.5f;
        return Convex!.Value.Bounds;
    }

    internal override PlacedShape? Convex => PlacedShape.Box(WorldCenter, _half, WorldRotation);

    internal override bool Hit(Ray ray, float maxDistance, out RayHit hit)
    {
        hit = default;
        var turnBack = Quaternion.Conjugate(WorldRotation);
        // Turning changes no lengths, so a distance found here holds in the world too.
        var local = new Ray(Vector3.Transform(ray.Origin - WorldCenter, turnBack), Vector3.Transform(ray.Direction, turnBack));
        if (!new Bounds(Vector3.Zero, _half * 2).Raycast(local, out float distance) || distance < 0 || distance > maxDistance) return false;
        if (Vector3.Clamp(local.Origin, -_half, _half) == local.Origin) return false;

        // The face is the one whose plane the point lies nearest to.
        var off = Vector3.Abs(Vector3.Abs(local.At(distance)) - _half);
        // With half edges of 1, a ray from (0, 0, -5) along +z lands on (0, 0, -1): off is (1, 1,
        // 0), z wins, and the normal is -z.
        var normal = off.X <= off.Y && off.X <= off.Z ? Vector3.UnitX * -MathF.Sign(local.Direction.X)
            : off.Y <= off.Z ? Vector3.UnitY * -MathF.Sign(local.Direction.Y)
            : Vector3.UnitZ * -MathF.Sign(local.Direction.Z);
        hit = new(this, ray.At(distance), Vector3.Transform(normal, WorldRotation), distance);
        return true;
    }
}
