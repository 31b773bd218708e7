/*
 * Checks how canvases made with ScreenKit stack, follow the screen's size, and behave when nothing
 * changes. A canvas with a higher Order covers one with a lower. The tests change a canvas or the
 * surface and then run a frame, since the change shows only in the next picture.
 */
namespace Scenic.Tests;

public sealed class CanvasTests : DrawingTest
{
    /// <summary>
    /// Makes a plain area without a sprite and stretches it over its parent.
    /// </summary>
    private static SpriteRenderer Cover(SceneObject parent, Color color)
    {
        var cover = ScreenKit.Image(parent, "Cover", null, color);
        cover.GetComponent<RectangleTransform>()!.Fill();
        return cover;
    }

    [Fact]
    public void The_canvas_in_front_covers_the_one_behind_and_each_is_drawn_once()
    {
        Canvas behind = ScreenKit.Canvas("behind"), front = ScreenKit.Canvas("front", order: 1);
        for (int i = 0; i < 3; i++) Cover(behind.Object, Color.Red);
        // Half transparent, so drawing it twice would show: blue would come to 0.75 instead of
        // 0.5.
        var glass = Cover(front.Object, Color.Blue.WithAlpha(0.5f));
        AssertNear(new(0.5f, 0, 0.5f), Middle());
        front.Scale = 2;
        AssertNear(new(0.5f, 0, 0.5f), Middle());
        // Above the other canvas's 1, so the opaque red now hides the glass.
        behind.Order = 2;
        AssertNear(Color.Red, Middle());
        behind.Object.SetActive(false);
        glass.Color = Color.Green;
        AssertNear(Color.Green, Middle());
    }

    [Fact]
    public void Menus_at_rest_allocate_nothing()
    {
        var panel = ScreenKit.Panel(ScreenKit.Canvas("canvas").Object).Fill().Object;
        ScreenKit.Button(panel, "Button", () => { });
        ScreenKit.TextField(panel, "Field", "text", _ => { });
        ScreenKit.Slider(panel, "Slider", 0, 1, 0.5f, _ => { });
        Show(Primitives.Sphere, Color.Red);
        // These frames let work done on first use finish and lists reach their size, so that only
        // the steady state is measured.
        for (int i = 0; i < 60; i++) World.Step();
        // Counts this thread's allocations only, so other tests and background threads don't
        // disturb the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) World.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Canvases_and_their_anchors_follow_the_size_of_the_screen()
    {
        var canvas = ScreenKit.Canvas("canvas");
        // Ten by ten pixels in the top right corner, so 5 pixels from the edges is inside and 15
        // is outside.
        ScreenKit.Image(canvas.Object, "Corner", null, Color.Red).GetComponent<RectangleTransform>()!.Pin(Vector2.One, new(10, 10));
        // With a size of 0 there is no pixel to read, so that frame must only pass without an
        // error, and the next size must work again.
        foreach (var (width, height) in (ReadOnlySpan<(int, int)>)[(64, 64), (200, 40), (0, 0), (30, 100)])
        {
            Surface.Size = (width, height);
            World.Step();
            if (width == 0) continue;
            Assert.Equal(new Vector2(width, height), canvas.Size);
            Assert.Equal((Color32)Color.Red, PixelOf(Graphics.Screen, width - 5, height - 5));
            Assert.Equal((Color32)Color.Black, PixelOf(Graphics.Screen, width - 15, height - 5));
        }
    }
}
