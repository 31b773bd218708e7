namespace Scenic;

/// <summary>
/// Draws a mesh, each part with the material at its place; materials beyond the parts draw the last part again, as outlines do.
/// Renderers of one mesh and material share a call, whatever their colours.
/// </summary>
public class MeshRenderer : Renderer
{
    private const float SmallInPixels = 120;

    public Mesh? Mesh { get; set; }

    /// <summary>Multiplies the colours of the material and the mesh.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The box around the mesh in the world; a point for a renderer without one.</summary>
    public virtual Bounds WorldBounds => (Mesh?.Bounds ?? default).Transformed(Transform.LocalToWorld);

    protected internal override void Draw(Camera camera, DrawList list)
    {
        if (MeshToDraw() is not { SubMeshCount: > 0 } mesh) return;
        var box = BoxOf(mesh);
        if (mesh.Coarse is { } coarse && camera.PixelsOf(box) < SmallInPixels) mesh = coarse;
        var instance = new MeshInstance(Transform.LocalToWorld, Color);
        for (int i = 0; i < MaterialCount; i++)
            if (ItemAt(i, box) is { } item) list.Add(item with { Mesh = mesh, SubMesh = Math.Min(i, mesh.SubMeshCount - 1) }, instance);
    }

    private protected virtual Mesh? MeshToDraw() => Mesh;

    private protected virtual PlacedBox BoxOf(Mesh mesh) => new(mesh.Bounds, Transform.LocalToWorld);
}
