namespace Scenic;

/// <summary>A shape that rays and overlap tests find.</summary>
public abstract class Collider : Component;
