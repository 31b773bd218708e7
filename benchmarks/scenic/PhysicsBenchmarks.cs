/*
 * Times a ray cast into a fixed field of randomly placed and turned boxes. Setup fills the world
 * from a seeded generator, so every run meets the same boxes. Each call casts in another direction
 * and reuses one array for the hits.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Scenic;

namespace Benchmarks;

/// <summary>A ray cast among 5,000 colliders, as pointers make every frame.</summary>
[MemoryDiagnoser]
public class PhysicsBenchmarks
{
    private readonly World _world = new();
    private readonly RayHit[] _hits = new RayHit[100];
    private int _turn;

    [GlobalSetup]
    public void Setup()
    {
        var random = new Random(1);
        // Gives -10 up to 10, so the angles below, at 18 times that, span -180 to 180.
        float Next() => random.NextSingle() * 20 - 10;
        for (int i = 0; i < 5000; i++)
        {
            var thing = new SceneObject(_world, "thing");
            thing.Transform.Position = new(Next(), Next(), Next());
            thing.Transform.Euler = new(Next() * 18, Next() * 18, 0);
            thing.AddComponent<BoxCollider>(box => box.Size = new(0.5f, 0.3f, 0.1f));
        }
    }

    /// <summary>
    /// The x direction runs through 64 values from -0.32 to 0.31: turn 40 gives 0.08.
    /// </summary>
    [Benchmark]
    public int Raycast() => _world.Physics.Raycast(new Ray(new(0, 0, -20), new((_turn++ % 64 - 32) / 100f, 0.1f, 1)), 100, _hits);
}
