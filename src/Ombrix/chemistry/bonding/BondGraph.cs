using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// The atoms of a structure by number, in the order of the tree, with the numbers of the atoms bonded to them: what
/// searches over all bonds work on.
/// </summary>
sealed class BondGraph
{
    public readonly Data.Atom[] Atoms;
    readonly AtomNumbers _Numbers;
    // The neighbours of atom i are _Neighbors from _Starts[i] to _Starts[i + 1].
    readonly int[] _Starts, _Neighbors;

    public BondGraph(Data.Complex complex)
    {
        Atoms = [.. Reading.GetAtoms(complex)];
        _Numbers = new(Atoms);
        _Starts = new int[Atoms.Length + 1];
        for (int i = 0; i < Atoms.Length; i++) _Starts[i + 1] = _Starts[i] + Atoms[i].bonds.Count;

        _Neighbors = new int[_Starts[^1]];
        int next = 0;
        foreach (var atom in Atoms)
            foreach (var bond in atom.bonds) _Neighbors[next++] = _Numbers[bond.GetOtherAtom(atom)];
    }

    public int NumberOf(Data.Atom atom) => _Numbers[atom];

    /// <summary>The bonded atoms, in the order of the atom's bonds.</summary>
    public ReadOnlySpan<int> NeighborsOf(int atom) => _Neighbors.AsSpan(_Starts[atom].._Starts[atom + 1]);
}
