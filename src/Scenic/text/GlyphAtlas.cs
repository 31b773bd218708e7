using SkiaSharp;

namespace Scenic;

/// <summary>Where a glyph lies: in ems from the pen, and as a part of the atlas.</summary>
internal readonly record struct AtlasGlyph(Rect Ems, Vector4 TexturePlace);

/// <summary>
/// All glyphs that were drawn so far, in one texture. A pixel tells how far it lies inside (more than half) or outside the glyph's outline,
/// so that glyphs stay sharp at any size. The texture grows when it is full.
/// </summary>
internal sealed class GlyphAtlas
{
    /// <summary>Pixels to an em.</summary>
    public const int Detail = 56;

    /// <summary>How many pixels the distance reaches to each side of an outline.</summary>
    public const int Spread = 8;

    /// <summary>The empty edge around each glyph, in ems.</summary>
    public const float Margin = (float)Spread / Detail;

    private const int Largest = 8192;

    private readonly Dictionary<(Typeface, ushort), (Rect Ems, int X, int Y, int Width, int Height)> _glyphs = [];
    private int _x, _y, _rowHeight;

    public Texture2D Texture { get; private set; } = new(4096, 256, TextureFormat.R8) { Name = "Glyphs" };

    /// <summary>Moves on when the texture was replaced by a larger one: places taken before are wrong then.</summary>
    public int Version { get; private set; }

    public GlyphAtlas()
    {
        Span<byte> full = stackalloc byte[16];
        full.Fill(255);
        Place(4, 4, full);                                    // for underlines
    }

    /// <summary>A place that lies all inside.</summary>
    public Vector4 Solid => new(0, 0, 2f / Texture.Width, 2f / Texture.Height);

    public AtlasGlyph Get(Typeface typeface, ushort glyph)
    {
        if (!_glyphs.TryGetValue((typeface, glyph), out var found)) _glyphs[(typeface, glyph)] = found = Draw(typeface, glyph);
        float width = Texture.Width, height = Texture.Height;
        return new(found.Ems, new(found.Width / width, found.Height / height, found.X / width, found.Y / height));
    }

    private (Rect, int, int, int, int) Draw(Typeface typeface, ushort glyph)
    {
        using var font = new SKFont(typeface.Skia, Detail) { Hinting = SKFontHinting.None };
        using var outline = font.GetGlyphPath(glyph);
        if (outline == null || outline.IsEmpty) return default;

        // Where strokes overlap there is an outline within the glyph, which must go.
        using var shape = outline.Simplify() ?? new SKPath(outline);
        var bounds = shape.TightBounds;
        int left = (int)MathF.Floor(bounds.Left) - Spread, top = (int)MathF.Floor(bounds.Top) - Spread;
        int width = (int)MathF.Ceiling(bounds.Right) + Spread - left, height = (int)MathF.Ceiling(bounds.Bottom) + Spread - top;
        byte[] distances = DistanceField.Measure(shape, new Vector2(left, top), width, height, Spread);
        var (x, y) = Place(width, height, distances);
        const float em = Detail;
        return (new Rect(left / em, -(top + height) / em, width / em, height / em), x, y, width, height);
    }

    private (int X, int Y) Place(int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (_x + width > Texture.Width)
        {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        while (_y + height > Texture.Height) Grow();
        Texture.Set(_x, _y, width, height, pixels);
        var place = (_x, _y);
        _x += width + 1;
        _rowHeight = Math.Max(_rowHeight, height + 1);
        return place;
    }

    private void Grow()
    {
        if (Texture.Height * 2 > Largest) throw new InvalidOperationException("More different characters are shown than fit into the glyph atlas.");
        var larger = new Texture2D(Texture.Width, Texture.Height * 2, TextureFormat.R8) { Name = Texture.Name };
        larger.Set(0, 0, Texture.Width, Texture.Height, Texture.Get<byte>());
        Texture = larger;                                     // texts that are being drawn right now still read the smaller one
        Version++;
    }
}
