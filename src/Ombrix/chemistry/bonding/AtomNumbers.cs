namespace Ombrix.Molecular.Computations;

/// <summary>Tells where in an array an atom stands.</summary>
sealed class AtomNumbers
{
    // Atoms that were read in one go have indexes close together, which makes a table the fastest way from one to the other.
    readonly int _FirstIndex;
    readonly int[] _Table = [];
    readonly Dictionary<Data.Atom, int>? _Scattered;

    public AtomNumbers(Data.Atom[] atoms)
    {
        if (atoms.Length == 0) return;
        _FirstIndex = atoms.Min(atom => atom.index);
        long span = (long)atoms.Max(atom => atom.index) - _FirstIndex + 1;
        if (span > 4L * atoms.Length)
        {
            _Scattered = new(atoms.Length);
            for (int i = 0; i < atoms.Length; i++) _Scattered[atoms[i]] = i;
            return;
        }
        _Table = new int[span];
        for (int i = 0; i < atoms.Length; i++) _Table[atoms[i].index - _FirstIndex] = i;
    }

    public int this[Data.Atom atom] => _Scattered != null ? _Scattered[atom] : _Table[atom.index - _FirstIndex];
}
