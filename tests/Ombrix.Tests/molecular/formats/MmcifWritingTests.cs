/*
 * Writes complexes as mmCIF with Save and checks the text by splitting its atom rows, by reading
 * it back with the program's own parser, or by letting gemmi read it. Small complexes come from a
 * compact notation in which each residue has one atom whose B-factor equals the residue number.
 * Tests that use gemmi call Gemmi.Require first, so they are skipped where it is missing.
 */
using Ombrix.Molecular.Formats.MMCIF;

namespace Ombrix.Tests;

public sealed class MmcifWritingTests : IDisposable
{
    readonly string _path = IO.Path.Combine(IO.Path.GetTempPath(), $"ombrix-{Guid.NewGuid():N}.cif");

    public void Dispose() => IO.File.Delete(_path);

    /// <summary>A complex with a frame for each list of chains, and one atom in each residue.</summary>
    static Data.Complex Complex(params string[] frames)
    {
        var complex = new Data.Complex { name = "X" };
        foreach (string frame in frames)
        {
            var molecule = new Data.Molecule();
            complex.Add(molecule);
            // A frame such as "A:1,2 B:7" is split at spaces into chains, at the colon into name
            // and numbers, and at commas into residues. Numbers keep the given order, even when it
            // falls.
            foreach (string text in frame.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                string[] parts = text.Split(':');
                var chain = new Data.Chain { name = parts[0] };
                molecule.Add(chain);
                foreach (string serial in parts[1].Split(','))
                {
                    var residue = new Data.Residue("GLY") { serial = int.Parse(serial) };
                    chain.Add(residue);
                    // The B-factor repeats the residue number, so a test can predict that column
                    // without setting it.
                    residue.Add(new Data.Atom("C") { name = "CA", bfactor = residue.serial });
                }
            }
        }
        return complex;
    }

    /// <summary>
    /// Splitting at spaces numbers the columns only while no value contains a space, so odd names
    /// are left to the gemmi test.
    /// </summary>
    static string[][] Rows(Data.Complex complex, Save.Options? options = null) =>
        [.. Save.ToString(complex, options).Split('\n').Where(line => line.StartsWith("ATOM") || line.StartsWith("HETATM")).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    /// <summary>Model, chain and number of the written residues.</summary>
    static string Written(Data.Complex complex, Save.Options options) => string.Join(" ", Rows(complex, options).Select(row => $"{row[12]}{row[10]}{row[8]}"));

    [Theory]
    [InlineData("3pqr.cif")]
    [InlineData("1v5a-3models.cif")]
    public void Gemmi_finds_the_same_atoms_in_what_was_written(string file)
    {
        Gemmi.Require();
        Save.ToFile(_path, TestFiles.Structure(file));
        Assert.Equal(Gemmi.Read(TestFiles.PathOf(file)), Gemmi.Read(_path));
    }

    [Fact]
    public void Gemmi_reads_more_atoms_than_five_digits_count_and_odd_names()
    {
        Gemmi.Require();
        // Frame one has one atom and frame two has 101 chains of 1000, together 101,001, which is
        // past 99,999.
        var complex = Complex("A:1", string.Join(" ", Enumerable.Range(0, 101).Select(chain => $"c{chain}:{string.Join(",", Enumerable.Range(1, 1000))}")));
        complex.name = "two words";
        // This atom gets a name with both kinds of quote and a space, an empty residue name and a
        // chain named like the data_ keyword. All have to be quoted or adapted for the row to stay
        // readable.
        var atom = complex.molecules[0].chains[0].residues[0].atoms[0];
        (atom.name, atom.residue!.name, atom.residue.chain!.name) = ("H5'\" x", "", "data_");
        atom.SetElement("Zz");
        Save.ToFile(_path, complex);

        var lines = Gemmi.Read(_path);
        Assert.Equal(101_001, lines.Length);
        // The double quote comes back as a single one, the empty residue name leaves two spaces,
        // and the unknown element Zz is written as X.
        Assert.StartsWith("1 data_  1 H5'' x X .", lines[0]);
        Assert.Equal("2 c100 GLY 1000 CA C . 0.000 0.000 0.000 1.00 1000.00", lines[^1]);
    }

    [Fact]
    public void What_was_written_reads_back_the_same()
    {
        var original = TestFiles.Structure("3pqr.cif");
        // The parser gets an empty fallback name, so 3PQR can only come from the written data
        // block.
        var copy = Structured.structure(Parse.parseString(Save.ToString(original), ""))[0];
        Assert.Equal("3PQR", copy.name);
        Assert.Equal(Lines(original), Lines(copy));

        static IEnumerable<string> Lines(Data.Complex complex) =>
            from chain in complex.molecules[0].chains from residue in chain.residues from atom in residue.atoms
            select $"{chain.name} {residue.name}{residue.serial} {atom.name} {atom.element.symbol} {atom.alts} {atom.isHet} {atom.GetSciencePosition()} {atom.occupancy} {atom.bfactor}";
    }

    [Fact]
    public void Options_choose_frames_chains_residues_and_atoms()
    {
        // Residue 5 stands before 4 on purpose: the list expected with terRecords lacks it, while
        // the default list keeps both in the given order.
        var complex = Complex("A:1,2,3,5,4 B:7", "A:1", "A:2 B:2");
        Assert.Equal("1A1 1A2 1A3 1A5 1A4 1B7 2A1 3A2 3B2", Written(complex, new()));
        Assert.Equal("1A1 1A2 1A3 1A4 1B7 2A1 3A2 3B2", Written(complex, new() { terRecords = true }));
        // Frames count from 0, so 1 means the second frame, "A:1". It is written as model 1, since
        // the numbering starts again with the chosen frames.
        Assert.Equal("1A1", Written(complex, new() { onlyIncludeSpecificFrames = true, onlyIncludeTheseFrames = [1] }));
        // With no list of frames the switch has no effect, and all nine residues are written.
        Assert.Equal(9, Rows(complex, new() { onlyIncludeSpecificFrames = true }).Length);

        var last = complex.molecules[2].chains[1];
        // Choosing by atom keeps the model number of the frame, here 3.
        Assert.Equal("3B2", Written(complex, new() { onlySaveTheseAtoms = [last.residues[0].atoms[0]] }));
        Assert.Equal("", Written(complex, new() { exportSelectedChainsOnly = true }));
        // Marking chain B of the third frame also brings B of the first, so one selected chain
        // stands for its counterparts in other frames.
        last.meta.live = new SelectedChain();
        Assert.Equal("1B7 3B2", Written(complex, new() { exportSelectedChainsOnly = true }));

        last.residues[0].atoms[0].SetElement("H");
        Assert.Equal("1A1 1A2 1A3 1A5 1A4 1B7 2A1 3A2", Written(complex, new() { writeHydrogen = false }));
    }

    /// <summary>
    /// A live chain that reports itself as selected, which is what exportSelectedChainsOnly looks
    /// for.
    /// </summary>
    sealed class SelectedChain : Live.Chain
    {
        public override bool GetSelectedAsync() => true;
    }

    [Fact]
    public void The_column_of_B_factors_can_hold_charges_or_a_scale()
    {
        var complex = Complex("A:10,15,20");
        foreach (var residue in complex.molecules[0].chains[0].residues) (residue.atoms[0].partialCharge, residue.atoms[0].formalCharge) = (-0.25f, 2);
        string Column(Save.Options options) => string.Join(" ", Rows(complex, options).Select(row => row[7]));

        Assert.Equal("10.00 15.00 20.00", Column(new()));
        // Scaling maps the lowest value to 0 and the highest to 1: (15 - 10) / (20 - 10) = 0.5.
        Assert.Equal("0.00 0.50 1.00", Column(new() { scaleBfactor = true }));
        // When both replacements are on, the partial charge wins.
        Assert.Equal("-0.25 -0.25 -0.25", Column(new() { replaceBfactorWithPartialCharge = true, replaceBfactorWithFormalCharge = true }));
        Assert.Equal("2.00 2.00 2.00", Column(new() { replaceBfactorWithFormalCharge = true }));

        // Equal values leave a range of 0, which must give 0.00 and not a division by zero.
        foreach (var residue in complex.molecules[0].chains[0].residues) residue.atoms[0].bfactor = 30;
        Assert.Equal("0.00 0.00 0.00", Column(new() { scaleBfactor = true }));
    }

    [Fact]
    public void A_complex_without_atoms_is_written_as_an_empty_list()
    {
        // A complex without a name is written as data_unnamed, and the column names stay although
        // no row follows.
        string text = Save.ToString(new Data.Complex());
        Assert.StartsWith("data_unnamed\n#\nloop_\n_atom_site.group_PDB\n", text);
        Assert.EndsWith("_atom_site.pdbx_formal_charge\n#\n", text);
    }
}
