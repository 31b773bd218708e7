/*
 * Follows PQR text through Parse, which yields raw atom records, and Structured.Structure, which
 * sorts them into molecules, chains and residues. One test compares totals of a real file with
 * known values. The others hand lines straight to ParseString, so they need no file.
 */
using Ombrix.Molecular.Formats.PQR;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class PqrReadingTests
{
    [Fact]
    public void A_real_file_gives_what_others_find_in_it()
    {
        var content = Parse.ParseFile(TestFiles.PathOf("example.pqr"))!;
        // The floats are widened to double before summing, so that rounding does not pile up
        // against the 0.001 tolerance.
        Assert.Equal(290.935, content.Atoms.Sum(atom => (double)atom.Radius), 0.001);

        var residues = Assert.Single(Assert.Single(Structured.Structure(content).molecules).chains).residues;
        Assert.Equal(11, residues.Count);
        Assert.Equal(191, residues.Sum(residue => residue.atoms.Count));
        Assert.Equal(1, residues.Sum(residue => residue.atoms.Sum(atom => (double)atom.partialCharge)), 0.001);
        Assert.Equal(new(42.35f, 51.1f, 25.53f), residues[0].atoms[0].GetSciencePosition());
    }

    /// <summary>
    /// A line without a chain falls under chain P, and a HETATM record puts H before the chain
    /// name, so chain A becomes HA. The HETATM row also has two coordinates that touch, which
    /// splitting at blanks alone would not separate.
    /// </summary>
    [Theory]
    [InlineData("ATOM 1 N MET 1 -0.3 1.2 3.4 0.1 1.85", "1 N N MET P1 <-0.3, 1.2, 3.4> 0.1")]
    [InlineData("ATOM 1 N MET A 1 -0.3 1.2 3.4 0.1 1.85", "1 N N MET A1 <-0.3, 1.2, 3.4> 0.1")]
    [InlineData("ATOM 1 N MET 2 1 -0.3 1.2 3.4 0.1 1.85", "1 N N MET 21 <-0.3, 1.2, 3.4> 0.1")]
    [InlineData("ATOM 1 HG21 VAL 0 -0.3 1.2 3.4 0.1 1.85", "1 HG21 H VAL P0 <-0.3, 1.2, 3.4> 0.1")]
    [InlineData("HETATM12345  O   HOH A 900    -100.300-101.200 103.400 -0.834 1.7683", "12345 O O HOH HA900 <-100.3, -101.2, 103.4> -0.834")]
    [InlineData("ATOM 1 N MET A 1 -0.3", null)]
    public void Fields_are_found_with_and_without_a_chain(string line, string? expected)
    {
        var atoms = from atom in Reading.GetAtoms(Structured.Structure(Parse.ParseString([line])))
                    let residue = atom.residue
                    select $"{atom.serial} {atom.name} {atom.element.symbol} {residue.name} {residue.chain!.name}{residue.serial} {atom.GetSciencePosition()} {atom.partialCharge}";
        // A line with too few fields yields no atom, which SingleOrDefault turns into the null
        // expected.
        Assert.Equal(expected, atoms.SingleOrDefault());
    }

    [Fact]
    public void Chains_without_names_stay_apart()
    {
        string[] lines = ["ATOM 1 N MET 1 0.0 0.0 0.0 0.1 1.85", "TER", "ATOM 2 N MET 1 1.0 0.0 0.0 0.1 1.85", "ATOM 3 N ALA 2 2.0 0.0 0.0 0.1 1.85"];
        // TER closes the first unnamed chain, so the second residue 1 opens P1 instead of joining
        // P.
        Assert.Equal(["P:1", "P1:2"], Structured.Structure(Parse.ParseString(lines)).molecules[0].chains.Select(chain => $"{chain.name}:{chain.residues.Count}"));
    }
}
