namespace Ombrix.Core;

public static class Integers
{
    private const int Cached = 9999;

    private static readonly string?[] s_texts = new string?[2 * Cached + 1];

    /// <summary>The number as text, without making a new text for the small numbers that large files and menus are full of.</summary>
    public static string FasterToString(this int value)
    {
        if (value is < -Cached or > Cached) return value.ToString();
        return s_texts[value + Cached] ??= value.ToString();
    }

    /// <summary>The eight hexadecimal digits of a number, the lowest first.</summary>
    public static string HumanReadable(int value) => string.Create(8, (uint)value, static (text, rest) =>
    {
        for (int i = 0; i < text.Length; i++, rest >>= 4) text[i] = "0123456789ABCDEF"[(int)(rest & 15)];
    });

    /// <summary>How many decimal digits a positive number has.</summary>
    public static int NumberOfDigits(int inputInt) => (int)Math.Log10(inputInt) + 1;
}
