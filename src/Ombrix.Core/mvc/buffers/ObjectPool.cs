using System.Collections.Concurrent;

namespace Ombrix.Core.Buffers;

/// <summary>Lends plain objects, in the state their last user left them in. Any thread may rent and return.</summary>
public sealed class ObjectPool<T> where T : new()
{
    private readonly ConcurrentQueue<T> _idle = new();

    public static ObjectPool<T> Shared { get; } = new();

    public T Rent() => _idle.TryDequeue(out var obj) ? obj : new T();

    public void Return(T obj) => _idle.Enqueue(obj);
}
