using Ombrix.Core.Collections;

namespace Ombrix.Core;

/// <summary>Another object is a change, and so is the same one in another version.</summary>
public sealed class LastValueReactive<T> : LastValue<T> where T : IReactive?
{
    private int _LastVersion = -1;

    public override bool Compare(T value) => base.Compare(value) && (value == null || value.GetVersion() == _LastVersion);

    public override void Set(T value)
    {
        base.Set(value);
        _LastVersion = value?.GetVersion() ?? -1;
    }
}
