namespace Scenic;

/// <summary>Something to draw: a part of a mesh, or, without a mesh, vertices that the shader makes up itself.</summary>
public readonly record struct DrawItem(Material Material)
{
    public Mesh? Mesh { get; init; }
    public int SubMesh { get; init; }

    /// <summary>Values that go before the material's.</summary>
    public PropertySet? Overrides { get; init; }

    /// <summary>
    /// The box around it in the world, by which it is left out when the camera doesn't see it, and see-through things are ordered.
    /// Without one it counts as everywhere.
    /// </summary>
    public PlacedBox? Box { get; init; }

    /// <summary>Within a queue, lower numbers are drawn first, however far they are.</summary>
    public int Order { get; init; }

    /// <summary>The layer that cameras choose by.</summary>
    public int Layer { get; init; }

    /// <summary>
    /// Where the GPU finds how much to draw, for what is counted there. With a mesh five words: index count, instance count, first index,
    /// base vertex, first instance; without one four: vertex count, instance count, first vertex, first instance.
    /// </summary>
    public StructuredBuffer? Arguments { get; init; }

    /// <summary>What the vertices are joined to when there is no mesh.</summary>
    public Topology Topology { get; init; }

    /// <summary>The number of vertices when there is neither a mesh nor a buffer of arguments.</summary>
    public int VertexCount { get; init; }

    /// <summary>Equal for things that one call can draw, and seldom for others.</summary>
    internal int Likeness => ((Mesh?.Id ?? 0) * 31 + SubMesh) * 31 + Material.Likeness ^ (Overrides?.Likeness ?? 0);
}
