namespace Ombrix.Molecular.Structure.Data;

/// <summary>A contact without a bond between two groups of atoms, such as a hydrogen bond.</summary>
public sealed class Interaction : Base
{
    public enum Kind { Unknown, HydrogenBond, Contact }

    public Residue? residue { get; internal set; }
    public Kind kind;
    public readonly List<Atom> atoms1, atoms2;
    public readonly Meta.Interaction meta = new();

    public Interaction(List<Atom> a1, List<Atom> a2)
    {
        (atoms1, atoms2) = (a1, a2);
        foreach (var atom in a1) atom.interactions.Add(this);
        foreach (var atom in a2) atom.interactions.Add(this);
    }
}
