using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// The atoms that a file gives at several places. Perception sees each of them at one place only, its main location;
/// afterwards the others copy the bonds of the atoms they stand in for.
/// </summary>
sealed class AlternateLocations
{
    /// <summary>Atoms are paired by name, which says nothing where a file makes one residue of everything.</summary>
    const int LargestResidue = 5000;

    /// <summary>For each location code, the atoms of the main location with their alternates.</summary>
    readonly List<(string code, Dictionary<Data.Atom, Data.Atom> alternates)> _Alts = [];
    readonly HashSet<Data.Atom> _AltAtoms = [];

    /// <summary>The atoms that perception must not see.</summary>
    public IReadOnlySet<Data.Atom> AltAtoms => _AltAtoms;

    public AlternateLocations(Data.Complex complex)
    {
        foreach (var residue in Reading.GetResidues(complex))
            if (residue.atoms.Count <= LargestResidue && residue.atoms.Exists(atom => !IsMain(atom))) PairAtoms(residue);
    }

    /// <summary>Whether the atom belongs to the main location: it has no code or the first one.</summary>
    public static bool IsMain(Data.Atom atom) => IsEverywhere(atom) || atom.alts == "A";

    /// <summary>Whether both atoms are there at the same time. Atoms without a code are there always.</summary>
    public static bool Coexist(Data.Atom a, Data.Atom b) => a.alts == b.alts || IsEverywhere(a) || IsEverywhere(b);

    static bool IsEverywhere(Data.Atom atom) => atom.alts is null or "" or "." or " ";

    /// <summary>
    /// Pairs the residue's alternates with the atoms of the same name that they stand in for. A location with atoms
    /// that no other has, such as another amino acid at this place, is left to perception as it is.
    /// </summary>
    void PairAtoms(Data.Residue residue)
    {
        var seen = residue.atoms.FindAll(IsMain);
        foreach (var location in residue.atoms.Where(atom => !IsMain(atom)).GroupBy(atom => atom.alts!))
        {
            var pairs = location.Select(atom => (main: StandsInFor(atom, seen), alternate: atom)).ToList();
            if (pairs.Exists(pair => pair.main == null))
            {
                seen.AddRange(location);
                continue;
            }
            var alternates = AlternatesOf(location.Key);
            foreach (var (main, alternate) in pairs)
            {
                alternates[main!] = alternate;
                _AltAtoms.Add(alternate);
            }
        }
    }

    // Residues that differ only in their insertion code are one here, with several atoms of a name: the nearest is meant.
    static Data.Atom? StandsInFor(Data.Atom alternate, List<Data.Atom> seen) =>
        seen.Where(atom => atom.name == alternate.name)
            .MinBy(atom => Vector3.DistanceSquared(atom.GetSciencePosition(), alternate.GetSciencePosition()));

    Dictionary<Data.Atom, Data.Atom> AlternatesOf(string code)
    {
        int known = _Alts.FindIndex(location => location.code == code);
        if (known >= 0) return _Alts[known].alternates;
        _Alts.Add((code, []));
        return _Alts[^1].alternates;
    }

    /// <summary>Gives the alternates the bonds of their main locations. Only between two alternates is the order known.</summary>
    public void CopyBonds(Data.Complex complex)
    {
        if (_Alts.Count == 0) return;
        var perceived = Reading.GetResidues(complex).SelectMany(residue => residue.bonds).ToArray();
        foreach (var bond in perceived)
            foreach (var (_, alternates) in _Alts) CopyBond(bond, alternates);
    }

    static void CopyBond(Data.Bond bond, Dictionary<Data.Atom, Data.Atom> alternates)
    {
        var alternate1 = alternates.GetValueOrDefault(bond.atom1);
        var alternate2 = alternates.GetValueOrDefault(bond.atom2);
        if (alternate1 == null && alternate2 == null) return;

        var kind = alternate1 != null && alternate2 != null ? bond.kind : Data.Bond.Kind.CovalentSingle;
        var owner = (alternate1 ?? bond.atom1).residue!;
        owner.Add(new Data.Bond(alternate1 ?? bond.atom1, alternate2 ?? bond.atom2) { kind = kind });
    }
}
