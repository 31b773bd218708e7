namespace Scenic.Tests;

public class PrimitiveTests
{
    // A wall whose triangles and normals disagree is lit from the wrong side, or not drawn at all.
    [Fact]
    public void Triangles_face_where_their_normals_point()
    {
        foreach (var mesh in new[] { Primitives.Quad, Primitives.Plane, Primitives.Cube, Primitives.Sphere, Primitives.Cylinder, Primitives.Tube, Primitives.Capsule })
        {
            var corners = mesh.IndicesOf(0);
            for (int i = 0; i < corners.Length; i += 3)
            {
                Vector3 a = mesh.Positions[corners[i]], b = mesh.Positions[corners[i + 1]], c = mesh.Positions[corners[i + 2]];
                var normal = mesh.Normals[corners[i]] + mesh.Normals[corners[i + 1]] + mesh.Normals[corners[i + 2]];
                Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), normal) > 0, $"{mesh.Name}, triangle {i / 3}");
            }
        }
    }
}
