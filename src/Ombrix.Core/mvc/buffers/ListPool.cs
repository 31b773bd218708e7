namespace Ombrix.Core.Buffers;

/// <summary>What all list pools have in common: the idle lists of each can be let go when memory runs low.</summary>
public abstract class ListPool
{
    private static readonly List<ListPool> s_AllPools = [];

    private protected ListPool()
    {
        lock (s_AllPools) s_AllPools.Add(this);
    }

    /// <summary>Every list pool made so far, oldest first.</summary>
    public static ListPool[] GetLists()
    {
        lock (s_AllPools) return [.. s_AllPools];
    }

    /// <summary>Forgets every idle list.</summary>
    public abstract void FreeMemory();
}

/// <summary>Lends empty lists that have room for what is coming. Any thread may rent and return.</summary>
public sealed class ListPool<T> : ListPool
{
    private const int BucketsTried = 8;

    private readonly int _perBucket;

    // Bucket i holds lists with room for 16 << i items or more, but less than twice that.
    private readonly Queue<ListPooled<T>>[] _buckets;

    public ListPool(int maxListLength = 1 << 20, int maxListsPerBucket = 50)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(maxListLength, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(maxListsPerBucket, 1);
        _perBucket = maxListsPerBucket;
        _buckets = new Queue<ListPooled<T>>[BucketFor(Math.Min(maxListLength, 1 << 30)) + 1];
        for (int i = 0; i < _buckets.Length; i++) _buckets[i] = [];
    }

    public static ListPool<T> Shared { get; } = new();

    public ListPooled<T> Rent(int minimumLength)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(minimumLength);
        int first = BucketFor(minimumLength);
        if (first >= _buckets.Length) return new(minimumLength);

        int end = Math.Min(first + BucketsTried, _buckets.Length);
        for (int i = first; i < end; i++)
        {
            var bucket = _buckets[i];
            lock (bucket)
            {
                if (bucket.TryDequeue(out var list)) return list;
            }
        }
        return new(16 << first);
    }

    /// <summary>Empties a rented list and keeps it. A list that grew serves larger requests from now on.</summary>
    public void Return(List<T> list)
    {
        if (list is not ListPooled<T> pooled) throw new ArgumentNullException(nameof(list), "Only a rented list can be returned.");
        int i = BitOperations.Log2((uint)pooled.Capacity) - 4;
        if (pooled.Capacity < 16 || i >= _buckets.Length) return;

        pooled.Clear();
        var bucket = _buckets[i];
        lock (bucket)
        {
            if (bucket.Count < _perBucket) bucket.Enqueue(pooled);
        }
    }

    public override void FreeMemory()
    {
        foreach (var bucket in _buckets)
            lock (bucket) bucket.Clear();
    }

    private static int BucketFor(int length) => length <= 16 ? 0 : BitOperations.Log2((uint)length - 1) - 3;
}

/// <summary>A list lent by a <see cref="ListPool{T}"/>.</summary>
public sealed class ListPooled<T>(int capacity) : List<T>(capacity);
