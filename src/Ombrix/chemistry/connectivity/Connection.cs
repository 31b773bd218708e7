namespace Ombrix.Molecular.Computations;

/// <summary>Two atoms, by number, that lie close enough to be bonded. The first one comes first in the tree.</summary>
readonly record struct Connection(int Atom1, int Atom2, float DistanceSqr)
{
    public static readonly Comparer<Connection> ByOtherAtom = Comparer<Connection>.Create((a, b) => a.Atom2.CompareTo(b.Atom2));

    public int GetOtherAtom(int atom) => atom == Atom1 ? Atom2 : Atom1;
}
