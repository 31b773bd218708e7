/*
 * Keeps a controller's handlers for events sent to its object, and a static table of handlers for
 * events sent to everybody. Each registration wraps its callback through Untyped into a handler of
 * three objects, so that callbacks with none to three parameters fit the same maps. Sends look
 * handlers up by event type and pass their payloads on. A controller's global subscriptions are
 * also noted in eventGlobals, from which ExitEvents ends them.
 */
using GlobalListeners = System.Collections.Generic.Dictionary<string, Ombrix.Core.DelegateMap<int, object?, object?, object?>>;
using Handler = Ombrix.Core.Delegates.Callback<object?, object?, object?>;

namespace Ombrix.Core.MVC;

// Named events and who listens to them. A handler's parameters take the first payloads, each of which must have the parameter's type.
public abstract partial class Controller
{
    /// <summary>
    /// From event type to the listeners' ids, and from id to handler.
    /// </summary>
    private static readonly WorldLocal<GlobalListeners> globalListeners = new(() => []);

    private readonly DelegateMap<string, object?, object?, object?> eventListeners = new(0);
    /// <summary>
    /// Null until the first global subscription, and again after ExitEvents.
    /// </summary>
    private List<string>? eventGlobals;

    // Events sent to this controller's object. It has one handler for each type of event.

    protected void ReceiveEvent(string eventType, Delegates.Callback callback) => eventListeners.Set(eventType, Untyped(callback));

    protected void ReceiveEvent<P1>(string eventType, Delegates.Callback<P1> callback) => eventListeners.Set(eventType, Untyped(callback));

    protected void ReceiveEvent<P1, P2>(string eventType, Delegates.Callback<P1, P2> callback) => eventListeners.Set(eventType, Untyped(callback));

    protected void ReceiveEvent<P1, P2, P3>(string eventType, Delegates.Callback<P1, P2, P3> callback) => eventListeners.Set(eventType, Untyped(callback));

    // Events sent to everybody.

    protected void ReceiveGlobalEvent(string eventType, Delegates.Callback callback) => AddToGlobal(eventType, Untyped(callback));

    protected void ReceiveGlobalEvent<P1>(string eventType, Delegates.Callback<P1> callback) => AddToGlobal(eventType, Untyped(callback));

    protected void ReceiveGlobalEvent<P1, P2>(string eventType, Delegates.Callback<P1, P2> callback) => AddToGlobal(eventType, Untyped(callback));

    protected void ReceiveGlobalEvent<P1, P2, P3>(string eventType, Delegates.Callback<P1, P2, P3> callback) => AddToGlobal(eventType, Untyped(callback));

    // For code that is no controller: it gives an id of its own, its component's for example, and ends the subscription itself.

    public static void ReceiveGlobalEvent(int id, string eventType, Delegates.Callback callback) => AddToListeners(id, eventType, Untyped(callback));

    public static void ReceiveGlobalEvent<P1>(int id, string eventType, Delegates.Callback<P1> callback) => AddToListeners(id, eventType, Untyped(callback));

    public static void ReceiveGlobalEvent<P1, P2>(int id, string eventType, Delegates.Callback<P1, P2> callback) => AddToListeners(id, eventType, Untyped(callback));

    public static void ReceiveGlobalEvent<P1, P2, P3>(int id, string eventType, Delegates.Callback<P1, P2, P3> callback) => AddToListeners(id, eventType, Untyped(callback));

    /// <summary>
    /// Setting null takes the listener out; an event type that nobody has registered is ignored.
    /// </summary>
    public static void StopReceiveGlobalEvent(int id, string eventType)
    {
        if (globalListeners.Value.TryGetValue(eventType, out var listeners)) listeners.Set(id, null);
    }

    private void AddToGlobal(string eventType, Handler handler)
    {
        AddToListeners(Id, eventType, handler);
        (eventGlobals ??= []).Add(eventType);
    }

    /// <summary>
    /// Controllers' own Ids and ids given from outside meet in the same map, so they must differ
    /// for one event type.
    /// </summary>
    private static void AddToListeners(int id, string eventType, Handler handler)
    {
        var byType = globalListeners.Value;
        if (!byType.TryGetValue(eventType, out var listeners)) byType[eventType] = listeners = new(0);
        listeners.Set(id, handler);
    }

    /// <summary>
    /// The static table would otherwise keep this controller reachable through its handlers and go
    /// on calling it. Subscriptions made with an id through the static overloads are not listed
    /// here and stay.
    /// </summary>
    private void ExitEvents()
    {
        eventListeners.Clear();
        if (eventGlobals == null) return;
        foreach (string eventType in eventGlobals) StopReceiveGlobalEvent(Id, eventType);
        eventGlobals = null;
    }

    private static Handler Untyped(Delegates.Callback callback) => (_, _, _) => callback();

    /// <summary>
    /// The casts run when the event is sent, not at registration. An int payload suits P1 = int,
    /// but P1 = long throws InvalidCastException, since unboxing does not convert. A payload left
    /// out arrives as null, which a plain value type cannot take.
    /// </summary>
    private static Handler Untyped<P1>(Delegates.Callback<P1> callback) => (a, _, _) => callback((P1)a!);

    private static Handler Untyped<P1, P2>(Delegates.Callback<P1, P2> callback) => (a, b, _) => callback((P1)a!, (P2)b!);

    private static Handler Untyped<P1, P2, P3>(Delegates.Callback<P1, P2, P3> callback) => (a, b, c) => callback((P1)a!, (P2)b!, (P3)c!);
}
