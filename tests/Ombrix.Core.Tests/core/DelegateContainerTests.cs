/*
 * Checks how the delegate containers cope with callbacks that change their list in mid-pass,
 * throw, or are missing. Callbacks note in _seen what ran, the Stage collects log lines in Logged,
 * and the tests compare the two with what is expected. xUnit makes a new instance for each test
 * case, so both start empty every time.
 */
namespace Ombrix.Core.Tests;

public sealed class DelegateContainerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _seen = [];

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(false, "a b a b c", new string[0])]
    [InlineData(true, "a b a b", new[] { "Add", "Add" })]
    public void A_callback_added_during_a_pass_waits_for_the_next_or_is_refused(bool guarded, string seen, string[] refused)
    {
        // Unguarded, the first pass runs a and b while the new c waits; the second gives a b c,
        // and the c added during it doesn't run. Guarded, both adds are refused, with one error
        // each.
        Config.setBool("runtime-delegates-running-debug", guarded, false, true);
        var list = new DelegateList<string>(2);
        list.Add(name => { _seen.Add(name); list.Add(_ => _seen.Add("c")); });
        list.Add(_ => _seen.Add("b"));
        list.InvokeSafe("a");
        list.InvokeSafe("a");
        Assert.Equal(seen, string.Join(' ', _seen));
        Assert.Equal(refused.Select(operation => $"Error|Ombrix.Core|Changing delegate list while being invoked {operation}"), _stage.Logged);
    }

    [Fact]
    public void A_failing_callback_is_logged_and_the_others_run()
    {
        var dict = new DelegateDict<int, string>(1);
        dict.AddAt(7, _ => throw new InvalidOperationException("broken"));
        dict.AddAt(7, _seen.Add);
        dict.InvokeSafeAt(7, "b");
        // Key 8 never had a callback and key 7 loses its own below; neither call runs or logs
        // anything.
        dict.InvokeSafeAt(8, "nobody");
        dict.ClearAt(7);
        dict.InvokeSafeAt(7, "cleared");
        Assert.Equal(["b"], _seen);
        Assert.StartsWith("Error|Ombrix.Core|DelegateList Invoke error System.InvalidOperationException: broken", Assert.Single(_stage.Logged));
    }

    [Fact]
    public void A_list_that_clears_itself_ends_its_pass_in_peace()
    {
        var list = new DelegateList(2);
        // Clearing in mid-pass keeps the second callback from running, and the next pass finds an
        // empty list, so nothing more is logged.
        list.Add(list.Clear);
        list.Add(() => _seen.Add("gone"));
        list.InvokeSafe();
        list.InvokeSafe();
        Assert.Empty(_seen);
        Assert.Single(_stage.Logged);
    }

    [Fact]
    public void A_map_holds_one_callback_a_key_and_tells_whether_it_was_there()
    {
        var map = new DelegateMap<string, int, int>(1);
        // Set returns whether the key already had a callback. The second one replaces the first,
        // so 2 and 5 give 10, not 7.
        Assert.False(map.Set("sum", (a, b) => _seen.Add($"{a + b}")));
        Assert.True(map.Set("sum", (a, b) => _seen.Add($"{a * b}")));
        Assert.True(map.Invoke("sum", 2, 5));
        Assert.False(map.Invoke("none", 2, 5));
        Assert.True(map.Set("sum", null));
        Assert.False(map.Set("sum", null));
        map.Set("bad", (_, _) => throw new InvalidOperationException());
        Assert.False(map.InvokeSafe("bad", 0, 0));
        Assert.Throws<InvalidOperationException>(() => map.Invoke("bad", 0, 0));
        Assert.Equal(["10"], _seen);
    }
}
