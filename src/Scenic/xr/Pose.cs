namespace Scenic;

/// <summary>A place and a turn, in the tracking space: metres from the middle of the user's floor.</summary>
public readonly record struct Pose(Vector3 Position, Quaternion Rotation)
{
    public static readonly Pose Identity = new(Vector3.Zero, Quaternion.Identity);
}
