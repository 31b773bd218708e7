/*
 * Puts controls together from scene objects under a given parent and connects their parts.
 * `Rectangle`, `Image` and `Label` make the pieces; `Control` puts an image, an opacity group and
 * the control on one object, which `Button`, `DropDown` and `TextField` build on, while `Toggle`
 * and `Slider` arrange their own parts. Where a control has a starting value, it is set before the
 * caller's handler is added, so building it doesn't call the handler. The caller still has to
 * place the result.
 */
namespace Scenic;

/// <summary>Makes the usual controls, ready to be placed by their rectangles.</summary>
public static class ScreenKit
{
    public const float TextSize = 14;

    private static readonly Color s_ink = new Color32(235, 241, 244), s_faint = new Color32(235, 241, 244, 120), s_accent = new Color32(30, 176, 156), s_panel = new Color32(30, 41, 49, 242);

    private static readonly ControlColors s_outline = new(new Color32(94, 118, 133), new Color32(140, 166, 182), s_accent, s_accent, new Color32(94, 118, 133));

    public static Canvas Canvas(string name, int order = 0) => new SceneObject(name).AddComponent<Canvas>(canvas => canvas.Order = order);

    public static RectangleTransform Rectangle(SceneObject parent, string name) => new SceneObject(name, parent).AddComponent<RectangleTransform>();

    /// <summary>
    /// No rectangle is added here, since `SpriteRenderer` requires one on its object.
    /// </summary>
    public static RectangleTransform Panel(SceneObject parent, string name = "Panel") => Image(parent, name, Sprites.Box(8), s_panel).GetComponent<RectangleTransform>()!;

    public static SpriteRenderer Image(SceneObject parent, string name, Sprite? sprite, Color color) => new SceneObject(name, parent).AddComponent<SpriteRenderer>(image =>
    {
        image.Sprite = sprite;
        image.Color = color;
    });

    public static TextRenderer Label(SceneObject parent, string text, HorizontalAlignment alignment = HorizontalAlignment.Left, float size = TextSize)
    {
        var label = new SceneObject("Label", parent).AddComponent<TextRenderer>(renderer =>
        {
            renderer.EmPerSize = 1;
            renderer.Style = new TextStyle { Size = size, Horizontal = alignment, Ellipsis = true, Wraps = false };
            renderer.Color = s_ink;
            renderer.Text = text;
        });
        // Covers the whole parent at first; callers that want margins call `Fill` again, which
        // replaces these.
        label.Rectangle.Fill();
        return label;
    }

    public static ScreenButton Button(SceneObject parent, string text, Action clicked)
    {
        var button = Control<ScreenButton>(parent, text, Sprites.Box());
        // Keeps 8 free at the left and right, so a button 100 wide leaves 84 for its text.
        Label(button.Object, text, HorizontalAlignment.Center).Rectangle.Fill(8, 0, 8);
        button.Clicked += clicked;
        return button;
    }

    public static ScreenToggle Toggle(SceneObject parent, string text, bool value, Action<bool> changed)
    {
        var toggle = new SceneObject(text, parent).AddComponent<ScreenToggle>();
        // Has to be on the control's own object, where `IsInteractable` looks for it to dim the
        // control.
        toggle.Object.AddComponent<OpacityGroup>();
        Image(toggle.Object, "Area", null, Color.Clear).GetComponent<RectangleTransform>()!.Fill();                    // the whole row can be clicked
        toggle.Background = Image(toggle.Object, "Box", Sprites.Frame(4), Color.White);
        toggle.Background.GetComponent<RectangleTransform>()!.Pin(new(0, 0.5f), new(20, 20));
        // Comes after `Background`, because setting the colours paints at once and painting needs
        // something to paint. Setting `Background` alone paints nothing.
        toggle.Colors = s_outline;
        toggle.Mark = Image(toggle.Background.Object, "Mark", Sprites.Check, s_accent).Object;
        toggle.Mark.GetComponent<RectangleTransform>()!.Fill();
        Label(toggle.Object, text).Rectangle.Fill(28);
        // Also brings the mark in line with the value: the setter shows or hides it even when the
        // value is the false it began with.
        toggle.Value = value;
        toggle.Changed += changed;
        return toggle;
    }

    public static ScreenSlider Slider(SceneObject parent, string name, float minimum, float maximum, float value, Action<float> changed)
    {
        var slider = new SceneObject(name, parent).AddComponent<ScreenSlider>();
        slider.Object.AddComponent<OpacityGroup>();
        // Draws nothing, being transparent, but remains a target for the pointer, so a press
        // beside the thin track counts as well.
        Image(slider.Object, "Area", null, Color.Clear).GetComponent<RectangleTransform>()!.Fill();
        // Its anchors span the parent's width at half the height, so the offset below adds nothing
        // to the width and makes it 4 high.
        var track = Image(slider.Object, "Track", Sprites.Box(2), new Color32(62, 82, 95)).GetComponent<RectangleTransform>()!;
        (track.AnchorMin, track.AnchorMax, track.OffsetSize) = (new(0, 0.5f), new(1, 0.5f), new(0, 4));
        // A child of the track, like the knob, so that their anchors are fractions of the track's
        // length, which is what the slider sets.
        slider.Fill = Image(track.Object, "Fill", Sprites.Box(2), s_accent).GetComponent<RectangleTransform>()!.Fill();
        var knob = Image(track.Object, "Knob", Sprites.Disc, s_ink);
        slider.Knob = knob.GetComponent<RectangleTransform>()!.Pin(new(0.5f), new(16, 16));
        slider.Background = knob;
        slider.Colors = new(s_ink, Color.White, s_accent, s_ink, s_ink);
        (slider.Minimum, slider.Maximum, slider.Value) = (minimum, maximum, value);
        // The limits were assigned before the value, from left to right, as the value is clamped
        // to them.
        slider.Changed += changed;
        return slider;
    }

    public static ScreenDropDown DropDown(SceneObject parent, string name, IReadOnlyList<string> options, int value, Action<int> changed)
    {
        var dropDown = Control<ScreenDropDown>(parent, name, Sprites.Box());
        dropDown.Label = Label(dropDown.Object, "");
        // The arrow is 18 wide and ends 6 from the right edge, so it takes 24; a margin of 28
        // leaves 4 between it and the text.
        dropDown.Label.Rectangle.Fill(10, 0, 28);
        Image(dropDown.Object, "Arrow", Sprites.ArrowDown, s_ink).GetComponent<RectangleTransform>()!.Pin(new(1, 0.5f), new(18, 18), new(-6, 0));
        // Must come before the value: with no options yet, a value of 2 would be clamped to -1,
        // and then to 0 when the options arrive.
        dropDown.SetOptions(options);
        dropDown.Value = value;
        dropDown.Changed += changed;
        return dropDown;
    }

    public static TextField TextField(SceneObject parent, string placeholder, string text, Action<string> changed)
    {
        var field = Control<TextField>(parent, placeholder, Sprites.Frame());
        field.Colors = s_outline;
        var view = Rectangle(field.Object, "View").Fill(10, 4, 10, 4);
        view.Object.AddComponent<ClipArea>();
        field.Highlight = Image(view.Object, "Highlight", null, s_accent.WithAlpha(0.5f)).GetComponent<RectangleTransform>()!;      // behind the text
        field.Placeholder = Label(view.Object, placeholder);
        field.Placeholder.Color = s_faint;
        field.Label = Label(view.Object, "");
        field.Label.Style = field.Label.Style with { Ellipsis = false };
        // Hangs under the label and so moves along with it, whereas the highlight hangs under the
        // view.
        field.Caret = Image(field.Label.Object, "Caret", null, s_ink).GetComponent<RectangleTransform>()!;
        // Both bars start at the middle of their parent's left edge and grow to the right from
        // there, 1.5 wide and 14 * 1.3 = 18.2 high at first.
        foreach (var bar in new[] { field.Highlight, field.Caret })
            (bar.AnchorMin, bar.AnchorMax, bar.Pivot, bar.OffsetSize) = (new(0, 0.5f), new(0, 0.5f), new(0, 0.5f), new(1.5f, TextSize * 1.3f));
        field.Text = text;
        field.Changed += changed;
        return field;
    }

    private static T Control<T>(SceneObject parent, string name, Sprite sprite) where T : Selectable, new()
    {
        var background = Image(parent, name, sprite, Color.White);
        background.Object.AddComponent<OpacityGroup>();
        // The control shares the object of its image, so a pointer that hits the image finds the
        // control there. It can't paint itself until it has its background.
        return background.Object.AddComponent<T>(control => control.Background = background);
    }
}
