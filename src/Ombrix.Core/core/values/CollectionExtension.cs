namespace Ombrix.Core;

public static class CollectionExtension
{
    /// <summary>The item at the index, or the default when there is no list or no such item.</summary>
    public static T GetSafely<T>(this IReadOnlyList<T>? list, int index, T def = default!) =>
        list != null && (uint)index < (uint)list.Count ? list[index] : def;

    public static V GetSafely<K, V>(this IReadOnlyDictionary<K, V> dict, K key, V def = default!) =>
        dict.TryGetValue(key, out var value) ? value : def;

    /// <summary>A new list of the items from the index on, to the end unless a length is given.</summary>
    public static List<T> SubList<T>(this IReadOnlyList<T> data, int index, int length = 0)
    {
        int end = length == 0 || length > data.Count - index ? data.Count : index + length;
        var items = new List<T>(Math.Max(0, end - index));
        for (int i = index; i < end; i++) items.Add(data[i]);
        return items;
    }

    public static string Join<T>(this IEnumerable<T> l, string separator) =>
        string.Join(separator, l.Select(item => item?.ToString() ?? "NULL"));

    // The averages of nothing are 0 and the rotation that turns nothing.

    /// <summary>The mean cut to a whole number. No extension method, so that <c>ints.Average()</c> keeps its fraction.</summary>
    public static int Average(List<int> values) => values.Count > 0 ? (int)Enumerable.Average(values) : 0;

    public static float Average(this List<float> values) => values.Count > 0 ? values.Sum() / values.Count : 0;

    public static Vector3 Average(this List<Vector3> values)
    {
        var sum = Vector3.Zero;
        foreach (var value in values) sum += value;
        return values.Count > 0 ? sum / values.Count : sum;
    }

    /// <summary>Turns from the first rotation towards each further one by its share. The order matters a little.</summary>
    public static Quaternion Average(this List<Quaternion> values)
    {
        var mean = values.Count > 0 ? values[0] : Quaternion.Identity;
        for (int i = 1; i < values.Count; i++) mean = Quaternion.Slerp(mean, values[i], 1f / (i + 1));
        return mean;
    }
}
