using System.Runtime.InteropServices;
using System.Threading;

namespace Ombrix.Maths;

/// <summary>
/// Objects in space, found by where they are. Each object is in the tree once. The tree grows to take any place,
/// and one thread may change it while others search.
/// </summary>
public abstract class OctreeBase<T, S, N> where T : notnull where N : struct, IOctreeSearch<S>
{
    private const int MaxPerNode = 4;

    // A node of level L has an edge of 64 * 2^(100 - L). The first one is of level 100; growth ends at level 0,
    // splitting at level 200.
    private const int FirstLevel = 100;
    private const int LastLevel = 200;
    private const float FirstEdge = 64;

    // Growth ends beyond this distance on every side. What lies farther out, or nowhere (NaN), stays at the top node at once.
    private const float Reach = 1e31f;

    private readonly Lock _RootLock = new();
    private readonly Dictionary<T, int> _Knowns = [];
    private readonly OctreeNodes<T, S, N> _Nodes = new(MaxPerNode);
    private int _Level;

    protected OctreeBase() => Clear();

    public void Clear()
    {
        lock (_RootLock)
        {
            _Knowns.Clear();
            _Nodes.Clear(Vector3.Zero, new Vector3(FirstEdge), LastLevel - FirstLevel);
            _Level = FirstLevel;
        }
    }

    /// <summary>Adds an object; one that is in the tree already moves.</summary>
    public void Add(T obj, S space)
    {
        lock (_RootLock) Place(obj, space);
    }

    /// <summary>Adds many objects at once, as if one after the other.</summary>
    public void AddRange(ReadOnlySpan<T> objects, ReadOnlySpan<S> spaces)
    {
        if (objects.Length != spaces.Length) throw new ArgumentException($"{objects.Length} objects have {spaces.Length} places.");
        lock (_RootLock)
        {
            _Knowns.EnsureCapacity(_Knowns.Count + objects.Length);
            _Nodes.Reserve(objects.Length);
            for (int i = 0; i < objects.Length; i++) Place(objects[i], spaces[i]);
            if (objects.Length < _Knowns.Count / 2) return;   // most of the tree lies as it did

            int[] moved = _Nodes.Tidy();
            foreach (var obj in _Knowns.Keys)
            {
                ref int entry = ref CollectionsMarshal.GetValueRefOrNullRef(_Knowns, obj);
                entry = moved[entry];
            }
        }
    }

    /// <summary>Removes an object; one that is not in the tree is ignored.</summary>
    public void Remove(T obj)
    {
        lock (_RootLock)
            if (_Knowns.Remove(obj, out int entry)) _Nodes.Remove(entry);
    }

    public void Move(T obj, S space) => Add(obj, space);

    protected int Search(in N search, ICollection<T>? output, int max)
    {
        lock (_RootLock) return _Nodes.Nearby(search, output, max);
    }

    private void Place(T obj, in S space)
    {
        ref int entry = ref CollectionsMarshal.GetValueRefOrAddDefault(_Knowns, obj, out bool known);
        if (known) _Nodes.Remove(entry);

        var (min, max) = N.Corners(space);
        bool reachable = Vector3.LessThanAll(Vector3.Max(Vector3.Abs(min), Vector3.Abs(max)), new Vector3(Reach));
        while (reachable && !_Nodes.Encloses(min, max))
        {
            _Nodes.Grow(upwards: _Level % 2 != 0);
            _Level--;
        }
        entry = _Nodes.Add(obj, space);
    }
}
