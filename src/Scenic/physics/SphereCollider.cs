namespace Scenic;

public sealed class SphereCollider : Collider
{
    private float _radius = 0.5f, _worldRadius;

    /// <summary>In the object's space; the largest of its three scales counts.</summary>
    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Moved();
        }
    }

    private protected override Bounds Measure(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        _worldRadius = _radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return Convex!.Value.Bounds;
    }

    internal override PlacedShape? Convex => PlacedShape.Sphere(WorldCenter, _worldRadius);

    internal override bool Hit(Ray ray, float maxDistance, out RayHit hit)
    {
        hit = default;
        if (!RaySphere.Enter(ray.Origin - WorldCenter, ray.Direction, _worldRadius, out float distance) || distance > maxDistance) return false;
        var point = ray.At(distance);
        hit = new(this, point, Vector3.Normalize(point - WorldCenter), distance);
        return true;
    }
}

internal static class RaySphere
{
    /// <summary>Where a ray enters a sphere around the origin; false from inside it, and for one without size.</summary>
    public static bool Enter(Vector3 origin, Vector3 direction, float radius, out float distance)
    {
        // From the point nearest to the centre, so that far origins lose no digits.
        float along = -Vector3.Dot(origin, direction);
        float squared = radius * radius - (origin + direction * along).LengthSquared();
        distance = along - MathF.Sqrt(MathF.Max(squared, 0));
        return squared >= 0 && distance >= 0 && radius > 0;
    }
}
