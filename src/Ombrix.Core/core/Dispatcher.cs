using System.Threading;

namespace Ombrix.Core.Daemon;

/// <summary>Runs on the main thread, once a frame, what other threads queued.</summary>
public static class Dispatcher
{
    private sealed class Queues
    {
        public readonly Lock locker = new();
        public List<Action> actions = [];
        public List<Action> batch = [];
    }

    private static readonly WorldLocal<Queues> s_Queues = new(() => new());

    public static void queue(Action action)
    {
        var queues = s_Queues.Value;
        lock (queues.locker) queues.actions.Add(action);
    }

    /// <summary>Runs what was queued so far. What is queued meanwhile waits for the next pass.</summary>
    internal static void Pass()
    {
        var queues = s_Queues.Value;
        lock (queues.locker) (queues.actions, queues.batch) = (queues.batch, queues.actions);
        foreach (var action in queues.batch)
        {
            try
            {
                action();
            }
            catch (Exception error)
            {
                Logs.exceptionOnChannel("Ombrix.Core", error);
            }
        }
        queues.batch.Clear();
    }
}
