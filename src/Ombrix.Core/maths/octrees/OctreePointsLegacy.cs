using System.Threading;

namespace Ombrix.Maths;

/// <summary>
/// Things at points in a box known beforehand, found by sphere. Points outside the box are kept and found as well,
/// but slow every search down. The same thing may be added several times; none can be removed.
/// </summary>
public sealed class OctreePointsLegacy<T>
{
    private const int MaxDepth = 100;

    private readonly Lock _RootLock = new();
    private readonly OctreeNodes<T, Vector3, SphereSearch> _Nodes;
    private readonly Vector3 _Center;
    private readonly Vector3 _Size;

    public OctreePointsLegacy(Vector3 center, Vector3 size, int maxPerNode)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(maxPerNode, 1);
        (_Center, _Size, _Nodes) = (center, size, new(maxPerNode));
        Clear();
    }

    /// <summary>Empties the tree and keeps its box.</summary>
    public void Clear()
    {
        lock (_RootLock) _Nodes.Clear(_Center, _Size, MaxDepth);
    }

    public void Add(T obj, Vector3 point)
    {
        lock (_RootLock) _Nodes.Add(obj, point);
    }

    /// <summary>Replaces the output by what lies within the distance, at most max of it and in no order of distance, and returns its number.</summary>
    public int Nearby(Vector3 point, float dist, ICollection<T> output, int max)
    {
        output.Clear();
        lock (_RootLock) return _Nodes.Nearby(new SphereSearch(point, dist), output, max);
    }
}
