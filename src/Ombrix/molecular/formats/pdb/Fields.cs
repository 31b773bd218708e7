using System.Globalization;

namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Puts texts and numbers into the columns of a line, which are counted from 1 and include the last. What is too long is cut.</summary>
static class Fields
{
    public static void Left(Span<char> line, int first, int last, ReadOnlySpan<char> text) =>
        text[..Math.Min(text.Length, last - first + 1)].CopyTo(line[(first - 1)..]);

    public static void Right(Span<char> line, int first, int last, ReadOnlySpan<char> text)
    {
        text = text[..Math.Min(text.Length, last - first + 1)];
        text.CopyTo(line[(last - text.Length)..]);
    }

    public static void Right(Span<char> line, int first, int last, int value)
    {
        Span<char> text = stackalloc char[11];
        value.TryFormat(text, out int length, provider: CultureInfo.InvariantCulture);
        Right(line, first, last, text[..length]);
    }

    /// <summary>Residue numbers have four columns, the sign included, and start again at 0.</summary>
    public static void ResidueNumber(Span<char> line, int first, Data.Residue residue) =>
        Right(line, first, first + 3, residue.serial % (residue.serial < 0 ? 1_000 : 10_000));

    /// <summary>A number too large for its columns has fewer decimals. One that still has no room is no number any more.</summary>
    public static void Right(Span<char> line, int first, int last, float value, int decimals)
    {
        Span<char> room = stackalloc char[64];
        for (; decimals >= 0 && float.IsFinite(value); decimals--)
        {
            var text = StringExtension.FormatFixed(value, decimals, room);
            if (text.Length > last - first + 1) continue;
            Right(line, first, last, text);
            return;
        }
        line[(first - 1)..last].Fill('*');
    }
}
