/*
 * Checks which object each kind of pool lends, how many it keeps and when it lets them go. Most
 * tests rent, return and rent again, and then compare references, since only identity shows
 * whether an object was reused. Pools for arrays, lists, dictionaries and recyclable arrays choose
 * by size; the plain Pool works with callbacks and can share its objects by name.
 */
using Ombrix.Core.Buffers;

namespace Ombrix.Core.Tests;

public class PoolTests
{
    [Fact]
    public void Low_memory_frees_idle_arrays_and_drops_those_still_out()
    {
        var pool = new ArrayPool<short>();
        short[] idle = pool.Rent(1000), late = pool.Rent(1000);
        Assert.Equal(1024, idle.Length);
        pool.Return(idle);
        // At this point one array lies in the pool and the other is still rented. The first is
        // freed at once, the second is dropped when it comes back.
        pool.FreeMemory();
        pool.Return(late);
        var next = pool.Rent(1000);
        Assert.NotSame(idle, next);
        Assert.NotSame(late, next);
    }

    [Fact]
    public void A_fixed_pool_keeps_as_many_arrays_as_it_may_and_refuses_other_lengths()
    {
        var pool = new FixedArrayPool<float>(2880, 2);
        float[][] rented = [pool.Rent(), pool.Rent(), pool.Rent()];
        rented[0][7] = 1;
        foreach (float[] array in rented) pool.Return(array, clearArray: true);
        float[][] again = [pool.Rent(), pool.Rent(), pool.Rent()];
        // Three arrays come back but the pool may hold two, so the third one lent is new. Clearing
        // on return removes the 1 written at index 7.
        Assert.Equal(2, again.Count(rented.Contains));
        Assert.All(again, array => Assert.Equal(0, array[7]));
        Assert.Throws<ArgumentException>(() => pool.Return(new float[2048]));
    }

    [Fact]
    public void A_list_that_grew_serves_larger_requests_when_it_comes_back()
    {
        var pool = new ListPool<int>();
        var list = pool.Rent(16);
        Assert.Equal(16, list.Capacity);
        // Going from 16 to 64 items raises the capacity to 64. On its return the list serves by
        // that capacity: too small for 65, right for 33, which needs more than 32.
        list.AddRange(Enumerable.Range(0, 64));
        pool.Return(list);

        Assert.NotSame(list, pool.Rent(65));
        Assert.Same(list, pool.Rent(33));
        Assert.Empty(list);
        // This list wasn't rented from a pool and is refused, though the argument itself isn't
        // null.
        Assert.Throws<ArgumentNullException>(() => pool.Return([1, 2]));
    }

    /// <summary>
    /// Sizes are rounded up to a power of two, at least 16. Just past 1 &lt;&lt; 20 the rounding
    /// ends and the list gets exactly what was asked for.
    /// </summary>
    [Theory]
    [InlineData(0, 16)]
    [InlineData(17, 32)]
    [InlineData(1 << 20, 1 << 20)]
    [InlineData((1 << 20) + 1, (1 << 20) + 1)]
    public void A_new_list_has_its_buckets_room(int asked, int capacity) => Assert.Equal(capacity, new ListPool<byte>().Rent(asked).Capacity);

    [Fact]
    public void A_list_pool_keeps_only_so_many_and_lets_them_go_when_memory_is_low()
    {
        var pool = new ListPool<int>(maxListsPerBucket: 1);
        ListPooled<int> first = pool.Rent(0), second = pool.Rent(0);
        pool.Return(first);
        // The bucket already holds its one list, so this one is let go.
        pool.Return(second);
        Assert.Same(first, pool.Rent(0));
        Assert.NotSame(second, pool.Rent(0));

        pool.Return(first);
        foreach (var any in ListPool.GetLists()) any.FreeMemory();
        Assert.NotSame(first, pool.Rent(0));
    }

    [Theory]
    [InlineData(81, 121, 121)]        // nine or eleven squared for ten squared: growing counts double
    [InlineData(64, 144, 144)]
    [InlineData(144, 81, 144)]        // at equal distance the size seen first
    [InlineData(81, 144, 81)]
    public void The_dictionary_of_the_nearest_size_is_lent(int firstCount, int secondCount, int expected)
    {
        var pool = new DictionaryPool<int, int>();
        // The pool is still empty here, so two different dictionaries come out. They are filled
        // afterwards, and the size that matters is the one they have on return.
        var bySize = new[] { firstCount, secondCount }.ToDictionary(count => count, _ => pool.Rent(0));
        foreach (var (count, dictionary) in bySize)
        {
            for (int i = 0; i < count; i++) dictionary[i] = i;
            pool.Return(dictionary);
        }
        // The roots are compared with 10. For 81 that is 1, doubled to 2; for 121 it is 1, so 121
        // wins. For 144 it is 2, a tie with 81, and the first returned is lent.
        var lent = pool.Rent(100);
        Assert.Same(bySize[expected], lent);
        Assert.Empty(lent);
    }

    [Fact]
    public void The_smallest_recyclable_array_that_fits_is_lent()
    {
        var pool = new RecyclableArrayPool<byte>();
        // New arrays get twice the room asked for, hence 10 and 6. Both could serve the next
        // request for 5, and the smaller must go first.
        RecyclableArray<byte> ten = pool.Rent(5), six = pool.Rent(3);
        pool.Return(ten);
        pool.Return(six);
        Assert.Same(six, pool.Rent(5));
        Assert.Same(ten, pool.Rent(5));
        Assert.Equal((5, 10), (ten.Size, ten.Capacity));
        Assert.Throws<ArgumentException>(() => ten.Size = 11);
        Assert.Throws<ArgumentOutOfRangeException>(() => pool.Rent(-1));
        // Doubling this size would give 2^31, one more than an int can hold.
        Assert.Throws<ArgumentOutOfRangeException>(() => pool.Rent(int.MaxValue / 2 + 1));
    }

    [Fact]
    public void Pools_of_one_share_name_lend_each_others_objects()
    {
        using var _ = new World().Enter();
        Pool<string> one = new("labels"), other = new("labels"), alone = new();
        one.Stash("label");
        // A pool without a name shares with nobody, and without a creating method it can't make an
        // object either.
        Assert.Contains("Pool is empty, no creating method specified: ", Assert.Throws<InvalidOperationException>(alone.Fetch).Message);
        Assert.Equal("label", other.Fetch());
    }

    [Fact]
    public void A_rebuild_gets_its_own_objects_back_untouched_and_puts_the_rest_away()
    {
        using var _ = new World().Enter();
        var log = new List<string>();
        var pool = new Pool<string>(size: 1);
        pool.OnCreate(() => "new");
        pool.OnFetch(item => log.Add($"fetch {item}"));
        pool.OnStash(item => log.Add($"stash {item}"));
        pool.OnDelete(item => log.Add($"delete {item}"));

        // While fresh, stashed items are set aside without callbacks and fetched back the same
        // way, so the log stays empty.
        pool.KeepFresh();
        foreach (string item in new[] { "a", "b", "c" }) pool.Stash(item);
        Assert.Equal("c", pool.Fetch());
        Assert.Empty(log);
        // Now "a" and "b" are left over. The pool has room for one: "b" is stashed and "a"
        // deleted. The next two fetches get "b" and then a newly created item.
        pool.ClearFresh();
        pool.Fetch();
        pool.Fetch();
        Assert.Equal(["stash b", "delete a", "fetch b", "fetch new"], log);
    }
}
