/*
 * Checks what needs a real graphics device: buffers, compute kernels, indirect drawing, textures,
 * blits, shader errors and the freeing of GPU memory. The base class makes a 64 by 64 surface in
 * memory and a camera; a test fills resources, runs a frame with World.Step or Middle, and reads
 * pixels or statistics. Items added to Graphics.Frame are drawn by the step that follows, so they
 * must be added first. Messages that are still listed at the end fail a test, so one that provokes
 * an error clears them.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Scenic.Tests;

public sealed class GpuTests : DrawingTest
{
    [Fact]
    public void A_buffer_takes_ranges_and_gives_them_back()
    {
        using var buffer = new StructuredBuffer(6, 4);
        BufferTests.TakesRangesAndGivesThemBack(buffer);
    }

    [Fact]
    public void Kernels_see_what_the_ones_before_them_wrote()
    {
        using StructuredBuffer numbers = new(4, 4), total = new(1, 4);
        using var block = new Texture3D(4, 2, 2, TextureFormat.Rg32Float);
        numbers.Set<uint>([1, 2, 3, 4]);
        var sums = new ComputeShader("Sums");
        sums.Set("_Numbers", numbers);
        sums.Set("_Count", 4);
        // Square changes the numbers in place and Add sums them: 1 + 4 + 9 + 16 = 30. If Add read
        // them too early it would find 10.
        sums.Kernel("Square").Dispatch(1);
        // Set on this kernel alone, while the numbers and their count are set on the shader for
        // both.
        sums.Kernel("Add").Set("_Total", total);
        sums.Kernel("Add").Dispatch(1);
        var sum = new uint[1];
        total.Get<uint>(sum);
        Assert.Equal(30u, sum[0]);

        sums.Kernel("Spread").Set("_Block", block);
        sums.Kernel("Spread").Dispatch(2, 1, 1);
        var pixels = new Vector2[16];
        block.Get<Vector2>(pixels);
        // Pixel 15 is x 3, y 1, z 1, as 3 + 4 * (1 + 2 * 1) = 15; pixel 6 is x 2, y 1, z 0.
        Assert.Equal(new Vector2(113, 16), pixels[15]);         // x runs fastest, then y, then z
        Assert.Equal(new Vector2(12, 9), pixels[6]);
    }

    [Fact]
    public void A_hundred_thousand_spheres_take_two_uploads_and_one_call()
    {
        const int count = 100_000;
        using StructuredBuffer spheres = new(count, 32), arguments = new(5, 4);
        var material = new Material("Spheres");
        material.Set("_instances", spheres);
        material.Set("_localToWorld", Matrix4x4.Identity);
        // Puts the quad's own buffers on the device, and the step draws a frame, so that neither
        // adds to the uploads counted below.
        _ = Primitives.Quad.BuffersOn(Graphics.Device);
        World.Step();

        // Each record takes 32 bytes, the size the buffer was made with. Only the last one is
        // filled, so red in the middle shows that drawing reached the end.
        var records = new (Vector4, Color)[count];
        records[count - 1] = (new(0, 0, 3, 1), Color.Red);
        spheres.Set<(Vector4, Color)>(records);
        // The arguments of an indexed indirect draw: six indices for the quad's two triangles, the
        // number of instances, and starts of 0.
        arguments.Set<int>([6, count, 0, 0, 0]);
        Graphics.Frame.Add(new DrawItem(material) { Mesh = Primitives.Quad, Arguments = arguments });
        var seen = Middle();
        Assert.True(seen.R > 150 && seen.G < 100, $"the last sphere isn't there: {seen}");
        // The two uploads are the spheres and the arguments, both written since the last frame.
        Assert.Equal((1, 2), (Graphics.Statistics.DrawCalls, Graphics.Statistics.BufferUploads));
    }

    [Fact]
    public void Vertices_that_a_shader_makes_up_are_drawn_as_the_gpu_counts_them()
    {
        using var arguments = new StructuredBuffer(4, 4);
        var material = new Material("Sky");
        foreach (string part in (string[])["_Above", "_Horizon", "_Below"]) material.Set(part, Color.Green);
        // The count of vertices comes from the buffer, so 0 must draw nothing and leave the black
        // background.
        foreach (int vertices in (int[])[3, 0])
        {
            arguments.Set<int>([vertices, 1, 0, 0]);
            Graphics.Frame.Add(new DrawItem(material) { Arguments = arguments });
            AssertNear(vertices > 0 ? Color.Green : Color.Black, Middle());
        }
    }

    [Fact]
    public void A_wrong_shader_is_reported_once_with_its_file_and_line()
    {
        Show(Primitives.Quad, Color.Red, material: new Material("Broken"));
        World.Step();
        World.Step();
        // Two frames tried the shader, but only one message may come of it.
        Assert.Contains("Broken.glsl:4", Assert.Single(Messages));
        Messages.Clear();
    }

    [Fact]
    public void What_was_forgotten_is_freed_by_the_next_frame()
    {
        // The buffer is made in another method, so no local here keeps it alive and the collector
        // can take it.
        uint name = DrawAndForget();
        Assert.True(Graphics.Device.Gl.IsBuffer(name));
        GC.Collect();
        // The finalizer has to run before the step, which is where the buffer is really deleted.
        GC.WaitForPendingFinalizers();
        World.Step();
        Assert.False(Graphics.Device.Gl.IsBuffer(name));
    }

    /// <summary>
    /// Inlined, its local could live on in the caller's frame and the buffer might not be
    /// collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private uint DrawAndForget()
    {
        var buffer = new StructuredBuffer(1, 4);
        buffer.Set<int>([1]);
        return buffer.NameOn(Graphics.Device);
    }

    [Fact]
    public void The_gpu_belongs_to_the_main_thread()
    {
        using var buffer = new StructuredBuffer(1, 4);
        Exception? refused = null;
        // The exception is caught inside the thread, because one that escapes would end the
        // process. Join then makes sure that refused is set before it is read.
        var thread = new System.Threading.Thread(() => refused = Record.Exception(() => buffer.Set<int>([1])));
        thread.Start();
        thread.Join();
        Assert.Contains("main thread", Assert.IsType<InvalidOperationException>(refused).Message);
    }

    [Fact]
    public void Two_worlds_draw_side_by_side()
    {
        Show(Primitives.Quad, Color.Red);
        World.Step();
        // Disposed from the bottom up: the other world is left, then disposed, and its surface
        // goes last.
        using (var surface = new OffscreenSurface(8, 8))
        using (var other = new World())
        using (other.Enter())
        {
            other.DrawOn(surface);
            AddCamera();
            Show(Primitives.Quad, Color.Blue);
            for (int i = 0; i < 2; i++)
            {
                other.Step();
                Assert.Equal((Color32)Color.Blue, PixelOf(other.Graphics!.Screen, 4, 4));
                // Makes the first world current until the end of this round; then the other one is
                // current again for its next step.
                using var _ = World.Enter();
                Assert.Equal((Color32)Color.Red, Middle());
            }
        }
        // The first world must still draw after the other and its surface are gone.
        Assert.Equal((Color32)Color.Red, Middle());
    }

    [Fact]
    public void A_texture_lies_on_a_quad_as_it_lies_in_memory_and_follows_its_changes()
    {
        // Nearest keeps the four pixels apart, so each quarter of the quad has one pure colour.
        var picture = new Texture2D(2, 2) { Filter = TextureFilter.Nearest };
        // The first row in memory is the bottom one: red and green below, blue and white above.
        picture.Set<Color32>([Color.Red, Color.Green, Color.Blue, Color.White]);
        var material = new Material("Unlit");
        material.Set("_BaseMap", picture);
        Show(Primitives.Quad, Color.White, material: material);
        Assert.Equal([Color.Red, Color.Green, Color.Blue, Color.White], (Color[])[Middle(-6, -6), Middle(6, -6), Middle(-6, 6), Middle(6, 6)]);
        // Replaces the one pixel at x 1, y 0, so green turns black and red beside it stays.
        picture.Set<Color32>(1, 0, 1, 1, [Color.Black]);
        Assert.Equal([Color.Red, Color.Black], (Color[])[Middle(-6, -6), Middle(6, -6)]);
    }

    [Fact]
    public void A_blit_scales_a_picture_to_fit()
    {
        var picture = new Texture2D(1, 2) { Filter = TextureFilter.Nearest };
        picture.Set<Color32>([Color.Red, Color.Blue]);
        using var target = new RenderTexture(4, 4, depth: false);
        Graphics.Blit(picture, target);
        // Each source row fills two of the four target rows, so rows 1 and 2 lie on either side of
        // the border.
        Assert.Equal((Color.Red, Color.Blue), ((Color)PixelOf(target, 3, 1), (Color)PixelOf(target, 3, 2)));
        // A picture can't be read and written in the same blit.
        Assert.Throws<ArgumentException>(() => Graphics.Blit(target, target));
    }

    [Fact]
    public void Samples_smooth_an_edge()
    {
        int Shades(int samples)
        {
            Graphics.Samples = samples;
            World.Step();
            return Graphics.Screen.Read().Get<Color32>().ToArray().Distinct().Count();
        }
        Show(Primitives.Quad, Color.White).Transform.Euler = new(0, 0, 20);
        // Without smoothing a pixel is either black or white.
        Assert.Equal(2, Shades(1));
        // With four samples a pixel on the edge can have none to all four covered, which gives
        // about five shades.
        Assert.InRange(Shades(4), 4, 6);
    }

    [Fact]
    public void Debug_shapes_show_once_under_their_matrix()
    {
        Graphics.Debug.Color = Color.Red;
        // Set before the box is added, so the box moves from the origin to 3 units before the
        // camera.
        Graphics.Debug.Matrix = Matrix4x4.CreateTranslation(0, 0, 3);
        Graphics.Debug.Box(new(Vector3.Zero, Vector3.One));
        Assert.Equal((Color32)Color.Red, Middle());
        // The second frame is black again, so a shape that should stay has to be added for each
        // frame.
        Assert.Equal((Color32)Color.Black, Middle());
    }
}
