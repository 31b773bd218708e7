/*
 * Draws small scenes and judges culling, lighting, batching, materials, draw order, stencil and
 * depth tests, mesh updates, skinning and lines by the color of single pixels. A test places
 * objects with Show, changes them, and reads a color with Middle, whose arguments shift the point
 * right and up from the middle in pixels. Tests change the scene between two reads and expect the
 * second to differ, so each read needs a fresh picture. Where nothing is drawn, black is expected.
 */
namespace Scenic.Tests;

public sealed class MeshDrawingTests : DrawingTest
{
    /// <summary>
    /// The last row hangs on the sign of the scale alone. A flat quad keeps its corners when z
    /// becomes -1, so they lie just where the fourth row has them, yet here it must be seen.
    /// Culling therefore has to turn round when the scale mirrors, whichever axis does it.
    /// </summary>
    [Theory]                                                    // a quad's front looks back at the camera
    [InlineData(1, 1, 1, 0, true)]
    [InlineData(-1, 1, 1, 0, true)]
    [InlineData(-1, -1, 1, 0, true)]
    [InlineData(1, 1, 1, 180, false)]
    [InlineData(-1, 1, 1, 180, false)]
    [InlineData(1, 1, -1, 180, true)]                           // turned away and mirrored back
    public void Fronts_stay_fronts_however_an_object_is_mirrored(float x, float y, float z, float turn, bool isSeen)
    {
        var quad = Show(Primitives.Quad, Color.Red);
        quad.Transform.Euler = new(0, turn, 0);
        quad.Transform.LocalScale = new(x, y, z);
        Assert.Equal((Color32)(isSeen ? Color.Red : Color.Black), Middle());
    }

    [Fact]
    public void Light_falls_on_mirrored_and_uneven_things_as_on_others()
    {
        Material lit = new("Lit"), plain = new("Lit");
        var above = new SceneObject("Sun").AddComponent<Light>();
        above.Transform.Euler = new(90, 0, 0);
        // Camera and light both look straight down, so the floor two units below is seen and lit
        // head-on.
        Camera.Transform.Euler = new(90, 0, 0);
        Color32 Seen(Vector3 scale)
        {
            var floor = Show(Primitives.Plane, Color.Grey, material: lit);
            floor.Transform.Position = new(0, -2, 0);
            floor.Transform.LocalScale = scale;
            var color = Middle();
            // Each floor has to be gone before the next one is shown, or the next reading could
            // come from the old one at the same height.
            floor.Object.DestroyNow();
            return color;
        }
        var expected = Seen(Vector3.One);
        // Without this a scene with no light at all would pass, since three black floors are equal
        // too.
        Assert.True(expected.R > 100, $"the floor is dark: {expected}");
        Assert.Equal(expected, Seen(new(-2, 1, 5)));
        // Flattening to a tenth changes the length of a transformed normal but not its direction,
        // so the color holds only if length has no say in the light.
        Assert.Equal(expected, Seen(new(1, 0.1f, 1)));
    }

    [Fact]
    public void Thousands_of_quads_share_one_call_and_keep_their_colors()
    {
        var material = new Material("Unlit");
        // The far quads fill x from -50 to 49, a hundred of them at each place. They are there for
        // their number; the two nearer quads below are the ones whose colors are read.
        for (int i = 0; i < 10_000; i++) Show(Primitives.Quad, Color.Blue, z: 50, x: i % 100 - 50, material);
        Show(Primitives.Quad, Color.Red, material: material);
        Show(Primitives.Quad, Color.White, x: 1, material: material).Overrides().Set("_BaseColor", Color.Green);
        Assert.Equal((Color32)Color.Red, Middle());
        Assert.Equal((Color32)Color.Green, Middle(right: 27));
        // All 10,002 quads have to fit in one call, even the one with an override: a color of its
        // own must not split the batch.
        Assert.Equal(1, Graphics.Statistics.DrawCalls);
    }

    [Fact]
    public void Overrides_go_before_the_material_and_stay_with_their_renderer()
    {
        var red = new Texture2D(1, 1);
        red.Set<Color32>([Color.Red]);
        var shared = new Material("Unlit");
        // The override brings a red texture for this renderer only; the neighbor with the same
        // material has to stay white.
        Show(Primitives.Quad, Color.White, x: -1, material: shared).Overrides().Set("_BaseMap", red);
        Show(Primitives.Quad, Color.White, x: 1, material: shared);
        Assert.Equal((Color32)Color.Red, Middle(right: -27));
        Assert.Equal((Color32)Color.White, Middle(right: 27));
    }

    [Fact]
    public void An_own_material_changes_nothing_for_others()
    {
        var shared = new Material("Unlit");
        MeshRenderer one = Show(Primitives.Quad, Color.White, x: -1, material: shared), other = Show(Primitives.Quad, Color.White, x: 1, material: shared);
        one.OwnMaterial()!.Set("_BaseColor", Color.Red);
        // The left side is read before the second call, so the renderer already holds its own
        // material, and asking again must not make another.
        Assert.Same(one.Material, one.OwnMaterial());
        Assert.Same(shared, other.Material);
        Assert.Equal((Color32)Color.Red, Middle(right: -27));
        Assert.Equal((Color32)Color.White, Middle(right: 27));
    }

    [Fact]
    public void Each_part_has_its_material_and_further_ones_draw_the_last_part_again()
    {
        var mesh = Primitives.Quad.Copy();
        // This fills part 0 and the next line part 1. The copy keeps both changes off
        // Primitives.Quad.
        mesh.SetTriangles([0, 1, 2]);                           // above the diagonal
        mesh.SetTriangles([0, 2, 3], 1);
        Material red = new("Unlit"), green = new("Unlit"), addBlue = new("UnlitTransparent");
        red.Set("_BaseColor", Color.Red);
        green.Set("_BaseColor", Color.Green);
        addBlue.Set("_BaseColor", Color.Blue.WithAlpha(0.5f));
        // Three materials meet two parts: red draws part 0, green part 1, and the third draws part
        // 1 once more on top.
        Show(mesh, Color.White).SetMaterials(red, green, addBlue);
        AssertNear(Color.Red, Middle(-6, 6));
        // Blue at half strength over green (0, 1, 0) gives (0, 0.5, 0.5). The red half, read
        // above, must get none of it.
        AssertNear(new(0, 0.5f, 0.5f), Middle(6, -6));
    }

    /// <summary>
    /// The first two rows differ only in distance, and the nearer quad is drawn last. In the third
    /// a higher order beats distance, in the fourth a higher queue does, and in the fifth the queue
    /// beats a lower order.
    /// </summary>
    [Theory]                                                    // half red over half blue, or the other way round
    [InlineData(2, 3, 0, 3000, true)]
    [InlineData(3, 2, 0, 3000, false)]
    [InlineData(3, 2, 1, 3000, true)]
    [InlineData(3, 2, 0, 3050, true)]
    [InlineData(2, 3, -1, 3050, true)]
    public void Transparent_things_are_drawn_by_queue_then_order_then_from_far_to_near(float redZ, float blueZ, int redOrder, int redQueue, bool redIsLast)
    {
        var red = Show(Primitives.Quad, Color.Red.WithAlpha(0.5f), redZ, material: new Material("UnlitTransparent") { Queue = redQueue });
        red.SortingOrder = redOrder;
        Show(Primitives.Quad, Color.Blue.WithAlpha(0.5f), blueZ, material: new Material("UnlitTransparent"));
        // With red last, blue over black leaves (0, 0, 0.5), and red over that gives (0.5, 0,
        // 0.25).
        AssertNear(redIsLast ? new(0.5f, 0, 0.25f) : new(0.25f, 0, 0.5f), Middle());
    }

    [Fact]
    public void Only_what_asks_for_a_masks_number_is_cut_to_it()
    {
        // The mask has to write its 5 before the masked quad compares with it, hence the lower
        // queue.
        Material mask = new("Mask") { Queue = 1999 }, masked = new("Unlit");
        mask.Set("_Stencil", 5);
        masked.Set("_Stencil", 5);
        masked.Set("_StencilComp", (int)Compare.Equal);
        Show(Primitives.Quad, Color.White, material: mask).Transform.LocalScale = new(0.5f);
        Show(Primitives.Quad, Color.Red, material: masked);
        Assert.Equal((Color32)Color.Red, Middle());
        // This point lies on the red quad but outside the half-sized mask, so black shows the cut.
        Assert.Equal((Color32)Color.Black, Middle(right: 10));
    }

    [Fact]
    public void A_depth_test_by_property_lets_a_thing_shine_through()
    {
        var overlay = new Material("Unlit") { Queue = RenderQueue.Overlay };
        Show(Primitives.Quad, Color.Red, z: 5, material: overlay);
        Show(Primitives.Quad, Color.Blue);
        Assert.Equal((Color32)Color.Blue, Middle());
        // Red is drawn last but lies behind blue, so the usual test rejects it. Its depth differs
        // from blue's, which is all NotEqual asks for.
        overlay.Set("_ZTest", (int)Compare.NotEqual);
        Assert.Equal((Color32)Color.Red, Middle());
    }

    [Fact]
    public void Changes_to_a_mesh_show_in_the_next_frame()
    {
        var mesh = Primitives.Quad.Copy();
        Show(mesh, Color.White);
        Assert.Equal((Color32)Color.White, Middle());
        mesh.SetColor(Color.Red);
        Assert.Equal((Color32)Color.Red, Middle());
        // A second change after a drawn one shows that noticing changes does not stop after the
        // first.
        mesh.SetColor(Color.Green);
        Assert.Equal((Color32)Color.Green, Middle());

        // 70,000 vertices more than before: indices need 32 bits now.
        var many = new Vector3[70_004];
        // The four corners go to the very end; the 70,000 vertices before them stay at zero and
        // belong to no triangle.
        mesh.Positions.CopyTo(many.AsSpan(70_000));
        mesh.SetPositions(many);
        mesh.SetTriangles([70_000, 70_001, 70_002, 70_000, 70_002, 70_003]);
        // White, not green: the colors set for four vertices do not carry over to the new
        // positions.
        Assert.Equal((Color32)Color.White, Middle());
        mesh.Clear();
        Assert.Equal((Color32)Color.Black, Middle());
    }

    [Fact]
    public void A_mesh_with_a_wrong_index_is_reported_and_the_rest_is_drawn()
    {
        var wrong = Primitives.Quad.Copy();
        // Four vertices allow indices 0 to 3, so 4 is the first one out of range.
        wrong.SetTriangles([0, 1, 4]);
        Show(wrong, Color.Blue);
        Show(Primitives.Quad, Color.Red);
        Assert.Equal((Color32)Color.Red, Middle());
        Assert.Contains("Quad has an index 4, but 4 vertices", Assert.Single(Messages));
        Messages.Clear();
    }

    [Fact]
    public void Bones_and_blend_shapes_move_a_mesh()
    {
        var quad = Primitives.Quad;
        var mesh = new Mesh
        {
            BlendShapes = [new("Right", [.. Enumerable.Repeat(new Vector3(2, 0, 0), 4)], new Vector3[4])],
            BoneWeights = [.. Enumerable.Repeat(new BoneWeight(0, 0.5f, 1, 0.5f), 4)],
            BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -1, 0)],
        };
        mesh.SetPositions(quad.Positions);
        mesh.SetTriangles(quad.IndicesOf(0));
        SceneObject root = new("root"), foot = new("foot", root), tip = new("tip", foot);
        // This height undoes the second bind pose, which moves down by one, so both bones leave
        // the mesh in place at rest.
        tip.Transform.LocalPosition = new(0, 1, 0);
        root.Transform.Position = new(0, 0, 4);
        var skinned = root.AddComponent<SkinnedMeshRenderer>();
        (skinned.Mesh, skinned.Material, skinned.Color) = (mesh, new Material("Unlit"), Color.Red);
        skinned.Bones = [foot.Transform, tip.Transform];
        Assert.Equal((Color32)Color.Red, Middle());

        skinned.SetBlendWeight(0, 50);                          // a metre to the right
        Assert.Equal((Color32)Color.Black, Middle());
        Assert.Equal((Color32)Color.Red, Middle(right: 14));

        tip.Transform.LocalPosition = new(0, 3, 0);             // the tip rises by two: half of that reaches the quad
        Assert.Equal((Color32)Color.Black, Middle(right: 14));
        Assert.Equal((Color32)Color.Red, Middle(14, 14));
    }

    [Fact]
    public void A_line_faces_the_camera_and_keeps_its_width_in_a_scaled_object()
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        line.Material = new Material("UnlitTransparent");
        (line.StartWidth, line.EndWidth, line.UsesWorldSpace) = (0.4f, 0.4f, false);
        line.Transform.LocalScale = new(1, 1, 0.5f);
        line.SetPoints(new(-5, 0, 4), new(0, 0, 4), new(5, 0, 4));
        // Points at local z 4 end up at distance 2 through the scale of 0.5. Half the width, 0.2,
        // over that distance and over the tangent of 30 degrees is a share of half the picture,
        // and Size / 2 turns it into pixels.
        int half = (int)(0.2f / 2 / MathF.Tan(MathF.PI / 6) * Size / 2);
        Assert.Equal((Color32)Color.White, Middle(up: half - 1));
        Assert.Equal((Color32)Color.Black, Middle(up: half + 1));
        // A single point has no direction to draw along, so nothing may appear.
        line.SetPoints(new Vector3(0, 0, 4));
        Assert.Equal((Color32)Color.Black, Middle());
    }
}
