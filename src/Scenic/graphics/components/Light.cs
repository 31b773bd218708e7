namespace Scenic;

/// <summary>Light from far away, along the object's forward axis. The first four count; without any, a lamp above the left shoulder shines.</summary>
public sealed class Light : Component
{
    public Color Color { get; set; } = new(1, 0.97f, 0.92f);
    public float Intensity { get; set; } = 1;

    protected override void OnEnabled() => World.Lights.Add(this);

    protected override void OnDisabled() => World.Lights.Remove(this);
}
