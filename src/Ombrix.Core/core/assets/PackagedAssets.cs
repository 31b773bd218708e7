using System.Collections.Concurrent;

namespace Ombrix.Core;

/// <summary>
/// Materials, meshes and sounds that are made in code. A class of this kind is found by itself, and adds what it has in its constructor:
/// <code>Add("FrostedGlass", () => new Material("Glass"));</code>
/// </summary>
public abstract class PackagedAssets
{
    private static readonly ConcurrentDictionary<(Type Kind, string Path), Delegates.Function<object>> s_Makers = [];
    private static readonly ProgramTypes s_Types = new(Collect);

    /// <summary>The asset is made when it is first asked for, and then shared.</summary>
    protected static void Add<T>(string path, Delegates.Function<T> make) where T : class
    {
        if (!s_Makers.TryAdd((typeof(T), path), make)) throw new InvalidOperationException($"There are two assets of type {typeof(T).Name} with the path '{path}'.");
    }

    /// <summary>Null when nobody has added such an asset.</summary>
    internal static T? Make<T>(string path) where T : class
    {
        if (!s_Makers.ContainsKey((typeof(T), path))) s_Types.ReadOn();
        return s_Makers.TryGetValue((typeof(T), path), out var make) ? (T)make() : null;
    }

    private static void Collect(Type type)
    {
        if (type.IsSubclassOf(typeof(PackagedAssets)) && !type.IsAbstract) Activator.CreateInstance(type);
    }
}
