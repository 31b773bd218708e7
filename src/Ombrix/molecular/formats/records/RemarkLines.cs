using System.Text;

namespace Ombrix.Molecular.Formats;

/// <summary>Gathers the header lines that stand under one key; they become one text, joined by "\n".</summary>
sealed class RemarkLines
{
    readonly Dictionary<string, StringBuilder> _textByKey = [];

    public void Add(string key, ReadOnlySpan<char> line)
    {
        if (_textByKey.TryGetValue(key, out var text)) text.Append('\n').Append(line);
        else _textByKey[key] = new StringBuilder().Append(line);
    }

    public void CopyTo(Dictionary<string, string> remarks)
    {
        foreach (var (key, text) in _textByKey) remarks[key] = text.ToString();
    }
}
