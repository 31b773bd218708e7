/*
 * Turns five SVG drawings into pictures and shows each one on a quad in the world and at three
 * sizes on the screen. Each picture is drawn once, and its quad and its icons share it; the
 * colours come from the material and the image.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>Icons drawn from SVG texts, in the world and on the screen, in any size and colour.</summary>
sealed class Icons : Page
{
    /// <summary>
    /// Only the inner elements: Build wraps them in an svg element that sets the 24 by 24 view box
    /// and the stroke, so coordinates must lie between 0 and 24.
    /// </summary>
    private static readonly string[] s_shapes =
    [
        // A benzene ring, an eye, a ruler, a hand and a magnifying glass.
        """<path d="M12 2 21 7v10l-9 5-9-5V7Z M12 5.5 18 9v6l-6 3.5"/>""",
        """<path d="M2 12c5-8 15-8 20 0-5 8-15 8-20 0Z"/><circle cx="12" cy="12" r="3.2"/>""",
        """<path d="m3 16 13-13 5 5L8 21ZM7 12l2 2M10 9l3 3M13 6l2 2"/>""",
        """<path d="M8 12V5a1.5 1.5 0 0 1 3 0v6-7a1.5 1.5 0 0 1 3 0v7-5a1.5 1.5 0 0 1 3 0v9c0 4-2 7-6 7-3 0-5-2-8-8 1-1.500 3-1 5 1.500Z"/>""",
        """<circle cx="10" cy="10" r="6.500"/><path d="m15 15 6 6"/>""",
    ];

    public override int Place => 35;

    public override void Build()
    {
        var camera = AddCamera(new(0, 0, -10), Vector3.Zero);
        (camera.Clear, camera.Background) = (CameraClear.Color, new Color32(24, 33, 40));
        Color[] colors = [new Color32(235, 241, 244), new Color32(30, 176, 156), new Color32(255, 170, 60), new Color32(120, 170, 255), new Color32(235, 110, 130)];
        var canvas = ScreenKit.Canvas("Icons");
        // The index also selects the colour, so a further shape needs a further entry in colors.
        for (int i = 0; i < s_shapes.Length; i++)
        {
            string svg = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">{s_shapes[i]}</svg>""";
            var picture = Pictures.DrawSvg(svg, 256)!;
            var material = new Material("UnlitTransparent");
            material.Set("_BaseMap", picture);
            Add(Primitives.Quad, new(i * 2 - 4, 0.8f, 0), material, colors[i]).Transform.LocalScale = new(1.6f);
            // Gives the sizes 16, 32 and 64.
            for (int size = 16; size <= 64; size *= 2)
            {
                var icon = ScreenKit.Image(canvas.Object, "Icon", new Sprite(picture), colors[i]);
                // The offset grows with the size to keep the icons apart: the first shape's stand
                // at -472, -444 and -388, and the next shape's 220 further right.
                icon.GetComponent<RectangleTransform>()!.Pin(new(0.5f), new(size), new(i * 220 - 500 + size * 1.75f, -160));
            }
        }
    }
}
