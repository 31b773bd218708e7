using System.Collections;
using Ombrix.Core.Collections;

namespace Ombrix.Core.MVC;

/// <summary>
/// A list in a model, edited item by item: the model hears of each change at once.
/// A change of the held list itself reaches the model when the property's version is next read.
/// </summary>
public class PropertyReactiveList<T>(ReactiveList<T>? value = null) : PropertyReactiveCollection<ReactiveList<T>>(value), IList<T>
{
    private ReactiveList<T> List => _Value!;

    public int Count => List.Count;
    public bool IsReadOnly => List.IsReadOnly;

    public T this[int index]
    {
        get => List[index];
        set
        {
            if (EqualityComparer<T>.Default.Equals(List[index], value)) return;
            List[index] = value;
            SaveChanges();
        }
    }

    public int IndexOf(T item) => List.IndexOf(item);
    public bool Contains(T item) => List.Contains(item);

    public void Add(T t)
    {
        List.Add(t);
        SaveChanges();
    }

    public void Insert(int index, T item)
    {
        List.Insert(index, item);
        SaveChanges();
    }

    public bool Remove(T t)
    {
        if (!List.Remove(t)) return false;
        SaveChanges();
        return true;
    }

    public void RemoveAt(int index)
    {
        List.RemoveAt(index);
        SaveChanges();
    }

    /// <summary>Counts as a change also when the list is empty.</summary>
    public void Clear()
    {
        List.Clear();
        SaveChanges();
    }

    /// <summary>Counts as a change of the list, although only the array does.</summary>
    public void CopyTo(T[] array, int arrayIndex) => List.CopyTo(array, arrayIndex);

    // ToList, ToArray and [.. property] read through this. A view that uses them must not wake itself up.
    void ICollection<T>.CopyTo(T[] array, int index) => ((ICollection<T>)List).CopyTo(array, index);

    public List<T>.Enumerator GetEnumerator() => List.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>A list of texts that a model may lack: it holds none until one is set.</summary>
public sealed class PropertyReactiveListString : PropertyReactiveList<string>;
