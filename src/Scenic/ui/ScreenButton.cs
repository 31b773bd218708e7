namespace Scenic;

/// <summary>Does something when it is clicked, or confirmed with the keyboard.</summary>
public sealed class ScreenButton : Selectable, IClickable, ISubmittable
{
    public event Action? Clicked;

    public void OnClick(PointerEvent pointer)
    {
        if (pointer.Button == Key.MouseLeft) OnSubmit();
    }

    public void OnSubmit()
    {
        if (IsInteractable) Clicked?.Invoke();
    }
}
