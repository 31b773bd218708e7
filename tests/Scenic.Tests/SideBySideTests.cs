/*
 * Runs several worlds at once and checks that none disturbs another. `InThreads` gives each run
 * its own thread and number, and the run enters a world of its own, so that objects made without
 * naming a world land in the one its thread has entered. The xunit collection keeps these tests
 * from running in parallel with others of the same collection.
 */
namespace Scenic.Tests;

/// <summary>Worlds that run at the same time, each in its own thread.</summary>
[Collection("Drawing")]
public sealed class SideBySideTests
{
    /// <summary>
    /// An exception that escapes a thread would end the whole process, so each is caught into the
    /// thread's own slot. The slots are read after all threads have been joined.
    /// </summary>
    private static void InThreads(int count, Action<int> run)
    {
        var failures = new Exception?[count];
        var threads = Enumerable.Range(0, count).Select(i => new System.Threading.Thread(() => failures[i] = Record.Exception(() => run(i)))).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Assert.All(failures, Assert.Null);
    }

    [Fact]
    public void Worlds_think_side_by_side() => InThreads(6, seed =>
    {
        using var world = new World();
        using var _ = world.Enter();
        var messages = new List<string>();
        world.Message += message => messages.Add(message.Text);
        ScreenKit.Button(ScreenKit.Canvas("canvas").Object, "Öffnen →", () => { });
        // Room for more than the one hit expected, so a box left from an earlier round or another
        // world would show in the count.
        var hits = new RayHit[4];
        for (int i = 0; i < 200; i++)
        {
            var thing = new SceneObject($"thing {seed} {i}");
            thing.AddComponent<BoxCollider>();
            thing.AddComponent<TextRenderer>().Text = $"Текст {seed} – {i}";
            Assert.Equal(thing.GetComponent<TextRenderer>()!.Text.Length, thing.GetComponent<TextRenderer>()!.Layout.Characters.Count);
            world.Step();
            Assert.Equal(1, world.Physics.Raycast(new Ray(new(0, 0, -5), Vector3.UnitZ), 10, hits));
            Assert.Same(thing, hits[0].Collider.Object);
            thing.Destroy();
        }
        Assert.Empty(messages);
    });

    [Fact]
    public void Worlds_draw_side_by_side() => InThreads(3, seed =>
    {
        // Declared before the world and therefore disposed after it, as the world draws on it.
        using var surface = new OffscreenSurface(16, 16);
        using var world = new World();
        using var _ = world.Enter();
        var messages = new List<string>();
        world.Message += message => messages.Add(message.Text);
        world.DrawOn(surface);
        new SceneObject("camera").AddComponent<Camera>();
        // One colour for each of the three threads, picked by `seed`. A picture that got into the
        // wrong world would show the wrong colour.
        Color32[] colors = [Color.Red, Color.Green, Color.Blue];
        for (int i = 0; i < 60; i++)
        {
            var mesh = i % 2 == 0 ? Primitives.Quad : Primitives.Sphere;
            var shape = new SceneObject("shape").AddComponent<MeshRenderer>(renderer => (renderer.Mesh, renderer.Material, renderer.Color) = (mesh, new Material("Unlit"), colors[seed]));
            shape.Transform.Position = new(0, 0, 2);
            world.Step();
            // Row 8, column 8 of 16 × 16, the middle of the picture, which the quad and the sphere
            // both cover. The "Unlit" material lets the colour be compared exactly.
            Assert.Equal(colors[seed], world.Graphics!.Screen.Read().Get<Color32>()[8 * 16 + 8]);
            shape.Object.Destroy();
        }
        Assert.Empty(messages);
    });
}
