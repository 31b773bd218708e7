namespace Ombrix.Core;

public static class TextLegacy
{
    /// <summary>Aligns the text and lets its rectangle stand with the same side at the object's place, so that the text grows away from there.</summary>
    public static void TextAlign(this TextRenderer text, HorizontalAlignment horizontal, VerticalAlignment vertical)
    {
        text.Style = text.Style with { Horizontal = horizontal, Vertical = vertical };
        text.Rectangle.Pivot = new((int)horizontal * 0.5f, 1 - (int)vertical * 0.5f);
    }

    /// <summary>"left", "right", "top" and "bottom" in any letter case; every other word is the middle.</summary>
    public static void TextAlign(this TextRenderer text, string horizontal, string vertical) => text.TextAlign(
        horizontal.FastToLower() switch
        {
            "left" => HorizontalAlignment.Left,
            "right" => HorizontalAlignment.Right,
            _ => HorizontalAlignment.Center,
        },
        vertical.FastToLower() switch
        {
            "top" => VerticalAlignment.Top,
            "bottom" => VerticalAlignment.Bottom,
            _ => VerticalAlignment.Middle,
        });
}
