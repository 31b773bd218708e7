/*
 * Turns a file or an array of lines into Content, using a fresh Parser per call because the parser
 * gathers state. Lines go in file order, since models and chains depend on earlier records.
 */
namespace Ombrix.Molecular.Formats.PQR;

public static class Parse
{
    /// <summary>Null, with an entry in the log, when the file can't be read.</summary>
    public static Content? ParseFile(string path) => ParseFile(path, out _);

    internal static Content? ParseFile(string path, out Exception? error) => TextLines.TryRead(path, "Could not read pdb file:", lines =>
    {
        var parser = new Parser();
        while (lines.Next(out var line)) parser.Read(line, lines.Number);
        return parser.Finish();
    }, out error);

    public static Content ParseString(string[] lines)
    {
        var parser = new Parser();
        for (int i = 0; i < lines.Length; i++) parser.Read(lines[i], i);
        return parser.Finish();
    }
}
