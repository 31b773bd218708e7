using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>
/// Lines and boxes to look at while developing, under a matrix and in a colour set before. The camera that renders next draws them, once:
/// what is added in a before-render hook shows in every camera.
/// </summary>
public sealed class DebugShapes : IDisposable
{
    // Corners are numbered by their side: bit 0 for x, bit 1 for y, bit 2 for z.
    private static readonly int[] s_edges = [0, 1, 2, 3, 4, 5, 6, 7, 0, 2, 1, 3, 4, 6, 5, 7, 0, 4, 1, 5, 2, 6, 3, 7];
    private static readonly int[] s_sides = [0, 2, 3, 1, 5, 7, 6, 4, 4, 6, 2, 0, 1, 3, 7, 5, 2, 6, 7, 3, 4, 0, 1, 5];

    private readonly Shapes _quads = new(Topology.Triangles), _lines = new(Topology.Lines);

    public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;
    public Color Color { get; set; } = Color.Black;

    public void Line(Vector3 from, Vector3 to) => Put(_lines, from, to);

    /// <summary>Four corners in turn, seen from both sides.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => Put(_quads, a, b, c, a, c, d);

    public void WireBox(Bounds box)
    {
        for (int i = 0; i < s_edges.Length; i += 2) Line(Corner(box, s_edges[i]), Corner(box, s_edges[i + 1]));
    }

    public void Box(Bounds box)
    {
        for (int i = 0; i < s_sides.Length; i += 4)
            Quad(Corner(box, s_sides[i]), Corner(box, s_sides[i + 1]), Corner(box, s_sides[i + 2]), Corner(box, s_sides[i + 3]));
    }

    public void Dispose()
    {
        _quads.Mesh.Dispose();
        _lines.Mesh.Dispose();
    }

    internal void MoveTo(DrawList list)
    {
        _quads.MoveTo(list);
        _lines.MoveTo(list);
    }

    private static Vector3 Corner(Bounds box, int corner) =>
        box.Center + box.Extents * new Vector3((corner & 1) == 0 ? -1 : 1, (corner & 2) == 0 ? -1 : 1, (corner & 4) == 0 ? -1 : 1);

    private void Put(Shapes shapes, params ReadOnlySpan<Vector3> points)
    {
        foreach (var point in points)
        {
            shapes.Positions.Add(Vector3.Transform(point, Matrix));
            shapes.Colors.Add(Color);
        }
    }

    private sealed class Shapes(Topology topology)
    {
        private readonly Material _material = new("UnlitTransparent");

        public readonly Mesh Mesh = new() { Name = "Debug " + topology };
        public readonly List<Vector3> Positions = [];
        public readonly List<Color32> Colors = [];

        public void MoveTo(DrawList list)
        {
            if (Positions.Count == 0) return;
            Mesh.SetPositions(CollectionsMarshal.AsSpan(Positions));
            Mesh.SetColors(CollectionsMarshal.AsSpan(Colors));
            Mesh.SetIndices(topology, [.. Enumerable.Range(0, Positions.Count)]);
            Positions.Clear();
            Colors.Clear();
            list.Add(new DrawItem(_material) { Mesh = Mesh }, new MeshInstance(Matrix4x4.Identity, Color.White));
        }
    }
}
