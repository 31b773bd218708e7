/*
 * Splits a text into code points, each with the colour in force where it stands. Read hands every
 * '<' to TryObey, which keeps nested colours on a stack; a mark it doesn't accept stays in the
 * text as plain characters.
 */
using System.Globalization;
using System.Text;

namespace Scenic;

/// <summary>The characters of a text and their colours, without the marks that set those.</summary>
internal static class Markup
{
    /// <summary>
    /// Index counts chars in the text as given, marks included.
    /// </summary>
    public readonly record struct Marked(int Code, int Index, Color32? Color);

    public static void Read(string text, bool obeys, List<Marked> into)
    {
        var colors = new Stack<Color32>();
        // No fixed step: a mark skips its whole length, a code point one or two chars.
        for (int i = 0; i < text.Length;)
        {
            if (obeys && text[i] == '<' && TryObey(text.AsSpan(i), colors, out int length))
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int consumed);
            into.Add(new Marked(rune.Value, i, colors.TryPeek(out var color) ? color : null));
            i += consumed;
        }
    }

    private static bool TryObey(ReadOnlySpan<char> text, Stack<Color32> colors, out int length)
    {
        // Without a '>' IndexOf gives -1, so the length is 0.
        length = text.IndexOf('>') + 1;
        if (length == 0) return false;
        var mark = text[1..(length - 1)];
        if (mark.SequenceEqual("/color"))
        {
            // A closing mark without an opening one is swallowed too.
            colors.TryPop(out _);
            return true;
        }
        if (!mark.StartsWith("color=") || !TryColor(mark["color=".Length..].Trim('"'), out var color)) return false;
        colors.Push(color);
        return true;
    }

    private static bool TryColor(ReadOnlySpan<char> text, out Color32 color)
    {
        color = default;
        if (text is not ['#', .. var digits] || digits.Length is not (6 or 8)) return false;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        // Six digits get full alpha: FF8000 becomes FF8000FF.
        if (digits.Length == 6) value = value << 8 | 0xFF;
        color = new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }
}
