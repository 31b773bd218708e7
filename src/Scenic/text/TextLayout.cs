namespace Scenic;

/// <summary>A character of a laid-out text, in the text's own space.</summary>
/// <param name="Code">Its Unicode code point.</param>
/// <param name="Index">Where it begins in the source text.</param>
/// <param name="IsVisible">False for blanks and for what was cut off.</param>
/// <param name="Origin">Where the pen stands before it.</param>
/// <param name="Advance">Where the pen stands after it.</param>
/// <param name="Ascender">The top of its line.</param>
/// <param name="Descender">The bottom of its line.</param>
public readonly record struct TextCharacter(int Code, int Index, int Line, bool IsVisible, float Origin, float Advance, float Ascender, float Descender)
{
    public Vector2 BottomLeft => new(Origin, Descender);
    public Vector2 TopRight => new(Advance, Ascender);
}

/// <summary>A line of a laid-out text: its first and last character, and its top and bottom.</summary>
public readonly record struct TextLine(int First, int Last, float Ascender, float Descender);

/// <summary>A glyph to draw, or a bar to underline with when there is no typeface.</summary>
internal readonly record struct PlacedGlyph(Typeface? Typeface, ushort Glyph, Vector2 Place, Vector2 Size, Color32? Color);

/// <summary>Where everything of a text stands.</summary>
public sealed class TextLayout
{
    internal TextLayout(TextCharacter[] characters, TextLine[] lines, PlacedGlyph[] glyphs, float fontSize, bool isTruncated)
    {
        (Characters, Lines, Glyphs, FontSize, IsTruncated) = (characters, lines, glyphs, fontSize, isTruncated);
        Bounds = Around(characters);
    }

    public IReadOnlyList<TextCharacter> Characters { get; }
    public IReadOnlyList<TextLine> Lines { get; }

    /// <summary>The size it was set in, which automatic sizing may have chosen.</summary>
    public float FontSize { get; }

    /// <summary>Something was cut off and an ellipsis put in its place.</summary>
    public bool IsTruncated { get; }

    /// <summary>The rectangle around all that is visible; empty when nothing is.</summary>
    public Rect Bounds { get; }

    private static Rect Around(TextCharacter[] characters)
    {
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (var character in characters)
        {
            if (!character.IsVisible) continue;
            min = Vector2.Min(min, character.BottomLeft);
            max = Vector2.Max(max, character.TopRight);
        }
        return max.X >= min.X ? Rect.FromMinMax(min, max) : default;
    }

    internal PlacedGlyph[] Glyphs { get; }
}
