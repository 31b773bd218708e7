namespace Ombrix.Core.Buffers;

/// <summary>Lends empty queues, and keeps all that come back. Any thread may rent and return.</summary>
public sealed class QueuePool<T>
{
    private readonly IdleContainers<QueuePooled<T>> _idle = new();

    public static QueuePool<T> Shared { get; } = new();

    public QueuePooled<T> Rent(int minimumLength) => _idle.Take(minimumLength) ?? new(minimumLength);

    public void Return(Queue<T> queueReturned)
    {
        var pooled = (QueuePooled<T>)queueReturned;
        int count = pooled.Count;
        pooled.Clear();
        _idle.Keep(pooled, count);
    }
}

/// <summary>A queue lent by a <see cref="QueuePool{T}"/>.</summary>
public sealed class QueuePooled<T>(int capacity) : Queue<T>(capacity);
