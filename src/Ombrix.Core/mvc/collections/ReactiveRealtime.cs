namespace Ombrix.Core.Collections;

/// <summary>A grid's content that is worked out each time the grid asks. It holds nothing itself.</summary>
public sealed class ReactiveRealtime(
    Delegates.Function<int>? doGetCount,
    Delegates.Function<object?, int>? doGetItem,
    Delegates.Function<int>? doGetVersion,
    Delegates.Callback? doSaveChanges) : IReactiveObjectCollection
{
    public int Count => doGetCount?.Invoke() ?? 0;
    public object? GetObject(int key) => doGetItem?.Invoke(key);
    public int GetVersion() => doGetVersion?.Invoke() ?? -2;
    public void SaveChanges() => doSaveChanges?.Invoke();
}
