using System.Text;

namespace Ombrix.Core;

// Text in fixed columns. What is wider than its column is written whole.
public static partial class StringExtension
{
    public static StringBuilder AppendNewLine(this StringBuilder sb, string str = "") => sb.AppendLine(str);

    public static StringBuilder AppendPadRight(this StringBuilder sb, int pad, ReadOnlySpan<char> str) =>
        sb.Append(str).Append(' ', Math.Max(0, pad - str.Length));

    public static StringBuilder AppendPadLeft(this StringBuilder sb, int pad, ReadOnlySpan<char> str) =>
        sb.Append(' ', Math.Max(0, pad - str.Length)).Append(str);

    public static StringBuilder AppendPadLeftInt(this StringBuilder sb, int pad, int value)
    {
        Span<char> text = stackalloc char[11];
        value.TryFormat(text, out int length);
        return sb.AppendPadLeft(pad, text[..length]);
    }

    /// <summary>A number with exactly so many decimals, ties rounded to even. Without decimals the fraction is cut off.</summary>
    public static StringBuilder AppendPadLeftFloat(this StringBuilder sb, int pad, float value, int digits) =>
        sb.AppendPadLeft(pad, FormatFixed(value, digits, stackalloc char[64]));

    /// <summary>The text that <see cref="AppendPadLeftFloat"/> appends, for other places.</summary>
    /// <param name="text">Room for the digits. A float has up to 39 before its point.</param>
    public static ReadOnlySpan<char> FormatFixed(float value, int digits, Span<char> text)
    {
        if (!float.IsFinite(value)) return value.ToString();

        double magnitude = Math.Abs((double)value), whole = Math.Truncate(magnitude), fraction = 0;
        if (digits > 0)
        {
            double unit = digits < PowersOfTen.Length ? PowersOfTen[digits] : Math.Pow(10, digits);
            fraction = Math.Round((magnitude - whole) * unit);
            if (fraction == unit) (whole, fraction) = (whole + 1, 0);
        }

        int length = 0;
        if (value < 0) text[length++] = '-';
        int written;
        if (whole < ulong.MaxValue) ((ulong)whole).TryFormat(text[length..], out written);
        else ((UInt128)whole).TryFormat(text[length..], out written);
        length += written;
        if (digits > 0)
        {
            text[length++] = '.';
            long rest = (long)fraction;
            for (int i = digits - 1; i >= 0; i--, rest /= 10) text[length + i] = (char)('0' + rest % 10);
            length += digits;
        }
        return text[..length];
    }
}
