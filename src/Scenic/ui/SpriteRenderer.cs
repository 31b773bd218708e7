/*
 * Draws a rectangle as up to nine quads, cut along the sprite's borders so that corners keep their
 * size while edges and centre stretch. `Fit`, called through `IScreenElement`, stores the opacity
 * and clip that later calls of `Draw` use. `Draw` takes the rectangle from the object's
 * `RectangleTransform`, has `Cut` divide both axes, and adds the parts to the list as instances of
 * one mesh.
 */
namespace Scenic;

/// <summary>Fills its object's rectangle with a sprite.</summary>
[Requires(typeof(RectangleTransform))]
public sealed class SpriteRenderer : Renderer, IScreenElement
{
    private static readonly WorldLocal<Material> s_material = new(() => new Material("Sprite"));
    private static readonly ShaderProperty s_map = "_BaseMap", s_clip = "_Clip";

    private Vector4 _clip;
    private float _opacity = 1;

    /// <summary>None fills the rectangle evenly.</summary>
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the part within the sprite's borders is drawn too.</summary>
    public bool FillsCenter { get; set; } = true;

    /// <summary>Keeps the sprite's proportions, in the middle of the rectangle.</summary>
    public bool KeepsProportions { get; set; }

    /// <summary>Whether it stops the pointer.</summary>
    public bool IsTarget { get; set; } = true;

    void IScreenElement.Fit(float opacity, Vector4 clip) => (_opacity, _clip) = (opacity, clip);

    /// <summary>
    /// Keeps a material that has been set already.
    /// </summary>
    protected override void OnCreated() => Material ??= s_material.Value;

    protected internal override void Draw(Camera camera, DrawList list)
    {
        var rect = GetComponent<RectangleTransform>()!.Rect;
        var color = Color.WithAlpha(Color.A * _opacity);
        if (color.A <= 0 || rect.Width <= 0 || rect.Height <= 0) return;
        var sprite = Sprite ?? Sprites.Plain;
        if (KeepsProportions) rect = Fit(rect, sprite.Pixels.Width / sprite.Pixels.Height);

        var overrides = Overrides();
        overrides.Set(s_map, sprite.Texture);
        overrides.Set(s_clip, _clip);
        ref readonly var place = ref Transform.LocalToWorld;
        if (ItemAt(0, new PlacedBox(new(new(rect.Center, 0), new(rect.Size, 0)), place)) is not { } item) return;

        // Three columns by three rows at most; `count` tells how many are really filled, and only
        // those are handed on.
        Span<MeshInstance> parts = stackalloc MeshInstance[9];
        int count = 0;
        Span<float> xs = stackalloc float[4], ys = stackalloc float[4], us = stackalloc float[4], vs = stackalloc float[4];
        Cut(rect.X, rect.Width, sprite.Pixels.Width, sprite.Border.X, sprite.Border.Z, sprite.Scale, xs, us);
        Cut(rect.Y, rect.Height, sprite.Pixels.Height, sprite.Border.Y, sprite.Border.W, sprite.Scale, ys, vs);
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                float width = xs[x + 1] - xs[x], height = ys[y + 1] - ys[y];
                // A sprite without borders has outer columns and rows of no size, so only the
                // centre is left and one quad is drawn.
                if (width <= 0 || height <= 0 || (x == 1 && y == 1 && !FillsCenter)) continue;
                // The quad is scaled around its own middle, hence the move by half the size, and
                // only then put where the object stands.
                var matrix = Matrix4x4.CreateScale(width, height, 1) * Matrix4x4.CreateTranslation(xs[x] + width / 2, ys[y] + height / 2, 0) * place;
                parts[count++] = new MeshInstance(matrix, color) { TexturePlace = sprite.Place(us[x], vs[y], us[x + 1] - us[x], vs[y + 1] - vs[y]) };
            }
        }
        list.Add(item with { Mesh = Primitives.Quad }, parts[..count]);
    }

    private static Rect Fit(Rect rect, float aspect)
    {
        // A rectangle of 200 by 100 with an aspect of 1 is too wide and becomes 100 by 100; one of
        // 100 by 100 with an aspect of 2 becomes 100 by 50.
        var size = rect.Width > rect.Height * aspect ? new Vector2(rect.Height * aspect, rect.Height) : new Vector2(rect.Width, rect.Width / aspect);
        return Rect.FromMinMax(rect.Center - size / 2, rect.Center + size / 2);
    }

    // One side cut in three: the margins in their own size, or smaller when there is no room for both.
    private static void Cut(float start, float length, float pixels, float before, float after, float scale, Span<float> places, Span<float> sources)
    {
        // Margins of 20 and 20 at scale 1 on a length of 30 shrink by 0.75 to 15 each, with
        // nothing between. The sources aren't shrunk, so the borders are squeezed and not cropped.
        // Two margins of zero never reach the division, as the length is positive here.
        float first = before / scale, last = after / scale, shrink = first + last > length ? length / (first + last) : 1;
        (places[0], places[1], places[2], places[3]) = (start, start + first * shrink, start + length - last * shrink, start + length);
        (sources[0], sources[1], sources[2], sources[3]) = (0, before, pixels - after, pixels);
    }
}
