using System.Globalization;
using Scenic;

namespace Ombrix.Molecular.Database;

/// <summary>The reference tables that come with the program: one record a line, its cells between commas.</summary>
static class PackagedTable
{
    public static IEnumerable<Row> Read(string name)
    {
        using var stream = typeof(PackagedTable).Assembly.GetManifestResourceStream(name)
            ?? throw new IO.FileNotFoundException($"The table {name} is missing from the program");
        using var reader = new IO.StreamReader(stream);
        while (reader.ReadLine() is { } line)
            if (!string.IsNullOrWhiteSpace(line))
                yield return new Row(line.Split(',', StringSplitOptions.TrimEntries));
    }

    public readonly struct Row(string[] cells)
    {
        public string Text(int cell) => cells[cell];

        public int Int(int cell) => int.Parse(cells[cell], CultureInfo.InvariantCulture);

        public float Float(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);

        /// <summary>A colour written as #RRGGBB.</summary>
        public Color32 Color(int cell) => ColorExtension.fromHex(cells[cell]);
    }
}
