namespace Scenic;

/// <summary>A mesh as it stands at rest, and what moves its vertices, on the GPU. All renderers of the mesh share it.</summary>
internal sealed unsafe class SkinBuffers : IDisposable
{
    public SkinBuffers(GraphicsDevice device, Mesh mesh)
    {
        Device = device;
        int vertices = mesh.VertexCount;
        if (mesh.BoneWeights.Count != 0 && mesh.BoneWeights.Count != vertices)
            throw new InvalidOperationException($"{mesh} has {vertices} vertices, but bone weights for {mesh.BoneWeights.Count}.");

        Rest = Make<Vector3>([.. mesh.Positions, .. mesh.Normals]);
        BoneWeights = Make<BoneWeight>([.. mesh.BoneWeights]);
        Shapes = Make<Vector3>([.. mesh.BlendShapes.SelectMany(shape => shape.Positions.Concat(shape.Normals))]);
    }

    public GraphicsDevice Device { get; }
    public StructuredBuffer Rest { get; }
    public StructuredBuffer BoneWeights { get; }
    public StructuredBuffer Shapes { get; }

    public void Dispose()
    {
        Rest.Dispose();
        BoneWeights.Dispose();
        Shapes.Dispose();
    }

    // One record at least, since no buffer can be empty.
    public static StructuredBuffer Make<T>(ReadOnlySpan<T> records) where T : unmanaged
    {
        var buffer = new StructuredBuffer(Math.Max(records.Length, 1), sizeof(T));
        buffer.Set(records);
        return buffer;
    }
}
