namespace Scenic;

/// <summary>
/// A mesh as a shape. Rays hit its triangles from the front only. It is hollow, unless <see cref="IsConvex"/> fills its hull.
/// </summary>
public sealed class MeshCollider : Collider
{
    private CollisionMesh? _shape;
    private Matrix4x4 _place, _back;

    public CollisionMesh? Shape
    {
        get => _shape;
        set
        {
            _shape = value;
            Moved();
        }
    }

    public bool IsConvex { get; set; }

    private protected override Bounds Measure(Vector3 scale)
    {
        _place = Transform.LocalToWorld;
        _back = Transform.WorldToLocal;
        if (_shape == null) return new Bounds(WorldCenter, Vector3.Zero);
        WorldCenter = Vector3.Transform(_shape.Bounds.Center, _place);
        return _shape.Bounds.Transformed(_place);
    }

    internal override PlacedShape? Convex => IsConvex && _shape != null ? PlacedShape.Hull(_shape.Points, _place, WorldCenter, WorldBounds) : null;

    internal override bool Overlaps(in PlacedShape shape) =>
        IsConvex ? base.Overlaps(shape) : _shape != null && _shape.Overlaps(shape, _place, shape.Bounds.Transformed(_back));

    internal override bool Hit(Ray ray, float maxDistance, out RayHit hit)
    {
        hit = default;
        if (_shape == null) return false;
        // In the mesh's own space fronts are fronts however the object is mirrored. The direction isn't made a unit again: distances stay the world's.
        Vector3 origin = Vector3.Transform(ray.Origin, _back), direction = Vector3.TransformNormal(ray.Direction, _back);
        if (!_shape.Raycast(origin, direction, maxDistance, out float distance, out int triangle, out var weights)) return false;
        var normal = Vector3.Normalize(Vector3.TransformNormal(_shape.Normal(triangle), Matrix4x4.Transpose(_back)));
        hit = new(this, ray.At(distance), normal, distance, _shape.Coordinate(triangle, weights), triangle);
        return true;
    }
}
