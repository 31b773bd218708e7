/*
 * Draws a text as instances of a quad, each showing a glyph from an atlas. The work has three
 * stages: Layout lets the Typesetter place the glyphs, Fill turns them into quads in local space
 * with their places in the atlas, and Place turns those into world matrices and colors. Setting a
 * new text, style or em drops the layout, a new layout or atlas version makes Draw refill the
 * quads, and a refill voids the placed instances, so an unchanged text only hands over what it
 * has.
 */
namespace Scenic;

/// <summary>Draws a text into its object's rectangle, in the world and on the screen.</summary>
[Requires(typeof(RectangleTransform))]
public sealed class TextRenderer : Renderer, IScreenElement
{
    private static readonly WorldLocal<GlyphAtlas> s_atlas = new(() => new GlyphAtlas());
    private static readonly WorldLocal<Material> s_material = new(() => new Material("Text"));
    private static readonly ShaderProperty s_atlasMap = "_BaseMap", s_outlineWidth = "_OutlineWidth", s_outlineColor = "_OutlineColor", s_pixelRange = "_PixelRange", s_clip = "_Clip";

    /// <summary>
    /// Kept in local space, so that moving the object needs Place but not Fill. A null Color takes
    /// the renderer's own when placed.
    /// </summary>
    private readonly record struct Quad(Vector2 Center, Vector2 Size, Vector4 TexturePlace, Color? Color);

    private readonly List<Quad> _quads = [];
    private MeshInstance[] _instances = [];
    private string _text = "";
    private TextStyle _style = new();
    private TextLayout? _layout;
    private int _rectangleVersion, _atlasVersion;
    private float _emPerSize = Typesetter.EmPerSize, _opacity = 1;
    /// <summary>
    /// The local box around the quads without their atlas margins; it has meaning only while there
    /// are quads.
    /// </summary>
    private Rect _ink;
    private (int Pose, Color Color) _placed;
    private Vector4 _clip;

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text == value) return;
            _text = value;
            _layout = null;
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            _layout = null;
        }
    }

    /// <summary>An em in local units, for each unit of font size.</summary>
    public float EmPerSize
    {
        get => _emPerSize;
        set
        {
            if (_emPerSize == value) return;
            _emPerSize = value;
            _layout = null;
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>From 0, none, to 1, as wide as outlines get: a seventh of an em.</summary>
    public float OutlineWidth { get; set; }

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>Whether it stops the pointer, on a canvas.</summary>
    public bool IsTarget { get; set; }

    void IScreenElement.Fit(float opacity, Vector4 clip) => (_opacity, _clip) = (opacity, clip);

    public RectangleTransform Rectangle => field ??= GetComponent<RectangleTransform>()!;

    /// <summary>Where all characters stand now.</summary>
    public TextLayout Layout
    {
        get
        {
            var rectangle = Rectangle;
            if (_layout != null && _rectangleVersion == rectangle.Version) return _layout;
            _rectangleVersion = rectangle.Version;
            // Quads made from the former layout no longer hold, so this marks them for Fill.
            _atlasVersion = -1;
            return _layout = Typesetter.Set(_text, _style, rectangle.Rect, _emPerSize);
        }
    }

    protected override void OnCreated() => Material ??= s_material.Value;

    protected internal override void Draw(Camera camera, DrawList list)
    {
        float alpha = Color.A * _opacity;
        if (_text.Length == 0 || alpha <= 0) return;
        // Must come before the version test below, because a new layout resets _atlasVersion.
        var layout = Layout;
        var atlas = s_atlas.Value;
        if (_atlasVersion != atlas.Version) Fill(layout, atlas);
        if (_quads.Count == 0) return;

        ref readonly var place = ref Transform.LocalToWorld;
        var overrides = Overrides();
        overrides.Set(s_atlasMap, atlas.Texture);
        overrides.Set(s_pixelRange, 2f * GlyphAtlas.Spread);
        overrides.Set(s_clip, _clip);
        overrides.Set(s_outlineWidth, OutlineWidth);
        overrides.Set(s_outlineColor, OutlineWidth > 0 ? OutlineColor : default);
        // _ink leaves out the glyphs' margins, so with an outline the whole margin is added back
        // on each side, however thin the outline is.
        float outline = OutlineWidth > 0 ? layout.FontSize * _emPerSize * GlyphAtlas.Margin : 0;
        var ink = new Bounds(new(_ink.Center, 0), new(_ink.Size + new Vector2(outline * 2), 0));
        if (ItemAt(0, new PlacedBox(ink, place)) is not { } item) return;

        var color = Color.WithAlpha(alpha);
        if (_placed != (Transform.Version, color)) Place(place, color);
        // The array only grows, so instances of a longer former text may lie beyond the count.
        list.Add(item with { Mesh = Primitives.Quad }, _instances.AsSpan(0, _quads.Count));
    }

    /// <summary>
    /// Scales the first two rows of the object's matrix by the quad's size: for a size of (2, 3)
    /// the x axis becomes twice and the y axis three times as long. Only the center goes through
    /// the whole transform.
    /// </summary>
    private void Place(in Matrix4x4 place, Color color)
    {
        _placed = (Transform.Version, color);
        for (int i = 0; i < _quads.Count; i++)
        {
            var quad = _quads[i];
            var matrix = place;
            (matrix.M11, matrix.M12, matrix.M13) = (place.M11 * quad.Size.X, place.M12 * quad.Size.X, place.M13 * quad.Size.X);
            (matrix.M21, matrix.M22, matrix.M23) = (place.M21 * quad.Size.Y, place.M22 * quad.Size.Y, place.M23 * quad.Size.Y);
            matrix.Translation = Vector3.Transform(new Vector3(quad.Center, 0), place);
            // A marked color keeps its own alpha and fades with the text: 0.5 under 0.5 gives
            // 0.25.
            _instances[i] = new MeshInstance(matrix, quad.Color is { } marked ? marked.WithAlpha(marked.A * color.A) : color) { TexturePlace = quad.TexturePlace };
        }
    }

    private void Fill(TextLayout layout, GlyphAtlas atlas)
    {
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        // Getting a glyph can change the atlas, and then the texture places read earlier in the
        // pass are out of date. The pass starts over until one leaves the version as it was.
        do
        {
            _atlasVersion = atlas.Version;
            _quads.Clear();
            foreach (var glyph in layout.Glyphs)
            {
                Color? color = glyph.Color is { } marked ? (Color)marked : null;
                if (glyph.Typeface == null)
                {
                    // A bar's Place is its lower left corner, while a quad is held by its center.
                    Add(new(glyph.Place + glyph.Size / 2, glyph.Size, atlas.Solid, color), Vector2.Zero);
                    continue;
                }
                var (ems, texturePlace) = atlas.Get(glyph.Typeface, glyph.Glyph);
                if (ems.Width > 0) Add(new(glyph.Place + ems.Center * glyph.Size, ems.Size * glyph.Size, texturePlace, color), glyph.Size * GlyphAtlas.Margin);
            }
        }
        while (_atlasVersion != atlas.Version);               // it grew under way
        if (_instances.Length < _quads.Count) _instances = new MeshInstance[_quads.Count];
        _ink = Rect.FromMinMax(min, max);
        // Draw returns early when alpha is 0, so this transparent default matches no color it
        // compares, and the instances are placed anew.
        _placed = default;

        void Add(in Quad quad, Vector2 margin)
        {
            _quads.Add(quad);
            // The margin is taken off each side: a quad 10 wide with a margin of 1 counts as 8.
            min = Vector2.Min(min, quad.Center - quad.Size / 2 + margin);
            max = Vector2.Max(max, quad.Center + quad.Size / 2 - margin);
        }
    }
}
