/*
 * Adds atoms one by one to a MoleculeBuilder and checks how Finish arranges them into chains and
 * residues. Chain name, residue number, hetero flag, atom name, serial and position decide where
 * an atom goes, or whether it is dropped as a repeat. The last test applies declared helices and
 * strands to a finished molecule.
 */
using Ombrix.Molecular.Formats;
using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Tests;

public class MoleculeBuilderTests
{
    readonly MoleculeBuilder _builder = new();

    /// <summary>
    /// The element is carbon whatever the name says, and x alone tells positions apart.
    /// </summary>
    void Add(string chain, int residue, string code, int serial, string name, float x = 0, bool isHet = false)
    {
        var atom = new Data.Atom(_builder.Element("C")) { serial = serial, name = name, isHet = isHet };
        atom.SetSciencePosition(new(x, 0, 0));
        _builder.Add(atom, chain, code, residue, "");
    }

    string Outline() => string.Join(" ", _builder.Finish()!.chains.Select(chain =>
        $"{chain.name}[{string.Join(" ", chain.residues.Select(r => $"{r.name}{r.serial}({string.Join(",", r.atoms.Select(a => a.name))})"))}]"));

    [Fact]
    public void Residues_and_chains_stand_in_the_order_of_their_first_atom()
    {
        Add("A", 1, "ALA", 1, "N");
        Add("HA", 1, "GLY", 2, "N");
        Add("A", 900, "HOH", 3, "O", isHet: true);
        Add("A", 1, "ALA", 4, "CA");
        Add("A", 2, "SER", 5, "N");
        // The water of chain A goes to a hetero chain HA, which stays apart from the chain that
        // the input itself calls HA. The late CA still joins ALA1.
        Assert.Equal("A[ALA1(N,CA) SER2(N)] HA[GLY1(N)] HA[HOH900(O)]", Outline());
    }

    [Fact]
    public void A_water_can_have_the_number_of_an_amino_acid()
    {
        Add("A", 1, "ALA", 1, "N");
        Add("A", 2, "SER", 2, "N");
        Add("A", 1, "HOH", 3, "O", isHet: true);
        Add("A", 2, "HOH", 4, "O", isHet: true);
        Add("A", 2, "HOH", 5, "H1", isHet: true);
        Add("A", 2, "THR", 6, "N", 1);                             // in other cells of the crystal
        // Hetero atoms never join ALA1 or SER2 despite equal numbers. The THR atom does join
        // residue 2, which keeps the name of its first atom.
        Assert.Equal("A[ALA1(N) SER2(N,N)] HA[HOH1(O) HOH2(O,H1)]", Outline());
    }

    [Fact]
    public void Places_that_share_one_atom_are_alternate_locations()
    {
        int serial = 0;
        // The two CA atoms share one place, as 0.6 + 0.4 = 1, and get the letters A and B. The O
        // pair adds up to 2 and the C pair to 0, so both stay unlettered, as does the lone CB.
        foreach (var (name, occupancy) in new[] { ("N", 1f), ("CA", 0.6f), ("CA", 0.4f), ("CB", 0.5f), ("O", 1), ("O", 1), ("C", 0), ("C", 0) })
            _builder.Add(new Data.Atom(_builder.Element("C")) { serial = ++serial, name = name, occupancy = occupancy, alts = "" }, "A", "ALA", 1, "");
        Assert.Equal(["N", "CA A", "CA B", "CB", "O", "O", "C", "C"], _builder.Finish()!.chains[0].residues[0].atoms.Select(atom => $"{atom.name} {atom.alts}".Trim()));
    }

    [Fact]
    public void Only_an_atom_whose_position_repeats_too_is_a_duplicate()
    {
        Add("A", 1, "ALA", 1, "N", 1);
        Add("A", 1, "ALA", 1, "N", 1);
        // Only x differs from the first atom, which is enough to keep it. The atom below repeats
        // the position but belongs to another residue.
        Add("A", 1, "ALA", 1, "N", 2);
        Add("A", 2, "ALA", 1, "N", 1);
        Assert.Equal("A[ALA1(N,N) ALA2(N)]", Outline());
    }

    [Fact]
    public void Residue_numbers_that_start_again_begin_new_residues()
    {
        // Number 0 after 9999 opens a new residue. The second 0 and 1 also repeat name, serial and
        // position, so they add nothing.
        foreach (int number in new[] { 9998, 9999, 0, 1, 0, 1 }) Add("W", number, "HOH", 1, "O", number);
        Assert.Equal("W[HOH9998(O) HOH9999(O) HOH0(O) HOH1(O)]", Outline());
    }

    [Fact]
    public void Amino_acids_outside_the_declared_helices_and_strands_are_coil()
    {
        for (int serial = 1; serial <= 5; serial++) Add("A", serial, "ALA", serial, "CA");
        Add("A", 6, "HOH", 6, "O");
        Add("B", 2, "ALA", 7, "CA");
        Add("A", 3, "MSE", 8, "CA", isHet: true);
        var molecule = _builder.Finish()!;

        new SecondaryStructures().ApplyTo(molecule);
        // With nothing declared the structure stays Unknown; Coil is only given once some range
        // exists.
        Assert.All(molecule.chains[0].residues, residue => Assert.Equal(SecondaryStructure.Unknown, residue.ss));

        var declared = new SecondaryStructures();
        declared.Add(SecondaryStructure.Helix, "A", 2, "A", 3);
        declared.Add(SecondaryStructure.Sheet, "A", 5, "A", 5);
        // A range that starts in one chain and ends in another marks nothing, so B2 ends as Coil.
        // The water in chain A stays Unknown because it is no amino acid.
        declared.Add(SecondaryStructure.Sheet, "B", 1, "A", 5);
        declared.ApplyTo(molecule);
        Assert.Equal("Coil Helix Helix Coil Sheet Unknown, Coil", string.Join(", ", molecule.chains.Take(2).Select(chain => string.Join(" ", chain.residues.Select(residue => residue.ss)))));
    }
}
