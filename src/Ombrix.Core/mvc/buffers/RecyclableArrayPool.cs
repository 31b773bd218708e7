namespace Ombrix.Core.Buffers;

/// <summary>Lends arrays of a given size, and keeps all that come back. Any thread may rent and return.</summary>
public sealed class RecyclableArrayPool<T>
{
    private readonly SortedList<int, Queue<RecyclableArray<T>>> _idleByCapacity = [];

    public static RecyclableArrayPool<T> Shared { get; } = new();

    /// <summary>The smallest idle array that is large enough, else a new one with as much room again. Its elements are as they were left.</summary>
    public RecyclableArray<T> Rent(int minimumLength)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(minimumLength);
        var array = Take(minimumLength);
        if (array == null)
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThan(minimumLength, int.MaxValue / 2);
            array = new(minimumLength * 2);
        }
        array.Size = minimumLength;
        return array;
    }

    public void Return(RecyclableArray<T> array)
    {
        array.Size = 0;
        lock (_idleByCapacity)
        {
            if (!_idleByCapacity.TryGetValue(array.Capacity, out var idle)) _idleByCapacity[array.Capacity] = idle = [];
            idle.Enqueue(array);
        }
    }

    private RecyclableArray<T>? Take(int minimumLength)
    {
        lock (_idleByCapacity)
        {
            foreach (var (capacity, idle) in _idleByCapacity)
                if (capacity >= minimumLength && idle.TryDequeue(out var array)) return array;
        }
        return null;
    }
}
