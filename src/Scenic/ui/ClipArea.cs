namespace Scenic;

/// <summary>Shows what lies below its object only within its rectangle.</summary>
[Requires(typeof(RectangleTransform))]
public sealed class ClipArea : Component;
