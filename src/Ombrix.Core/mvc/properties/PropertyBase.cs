using Ombrix.Core.Collections;

namespace Ombrix.Core.MVC;

/// <summary>
/// A field of a model that tells its owner, normally the model, when its value changes.
/// A model has up to a hundred and fifty of them, and there are thousands of models: keep them small.
/// </summary>
public abstract class PropertyBase : IReactive
{
    // The owner itself. Only when others listen too, which is rare, a list of all, the owner first.
    private object? _Listeners;
    private int _Version;

    public virtual int GetVersion() => _Version;

    /// <summary>Tells the owner, then the other listeners, and counts the change. Without an owner nobody is told.</summary>
    public virtual void SaveChanges()
    {
        if (_Listeners is IReactive owner) owner.SaveChanges();
        else if (_Listeners is List<IReactive?> and [not null, ..] all) Tell(all!);
        else Logs.warning("Property updated has no attached model", this);
        _Version++;
    }

    /// <summary>Gives the property to another owner. Both owners count that as a change.</summary>
    public void SetPrimaryListener(IReactive? primaryListener)
    {
        var all = _Listeners as List<IReactive?>;
        var owner = all == null ? (IReactive?)_Listeners : all[0];
        if (primaryListener == owner) return;

        owner?.SaveChanges();
        if (all == null) _Listeners = primaryListener;
        else all[0] = primaryListener;
        SaveChanges();
    }

    /// <summary>Tells this one too from now on, as often as it is registered.</summary>
    public void RegisterListener(IReactive listener)
    {
        if (_Listeners is not List<IReactive?> all) _Listeners = all = [(IReactive?)_Listeners];
        all.Add(listener);
    }

    /// <summary>Takes back one registration; false when there is none.</summary>
    public bool UnregisterListener(IReactive listener)
    {
        if (_Listeners is not List<IReactive?> all) return false;
        int index = all.IndexOf(listener, 1);
        if (index < 0) return false;
        all.RemoveAt(index);
        return true;
    }

    private static void Tell(List<IReactive> listeners)
    {
        for (int i = 0; i < listeners.Count; i++) listeners[i].SaveChanges();
    }
}

/// <summary>A property of a known type. Setting it to what it already holds changes nothing.</summary>
public abstract class PropertyBase<T> : PropertyBase
{
    public abstract T Get();
    public abstract void Set(T value);
}
