namespace Scenic;

/// <summary>A box that was turned and scaled: its middle, and the ways from there to three of its sides. Flat things have one of length zero.</summary>
public readonly record struct PlacedBox(Vector3 Center, Vector3 X, Vector3 Y, Vector3 Z)
{
    /// <summary>A box of an object's own space, in the world.</summary>
    public PlacedBox(Bounds box, in Matrix4x4 localToWorld) : this(
        Vector3.Transform(box.Center, localToWorld),
        new Vector3(localToWorld.M11, localToWorld.M12, localToWorld.M13) * box.Extents.X,
        new Vector3(localToWorld.M21, localToWorld.M22, localToWorld.M23) * box.Extents.Y,
        new Vector3(localToWorld.M31, localToWorld.M32, localToWorld.M33) * box.Extents.Z)
    {
    }

    public static implicit operator PlacedBox(Bounds box) => new(box, Matrix4x4.Identity);
}
