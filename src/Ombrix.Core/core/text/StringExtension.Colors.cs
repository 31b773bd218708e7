using System.Globalization;

namespace Ombrix.Core;

public static partial class StringExtension
{
    /// <summary>
    /// A colour written as #RRGGBB, RRGGBB or #RRGGBBAA, or as up to four numbers between commas or blanks:
    /// 0 to 1 when any of them has a decimal point, else 0 to 255. Anything else is transparent black.
    /// </summary>
    public static Color ToColor(this string? aStr)
    {
        if (string.IsNullOrEmpty(aStr)) return Color.Clear;
        char separator = aStr.Contains(',') ? ',' : ' ';
        bool isList = aStr.Contains(separator);
        if (aStr[0] == '#' || (aStr.Length == 6 && !isList)) return FromHex(aStr);
        return isList ? FromList(aStr, separator) : Color.Clear;
    }

    private static Color FromHex(string text)
    {
        var digits = text.AsSpan(text.Length >= 7 ? 1 : 0);
        Span<float> channels = [0, 0, 0, 1];
        int count = digits.Length == 8 ? 4 : 3;
        for (int i = 0; i < count; i++)
        {
            if (!byte.TryParse(digits[(2 * i)..Math.Min(2 * i + 2, digits.Length)], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out byte value))
            {
                Logs.debug($"Could not convert {text} to Color. Characters {2 * i + 1} and {2 * i + 2} are no hexadecimal number.");
                break;
            }
            channels[i] = value / 255f;
        }
        return new(channels[0], channels[1], channels[2], channels[3]);
    }

    private static Color FromList(string text, char separator)
    {
        if (text[0] == separator) return Color.Black;
        float scale = text.Contains('.') ? 1 : 255;
        Span<float> channels = [0, 0, 0, 1];
        var rest = text.AsSpan();
        for (int i = 0; i < channels.Length && !rest.IsEmpty; i++)
        {
            int end = rest.IndexOf(separator);
            channels[i] = Math.Clamp(ToFloat(end < 0 ? rest : rest[..end]) / scale, 0, 1);
            rest = end < 0 ? default : rest[(end + 1)..];
        }
        return new(channels[0], channels[1], channels[2], channels[3]);
    }
}
