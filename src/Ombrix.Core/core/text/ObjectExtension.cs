using System.Collections;
using System.Text;

namespace Ombrix.Core;

public static partial class ObjectExtension
{
    private const int MaxItems = 100;

    /// <summary>A value as logs and diagnostic texts show it: collections with their count and their first hundred items.</summary>
    public static string PrettyPrint(this object? obj) => obj switch
    {
        null => "NULL",
        string text => text,
        IList list => $"{list.Count}x[{Join(list, MaxItems, out _)}...]",
        IDictionary map => $"{map.Count}x{{{JoinEntries(map)}...}}",
        IEnumerable items => PrintCounted(items),
        _ => obj.ToString() ?? "",
    };

    /// <summary>A short id of an object within this run, as usage statistics name it.</summary>
    public static string GetHashReadable(this object? obj) => obj == null ? "[NULL]" : Integers.HumanReadable(obj.GetHashCode());

    private static string PrintCounted(IEnumerable items)
    {
        string joined = Join(items, int.MaxValue, out int count);
        return $"{count}x({joined}...)";
    }

    private static string Join(IEnumerable items, int visited, out int count)
    {
        var text = new StringBuilder();
        count = 0;
        foreach (object? item in items)
        {
            if (count == visited) break;
            if (count < MaxItems) text.Append(count > 0 ? "," : "").Append(item.PrettyPrint());
            count++;
        }
        return text.ToString();
    }

    private static string JoinEntries(IDictionary map)
    {
        var text = new StringBuilder();
        int count = 0;
        foreach (DictionaryEntry entry in map)
        {
            if (count == MaxItems) break;
            if (count++ > 0) text.Append(',');
            text.Append(entry.Key.PrettyPrint()).Append(':').Append(entry.Value.PrettyPrint());
        }
        return text.ToString();
    }
}
