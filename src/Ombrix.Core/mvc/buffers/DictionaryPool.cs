namespace Ombrix.Core.Buffers;

/// <summary>Lends empty dictionaries, and keeps all that come back. Any thread may rent and return.</summary>
public sealed class DictionaryPool<K, V> where K : notnull
{
    private readonly IdleContainers<DictionaryPooled<K, V>> _idle = new();

    public static DictionaryPool<K, V> Shared { get; } = new();

    public DictionaryPooled<K, V> Rent(int minimumLength) => _idle.Take(minimumLength) ?? new(minimumLength);

    public void Return(Dictionary<K, V> dictionaryReturned)
    {
        var pooled = (DictionaryPooled<K, V>)dictionaryReturned;
        int count = pooled.Count;
        pooled.Clear();
        _idle.Keep(pooled, count);
    }
}

/// <summary>A dictionary lent by a <see cref="DictionaryPool{K, V}"/>.</summary>
public sealed class DictionaryPooled<K, V>(int capacity) : Dictionary<K, V>(capacity) where K : notnull;
