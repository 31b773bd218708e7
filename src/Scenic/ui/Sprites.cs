/*
 * Draws simple shapes as alpha masks with Skia and turns them into white sprites that can be
 * tinted. Each property or method passes a name and a recipe to Get, which runs the recipe only
 * when the name is not yet in the s_made dictionary. The recipes go through Draw, which sets up
 * the canvas, calls the shape's own drawing code and copies the result into a texture.
 */
using SkiaSharp;

namespace Scenic;

/// <summary>The shapes that controls are made of, drawn when they are first needed.</summary>
public static class Sprites
{
    private const int Scale = 4;                              // smooth on dense screens too

    private static readonly WorldLocal<Dictionary<string, Sprite>> s_made = new(() => []);

    /// <summary>
    /// Nothing is drawn here: the white background alone fills the mask.
    /// </summary>
    public static Sprite Plain => Get("plain", () => Draw(1, 0, static (_, _, _) => { }, SKColors.White));

    /// <summary>A box with round corners, as it is stretched.</summary>
    public static Sprite Box(int radius = 6) => Get($"box {radius}", () => Draw(radius * 2 + 2, radius, (canvas, paint, size) =>
        canvas.DrawRoundRect(0, 0, size, size, radius, radius, paint)));

    /// <summary>The outline of a box with round corners.</summary>
    public static Sprite Frame(int radius = 6, float thickness = 1.5f) => Get($"frame {radius} {thickness}", () => Draw(radius * 2 + 2, radius, (canvas, paint, size) =>
    {
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = thickness;
        // A stroke is centred on its path, so the path is moved in by half the thickness to stay
        // inside the bitmap. With radius 6 and thickness 1.5 the size is 14: the path starts at
        // 0.75, is 12.5 wide and has corners of 5.25, so the outer edge runs from 0 to 14.
        canvas.DrawRoundRect(thickness / 2, thickness / 2, size - thickness, size - thickness, radius - thickness / 2, radius - thickness / 2, paint);
    }));

    public static Sprite Disc => Get("disc", () => Draw(32, 0, static (canvas, paint, size) => canvas.DrawOval(size / 2, size / 2, size / 2, size / 2, paint)));

    public static Sprite Check => Get("check", () => Draw(20, 0, static (canvas, paint, _) => Stroke(canvas, paint, new(4, 10.5f), new(8.5f, 15), new(16, 5.5f))));

    public static Sprite ArrowDown => Get("arrow", () => Draw(20, 0, static (canvas, paint, _) => Stroke(canvas, paint, new(5, 8), new(10, 13), new(15, 8))));

    private static Sprite Get(string name, Func<Sprite> make)
    {
        var made = s_made.Value;
        // The name is the whole key, so it must contain every parameter that changes the shape;
        // otherwise the first variant would be returned for the others.
        return made.TryGetValue(name, out var sprite) ? sprite : made[name] = make();
    }

    private static void Stroke(SKCanvas canvas, SKPaint paint, params ReadOnlySpan<SKPoint> points)
    {
        (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin) = (SKPaintStyle.Stroke, 2.4f, SKStrokeCap.Round, SKStrokeJoin.Round);
        for (int i = 1; i < points.Length; i++) canvas.DrawLine(points[i - 1], points[i], paint);
    }

    private static Sprite Draw(int size, int border, Action<SKCanvas, SKPaint, float> draw, SKColor? background = null)
    {
        // A box of radius 6 is 14 units, so 56 pixels with a border of 24, which leaves 8 pixels
        // in the middle to stretch.
        int pixels = size * Scale;
        using var bitmap = new SKBitmap(new SKImageInfo(pixels, pixels, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
        {
            canvas.Clear(background ?? SKColors.Transparent);
            // From here on the drawing code works in units, not pixels.
            canvas.Scale(Scale);
            draw(canvas, paint, size);
        }
        // White everywhere, so that no dark seam shows where the edge fades.
        var colors = new Color32[pixels * pixels];
        var alpha = bitmap.GetPixelSpan();
        // Rows are turned over, because Skia's first row is the top one: with 56 pixels, row 0
        // goes to row 55. Source rows are found by RowBytes, which may exceed the width.
        for (int y = 0; y < pixels; y++)
            for (int x = 0; x < pixels; x++) colors[(pixels - 1 - y) * pixels + x] = new(255, 255, 255, alpha[y * bitmap.RowBytes + x]);
        var texture = new Texture2D(pixels, pixels, mipmaps: true) { Name = "Control" };
        texture.Set<Color32>(colors);
        return new Sprite(texture, new Rect(0, 0, pixels, pixels), new Vector4(border * Scale), Scale);
    }
}
