/*
 * Keeps a capsule as a middle line and a radius in the world. Setters only mark the collider
 * through Moved; Measure later works out the radius and half length that Convex and Hit use. Hit
 * tests the mantle and the two end spheres apart and keeps the nearest meeting.
 */
namespace Scenic;

/// <summary>A cylinder with round ends, along one of the object's axes.</summary>
public sealed class CapsuleCollider : Collider
{
    private float _radius = 0.5f, _height = 1, _worldRadius, _halfLength;
    private int _axis = 1;

    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Moved();
        }
    }

    /// <summary>From tip to tip.</summary>
    public float Height
    {
        get => _height;
        set
        {
            _height = value;
            Moved();
        }
    }

    /// <summary>0, 1 or 2 for x, y or z.</summary>
    public int Axis
    {
        get => _axis;
        set
        {
            _axis = value is >= 0 and <= 2 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "An axis is 0, 1 or 2.");
            Moved();
        }
    }

    private protected override Bounds Measure(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        // The larger scale across the axis counts, so the cross-section stays round. With the
        // default sizes, axis 1 and scale (2, 3, 1), the radius is 0.5 * 2 = 1 and the half length
        // 1 * 3 * 0.5 - 1 = 0.5.
        _worldRadius = _radius * MathF.Max(scale[(_axis + 1) % 3], scale[(_axis + 2) % 3]);
        // A height below two radii gives a half length of 0, which is a sphere.
        _halfLength = MathF.Max(_height * scale[_axis] * 0.5f - _worldRadius, 0);
        return Convex!.Value.Bounds;
    }

    private Vector3 Along => Vector3.Transform(_axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ }, WorldRotation);

    internal override PlacedShape? Convex => PlacedShape.Capsule(WorldCenter, Along * _halfLength, _worldRadius);

    internal override bool Hit(Ray ray, float maxDistance, out RayHit hit)
    {
        hit = default;
        Vector3 axis = Along, origin = ray.Origin - WorldCenter;
        if (DistanceToAxis(origin) < _worldRadius) return false;

        float distance = float.PositiveInfinity;
        // The mantle: a circle in the plane across the axis.
        var across = ray.Direction - axis * Vector3.Dot(ray.Direction, axis);
        // How far the ray gets across the axis for each unit along it. At 0.5, a mantle met after
        // 2 across lies 4 along the ray. A ray parallel to the axis has almost none and can meet
        // only the ends.
        float speed = across.Length();
        if (speed > 1e-6f && RaySphere.Enter(origin - axis * Vector3.Dot(origin, axis), across / speed, _worldRadius, out float mantle)
            && MathF.Abs(Vector3.Dot(origin + ray.Direction * (mantle / speed), axis)) <= _halfLength)
            distance = mantle / speed;
        foreach (float end in (ReadOnlySpan<float>)[-_halfLength, _halfLength])
            if (RaySphere.Enter(origin - axis * end, ray.Direction, _worldRadius, out float tip)) distance = MathF.Min(distance, tip);
        if (distance > maxDistance) return false;

        var point = origin + ray.Direction * distance;
        // The normal points away from the nearest point of the middle line, which serves mantle
        // and ends alike.
        var nearest = axis * Math.Clamp(Vector3.Dot(point, axis), -_halfLength, _halfLength);
        hit = new(this, ray.At(distance), Vector3.Normalize(point - nearest), distance);
        return true;

        float DistanceToAxis(Vector3 p) => Vector3.Distance(p, axis * Math.Clamp(Vector3.Dot(p, axis), -_halfLength, _halfLength));
    }
}
