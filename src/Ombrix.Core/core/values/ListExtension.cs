using Ombrix.Core.Collections;

namespace Ombrix.Core;

public static class ListExtension
{
    /// <summary>Inserts into a list sorted by the comparer and returns where. Among equals the place is any.</summary>
    public static int SortedInsert<T>(this List<T> list, IComparer<T> comparer, T value)
    {
        int index = list.BinarySearch(value, comparer);
        if (index < 0) index = ~index;
        list.Insert(index, value);
        return index;
    }

    public static int SortedInsert<T>(this ReactiveList<T> list, IComparer<T> comparer, T value)
    {
        int index = list.GetInternal().SortedInsert(comparer, value);
        list.SaveChanges();
        return index;
    }
}
