/*
 * Checks that buffers and scenes work in a world that has nothing to draw on. A StructuredBuffer
 * still keeps what is written to it, and a scene with a renderer and a camera still steps.
 * GpuTests runs TakesRangesAndGivesThemBack too, with graphics present, so both ways must give the
 * same values.
 */
namespace Scenic.Tests;

/// <summary>What drawing things do in a world without graphics, as most tests run.</summary>
public class BufferTests
{
    /// <summary>
    /// Needs room for exactly six 4-byte records: first counts in records, places never written
    /// read as 0, and two records from 5 on must run past the end.
    /// </summary>
    internal static void TakesRangesAndGivesThemBack(StructuredBuffer buffer)
    {
        buffer.Set<int>([7, 8], first: 2);
        buffer.Set<int>([9], first: 5);
        var records = new int[6];
        buffer.Get<int>(records);
        Assert.Equal([0, 0, 7, 8, 0, 9], records);
        Assert.Throws<ArgumentOutOfRangeException>(() => buffer.Set<int>([1, 2], first: 5));
    }

    [Fact]
    public void A_buffer_takes_ranges_and_gives_them_back_without_a_gpu() => TakesRangesAndGivesThemBack(new StructuredBuffer(6, 4));

    [Fact]
    public void A_scene_with_things_to_draw_runs_without_graphics()
    {
        using var world = new World();
        using var _ = world.Enter();
        var messages = new List<string>();
        world.Message += message => messages.Add(message.Text);
        var quad = new SceneObject("quad").AddComponent<MeshRenderer>();
        (quad.Mesh, quad.Material) = (Primitives.Quad, new Material("Lit"));
        var camera = new SceneObject("camera").AddComponent<Camera>();
        world.Step();
        // A point straight ahead lands in the middle, so without a surface the camera reckons with
        // a screen of 1280 by 720.
        Assert.Equal(new Vector2(640, 360), new Vector2(camera.WorldToScreen(new(0, 0, 5)).X, camera.WorldToScreen(new(0, 0, 5)).Y));
        // Only a direct call to Render throws; the step above passes over the camera without a
        // message.
        Assert.Throws<InvalidOperationException>(camera.Render);
        Assert.Empty(messages);
    }
}
