namespace Scenic;

public sealed partial class World
{
    /// <summary>The headset in use; none on the desktop.</summary>
    public IHeadset? Headset { get; set; }
}
