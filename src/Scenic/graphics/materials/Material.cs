namespace Scenic;

/// <summary>
/// A shader with its values. Many renderers can share one. Besides what the shader itself declares, these properties change how it is drawn:
/// "_ZTest" (<see cref="Compare"/>), "_Stencil" (the reference, 0 to 255), "_StencilComp" (<see cref="Compare"/>) and "_StencilOp" (<see cref="StencilChange"/>).
/// </summary>
public sealed class Material : PropertySet
{
    private static readonly ShaderProperty
        s_depthTest = "_ZTest", s_stencil = "_Stencil", s_stencilTest = "_StencilComp", s_stencilChange = "_StencilOp";

    private int? _queue;
    private (int Version, RenderState State) _state = (-1, default);

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Material(string shader) : this(Shader.Find(shader) ?? throw new ShaderException($"There is no shader '{shader}'.")) { }

    /// <summary>A copy that can be changed without touching the original.</summary>
    public Material(Material original) : this(original.Shader)
    {
        Name = original.Name;
        _queue = original._queue;
        CopyFrom(original);
    }

    public string Name { get; set; }
    public Shader Shader { get; }

    /// <summary>When it is drawn, see <see cref="RenderQueue"/>. The shader's own until it is set.</summary>
    public int Queue
    {
        get => _queue ?? Shader.Queue;
        set => _queue = value;
    }

    /// <summary>Equal for materials that look the same, colours aside, and seldom for others.</summary>
    internal new int Likeness => (Shader.GetHashCode() * 31 + Queue) * 31 + base.Likeness;

    internal RenderState State
    {
        get
        {
            if (_state.Version != Version) _state = (Version, ReadState());
            return _state.State;
        }
    }

    /// <summary>Whether things with the two materials can be drawn in one call.</summary>
    internal bool IsLike(Material other) => this == other || (Shader == other.Shader && Queue == other.Queue && CanShareCall(this, other));

    public override string ToString() => Name;

    private RenderState ReadState() => Shader.State with
    {
        DepthTest = TryGetVector(s_depthTest, out var test) ? (Compare)test.X : Shader.State.DepthTest,
        Stencil = (int)GetFloat(s_stencil),
        StencilTest = TryGetVector(s_stencilTest, out var compare) ? (Compare)compare.X : Shader.State.StencilTest,
        StencilChange = TryGetVector(s_stencilChange, out var change) ? (StencilChange)change.X : Shader.State.StencilChange,
    };
}
