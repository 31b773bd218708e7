/*
 * Flips its value on a left click or a confirmation while it is interactable, and raises `Changed`
 * only when the value is new.
 */
namespace Scenic;

/// <summary>A switch with a mark that shows while it is on.</summary>
public sealed class ScreenToggle : Selectable, IClickable, ISubmittable
{
    private bool _value;

    public event Action<bool>? Changed;

    public SceneObject? Mark { get; set; }

    public bool Value
    {
        get => _value;
        set
        {
            // Comes before the comparison, so that a newly assigned mark can be hidden by setting
            // false again.
            Mark?.SetActive(value);
            if (_value == value) return;
            _value = value;
            Changed?.Invoke(value);
        }
    }

    public void OnClick(PointerEvent pointer)
    {
        if (pointer.Button == Key.MouseLeft) OnSubmit();
    }

    public void OnSubmit()
    {
        if (IsInteractable) Value = !Value;
    }
}
