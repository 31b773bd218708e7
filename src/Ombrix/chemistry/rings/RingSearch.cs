namespace Ombrix.Molecular.Computations;

/// <summary>
/// Finds the smallest rings of a ring system. Rings are tried by size, and one that smaller ones add up to is passed
/// over. The scratch space serves all ring systems of a structure.
/// </summary>
sealed class RingSearch(BondGraph graph, RingSystems systems)
{
    /// <summary>From any atom of a ring of 43, the farthest are 21 bonds away.</summary>
    const int LongestWay = 21;

    // The search around one atom: how many bonds away an atom is (0: not reached), from where and by which first step.
    readonly int[] _Distance = new int[graph.Atoms.Length], _Previous = new int[graph.Atoms.Length], _FirstStep = new int[graph.Atoms.Length];
    readonly List<int> _Reached = [];

    /// <summary>Each ring as its atoms in cyclic order, from the lowest number towards its lower neighbour.</summary>
    public IEnumerable<int[]> FindRings(RingSystem system)
    {
        var known = new CycleSpace();
        var rings = new List<int[]>();
        for (int way = 1; way <= LongestWay; way++)
        {
            rings.Clear();
            foreach (int atom in system.Atoms) FindRingsFrom(atom, way, rings);
            foreach (int[] ring in rings.OrderBy(ring => ring.Length))
            {
                if (!known.Add(ring)) continue;
                yield return ring;
                if (known.Count == system.Cycles) yield break;
            }
        }
    }

    /// <summary>
    /// Adds rings on which the atom has the lowest number and the farthest are a certain number of bonds away: two
    /// ways from the atom that begin differently and end at bonded atoms.
    /// </summary>
    void FindRingsFrom(int start, int way, List<int[]> rings)
    {
        foreach (int neighbor in graph.NeighborsOf(start))
            if (IsAhead(start, neighbor)) Reach(neighbor, start, neighbor, 1);

        for (int i = 0; i < _Reached.Count && _Reached.Count > 1; i++)
        {
            int atom = _Reached[i], distance = _Distance[atom];
            foreach (int neighbor in graph.NeighborsOf(atom))
            {
                if (!IsAhead(start, neighbor)) continue;
                if (_Distance[neighbor] == 0 && distance < way) Reach(neighbor, atom, _FirstStep[atom], distance + 1);
                else if (_Distance[neighbor] == way && _FirstStep[neighbor] != _FirstStep[atom] && (distance < way || atom < neighbor))
                    rings.Add(Close(start, atom, neighbor));
            }
        }

        foreach (int atom in _Reached) _Distance[atom] = 0;
        _Reached.Clear();
    }

    bool IsAhead(int start, int atom) => atom > start && systems.SystemOf(atom) == systems.SystemOf(start);

    void Reach(int atom, int previous, int firstStep, int distance)
    {
        if (_Distance[atom] != 0) return;
        (_Previous[atom], _FirstStep[atom], _Distance[atom]) = (previous, firstStep, distance);
        _Reached.Add(atom);
    }

    int[] Close(int start, int end1, int end2)
    {
        if (_FirstStep[end1] > _FirstStep[end2]) (end1, end2) = (end2, end1);
        int[] ring = new int[_Distance[end1] + _Distance[end2] + 1];
        ring[0] = start;
        for (int i = _Distance[end1]; i > 0; i--, end1 = _Previous[end1]) ring[i] = end1;
        for (int i = ring.Length - _Distance[end2]; i < ring.Length; i++, end2 = _Previous[end2]) ring[i] = end2;
        return ring;
    }
}
