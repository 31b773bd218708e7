/*
 * Saves a loaded structure as PDB and then as mmCIF, loads each result and compares it with the
 * original. The comparison goes through Outline, which turns a complex into lines of text, so a
 * difference shows up as the first line that deviates.
 */
using Ombrix.Molecular.Structure.Extension;
using MMCIF = Ombrix.Molecular.Formats.MMCIF;
using PDB = Ombrix.Molecular.Formats.PDB;

namespace Ombrix.Tests;

public sealed class RoundTripTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so each has its own file, which Dispose
    /// removes.
    /// </summary>
    readonly string _path = IO.Path.GetTempFileName();

    public void Dispose() => IO.File.Delete(_path);

    [Theory]
    [InlineData("3pqr.pdb")]
    [InlineData("3pqr.cif")]
    [InlineData("1v5a-3models.cif")]
    [InlineData("4BNA.pdb")]
    [InlineData("example.pqr")]
    public void A_structure_saved_and_loaded_again_is_the_same(string file)
    {
        // The extension is passed separately because the temporary file's own name does not tell
        // its format.
        var original = Load(TestFiles.PathOf(file), IO.Path.GetExtension(file));
        PDB.Save.ToFile(_path, original);
        Assert.Equal(Outline(original), Outline(Load(_path, ".pdb")));
        MMCIF.Save.ToFile(_path, original);
        Assert.Equal(Outline(original), Outline(Load(_path, ".cif")));
    }

    /// <summary>
    /// Models that loading has merged into conformers are spread out into molecules again, so that
    /// Outline sees the atoms of each frame.
    /// </summary>
    static Data.Complex Load(string path, string extension) => Conformers.ConvertToFrames(TestFiles.Load(path, extension, out _)!);

    static IEnumerable<string> Outline(Data.Complex complex)
    {
        foreach (var (frame, molecule) in complex.molecules.Index())
            foreach (var residue in molecule.chains.SelectMany(chain => chain.residues))
            {
                yield return $"{frame} {residue.chain!.name} {residue.name}{residue.serial} {residue.ss}";
                foreach (var atom in residue.atoms) yield return $"{Name(atom)} {atom.element.symbol} {atom.formalCharge} {atom.isHet} {atom.GetSciencePosition()} {atom.occupancy} {atom.bfactor}";
                foreach (var bond in residue.bonds) yield return $"{Name(bond.atom1)} {Name(bond.atom2)} {bond.kind}";
            }
    }

    /// <summary>
    /// An absent alternate location may be null, empty or a dot; all three leave just the atom's
    /// name.
    /// </summary>
    static string Name(Data.Atom atom) => $"{atom.name}{atom.alts?.Trim('.')}";
}
