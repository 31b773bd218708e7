/*
 * Times the octree's two ways of filling and its neighbour search. Setup scatters points and fills
 * one tree for the searches, while the two filling benchmarks build a tree of their own in each
 * call and leave the shared one alone.
 */
using BenchmarkDotNet.Attributes;
using Ombrix.Maths;

namespace Benchmarks;

/// <summary>A structure of 100,000 atoms at the density of a protein: filling the tree, and finding neighbours within 5 Å.</summary>
[MemoryDiagnoser]
public class OctreeBenchmarks
{
    private readonly object[] _atoms = [.. Enumerable.Range(0, 100_000).Select(_ => new object())];
    private readonly Vector3[] _points = new Vector3[100_000];
    private readonly OctreePoints<object> _tree = new();
    private readonly List<object> _found = [];

    [GlobalSetup]
    public void Setup()
    {
        // The fixed seed gives the same points in every run, so results stay comparable.
        var random = new System.Random(1);
        // The cube has a side of 100, so 100,000 points make 0.1 per unit of volume.
        foreach (ref var point in _points.AsSpan()) point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 100;
        _tree.AddRange(_atoms, _points);
    }

    [Benchmark]
    public object Add100000Points()
    {
        var tree = new OctreePoints<object>();
        for (int i = 0; i < _atoms.Length; i++) tree.Add(_atoms[i], _points[i]);
        return tree;
    }

    [Benchmark]
    public object AddRangeOf100000Points()
    {
        var tree = new OctreePoints<object>();
        tree.AddRange(_atoms, _points);
        return tree;
    }

    [Benchmark]
    public int Search10000Spheres()
    {
        int found = 0;
        // The centres are points of the tree itself. A sphere of radius 5 has a volume of about
        // 524, so away from the cube's sides it holds some 52 points.
        for (int i = 0; i < 10_000; i++) found += _tree.Nearby(_points[i], 5, _found, 1000);
        return found;
    }
}
