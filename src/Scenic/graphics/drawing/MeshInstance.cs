using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>One of the many copies of a mesh that a single call draws. Shaders find it as <c>OBJECT</c>.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshInstance(in Matrix4x4 localToWorld, Color color)
{
    public Matrix4x4 LocalToWorld = localToWorld;

    /// <summary>Multiplies what the material and the vertices say.</summary>
    public Color Color = color;

    /// <summary>The part of the texture that the mesh shows: its size in x and y, its lower left corner in z and w.</summary>
    public Vector4 TexturePlace = new(1, 1, 0, 0);
}
