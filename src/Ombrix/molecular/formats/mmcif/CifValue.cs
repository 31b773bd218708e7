using System.Text;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>Writes texts so that they read back as one value.</summary>
static class CifValue
{
    /// <summary>Appends the text, in quotes when it needs them. No text is written as ".".</summary>
    public static void Append(StringBuilder line, string text)
    {
        if (text is "" or ".") line.Append('.');
        else if (!NeedsQuotes(text)) line.Append(text);
        else
        {
            // A double quote inside would end the value; line breaks can't stand in it.
            line.Append('"');
            foreach (char c in text) line.Append(c == '"' ? '\'' : char.IsControl(c) ? ' ' : c);
            line.Append('"');
        }
    }

    static bool NeedsQuotes(string text)
    {
        if (text[0] is '_' or '#' or '$' or '"' or ';' or '[' or ']' || text == "?") return true;
        foreach (char c in text)
            if (c is <= ' ' or '\'') return true;
        return text.Length >= 5 && text[4] == '_';                 // data_, loop_, save_ and stop_ begin something else
    }
}
