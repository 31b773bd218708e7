namespace Ombrix.Core;

/// <summary>Remembers what was made for each key. For the main thread.</summary>
public sealed class Cache<T>
{
    private readonly Dictionary<object, T> _values = [];

    public bool has(object key) => _values.ContainsKey(key);

    /// <summary>The remembered value; the callback makes it the first time.</summary>
    public T get(object key, Delegates.Function<T> callback)
    {
        if (!_values.TryGetValue(key, out var value)) _values[key] = value = callback();
        return value;
    }

    public void invalidate(object key) => _values.Remove(key);
}
