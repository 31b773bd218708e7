namespace Ombrix.Molecular.Structure.Data;

/// <summary>A bond between two atoms, listed by both. The residue it is assigned to owns it.</summary>
public sealed class Bond : Base
{
    public enum Kind { Unknown, CovalentSingle, CovalentDouble, CovalentTriple, Aromatic }

    Meta.Bond? _meta;

    public Residue? residue { get; internal set; }
    public Kind kind = Kind.CovalentSingle;
    /// <summary>The ends; the first is the atom that was created first.</summary>
    public readonly Atom atom1, atom2;
    /// <summary>The bond's state in every conformer, when its molecule has conformers.</summary>
    public Conformer.Bond? conformer;

    public Meta.Bond meta => _meta ??= new();
    public bool hasMeta => _meta != null;

    public Bond(Atom a1, Atom a2)
    {
        (atom1, atom2) = a2.IsOlderThan(a1) ? (a2, a1) : (a1, a2);
        atom1.bonds.Add(this);
        atom2.bonds.Add(this);
    }

    public Atom GetOtherAtom(Atom atom) => atom == atom1 ? atom2 : atom1;

    /// <summary>Takes the bond out of its residue and of both atoms.</summary>
    public void Discard()
    {
        residue?.Remove(this);
        atom1.bonds.Remove(this);
        atom2.bonds.Remove(this);
    }
}
