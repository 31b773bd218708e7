/*
 * Reads PDB text line by line through Parse and Structured and compares the atoms, chains, frames
 * and remarks that result. Fields are found by column, with allowances for numbers that outgrow
 * their width and for absent elements, chains or occupancies. A line without a usable position
 * gives no atom, while a file that can't be read gives null.
 */
using Ombrix.Molecular.Formats.PDB;
using Ombrix.Molecular.Structure.Extension;
using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Tests;

public class PdbReadingTests
{
    static Data.Complex Read(string text) => Structured.Structure(Parse.ParseString(text.Split('\n')));

    /// <summary>
    /// Numbers past the column width may start with a letter: A000 follows 9999 and means 10000,
    /// and A0001 means 100001. They may also be written out, with or without pushing later fields
    /// one column right. A blank residue name becomes LIG, and HETATM puts an H before the chain.
    /// Without an element the atom name decides, so 1HB gives H, and the old file code 1CRN is not
    /// mistaken for one.
    /// </summary>
    [Theory]
    [InlineData("ATOM      1  N   ALA A   1      11.104   6.134  -6.504  1.00  0.50           N", "1 N '' ALA A1 N 0 <11.104, 6.134, -6.504>")]
    [InlineData("HETATM99999 1HB B    A  -5      11.104   6.134  -6.504  1.00  0.50             2-", "99999 1HB 'B' LIG HA-5 H 0 <11.104, 6.134, -6.504>")]
    [InlineData("HETATMA0001 FE   HEM AA000      11.104   6.134  -6.504  1.00  0.50          FE3+", "100001 FE '' HEM HA10000 Fe 3 <11.104, 6.134, -6.504>")]
    [InlineData("ATOM      1  O1  SO4 A   1      11.104   6.134  -6.504  1.00  0.50           O2-", "1 O1 '' SO4 A1 O -2 <11.104, 6.134, -6.504>")]
    [InlineData("ATOM      1  CA  GLY A   1      11.104   6.134  -6.504  1.00  0.50      1CRN  70", "1 CA '' GLY A1 C 0 <11.104, 6.134, -6.504>")]
    [InlineData("ATOM 100000  CA  GLY A   1      11.104   6.134  -6.504", "100000 CA '' GLY A1 C 0 <11.104, 6.134, -6.504>")]
    [InlineData("ATOM  100000  CA  GLY A   1      11.104   6.134  -6.504  1.00  0.50           C2-", "100000 CA '' GLY A1 C -2 <11.104, 6.134, -6.504>")]
    [InlineData("ATOM      1  OW  SOL A10000      11.104   6.134  -6.504", "1 OW '' SOL A10000 O 0 <11.104, 6.134, -6.504>")]
    [InlineData("ATOM      1  OW  SOL A10000     11.104   6.134  -6.504", "1 OW '' SOL A10000 O 0 <11.104, 6.134, -6.504>")]
    [InlineData("atom      1  ca  gly A   1      11.104   6.134  -6.504  1.00  0.50           c", "1 ca '' gly A1 C 0 <11.104, 6.134, -6.504>")]
    public void Atom_fields_stand_in_fixed_columns(string line, string expected)
    {
        var atom = Assert.Single(Reading.GetAtoms(Read(line)));
        var residue = atom.residue!;
        Assert.Equal(expected, $"{atom.serial} {atom.name} '{atom.alts}' {residue.name} {residue.chain!.name}{residue.serial} {atom.element.symbol} {atom.formalCharge} {atom.GetSciencePosition()}");
    }

    [Fact]
    public void Models_become_frames_and_unnamed_chains_get_names()
    {
        // The chain column is blank, and x repeats the residue number so that different residues
        // stand apart.
        string Atom(int residue) => $"ATOM      1  CA  GLY  {residue,4}    {residue,8:0.000}   0.000   0.000\n";
        var complex = Read(
            "REMARK   2\nREMARK   2 RESOLUTION.\nTITLE     A\nTITLE    2 B\n" +
            "HELIX    1   1 GLY      2  GLY      3  1                                   2\n" +
            "MODEL        1\n" + Atom(1) + Atom(2) + Atom(3) + Atom(1) + "TER\n" + Atom(2) + "ENDMDL\n" + Atom(9) +
            "MODEL        2\nENDMDL\n" +
            "MODEL        3\n" + Atom(1) + "ENDMDL\nEND\n");

        // Going back from residue 3 to 1 starts chain B, and TER starts chain C. Residue 9 lies
        // between models and is dropped. The empty second model gives no frame but still counts,
        // so the third is named 2.
        Assert.Equal(["Model: 0 A1,2,3 B1 C2", "Model: 2 A1"], complex.molecules.Select(molecule =>
            $"{molecule.name} {string.Join(" ", molecule.chains.Select(chain => chain.name + string.Join(",", chain.residues.Select(residue => residue.serial))))}"));
        // The HELIX record has blank chains too, yet it must reach the chain that was given the
        // name A.
        Assert.Equal([SecondaryStructure.Coil, SecondaryStructure.Helix, SecondaryStructure.Helix], complex.molecules[0].chains[0].residues.Select(residue => residue.ss));
        // The first REMARK 2 line is empty, which leaves the leading line break. A continued title
        // keeps the space before its text.
        Assert.Equal("\nRESOLUTION.", complex.remarks["2"]);
        Assert.Equal("A\n B", complex.remarks["TITLE"]);
    }

    [Fact]
    public void Segments_are_the_chains_of_a_file_without_chains()
    {
        string Atom(string residue, string segment) => $"ATOM      1  O   {residue,-4}    1       0.000   0.000   0.000  1.00  0.00      {segment}\n";
        var complex = Read(Atom("GLY", "PROT") + Atom("SER", "PROT") + Atom("HOH", "WAT1") + "TER\n" + Atom("HOH", "WAT2"));
        // WAT1 begins a new chain by its segment name alone. GLY and SER both have number 1 in
        // PROT, so that chain counts one residue.
        Assert.Equal(["A1", "B1", "C1"], complex.molecules[0].chains.Select(chain => $"{chain.name}{chain.residues.Count}"));
    }

    /// <summary>
    /// Coordinates may be cut off, overflowed to asterisks, shifted too far, parted by tabs or too
    /// large for a float. Only the damaged line is lost: the cut text still gives its first atom.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("\u0000\u0001\u0002 PK\u0003", 0)]
    [InlineData("ATOM", 0)]
    [InlineData("ATOM      1  N   ALA A   1      11.104   6.134  -6.504\nATOM      2  CA  ALA A   1      11.639   6.0", 1)]
    [InlineData("ATOM      1  N   ALA A   1      11.104********  -6.504", 0)]
    [InlineData("ATOM      1  N   ALA A   1           11.104   6.134  -6.504", 0)]
    [InlineData("ATOM\t1\tN\tALA\tA\t1\t-11.104\t6.134\t-6.504\t1.00\t10.00\tN", 0)]
    [InlineData("ATOM      1  N   ALA A   1      11.104  1.0E99  -6.504", 0)]
    public void Lines_without_a_position_give_no_atom(string text, int atoms) => Assert.Equal(atoms, Reading.GetAtoms(Read(text)).Count());

    [Fact]
    public void An_atom_without_an_occupancy_is_there() =>
        Assert.Equal([1, 0], Reading.GetAtoms(Read("ATOM      1  N   ALA A   1      11.104   6.134  -6.504\nATOM      2  CA  ALA A   1      11.639   6.071  -5.147  0.00")).Select(atom => atom.occupancy));

    [Fact]
    public void A_file_that_cannot_be_read_gives_nothing()
    {
        // A missing file must give null rather than an exception.
        Assert.Null(Parse.parseFile("/nowhere/1abc.pdb"));

        string path = IO.Path.GetTempFileName();
        try
        {
            // 5 << 20 is 5,242,880 bytes, all zero, so the file exists and has a size but no text.
            IO.File.WriteAllBytes(path, new byte[5 << 20]);
            Assert.Null(Parse.parseFile(path));
        }
        finally
        {
            IO.File.Delete(path);
        }
    }
}
