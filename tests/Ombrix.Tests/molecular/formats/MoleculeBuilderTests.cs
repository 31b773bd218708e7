using Ombrix.Molecular.Formats;
using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Tests;

public class MoleculeBuilderTests
{
    readonly MoleculeBuilder _builder = new();

    void Add(string chain, int residue, string code, int serial, string name, float x = 0, bool isHet = false)
    {
        var atom = new Data.Atom("C") { serial = serial, name = name };
        atom.SetSciencePosition(new(x, 0, 0));
        _builder.Add(_builder.Residue(chain, residue, "", code, isHet), atom);
    }

    string Outline() => string.Join(" ", _builder.molecule.chains.Select(chain =>
        $"{chain.name}[{string.Join(" ", chain.residues.Select(r => $"{r.name}{r.serial}({string.Join(",", r.atoms.Select(a => a.name))})"))}]"));

    [Fact]
    public void Residues_and_chains_stand_in_the_order_of_their_first_atom()
    {
        Add("A", 1, "ALA", 1, "N");
        Add("B", 1, "GLY", 2, "N");
        Add("A", 900, "HOH", 3, "O", isHet: true);
        Add("A", 1, "ALA", 4, "CA");
        Add("A", 2, "SER", 5, "N");
        Assert.Equal("A[ALA1(N,CA) SER2(N)] B[GLY1(N)] HA[HOH900(O)]", Outline());
    }

    [Fact]
    public void Only_an_atom_whose_position_repeats_too_is_a_duplicate()
    {
        Add("A", 1, "ALA", 1, "N", 1);
        Add("A", 1, "ALA", 1, "N", 1);
        Add("A", 1, "ALA", 1, "N", 2);
        Add("A", 2, "ALA", 1, "N", 1);
        Assert.Equal("A[ALA1(N,N) ALA2(N)]", Outline());
    }

    [Fact]
    public void Amino_acids_outside_the_listed_runs_are_coil()
    {
        for (int serial = 1; serial <= 5; serial++) Add("A", serial, "ALA", serial, "CA");
        Add("A", 6, "HOH", 6, "O");
        Add("B", 2, "ALA", 7, "CA");

        var none = new SecondaryStructures();
        none.Apply(_builder.molecule);
        Assert.All(_builder.molecule.chains[0].residues, residue => Assert.Equal(SecondaryStructure.Unknown, residue.ss));

        var listed = new SecondaryStructures();
        listed.Add("A", 2, 3, SecondaryStructure.Helix);
        listed.Add("A", 5, 6, SecondaryStructure.Sheet);
        listed.Apply(_builder.molecule);
        Assert.Equal("Coil Helix Helix Coil Sheet Unknown", string.Join(" ", _builder.molecule.chains[0].residues.Select(residue => residue.ss)));
        Assert.Equal(SecondaryStructure.Coil, _builder.molecule.chains[1].residues[0].ss);
    }
}
