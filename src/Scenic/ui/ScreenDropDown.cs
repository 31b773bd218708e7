/*
 * Builds its list of buttons on the canvas anew whenever it opens and destroys it when it closes,
 * so `_list` is what tells open from closed. A click and a confirmation both end in `OnSubmit`,
 * which opens or closes; each row's handler sets `Value`, closes the list and selects the
 * drop-down again. While the list is open, `OnFrame` watches for Escape and for the selection
 * going elsewhere. `Value` is clamped to the present options, so these must be set first.
 */
namespace Scenic;

/// <summary>Chooses one of several names from a list that opens below it.</summary>
public sealed class ScreenDropDown : Selectable, IClickable, ISubmittable
{
    private const int MostShown = 8;

    // The list stands out from the controls that it covers, and its rows only from the list when they are pointed at.
    private static readonly Color s_back = new Color32(52, 69, 81), s_edge = new Color32(120, 146, 162), s_chosen = new Color32(64, 214, 192);
    private static readonly ControlColors s_rows = new(Color.Clear, new Color32(74, 98, 113), new Color32(30, 176, 156), new Color32(74, 98, 113), Color.Clear);

    private SceneObject? _list;
    private int _value;

    public event Action<int>? Changed;

    public IReadOnlyList<string> Options { get; private set; } = [];

    /// <summary>Shows the name that is chosen.</summary>
    public TextRenderer? Label { get; set; }

    /// <summary>The place of the chosen name; -1 when there is none to choose.</summary>
    public int Value
    {
        get => _value;
        set
        {
            // With three options the limits are 0 and 2, so 5 becomes 2 and -1 becomes 0. With
            // none both limits are -1, and so is the value.
            value = Math.Clamp(value, Math.Min(0, Options.Count - 1), Options.Count - 1);
            bool changed = _value != value;
            _value = value;
            // Written even when the number stays the same, because `SetOptions` may have put
            // another name in its place.
            if (Label != null) Label.Text = value >= 0 ? Options[value] : "";
            if (changed) Changed?.Invoke(value);
        }
    }

    public bool IsOpen => _list.Alive() != null;

    public void SetOptions(params IReadOnlyList<string> options)
    {
        Options = options;
        Value = _value;
    }

    public void OnClick(PointerEvent pointer)
    {
        if (pointer.Button == Key.MouseLeft) OnSubmit();
    }

    public void OnSubmit()
    {
        if (IsOpen) Close();
        else if (IsInteractable && Options.Count > 0) Open();
    }

    protected internal override void OnFrame()
    {
        if (!IsOpen) return;
        var selected = World.Screen.Selected;
        // The rows are selected themselves while the arrow keys walk through them, so a selection
        // within the list keeps it open. A press on no control selects nothing, which closes it
        // too.
        if (World.Input.WasPressed(Key.Escape) || (selected != this && !IsWithinList(selected?.Object))) Close();
    }

    protected override void OnDisabled()
    {
        // The list hangs on the canvas and not under this object, so it has to be closed
        // explicitly.
        Close();
        base.OnDisabled();
    }

    private bool IsWithinList(SceneObject? thing)
    {
        for (; thing != null; thing = thing.Parent)
            if (thing == _list) return true;
        return false;
    }

    private void Open()
    {
        var own = GetComponent<RectangleTransform>()!;
        float row = own.Size.Y;
        // On the canvas itself the list covers everything that was there before.
        var canvas = Object.GetComponentInParent<Canvas>()!.Object;
        var view = ScreenKit.Panel(canvas, "List");
        view.GetComponent<SpriteRenderer>()!.Color = s_back;
        _list = view.Object;
        // Ten options with rows 30 high give a view of 240 over a content of 300, which leaves 60
        // to scroll.
        view.Pin(new(0.5f, 0.5f), new(own.Size.X, row * Math.Min(Options.Count, MostShown)));
        // Must follow `Pin`, which sets the pivot as well. From here on the position is that of
        // the middle of the upper edge.
        view.Pivot = new(0.5f, 1);
        view.Transform.Position = Transform.Point(new(own.Rect.Center.X, own.Rect.Y - 2, 0));

        var content = ScreenKit.Rectangle(_list, "Content").Pin(new(0, 1), new(own.Size.X, row * Options.Count));
        _list.AddComponent<ScrollView>().Content = content;
        Selectable? above = null;
        for (int i = 0; i < Options.Count; i++)
        {
            // The handler needs a copy of its own: all closures would share `i`, which equals
            // `Options.Count` once the loop is over.
            int choice = i;
            var button = ScreenKit.Button(content.Object, Options[i], () =>
            {
                Value = choice;
                Close();
                World.Screen.Select(this);
            });
            button.GetComponent<RectangleTransform>()!.Pin(new(0, 1), new(own.Size.X, row), new(0, -row * i));
            button.Colors = s_rows;
            var name = button.Object.GetComponentInChildren<TextRenderer>()!;
            name.Style = name.Style with { Horizontal = HorizontalAlignment.Left };
            name.Rectangle.Fill(10, 0, 10);
            if (i == _value)
            {
                name.Color = s_chosen;
                World.Screen.Select(button);
            }
            if (above != null) (above.Down, button.Up) = (button, above);
            above = button;
        }
        var edge = ScreenKit.Image(_list, "Edge", Sprites.Frame(8), s_edge);
        // The frame covers the whole list and is added after the rows, so it must not take the
        // pointer from them.
        edge.IsTarget = false;
        edge.GetComponent<RectangleTransform>()!.Fill();
    }

    private void Close()
    {
        _list.Alive()?.Destroy();
        _list = null;
    }
}
