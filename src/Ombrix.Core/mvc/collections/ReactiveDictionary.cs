using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Ombrix.Core.Collections;

/// <summary>A dictionary that counts its changes.</summary>
public class ReactiveDictionary<K, V> : IDictionary<K, V>, IReactive where K : notnull
{
    private protected Dictionary<K, V> _Internal;
    private int _Version = -1;

    public ReactiveDictionary() : this([]) { }

    /// <summary>Keeps the given dictionary itself, not a copy.</summary>
    public ReactiveDictionary(Dictionary<K, V> init) => _Internal = init;

    public virtual int Count => _Internal.Count;
    public bool IsReadOnly => false;
    public ICollection<K> Keys => _Internal.Keys;
    public ICollection<V> Values => _Internal.Values;

    /// <summary>Setting counts as a change also when the value is the same.</summary>
    public virtual V this[K key]
    {
        get => _Internal[key];
        set
        {
            _Version++;
            _Internal[key] = value;
        }
    }

    public virtual int GetVersion() => _Version;
    public void SaveChanges() => _Version++;

    /// <summary>The dictionary behind this one. Watchers learn of what is changed there at the next <see cref="SaveChanges"/>.</summary>
    public Dictionary<K, V> GetInternal() => _Internal;

    public bool ContainsKey(K key) => _Internal.ContainsKey(key);

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value) => _Internal.TryGetValue(key, out value);

    public virtual void Add(K key, V value)
    {
        _Version++;
        _Internal.Add(key, value);
    }

    public virtual bool Remove(K key)
    {
        if (!_Internal.Remove(key)) return false;
        _Version++;
        return true;
    }

    public virtual void Clear()
    {
        if (_Internal.Count == 0) return;
        _Version++;
        _Internal.Clear();
    }

    /// <summary>Copies pairs into the dictionary, from the index on.</summary>
    public virtual void CopyTo(KeyValuePair<K, V>[] pairs, int idx)
    {
        _Version++;
        foreach (var (key, value) in pairs.AsSpan(idx)) _Internal.Add(key, value);
    }

    // ToList, ToArray and [.. dictionary] read through this.
    void ICollection<KeyValuePair<K, V>>.CopyTo(KeyValuePair<K, V>[] array, int index) => ((ICollection<KeyValuePair<K, V>>)_Internal).CopyTo(array, index);

    // Pairs are told apart by their keys alone.
    public void Add(KeyValuePair<K, V> item) => Add(item.Key, item.Value);
    public bool Contains(KeyValuePair<K, V> item) => ContainsKey(item.Key);
    public bool Remove(KeyValuePair<K, V> item) => Remove(item.Key);

    public Dictionary<K, V>.Enumerator GetEnumerator() => _Internal.GetEnumerator();
    IEnumerator<KeyValuePair<K, V>> IEnumerable<KeyValuePair<K, V>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
