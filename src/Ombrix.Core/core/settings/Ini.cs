using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ombrix.Core;

/// <summary>Reads and writes settings: lines of "key = value", in which ";" starts a comment.</summary>
internal static class Ini
{
    // What a plain line can't hold is written as JSON after this mark. It stands in a comment, so no line written by hand means it.
    private const string Exact = ";= ";

    private static readonly JsonSerializerOptions s_Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The settings in their order. A later line replaces an earlier one with its key.</summary>
    public static OrderedDictionary<string, string> importString(string text)
    {
        var values = new OrderedDictionary<string, string>();
        foreach (string line in text.Split('\n'))
            if ((ReadExact(line) ?? Read(line)) is var (key, value)) values[key] = value;
        return values;
    }

    public static string exportString(IEnumerable<KeyValuePair<string, string>> values)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values)
        {
            string line = $"{key} = {value}";
            bool survives = !line.Contains('\n') && Read(line) == (key, value);
            text.AppendLine(survives ? line : Exact + JsonSerializer.Serialize((string[])[key, value], s_Readable));
        }
        return text.ToString();
    }

    private static (string Key, string Value)? Read(string line)
    {
        int end = line.IndexOf(';');
        if (end >= 0) line = line[..end];
        int equals = line.IndexOf('=');
        return equals < 0 ? null : (line[..equals].Trim(), line[(equals + 1)..].Trim());
    }

    private static (string Key, string Value)? ReadExact(string line)
    {
        if (!line.StartsWith(Exact, StringComparison.Ordinal)) return null;
        try
        {
            return JsonSerializer.Deserialize<string[]>(line.AsSpan(Exact.Length)) is [var key, var value] ? (key, value) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
