namespace Ombrix.Molecular.Formats.MMCIF;

public static class Parse
{
    /// <summary>A content for each data block. Null, with an entry in the log, when the file can't be read.</summary>
    /// <param name="fileName">Names the content of a file without block names.</param>
    public static List<Content>? parseFile(string path, string fileName) => parseFile(path, fileName, out _);

    internal static List<Content>? parseFile(string path, string fileName, out Exception? error) =>
        TextLines.TryRead(path, "Could not read mmcif file:", lines => new Parser(fileName).Read(lines), out error);

    public static List<Content> parseString(string text, string fileName)
    {
        using var lines = new TextLines(new IO.StringReader(text));
        return new Parser(fileName).Read(lines);
    }
}
