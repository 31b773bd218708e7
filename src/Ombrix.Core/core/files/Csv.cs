using System.Text;

namespace Ombrix.Core;

/// <summary>Reads the application's own comma-separated tables. Quotes protect commas, and nothing else.</summary>
public static class Csv
{
    /// <summary>The lines of a text, each a list of its cells.</summary>
    public sealed record Table(List<List<string>> rows);

    public static Table importString(string csv) => new([.. csv.Replace("\r\n", "\n").Split('\n').Select(ReadLine)]);

    private static List<string> ReadLine(string line)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        bool quoted = false;
        foreach (char c in line)
        {
            if (c == '"') quoted = !quoted;
            else if (c != ',' || quoted) cell.Append(c);
            else
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
        }
        cells.Add(cell.ToString());
        return cells;
    }
}
