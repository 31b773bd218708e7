namespace Ombrix.Core;

/// <summary>A detector for each key, made when the key is first set.</summary>
public sealed class LastValues<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, LastValue<TValue>> _lastValues = [];

    public bool Is(TKey key, TValue value) => _lastValues.TryGetValue(key, out var last) && last.Is(value);

    public void Set(TKey key, TValue value)
    {
        if (!_lastValues.TryGetValue(key, out var last)) _lastValues[key] = last = LastValue<TValue>.CreateSlow();
        last.Set(value);
    }
}
