using Ombrix.Molecular.PatternMatching;

namespace Ombrix.Tests;

public class PatternTests
{
    // Methanol with its hydrogens: the carbon's first bond leads to the oxygen, or only its last one does.
    const string Methanol = "C O H H H H, 0-1 0-2 0-3 0-4 1-5", MethanolLast = "C O H H H H, 0-2 0-3 0-4 0-1 1-5";
    const string Acetamide = "O C N C, 0=1 1-3 1-2";

    [Theory]
    [InlineData("C-O", Methanol, false)]                                // a chain's first atom has one bond
    [InlineData("C{3H}-O", Methanol, true)]                             // unless its hydrogens are counted
    [InlineData("C{3H}-O", MethanolLast, false)]                        // and then the first bond is followed
    [InlineData("C{3H}-O", "C O, 0-1", true)]                           // free valences stand for hydrogens
    [InlineData("C(-O)(-H)(-H)", Methanol, false)]                      // a branch point has no further bonds
    [InlineData("O{terminal}=C(-N)(-*)", Acetamide, true)]              // the second way to share out the bonds fits
    [InlineData("O{terminal}=C(-N)(-S)", Acetamide, false)]
    [InlineData("O{terminal}=C(-N)(=*)", Acetamide, false)]
    [InlineData("O{terminal}-C(-N)(-*)", Acetamide, false)]
    [InlineData("N-C(=O)(-C(-C)(-C))", "N C O C C C, 0-1 1-3 1=2 3-4 3-5", true)]
    public void A_pattern_matches_at_the_first_atom(string pattern, string structure, bool matches)
    {
        Assert.Equal(matches, PatternText.Read(pattern).MatchAtom(Sketch.Bonded(structure)[0], out var match));
        if (!matches) Assert.Empty(match.Atoms);
    }

    [Fact]
    public void Matches_list_their_atoms_in_the_order_of_the_pattern()
    {
        var atoms = Sketch.Bonded(Acetamide);
        var complex = atoms[0].residue!.chain!.molecule!.complex!;
        List<Match>? matches = null;
        Assert.True(PatternText.Read("O{terminal}=C(-N)(-*)").MatchAll(complex, ref matches));
        Assert.Equal([atoms[0], atoms[1], atoms[3], atoms[2]], Assert.Single(matches!).Atoms);
        Assert.False(PatternText.Read("S-S").MatchAll(complex, ref matches));
        Assert.Null(matches);
    }

    [Fact]
    public void Mistakes_in_a_pattern_are_told()
    {
        static Atom Carbon() => new(Atom.EType.Carbon);
        static string MessageOf(Action build) => Assert.Throws<InvalidOperationException>(build).Message;

        var atom = Carbon();
        atom.Link(Carbon(), ANode.EBondType.Single);
        Assert.Equal("Atom can only be linked once", MessageOf(() => atom.Link(Carbon(), ANode.EBondType.Single)));
        Assert.Equal("EndBranch must be called in a branch", MessageOf(() => atom.EndBranch()));

        var branch = new Branch(Carbon());
        for (int i = 0; i < 3; i++) branch.Link(Carbon(), ANode.EBondType.Single);
        Assert.Equal("Current algorithm doesn't support more than 3 branches", MessageOf(() => branch.Link(Carbon(), ANode.EBondType.Single)));
    }
}
