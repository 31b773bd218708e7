using System.Text;

namespace Ombrix.Molecular.Formats.MMCIF;

enum CifToken
{
    End,
    /// <summary>The start of a data block; the text is its name.</summary>
    Block,
    Loop,
    /// <summary>A name such as "_atom_site.id".</summary>
    Name,
    Value,
    /// <summary>The start or end of a definition, as dictionaries have them.</summary>
    Other,
}

/// <summary>Splits a CIF file into its tokens. Comments are left out, quotes and text delimiters taken off.</summary>
ref struct CifReader
{
    /// <summary>Longer texts are whole files put into this one, such as measured reflections. Only their beginning is kept.</summary>
    const int LongestText = 1 << 16;

    readonly TextLines _lines;
    ReadOnlySpan<char> _line;
    int _at;

    public CifToken Token { get; private set; }

    /// <summary>The token's text, valid until the next one is read.</summary>
    public ReadOnlySpan<char> Text { get; private set; }

    /// <summary>Whether the file leaves the value open: a bare "?" or ".".</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The 0-based number of the line in which the token ends.</summary>
    public readonly int Line => _lines.Number;

    public CifReader(TextLines lines)
    {
        _lines = lines;
        Next();
    }

    public void Next()
    {
        do
        {
            while (_at < _line.Length && _line[_at] <= ' ') _at++;
            if (_at < _line.Length && _line[_at] != '#')
            {
                ReadWord();
                return;
            }
            if (!_lines.Next(out _line))
            {
                Set(CifToken.End, default);
                return;
            }
            _at = 0;
        }
        while (_line is not [';', ..]);
        ReadTextField();
    }

    void ReadWord()
    {
        char first = _line[_at];
        if (first is '\'' or '"' && TryReadQuoted(first)) return;

        int end = _at + 1;
        while (end < _line.Length && _line[end] > ' ') end++;
        var word = _line[_at..end];
        _at = end;

        if (first == '_') Set(CifToken.Name, word);
        else if (word.Length < 5 || word[4] != '_') Set(CifToken.Value, word, isOpen: word is "?" or ".");
        else if (word.StartsWith("data_", StringComparison.OrdinalIgnoreCase)) Set(CifToken.Block, word[5..]);
        else if (word.Equals("loop_", StringComparison.OrdinalIgnoreCase)) Set(CifToken.Loop, word);
        else if (word.StartsWith("save_", StringComparison.OrdinalIgnoreCase)) Set(CifToken.Other, word);
        else Set(CifToken.Value, word);
    }

    // A quote ends the value only before a blank, so 'O5'' is O5'.
    bool TryReadQuoted(char quote)
    {
        for (int end = _at + 1; end < _line.Length; end++)
        {
            if (_line[end] != quote || (end + 1 < _line.Length && _line[end + 1] > ' ')) continue;
            Set(CifToken.Value, _line[(_at + 1)..end]);
            _at = end + 1;
            return true;
        }
        return false;
    }

    // Long texts are cut into lines anywhere, so the pieces are put together as they stand.
    void ReadTextField()
    {
        int start = Line;
        var text = new StringBuilder().Append(_line[1..]);
        while (true)
        {
            if (!_lines.Next(out _line))
            {
                Logs.warningOnChannel(Parser.Channel, $"The text that begins in line {start + 1} has no end");
                break;
            }
            if (_line is [';', ..]) break;
            if (text.Length < LongestText) text.Append(_line);
        }
        _at = 1;
        Set(CifToken.Value, text.ToString().AsSpan().Trim());
    }

    void Set(CifToken token, ReadOnlySpan<char> text, bool isOpen = false)
    {
        Token = token;
        Text = text;
        IsOpen = isOpen;
    }
}
