namespace Scenic;

/// <summary>Keyboard and mouse as they stand in this frame, and the named buttons and axes made of them.</summary>
public sealed class Input
{
    private const int Keys = 520;

    private readonly bool[] _down = new bool[Keys];
    private readonly int[] _pressed = new int[Keys], _typed = new int[Keys], _released = new int[Keys];
    private readonly List<WindowEvent> _events = [];
    private readonly KeyModifiers[] _with = new KeyModifiers[Keys];
    private readonly List<(Key Key, bool IsDown, KeyModifiers With, int Frame)> _late = [];
    private readonly Dictionary<string, Key[]> _buttons = [];
    private readonly Dictionary<string, Func<Input, float>> _axes = [];
    private int _frame = 1;
    private KeyModifiers _held;                               // as the events so far leave them

    /// <summary>Exactly those that are held.</summary>
    public KeyModifiers Modifiers =>
        (IsDown(Key.LeftShift) || IsDown(Key.RightShift) ? KeyModifiers.Shift : 0)
        | (IsDown(Key.LeftControl) || IsDown(Key.RightControl) ? KeyModifiers.Control : 0)
        | (IsDown(Key.LeftAlt) || IsDown(Key.RightAlt) ? KeyModifiers.Alt : 0)
        | (IsDown(Key.LeftCommand) || IsDown(Key.RightCommand) ? KeyModifiers.Command : 0);

    /// <summary>What was typed since the last frame, as the user's layout and input method give it.</summary>
    public string Text { get; private set; } = "";

    /// <summary>In pixels from the window's lower left corner.</summary>
    public Vector2 MousePosition { get; private set; }

    /// <summary>How far the mouse moved since the last frame, in pixels, y up.</summary>
    public Vector2 MouseMovement { get; private set; }

    /// <summary>How far the wheel turned since the last frame, in notches; y is positive away from the user.</summary>
    public Vector2 Wheel { get; private set; }

    public bool IsMouseInside { get; private set; }

    /// <summary>The files that were dropped on the window since the last frame.</summary>
    public IReadOnlyList<string> DroppedFiles => _dropped;

    private readonly List<string> _dropped = [];

    public bool IsDown(Key key) => _down[(int)key];

    /// <summary>Whether the key went down in this frame.</summary>
    public bool WasPressed(Key key) => _pressed[(int)key] == _frame;

    /// <summary>Whether the key went down in this frame together with just these modifiers.</summary>
    public bool WasPressed(Key key, KeyModifiers modifiers) => WasPressed(key) && ModifiersWith(key) == modifiers;

    /// <summary>The modifiers that were held when the key last went down or was repeated. Quick fingers may have let them go since.</summary>
    public KeyModifiers ModifiersWith(Key key) => _with[(int)key];

    /// <summary>Like <see cref="WasPressed(Key)"/>, and again whenever the system repeats a held key.</summary>
    public bool WasTyped(Key key) => _typed[(int)key] == _frame;

    public bool WasReleased(Key key) => _released[(int)key] == _frame;

    /// <summary>Names a button that any of these keys presses.</summary>
    public void NameButton(string name, params Key[] keys) => _buttons[name] = keys;

    /// <summary>Names an axis by what gives its value.</summary>
    public void NameAxis(string name, Func<Input, float> read) => _axes[name] = read;

    /// <summary>Names an axis that two keys push to 1 and -1.</summary>
    public void NameAxis(string name, Key positive, Key negative) =>
        NameAxis(name, input => (input.IsDown(positive) ? 1 : 0) - (input.IsDown(negative) ? 1 : 0));

    public bool IsDown(string button) => Array.Exists(KeysOf(button), IsDown);

    public bool WasPressed(string button) => Array.Exists(KeysOf(button), WasPressed);

    public bool WasReleased(string button) => Array.Exists(KeysOf(button), WasReleased);

    public float Axis(string name) => _axes.TryGetValue(name, out var read) ? read(this) : throw new ArgumentException($"There is no input axis '{name}'.");

    /// <summary>Adds an event to the next frame, as a window would.</summary>
    public void Add(WindowEvent happened) => _events.Add(happened);

    private Key[] KeysOf(string button) => _buttons.TryGetValue(button, out var keys) ? keys : throw new ArgumentException($"There is no input button '{button}'.");

    internal void MoveOn()
    {
        _frame++;
        Text = "";
        MouseMovement = Wheel = Vector2.Zero;
        _dropped.Clear();
        for (int i = 0; i < _late.Count;)
        {
            var (key, isDown, with, frame) = _late[i];
            if (frame > _frame)
            {
                i++;
                continue;
            }
            _late.RemoveAt(i);
            if (isDown) GoDown(key, with);
            else Release(key);
        }
        foreach (var happened in _events) Take(happened);
        _events.Clear();
    }

    private void Take(in WindowEvent happened)
    {
        switch (happened.Kind)
        {
            case WindowEventKind.KeyDown:
                _held |= ModifierOf(KeyOf(happened));
                Press(KeyOf(happened), happened.IsRepeat);
                break;
            case WindowEventKind.KeyUp:
                _held &= ~ModifierOf(KeyOf(happened));
                LetGo(KeyOf(happened));
                break;
            case WindowEventKind.Text:
                Text += happened.Text;
                break;
            case WindowEventKind.MouseDown:
                MousePosition = happened.Position;
                Press(Key.MouseLeft - 1 + happened.Button, false);
                break;
            case WindowEventKind.MouseUp:
                MousePosition = happened.Position;
                LetGo(Key.MouseLeft - 1 + happened.Button);
                break;
            case WindowEventKind.MouseMove:
                MousePosition = happened.Position;
                MouseMovement += happened.Amount;
                IsMouseInside = true;
                break;
            case WindowEventKind.MouseWheel:
                Wheel += happened.Amount;
                break;
            case WindowEventKind.MouseLeave:
                IsMouseInside = false;
                break;
            case WindowEventKind.FileDrop when happened.Text != null:
                _dropped.Add(happened.Text);
                break;
            case WindowEventKind.FocusLost:
                // What is let go in another window is never told here.
                _held = KeyModifiers.None;
                for (int key = 0; key < Keys; key++) LetGo((Key)key);
                break;
        }
    }

    private static KeyModifiers ModifierOf(Key key) => key switch
    {
        Key.LeftShift or Key.RightShift => KeyModifiers.Shift,
        Key.LeftControl or Key.RightControl => KeyModifiers.Control,
        Key.LeftAlt or Key.RightAlt => KeyModifiers.Alt,
        Key.LeftCommand or Key.RightCommand => KeyModifiers.Command,
        _ => KeyModifiers.None,
    };

    private static Key KeyOf(in WindowEvent happened) =>
        happened.KeyCharacter is >= 'a' and <= 'z' ? Key.A + (int)(happened.KeyCharacter - 'a') : (Key)happened.Key;

    private void Press(Key key, bool isRepeat)
    {
        if ((uint)key >= Keys) return;
        if (LastLate(key) is { } late)
        {
            if (!isRepeat) _late.Add((key, true, _held, late.Frame + 1));
            return;
        }
        GoDown(key, _held);
    }

    private void GoDown(Key key, KeyModifiers with)
    {
        _typed[(int)key] = _frame;
        _with[(int)key] = with;
        if (_down[(int)key]) return;
        _down[(int)key] = true;
        _pressed[(int)key] = _frame;
    }

    // A key that goes down and up between two frames is held through the next one, so that code which asks for held keys sees it too.
    // What it does meanwhile comes after that.
    private void LetGo(Key key)
    {
        if ((uint)key >= Keys) return;
        if (LastLate(key) is { } late)
        {
            if (late.IsDown) _late.Add((key, false, default, late.Frame + 2));
        }
        else if (_pressed[(int)key] == _frame) _late.Add((key, false, default, _frame + 2));
        else Release(key);
    }

    private (bool IsDown, int Frame)? LastLate(Key key)
    {
        for (int i = _late.Count - 1; i >= 0; i--)
            if (_late[i].Key == key) return (_late[i].IsDown, _late[i].Frame);
        return null;
    }

    private void Release(Key key)
    {
        if (!_down[(int)key]) return;
        _down[(int)key] = false;
        _released[(int)key] = _frame;
    }
}
