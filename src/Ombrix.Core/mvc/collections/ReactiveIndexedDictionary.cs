namespace Ombrix.Core.Collections;

/// <summary>
/// A dictionary that counts its changes and keeps its values in order, so that a grid can show them.
/// The order is that of adding; a value that is replaced moves to the end.
/// </summary>
public class ReactiveIndexedDictionary<K, V> : ReactiveDictionary<K, V>, IReactiveObjectCollection where K : notnull
{
    private List<V> _InternalList;

    public ReactiveIndexedDictionary() : this([], []) { }

    /// <summary>Keeps both as they are. The list holds the dictionary's values.</summary>
    public ReactiveIndexedDictionary(Dictionary<K, V> data, List<V> orderedData) : base(data) => _InternalList = orderedData;

    public override int Count => _InternalList.Count;

    public override V this[K key]
    {
        get => base[key];
        set
        {
            if (TryGetValue(key, out var old)) _InternalList.Remove(old);
            _InternalList.Add(value);
            base[key] = value;
        }
    }

    public object? GetObject(int index) => _InternalList[index];
    public List<V> GetInternalList() => _InternalList;

    public override void Add(K key, V value)
    {
        base.Add(key, value);
        _InternalList.Add(value);
    }

    public override bool Remove(K key)
    {
        if (!TryGetValue(key, out var value)) return false;
        _InternalList.Remove(value);
        return base.Remove(key);
    }

    public override void Clear()
    {
        base.Clear();
        _InternalList.Clear();
    }

    /// <summary>Copies pairs into the dictionary, from the index on. They may replace others.</summary>
    public override void CopyTo(KeyValuePair<K, V>[] pairs, int idx)
    {
        SaveChanges();
        foreach (var (key, value) in pairs.AsSpan(idx)) this[key] = value;
    }

    /// <summary>Takes over the other's content. Later changes of either don't show in the other.</summary>
    public void CopyFrom(ReactiveIndexedDictionary<K, V> other)
    {
        _Internal = new(other._Internal);
        _InternalList = [.. other._InternalList];
        SaveChanges();
    }

    /// <summary>Orders the values. Watchers learn of it at the next <see cref="ReactiveDictionary{K, V}.SaveChanges"/>.</summary>
    public void Sort(Comparison<V> comparison) => _InternalList.Sort(comparison);
}
