/*
 * Writes small hand-made molecules and two real structures as PDB with Save, then checks chosen
 * records by their fixed columns or reads the text back. The limits of the format drive most
 * cases: five digits for an atom number, four for a residue number and one letter for a chain.
 * Other tests cover the options, the scaling of B-factors and a save that fails.
 */
using System.Text;
using Ombrix.Molecular.Formats.PDB;

namespace Ombrix.Tests;

public class PdbWritingTests
{
    /// <summary>A molecule with a chain of each name, each with one residue and its atoms.</summary>
    static Data.Molecule Molecule(params (string chain, Data.Atom[] atoms)[] chains)
    {
        var molecule = new Data.Molecule();
        foreach (var (name, atoms) in chains)
        {
            var chain = new Data.Chain { name = name };
            // Each chain has a single residue with number 1, so atoms differ only by what a test
            // sets on them.
            var residue = new Data.Residue("GLY") { serial = 1 };
            foreach (var atom in atoms) residue.Add(atom);
            chain.Add(residue);
            molecule.Add(chain);
        }
        return molecule;
    }

    static Data.Atom Atom(string name = "CA", string element = "C", string alts = "") => new(element) { name = name, alts = alts };

    /// <summary>
    /// Keeps lines that begin with one of the given record names. With no names nothing matches and
    /// the result is empty.
    /// </summary>
    static string[] Write(Data.Complex complex, Save.Options? options = null, params string[] records) =>
        [.. Save.ToString(complex, options)!.Split(Environment.NewLine).Where(line => Array.Exists(records, line.StartsWith))];

    [Theory]
    [InlineData("3pqr.pdb")]
    [InlineData("4BNA.pdb")]
    public void What_is_written_reads_the_same(string file)
    {
        var complex = TestFiles.Structure(file);
        string text = Save.ToString(complex)!;
        var again = Structured.Structure(Parse.ParseString(text.Split(Environment.NewLine)));

        Assert.Equal(Outline(complex), Outline(again));
        // Remarks are compared apart from the atoms, since the outline covers only chains,
        // residues and atoms.
        Assert.Equal(complex.remarks["TITLE"], again.remarks["TITLE"]);
        Assert.Equal(complex.remarks["350"], again.remarks["350"]);

        static IEnumerable<string> Outline(Data.Complex complex) =>
            from chain in complex.molecules.Single().chains from residue in chain.residues from atom in residue.atoms
            select $"{chain.name} {residue.name} {residue.serial} {atom.name} {atom.element.symbol} {atom.formalCharge} {atom.GetSciencePosition()} {atom.occupancy} {atom.bfactor}";
    }

    [Fact]
    public void Fields_stay_in_their_columns_whatever_the_values()
    {
        Data.Atom plain = Atom(), wide = Atom("HG21", "Br"), unknown = Atom("Q", "Zz");
        plain.SetSciencePosition(new(1.23456f, -0.5f, 100));
        (plain.formalCharge, plain.bfactor) = (-2, 12.345f);
        wide.SetSciencePosition(new(-1234.567f, 12345.678f, 0));
        (wide.isHet, wide.formalCharge, wide.bfactor) = (true, 12, 1234.56f);
        var complex = Sketch.Frames(Molecule(("A", [plain, wide, unknown])));
        // Five digits don't fit four columns, so 12345 is written as 2345 and the coordinates stay
        // in place.
        complex.molecules[0].chains[0].residues[0].serial = 12_345;

        // Numbers that are too wide lose decimals first: 12345.678 becomes 12345.68 in eight
        // columns, and 1234.56 becomes 1234.6 in six. Charge 12 has one digit of room and is
        // written 2+. HG21 fills all four name columns, where CA starts one later. Element Zz
        // becomes X, and TER takes the next number, 4.
        Assert.Equal([
            "ATOM      1  CA  GLY A2345       1.235  -0.500 100.000  1.00 12.35           C2-",
            "HETATM    2 HG21 GLY A2345    -1234.5712345.68   0.000  1.001234.6          Br2+",
            "ATOM      3  Q   GLY A2345       0.000   0.000   0.000  1.00  0.00           X  ",
            "TER       4"], Write(complex, null, "ATOM", "HETATM", "TER"));
    }

    [Fact]
    public void Every_chain_has_a_letter_of_its_own()
    {
        var hetero = Atom();
        hetero.isHet = true;
        var complex = Sketch.Frames(Molecule(("AA", [Atom()]), ("AB", [Atom()]), ("A", [Atom()]), ("HA", [hetero]), ("HB", [Atom()])));
        // Column 22, index 21, holds the chain. A keeps its own letter, so AA and AB move on to B
        // and C. HA is hetero and goes back to A, the chain it belongs to. HB has no hetero atom,
        // so its H is part of the name and becomes the letter.
        Assert.Equal("BCAAH", string.Concat(Write(complex, null, "ATOM", "HETATM").Select(line => line[21])));
    }

    [Fact]
    public void Numbers_start_again_where_the_columns_end()
    {
        var atoms = Enumerable.Range(0, 100_002).Select(_ => Atom()).ToArray();
        // This residue holds bonds and no atoms, so it adds no ATOM line.
        var residue = new Data.Residue();
        foreach (var (first, second) in new[] { (0, 1), (10, 11), (99_997, 99_998), (99_999, 100_000) }) residue.Add(new Data.Bond(atoms[first], atoms[second]));
        var complex = Sketch.Frames(Molecule(("A", atoms)));
        complex.molecules[0].chains[0].Add(residue);

        var result = Save.SaveContent(new StringBuilder(), complex, new() { writeBonds = true })!;
        var lines = Write(complex, new() { writeBonds = true }, "ATOM", "TER", "CONECT");
        // Atoms whose numbers repeat still count one by one among the saved atoms.
        Assert.Equal(100_002, result.SavedAtoms.Count);
        // Index 99,998 has number 99999, the last that fits. The next three atoms get 1, 2 and 3,
        // and TER gets 4.
        Assert.Equal(["ATOM  99999", "ATOM      1", "ATOM      2", "ATOM      3", "TER       4"], lines[99_998..100_003].Select(line => line[..11]));
        // Numbers 1 and 2 now stand for two atoms each, so bonds (0, 1) and (99,999, 100,000)
        // can't be told apart and are left out. The other two use unique numbers, and five-digit
        // ones touch without a space.
        Assert.Equal(["CONECT   11   12", "CONECT9999899999"], lines[100_003..]);
    }

    [Fact]
    public void Options_choose_what_is_written()
    {
        Data.Atom main = Atom(), first = Atom("CB", alts: "B"), second = Atom("CB", alts: "C"), hydrogen = Atom("HA", "H");
        Data.Complex complex = Sketch.Frames(Molecule(("A", [main, first, second, hydrogen])), Molecule(("A", [Atom("N", "N")])));
        _ = new Data.Bond(main, first);
        // The bond has to be added to the residue as well, which is where the writer can find it.
        complex.molecules[0].chains[0].residues[0].Add(main.bonds[0]);

        Assert.Equal("CA CB CB HA N", Names(new()));
        Assert.Equal("CA CB CB N", Names(new() { writeHydrogen = false }));
        // Of the two CB atoms the first, location B, is kept, and C is dropped.
        Assert.Equal("CA CB HA N", Names(new() { PrimaryConformationOnly = true }));
        // Frames count from 0, so 1 is the second molecule with its single N.
        Assert.Equal("N", Names(new() { onlyIncludeSpecificFrames = true, onlyIncludeSpecificFrameNumber = 1 }));
        Assert.Equal("CB", Names(new() { onlySaveTheseAtoms = [first] }));
        Assert.Empty(Write(complex, new(), "CONECT"));
        Assert.Equal(["CONECT    1    2"], Write(complex, new() { writeBonds = true }, "CONECT"));

        string Names(Save.Options options) => string.Join(" ", Write(complex, options, "ATOM").Select(line => line[12..16].Trim()));
    }

    [Fact]
    public void B_factors_can_be_scaled()
    {
        Data.Atom low = Atom(), middle = Atom(), high = Atom();
        (low.bfactor, middle.bfactor, high.bfactor) = (10, 15, 20);
        Assert.Equal(["  0.00", "  0.50", "  1.00"], Bfactors(low, middle, high));
        // One atom has no spread between lowest and highest, and must give 0.00 rather than a
        // failed division.
        Assert.Equal(["  0.00"], Bfactors(Atom()));

        static IEnumerable<string> Bfactors(params Data.Atom[] atoms) =>
            Write(Sketch.Frames(Molecule(("A", atoms))), new() { scaleBfactor = true }, "ATOM").Select(line => line[60..66]);
    }

    [Fact]
    public void Too_many_chains_leave_the_file_as_it_was()
    {
        string path = IO.Path.GetTempFileName();
        try
        {
            IO.File.WriteAllText(path, "before");
            // 81 chains are more than the writer can give letters to.
            var complex = Sketch.Frames(Molecule([.. Enumerable.Range(0, 81).Select(i => ($"{i}", new[] { Atom() }))]));
            Assert.Null(Save.ToFile(path, complex));
            // The old text must survive, so the writer may not open or empty the file before it
            // knows that the content can be made.
            Assert.Equal("before", IO.File.ReadAllText(path));
        }
        finally
        {
            IO.File.Delete(path);
        }
    }
}
