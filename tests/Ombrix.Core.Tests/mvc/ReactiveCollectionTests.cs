/*
 * Pins down which calls raise the version of a reactive list, dictionary or pairing, which is -1
 * before the first counted call. The list cases are delegates looked up by name and run on a fresh
 * list. The other tests carry a collection through a sequence, so an expected version there
 * includes the calls before it.
 */
using Ombrix.Core.Collections;

namespace Ombrix.Core.Tests;

public class ReactiveCollectionTests
{
    private static readonly Dictionary<string, Action<ReactiveList<int>>> s_listOperations = new()
    {
        ["set equal"] = list => list[0] = 1,
        ["add"] = list => list.Add(4),
        ["insert"] = list => list.Insert(3, 4),
        ["remove"] = list => list.Remove(2),
        ["remove absent"] = list => list.Remove(9),
        ["remove outside"] = list => Assert.Throws<ArgumentOutOfRangeException>(() => list.RemoveAt(3)),
        ["clear"] = list => list.Clear(),
        ["copy"] = list => list.CopyTo(new int[3], 0),
        ["sorted insert"] = list => Assert.Equal(3, list.SortedInsert(Comparer<int>.Default, 7)),
        ["read"] = list => Assert.Equal(list.ToListObject(), [.. list.ToList().Cast<object>()]),
        ["change behind"] = list => list.GetInternal().Add(4),
    };

    /// <summary>
    /// Counting follows the call rather than its effect: an equal value, an absent item, CopyTo and
    /// even a RemoveAt that throws lead from -1 to 0. Of these cases only reading and a change
    /// through GetInternal stay at -1, though the latter alters the content.
    /// </summary>
    [Theory]
    [InlineData("set equal", 0, "3x[1,2,3...]")]
    [InlineData("add", 0, "4x[1,2,3,4...]")]
    [InlineData("insert", 0, "4x[1,2,3,4...]")]
    [InlineData("remove", 0, "2x[1,3...]")]
    [InlineData("remove absent", 0, "3x[1,2,3...]")]
    [InlineData("remove outside", 0, "3x[1,2,3...]")]
    [InlineData("clear", 0, "0x[...]")]
    [InlineData("copy", 0, "3x[1,2,3...]")]
    [InlineData("sorted insert", 0, "4x[1,2,3,7...]")]
    [InlineData("read", -1, "3x[1,2,3...]")]
    [InlineData("change behind", -1, "4x[1,2,3,4...]")]
    public void A_list_counts_each_change_once(string operation, int version, string content)
    {
        var list = new ReactiveList<int>([1, 2, 3]);
        s_listOperations[operation](list);
        Assert.Equal((version, content), (list.GetVersion(), list.ToString()));
    }

    [Fact]
    public void A_list_that_changes_while_it_is_walked_says_so()
    {
        var list = new ReactiveList<int>([1, 2, 3]);
        Assert.Throws<InvalidOperationException>(() =>
        {
            foreach (int item in list) list.Add(item);
        });
        // Clearing an empty list isn't counted, while clearing three items in the theory above
        // gave 0.
        var empty = new ReactiveList<int>();
        empty.Clear();
        Assert.Equal(-1, empty.GetVersion());
    }

    [Fact]
    public void A_dictionary_counts_changes_and_not_what_changed_nothing()
    {
        var map = new ReactiveDictionary<int, string>();
        map.Clear();
        Assert.False(map.Remove(1));
        Assert.Equal(-1, map.GetVersion());

        // Here CopyTo fills the map from the array, starting at index 1: key 1 is skipped, and the
        // two pairs count as one change.
        map.CopyTo([new(1, "a"), new(2, "b"), new(3, "c")], 1);
        Assert.Equal((0, 2), (map.GetVersion(), map.Count));
        Assert.Equal(["b", "c"], map.ToArray().Select(pair => pair.Value));
        Assert.Equal(0, map.GetVersion());

        Assert.Throws<ArgumentException>(() => map.Add(2, "x"));
        map[2] = "b";
        // The key alone decides, so a pair with another value is removed too. From 0 to 3 makes
        // three steps for three calls, the refused Add and the equal value among them.
        Assert.True(map.Remove(new KeyValuePair<int, string>(2, "not compared")));
        Assert.Equal(3, map.GetVersion());
    }

    [Fact]
    public void An_indexed_dictionary_keeps_its_values_in_order()
    {
        var map = new ReactiveIndexedDictionary<int, string> { { 1, "a" }, { 2, "b" }, { 3, "c" } };
        // Setting an existing key moves its value to the end. Three Adds, this set and the refused
        // Add below make five steps, from -1 to 4.
        map[1] = "d";
        Assert.Equal(["b", "c", "d"], Shown(map));
        Assert.Throws<ArgumentException>(() => map.Add(1, "x"));
        Assert.Equal((4, 3), (map.GetVersion(), map.Count));

        map.Sort((a, b) => string.CompareOrdinal(b, a));
        Assert.Equal(["d", "c", "b"], Shown(map));
        Assert.Equal(4, map.GetVersion());

        var copy = new ReactiveIndexedDictionary<int, string>();
        copy.CopyFrom(map);
        map.Remove(2);
        Assert.Equal(["d", "c"], Shown(map));
        Assert.Equal(["d", "c", "b"], Shown(copy));
        Assert.Equal("b", copy[2]);
    }

    [Fact]
    public void A_new_pair_parts_the_old_ones()
    {
        var pairing = new ReactivePairing<int, int>();
        pairing.Pair(1, 2);
        pairing.Pair(3, 4);
        // Parts 1 from 2 and 3 from 4 first. Five steps lead from -1 to 4, which fits three
        // pairings and two partings.
        pairing.Pair(1, 4);
        Assert.Equal((1, 4, 4), (pairing.GetLeft(4), pairing.GetRight(1), pairing.GetVersion()));
        Assert.Throws<KeyNotFoundException>(() => pairing.GetLeft(2));
        Assert.Throws<KeyNotFoundException>(() => pairing.GetRight(3));
    }

    private static IEnumerable<object?> Shown(IReactiveObjectCollection content) => Enumerable.Range(0, content.Count).Select(content.GetObject);
}
