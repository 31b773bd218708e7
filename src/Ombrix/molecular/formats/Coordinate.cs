using System.Buffers;

namespace Ombrix.Molecular.Formats;

/// <summary>
/// Reads a coordinate. Other numbers are read leniently, but half of a coordinate, or two halves in one field, would
/// put an atom anywhere.
/// </summary>
static class Coordinate
{
    static readonly SearchValues<char> s_Plain = SearchValues.Create("0123456789.");

    /// <summary>NaN unless the whole text is a number. An exponent may follow, or in parentheses how sure the digits are.</summary>
    public static float Parse(ReadOnlySpan<char> text)
    {
        var digits = text is ['-' or '+', ..] ? text[1..] : text;
        int end = digits.IndexOfAnyExcept(s_Plain);
        return end < 0 || end > 0 && digits[end] is 'e' or 'E' or '(' ? text.FastParseFloatFailable() : float.NaN;
    }
}
