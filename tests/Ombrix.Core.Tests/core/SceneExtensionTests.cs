/*
 * Checks the colour, vector, transform, bounds, text and texture helpers against values worked out
 * by hand. The colour and vector tests need no set-up, while those that build scene objects or
 * textures first enter a World and hold the result in a using variable, so it is disposed when the
 * test ends. Colour results that went through floats are mostly compared after a cast to Color32,
 * which hides rounding below one step of 255. The file-local helper at the end lets the golden
 * ratio test read a hue straight from a Color32.
 */
namespace Ombrix.Core.Tests;

public class SceneExtensionTests
{
    [Fact]
    public void Colours_pack_and_print_as_files_and_peers_hold_them()
    {
        // The packed number is signed: opaque white sets all 32 bits, which reads as -1. Red sits
        // in the highest byte and alpha in the lowest, so 0x2E3E49FF is 46, 62, 73 with alpha 255.
        Assert.Equal(-1, new Color32(255, 255, 255).toUInt());
        Assert.Equal(new(46, 62, 73, 255), ColorExtension.fromUInt(0x2E3E49FF));
        Assert.Equal(0x2E3E49FF, ColorExtension.fromHex("#2E3E49FF").toUInt());
        // Alpha 13 is dropped unless it is asked for, so this short form can't restore a
        // translucent colour.
        Assert.Equal("#0A0B0C", new Color32(10, 11, 12, 13).toString());
        Assert.Equal("#0A0B0C0D", new Color32(10, 11, 12, 13).toString(includeAlpha: true));
    }

    [Theory]
    [InlineData(0.5f, 0.5f, 0.5f, 0, 1)]
    [InlineData(1, 0, 0, 0, 1)]
    [InlineData(0, 1, 0, 1 / 3f, 0.5f)]
    [InlineData(0, 0, 1, 2 / 3f, 0)]
    [InlineData(1, 0, 0.5f, 0.916667f, 0.75f)]
    [InlineData(0.2f, 0.6f, 0.4f, 0.416667f, 0.375f)]
    public void Hues_go_round_the_circle_and_back_to_the_same_colour(float r, float g, float b, float hue, float strength)
    {
        // Hue is a fraction of the full circle, not degrees. For (1, 0, 0.5) red leads, so (0 -
        // 0.5) / 6 = -0.0833, which wraps round to 0.916667.
        var color = new Color(r, g, b);
        Assert.Equal(hue, color.GetHue(), 1e-5);
        Assert.Equal(strength, color.GetStrength(), 1e-5);
        var hsb = color.toHSB();
        Assert.Equal((Color32)color, (Color32)ColorExtension.HSVToRGB(hsb.X, hsb.Y, hsb.Z));
    }

    [Fact]
    public void Colours_mix_and_change_brightness()
    {
        // Alpha is mixed like the other channels: 1 * 0.25 + 1/3 * 0.75 = 0.5.
        Assert.Equal(new(0.25f, 0, 0.75f, 0.5f), Color.Red.blend(Color.Blue.WithAlpha(1 / 3f), 0.75f));
        // This blend moves the hue instead of the channels: halfway from red (0) to blue (2/3) is
        // 1/3, which is green. A plain blend would give purple.
        Assert.Equal((Color32)Color.Green, (Color32)Color.Red.fancyBlend(Color.Blue, 0.5f));
        // The colour is scaled, not shifted: the strongest channel goes from 200 to 100, so 100 is
        // halved to 50 as well. The alpha of 7 is not kept; the result is opaque.
        Assert.Equal(new(100, 50, 0), new Color32(200, 100, 0, 7).AdjustBrightness(-100));
        Assert.Equal(new(255, 255, 255), new Color32(0, 0, 0).AdjustBrightness(1000));
        Assert.Equal(new(0, 1, 1, 0.3f), Color.Red.WithAlpha(0.3f).Invert());

        // Both calls get the same arguments, yet the second hue lies 0.618034 of a circle further
        // on. First minus second is therefore -0.618 or, after a wrap, 0.382; adding 1 to a
        // negative step brings both to 0.382. The tolerance covers hues read from whole bytes.
        float step = ColorExtension.RandomizeByGoldenRatio(1, 1).Hue() - ColorExtension.RandomizeByGoldenRatio(1, 1).Hue();
        Assert.Equal(1 - 0.618034f, step < 0 ? step + 1 : step, 0.005);
    }

    [Fact]
    public void Angles_are_measured_at_the_middle()
    {
        Vector3 mid = new(1, 1, 1);
        // One arm is only 1e-4 long, so the angle must not depend on the lengths of the arms.
        Assert.Equal(90, VectorExtension.Angle(mid + Vector3.UnitX, mid, mid - Vector3.UnitY * 1e-4f), 1e-3);
        Assert.Equal(180, VectorExtension.Angle(mid + Vector3.UnitX, mid, mid - Vector3.UnitX));
        // An arm of no length has no direction; the answer is 0 rather than NaN.
        Assert.Equal(0, VectorExtension.Angle(mid, mid, mid + Vector3.UnitX));
    }

    [Fact]
    public void A_flipped_point_turns_by_the_flipped_rotation()
    {
        // Mirroring after the turn must equal turning the mirrored point by the converted
        // rotation. Three different angles are used so that a wrong sign on one axis can't go
        // unnoticed.
        var turn = Rotations.Euler(20, 130, 250);
        Vector3 point = new(1, 2, 3);
        Vector3 there = Vector3.Transform(point, turn).FlipX(), here = Vector3.Transform(point.FlipX(), turn.InverseHandedness());
        Assert.Equal(0, Vector3.Distance(there, here), 1e-5);
    }

    [Fact]
    public void Objects_tell_their_way_from_the_root()
    {
        using var _ = new World().Enter();
        var root = new SceneObject("Root");
        var menu = new SceneObject("Menu", root, active: false);
        var button = new SceneObject("Button", menu);
        Assert.Equal("/Root/Menu/Button", button.GetPath());
        Assert.Equal("Root\nMenu\nButton", button.Transform.DebugString());
        // The helpers can be called on a missing object and answer with the text NULL instead of
        // throwing.
        Assert.Equal(("NULL", "NULL"), (default(SceneObject).GetPath(), default(Transform).DebugString()));
        Assert.Equal((0, 2), (root.Transform.CountParents(), button.Transform.CountParents()));
        // Inactive objects are listed by default. Without them Button goes too, although only its
        // parent was made inactive.
        Assert.Equal(["Root", "Menu", "Button"], root.GetAllNamesInChildren());
        Assert.Equal(["Root"], root.GetAllNamesInChildren(includeInactive: false));
        // The first call adds the camera, and the second must find that one instead of adding
        // another.
        Assert.Same(button.EnsureComponent<Camera>(), button.EnsureComponent<Camera>());
    }

    [Fact]
    public void A_box_is_enclosed_in_the_other_space()
    {
        using var _ = new World().Enter();
        Transform from = new SceneObject("From").Transform, to = new SceneObject("To").Transform;
        from.Position = new(5, 0, 0);
        from.LocalRotation = Rotations.Euler(0, 0, 90);
        to.LocalScale = new(0.5f);
        // The centre (1, 0, 0) turns to (0, 1, 0), moves to (5, 1, 0) and doubles to (10, 2, 0),
        // because the target space is scaled by 0.5. The size turns from (2, 1, 1) to (1, 2, 1)
        // and doubles to (2, 4, 2).
        var box = new Bounds(new(1, 0, 0), new(2, 1, 1)).ReTransform(from, to);
        Assert.Equal(0, Vector3.Distance(new(10, 2, 0), box.Center), 1e-5);
        Assert.Equal(0, Vector3.Distance(new(2, 4, 2), box.Size), 1e-5);
    }

    [Theory]
    [InlineData("Right", "middle", 1, 0.5f)]
    [InlineData("left", "TOP", 0, 1)]
    [InlineData("center", "bottom", 0.5f, 0)]
    public void A_text_stands_with_the_side_it_is_aligned_to(string horizontal, string vertical, float x, float y)
    {
        using var _ = new World().Enter();
        var text = new SceneObject("Label").AddComponent<TextRenderer>();
        // Words are matched whatever their case. The pivot x runs from 0 at the left to 1 at the
        // right, and y from 0 at the bottom to 1 at the top.
        text.TextAlign(horizontal, vertical);
        Assert.Equal(new Vector2(x, y), text.Rectangle.Pivot);
    }

    [Fact]
    public void A_picture_is_scaled_to_the_mean_of_its_pixels()
    {
        using var surface = new OffscreenSurface(8, 8);
        using var world = new World();
        // The using variables are released in reverse order: the world is left first, then
        // disposed, and the surface it draws on goes last.
        using var _ = world.Enter();
        world.DrawOn(surface);
        var picture = new Texture2D(2, 4);
        // Each target pixel covers a block of two by two. The first holds two red and two black
        // pixels, so red is 255 / 2 = 127.5, rounded to 128; the second is blue throughout.
        picture.Set<Color32>([Color.Red, Color.Black, Color.Red, Color.Black, Color.Blue, Color.Blue, Color.Blue, Color.Blue]);
        Assert.Equal([new Color32(128, 0, 0), Color.Blue], picture.Scale(1, 2).Get<Color32>());
    }
}

file static class Hues
{
    public static float Hue(this Color32 color) => ((Color)color).GetHue();
}
