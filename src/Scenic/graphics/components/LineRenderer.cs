/*
 * Draws a polyline as a flat ribbon that is built anew for each camera. SetPoints stores the
 * points; Draw has Build turn each into a pair of corners in world space, and then lists the mesh
 * once for each material. Positions, texture coordinates and colours are refilled at each draw,
 * while triangles depend only on the number of points and are kept until it changes.
 */
using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>A line through points, as a ribbon that turns its flat side to each camera. Any material will do.</summary>
public sealed class LineRenderer : Renderer
{
    private readonly Mesh _ribbon = new() { Name = "Line" };
    private readonly List<Vector3> _corners = [];
    private readonly List<Vector2> _uvs = [];
    private readonly List<Color32> _colors = [];
    private Vector3[] _points = [];

    public ReadOnlySpan<Vector3> Points => _points;

    /// <summary>Whether the points are the world's, not the object's own.</summary>
    public bool UsesWorldSpace { get; set; } = true;

    /// <summary>In metres, whatever the object's scale.</summary>
    public float StartWidth { get; set; } = 0.01f;

    public float EndWidth { get; set; } = 0.01f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        if (points.Length == _points.Length) points.CopyTo(_points);
        else
        {
            _points = points.ToArray();
            // Build makes triangles only for a mesh without parts, so a new number of points must
            // empty it.
            _ribbon.Clear();
        }
    }

    protected internal override void Draw(Camera camera, DrawList list)
    {
        if (_points.Length < 2) return;
        Build(camera);
        // The corners are in the world already, hence the identity matrix.
        for (int i = 0; i < MaterialCount; i++)
            if (ItemAt(i, _ribbon.Bounds) is { } item) list.Add(item with { Mesh = _ribbon }, new MeshInstance(Matrix4x4.Identity, Color.White));
    }

    protected override void OnDestroyed() => _ribbon.Dispose();

    // The two corners at a point lie across the line as the camera sees it. Where the line turns back the ribbon folds over, and so keeps its width.
    private void Build(Camera camera)
    {
        _corners.Clear();
        _uvs.Clear();
        _colors.Clear();
        var before = Vector3.Zero;
        for (int i = 0; i < _points.Length; i++)
        {
            var after = i < _points.Length - 1 ? Across(camera, i) : before;
            if (Vector3.Dot(before, after) < 0) after = -after;
            var across = Unit(before + after);
            // Lengthens the pair at a bend so that both segments keep their width: at a right
            // angle the dot product is 0.71 and the pair grows 1.41 times. The floor keeps the
            // division finite where a segment has no length.
            AddPair(i, across / MathF.Max(Vector3.Dot(across, after), 0.5f));
            before = after;
        }
        _ribbon.SetPositions(CollectionsMarshal.AsSpan(_corners));
        _ribbon.SetUv0(CollectionsMarshal.AsSpan(_uvs));
        _ribbon.SetColors(CollectionsMarshal.AsSpan(_colors));
        if (_ribbon.SubMeshCount == 0) _ribbon.SetTriangles(Triangles(_points.Length));
    }

    private void AddPair(int i, Vector3 across)
    {
        float along = (float)i / (_points.Length - 1);
        var half = across * (float.Lerp(StartWidth, EndWidth, along) / 2);
        Color32 color = Color.Lerp(StartColor, EndColor, along);
        _corners.AddRange(PointAt(i) - half, PointAt(i) + half);
        _uvs.AddRange(new(along, 0), new Vector2(along, 1));
        _colors.AddRange(color, color);
    }

    private Vector3 Across(Camera camera, int segment)
    {
        Vector3 from = PointAt(segment), to = PointAt(segment + 1);
        // An orthographic camera looks along one direction everywhere; otherwise the direction to
        // the eye differs from point to point. A segment that points straight at the eye gives
        // zero.
        return Unit(Vector3.Cross(camera.IsOrthographic ? -camera.Transform.Forward : camera.Transform.Position - from, to - from));
    }

    private Vector3 PointAt(int i) => UsesWorldSpace ? _points[i] : Transform.Point(_points[i]);

    private static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-16f ? Vector3.Normalize(v) : Vector3.Zero;

    private static int[] Triangles(int points)
    {
        var corners = new List<int>();
        // Two triangles for each segment, over corner pairs: three points give 0 1 3, 0 3 2, then
        // 2 3 5, 2 5 4.
        for (int i = 0; i < (points - 1) * 2; i += 2) corners.AddRange([i, i + 1, i + 3, i, i + 3, i + 2]);
        return [.. corners];
    }
}
