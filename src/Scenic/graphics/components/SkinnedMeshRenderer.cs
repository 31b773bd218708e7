namespace Scenic;

/// <summary>Draws a mesh that bones and blend shapes deform. The GPU moves the vertices, once for each new pose.</summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    private readonly List<float> _weights = [];
    private SkinnedPose? _pose;

    /// <summary>The objects that the vertices follow, in the order in which the mesh's weights count them.</summary>
    public IReadOnlyList<Transform> Bones { get; set; } = [];

    /// <summary>The box around the bones, with room for the mesh on all sides.</summary>
    public override Bounds WorldBounds
    {
        get
        {
            var rest = base.WorldBounds;
            if (Bones.Count == 0) return rest;
            var box = new Bounds(Bones[0].Position, Vector3.Zero);
            foreach (var bone in Bones) box.Encapsulate(bone.Position);
            return box with { Size = box.Size + new Vector3(rest.Size.Length()) };
        }
    }

    /// <summary>From 0, not at all, to 100, fully.</summary>
    public float GetBlendWeight(int shape) => shape < _weights.Count ? _weights[shape] : 0;

    public void SetBlendWeight(int shape, float weight)
    {
        while (_weights.Count <= shape) _weights.Add(0);
        _weights[shape] = weight;
    }

    protected override void OnDestroyed() => _pose?.Dispose();

    private protected override PlacedBox BoxOf(Mesh mesh) => WorldBounds;

    private protected override Mesh? MeshToDraw()
    {
        if (Mesh == null || Mesh.BlendShapes.Count == 0 && Bones.Count == 0) return Mesh;
        if (_pose?.Fits(Mesh, Bones.Count) != true)
        {
            _pose?.Dispose();
            _pose = new SkinnedPose(Mesh, Bones.Count);
        }
        _pose.Take(Transform, Bones, _weights);
        return _pose.Mesh;
    }
}
