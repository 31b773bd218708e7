namespace Ombrix.Core;

/// <summary>Exactly one callback under each key.</summary>
public abstract class DelegateMapBase<KeyType, TCallback>(int supposedSize) where KeyType : notnull where TCallback : Delegate
{
    protected readonly Dictionary<KeyType, TCallback> callbackByKey = new(supposedSize);

    /// <summary>Replaces the callback under the key, or removes it when there is none to store. True when the key was present before.</summary>
    public bool Set(KeyType id, TCallback? callback)
    {
        if (callback == null) return callbackByKey.Remove(id);
        bool present = callbackByKey.ContainsKey(id);
        callbackByKey[id] = callback;
        return present;
    }

    protected static bool Failed(Exception error)
    {
        Logs.errorOnChannel("Ombrix.Core", "DelegateMap", "Invoke error", error);
        return false;
    }
}

public sealed class DelegateMap<KeyType, ParamType1, ParamType2>(int supposedSize)
    : DelegateMapBase<KeyType, Delegates.Callback<ParamType1, ParamType2>>(supposedSize) where KeyType : notnull
{
    /// <summary>False when nothing stands under the key. A failure of the callback reaches the caller.</summary>
    public bool Invoke(KeyType id, ParamType1 param1, ParamType2 param2)
    {
        if (!callbackByKey.TryGetValue(id, out var callback)) return false;
        callback(param1, param2);
        return true;
    }

    /// <summary>Like <see cref="Invoke"/>, but a failure is logged and gives false.</summary>
    public bool InvokeSafe(KeyType id, ParamType1 param1, ParamType2 param2)
    {
        try
        {
            return Invoke(id, param1, param2);
        }
        catch (Exception error)
        {
            return Failed(error);
        }
    }
}

public sealed class DelegateMap<KeyType, ParamType1, ParamType2, ParamType3>(int supposedSize)
    : DelegateMapBase<KeyType, Delegates.Callback<ParamType1, ParamType2, ParamType3>>(supposedSize) where KeyType : notnull
{
    public bool Invoke(KeyType id, ParamType1 param1, ParamType2 param2, ParamType3 param3)
    {
        if (!callbackByKey.TryGetValue(id, out var callback)) return false;
        callback(param1, param2, param3);
        return true;
    }

    /// <summary>Calls every callback. The first failure ends the pass and reaches the caller.</summary>
    public void InvokeAll(ParamType1 param1, ParamType2 param2, ParamType3 param3)
    {
        foreach (var callback in callbackByKey.Values) callback(param1, param2, param3);
    }

    public void Clear() => callbackByKey.Clear();
}

public sealed class DelegateMap<KeyType, ParamType1, ParamType2, ParamType3, ParamType4>(int supposedSize)
    : DelegateMapBase<KeyType, Delegates.Callback<ParamType1, ParamType2, ParamType3, ParamType4>>(supposedSize) where KeyType : notnull
{
    public bool Invoke(KeyType id, ParamType1 param1, ParamType2 param2, ParamType3 param3, ParamType4 param4)
    {
        if (!callbackByKey.TryGetValue(id, out var callback)) return false;
        callback(param1, param2, param3, param4);
        return true;
    }

    public bool InvokeSafe(KeyType id, ParamType1 param1, ParamType2 param2, ParamType3 param3, ParamType4 param4)
    {
        try
        {
            return Invoke(id, param1, param2, param3, param4);
        }
        catch (Exception error)
        {
            return Failed(error);
        }
    }
}
