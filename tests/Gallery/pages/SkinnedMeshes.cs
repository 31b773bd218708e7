/*
 * Shows the two ways a SkinnedMeshRenderer deforms a mesh. AddTube makes a chain of nested bones
 * and binds the mesh from Tube to it; Ball copies the sphere and gives it two blend shapes, whose
 * weights differ on three renderers that share the mesh. The bone indices in the weights, the bind
 * poses and the renderer's bone list must all follow the same order, from the root upwards.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>A tube bent by a chain of bones, and a sphere that blend shapes stretch and pinch.</summary>
sealed class SkinnedMeshes : Page
{
    private const int BoneCount = 17;                         // so many that the joints don't show
    /// <summary>
    /// Seventeen bones leave sixteen gaps, so a tube 4 units high has bones 0.25 apart.
    /// </summary>
    private const float BoneLength = 4f / (BoneCount - 1);

    public override int Place => 60;

    public override void Build()
    {
        AddCamera(new(0, 0.8f, -10), new(0, 0.2f, 0));
        var material = new Material("Lit");
        for (int i = 0; i < 3; i++) AddTube(new(-4.6f + i * 1.5f, -1.8f, 0), i * 35 + 10, material, new(0.3f + i * 0.3f, 0.7f, 0.85f - i * 0.25f));

        var ball = Ball();
        for (int i = 0; i < 3; i++)
        {
            var renderer = new SceneObject("Ball").AddComponent<SkinnedMeshRenderer>();
            renderer.Transform.Position = new(1.5f + i * 1.5f, 0.2f, 0);
            renderer.Transform.LocalScale = new(1.2f);
            renderer.Mesh = ball;
            renderer.Material = material;
            renderer.Color = new(0.95f, 0.5f + i * 0.1f, 0.35f);
            // The three balls go from pinched alone (0 and 100) over half of both (50 and 50) to
            // stretched alone (100 and 0).
            renderer.SetBlendWeight(0, i * 50);
            renderer.SetBlendWeight(1, 100 - i * 50);
        }
    }

    private static void AddTube(Vector3 position, float bend, Material material, Color color)
    {
        var root = new SceneObject("Tube");
        root.Transform.Position = position;
        var bones = new List<Transform>();
        for (int i = 0; i < BoneCount; i++)
        {
            var bone = new SceneObject("Bone", i == 0 ? root : bones[^1].Object);
            bone.Transform.LocalPosition = i == 0 ? Vector3.Zero : new(0, BoneLength, 0);
            // Each bone is a child of the one before, so the small turns add up: a bend of 80 is 5
            // degrees at each of the 16 joints.
            bone.Transform.LocalEuler = i == 0 ? Vector3.Zero : new(0, 0, -bend / (BoneCount - 1));
            bones.Add(bone.Transform);
        }
        var renderer = root.AddComponent<SkinnedMeshRenderer>();
        renderer.Mesh = Tube();
        renderer.Bones = bones;
        renderer.Material = material;
        renderer.Color = color;
    }

    // Rings along y. Halfway up a bone they follow it alone, at a joint they follow both.
    private static Mesh Tube()
    {
        // 64 steps over 16 bone lengths put four rings on each, so rings fall both on the joints
        // and halfway between them.
        const int rings = 65, slices = 24;
        var positions = new List<Vector3>();
        var weights = new List<BoneWeight>();
        var triangles = new List<int>();
        for (int ring = 0; ring < rings; ring++)
            for (int slice = 0; slice < slices; slice++)
            {
                float height = (float)ring / (rings - 1) * (BoneCount - 1), angle = MathF.Tau * slice / slices;
                // Height counts in bones, and the half shifts the blend so that it is even at a
                // joint. Height 2.5 gives share 2, all of it on bone 2; height 3 gives 2.5, half
                // on bone 2 and half on bone 3.
                float share = Math.Clamp(height - 0.5f, 0, BoneCount - 2);
                // At the top, share is 15 and this limit gives bone 14, so the whole weight falls
                // on bone 15 as the second of the pair.
                int bone = Math.Min((int)share, BoneCount - 3);
                positions.Add(new(MathF.Cos(angle) * 0.3f, height * BoneLength, MathF.Sin(angle) * 0.3f));
                weights.Add(new(bone, 1 - (share - bone), bone + 1, share - bone));
                if (ring == 0) continue;
                // The remainder joins slice 23 to slice 0 and closes the tube without doubled
                // vertices.
                int here = ring * slices + slice, next = ring * slices + (slice + 1) % slices;
                triangles.AddRange([here - slices, here, next - slices, next - slices, here, next]);
            }
        var mesh = new Mesh
        {
            Name = "Tube",
            BoneWeights = weights,
            BindPoses = [.. Enumerable.Range(0, BoneCount).Select(i => Matrix4x4.CreateTranslation(0, -BoneLength * i, 0))],
        };
        mesh.SetPositions([.. positions]);
        mesh.SetTriangles([.. triangles]);
        return mesh;
    }

    private static Mesh Ball()
    {
        var sphere = Primitives.Sphere;
        Vector3[] stretch = [.. sphere.Positions], pinch = [.. sphere.Positions], still = new Vector3[sphere.VertexCount];
        for (int i = 0; i < sphere.VertexCount; i++)
        {
            var p = sphere.Positions[i];
            stretch[i] = new(0, p.Y, 0);
            // Shapes hold offsets from the sphere. The factor is -0.6 at y = 0, which draws the
            // waist in, and 0.4 at y = 0.5, which pushes outwards.
            pinch[i] = new Vector3(p.X, 0, p.Z) * (p.Y * p.Y * 4 - 0.6f);
        }
        var ball = new Mesh { Name = "Ball", BlendShapes = [new("Stretch", stretch, still), new("Pinch", pinch, still)] };
        ball.SetPositions(sphere.Positions);
        ball.SetNormals(sphere.Normals);
        ball.SetTriangles(sphere.IndicesOf(0));
        return ball;
    }
}
