using MMCIF = Ombrix.Molecular.Formats.MMCIF;
using PDB = Ombrix.Molecular.Formats.PDB;
using PQR = Ombrix.Molecular.Formats.PQR;

namespace Ombrix.Tests;

/// <summary>The real files in the folder "files", and what the readers make of a file.</summary>
static class TestFiles
{
    public static string PathOf(string name) => IO.Path.Combine(AppContext.BaseDirectory, "files", name);

    /// <summary>The frames of a real PDB or mmCIF file, without bonds.</summary>
    public static Data.Complex Structure(string name) => name.EndsWith(".pdb")
        ? PDB.Structured.Structure(PDB.Parse.parseFile(PathOf(name))!)
        : MMCIF.Structured.structure(MMCIF.Parse.parseFile(PathOf(name), "")!).Single();

    /// <summary>Loads a file as the program does. Of several complexes, the first is returned.</summary>
    /// <param name="extension">Tells the format, whatever the file is called.</param>
    public static Data.Complex? Load(string path, string extension, out Exception? error)
    {
        Data.Complex? complex;
        if (extension == ".pdb") PDB.Load.fromFile(null, path, out complex, out error, null);
        else if (extension == ".pqr") PQR.Load.FromFile(null, path, out complex, out error, null);
        else
        {
            MMCIF.Load.fromFile(null, path, out var complexes, out error, null);
            complex = complexes?[0];
        }
        return complex;
    }
}
