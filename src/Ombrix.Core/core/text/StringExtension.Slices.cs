using System.Text;

namespace Ombrix.Core;

public static partial class StringExtension
{
    /// <summary>At most <paramref name="size"/> characters from the start on, without the blanks around them; shorter or empty where the text ends first.</summary>
    public static string SafeSubstringTrim(this string str, int start, int size) => Part(str, start, size).Trim(" \t\n\r").ToString();

    public static string Truncate(this string str, int maxLength) => str.Length <= maxLength ? str : str[..maxLength];

    /// <summary>What follows the first occurrence; the whole text when there is none.</summary>
    public static string SubstringAfter(this string str, string after)
    {
        int at = str.IndexOf(after, StringComparison.Ordinal);
        return at < 0 ? str : str[(at + after.Length)..];
    }

    public static string[] Split(this string str, string sep, bool allowEmpty, int maxSplits = 999999999) =>
        str.Split(sep, maxSplits + 1, allowEmpty ? StringSplitOptions.None : StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The text with the first free number behind it: "Button:0", "Button:1" and so on.</summary>
    public static string ToUnique(this string inputString, ISet<string> compareSet)
    {
        int n = 0;
        while (compareSet.Contains($"{inputString}:{n}")) n++;
        return $"{inputString}:{n}";
    }

    /// <summary>Lowers the letters A to Z only, which is what names of elements, residues and types are made of.</summary>
    public static string FastToLower(this string str) => string.Create(str.Length, str, static (lower, str) =>
    {
        for (int i = 0; i < lower.Length; i++) lower[i] = char.IsAsciiLetterUpper(str[i]) ? (char)(str[i] | 0x20) : str[i];
    });

    /// <summary>The text on one line, as it would stand in a JSON string.</summary>
    public static string Escape(this string str)
    {
        var text = new StringBuilder(str.Length + 8);
        foreach (char c in str)
        {
            text.Append(c switch
            {
                '\n' => "\\n",
                '\r' => "\\r",
                '\t' => "\\t",
                '\\' or '"' or '/' => "\\",
                _ => "",
            });
            if (c is not ('\n' or '\r' or '\t')) text.Append(c);
        }
        return text.ToString();
    }
}
