/*
 * Checks which pairs of atoms Connectivity lists for given elements, positions and residues,
 * before any bond objects exist. The tests build a complex, and BondsOf writes each pair as the
 * places of its atoms in Reading.ListAtoms. The pairs are not sorted, so their order and direction
 * are part of what is expected.
 */
using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class ConnectivityTests
{
    // Each atom is "residue element x y z". Bonds are pairs of atoms, counted from 0.
    [Theory]
    [InlineData("as far as the radii reach", "A C 0 0 0, A C 1.54 0 0, A C 3.64 0 0", "0-1")]
    [InlineData("too close to be two atoms", "A C 0 0 0, A C 0.3 0 0", "")]
    [InlineData("some metals only", "A N 0 0 0, A Zn 2 0 0, A Mg 0 2 0, A Fe 0 0 2", "0-3")]
    [InlineData("waters stay alone", "hoh O 0 0 0, hoh H 0.96 0 0, A C 0 1.4 0", "0-1")]
    [InlineData("across cells below and above zero", "A C -0.7 -0.7 -0.7, B C 0.1 0.1 0.1", "0-1")]
    [InlineData("the longest bond of a tight angle goes", "A C 0 0 0, A C 1.5 0 0, A O 1.4 1 0", "0-1 1-2")]
    [InlineData("a hydrogen keeps its nearest neighbour", "A C 0 0 0, A H 1.09 0 0, A O 2.3 0 0", "0-1")]
    [InlineData("a strange hydrogen costs no bonds", "A C 0 0 0, A N 1.4 0 0, A C 0 1.5 0, A C -1.5 0 0, A C 0 -1.5 0, B H 0 0 1.4, B O 0 0 2.3, A C 0 0 -9", "0-1 0-2 0-3 0-4 5-6")]
    [InlineData("too many bonds within a residue stay", "A O 0 0 0, A C 1.4 0 0, A C -1.4 0 0, A C 0 1.4 0", "0-1 0-2 0-3")]
    [InlineData("too many bonds separate residues", "A O 0 0 0, A C 1.4 0 0, A C -1.4 0 0, B C 0 1.4 0, B C -1.4 1.4 0", "0-1 0-2 3-4")]
    public void Bonds_follow_from_distances_and_chemistry(string rule, string atoms, string bonds)
    {
        Assert.NotEmpty(rule);
        var (complex, molecule, chain) = (new Data.Complex(), new Data.Molecule(), new Data.Chain());
        complex.Add(molecule);
        molecule.Add(chain);
        foreach (string text in atoms.Split(", "))
        {
            string[] cells = text.Split(' ', 2);
            // A residue begins where the name changes, so "A, B, A" makes three residues, the
            // first and last of the same name.
            if (chain.residues.LastOrDefault()?.name != cells[0]) chain.Add(new Data.Residue(cells[0]));
            chain.residues[^1].Add(Sketch.Atom(cells[1]));
        }
        Assert.Equal(bonds, BondsOf(complex));
    }

    [Fact]
    public void Frames_are_not_connected()
    {
        // The two frames lie 1 apart, near enough for bonds such as 0-2 if frames were not kept
        // separate.
        var complex = Sketch.Complex(Sketch.Atom("C 0 0 0"), Sketch.Atom("C 1.5 0 0"));
        var other = Sketch.Complex(Sketch.Atom("C 0 1 0"), Sketch.Atom("C 1.5 1 0"));
        var frame = other.molecules[0];
        // The frame is taken out of its old complex before the other one receives it.
        other.Remove(frame);
        complex.Add(frame);
        Assert.Equal("0-1 2-3", BondsOf(complex));
    }

    [Fact]
    public void Useless_coordinates_do_no_harm()
    {
        Assert.Equal("", BondsOf(Sketch.Complex()));
        // The atoms at NaN and 1e30 get no bonds but still count, so the good pair is 2-3.
        Assert.Equal("2-3", BondsOf(Sketch.Complex(Sketch.Atom("C NaN 0 0"), Sketch.Atom("C 1e30 0 0"), Sketch.Atom("C 0 0 0"), Sketch.Atom("C 1.5 0 0"))));
        // Without positions all atoms share one place, which makes 199,990,000 pairs that are too
        // close to be bonds.
        Assert.Equal("", BondsOf(Sketch.Complex(Enumerable.Range(0, 20_000).Select(_ => new Data.Atom("C")))));
    }

    static string BondsOf(Data.Complex complex)
    {
        var atoms = Reading.ListAtoms(complex);
        return string.Join(" ", new Connectivity(complex).GetConnectionList().Select(pair => $"{atoms.IndexOf(pair.atom1)}-{atoms.IndexOf(pair.atom2)}"));
    }
}
