using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>Gathers flat sides and round walls of so many slices into a mesh.</summary>
internal sealed class ShapeBuilder(int slices = 0)
{
    private readonly List<Vector3> _positions = [], _normals = [];
    private readonly List<Vector2> _uvs = [];
    private readonly List<int> _triangles = [];

    /// <summary>A rectangle, seen with its right and up as given.</summary>
    public void AddSide(Vector3 center, Vector3 right, Vector3 up)
    {
        int first = _positions.Count;
        foreach (var (x, y) in ((int, int)[])[(0, 0), (0, 1), (1, 1), (1, 0)])
            Add(center + right * (x - 0.5f) + up * (y - 0.5f), Vector3.Cross(up, right), new(x, y));
        _triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>A part of a sphere about the y axis, between two latitudes in degrees. It joins on to what came before.</summary>
    public void AddDome(float from, float to, float centerY)
    {
        int steps = (int)(to - from) * slices / 360;
        for (int i = 0; i <= steps; i++)
        {
            float latitude = (from + (to - from) * i / steps) * MathF.PI / 180;
            float height = MathF.Sin(latitude) / 2;
            AddRing(i == 0 && from == -90 || i == steps && to == 90 ? 0 : MathF.Cos(latitude) / 2, centerY + height, new(0, height * 2, 0), starts: _positions.Count == 0);
        }
    }

    /// <summary>A circle about the y axis, joined to the one before unless it starts a wall. Its normals look outward, as far as the given one leaves room.</summary>
    public void AddRing(float radius, float y, Vector3 normal, bool starts = false)
    {
        int first = _positions.Count, before = first - slices - 1;
        float outward = MathF.Sqrt(1 - MathF.Min(normal.LengthSquared(), 1));
        for (int i = 0; i <= slices; i++)
        {
            float angle = MathF.Tau * (i % slices) / slices;
            var direction = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            Add(direction * radius + Vector3.UnitY * y, normal + direction * outward, new((float)i / slices, y + 0.5f));
        }
        if (starts) return;
        for (int i = 0; i < slices; i++)
        {
            AddTriangle(before + i, first + i, before + i + 1);
            AddTriangle(before + i + 1, first + i, first + i + 1);
        }
    }

    public Mesh Build(string name, Mesh? coarse = null)
    {
        var mesh = new Mesh { Name = name, Coarse = coarse };
        mesh.SetPositions(CollectionsMarshal.AsSpan(_positions));
        mesh.SetNormals(CollectionsMarshal.AsSpan(_normals));
        mesh.SetUv0(CollectionsMarshal.AsSpan(_uvs));
        mesh.SetTriangles(CollectionsMarshal.AsSpan(_triangles));
        return mesh;
    }

    private void Add(Vector3 position, Vector3 normal, Vector2 uv)
    {
        _positions.Add(position);
        _normals.Add(normal);
        _uvs.Add(uv);
    }

    private void AddTriangle(int a, int b, int c)
    {
        if (_positions[a] == _positions[b] || _positions[b] == _positions[c] || _positions[c] == _positions[a]) return;     // at a pole
        _triangles.AddRange([a, b, c]);
    }
}
