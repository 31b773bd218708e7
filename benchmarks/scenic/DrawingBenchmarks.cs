/*
 * Times whole frames of three kinds of scene: plain quads, menus of transparent panels with
 * labels, and instanced spheres. Each benchmark has a setup of its own, bound by Target, which
 * calls Open for a fresh world, surface and camera and then fills the scene. The measured call
 * steps that world. Close prints the frame's draw statistics and disposes of both.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Scenic;

namespace Benchmarks;

/// <summary>Frames as menus and molecules make them. The picture is small, so that the engine's own work shows and not a software renderer's.</summary>
[MemoryDiagnoser]
public class DrawingBenchmarks
{
    private const int Quads = 10_000, Spheres = 100_000;

    private readonly (Vector4 Place, Color Color)[] _records = new (Vector4, Color)[Spheres];
    private OffscreenSurface _surface = null!;
    private World _world = null!;
    /// <summary>
    /// Set by AddSpheres alone; the other two benchmarks don't touch them.
    /// </summary>
    private StructuredBuffer _spheres = null!, _arguments = null!;
    private DrawItem _item;

    [GlobalSetup(Target = nameof(ColoredQuads))]
    public void AddQuads()
    {
        Open();
        var material = new Material("Unlit");
        for (int i = 0; i < Quads; i++)
        {
            var quad = new SceneObject("quad").AddComponent<MeshRenderer>();
            quad.Mesh = Primitives.Quad;
            quad.Material = material;
            // Quads form a grid of 100 by 100. Quad 4,237 is in column 37 and row 42, so its
            // colour is (0.37, 0.42, 0.5) and its position (-13, -8, 100).
            quad.Color = new(i % 100 / 100f, i / 100 / 100f, 0.5f);
            quad.Transform.Position = new(i % 100 - 50, i / 100 - 50, 100);
        }
    }

    /// <summary>Menus as users open them: turned a little, with panels that let the world through, and a label on every fifth.</summary>
    [GlobalSetup(Target = nameof(Menus))]
    public void AddMenus()
    {
        const int menus = 20, rows = 100;
        Open();
        var panel = new Material("UnlitTransparent");
        for (int m = 0; m < menus; m++)
        {
            var menu = new SceneObject("menu").Transform;
            // Five menus to a row, four rows, each turned by its place. Menu 7 stands at (0,
            // -1.05, 8) with a tilt of 5 about x and none about y.
            menu.SetPose(new((m % 5 - 2) * 2.1f, (m / 5 - 1.5f) * 2.1f, 8), Rotations.Euler((m / 5 - 1.5f) * -10, (m % 5 - 2) * 15, 0));
            for (int row = 0; row < rows; row++)
            {
                // Four entries to a line: row 6 lands at x = 0.25, y = -0.88.
                float x = row % 4 * 0.5f - 0.75f, y = row / 4 * 0.08f - 0.96f;
                // 10,000 / 20 / 100 gives 5 panels for each label. They overlap, each 0.001 lower
                // in z and a tenth of the full size smaller than the one before.
                for (int i = 0; i < Quads / menus / rows; i++)
                {
                    var quad = new SceneObject("panel", menu.Object).AddComponent<MeshRenderer>();
                    quad.Transform.SetLocalPose(new(x, y, -0.001f * i), Quaternion.Identity, new Vector3(0.48f, 0.07f, 1) * (1 - 0.1f * i));
                    (quad.Mesh, quad.Material, quad.Color) = (Primitives.Quad, panel, new(row / 100f, m / 20f, 0.5f, 0.5f));
                }
                var label = new SceneObject("label", menu.Object).AddComponent<TextRenderer>();
                // The last panel is at z = -0.004, so the label at -0.01 lies beyond the whole
                // stack.
                label.Transform.LocalPosition = new(x, y, -0.01f);
                (label.Text, label.Style) = ($"Chain {row}", new TextStyle { Size = 0.5f });
            }
        }
    }

    [GlobalSetup(Target = nameof(InstancedSpheres))]
    public void AddSpheres()
    {
        Open();
        // Ten layers of 100 by 100: sphere 12,345 is at (-5, -27, 101). The records are filled
        // once and sent again unchanged in every call.
        for (int i = 0; i < Spheres; i++) _records[i] = (new(i % 100 - 50, i / 100 % 100 - 50, 100 + i / 10_000, 0.3f), Color.White);
        _spheres = new StructuredBuffer(Spheres, 32);
        // Room for the five ints that InstancedSpheres writes.
        _arguments = new StructuredBuffer(5, 4);
        var material = new Material("Spheres");
        material.Set("_instances", _spheres);
        material.Set("_localToWorld", Matrix4x4.Identity);
        _item = new DrawItem(material) { Mesh = Primitives.Quad, Arguments = _arguments };
    }

    /// <summary>10,000 renderers, each with a colour of its own.</summary>
    [Benchmark]
    public void ColoredQuads() => _world.Step();

    /// <summary>10,000 panels and 2,000 labels.</summary>
    [Benchmark]
    public void Menus() => _world.Step();

    /// <summary>100,000 records sent to the GPU anew and drawn.</summary>
    [Benchmark]
    public void InstancedSpheres()
    {
        _spheres.Set<(Vector4, Color)>(_records);
        _arguments.Set<int>([6, Spheres, 0, 0, 0]);
        // The buffers are filled and the item added before Step, so that this frame draws them.
        _world.Graphics!.Frame.Add(_item);
        _world.Step();
    }

    /// <summary>
    /// The statistics are read while the world still exists, and the world goes before the surface
    /// it draws on.
    /// </summary>
    [GlobalCleanup]
    public void Close()
    {
        var cost = _world.Graphics!.Statistics;
        Console.WriteLine($"// Draw calls in a frame: {cost.DrawCalls}, buffer uploads: {cost.BufferUploads}");
        _world.Dispose();
        _surface.Dispose();
    }

    /// <summary>
    /// OwnProcess must come before the first SceneObject, since the objects here are made without
    /// naming a world.
    /// </summary>
    private void Open()
    {
        _surface = new OffscreenSurface(64, 64);
        _world = new World();
        _world.OwnProcess();
        _world.DrawOn(_surface).Samples = 1;
        new SceneObject("camera").AddComponent<Camera>().Clear = CameraClear.Color;
    }
}
