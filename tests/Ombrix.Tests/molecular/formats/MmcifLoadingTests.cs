/*
 * Runs the whole mmCIF load from disk through Load.fromFile and checks its result, its progress
 * reports and its errors. A failed load returns false with a null result and an error whose
 * message opens with the failing step. Tests that need their own text write it to a temporary
 * path, which Dispose removes.
 */
using Ombrix.Molecular.Formats.MMCIF;

namespace Ombrix.Tests;

public sealed class MmcifLoadingTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so the Guid keeps parallel runs off one
    /// another's file.
    /// </summary>
    readonly string _path = IO.Path.Combine(IO.Path.GetTempPath(), $"ombrix-{Guid.NewGuid():N}.cif");

    /// <summary>
    /// File.Delete accepts a missing file, which matters for cases that never write one.
    /// </summary>
    public void Dispose() => IO.File.Delete(_path);

    [Fact]
    public void A_real_ensemble_comes_with_bonds_and_conformers()
    {
        var steps = new List<string>();
        Assert.True(Load.fromFile("ignored", TestFiles.PathOf("1v5a-3models.cif"), out var result, out var error, (fraction, step) => steps.Add($"{fraction:0.00} {step}")));
        Assert.Null(error);

        var complex = Assert.Single(result!);
        Assert.Equal("1V5A", complex.name);
        var molecule = Assert.Single(complex.molecules);
        Assert.Equal(3, molecule.conformer!.GetMax());
        Assert.All(molecule.chains[0].residues.SelectMany(residue => residue.atoms), atom => Assert.NotEmpty(atom.bonds));
        // Six steps give fractions of 1/6, so 0.17 is step one and 0.50 step three. Reports
        // between the first four and last three are left unchecked.
        Assert.Equal(["0.00 Parsing input file ...", "0.17 Reading molecule structure ...", "0.33 Limit frame count ...", "0.50 (0/1) Computing bonds ... Connectivity"], steps.Take(4));
        Assert.Equal(["0.67 Reading meta information ...", "0.83 Computing trajectory ...", "1.00 Finishing loading ..."], steps.TakeLast(3));
    }

    [Theory]
    [InlineData("data_x\n_cell_length_a 0\nloop_ _atom_site_label _atom_site_fract_x _atom_site_fract_y _atom_site_fract_z\nC1 0.5 0.5 0.5", "Structuring failed: No unit cell has edges of 0")]
    [InlineData(null, "Parsing failed: Could not find")]
    [InlineData("data_r1abcsf\nloop_ _refln.index_h _refln.index_k\n1 2", "Structuring failed: there are no atoms in")]
    public void A_bad_file_is_an_error_that_names_the_step(string? text, string message)
    {
        if (text != null) IO.File.WriteAllText(_path, text);
        Assert.False(Load.fromFile(null, _path, out var result, out var error, null));
        Assert.Null(result);
        Assert.StartsWith(message, error!.Message);
    }

    [Fact]
    public void Blocks_about_something_else_are_left_out()
    {
        IO.File.WriteAllText(_path, "data_global\n_journal_name X\ndata_I\nloop_ _atom_site_label _atom_site_Cartn_x _atom_site_Cartn_y _atom_site_Cartn_z\nC1 1 2 3");
        Assert.True(Load.fromFile(null, _path, out var result, out _, null));
        Assert.Equal("I", Assert.Single(result!).name);
    }
}
