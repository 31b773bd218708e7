/*
 * Answers rays and overlap tests on a triangle mesh without trying each triangle. The constructor
 * copies the mesh and Build sorts the triangles into a tree, stored as a flat list in which a
 * node's subtree follows it directly. Raycast and Overlaps walk that list forwards without a
 * stack: a missed box jumps to its End, a met one goes on to the next entry. Normal and Coordinate
 * then turn the triangle and weights that Raycast found into surface values. Nothing changes after
 * construction.
 */
namespace Scenic;

/// <summary>Triangles in a tree of boxes, for rays and overlap tests. Made once for a mesh, shared by all its colliders.</summary>
public sealed class CollisionMesh
{
    private const int LeafSize = 4;

    // Each node is followed by all below it; End is the next one that isn't. Only leaves have triangles.
    private readonly record struct Node(Vector3 Min, Vector3 Max, int First, int Count, int End);

    private readonly Vector3[] _positions;
    private readonly Vector2[] _coordinates;
    private readonly int[] _corners;
    private readonly int[] _order;                            // triangles, sorted into the leaves
    private readonly List<Node> _nodes = [];

    /// <param name="positions">The mesh's vertices.</param>
    /// <param name="corners">Three vertex indices a triangle, clockwise as seen from its front.</param>
    /// <param name="coordinates">A texture coordinate a vertex, or none.</param>
    public CollisionMesh(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> corners, ReadOnlySpan<Vector2> coordinates = default)
    {
        _positions = positions.ToArray();
        _corners = corners.ToArray();
        _coordinates = coordinates.ToArray();
        Bounds = Bounds.Around(positions);
        // Corners left over after the last full three are ignored.
        _order = new int[corners.Length / 3];
        var middles = new Vector3[_order.Length];
        for (int t = 0; t < _order.Length; t++)
        {
            _order[t] = t;
            middles[t] = (Corner(t, 0) + Corner(t, 1) + Corner(t, 2)) / 3;
        }
        // Without triangles there are no nodes, and both walks end at once with nothing found.
        if (_order.Length > 0) Build(middles, 0, _order.Length);
    }

    public Bounds Bounds { get; }

    internal Vector3[] Points => _positions;

    private Vector3 Corner(int triangle, int corner) => _positions[_corners[triangle * 3 + corner]];

    /// <summary>
    /// Adds the node for a range of _order, then everything below it. The range is reordered in
    /// place, so each leaf can name its triangles by first and count alone.
    /// </summary>
    private void Build(Vector3[] middles, int first, int count)
    {
        // Two boxes: min and max go around the corners and are stored for the tests, low and high
        // go around the middles and only choose the axis to split.
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity), low = min, high = max;
        for (int i = first; i < first + count; i++)
        {
            for (int c = 0; c < 3; c++)
            {
                var corner = Corner(_order[i], c);
                min = Vector3.Min(min, corner);
                max = Vector3.Max(max, corner);
            }
            low = Vector3.Min(low, middles[_order[i]]);
            high = Vector3.Max(high, middles[_order[i]]);
        }

        int place = _nodes.Count;
        if (count <= LeafSize)
        {
            _nodes.Add(new Node(min, max, first, count, place + 1));
            return;
        }

        // Holds the node's place, since its children must come after it and its End is known only
        // once they are in. Ten triangles split into 5 and 5, then each into 2 and 3: the root is
        // 0 with End 7, its left child 1 with End 4, its right child 4 with End 7.
        _nodes.Add(default);
        var spread = high - low;
        int axis = spread.X >= spread.Y && spread.X >= spread.Z ? 0 : spread.Y >= spread.Z ? 1 : 2;
        var part = _order.AsSpan(first, count);
        part.Sort((a, b) => middles[a][axis].CompareTo(middles[b][axis]));
        // Halving by count, not by position, makes the ranges shrink even where all middles
        // coincide, so the recursion ends.
        Build(middles, first, count / 2);
        Build(middles, first + count / 2, count - count / 2);
        // A count of 0 makes the triangle loops pass over inner nodes.
        _nodes[place] = new Node(min, max, first, 0, _nodes.Count);
    }

    /// <summary>
    /// The nearest triangle whose front the ray meets. The distance counts in lengths of <paramref name="direction"/>.
    /// </summary>
    internal bool Raycast(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out int triangle, out Vector2 weights)
    {
        // Doubles as the limit while searching: each hit lowers it, so boxes and triangles farther
        // away drop out.
        distance = maxDistance;
        triangle = -1;
        weights = default;
        // A zero part of the direction gives an infinite inverse. An origin strictly between the
        // box's two planes on that axis then gets an endless span, and one outside them gets none.
        var inverse = Vector3.One / direction;
        for (int next = 0; next < _nodes.Count;)
        {
            var node = _nodes[next];
            Vector3 toMin = (node.Min - origin) * inverse, toMax = (node.Max - origin) * inverse;
            Vector3 near = Vector3.Min(toMin, toMax), far = Vector3.Max(toMin, toMax);
            // The ray is in the box from its last entry to its first exit. The 0 drops boxes
            // behind the origin, the distance those beyond the best hit.
            if (MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)) > MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, distance)))
            {
                next = node.End;
                continue;
            }
            next++;
            for (int i = node.First; i < node.First + node.Count; i++)
            {
                if (!Meet(_order[i], origin, direction, out float at, out var where) || at > distance) continue;
                distance = at;
                triangle = _order[i];
                weights = where;
            }
        }
        return triangle >= 0;
    }

    /// <summary>
    /// Solves for the point where the ray crosses the triangle's plane and for its weights towards
    /// the second and third corners.
    /// </summary>
    private bool Meet(int triangle, Vector3 origin, Vector3 direction, out float distance, out Vector2 weights)
    {
        distance = 0;
        weights = default;
        Vector3 a = Corner(triangle, 0), ab = Corner(triangle, 1) - a, ac = Corner(triangle, 2) - a;
        var normal = Vector3.Cross(ab, ac);
        float slope = -Vector3.Dot(direction, normal);
        // Drops triangles seen from behind or edge-on, and those without area, whose normal is
        // zero. This also keeps the division below from meeting a zero.
        if (slope <= 0) return false;

        Vector3 from = origin - a, turned = Vector3.Cross(from, direction);
        float scale = 1 / slope;
        distance = Vector3.Dot(from, normal) * scale;
        // For corners (0, 0, 0), (1, 0, 0), (0, 1, 0) and a ray from (0.25, 0.5, 2) along -z, the
        // distance is 2 and the weights are (0.25, 0.5). Their sum of 0.75 is within 1, so it
        // hits.
        weights = new(Vector3.Dot(ac, turned) * scale, -Vector3.Dot(ab, turned) * scale);
        return distance >= 0 && weights.X >= 0 && weights.Y >= 0 && weights.X + weights.Y <= 1;
    }

    /// <summary>
    /// Not of unit length: it is as long as twice the triangle's area.
    /// </summary>
    internal Vector3 Normal(int triangle) =>
        Vector3.Cross(Corner(triangle, 1) - Corner(triangle, 0), Corner(triangle, 2) - Corner(triangle, 0));

    internal Vector2 Coordinate(int triangle, Vector2 weights)
    {
        if (_coordinates.Length == 0) return default;
        Vector2 a = _coordinates[_corners[triangle * 3]], b = _coordinates[_corners[triangle * 3 + 1]], c = _coordinates[_corners[triangle * 3 + 2]];
        return a + (b - a) * weights.X + (c - a) * weights.Y;
    }

    /// <summary>Whether any triangle, placed in the world, meets the shape.</summary>
    internal bool Overlaps(in PlacedShape shape, in Matrix4x4 place, Bounds localBox)
    {
        for (int next = 0; next < _nodes.Count;)
        {
            var node = _nodes[next];
            // The tree is in the mesh's space, so the shape's box must be too. It only sorts out;
            // the test that decides is made in the world.
            if (!Bounds.FromMinMax(node.Min, node.Max).Intersects(localBox))
            {
                next = node.End;
                continue;
            }
            next++;
            for (int i = node.First; i < node.First + node.Count; i++)
            {
                int t = _order[i];
                var triangle = PlacedShape.Triangle(Vector3.Transform(Corner(t, 0), place), Vector3.Transform(Corner(t, 1), place), Vector3.Transform(Corner(t, 2), place));
                if (triangle.Overlaps(shape)) return true;
            }
        }
        return false;
    }
}
