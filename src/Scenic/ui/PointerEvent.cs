namespace Scenic;

/// <summary>What the pointer did on a canvas.</summary>
/// <param name="Canvas">The canvas under it.</param>
/// <param name="Position">In pixels from the lower left corner.</param>
/// <param name="Movement">Since the last frame, in the canvas's units.</param>
/// <param name="Wheel">In notches, for scroll events.</param>
/// <param name="Button">The mouse's button, for presses, clicks and drags.</param>
public readonly record struct PointerEvent(Canvas Canvas, Vector2 Position, Vector2 Movement = default, Vector2 Wheel = default, Key Button = Key.MouseLeft)
{
    /// <summary>Where the pointer is in an object's own space.</summary>
    public Vector2 In(Transform transform)
    {
        var local = transform.InversePoint(Canvas.ToWorld(Position));
        return new(local.X, local.Y);
    }
}

// Components that implement these hear of the pointer on their object and on everything below it that has none of their kind.

public interface IHoverable
{
    void OnPointerEnter(PointerEvent pointer);
    void OnPointerExit(PointerEvent pointer);
}

public interface IPressable
{
    void OnPointerDown(PointerEvent pointer);

    /// <summary>Told to whoever was pressed, wherever the pointer is then.</summary>
    void OnPointerUp(PointerEvent pointer);
}

public interface IClickable
{
    /// <summary>The button went down and up on the same thing.</summary>
    void OnClick(PointerEvent pointer);
}

public interface IDraggable
{
    void OnDragStart(PointerEvent pointer);
    void OnDrag(PointerEvent pointer);
    void OnDragEnd(PointerEvent pointer);
}

public interface IScrollable
{
    void OnScroll(PointerEvent pointer);
}

public interface ISubmittable
{
    /// <summary>The user confirmed the selected control with the keyboard.</summary>
    void OnSubmit();
}
