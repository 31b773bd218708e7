using System.Collections.Concurrent;
using System.Threading;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Scenic;

/// <summary>One style of a font: its measures in ems, and its glyphs.</summary>
internal sealed class Typeface
{
    private static readonly ConcurrentDictionary<IntPtr, Typeface> s_known = new();
    private static readonly ConcurrentDictionary<(Typeface, int), Typeface> s_substitutes = new();

    // One glyph a character, so that carets can stand between any two.
    private static readonly Feature[] s_features = [Feature.Parse("-liga"), Feature.Parse("-clig"), Feature.Parse("kern")];

    private readonly Lock _lock = new();
    private readonly HarfBuzzSharp.Font _shaper;
    private readonly SKFont _measure;

    private Typeface(SKTypeface skia)
    {
        Skia = skia;
        _measure = new SKFont(skia, 1);
        var metrics = _measure.Metrics;
        Ascender = -metrics.Ascent;
        Descender = -metrics.Descent;
        LineHeight = Ascender - Descender + metrics.Leading;
        UnderlineThickness = metrics.UnderlineThickness is > 0 and var thickness ? thickness : 0.07f;
        UnderlinePosition = -(metrics.UnderlinePosition ?? 0.1f) - UnderlineThickness;

        using var blob = skia.OpenStream(out int index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        _shaper = new HarfBuzzSharp.Font(face);
        _shaper.SetScale(UnitsPerEm, UnitsPerEm);
        _shaper.SetFunctionsOpenType();
    }

    private const int UnitsPerEm = 1 << 16;

    public SKTypeface Skia { get; }
    public float Ascender { get; }

    /// <summary>Below the base line: negative.</summary>
    public float Descender { get; }

    public float LineHeight { get; }
    public float UnderlineThickness { get; }

    /// <summary>The lower edge of the line.</summary>
    public float UnderlinePosition { get; }

    public static Typeface Of(SKTypeface skia) => s_known.GetOrAdd(skia.Handle, _ => new Typeface(skia));

    /// <summary>This typeface, or the system's best one for a character that it lacks.</summary>
    public Typeface For(int character)
    {
        if (character < 0x250 || _measure.ContainsGlyph(character)) return this;
        return s_substitutes.GetOrAdd((this, character), static wanted =>
        {
            var (self, code) = wanted;
            var found = SKFontManager.Default.MatchCharacter(self.Skia.FamilyName, self.Skia.FontStyle, null, code);
            return found == null ? self : Of(found);
        });
    }

    /// <summary>Turns characters into glyphs, with kerning. The clusters are the given positions.</summary>
    public void Shape(ReadOnlySpan<int> characters, int firstCluster, List<ShapedGlyph> into)
    {
        using var buffer = new HarfBuzzSharp.Buffer { ContentType = ContentType.Unicode };
        for (int i = 0; i < characters.Length; i++) buffer.Add((uint)characters[i], (uint)(firstCluster + i));
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        lock (_lock) _shaper.Shape(buffer, s_features);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        for (int i = 0; i < infos.Length; i++)
            into.Add(new ShapedGlyph(this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                (float)positions[i].XAdvance / UnitsPerEm, new Vector2(positions[i].XOffset, positions[i].YOffset) / UnitsPerEm));
    }
}

/// <summary>A glyph for the character at a position, with its measures in ems.</summary>
internal readonly record struct ShapedGlyph(Typeface Typeface, ushort Glyph, int Character, float Advance, Vector2 Offset);
