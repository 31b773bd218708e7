using System.Collections.Concurrent;
using System.Threading;

namespace Scenic;

/// <summary>The name of a value that shaders take, as a number. Texts convert; code that runs often keeps the property in a static field.</summary>
public readonly record struct ShaderProperty
{
    private static readonly ConcurrentDictionary<string, int> s_ids = new();
    private static int s_lastId;

    private readonly int _id;

    public ShaderProperty(string name) => _id = s_ids.GetOrAdd(name, static _ => Interlocked.Increment(ref s_lastId));

    public static implicit operator ShaderProperty(string name) => new(name);
}
