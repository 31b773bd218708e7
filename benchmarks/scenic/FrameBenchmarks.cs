/*
 * Times a step of a world in which little happens. Setup makes 10,000 objects of five components:
 * those with an even index get four Still and one Ticking, the others five Still. IdleFrame then
 * steps that world again and again.
 */
using BenchmarkDotNet.Attributes;
using Scenic;

namespace Benchmarks;

/// <summary>An idle frame of 50,000 components, 5,000 of them with a frame hook.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    private readonly World _world = new();

    private sealed class Still : Component;

    private sealed class Ticking : Component
    {
        public int Ticks;
        protected override void OnFrame() => Ticks++;
    }

    [GlobalSetup]
    public void Setup()
    {
        _world.OwnProcess();
        for (int i = 0; i < 10_000; i++)
        {
            var thing = new SceneObject("thing");
            for (int c = 0; c < 4; c++) thing.AddComponent<Still>();
            if (i % 2 == 0) thing.AddComponent<Ticking>();
            else thing.AddComponent<Still>();
        }
        // Takes the first frame after creation out of the measurement.
        _world.Step();
    }

    [Benchmark]
    public void IdleFrame() => _world.Step(0.011);
}
