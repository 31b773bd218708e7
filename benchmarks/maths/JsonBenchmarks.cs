/*
 * Times reading and writing of one menu through the project's serializer and through
 * Newtonsoft.Json. Setup writes the menu to text once, and both readers parse that text. Both
 * writers start from the same dictionary.
 */
using BenchmarkDotNet.Attributes;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Ombrix.Maths.Serializers.JsonSerializer;

namespace Benchmarks;

/// <summary>A menu as plug-ins store it, 2,000 nodes of names, numbers and flags, against Newtonsoft.Json on the same text.</summary>
[MemoryDiagnoser]
public class JsonBenchmarks
{
    /// <summary>
    /// The quotes in the title and the line break in each text make the writers escape. ToList
    /// builds the nodes here, so that no LINQ query runs inside a measured write. Node 7 is not
    /// enabled and has width 7 and value 1.
    /// </summary>
    private readonly Dictionary<string, object?> _menu = new()
    {
        ["title"] = "Settings of the \"sampler\"",
        ["children"] = Enumerable.Range(0, 2000).Select(i => (object?)new Dictionary<string, object?>
        {
            ["name"] = $"Knob {i}",
            ["enabled"] = i % 3 == 0,
            ["width"] = (double)(i % 40),
            ["value"] = i / 7.0,
            ["position"] = new List<object?> { i * 0.01, -0.5, 1.0 },
            ["icon"] = null,
            ["text"] = "Turn me\nup or down",
        }).ToList(),
    };

    private string _text = "";

    [GlobalSetup]
    public void Setup() => _text = Serializer.Instance.SerializeToString(_menu);

    [Benchmark] public object? Read() => Serializer.Instance.DeserializeFromString<object>(_text);
    [Benchmark] public object ReadNewtonsoft() => JToken.Parse(_text);
    [Benchmark] public string Write() => Serializer.Instance.SerializeToString(_menu);
    [Benchmark] public string WriteNewtonsoft() => JsonConvert.SerializeObject(_menu);
}
