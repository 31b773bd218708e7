namespace Scenic;

/// <summary>
/// Draws a mesh, each part with the material at its place; materials beyond the parts draw the last part again, as outlines do.
/// Renderers of one mesh and material share a call, whatever their colours.
/// </summary>
public class MeshRenderer : Renderer
{
    private (int Pose, Bounds Local, Bounds World)? _bounds;

    public Mesh? Mesh { get; set; }

    /// <summary>Multiplies the colours of the material and the mesh.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The box around the mesh in the world; a point for a renderer without one.</summary>
    public virtual Bounds WorldBounds
    {
        get
        {
            var local = Mesh?.Bounds ?? default;
            ref readonly var localToWorld = ref Transform.LocalToWorld;      // read first: reading settles the pose's version
            if (_bounds is { } known && known.Pose == Transform.Version && known.Local == local) return known.World;
            var world = local.Transformed(localToWorld);
            _bounds = (Transform.Version, local, world);
            return world;
        }
    }

    protected internal override void Draw(Camera camera, DrawList list)
    {
        if (MeshToDraw() is not { SubMeshCount: > 0 } mesh) return;
        var bounds = WorldBounds;
        var instance = new MeshInstance(Transform.LocalToWorld, Color);
        for (int i = 0; i < MaterialCount; i++)
            if (ItemAt(i, bounds) is { } item) list.Add(item with { Mesh = mesh, SubMesh = Math.Min(i, mesh.SubMeshCount - 1) }, instance);
    }

    private protected virtual Mesh? MeshToDraw() => Mesh;
}
