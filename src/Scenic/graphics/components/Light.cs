namespace Scenic;

/// <summary>Light from far away, along the object's forward axis. The first four count; without any, a lamp above the left shoulder shines.</summary>
public sealed class Light : Component
{
    internal static readonly Color DefaultColor = new(0.84f, 0.82f, 0.78f);

    public Color Color { get; set; } = DefaultColor;
    public float Intensity { get; set; } = 1;

    protected override void OnEnabled() => World.Lights.Add(this);

    protected override void OnDisabled() => World.Lights.Remove(this);
}
