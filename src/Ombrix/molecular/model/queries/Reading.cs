namespace Ombrix.Molecular.Structure.Extension;

/// <summary>Questions that many ask of a structure. These ask the parse-side tree.</summary>
public static partial class Reading
{
    /// <summary>Whether the chain gathers hetero atoms: the waters and ligands of chain A form chain "HA".</summary>
    public static bool IsHetChain(Data.Chain chain) => chain.name is ['H', _, ..];

    public static Data.Atom? GetAtomByName(Data.Residue residue, string name)
    {
        foreach (var atom in residue.atoms)
            if (atom.name == name) return atom;
        return null;
    }

    public static Data.Atom? GetAlphaCarbon(Data.Residue residue) => GetAtomByName(residue, "CA");

    public static bool IsBackbone(Data.Atom atom) => atom.name is "N" or "CA" or "C" or "O" or "OXT" or "OC";

    /// <summary>The atoms of the residue's side chain.</summary>
    public static List<Data.Atom> GetRGroupAtoms(Data.Residue residue) => residue.atoms.FindAll(atom => !IsBackbone(atom));

    /// <summary>The bond's other end; null for an atom that is not one of its ends.</summary>
    public static Data.Atom? GetBondedAtom(Data.Atom atom, Data.Bond bond) =>
        atom == bond.atom1 ? bond.atom2 : atom == bond.atom2 ? bond.atom1 : null;

    public static Data.Bond? GetBond(Data.Atom atom, Data.Atom other)
    {
        foreach (var bond in atom.bonds)
            if (GetBondedAtom(atom, bond) == other) return bond;
        return null;
    }

    public static IEnumerable<Data.Atom> GetBondedAtoms(Data.Atom atom)
    {
        foreach (var bond in atom.bonds) yield return bond.GetOtherAtom(atom);
    }

    public static IEnumerable<Data.Atom> GetBondedHeavyAtoms(Data.Atom atom) => GetBondedAtoms(atom).Where(IsHeavy);

    public static IEnumerable<Data.Atom> GetBondedHydrogens(Data.Atom atom) => GetBondedAtoms(atom).Where(IsHydrogen);

    /// <summary>Fills the caller's list anew, so that one list serves for many atoms.</summary>
    public static void GetBondedAtoms(Data.Atom atom, List<Data.Atom> cacheList)
    {
        cacheList.Clear();
        foreach (var bond in atom.bonds) cacheList.Add(bond.GetOtherAtom(atom));
    }

    public static void GetBondedHeavyAtoms(Data.Atom atom, List<Data.Atom> cacheList)
    {
        GetBondedAtoms(atom, cacheList);
        cacheList.RemoveAll(IsHydrogen);
    }

    public static void GetBondedHydrogens(Data.Atom atom, List<Data.Atom> cacheList)
    {
        GetBondedAtoms(atom, cacheList);
        cacheList.RemoveAll(IsHeavy);
    }

    public static int CountBondedAtoms(Data.Atom atom) => atom.bonds.Count;

    public static int CountBondedHeavyAtoms(Data.Atom atom) => atom.bonds.Count - CountBondedHydrogens(atom);

    public static int CountBondedHydrogens(Data.Atom atom)
    {
        int count = 0;
        foreach (var bond in atom.bonds)
            if (IsHydrogen(bond.GetOtherAtom(atom))) count++;
        return count;
    }

    /// <summary>The number of bonded oxygens without another heavy neighbour, as in a carbonyl or carboxylate.</summary>
    public static int CountBondedFreeOxygen(Data.Atom atom)
    {
        int count = 0;
        foreach (var bond in atom.bonds)
            if (bond.GetOtherAtom(atom) is { element.symbol: "O" } oxygen && CountBondedHeavyAtoms(oxygen) == 1) count++;
        return count;
    }

    /// <summary>The type that atom typing gave the atom; an error when it was not typed.</summary>
    public static string GetIDATMType(Data.Atom atom) => atom.GetAtomType("IDATM");

    /// <summary>Every atom of every frame, in the order of the tree.</summary>
    public static IEnumerable<Data.Atom> GetAtoms(Data.Complex complex)
    {
        foreach (var residue in GetResidues(complex))
            foreach (var atom in residue.atoms) yield return atom;
    }

    public static List<Data.Atom> ListAtoms(Data.Complex complex) => [.. GetAtoms(complex)];

    /// <summary>Every residue of every frame, in the order of the tree.</summary>
    public static IEnumerable<Data.Residue> GetResidues(Data.Complex complex)
    {
        foreach (var molecule in complex.molecules)
            foreach (var chain in molecule.chains)
                foreach (var residue in chain.residues) yield return residue;
    }

    /// <summary>The angle at b in degrees, 0 to 180; 0 when two of the atoms lie on each other.</summary>
    public static float BondAngle(Data.Atom a, Data.Atom b, Data.Atom c) =>
        VectorExtension.Angle(a.GetSciencePosition(), b.GetSciencePosition(), c.GetSciencePosition());

    static bool IsHydrogen(Data.Atom atom) => atom.element.atomicNumber == 1;
    static bool IsHeavy(Data.Atom atom) => !IsHydrogen(atom);
}
