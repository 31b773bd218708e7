/*
 * Runs the PDB and PQR loaders from a path to a finished complex or an error. Both are held as
 * StructureReader delegates, so one test can put the same bad input to each. The tests cover the
 * progress reports, the merging of models into conformers and the messages on failure, writing
 * small temporary files where no sample file is used.
 */
using Ombrix.Molecular.Formats;

namespace Ombrix.Tests;

public class StructureLoadingTests
{
    static readonly StructureReader s_Pdb = Ombrix.Molecular.Formats.PDB.Load.fromFile, s_Pqr = Ombrix.Molecular.Formats.PQR.Load.FromFile;

    [Fact]
    public void A_protein_is_loaded_with_its_bonds_step_by_step()
    {
        var steps = new List<(float fraction, string text)>();
        Assert.True(s_Pdb("Rhodopsin", TestFiles.PathOf("3pqr.pdb"), out var complex, out var error, (fraction, text) => steps.Add((fraction, text))));

        Assert.Null(error);
        Assert.Equal("Rhodopsin", complex!.name);
        Assert.Equal("0/5", complex.remarks["Ranking"]);
        Assert.NotEmpty(complex.molecules[0].chains[0].residues[0].bonds);
        // Comparing the fractions with their sorted copy proves that progress does not run
        // backwards.
        Assert.Equal(steps.Select(step => step.fraction).Order(), steps.Select(step => step.fraction));
        // The six stages are equal sixths from 0 to 1. Bond computing reports further steps of its
        // own, so the filter keeps the one at exactly 0.5 and drops the others that start with the
        // same words.
        Assert.Equal([
            (0, "Parsing input file ..."), (1 / 6f, "Reading molecule structure ..."), (1 / 3f, "Limit frame count ..."),
            (0.5f, "Computing bonds ... Connectivity"),
            (2 / 3f, "Reading meta informations ..."), (5 / 6f, "Computing trajectory ..."), (1, "Finishing loading ...")],
            steps.Where(step => step.fraction == 0.5f || !step.text.StartsWith("Computing bonds")));
    }

    [Fact]
    public void Models_of_one_molecule_become_conformers()
    {
        string path = IO.Path.GetTempFileName();
        try
        {
            // Each model holds the same two atoms, 1.2 apart in y and so near enough to be bonded,
            // with x equal to the model's number. That makes the frame readable from the position.
            IO.File.WriteAllLines(path, from model in Enumerable.Range(1, 3)
                                        from line in new[]
                                        {
                                            $"MODEL     {model,4}",
                                            $"ATOM      1  C   LIG A   1    {model,4}.000   0.000   0.000",
                                            $"ATOM      2  O   LIG A   1    {model,4}.000   1.200   0.000",
                                            "ENDMDL",
                                        }
                                        select line);
            Assert.True(s_Pdb(null, path, out var complex, out _, null));
            var residue = Assert.Single(complex!.molecules).chains[0].residues[0];
            // The three models have become one molecule whose atoms carry one position per model,
            // in file order: 1, 2, 3.
            Assert.Equal([1, 2, 3], residue.atoms[0].conformer!.GetSciencePositions().Select(position => position.X));
            Assert.Equal([true, true, true], Assert.Single(residue.bonds).conformer!.GetExists());
        }
        finally
        {
            IO.File.Delete(path);
        }
    }

    /// <summary>
    /// Null stands for a missing file, which fails while parsing. Empty or foreign text parses but
    /// leaves no atoms to structure, and a cut-off ATOM record is reported with its line number.
    /// </summary>
    [Theory]
    [InlineData(null, "Parsing failed: Could not find")]
    [InlineData("", "Structuring failed: there are no atoms in")]
    [InlineData("<html>404</html>", "Structuring failed: there are no atoms in")]
    [InlineData("ATOM\t1\tN\tMET\tA", "(line 1: an atom needs")]
    public void A_file_without_atoms_is_a_failure_that_says_why(string? text, string reason)
    {
        string path = IO.Path.GetTempFileName();
        // GetTempFileName creates the file, so it has to be deleted to make the path a missing
        // one.
        if (text == null) IO.File.Delete(path);
        else IO.File.WriteAllText(path, text);
        foreach (var read in new[] { s_Pdb, s_Pqr })
        {
            Assert.False(read(null, path, out var complex, out var error, null));
            Assert.Null(complex);
            Assert.Contains(reason, error!.Message);
        }
        // Deleting a file that does not exist does not throw, so this also suits the null case.
        IO.File.Delete(path);
    }
}
