namespace Ombrix.Core.DataStructure;

/// <summary>A stack of slices, each a list of values. A reader opens a slice at a mark and later takes all that followed it.</summary>
public sealed class NestedStack
{
    private readonly List<List<object?>> _Stacks = [new(50)];

    private List<object?> _TopStack => _Stacks.Count > 0 ? _Stacks[^1] : throw new InvalidOperationException("More slices were closed than opened.");

    public void stackSlicePush() => _Stacks.Add(new(50));

    public List<object?> StackSlicePop()
    {
        var top = _TopStack;
        _Stacks.RemoveAt(_Stacks.Count - 1);
        return top;
    }

    public List<object?> StackSliceRead() => _TopStack;

    public void StackItemPush(object? value) => _TopStack.Add(value);

    /// <summary>The top slice's last value, taken off it; null when the slice is empty.</summary>
    public object? StackItemPop()
    {
        object? value = StackItemRead();
        if (_TopStack.Count > 0) _TopStack.RemoveAt(_TopStack.Count - 1);
        return value;
    }

    public object? StackItemRead() => _TopStack is [.., var last] ? last : null;
}
