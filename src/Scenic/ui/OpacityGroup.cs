namespace Scenic;

/// <summary>Fades everything on its object and below it, and can take it from the pointer's reach.</summary>
public sealed class OpacityGroup : Component
{
    public float Opacity { get; set; } = 1;

    public bool IsInteractive { get; set; } = true;
}
