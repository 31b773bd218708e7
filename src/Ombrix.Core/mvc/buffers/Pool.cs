using System.Collections.Concurrent;
using System.Threading;

namespace Ombrix.Core;

/// <summary>
/// Scene objects kept for reuse, with hooks that ready an object for its user and put it away again.
/// Pools of one share name draw on the same idle objects, also after the component that stashed them is gone.
/// </summary>
public sealed class Pool<T>
{
    private static readonly WorldLocal<ConcurrentDictionary<string, Stack<T>>> s_cache = new(() => []);
    private static readonly WorldLocal<int> s_uniqueShare = new(() => 0);

    private readonly string _sharingKey;
    private readonly int _maxSize;
    private readonly Stack<T> _idle;
    private readonly Stack<T> _fresh = [];
    private Func<T>? _onCreate;
    private Action<T>? _onFetch;
    private Action<T>? _onStash;
    private Action<T>? _onDelete;
    private bool _keepFresh;

    public Pool(string? sharing = null, int size = 100)
    {
        _maxSize = size;
        if (sharing != null)
        {
            _sharingKey = $"Pool<{typeof(T).Name}>:{sharing}";
            _idle = s_cache.Value.GetOrAdd(_sharingKey, _ => []);
        }
        else
        {
            _sharingKey = $"Pool<{typeof(T).Name}>@{Interlocked.Increment(ref s_uniqueShare.Ref)}";
            _idle = [];
        }
    }

    public void OnCreate(Func<T> callback) => _onCreate = callback;
    public void OnFetch(Action<T> callback) => _onFetch = callback;
    public void OnStash(Action<T> callback) => _onStash = callback;

    /// <summary>Called instead of the stash hook with an object for which the pool has no room.</summary>
    public void OnDelete(Action<T> callback) => _onDelete = callback;

    public T Fetch()
    {
        if (_keepFresh && _fresh.TryPop(out var fresh)) return fresh;
        lock (_idle)
        {
            if (!_idle.TryPop(out var obj)) obj = Create();
            _onFetch?.Invoke(obj);
            return obj;
        }
    }

    public void Stash(T obj)
    {
        if (_keepFresh)
        {
            _fresh.Push(obj);
            return;
        }
        lock (_idle)
        {
            if (_idle.Count < _maxSize)
            {
                _onStash?.Invoke(obj);
                _idle.Push(obj);
            }
            else _onDelete?.Invoke(obj);
        }
    }

    /// <summary>Begins a rebuild: what is stashed from now on is fetched again first, with no hook called in between.</summary>
    public void KeepFresh() => _keepFresh = true;

    /// <summary>Ends the rebuild. What was not fetched again is stashed as usual.</summary>
    public void ClearFresh()
    {
        _keepFresh = false;
        while (_fresh.TryPop(out var obj)) Stash(obj);
    }

    private T Create() =>
        _onCreate != null ? _onCreate() : throw new InvalidOperationException($"Pool is empty, no creating method specified: {_sharingKey}");
}
