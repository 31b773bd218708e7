namespace Ombrix.Molecular.Formats.PDB;

public static class Parse
{
    /// <summary>Null, with an entry in the log, when the file can't be read.</summary>
    public static Content? parseFile(string path) => parseFile(path, out _);

    internal static Content? parseFile(string path, out Exception? error) =>
        TextLines.TryRead(path, "Could not read pdb file:", lines => new Parser().Read(lines), out error);

    public static Content ParseString(string[] lines) => new Parser().Read(lines);
}
