using System.Collections;
using System.Runtime.CompilerServices;

namespace Ombrix.Core.Collections;

/// <summary>
/// A list that counts its changes. The count goes up before each change, by one however much changes.
/// Who changes many items works on <see cref="GetInternal"/> and then calls <see cref="SaveChanges"/> once.
/// </summary>
public class ReactiveList<T> : IList<T>, IReadOnlyList<T>, IReactiveObjectCollection
{
    private readonly List<T> _Internal;
    private int _Version = -1;

    public ReactiveList() : this(new List<T>()) { }

    /// <summary>Keeps the given list itself, not a copy.</summary>
    [OverloadResolutionPriority(1)]                               // for new([a, b, c])
    public ReactiveList(List<T> init) => _Internal = init;

    public ReactiveList(T[] init) : this(init.ToList()) { }

    public int Count => _Internal.Count;
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => _Internal[index];
        set
        {
            _Version++;
            _Internal[index] = value;
        }
    }

    public virtual int GetVersion() => _Version;
    public void SaveChanges() => _Version++;

    /// <summary>The list behind this one. What is changed there shows here, and watchers learn of it at the next <see cref="SaveChanges"/>.</summary>
    public List<T> GetInternal() => _Internal;

    public object? GetObject(int index) => _Internal[index];

    public int IndexOf(T item) => _Internal.IndexOf(item);
    public bool Contains(T item) => _Internal.Contains(item);
    public T? Find(Predicate<T> match) => _Internal.Find(match);

    public void Add(T item)
    {
        _Version++;
        _Internal.Add(item);
    }

    public void Insert(int index, T item)
    {
        _Version++;
        _Internal.Insert(index, item);
    }

    /// <summary>Counts as a change also when the list doesn't hold the item.</summary>
    public bool Remove(T item)
    {
        _Version++;
        return _Internal.Remove(item);
    }

    public void RemoveAt(int idx)
    {
        _Version++;
        _Internal.RemoveAt(idx);
    }

    public void Clear()
    {
        if (Count == 0) return;
        _Version++;
        _Internal.Clear();
    }

    /// <summary>Counts as a change, although only the array does.</summary>
    public void CopyTo(T[] array, int index)
    {
        _Version++;
        _Internal.CopyTo(array, index);
    }

    // ToList, ToArray and [.. list] read through this. A view that uses them must not wake itself up.
    void ICollection<T>.CopyTo(T[] array, int index) => _Internal.CopyTo(array, index);

    public List<object?> ToListObject()
    {
        var objects = new List<object?>(Count);
        foreach (var item in _Internal) objects.Add(item);
        return objects;
    }

    public List<T>.Enumerator GetEnumerator() => _Internal.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => _Internal.PrettyPrint();
}
