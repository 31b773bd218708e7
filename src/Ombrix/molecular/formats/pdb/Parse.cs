namespace Ombrix.Molecular.Formats.PDB;

public static class Parse
{
    /// <summary>Null, with an entry in the log, when the file can't be read.</summary>
    public static Content? parseFile(string path)
    {
        var parser = new Parser();
        return TextLines.TryRead(path, "Could not read pdb file:", parser.Read) ? parser.Finish() : null;
    }

    public static Content ParseString(string[] lines)
    {
        var parser = new Parser();
        for (int i = 0; i < lines.Length; i++) parser.Read(lines[i], i);
        return parser.Finish();
    }
}
