/*
 * Stands six meshes in a row twice, lit at y 2 and unlit at y -0.3, above a wide ground plane.
 * Meshes and colours are paired by index, so a new mesh needs a colour at the same place.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>The simple meshes, in the light of the scene above and in plain colours below; the last pair is mirrored.</summary>
sealed class Shapes : Page
{
    public override int Place => 0;

    public override void Build()
    {
        AddCamera(new(0, 1.6f, -11), new(0, 0.9f, 0));
        Material lit = new("Lit"), unlit = new("Unlit");
        Add(Primitives.Plane, new(0, -1.5f, 0), lit, new(0.7f, 0.72f, 0.74f)).Transform.LocalScale = new(2000, 1, 2000);

        Mesh[] meshes = [Primitives.Cube, Primitives.Sphere, Primitives.Cylinder, Primitives.Capsule, Primitives.Quad, Primitives.Cube];
        Color[] colors = [new(0.93f, 0.36f, 0.33f), new(0.96f, 0.69f, 0.25f), new(0.38f, 0.74f, 0.47f), new(0.27f, 0.6f, 0.86f), new(0.58f, 0.46f, 0.82f), new(0.9f, 0.9f, 0.92f)];
        for (int i = 0; i < meshes.Length; i++)
        {
            // Centres the six columns on zero, from x = -4.25 to 4.25.
            float x = (i - 2.5f) * 1.7f;
            foreach (var renderer in (MeshRenderer[])[Add(meshes[i], new(x, 2, 0), lit, colors[i]), Add(meshes[i], new(x, -0.3f, 0), unlit, colors[i])])
            {
                renderer.Transform.LocalEuler = new(12, 28, 0);
                // A negative scale on one axis turns the winding of the triangles round, so
                // culling has to allow for it here.
                if (i == meshes.Length - 1) renderer.Transform.LocalScale = new(-1, 1, 1);
            }
        }
    }
}
