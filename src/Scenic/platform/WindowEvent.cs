namespace Scenic;

public enum WindowEventKind
{
    KeyDown, KeyUp, Text,
    MouseMove, MouseDown, MouseUp, MouseWheel, MouseLeave,
    FileDrop,
    FocusGained, FocusLost, Paused, Resumed, LowMemory, CloseAsked,
}

/// <summary>What the system told a window, as it came. Which fields are set depends on the kind.</summary>
public readonly record struct WindowEvent(WindowEventKind Kind)
{
    /// <summary>The key's place on the keyboard, whatever is printed on it: its USB HID usage number ("A" on an American keyboard is 4).</summary>
    public int Key { get; init; }

    /// <summary>The character that the key gives without modifiers in the user's layout; above 0x40000000 for keys without one.</summary>
    public uint KeyCharacter { get; init; }

    /// <summary>The key was down before; the system repeats it.</summary>
    public bool IsRepeat { get; init; }

    /// <summary>1 left, 2 middle, 3 right, 4 and 5 at the side.</summary>
    public int Button { get; init; }

    /// <summary>The mouse in pixels from the lower left corner.</summary>
    public Vector2 Position { get; init; }

    /// <summary>How far the mouse moved in pixels, y up, or the wheel turned in notches, y away from the user.</summary>
    public Vector2 Amount { get; init; }

    /// <summary>The text typed, or the path of the dropped file.</summary>
    public string? Text { get; init; }
}
