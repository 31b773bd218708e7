/*
 * Turns the input of a frame into calls on components. `Update` finds the object under the mouse,
 * then handles hovering, the wheel, the three buttons and at last the keys for the selected
 * control. `Tell` sends an event to the nearest object, from the target upwards, that has a
 * listener of its kind; the listeners that are on there hear it, and objects further up don't.
 * Mouse and keyboard share `Selected`, which controls also read to choose their colour.
 */
namespace Scenic;

/// <summary>Brings the mouse and the keyboard to the canvases: who is pointed at, pressed, dragged and selected.</summary>
public sealed class ScreenEvents
{
    private const float DragDistance = 5;

    private static readonly Key[] s_buttons = [Key.MouseLeft, Key.MouseRight, Key.MouseMiddle];

    private readonly World _world;
    private readonly List<Canvas> _canvases = [];
    private readonly List<Selectable> _controls = [];
    /// <summary>
    /// One place for each button, by its index in `s_buttons`, so the buttons are followed
    /// independently. It is null while no press is under way.
    /// </summary>
    private readonly Press?[] _presses = new Press?[s_buttons.Length];
    private SceneObject? _hovered;

    /// <summary>
    /// What a button went down on. `Dragged` stays null until the pointer has gone far enough, and
    /// once it is set the release ends a drag and is no click.
    /// </summary>
    private sealed class Press(SceneObject? target, Canvas canvas, Vector2 position)
    {
        public readonly SceneObject? Target = target;
        public readonly Canvas Canvas = canvas;
        public readonly Vector2 Position = position;
        public SceneObject? Dragged;
    }

    internal ScreenEvents(World world) => _world = world;

    /// <summary>The controls that are switched on, in the order in which they were.</summary>
    public IReadOnlyList<Selectable> Controls => _controls;

    /// <summary>The control that the keyboard speaks to.</summary>
    public Selectable? Selected
    {
        get => field.Alive();
        private set;
    }

    /// <summary>The pointer is on the interface, so that clicks aren't meant for what lies behind.</summary>
    public bool IsPointerOver { get; private set; }

    /// <summary>Makes a control the selected one, or none.</summary>
    public void Select(Selectable? control)
    {
        var before = Selected;
        if (before == control) return;
        // Must change before the two calls below: both repaint their control, and the colour
        // depends on `IsSelected`, which reads this property.
        Selected = control;
        before?.Deselect();
        control?.Select();
    }

    internal void Add(Canvas canvas) => _canvases.Add(canvas);

    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);

    internal void Add(Selectable control) => _controls.Add(control);

    internal void Remove(Selectable control) => _controls.Remove(control);

    internal void Update(Input input)
    {
        // `Find` falls back on the last canvas, so there has to be one. The keyboard isn't handled
        // either without a canvas.
        if (_canvases.Count == 0) return;
        // The highest `Order` comes first, so that canvas is asked first for what is under the
        // pointer.
        _canvases.Sort(static (a, b) => b.Order.CompareTo(a.Order));
        var (canvas, target) = Find(input.MousePosition);
        IsPointerOver = target != null;
        // The movement is turned into the canvas's units: 10 at a scale of 2 become 5.
        var pointer = new PointerEvent(canvas, input.MousePosition, input.MouseMovement / canvas.Scale, input.Wheel);

        // The nearest listener is compared, not the exact target, so moving from a button's
        // background to its label neither leaves nor enters the button.
        Hover(Nearest<IHoverable>(target), pointer);
        if (input.Wheel != Vector2.Zero) Tell<IScrollable>(target, pointer, static (listener, p) => listener.OnScroll(p));
        for (int i = 0; i < s_buttons.Length; i++) Follow(ref _presses[i], s_buttons[i], input, target, pointer);
        Navigate(input);
    }

    private (Canvas, SceneObject?) Find(Vector2 position)
    {
        foreach (var canvas in _canvases)
            if (canvas.Find(position) is { } found) return (canvas, found);
        return (_canvases[^1], null);
    }

    private void Hover(SceneObject? target, PointerEvent pointer)
    {
        if (_hovered == target) return;
        var left = _hovered;
        _hovered = target;
        Tell<IHoverable>(left, pointer, static (listener, p) => listener.OnPointerExit(p));
        Tell<IHoverable>(target, pointer, static (listener, p) => listener.OnPointerEnter(p));
    }

    private void Follow(ref Press? press, Key button, Input input, SceneObject? target, PointerEvent pointer)
    {
        pointer = pointer with { Button = button };
        if (input.WasPressed(button))
        {
            press = new Press(target, pointer.Canvas, input.MousePosition);
            // A press where no control is found passes null and so clears the selection.
            Select(Nearest<Selectable>(target)?.GetComponent<Selectable>());
            Tell<IPressable>(target, pointer, static (listener, p) => listener.OnPointerDown(p));
        }
        if (press == null) return;

        pointer = pointer with { Canvas = press.Canvas };
        var pressed = press.Target.Alive();
        if (press.Dragged != null)
        {
            if (input.MouseMovement != Vector2.Zero) Tell<IDraggable>(press.Dragged, pointer, static (listener, p) => listener.OnDrag(p));
        }
        else if (Vector2.Distance(press.Position, input.MousePosition) > DragDistance && Nearest<IDraggable>(pressed) is { } draggable)
        {
            press.Dragged = draggable;
            Tell<IDraggable>(draggable, pointer, static (listener, p) => listener.OnDragStart(p));
        }
        // The press above and the release below can both happen in one call, when the button is
        // already up again in the frame that reports it as pressed.
        if (input.IsDown(button)) return;

        Tell<IPressable>(pressed, pointer, static (listener, p) => listener.OnPointerUp(p));
        // A click needs press and release under the same clickable object, though not on the same
        // part: down on a button's label and up on its background counts. If a scroll view around
        // the button took up a drag meanwhile, the button isn't clicked.
        if (press.Dragged != null) Tell<IDraggable>(press.Dragged, pointer, static (listener, p) => listener.OnDragEnd(p));
        else if (Nearest<IClickable>(pressed) == Nearest<IClickable>(target)) Tell<IClickable>(pressed, pointer, static (listener, p) => listener.OnClick(p));
        press = null;
    }

    private void Navigate(Input input)
    {
        if (Selected is not { } selected) return;
        // Confirming comes before the question of `UsesArrows`, so it also reaches controls that
        // keep the arrow keys for themselves.
        if (input.WasPressed(Key.Enter) || input.WasPressed(Key.KeypadEnter)) Tell<ISubmittable>(selected.Object, default, static (listener, _) => listener.OnSubmit());
        else if (selected.UsesArrows) return;
        else if (input.WasTyped(Key.Up)) Move(selected.Up);
        else if (input.WasTyped(Key.Down)) Move(selected.Down);
        else if (input.WasTyped(Key.Left)) Move(selected.Left);
        else if (input.WasTyped(Key.Right)) Move(selected.Right);

        void Move(Selectable? next)
        {
            // A neighbour that is off or not interactable isn't skipped in favour of the one
            // behind it; the selection stays where it is.
            if (next is { IsOn: true, IsInteractable: true }) Select(next);
        }
    }

    /// <summary>The object itself or the nearest one above it where somebody listens.</summary>
    private static SceneObject? Nearest<T>(SceneObject? thing) where T : class
    {
        for (thing = thing.Alive(); thing != null; thing = thing.Parent)
            for (int i = 0; i < thing.Components.Count; i++)
                if (thing.Components[i] is { IsOn: true } and T) return thing;
        return null;
    }

    /// <summary>Tells everyone there who listens.</summary>
    private void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        if (Nearest<T>(target) is not { } thing) return;
        // Count and destruction are checked again at each step, because a listener may change the
        // object or destroy it, as a row of a drop-down does when it closes its list.
        for (int i = 0; i < thing.Components.Count && !thing.IsDestroyed; i++)
        {
            if (thing.Components[i] is not { IsOn: true } component || component is not T listener) continue;
            try
            {
                tell(listener, pointer);
            }
            catch (Exception exception)
            {
                // A listener that throws is reported with its component, and the next ones are
                // still told.
                _world.Report(exception, component);
            }
        }
    }
}
