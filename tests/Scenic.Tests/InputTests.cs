/*
 * Feeds window events into a world's input by hand and checks what it reports frame by frame.
 * Events added with `Input.Add` are queued, and a test reads the outcome after `_world.Step()`,
 * which makes one frame. `Next` joins the step and the three questions about one key, so a row of
 * `Next` calls reads as a row of frames. xunit builds a new instance for each test, so no key
 * state carries over from one to the next.
 */
namespace Scenic.Tests;

public sealed class InputTests
{
    private readonly World _world = new();

    private Input Input => _world.Input;

    /// <summary>
    /// The character stands for the letter printed on the key. It stays '\0' where a test looks at
    /// the place of the key alone, and is given where the letter matters.
    /// </summary>
    private static WindowEvent Key(WindowEventKind kind, Key key, char character = '\0') => new(kind) { Key = (int)key, KeyCharacter = character };

    /// <summary>
    /// Moves time on by one frame before it answers, so calling it twice gives two different
    /// frames. Code that wants a second look at the same frame must ask `Input` directly.
    /// </summary>
    private (bool Pressed, bool Down, bool Released) Next(Key key)
    {
        _world.Step();
        return (Input.WasPressed(key), Input.IsDown(key), Input.WasReleased(key));
    }

    [Fact]
    public void A_held_key_is_pressed_once_then_down_then_released()
    {
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Space));
        Assert.Equal((true, true, false), Next(Scenic.Key.Space));
        // A repeat sent by the system while the key is held counts as typed but not as a new
        // press.
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Space) with { IsRepeat = true });
        Assert.Equal((false, true, false), Next(Scenic.Key.Space));
        Assert.True(Input.WasTyped(Scenic.Key.Space));
        Input.Add(Key(WindowEventKind.KeyUp, Scenic.Key.Space));
        Assert.Equal((false, false, true), Next(Scenic.Key.Space));
    }

    [Fact]
    public void A_key_hit_between_two_frames_is_pressed_in_one_and_held_in_the_next()
    {
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Space));
        // Both events wait for the same step, yet the release may not swallow the press. They are
        // spread out as pressed, held, then released over three frames.
        Input.Add(Key(WindowEventKind.KeyUp, Scenic.Key.Space));
        Assert.Equal((true, true, false), Next(Scenic.Key.Space));
        Assert.Equal((false, true, false), Next(Scenic.Key.Space));
        Assert.Equal((false, false, true), Next(Scenic.Key.Space));
    }

    [Fact]
    public void Keys_hit_faster_than_frames_come_are_all_told_one_after_the_other()
    {
        for (int i = 0; i < 2; i++)
        {
            Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Space));
            Input.Add(Key(WindowEventKind.KeyUp, Scenic.Key.Space));
        }
        // A third press without a release, so the key must end up down: 3 presses, 2 releases. Ten
        // frames leave room for the whole queue to be played out.
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Space));
        int presses = 0, releases = 0;
        for (int i = 0; i < 10; i++)
        {
            var (pressed, _, released) = Next(Scenic.Key.Space);
            presses += pressed ? 1 : 0;
            releases += released ? 1 : 0;
        }
        Assert.Equal((3, 2, true), (presses, releases, Input.IsDown(Scenic.Key.Space)));
    }

    [Fact]
    public void Shortcuts_follow_the_printed_letter_and_want_just_their_modifiers()
    {
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.LeftControl));
        // The key in the place of Y prints a z here, so it must answer to `Key.Z`. Control alone
        // is held, which is why asking for Control with Shift, or for no modifier, has to fail.
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Y, 'z'));                     // a German keyboard
        _world.Step();
        Assert.True(Input.WasPressed(Scenic.Key.Z, KeyModifiers.Control));
        Assert.False(Input.WasPressed(Scenic.Key.Z, KeyModifiers.Control | KeyModifiers.Shift));
        Assert.False(Input.WasPressed(Scenic.Key.Z, KeyModifiers.None));
    }

    [Fact]
    public void A_shortcut_hit_faster_than_frames_come_keeps_its_modifiers()
    {
        // Queues Shift down, Left down, Shift up, Left up, and then the same with Control, before
        // the first step. Read after the whole queue, no modifier would be held any more, so each
        // press of Left must be met with the modifiers of its own moment.
        for (int i = 0; i < 2; i++)
            foreach (var kind in (ReadOnlySpan<WindowEventKind>)[WindowEventKind.KeyDown, WindowEventKind.KeyUp])
            {
                Input.Add(Key(kind, i == 0 ? Scenic.Key.LeftShift : Scenic.Key.LeftControl));
                Input.Add(Key(kind, Scenic.Key.Left));
            }
        var heard = new List<KeyModifiers>();
        for (int i = 0; i < 8; i++)
            if (Next(Scenic.Key.Left).Pressed) heard.Add(Input.ModifiersWith(Scenic.Key.Left));
        Assert.Equal([KeyModifiers.Shift, KeyModifiers.Control], heard);
    }

    [Fact]
    public void Losing_the_focus_lets_all_keys_go()
    {
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.W, 'w'));
        _world.Step();
        // No key-up is sent for W. The loss of focus alone has to release it, or the key would
        // stay down.
        Input.Add(new(WindowEventKind.FocusLost));
        _world.Step();
        Assert.False(Input.IsDown(Scenic.Key.W));
    }

    [Fact]
    public void Named_buttons_and_axes_read_their_keys_and_the_mouse()
    {
        Input.NameButton("Grab", Scenic.Key.G, Scenic.Key.MouseRight);
        Input.NameAxis("Walk", Scenic.Key.W, Scenic.Key.S);
        Input.NameAxis("Mouse X", input => input.MouseMovement.X);
        Input.Add(new(WindowEventKind.MouseDown) { Button = 3, Position = new(5, 6) });
        // The movements of one frame add up, 2 + 3 = 5, while the position is the last one told.
        // Button 3 is read as `MouseRight`, and S is the negative key of "Walk", hence -1.
        Input.Add(new(WindowEventKind.MouseMove) { Amount = new(2, 0), Position = new(7, 6) });
        Input.Add(new(WindowEventKind.MouseMove) { Amount = new(3, 0), Position = new(10, 6) });
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.S, 's'));
        _world.Step();
        Assert.True(Input.WasPressed("Grab"));
        Assert.Equal((-1, 5, new Vector2(10, 6)), (Input.Axis("Walk"), Input.Axis("Mouse X"), Input.MousePosition));
        // A frame without mouse events must bring the movement back to 0 instead of keeping the
        // last sum.
        _world.Step();
        Assert.Equal(0, Input.Axis("Mouse X"));
        Assert.Throws<ArgumentException>(() => Input.Axis("Unknown"));
    }

    [Fact]
    public void Keys_move_the_simulated_headset()
    {
        var headset = new SimulatedHeadset();
        _world.Headset = headset;
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.Digit1));
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.W, 'w'));
        Input.Add(Key(WindowEventKind.KeyDown, Scenic.Key.T, 't'));
        _world.Step();
        // Taken after the step but before `FollowKeys`, so the last check shows that W went to the
        // hand and left the head where it was. With Digit1 held, W moves the left hand to 1 along
        // Z and T pulls its trigger.
        var head = _world.Headset.Head;
        headset.FollowKeys(Input, 1);
        Assert.Equal(1, _world.Headset.Hand(HandSide.Left).Pose.Position.Z, 3);
        Assert.Equal(HandButtons.Trigger, _world.Headset.Hand(HandSide.Left).Pressed);
        Assert.Equal(head, _world.Headset.Head);
    }
}
