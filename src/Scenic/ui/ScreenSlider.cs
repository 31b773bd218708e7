/*
 * Turns the pointer's place along its own rectangle into a number between two limits. Press, drag
 * start and drag all go through `Follow`, which sets `Value`; the setter rounds, clamps, moves
 * knob and fill with `Show`, and raises `Changed` for a new number. Set the limits before the
 * value, as only its setter applies them.
 */
namespace Scenic;

/// <summary>Chooses a number by a knob on a track, from left to right.</summary>
public sealed class ScreenSlider : Selectable, IDraggable
{
    private float _value;

    public event Action<float>? Changed;

    public float Minimum { get; set; }
    public float Maximum { get; set; } = 1;
    public bool IsWhole { get; set; }

    /// <summary>Stands where the value is; its parent is the track.</summary>
    public RectangleTransform? Knob { get; set; }

    /// <summary>Reaches from the track's beginning to the value.</summary>
    public RectangleTransform? Fill { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            // The upper limit is raised to `Minimum` if it lies below, because `Math.Clamp` throws
            // when its limits are reversed.
            value = Math.Clamp(IsWhole ? MathF.Round(value) : value, Minimum, MathF.Max(Maximum, Minimum));
            bool changed = _value != value;
            _value = value;
            Show();
            if (changed) Changed?.Invoke(value);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnDragStart(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnDragEnd(PointerEvent pointer) { }

    private void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || pointer.Button != Key.MouseLeft) return;
        var track = GetComponent<RectangleTransform>()!.Rect;
        // With limits 0 and 10 and a rectangle from -100 to 100, a pointer at 50 gives 0.75 and so
        // 7.5.
        Value = float.Lerp(Minimum, Maximum, Math.Clamp((pointer.In(Transform).X - track.X) / MathF.Max(track.Width, 1e-6f), 0, 1));
    }

    private void Show()
    {
        float part = Maximum > Minimum ? (_value - Minimum) / (Maximum - Minimum) : 0;
        if (Knob != null) (Knob.AnchorMin, Knob.AnchorMax) = (new(part, 0.5f), new(part, 0.5f));
        if (Fill != null) Fill.AnchorMax = new(part, Fill.AnchorMax.Y);
    }
}
