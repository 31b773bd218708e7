namespace Ombrix.Molecular.Computations;

/// <summary>Atoms that rings hold together, in ascending order, and the number of independent cycles that their bonds make.</summary>
readonly record struct RingSystem(List<int> Atoms, int Cycles);

/// <summary>
/// Takes a structure apart at the bonds that lie on no ring. Single rings and fused ones remain, and each can be
/// searched by itself.
/// </summary>
sealed class RingSystems
{
    // A spanning forest of the bonds.
    readonly int[] _Parent, _Depth;
    // Leads to the topmost atom of the tree that is known to share a ring system with the atom.
    readonly int[] _Top;
    /// <summary>The bonds outside the forest. Each closes one cycle.</summary>
    readonly List<(int, int)> _Closures = [];

    public RingSystems(BondGraph graph)
    {
        int count = graph.Atoms.Length;
        (_Parent, _Depth, _Top) = (new int[count], new int[count], new int[count]);
        for (int atom = 0; atom < count; atom++) _Top[atom] = atom;

        var pending = new Queue<int>();
        for (int atom = 0; atom < count; atom++)
            if (_Depth[atom] == 0) Span(graph, atom, pending);
        foreach (var (a, b) in _Closures) JoinCycle(a, b);
    }

    /// <summary>A number that the atoms of a ring system share.</summary>
    public int SystemOf(int atom)
    {
        while (_Top[atom] != atom) atom = _Top[atom] = _Top[_Top[atom]];
        return atom;
    }

    public IEnumerable<RingSystem> List()
    {
        var cycles = new Dictionary<int, int>();
        foreach (var (a, _) in _Closures) cycles[SystemOf(a)] = cycles.GetValueOrDefault(SystemOf(a)) + 1;
        var atoms = cycles.Keys.ToDictionary(system => system, _ => new List<int>());
        for (int atom = 0; atom < _Top.Length; atom++)
            if (atoms.TryGetValue(SystemOf(atom), out var members)) members.Add(atom);
        return atoms.Select(system => new RingSystem(system.Value, cycles[system.Key]));
    }

    void Span(BondGraph graph, int root, Queue<int> pending)
    {
        _Depth[root] = 1;
        pending.Enqueue(root);
        while (pending.TryDequeue(out int atom))
            foreach (int neighbor in graph.NeighborsOf(atom))
            {
                if (_Depth[neighbor] == 0)
                {
                    (_Parent[neighbor], _Depth[neighbor]) = (atom, _Depth[atom] + 1);
                    pending.Enqueue(neighbor);
                }
                else if (atom < neighbor && !IsTreeBond(atom, neighbor)) _Closures.Add((atom, neighbor));
            }
    }

    bool IsTreeBond(int a, int b) => _Depth[a] > _Depth[b] ? _Parent[a] == b : _Depth[a] < _Depth[b] && _Parent[b] == a;

    /// <summary>A bond outside the tree closes a cycle with the ways from its ends up to where they meet.</summary>
    void JoinCycle(int a, int b)
    {
        (a, b) = (SystemOf(a), SystemOf(b));
        while (a != b)
        {
            if (_Depth[a] < _Depth[b]) (a, b) = (b, a);
            a = _Top[a] = SystemOf(_Parent[a]);
        }
    }
}
