using Ombrix.Core.Buffers;

namespace Ombrix.Core.MVC;

// A send costs no memory besides the boxes that its payloads come in; bools and small whole numbers have them ready, see Boxes.
// A handler that fails ends the send, and the sender gets the failure.
public abstract partial class Controller
{
    /// <summary>To all controllers on this object.</summary>
    public void SendEventToObject(string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        if (!IsDestroyed) SendEventToObject(Object, eventType, payload1, payload2, payload3);
    }

    /// <summary>Up from the parent, to the first object with a controller that has a handler for it.</summary>
    public void SendEventToParent(string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        if (!IsDestroyed) SendEventToParent(Object, eventType, payload1, payload2, payload3);
    }

    /// <summary>Up from the parent to the root.</summary>
    public void SendEventToParents(string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        if (!IsDestroyed) SendEventToParents(Object, eventType, payload1, payload2, payload3);
    }

    /// <summary>To all controllers on this object and on the active ones below it.</summary>
    public void SendEventToChildren(string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        if (!IsDestroyed) SendEventToChildren(Object, eventType, payload1, payload2, payload3);
    }

    // The same for code that is no controller. It names the object to start from.

    public static void SendEventToObject(SceneObject start, string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        var reached = ListPool<Controller>.Shared.Rent(0);
        start.GetComponents(reached);
        Deliver(reached, eventType, payload1, payload2, payload3);
    }

    public static void SendEventToParent(SceneObject start, string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        for (var parent = start.Parent; parent != null; parent = parent.Parent)
        {
            var reached = ListPool<Controller>.Shared.Rent(0);
            parent.GetComponents(reached);
            if (Deliver(reached, eventType, payload1, payload2, payload3)) return;
        }
    }

    public static void SendEventToParents(SceneObject start, string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        if (start.Parent == null) return;
        var reached = ListPool<Controller>.Shared.Rent(0);
        start.Parent.GetComponentsInParent(reached, includeInactive: true);
        Deliver(reached, eventType, payload1, payload2, payload3);
    }

    public static void SendEventToChildren(SceneObject start, string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        var reached = ListPool<Controller>.Shared.Rent(0);
        start.GetComponentsInChildren(reached);
        Deliver(reached, eventType, payload1, payload2, payload3);
    }

    /// <summary>To everybody who listens for it, wherever they are.</summary>
    public static void SendGlobalEventToAll(string eventType, object? payload1 = null, object? payload2 = null, object? payload3 = null)
    {
        if (globalListeners.Value.TryGetValue(eventType, out var listeners)) listeners.InvokeAll(payload1, payload2, payload3);
    }

    /// <summary>Calls the controllers in order, gives their list back, and tells whether any has a handler for the event.</summary>
    private static bool Deliver(List<Controller> reached, string eventType, object? payload1, object? payload2, object? payload3)
    {
        try
        {
            bool handled = false;
            foreach (var controller in reached)
                if (!controller.IsDestroyed) handled |= controller.eventListeners.Invoke(eventType, payload1, payload2, payload3);
            return handled;
        }
        finally
        {
            ListPool<Controller>.Shared.Return(reached);
        }
    }
}
