using System.Threading;
using Ombrix.Core.Daemon;

namespace Ombrix.Core;

public sealed partial class Async
{
    public delegate void EventDelegate(object? data);

    private readonly bool isMain;
    private readonly Lock locker = new();
    private readonly Dictionary<string, List<EventDelegate>> events = [];
    private readonly Dictionary<string, Queue<object?>> eventHistory = [];
    private Async? proxy;

    private Async(bool isMain) => this.isMain = isMain;

    /// <summary>Whether the job was turned away because too many were unfinished. It will never run nor send an event.</summary>
    public bool isRefused { get; private set; }

    /// <summary>Calls back at once when the job was refused.</summary>
    public Async onRefused(Delegates.Callback fn)
    {
        if (isRefused) fn();
        return this;
    }

    /// <summary>Sends a named event to the job's other side. A worker's handle receives none.</summary>
    public void pushEvent(string type, object? data = null)
    {
        if (proxy is not { isMain: true } receiver) return;
        lock (receiver.locker)
        {
            if (receiver.events.TryGetValue(type, out var handlers))
            {
                var current = handlers.ToArray();
                Dispatcher.queue(() =>
                {
                    foreach (var handler in current) handler(data);
                });
            }
            if (!receiver.eventHistory.TryGetValue(type, out var history)) receiver.eventHistory[type] = history = [];
            history.Enqueue(data);
        }
    }

    /// <summary>
    /// Subscribes to a named event. Call it on the main thread: the first subscriber after a push gets the data pushed so far at once.
    /// </summary>
    public void onEvent(string type, EventDelegate fn)
    {
        if (!isMain) return;
        lock (locker)
        {
            if (!events.TryGetValue(type, out var handlers)) events[type] = handlers = [];
            handlers.Add(fn);
            if (!eventHistory.TryGetValue(type, out var history)) return;
            while (history.TryDequeue(out object? data)) fn(data);
        }
    }

    /// <summary>Calls back when the job has ended, whether it succeeded or threw.</summary>
    public void onDone(Delegates.Callback fn) => onEvent("ASYNC-DONE", _ => fn());

    private static (Async Caller, Async Job) Pair(bool jobIsMain)
    {
        var caller = new Async(isMain: true);
        var job = new Async(jobIsMain) { proxy = caller };
        caller.proxy = job;
        return (caller, job);
    }

    private void Run(Delegates.Callback<Async> fn, string errorText)
    {
        pushEvent("ASYNC-START");
        pushEvent("ASYNC-START-THREADED");
        Guarded(() => fn(this), errorText);
        pushEvent("ASYNC-DONE");
        pushEvent("ASYNC-DONE-THREADED");
    }
}
