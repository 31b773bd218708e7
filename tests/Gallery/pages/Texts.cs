/*
 * Lays out samples of text, each made by Show as a dark quad with a TextRenderer of the same size
 * just in front. On the left stand the nine alignments, on the right one line for each style, and
 * below them a story in two boxes and a ladder of sizes. The samples on the right and below start
 * from one shared style, and `with` makes a changed copy, so no sample affects the next.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>Text in the world: nine alignments in their boxes, styles, outlines, colours, wrapping and sizes that fit.</summary>
sealed class Texts : Page
{
    public override int Place => 30;

    public override void Build()
    {
        var camera = AddCamera(new(0, 0, -10), Vector3.Zero);
        (camera.Clear, camera.Background) = (CameraClear.Color, new Color32(24, 33, 40));
        // The loop numbers are cast to the enums, so this relies on both alignments having their
        // three values at 0, 1 and 2. Boxes of 1.45 by 0.95 at steps of 1.55 and 1.05 leave gaps
        // of 0.1.
        for (int v = 0; v < 3; v++)
            for (int h = 0; h < 3; h++)
                Show($"{(VerticalAlignment)v}\n{(HorizontalAlignment)h}", new(-4.2f + h * 1.55f, 2.2f - v * 1.05f, 0), new(1.45f, 0.95f),
                    new TextStyle { Size = 2, Horizontal = (HorizontalAlignment)h, Vertical = (VerticalAlignment)v });

        var left = new TextStyle { Size = 2.6f, Horizontal = HorizontalAlignment.Left };
        Vector2 line = new(4.6f, 0.5f);
        Show("Bold: retinal in rhodopsin", new(2.9f, 2.45f, 0), line, left with { IsBold = true });
        Show("Italic: Cα–Cβ 1.53 Å, π → π*", new(2.9f, 1.85f, 0), line, left with { IsItalic = true });
        Show("Underlined: 3PQR", new(2.9f, 1.25f, 0), line, left with { IsUnderlined = true });
        Show("<color=#FF6B6B>O</color> <color=#6BA8FF>N</color> <color=#FFD93D>S</color> in their colours", new(2.9f, 0.65f, 0), line, left with { HasMarkup = true });
        // Outline and colour belong to the renderer and not to the style, so they are set on what
        // Show returns.
        var outlined = Show("Outlined 109.5°", new(2.9f, 0.05f, 0), line, left with { IsBold = true });
        (outlined.OutlineWidth, outlined.OutlineColor, outlined.Color) = (0.5f, Color.Black, Color.Yellow);
        Show("This name is much too long for the box that it was given", new(2.9f, -0.55f, 0), line, left with { Ellipsis = true, Wraps = false });

        const string story = "Rhodopsin is a light-sensitive receptor protein that triggers visual phototransduction in rods.";
        Show(story, new(-3.6f, -2.1f, 0), new(2.7f, 1.7f), left with { Size = 2 });
        // The same story and box as before, but the size is left to the renderer, which makes the
        // two easy to compare.
        Show(story, new(-0.5f, -2.1f, 0), new(2.7f, 1.7f), left with { AutoSize = true });
        // The sizes are 0.8, 1.1, 1.4, 1.7 and 2.
        for (int i = 0; i < 5; i++)
            Show($"Size {0.8f + i * 0.3f:0.0}: the quick brown fox", new(3, -1.35f - i * 0.35f, 0), new(3.9f, 0.32f), left with { Size = 0.8f + i * 0.3f });
    }

    private static TextRenderer Show(string text, Vector3 position, Vector2 size, TextStyle style)
    {
        // The camera looks along +z, so 0.01 more puts the quad behind the text and keeps the two
        // from fighting over the same depth.
        var box = Add(Primitives.Quad, position + Vector3.UnitZ * 0.01f, new Material("Unlit"), new Color32(38, 51, 60));
        box.Transform.LocalScale = new(size, 1);
        return new SceneObject("Text").AddComponent<TextRenderer>(renderer =>
        {
            renderer.Transform.LocalPosition = position;
            renderer.Rectangle.Size = size;
            (renderer.Text, renderer.Style) = (text, style);
        });
    }
}
