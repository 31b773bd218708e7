namespace Ombrix.Core;

/// <summary>Runs a task once, when the last of several pieces of work is done: count each piece up, and let each call <see cref="Trigger()"/> at its end.</summary>
public sealed class ThrottleCount
{
    private readonly Delegates.Callback? _Task;
    private readonly Delegates.Callback<object?>? _OnTrigger;
    private int _Count;
    private bool _Triggered;

    /// <summary><see cref="Trigger()"/>, to be handed to others as their completion callback.</summary>
    public readonly Delegates.Callback TriggerDelegate;

    public ThrottleCount(Delegates.Callback? task, int initialCount = 0, Delegates.Callback<object?>? onTrigger = null)
    {
        _Task = task;
        _Count = initialCount;
        _OnTrigger = onTrigger;
        TriggerDelegate = Trigger;
    }

    public void Increment() => _Count++;

    public int GetCount() => _Count;

    public void Trigger() => Trigger(null);

    public void Trigger(object? triggerObj)
    {
        _OnTrigger?.Invoke(triggerObj);
        if (--_Count > 0) return;
        if (_Triggered)
        {
            Logs.warning("Triggered a ThrottleCount callback twice, there might be a race condition");
            return;
        }
        _Triggered = true;
        _Task?.Invoke();
    }
}
