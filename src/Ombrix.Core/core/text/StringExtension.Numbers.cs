using System.Globalization;

namespace Ombrix.Core;

// Numbers out of files: quick, free of culture, and lenient about what stands in front of them. They never throw and allocate nothing.
public static partial class StringExtension
{
    /// <summary>The first run of digits, with the "-" before it; 0 when there is none. What is too large becomes the largest int.</summary>
    public static int FastParseInt(this ReadOnlySpan<char> text) => (int)Math.Clamp(FastParseLong(text), int.MinValue, int.MaxValue);

    public static int FastParseInt(this string? str) => str == null ? Missing("int") : FastParseInt(str.AsSpan());

    public static int FastParseInt(this string? str, int start, int length) => str == null ? Missing("int") : FastParseInt(Part(str, start, length));

    /// <inheritdoc cref="FastParseInt(string?)"/>
    public static int ToInt(this string? str) => FastParseInt(str);

    public static long FastParseLong(this string? str) => str == null ? Missing("long") : FastParseLong(str.AsSpan());

    public static long FastParseLong(this ReadOnlySpan<char> text)
    {
        int start = 0;
        while (start < text.Length && text[start] != '-' && !char.IsAsciiDigit(text[start])) start++;
        if (start == text.Length) return 0;

        bool negative = text[start] == '-';
        int first = negative ? start + 1 : start, at = first;
        long value = ReadDigits(text, ref at);
        if (at - first <= 18) return negative ? -value : value;
        if (long.TryParse(text[start..at], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value)) return value;
        return negative ? long.MinValue : long.MaxValue;
    }

    /// <summary>The first decimal number, with or without an exponent; 0 when there is none.</summary>
    public static float FastParseFloat(this ReadOnlySpan<char> text)
    {
        float value = FastParseFloatFailable(text);
        return float.IsNaN(value) ? 0 : value;
    }

    public static float FastParseFloat(this string str) => FastParseFloat(str.AsSpan());

    public static float FastParseFloat(this string str, int start, int length) => FastParseFloat(Part(str, start, length));

    public static float FastParseFloatFailable(this string str) => FastParseFloatFailable(str.AsSpan());

    /// <summary>The first decimal number, with or without an exponent; NaN when there is none.</summary>
    public static float FastParseFloatFailable(this ReadOnlySpan<char> text)
    {
        int at = 0;
        while (at < text.Length && text[at] is not ('-' or '.') && !char.IsAsciiDigit(text[at])) at++;
        bool negative = at < text.Length && text[at] == '-';
        if (negative) at++;

        int start = at;
        long whole = ReadDigits(text, ref at), fraction = 0;
        int digits = at - start, places = 0;
        if (at < text.Length && text[at] == '.')
        {
            int first = ++at;
            fraction = ReadDigits(text, ref at);
            places = at - first;
        }

        // Numbers of the length that files hold are put together in single precision, so that every build reads the same bits.
        float value = digits <= 9 && places <= 9
            ? whole + fraction / (float)PowersOfTen[places]
            : float.Parse(text[start..at], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);
        if (negative) value = 0 - value;                          // and "-0" is plain 0

        if (at < text.Length && text[at] is 'e' or 'E') return Scaled(value, text[(at + 1)..]);
        return digits + places > 0 ? value : float.NaN;
    }

    /// <summary>A number as people write it: signs, blanks around it, thousands separators and exponents are read. 0 for anything else.</summary>
    public static float ToFloat(this string? aStr) => ToFloat(aStr.AsSpan());

    /// <summary>True for "true" in any letter case and for numbers above 0.</summary>
    public static bool ToBool(this string? str)
    {
        int number = str == null ? Missing("bool") : FastParseInt(str);
        return number > 0 || "true".Equals(str, StringComparison.OrdinalIgnoreCase);
    }

    private static float ToFloat(ReadOnlySpan<char> text) =>
        TryShort(text, out float value) || float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out value) ? value : 0;

    // Up to seven digits and the power of ten below them are exact in single precision, and so the quotient is the nearest float:
    // most settings are read that way, in a third of the time.
    private static bool TryShort(ReadOnlySpan<char> text, out float value)
    {
        bool negative = text is ['-', ..];
        int at = negative ? 1 : 0, start = at;
        long whole = ReadDigits(text, ref at);
        int digits = at - start, places = 0;
        if (at < text.Length && text[at] == '.')
        {
            start = ++at;
            long fraction = ReadDigits(text, ref at);
            places = at - start;
            if (digits + places <= 7) whole = whole * (long)PowersOfTen[places] + fraction;
        }
        value = 0;
        if (at != text.Length || digits + places is 0 or > 7) return false;
        value = whole / (float)PowersOfTen[places];
        if (negative) value = -value;
        return true;
    }

    private static ReadOnlySpan<double> PowersOfTen => [1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9];

    // More than 18 digits don't fit; who reads that many looks at the text again.
    private static long ReadDigits(ReadOnlySpan<char> text, ref int at)
    {
        long value = 0;
        for (; at < text.Length; at++)
        {
            uint digit = (uint)(text[at] - '0');
            if (digit > 9) break;
            value = value * 10 + digit;
        }
        return value;
    }

    private static float Scaled(float value, ReadOnlySpan<char> exponent)
    {
        bool down = exponent is ['-', ..];
        if (exponent is ['-' or '+', ..]) exponent = exponent[1..];
        int power = 0;
        foreach (char c in exponent)
        {
            if (!char.IsAsciiDigit(c)) break;
            power = Math.Min(power * 10 + (c - '0'), 300);
        }
        double factor = Math.Pow(10, power);
        if (power > 38) return (float)(down ? value / factor : value * factor);
        return down ? value / (float)factor : value * (float)factor;
    }

    // Lines end early in many files: what is missing reads as no number.
    private static ReadOnlySpan<char> Part(string str, int start, int length)
    {
        start = Math.Min(start, str.Length);
        return str.AsSpan(start, Math.Min(length, str.Length - start));
    }

    private static int Missing(string type)
    {
        Logs.warningOnChannel("Ombrix.Core", $"Converting null string to {type}");
        return 0;
    }
}
