using System.Runtime.InteropServices;
using Jitter2.Collision;

namespace Scenic;

/// <summary>
/// Finds colliders: along rays, within shapes, and those that meet bodies. Answers hold for where things stand at the moment of the question.
/// Main thread only.
/// </summary>
public sealed class Physics
{
    private const float Vast = 1e6f;                          // larger boxes would spoil the tree for all others

    private readonly DynamicTree _tree = new(static (_, _) => false);
    private readonly List<Collider> _vast = [];
    private readonly List<Collider> _stale = [];
    private readonly List<IDynamicTreeProxy> _candidates = [];
    private readonly List<Collider> _near = [];

    /// <summary>All colliders that the ray meets, triggers included, in no particular order, as many as the buffer holds.</summary>
    /// <param name="layers">A bit for each layer to look in.</param>
    public int Raycast(Ray ray, float maxDistance, Span<RayHit> hits, int layers = ~0)
    {
        if (ray.Direction == Vector3.Zero) return 0;
        Catch();
        _candidates.Clear();
        _tree.Query(_candidates, ray.Origin.ToJitter(), ray.Direction.ToJitter());
        int found = 0;
        foreach (var collider in Candidates())
        {
            if (found == hits.Length) break;
            if (IsOn(collider, layers) && collider.Hit(ray, maxDistance, out var hit)) hits[found++] = hit;
        }
        return found;
    }

    public int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, Span<Collider> found, int layers = ~0) =>
        Overlap(PlacedShape.Box(center, halfSize, rotation), found, layers);

    public int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int layers = ~0) =>
        Overlap(PlacedShape.Sphere(center, radius), found, layers);

    /// <summary>A capsule around the line from one end's middle to the other's.</summary>
    public int OverlapCapsule(Vector3 from, Vector3 to, float radius, Span<Collider> found, int layers = ~0) =>
        Overlap(PlacedShape.Capsule((from + to) * 0.5f, (to - from) * 0.5f, radius), found, layers);

    private int Overlap(in PlacedShape shape, Span<Collider> found, int layers)
    {
        int count = 0;
        foreach (var collider in Near(shape.Bounds))
        {
            if (count == found.Length) break;
            if (IsOn(collider, layers) && Meet(collider, shape)) found[count++] = collider;
        }
        return count;
    }

    internal static bool Meet(Collider collider, in PlacedShape shape) =>
        collider.Proxy.IsVast ? collider.WorldBounds.Intersects(shape.Bounds) : collider.Overlaps(shape);

    /// <summary>Those whose boxes touch this one. The list is used again for the next question.</summary>
    internal ReadOnlySpan<Collider> Near(Bounds box)
    {
        Catch();
        _candidates.Clear();
        _tree.Query(_candidates, box.ToJitter());
        return Candidates();
    }

    // What the tree found, and those too large for it.
    private ReadOnlySpan<Collider> Candidates()
    {
        _near.Clear();
        foreach (var candidate in _candidates) _near.Add(((ColliderProxy)candidate).Collider);
        _near.AddRange(_vast);
        return CollectionsMarshal.AsSpan(_near);
    }

    private static bool IsOn(Collider collider, int layers) => (layers >> collider.Object.Layer & 1) != 0;

    internal void Stale(Collider collider) => _stale.Add(collider);

    internal void Remove(Collider collider)
    {
        _stale.Remove(collider);
        Unlist(collider);
    }

    /// <summary>Brings the tree up to where the objects stand now.</summary>
    internal void Catch()
    {
        // Following reads poses only, so nothing joins the list meanwhile.
        foreach (var collider in _stale)
        {
            collider.Follow();
            bool vast = collider.WorldBounds.Size is var size && MathF.Max(size.X, MathF.Max(size.Y, size.Z)) > Vast;
            var proxy = collider.Proxy;
            if (proxy.IsListed && proxy.IsVast == vast)
            {
                if (!vast) _tree.Update(proxy);
                continue;
            }
            Unlist(collider);
            proxy.IsListed = true;
            proxy.IsVast = vast;
            if (vast) _vast.Add(collider);
            else _tree.AddProxy(proxy, false);
        }
        _stale.Clear();
    }

    private void Unlist(Collider collider)
    {
        var proxy = collider.Proxy;
        if (!proxy.IsListed) return;
        proxy.IsListed = false;
        if (proxy.IsVast) _vast.Remove(collider);
        else _tree.RemoveProxy(proxy);
    }
}
