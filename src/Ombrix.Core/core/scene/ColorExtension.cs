namespace Ombrix.Core;

public static partial class ColorExtension
{
    private const float GoldenRatio = 0.618034f;

    private static readonly WorldLocal<float> s_RandomHue = new(System.Random.Shared.NextSingle);

    /// <summary>The colour of a packed value 0xRRGGBBAA, as menu files of plug-ins hold it.</summary>
    public static Color32 fromUInt(int num) => new((byte)(num >> 24), (byte)(num >> 16), (byte)(num >> 8), (byte)num);

    public static int toUInt(this Color32 aColor) => aColor.R << 24 | aColor.G << 16 | aColor.B << 8 | aColor.A;

    /// <summary>#RRGGBB, or #RRGGBBAA.</summary>
    public static string toString(this Color32 aColor, bool includeAlpha = false) =>
        $"#{aColor.R:X2}{aColor.G:X2}{aColor.B:X2}{(includeAlpha ? aColor.A.ToString("X2") : "")}";

    public static string toString(this Color aColor, bool includeAlpha = false) => toString((Color32)aColor, includeAlpha);

    /// <summary>The colour written as #RRGGBB or #RRGGBBAA.</summary>
    public static Color32 fromHex(string hex) => hex.ToColor();

    /// <summary>The place on the colour circle, 0 to 1: red, a third for green, two thirds for blue. Greys have 0.</summary>
    public static float GetHue(this Color c)
    {
        float max = MathF.Max(c.R, MathF.Max(c.G, c.B)), range = max - MathF.Min(c.R, MathF.Min(c.G, c.B));
        if (range == 0) return 0;
        float sixths =
            c.R == max ? (c.G - c.B) / range + (c.G < c.B ? 6 : 0)
            : c.G == max ? (c.B - c.R) / range + 2
            : (c.R - c.G) / range + 4;
        return sixths / 6;
    }

    /// <summary>Hue, saturation and brightness, each 0 to 1.</summary>
    public static Vector3 toHSB(this Color c)
    {
        float max = MathF.Max(c.R, MathF.Max(c.G, c.B)), min = MathF.Min(c.R, MathF.Min(c.G, c.B));
        return new(GetHue(c), max == 0 ? 0 : 1 - min / max, max);
    }

    public static Color HSVToRGB(float h, float s, float v, float a = 1)
    {
        float sixths = (h - MathF.Floor(h)) * 6;
        return new(Channel(5), Channel(3), Channel(1), a);

        float Channel(int offset)
        {
            float distance = (sixths + offset) % 6;
            return v - v * s * Math.Clamp(MathF.Min(distance, 4 - distance), 0, 1);
        }
    }

    /// <summary>How strong a colour is as a scale of values: 1 for red over 0.5 for green down to 0 for blue, and up again to red.</summary>
    public static float GetStrength(this Color c)
    {
        float degrees = GetHue(c) * 360;
        return degrees <= 240 ? 1 - degrees / 240 : (degrees - 240) / 120;
    }

    /// <summary>Mixes all four channels. A ratio outside 0 to 1 goes beyond the two colours.</summary>
    public static Color blend(this Color color, Color other, float ratio = 0.5f) => color * (1 - ratio) + other * ratio;

    /// <summary>Mixes hue, saturation and brightness, which keeps the colours between two bright ones bright. The result is opaque.</summary>
    public static Color fancyBlend(this Color c1, Color c2, float ratio)
    {
        var mixed = toHSB(c1) * (1 - ratio) + toHSB(c2) * ratio;
        return HSVToRGB(mixed.X, mixed.Y, mixed.Z);
    }

    /// <summary>Makes a colour lighter or darker by a number of 255 steps, within bounds of the same scale. The result is opaque.</summary>
    public static Color32 AdjustBrightness(this Color32 color, float diff, float minBrightness = 0, float maxBrightness = 255)
    {
        var hsb = toHSB(color);
        float brightness = Math.Clamp(hsb.Z + Math.Clamp(diff / 255, -1, 1), minBrightness / 255, maxBrightness / 255);
        return HSVToRGB(hsb.X, hsb.Y, brightness);
    }

    public static Color Invert(this Color color) => new(1 - color.R, 1 - color.G, 1 - color.B, color.A);

    /// <summary>The next of a row of colours that are far from each other however many are taken. For the main thread.</summary>
    public static Color32 RandomizeByGoldenRatio(float saturation, float value, byte alpha = 255)
    {
        ref float hue = ref s_RandomHue.Ref;
        hue = (hue + GoldenRatio) % 1;
        return HSVToRGB(hue, saturation, value, alpha / 255f);
    }
}
