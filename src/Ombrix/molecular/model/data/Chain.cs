/*
 * Holds a molecule's residues in the order they were added and keeps each residue's link back to
 * its chain.
 */
namespace Ombrix.Molecular.Structure.Data;

public sealed class Chain : Base
{
    public Molecule? molecule { get; internal set; }
    public string name = "U";
    public readonly List<Residue> residues = [];
    public readonly Meta.Chain meta = new();

    public List<Residue> GetResidues() => residues;

    public void Add(Residue residue)
    {
        // A residue that already has a chain is ignored without an error.
        if (residue.chain != null) return;
        residues.Add(residue);
        residue.chain = this;
    }
}
