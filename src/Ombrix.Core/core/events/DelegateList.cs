namespace Ombrix.Core;

/// <summary>
/// Callbacks in the order in which they were added. A pass calls those that stood there when it began; a failing one is logged and stops no other.
/// </summary>
public abstract class DelegateListBase<TCallback>(int supposedSize) where TCallback : Delegate
{
    private readonly List<TCallback> callbacks = new(supposedSize);
    private bool running;

    public void Add(TCallback callback)
    {
        if (!IsRefused("Add")) callbacks.Add(callback);
    }

    public void Clear()
    {
        if (!IsRefused("Clear")) callbacks.Clear();
    }

    /// <summary>Calls the live list by index, so that a pass allocates nothing.</summary>
    protected void InvokeEach<TParams>(TParams parameters, Action<TCallback, TParams> call)
    {
        if (IsRefused("Invoke")) return;
        running = true;
        int count = callbacks.Count;
        for (int i = 0; i < count; i++)
        {
            try
            {
                call(callbacks[i], parameters);
            }
            catch (Exception error)
            {
                Logs.errorOnChannel("Ombrix.Core", "DelegateList", "Invoke error", error);
            }
        }
        running = false;
    }

    private bool IsRefused(string operation)
    {
        if (!running || !Delegates.runningModificationDebug) return false;
        Logs.errorOnChannel("Ombrix.Core", "Changing delegate list while being invoked", operation);
        return true;
    }
}

public sealed class DelegateList(int supposedSize) : DelegateListBase<Delegates.Callback>(supposedSize)
{
    public void InvokeSafe() => InvokeEach(0, static (callback, _) => callback());
}

public sealed class DelegateList<ParamType>(int supposedSize) : DelegateListBase<Delegates.Callback<ParamType>>(supposedSize)
{
    public void InvokeSafe(ParamType param) => InvokeEach(param, static (callback, param) => callback(param));
}

public sealed class DelegateList<ParamType1, ParamType2, ParamType3>(int supposedSize)
    : DelegateListBase<Delegates.Callback<ParamType1, ParamType2, ParamType3>>(supposedSize)
{
    public void InvokeSafe(ParamType1 param1, ParamType2 param2, ParamType3 param3) =>
        InvokeEach((param1, param2, param3), static (callback, p) => callback(p.param1, p.param2, p.param3));
}
