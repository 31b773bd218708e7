/*
 * Keeps a separate callback list for each key, made by the first AddAt and dropped by ClearAt. The
 * sealed classes differ only in the parameters InvokeSafeAt passes on; call order and logging of
 * failures come from DelegateList.
 */
namespace Ombrix.Core;

/// <summary>A <see cref="DelegateList"/> under each key.</summary>
public abstract class DelegateDictBase<KeyType, TList, TCallback>(int supposedSize, Func<TList> createList)
    where KeyType : notnull
    where TList : DelegateListBase<TCallback>
    where TCallback : Delegate
{
    private readonly Dictionary<KeyType, TList> callbacksByKey = new(supposedSize);

    /// <summary>
    /// A callback added twice under a key is called twice.
    /// </summary>
    public void AddAt(KeyType id, TCallback callback)
    {
        if (!callbacksByKey.TryGetValue(id, out var list)) callbacksByKey[id] = list = createList();
        list.Add(callback);
    }

    public void ClearAt(KeyType id)
    {
        // The key goes first, so a later AddAt starts a new list even if Clear is refused during a
        // pass.
        if (callbacksByKey.Remove(id, out var list)) list.Clear();
    }

    /// <summary>
    /// Null for an unknown key, so invoking it does nothing and creates no list.
    /// </summary>
    protected TList? At(KeyType id) => callbacksByKey.GetValueOrDefault(id);
}

/// <summary>
/// supposedSize counts keys; each list starts with room for one callback and grows.
/// </summary>
public sealed class DelegateDict<KeyType>(int supposedSize)
    : DelegateDictBase<KeyType, DelegateList, Delegates.Callback>(supposedSize, static () => new(1)) where KeyType : notnull
{
    public void InvokeSafeAt(KeyType id) => At(id)?.InvokeSafe();
}

public sealed class DelegateDict<KeyType, ParamType>(int supposedSize)
    : DelegateDictBase<KeyType, DelegateList<ParamType>, Delegates.Callback<ParamType>>(supposedSize, static () => new(1)) where KeyType : notnull
{
    public void InvokeSafeAt(KeyType id, ParamType param) => At(id)?.InvokeSafe(param);
}

public sealed class DelegateDict<KeyType, ParamType1, ParamType2, ParamType3>(int supposedSize)
    : DelegateDictBase<KeyType, DelegateList<ParamType1, ParamType2, ParamType3>, Delegates.Callback<ParamType1, ParamType2, ParamType3>>(
        supposedSize, static () => new(1)) where KeyType : notnull
{
    public void InvokeSafeAt(KeyType id, ParamType1 param1, ParamType2 param2, ParamType3 param3) => At(id)?.InvokeSafe(param1, param2, param3);
}
