namespace Scenic;

/// <summary>Shows a part of something larger, moved with the wheel or by dragging.</summary>
[Requires(typeof(RectangleTransform)), Requires(typeof(ClipArea))]
public sealed class ScrollView : Component, IScrollable, IDraggable
{
    public float UnitsPerNotch { get; set; } = 40;

    /// <summary>What is moved, tied to the upper left corner.</summary>
    public RectangleTransform? Content { get; set; }

    /// <summary>How far the content is moved, from none to all that is hidden: x to the left, y up.</summary>
    public Vector2 Offset
    {
        get => Content is { } content ? new(-content.AnchoredPosition.X, content.AnchoredPosition.Y) : default;
        set
        {
            if (Content is not { } content) return;
            var hidden = Vector2.Max(content.Size - GetComponent<RectangleTransform>()!.Size, Vector2.Zero);
            value = Vector2.Clamp(value, Vector2.Zero, hidden);
            content.AnchoredPosition = new(-value.X, value.Y);
        }
    }

    public void OnScroll(PointerEvent pointer) => Offset -= pointer.Wheel * UnitsPerNotch;

    public void OnDragStart(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer) => Offset += new Vector2(-pointer.Movement.X, pointer.Movement.Y);

    public void OnDragEnd(PointerEvent pointer) { }
}
