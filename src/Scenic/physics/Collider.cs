using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Scenic;

/// <summary>A shape that rays, overlap tests and bodies find. It follows its object, and its object's scale.</summary>
public abstract class Collider : Component
{
    private readonly Action _moved;
    private bool _stale;
    private Vector3 _center;

    internal readonly ColliderProxy Proxy;

    private protected Collider()
    {
        Proxy = new ColliderProxy(this);
        _moved = Moved;
    }

    /// <summary>A trigger reports what enters it. Rays and overlap tests find it like any other.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>The shape's middle, in the object's space.</summary>
    public Vector3 Center
    {
        get => _center;
        set
        {
            _center = value;
            Moved();
        }
    }

    /// <summary>The box around the shape in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            World.Physics.Catch();
            return WorldBounds;
        }
    }

    internal Bounds WorldBounds;
    internal Vector3 WorldCenter;
    internal Quaternion WorldRotation;

    /// <summary>The nearest hit of the ray on this collider alone. Rays that start inside a solid shape don't hit it.</summary>
    public bool Raycast(Ray ray, float maxDistance, out RayHit hit)
    {
        hit = default;
        if (!IsOn || ray.Direction == Vector3.Zero) return false;
        World.Physics.Catch();
        return Hit(ray, maxDistance, out hit);
    }

    protected override void OnEnabled()
    {
        Transform.Moved += _moved;
        _stale = false;
        Moved();
    }

    protected override void OnDisabled()
    {
        Transform.Moved -= _moved;
        World.Physics.Remove(this);
    }

    private protected void Moved()
    {
        if (_stale || !IsOn) return;
        _stale = true;
        World.Physics.Stale(this);
    }

    /// <summary>Takes the object's pose over into world values.</summary>
    internal void Follow()
    {
        _stale = false;
        var transform = Transform;
        WorldCenter = transform.Point(_center);
        WorldRotation = transform.Rotation;
        WorldBounds = Measure(transform.LossyScale);
    }

    /// <summary>Keeps the scaled shape and gives the world box around it.</summary>
    private protected abstract Bounds Measure(Vector3 scale);

    internal abstract bool Hit(Ray ray, float maxDistance, out RayHit hit);

    /// <summary>The collider as one convex shape; none for a hollow mesh.</summary>
    internal abstract PlacedShape? Convex { get; }

    internal virtual bool Overlaps(in PlacedShape shape) => Convex is { } own && own.Overlaps(shape);
}

/// <summary>What the broad phase keeps of a collider.</summary>
internal sealed class ColliderProxy(Collider collider) : IDynamicTreeProxy
{
    public readonly Collider Collider = collider;
    public bool IsListed, IsVast;

    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => default;
    public JBoundingBox WorldBoundingBox => Collider.WorldBounds.ToJitter();
}
