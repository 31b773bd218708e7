/*
 * Plays pointer, key and text events into a world and checks how the controls on its canvas
 * answer. The constructor enters the world and builds the canvas, `Place` pins a control by its
 * lower left corner, and helpers such as `Point`, `Mouse`, `Press` and `Type` queue events and
 * step the world so that they take effect. Positions given to `Place` and to the pointer share one
 * origin at the lower left with y upward, so they can be compared directly. Messages of the world
 * are gathered along the way, and `Dispose` fails the test if there were any.
 */
namespace Scenic.Tests;

/// <summary>Controls on a canvas of 1280 × 720, with the mouse and keyboard played by hand.</summary>
public sealed class ScreenTests : IDisposable
{
    private readonly World _world = new();
    private readonly World.Entered _entered;
    private readonly List<string> _messages = [];
    private readonly Canvas _canvas;

    /// <summary>
    /// The world must be entered before the canvas is made, since `ScreenKit` and the shorter
    /// `SceneObject` constructor aren't handed a world.
    /// </summary>
    public ScreenTests()
    {
        _entered = _world.Enter();
        _canvas = ScreenKit.Canvas("Canvas");
        _world.Message += message => _messages.Add(message.Exception?.ToString() ?? message.Text);
    }

    /// <summary>
    /// Called by xunit after each test. The check comes last, so messages sent while the world is
    /// taken down count too, and a failure can't keep the clean-up from happening.
    /// </summary>
    public void Dispose()
    {
        _entered.Dispose();
        _world.Dispose();
        Assert.Empty(_messages);
    }

    private static readonly Vector2 s_lowerLeft = Vector2.Zero;

    /// <summary>
    /// Returns the control, so that it can be placed in the same expression that makes it.
    /// </summary>
    private T Place<T>(T control, float x, float y, float width = 100, float height = 30) where T : Component
    {
        control.GetComponent<RectangleTransform>()!.Pin(s_lowerLeft, new(width, height), new(x, y));
        return control;
    }

    /// <summary>
    /// The amount is the way from the present mouse position and has to be worked out before the
    /// event is taken in.
    /// </summary>
    private void Point(float x, float y)
    {
        _world.Input.Add(new(WindowEventKind.MouseMove) { Position = new(x, y), Amount = new Vector2(x, y) - _world.Input.MousePosition });
        _world.Step();
    }

    /// <summary>
    /// Acts wherever the last `Point` left the mouse, so the pointer must be moved there first.
    /// </summary>
    private void Mouse(WindowEventKind kind)
    {
        _world.Input.Add(new(kind) { Button = 1, Position = _world.Input.MousePosition });
        _world.Step();
    }

    /// <summary>
    /// Moving, pressing and letting go each get a frame of their own.
    /// </summary>
    private void Click(float x, float y)
    {
        Point(x, y);
        Mouse(WindowEventKind.MouseDown);
        Mouse(WindowEventKind.MouseUp);
    }

    /// <summary>
    /// Takes Control or Shift, not both together. The modifier goes down before the key and in the
    /// same frame. Both modifiers are let go afterwards in any case, so none is left held for the
    /// next call.
    /// </summary>
    private void Press(Key key, KeyModifiers modifiers = 0)
    {
        if (modifiers == KeyModifiers.Control) _world.Input.Add(new(WindowEventKind.KeyDown) { Key = (int)Key.LeftControl });
        if (modifiers == KeyModifiers.Shift) _world.Input.Add(new(WindowEventKind.KeyDown) { Key = (int)Key.LeftShift });
        _world.Input.Add(new(WindowEventKind.KeyDown) { Key = (int)key });
        _world.Step();
        _world.Input.Add(new(WindowEventKind.KeyUp) { Key = (int)key });
        _world.Input.Add(new(WindowEventKind.KeyUp) { Key = (int)Key.LeftControl });
        _world.Input.Add(new(WindowEventKind.KeyUp) { Key = (int)Key.LeftShift });
        _world.Step();
    }

    /// <summary>
    /// Text comes apart from key events: `Press` writes no letters, and `Type` presses no keys.
    /// </summary>
    private void Type(string text)
    {
        _world.Input.Add(new(WindowEventKind.Text) { Text = text });
        _world.Step();
    }

    [Fact]
    public void A_button_is_clicked_where_it_lies_on_top()
    {
        var clicks = new List<string>();
        // The buttons cover x from 10 to 110 and from 60 to 160. At 30 there is just the first, at
        // 90 both lie under the pointer and the later one wins, and at 500 there is nothing.
        var below = Place(ScreenKit.Button(_canvas.Object, "Below", () => clicks.Add("below")), 10, 10);
        Place(ScreenKit.Button(_canvas.Object, "Above", () => clicks.Add("above")), 60, 10);
        Click(30, 20);
        Click(90, 20);
        Click(500, 500);
        Assert.Equal(["below", "above"], clicks);
        Assert.False(_world.Screen.IsPointerOver);

        Point(30, 20);
        Mouse(WindowEventKind.MouseDown);
        Point(30, 300);                                                                   // let go elsewhere: no click
        Mouse(WindowEventKind.MouseUp);
        below.IsInteractable = false;
        Click(30, 20);
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void Groups_take_what_is_below_them_from_the_pointer()
    {
        int clicks = 0;
        var group = _canvas.Object.AddComponent<OpacityGroup>();
        Place(ScreenKit.Button(_canvas.Object, "B", () => clicks++), 10, 10);
        Click(30, 20);
        // The group sits on the canvas, above the button in the tree, and takes the button from
        // the pointer without touching the button's own state.
        group.IsInteractive = false;
        Click(30, 20);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_keyboard_moves_between_neighbours_and_confirms()
    {
        var clicks = new List<string>();
        var first = Place(ScreenKit.Button(_canvas.Object, "1", () => clicks.Add("1")), 10, 10);
        var second = Place(ScreenKit.Button(_canvas.Object, "2", () => clicks.Add("2")), 10, 50);
        // `Up` names the neighbour outright, and the Up key then follows it.
        first.Up = second;
        _world.Screen.Select(first);
        Press(Key.Enter);
        Press(Key.Up);
        Press(Key.Enter);
        Assert.Equal(["1", "2"], clicks);
        Assert.True(second.IsSelected);
        second.Object.Destroy();
        // `Destroy` is followed by a step before the selection is looked at. It must be empty then
        // and not hold on to the destroyed button.
        _world.Step();
        Assert.Null(_world.Screen.Selected);
    }

    /// <summary>
    /// Notes pointer messages beside or above a real control, to show who gets to hear them.
    /// </summary>
    private sealed class Ear : Component, IHoverable, IClickable
    {
        public readonly List<string> Heard = [];
        public void OnPointerEnter(PointerEvent pointer) => Heard.Add("enter");
        public void OnPointerExit(PointerEvent pointer) => Heard.Add("exit");
        public void OnClick(PointerEvent pointer) => Heard.Add("click");
    }

    [Fact]
    public void Everyone_on_the_nearest_object_that_listens_hears_of_the_pointer()
    {
        int clicks = 0;
        var button = Place(ScreenKit.Button(_canvas.Object, "B", () => clicks++), 10, 10);
        var ear = button.Object.AddComponent<Ear>();
        // Sits on the canvas above the button. It must hear nothing as long as some component on
        // the button's own object listens.
        var above = _canvas.Object.AddComponent<Ear>();
        Click(30, 20);
        Point(300, 20);
        Assert.Equal(["enter", "click", "exit"], ear.Heard);
        Assert.Equal((1, 0), (clicks, above.Heard.Count));
        // Both have to be switched off: with one of them left on, the button's object would still
        // be the nearest that listens. Now the messages go on up to the canvas.
        ear.Enabled = button.Enabled = false;                                             // then it isn't there for the pointer
        Click(30, 20);
        Assert.Equal(["enter", "click"], above.Heard);
    }

    [Fact]
    public void Arrows_move_the_caret_of_a_text_field_and_not_the_selection()
    {
        var field = Place(ScreenKit.TextField(_canvas.Object, "Number", "12", _ => { }), 100, 300, 200);
        field.Left = Place(ScreenKit.Button(_canvas.Object, "B", () => { }), 10, 10);
        field.Accepts = char.IsAsciiDigit;
        _world.Screen.Select(field);
        field.CaretPlace = 2;
        // The caret goes from 2 to 1 although `field.Left` names a button. Of "a3b" the digit
        // alone is accepted and goes in between 1 and 2, which gives "132" with the caret at 2.
        Press(Key.Left);
        Type("a3b");
        Assert.Equal(("132", 2, true), (field.Text, field.CaretPlace, field.IsSelected));
        Assert.Equal([field, field.Left], _world.Screen.Controls);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_stays_in_its_range()
    {
        float told = 0;
        var slider = Place(ScreenKit.Slider(_canvas.Object, "Size", 0, 10, 5, value => told = value), 100, 100, 200);
        slider.IsWhole = true;
        // 43 of 200 along the range from 0 to 10 is 2.15, and `IsWhole` makes it 2.
        Point(143, 115);
        Mouse(WindowEventKind.MouseDown);
        Assert.Equal(2, told);
        Point(900, 115);
        Assert.Equal(10, slider.Value);
        // Transforms are measured from the middle of the canvas, so 640, half its width, is added.
        // The knob must stand at the right end, 300, give or take 2.
        Assert.Equal(100 + 200, 640 + slider.Knob!.Transform.Position.X, 2d);
        Mouse(WindowEventKind.MouseUp);
        // Halfway along the slider, but the button is up, so the value must not follow.
        Point(200, 115);
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void A_drop_down_opens_a_list_chooses_from_it_and_closes()
    {
        var dropDown = Place(ScreenKit.DropDown(_canvas.Object, "Style", ["Sticks", "Ribbon", "Surface"], 0, _ => { }), 100, 300);
        Click(120, 310);
        Assert.True(dropDown.IsOpen);
        // The list hangs below the control. 45 under its top at 298 is the middle of the second
        // row, with rows 30 high, which is entry 1.
        Click(120, 298 - 45);
        Assert.Equal((1, "Ribbon", false), (dropDown.Value, dropDown.Label!.Text, dropDown.IsOpen));
        Click(120, 310);
        // A click outside the list closes it and leaves the value as it was.
        Click(900, 600);
        Assert.Equal((1, false), (dropDown.Value, dropDown.IsOpen));

        Click(120, 310);
        Point(120, 298 - 45);
        Mouse(WindowEventKind.MouseDown);
        Point(900, 600);                                                                  // pulled off the list: nothing is chosen
        Mouse(WindowEventKind.MouseUp);
        Assert.True(dropDown.IsOpen);
        Click(900, 600);
        Assert.False(dropDown.IsOpen);

        _world.Screen.Select(dropDown);
        // The first Enter opens the list at the chosen entry 1, Down goes to 2, and the second
        // Enter takes it. The selection must be back on the control afterwards.
        Press(Key.Enter);
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal((2, false, true), (dropDown.Value, dropDown.IsOpen, dropDown.IsSelected));
    }

    [Fact]
    public void A_text_field_is_written_in_as_anywhere_else()
    {
        var field = Place(ScreenKit.TextField(_canvas.Object, "Name", "", _ => { }), 100, 300, 200);
        string? submitted = null;
        field.Submitted += text => submitted = text;
        // Nothing is selected yet, so this text must reach no field.
        Type("lost");
        Click(150, 310);
        Type("hello wörld");
        // Jumps back one word, to just before "wörld", where "new " then goes in. The caret is
        // left behind it, so Shift+Home marks "hello new " for the cut.
        Press(Key.Left, KeyModifiers.Control);
        Type("new ");
        Assert.Equal("hello new wörld", field.Text);
        Press(Key.Home, KeyModifiers.Shift);
        Press(Key.X, KeyModifiers.Control);
        Assert.Equal(("wörld", "hello new "), (field.Text, _world.Clipboard));
        Press(Key.End);
        Press(Key.Backspace);
        Press(Key.V, KeyModifiers.Control);
        Press(Key.Enter);
        Assert.Equal("wörlhello new ", submitted);
        field.IsInteractable = false;
        submitted = null;
        Press(Key.Enter);
        Assert.Null(submitted);
        // No click is needed after this: the field kept the selection while it was switched off.
        field.IsInteractable = true;
        Press(Key.A, KeyModifiers.Control);
        Type("😀");
        // The sign takes two chars in a string. Backspace must remove both, as half of it would
        // leave a broken text.
        Press(Key.Backspace);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void A_scroll_view_moves_as_far_as_something_is_hidden_and_hides_it_from_the_pointer()
    {
        var area = ScreenKit.Panel(_canvas.Object).Pin(s_lowerLeft, new(100, 100), new(0, 0));
        var view = area.Object.AddComponent<ScrollView>();
        // Content of 160 in an area of 100 hides 60, which is the farthest the offset can go.
        view.Content = ScreenKit.Rectangle(area.Object, "Content").Pin(new(0, 1), new(100, 160));
        int clicks = 0;
        ScreenKit.Button(view.Content.Object, "Last", () => clicks++).GetComponent<RectangleTransform>()!.Pin(new(0, 0), new(100, 30));
        // The wheel event has no position of its own, so the pointer is put over the area first.
        Point(50, 50);
        _world.Input.Add(new(WindowEventKind.MouseWheel) { Amount = new(0, -5) });
        _world.Step();
        Assert.Equal(new Vector2(0, 60), view.Offset);
        Click(50, 15);
        // With the offset at 0 the button lies at y from -60 to -30, so the same click no longer
        // finds it.
        view.Offset = new(0, 0);
        Click(50, 15);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Rectangles_follow_their_anchors_and_can_be_moved_by_hand()
    {
        var parent = new SceneObject("parent").AddComponent<RectangleTransform>(r => r.Size = new(100, 50));
        var child = new SceneObject("child", parent.Object).AddComponent<RectangleTransform>();
        child.Fill(left: 10, top: 5);
        Assert.Equal(new Vector2(90, 45), child.Size);
        parent.Size = new(200, 50);
        Assert.Equal(new Vector2(190, 45), child.Size);
        // The child reaches from -90 to 100 and from -25 to 20 around the parent's middle, so its
        // own middle is at (5, -2.5).
        Assert.Equal(new Vector3(5, -2.5f, 0), child.Transform.LocalPosition);
        child.Pin(new(1, 0), new(20, 10), new(-3, 2));
        // The lower right corner of the parent is (100, -25), and the offset (-3, 2) is added to
        // it.
        Assert.Equal(new Vector3(97, -23, 0), child.Transform.LocalPosition);
        // A move of the transform must flow back into the anchored position, -3 + 1 = -2. It then
        // survives the resize: 150 - 2 = 148.
        child.Transform.LocalPosition += Vector3.UnitX;
        Assert.Equal(new Vector2(-2, 2), child.AnchoredPosition);
        parent.Size = new(300, 50);
        Assert.Equal(new Vector3(148, -23, 0), child.Transform.LocalPosition);
    }
}
