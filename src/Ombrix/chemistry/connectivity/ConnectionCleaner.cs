using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// Drops connections that distance alone let pass: those that make too tight an angle, all but one of a hydrogen's, and
/// those between two residues when an atom has more than its element allows.
/// </summary>
sealed class ConnectionCleaner
{
    const float TightestAngle = 45;

    readonly Data.Atom[] _Atoms;
    readonly Connection[] _Connections;
    readonly bool[] _Removed;
    // The numbers of an atom's connections: _ByAtom from _Starts[atom] to _Starts[atom + 1].
    readonly int[] _Starts, _ByAtom;
    readonly List<int> _Remaining = [];
    readonly Comparison<int> _FromShortest;

    public ConnectionCleaner(Data.Atom[] atoms, Connection[] connections)
    {
        (_Atoms, _Connections) = (atoms, connections);
        _FromShortest = (a, b) => (connections[a].DistanceSqr, b).CompareTo((connections[b].DistanceSqr, a));
        _Removed = new bool[connections.Length];
        _Starts = new int[atoms.Length + 1];
        _ByAtom = new int[connections.Length * 2];

        foreach (var (atom1, atom2, _) in connections)
        {
            _Starts[atom1]++;
            _Starts[atom2]++;
        }
        for (int atom = 1; atom < _Starts.Length; atom++) _Starts[atom] += _Starts[atom - 1];
        for (int i = connections.Length - 1; i >= 0; i--)
        {
            _ByAtom[--_Starts[connections[i].Atom1]] = i;
            _ByAtom[--_Starts[connections[i].Atom2]] = i;
        }
    }

    public IEnumerable<Connection> Clean()
    {
        // Hydrogens come first: one that lies too near to a strange atom must not cost that atom its own bonds.
        FixAtoms(hydrogens: true);
        FixAtoms(hydrogens: false);
        return _Connections.Where((_, i) => !_Removed[i]);
    }

    void FixAtoms(bool hydrogens)
    {
        for (int atom = 0; atom < _Atoms.Length; atom++)
        {
            if (_Starts[atom + 1] - _Starts[atom] < 2 || _Atoms[atom].element.atomicNumber == 1 != hydrogens) continue;
            if (hydrogens) FixHydrogen(atom);
            else
            {
                CleanConnections(atom);
                if (ConnectionsOf(atom).Count > MaxNeighborCount(_Atoms[atom])) FixMultipleOccupancy(atom);
            }
        }
    }

    static int MaxNeighborCount(Data.Atom atom) => atom.element.atomicNumber switch
    {
        5 => 3,             // boron
        8 => 2,             // oxygen
        9 or 35 => 1,       // fluorine, bromine
        53 => 3,            // iodine
        _ => 4,
    };

    /// <summary>What is left of the atom's connections, in a list that the next call fills anew.</summary>
    List<int> ConnectionsOf(int atom)
    {
        _Remaining.Clear();
        foreach (int connection in _ByAtom.AsSpan(_Starts[atom].._Starts[atom + 1]))
            if (!_Removed[connection]) _Remaining.Add(connection);
        return _Remaining;
    }

    /// <summary>Leaves a hydrogen its nearest neighbour.</summary>
    void FixHydrogen(int atom)
    {
        var connections = ConnectionsOf(atom);
        if (connections.Count < 2) return;
        int nearest = connections.MinBy(i => _Connections[i].DistanceSqr);
        foreach (int i in connections) _Removed[i] = i != nearest;
    }

    /// <summary>Removes the longest connection as long as two of them make too tight an angle.</summary>
    void CleanConnections(int atom)
    {
        var connections = ConnectionsOf(atom);
        if (connections.Count < 2) return;
        connections.Sort(_FromShortest);
        int kept = 1;
        while (kept < connections.Count && !MakesTightAngle(atom, connections, kept)) kept++;
        foreach (int i in connections.Skip(kept)) _Removed[i] = true;
    }

    /// <summary>Whether a connection lies too near to one of those before it in the list.</summary>
    bool MakesTightAngle(int atom, List<int> connections, int last)
    {
        var a = _Atoms[_Connections[connections[last]].GetOtherAtom(atom)];
        for (int i = 0; i < last; i++)
        {
            var b = _Atoms[_Connections[connections[i]].GetOtherAtom(atom)];
            if (Reading.BondAngle(a, _Atoms[atom], b) < TightestAngle && AlternateLocations.Coexist(a, b)) return true;
        }
        return false;
    }

    /// <summary>
    /// Separates the residues of an atom with too many connections, neighbour by neighbour. What lies within its own
    /// residue stays.
    /// </summary>
    void FixMultipleOccupancy(int atom)
    {
        var residue = _Atoms[atom].residue;
        foreach (int i in ConnectionsOf(atom).ToArray())
            if (_Connections[i].GetOtherAtom(atom) is var other && _Atoms[other].residue != residue)
                BreakBondsBetweenResidues(other, residue);
    }

    /// <summary>Removes every connection between the residue of the first atom and the second residue.</summary>
    void BreakBondsBetweenResidues(int atomOfFirst, Data.Residue? second)
    {
        var first = _Atoms[atomOfFirst].residue;
        // The atoms of a residue follow one another.
        int atom = atomOfFirst;
        while (atom > 0 && _Atoms[atom - 1].residue == first) atom--;
        for (; atom < _Atoms.Length && _Atoms[atom].residue == first; atom++)
            foreach (int i in ConnectionsOf(atom))
                if (_Atoms[_Connections[i].GetOtherAtom(atom)].residue == second) _Removed[i] = true;
    }
}
