/*
 * Poses a mesh on the GPU: a compute kernel reads the source's rest data, the bone matrices and
 * the shape weights, and writes into the vertex buffer of Mesh, the copy made in the constructor.
 * Take starts it, but only when Note finds that the pose differs from the last one. The sizes of
 * both arrays are set once, so a source for which Fits turns false needs a new SkinnedPose.
 */
namespace Scenic;

/// <summary>A copy of a mesh whose vertices follow bones and blend shapes.</summary>
internal sealed class SkinnedPose : IDisposable
{
    private readonly ComputeShader _skin = new("Skin");
    private readonly Mesh _source;
    private readonly int _version;
    private readonly Matrix4x4[] _bones;
    private readonly float[] _weights;
    private readonly StructuredBuffer _boneBuffer, _weightBuffer;
    private bool _isTaken;

    public SkinnedPose(Mesh source, int bones)
    {
        if (bones > 0 && source.BindPoses.Count != bones)
            throw new InvalidOperationException($"{source} was bound to {source.BindPoses.Count} bones, not to {bones}.");
        // Comes before Version is read and the copy is made, so that both take in the computed
        // normals.
        if (source.Normals.IsEmpty) source.ComputeNormals();
        _source = source;
        _version = source.Version;
        Mesh = source.Copy();
        _bones = new Matrix4x4[bones];
        _weights = new float[source.BlendShapes.Count];
        _boneBuffer = SkinBuffers.Make<Matrix4x4>(_bones);
        _weightBuffer = SkinBuffers.Make<float>(_weights);
    }

    public Mesh Mesh { get; }

    /// <summary>Whether this is still a copy of that mesh as it is now.</summary>
    public bool Fits(Mesh source, int bones) => _source == source && _version == source.Version && _bones.Length == bones;

    public void Take(Transform renderer, IReadOnlyList<Transform> bones, List<float> weights)
    {
        if (!Note(renderer, bones, weights)) return;
        var device = GraphicsDevice.Need("A skinned mesh");
        var skin = _source.SkinOn(device);
        _boneBuffer.Set<Matrix4x4>(_bones);
        _weightBuffer.Set<float>(_weights);

        var kernel = _skin.Kernels[0];
        kernel.Set("_Rest", skin.Rest);
        kernel.Set("_BoneWeights", skin.BoneWeights);
        kernel.Set("_Shapes", skin.Shapes);
        kernel.Set("_Posed", Mesh.BuffersOn(device).Vertices);
        kernel.Set("_Bones", _boneBuffer);
        kernel.Set("_ShapeWeights", _weightBuffer);
        kernel.Set("_VertexCount", Mesh.VertexCount);
        kernel.Set("_ShapeCount", _weights.Length);
        kernel.Set("_HasBones", _bones.Length > 0);
        // Rounds up to whole groups of 64: 64 vertices make 1 group, 65 make 2.
        kernel.Dispatch((Mesh.VertexCount + 63) / 64);
    }

    public void Dispose()
    {
        Mesh.Dispose();
        _boneBuffer.Dispose();
        _weightBuffer.Dispose();
    }

    // Keeps the new pose, and tells whether it is one.
    private bool Note(Transform renderer, IReadOnlyList<Transform> bones, List<float> weights)
    {
        // The arrays start as zeros, so without this a first pose with no bones and all weights 0
        // would count as unchanged and never reach the kernel.
        bool isNew = !_isTaken;
        _isTaken = true;
        var toRenderer = bones.Count > 0 ? renderer.WorldToLocal : default;
        for (int i = 0; i < _bones.Length; i++)
        {
            // Applied from left to right: bind pose, bone to world, world to renderer. The result
            // is relative to the renderer.
            var bone = _source.BindPoses[i] * bones[i].LocalToWorld * toRenderer;
            isNew |= bone != _bones[i];
            _bones[i] = bone;
        }
        for (int i = 0; i < _weights.Length; i++)
        {
            // Weights come in percent, so 50 becomes 0.5. Shapes beyond the end of the list get 0.
            float weight = i < weights.Count ? weights[i] / 100 : 0;
            isNew |= weight != _weights[i];
            _weights[i] = weight;
        }
        return isNew;
    }
}
