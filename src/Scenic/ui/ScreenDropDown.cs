namespace Scenic;

/// <summary>Chooses one of several names from a list that opens below it.</summary>
public sealed class ScreenDropDown : Selectable, IClickable, ISubmittable
{
    private const int MostShown = 8;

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
            value = Math.Clamp(value, Math.Min(0, Options.Count - 1), Options.Count - 1);
            bool changed = _value != value;
            _value = value;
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

    protected override void OnDeselect()
    {
        // A press on the list itself selects one of its buttons, whose click comes first.
        if (IsOpen && World.Screen.Selected is { } next && IsWithinList(next.Object)) return;
        Close();
    }

    protected override void OnDisabled()
    {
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
        _list = view.Object;
        view.Pin(new(0.5f, 0.5f), new(own.Size.X, row * Math.Min(Options.Count, MostShown)));
        view.Pivot = new(0.5f, 1);
        view.Transform.Position = Transform.Point(new(own.Rect.Center.X, own.Rect.Y - 2, 0));

        var content = ScreenKit.Rectangle(_list, "Content").Pin(new(0, 1), new(own.Size.X, row * Options.Count));
        _list.AddComponent<ScrollView>().Content = content;
        for (int i = 0; i < Options.Count; i++)
        {
            int choice = i;
            var button = ScreenKit.Button(content.Object, Options[i], () =>
            {
                Value = choice;
                Close();
            });
            button.GetComponent<RectangleTransform>()!.Pin(new(0, 1), new(own.Size.X, row), new(0, -row * i));
        }
    }

    private void Close()
    {
        _list.Alive()?.Destroy();
        _list = null;
    }
}
