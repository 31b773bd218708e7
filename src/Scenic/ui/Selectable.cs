/*
 * Keeps the state of a control and colours its background by it. Pointer events, `Colors`,
 * `IsInteractable` and changes of the selection all end in `Paint`, which picks one colour from
 * the present state. Whether it is selected isn't stored here but in `World.Screen`, with which
 * the control registers while it is enabled. Overrides of the pointer and enabling methods must
 * call the base to keep this going.
 */
namespace Scenic;

/// <summary>The colours of a control in its states.</summary>
public readonly record struct ControlColors(Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled)
{
    public static readonly ControlColors Standard = new(
        new Color32(46, 62, 73), new Color32(58, 78, 91), new Color32(30, 176, 156), new Color32(52, 92, 104), new Color32(46, 62, 73));
}

/// <summary>A control that the pointer highlights and presses and the keyboard can select. The arrow keys lead to its neighbours.</summary>
[Requires(typeof(RectangleTransform))]
public class Selectable : Component, IHoverable, IPressable
{
    private const float DisabledOpacity = 0.45f;

    private bool _isHovered, _isPressed, _isInteractable = true;
    private ControlColors _colors = ControlColors.Standard;

    /// <summary>What takes the colour of the control's state.</summary>
    public SpriteRenderer? Background { get; set; }

    public ControlColors Colors
    {
        get => _colors;
        set
        {
            _colors = value;
            Paint();
        }
    }

    public Selectable? Up { get; set; }
    public Selectable? Down { get; set; }
    public Selectable? Left { get; set; }
    public Selectable? Right { get; set; }

    public bool IsInteractable
    {
        get => _isInteractable;
        set
        {
            _isInteractable = value;
            // The group is optional; without one on this object only the colour shows that the
            // control is disabled.
            if (GetComponent<OpacityGroup>() is { } group) group.Opacity = value ? 1 : DisabledOpacity;
            Paint();
        }
    }

    public bool IsSelected => World.Screen.Selected == this;

    /// <summary>Whether the arrow keys mean something to the control itself, and don't lead away from it.</summary>
    protected internal virtual bool UsesArrows => false;

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        _isHovered = true;
        Paint();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        _isHovered = false;
        Paint();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        _isPressed = pointer.Button == Key.MouseLeft;
        Paint();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        _isPressed = false;
        Paint();
    }

    protected override void OnEnabled()
    {
        World.Screen.Add(this);
        Paint();
    }

    protected override void OnDisabled()
    {
        World.Screen.Remove(this);
        // Cleared before the selection is given up, since that repaints the control and would
        // otherwise show it as pressed or hovered.
        _isHovered = _isPressed = false;
        if (IsSelected) World.Screen.Select(null);
    }

    protected virtual void OnSelect() { }

    protected virtual void OnDeselect() { }

    /// <summary>
    /// Called by `ScreenEvents.Select` once `Selected` names this control. It only repaints and
    /// notifies; calling it alone selects nothing.
    /// </summary>
    internal void Select()
    {
        Paint();
        OnSelect();
    }

    internal void Deselect()
    {
        Paint();
        OnDeselect();
    }

    private void Paint()
    {
        if (Background.Alive() is not { } background || IsDestroyed) return;
        // The first state that applies wins: disabled, pressed, hovered, then selected. A selected
        // control under the pointer therefore shows `Highlighted`.
        background.Color = !_isInteractable ? Colors.Disabled : _isPressed ? Colors.Pressed : _isHovered ? Colors.Highlighted : IsSelected ? Colors.Selected : Colors.Normal;
    }
}
