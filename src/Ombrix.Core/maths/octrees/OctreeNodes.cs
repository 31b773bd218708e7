using System.Runtime.Intrinsics;

namespace Ombrix.Maths;

/// <summary>
/// The cubes and entries of an octree, in two arrays. Index 0 means none, except that node 0 is the top node;
/// the eight children of a node lie side by side.
/// </summary>
/// <remarks>
/// Entries are placed, and searches pruned, by comparing with a node's centre alone. Both see the same numbers,
/// so rounding can never hide an entry, however far the tree has grown or however deep it is split.
/// Only the top node holds entries that lie outside its box.
/// </remarks>
internal sealed class OctreeNodes<T, S, N>(int maxPerNode) where N : struct, IOctreeSearch<S>
{
    private const int Top = 0;

    private Node[] _Nodes = new Node[1];
    private int _NodeCount;
    private Entry[] _Entries = new Entry[maxPerNode + 1];
    private int _EntryCount;
    private int _Free;

    private Vector3 _Min;
    private Vector3 _Max;
    private Vector3 _Size;
    private int _MaxDepth;

    /// <summary>Empties the tree: one node, which can be split <paramref name="maxDepth"/> times over.</summary>
    public void Clear(Vector3 center, Vector3 size, int maxDepth)
    {
        Array.Clear(_Entries, 0, _EntryCount);
        (_EntryCount, _Free, _NodeCount) = (1, 0, 1);
        _Nodes[Top] = new Node { Center = center };
        (_Min, _Max, _Size, _MaxDepth) = (center - size * 0.5f, center + size * 0.5f, size, maxDepth);
    }

    public void Reserve(int entries)
    {
        if (_Entries.Length < _EntryCount + entries) Array.Resize(ref _Entries, Math.Max(_Entries.Length * 2, _EntryCount + entries));
    }

    public bool Encloses(Vector3 min, Vector3 max) => Vector3.Max(min, _Min) == min && Vector3.Min(max, _Max) == max;

    /// <summary>Doubles the top node's box upwards or downwards on all axes; the old top node becomes a child of the new one.</summary>
    public void Grow(bool upwards)
    {
        var old = _Nodes[Top];
        var center = upwards ? _Max : _Min;
        int children = AddChildren(center, _Size * 0.5f);
        int grown = children + (upwards ? 0 : 7);
        _Nodes[grown] = new Node { Center = old.Center, Children = old.Children };
        _Nodes[Top] = new Node { Center = center, Children = children };

        for (int i = old.First, next; i != 0; i = next)
        {
            next = _Entries[i].Next;
            var (min, max) = N.Corners(_Entries[i].Space);
            Append(i, Encloses(min, max) ? grown : Top);
        }

        _Size *= 2;
        if (upwards) _Max = _Min + _Size;
        else _Min = _Max - _Size;
        _MaxDepth++;
    }

    /// <summary>Adds an entry and returns its index, by which it can be removed.</summary>
    public int Add(T obj, in S space)
    {
        var (min, max) = N.Corners(space);
        int node = Top;
        for (int depth = 0; ; depth++)
        {
            if (_Nodes[node].Children == 0)
            {
                if (_Nodes[node].Count < maxPerNode || depth >= _MaxDepth || AllAt(node, min, max)) break;
                Split(node, depth);
            }
            int child = ChildFor(node, min, max);
            if (child == 0) break;
            node = child;
        }

        int entry = _Free;
        if (entry != 0) _Free = _Entries[entry].Next;
        else
        {
            if (_EntryCount == _Entries.Length) Array.Resize(ref _Entries, _EntryCount * 2);
            entry = _EntryCount++;
        }
        _Entries[entry].Object = obj;
        _Entries[entry].Space = space;
        Append(entry, node);
        return entry;
    }

    public void Remove(int entry)
    {
        var (next, previous) = (_Entries[entry].Next, _Entries[entry].Previous);
        ref var node = ref _Nodes[_Entries[entry].Node];
        if (previous == 0) node.First = next; else _Entries[previous].Next = next;
        if (next == 0) node.Last = previous; else _Entries[next].Previous = previous;
        node.Count--;
        _Entries[entry] = new Entry { Next = _Free };
        _Free = entry;
    }

    /// <summary>
    /// Lays nodes and entries out in the order in which searches meet them, so that they find neighbours side by side in memory.
    /// Returns the new index of each entry.
    /// </summary>
    public int[] Tidy()
    {
        int[] moved = new int[_EntryCount];
        var nodes = new Node[_Nodes.Length];
        var entries = new Entry[_Entries.Length];
        int nodeCount = 1, entryCount = 1;
        nodes[Top] = _Nodes[Top];
        TidyBelow(Top);
        (_Nodes, _NodeCount, _Entries, _EntryCount, _Free) = (nodes, nodeCount, entries, entryCount, 0);
        return moved;

        void TidyBelow(int index)
        {
            ref var node = ref nodes[index];
            int previous = 0;
            for (int i = node.First; i != 0; i = _Entries[i].Next)
            {
                int entry = moved[i] = entryCount++;
                entries[entry] = _Entries[i] with { Node = index, Previous = previous, Next = _Entries[i].Next == 0 ? 0 : entry + 1 };
                previous = entry;
            }
            (node.First, node.Last) = previous == 0 ? (0, 0) : (previous - node.Count + 1, previous);
            if (node.Children == 0) return;

            int children = nodeCount;
            nodeCount += 8;
            Array.Copy(_Nodes, node.Children, nodes, children, 8);
            node.Children = children;
            for (int i = 0; i < 8; i++) TidyBelow(children + i);
        }
    }

    /// <summary>Adds what matches to the output, a node's own entries before its children's, and returns how many it found.</summary>
    public int Nearby(in N search, ICollection<T>? output, int max) => max <= 0 ? 0 : Nearby(Top, Vector3.Zero, search, output, max, 0);

    // How far the node lies away from the search's box on each axis is carried down and never shrinks.
    private int Nearby(int index, Vector3 away, in N search, ICollection<T>? output, int max, int found)
    {
        ref readonly var node = ref _Nodes[index];
        found = NearbyHere(node.First, search, output, max, found);
        if (node.Children == 0) return found;

        var lower = Vector3.Max(away, search.Min - node.Center);
        var upper = Vector3.Max(away, node.Center - search.Max);
        for (uint reached = Octants.Within(lower, upper, search.SqrReach); reached != 0 && found < max; reached &= reached - 1)
        {
            int octant = BitOperations.TrailingZeroCount(reached), child = node.Children + octant;
            found = _Nodes[child].Children == 0
                ? NearbyHere(_Nodes[child].First, search, output, max, found)
                : Nearby(child, Octants.Pick(octant, lower, upper), search, output, max, found);
        }
        return found;
    }

    private int NearbyHere(int first, in N search, ICollection<T>? output, int max, int found)
    {
        for (int i = first; i != 0 && found < max; i = _Entries[i].Next)
        {
            if (!search.Matches(_Entries[i].Space)) continue;
            output?.Add(_Entries[i].Object);
            found++;
        }
        return found;
    }

    // Splitting could not separate entries of one place. A childless node outgrows its limit only with such
    // entries, so that the first then speaks for all.
    private bool AllAt(int node, Vector3 min, Vector3 max)
    {
        int first = _Nodes[node].First;
        if (_Nodes[node].Count > maxPerNode) return N.Corners(_Entries[first].Space) == (min, max);
        for (int i = first; i != 0; i = _Entries[i].Next)
            if (N.Corners(_Entries[i].Space) != (min, max)) return false;
        return true;
    }

    // The last entry moves first.
    private void Split(int index, int depth)
    {
        var node = _Nodes[index];
        int children = AddChildren(node.Center, _Size * MathF.ScaleB(0.25f, -depth));
        _Nodes[index] = new Node { Center = node.Center, Children = children };
        for (int i = node.Last, previous; i != 0; i = previous)
        {
            previous = _Entries[i].Previous;
            var (min, max) = N.Corners(_Entries[i].Space);
            int child = ChildFor(index, min, max);
            Append(i, child != 0 ? child : index);
        }
    }

    // The child that takes the box whole, 0 for none. What lies on a shared face belongs to the lower side.
    private int ChildFor(int index, Vector3 min, Vector3 max)
    {
        if (index == Top && !Encloses(min, max)) return 0;
        ref readonly var node = ref _Nodes[index];
        uint side = Greater(max, node.Center);
        bool straddles = (side & Greater(node.Center, min)) != 0;
        return straddles ? 0 : node.Children + Octants.ChildOn(side);
    }

    private int AddChildren(Vector3 center, Vector3 offset)
    {
        if (_NodeCount + 8 > _Nodes.Length) Array.Resize(ref _Nodes, _NodeCount * 2 + 7);
        int children = _NodeCount;
        _NodeCount += 8;
        for (int i = 0; i < 8; i++) _Nodes[children + i] = new Node { Center = Octants.Pick(i, center - offset, center + offset) };
        return children;
    }

    private void Append(int entry, int index)
    {
        ref var node = ref _Nodes[index];
        ref var appended = ref _Entries[entry];
        (appended.Node, appended.Previous, appended.Next) = (index, node.Last, 0);
        if (node.Last == 0) node.First = entry; else _Entries[node.Last].Next = entry;
        node.Last = entry;
        node.Count++;
    }

    // One bit an axis: 1, 2 and 4 for x, y and z.
    private static uint Greater(Vector3 a, Vector3 b) =>
        Vector128.GreaterThan(a.AsVector128(), b.AsVector128()).ExtractMostSignificantBits() & 7;

    private struct Node
    {
        public Vector3 Center;
        public int Children;
        public int First;
        public int Last;
        public int Count;
    }

    private struct Entry
    {
        public T Object;
        public S Space;
        public int Next;
        public int Previous;
        public int Node;
    }
}
