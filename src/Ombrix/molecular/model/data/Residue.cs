/*
 * Owns atoms, bonds and interactions, and keeps each one's back link in step with its list. The
 * Add methods take only what has no residue yet, so moving an atom or a bond means calling Remove
 * on its old residue first.
 */
using Ombrix.Molecular.Database;

namespace Ombrix.Molecular.Structure.Data;

/// <summary>A residue, nucleotide or small molecule. It also holds the bonds and interactions assigned to it.</summary>
public sealed class Residue : Base
{
    public enum SecondaryStructure { Unknown, Coil, Sheet, Helix }

    List<Bond>? _bonds;
    List<Interaction>? _interactions;

    public Chain? chain { get; internal set; }
    /// <summary>What is known of residues of this kind; a blank record for an unknown one.</summary>
    public ResidueData data;
    /// <summary>The sequence number that the file gives.</summary>
    public int serial;
    public string name;
    public SecondaryStructure ss;
    public string antibodyRegion = "Unknown";
    public readonly List<Atom> atoms = [];
    public readonly Meta.Residue meta = new();

    /// <summary>
    /// Reading this creates the list, even when the residue has no bonds.
    /// </summary>
    public List<Bond> bonds => _bonds ??= [];
    public List<Interaction> interactions => _interactions ??= [];

    public Residue()
    {
        data = new ResidueData();
        name = "UNK";
    }

    public Residue(string code)
    {
        data = ResidueTable.getByCode(code);
        name = code;
    }

    public Chain? GetChain() => chain;
    public List<Atom> GetAtoms() => atoms;
    public List<Bond> GetBonds() => bonds;
    public ResidueData GetData() => data;

    /// <summary>
    /// Changes the name along with the data, whereas the overload that takes a record leaves the
    /// name as it was.
    /// </summary>
    public void SetData(string code)
    {
        data = ResidueTable.getByCode(code);
        name = code;
    }

    public void SetData(ResidueData residueData) => data = residueData;

    public void Add(Atom atom)
    {
        // This also keeps an atom from being listed twice in the same residue.
        if (atom.residue != null) return;
        atoms.Add(atom);
        atom.residue = this;
    }

    public void Add(Bond bond)
    {
        if (bond.residue != null) return;
        bonds.Add(bond);
        bond.residue = this;
    }

    public void Add(Interaction interaction)
    {
        if (interaction.residue != null) return;
        interactions.Add(interaction);
        interaction.residue = this;
    }

    public void Remove(Atom atom)
    {
        if (atom.residue != this) return;
        atoms.Remove(atom);
        atom.residue = null;
    }

    /// <summary>
    /// Ends only the residue's ownership: both atoms still list the bond. Bond.Discard calls this
    /// and then clears those lists too.
    /// </summary>
    public void Remove(Bond bond)
    {
        if (bond.residue != this) return;
        bonds.Remove(bond);
        bond.residue = null;
    }
}
