namespace Scenic;

/// <summary>What the indices of a mesh join.</summary>
public enum Topology { Triangles, Lines, Points }

/// <summary>
/// Triangles or lines in an object's own space. It lives in memory, can be made on any thread and in a world without graphics;
/// the GPU gets a copy when it is drawn. A triangle shows its front to whoever sees its corners run clockwise.
/// </summary>
public sealed class Mesh : IDisposable
{
    private readonly List<SubMesh> _subMeshes = [];
    private Vector3[] _positions = [], _normals = [];
    private Vector2[] _uv0 = [], _uv1 = [];
    private Color32[] _colors = [];
    private Bounds? _bounds;
    private MeshBuffers? _buffers;
    private SkinBuffers? _skin;

    private readonly record struct SubMesh(Topology Topology, int[] Indices);

    public string Name { get; set; } = "";
    public int VertexCount => _positions.Length;
    public ReadOnlySpan<Vector3> Positions => _positions;

    /// <summary>Empty, or one for each vertex; so are the other channels.</summary>
    public ReadOnlySpan<Vector3> Normals => _normals;

    public ReadOnlySpan<Vector2> Uv0 => _uv0;
    public ReadOnlySpan<Vector2> Uv1 => _uv1;
    public ReadOnlySpan<Color32> Colors => _colors;
    public int SubMeshCount => _subMeshes.Count;

    /// <summary>The box that cameras cull by. It follows the positions until it is set by hand; new positions bring it back.</summary>
    public Bounds Bounds
    {
        get => _bounds ??= Bounds.Around(_positions);
        set => _bounds = value;
    }

    /// <summary>Shapes that a <see cref="SkinnedMeshRenderer"/> blends in.</summary>
    public IReadOnlyList<BlendShape> BlendShapes { get; init; } = [];

    /// <summary>The bones that move each vertex; empty for a stiff mesh.</summary>
    public IReadOnlyList<BoneWeight> BoneWeights { get; init; } = [];

    /// <summary>For each bone, the way from the mesh's space to the bone's, as they stood when the mesh was bound.</summary>
    public IReadOnlyList<Matrix4x4> BindPoses { get; init; } = [];

    /// <summary>What renderers draw instead where the mesh is small on the screen.</summary>
    internal Mesh? Coarse { get; init; }

    internal int Id { get; } = SceneObject.NextId();

    /// <summary>Moves on with every change.</summary>
    internal int Version { get; private set; }

    /// <summary>What the buffers on the GPU don't know yet.</summary>
    internal MeshChannels Changed { get; private set; } = MeshChannels.All;

    /// <summary>Sets the vertices. When their number changes, the other channels are dropped.</summary>
    public void SetPositions(ReadOnlySpan<Vector3> positions)
    {
        if (positions.Length != _positions.Length)
        {
            (_normals, _uv0, _uv1, _colors) = ([], [], [], []);
            Mark(MeshChannels.All);
        }
        Put(ref _positions, positions, MeshChannels.Positions);
        _bounds = null;
    }

    public void SetNormals(ReadOnlySpan<Vector3> normals) => Put(ref _normals, normals, MeshChannels.Normals);

    public void SetUv0(ReadOnlySpan<Vector2> uvs) => Put(ref _uv0, uvs, MeshChannels.Uv0);

    public void SetUv1(ReadOnlySpan<Vector2> uvs) => Put(ref _uv1, uvs, MeshChannels.Uv1);

    public void SetColors(ReadOnlySpan<Color32> colors) => Put(ref _colors, colors, MeshChannels.Colors);

    /// <summary>Gives every vertex the same colour.</summary>
    public void SetColor(Color32 color)
    {
        if (_colors.Length != VertexCount) _colors = new Color32[VertexCount];
        _colors.AsSpan().Fill(color);
        Mark(MeshChannels.Colors);
    }

    public void SetTriangles(ReadOnlySpan<int> indices, int subMesh = 0) => SetIndices(Topology.Triangles, indices, subMesh);

    /// <summary>Sets a part of the mesh, which a renderer draws with a material of its own. Parts are added one after the other.</summary>
    public void SetIndices(Topology topology, ReadOnlySpan<int> indices, int subMesh = 0)
    {
        if (subMesh == _subMeshes.Count) _subMeshes.Add(default);
        _subMeshes[subMesh] = new(topology, indices.ToArray());
        Mark(MeshChannels.Indices);
    }

    public Topology TopologyOf(int subMesh) => _subMeshes[subMesh].Topology;

    public ReadOnlySpan<int> IndicesOf(int subMesh) => _subMeshes[subMesh].Indices;

    /// <summary>Where the part's indices begin among those of the whole mesh, as indirect draws want to know.</summary>
    public int FirstIndexOf(int subMesh)
    {
        int first = 0;
        for (int i = 0; i < subMesh; i++) first += _subMeshes[i].Indices.Length;
        return first;
    }

    /// <summary>Makes each normal the mean of the triangles around its vertex, larger ones counting more.</summary>
    public void ComputeNormals()
    {
        var normals = new Vector3[VertexCount];
        foreach (var (topology, indices) in _subMeshes)
        {
            if (topology != Topology.Triangles) continue;
            for (int i = 0; i + 2 < indices.Length; i += 3)
            {
                int a = indices[i], b = indices[i + 1], c = indices[i + 2];
                var normal = Vector3.Cross(_positions[b] - _positions[a], _positions[c] - _positions[a]);
                normals[a] += normal;
                normals[b] += normal;
                normals[c] += normal;
            }
        }
        foreach (ref var normal in normals.AsSpan())
            if (normal != Vector3.Zero) normal = Vector3.Normalize(normal);
        SetNormals(normals);
    }

    /// <summary>An independent copy.</summary>
    public Mesh Copy()
    {
        var copy = new Mesh { Name = Name, BlendShapes = BlendShapes, BoneWeights = BoneWeights, BindPoses = BindPoses };
        copy.SetPositions(_positions);
        copy.SetNormals(_normals);
        copy.SetUv0(_uv0);
        copy.SetUv1(_uv1);
        copy.SetColors(_colors);
        copy._subMeshes.AddRange(_subMeshes);
        copy._bounds = _bounds;
        return copy;
    }

    public void Clear()
    {
        SetPositions([]);
        _subMeshes.Clear();
        Mark(MeshChannels.All);
    }

    /// <summary>Frees the copy on the GPU; drawing the mesh again makes a new one.</summary>
    public void Dispose()
    {
        _buffers?.Dispose();
        _buffers = null;
        Mark(MeshChannels.All);
    }

    internal SkinBuffers SkinOn(GraphicsDevice device)
    {
        if (_skin?.Device == device) return _skin;
        _skin?.Dispose();
        return _skin = new SkinBuffers(device, this);
    }

    public override string ToString() => Name.Length > 0 ? Name : $"Mesh {Id}";

    internal MeshBuffers BuffersOn(GraphicsDevice device)
    {
        if (_buffers?.Device != device)
        {
            Dispose();
            _buffers = new MeshBuffers(device);
        }
        if (Changed != MeshChannels.None)
        {
            _buffers!.Update(this);
            Changed = MeshChannels.None;
        }
        return _buffers!;
    }

    private void Put<T>(ref T[] channel, ReadOnlySpan<T> values, MeshChannels which) where T : unmanaged
    {
        if (which != MeshChannels.Positions && values.Length != 0 && values.Length != VertexCount)
            throw new ArgumentException($"{this} has {VertexCount} vertices, not {values.Length} {which}.");
        if (channel.Length == values.Length) values.CopyTo(channel);
        else channel = values.ToArray();
        Mark(which);
    }

    private void Mark(MeshChannels channels)
    {
        Changed |= channels;
        Version++;
        if (_skin == null) return;
        _skin.Dispose();
        _skin = null;
    }
}

/// <summary>The parts of a mesh that can change by themselves.</summary>
[Flags]
internal enum MeshChannels
{
    None = 0,
    Positions = 1,
    Normals = 2,
    Uv0 = 4,
    Uv1 = 8,
    Colors = 16,
    Indices = 32,
    All = 63,
}
