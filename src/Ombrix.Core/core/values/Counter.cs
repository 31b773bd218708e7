using System.Threading;

namespace Ombrix.Core;

/// <summary>A number that any thread may change.</summary>
public sealed class Counter
{
    private int _value;

    public void Add(int nb) => Interlocked.Add(ref _value, nb);
    public void Sub(int nb) => Interlocked.Add(ref _value, -nb);
    public int Get() => Volatile.Read(ref _value);
}

/// <summary>One number for each key, which any thread may change. A key counts from 0 as soon as it is asked for.</summary>
public sealed class Counter<T> where T : notnull
{
    private readonly Lock _locker = new();
    private readonly Dictionary<T, int> _counters = [];

    public void Add(T key, int nb)
    {
        lock (_locker) _counters[key] = _counters.GetValueOrDefault(key) + nb;
    }

    public int Get(T key)
    {
        lock (_locker)
        {
            _counters.TryAdd(key, 0);
            return _counters[key];
        }
    }

    /// <summary>The keys of this moment, in the order they were first counted.</summary>
    public List<T> Keys()
    {
        lock (_locker) return [.. _counters.Keys];
    }

    public void Clear()
    {
        lock (_locker) _counters.Clear();
    }
}
