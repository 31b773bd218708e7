namespace Ombrix.Core;

/// <summary>
/// Lets one of several processes run at a time: the one of the highest priority, of equals the one started last.
/// The others wait, and take over when it stops. Used from one thread.
/// </summary>
public sealed class Prioritized
{
    public delegate void EventDelegate(object? data);

    private sealed record Process(int Id, int Priority, int Number, EventDelegate OnStart, EventDelegate OnStop, object? Data);

    private readonly List<Process> byPriority = [];
    private readonly Queue<(int Id, Process? Started)> waitings = [];
    private Process? current;
    private int nb;
    private bool rolling;

    /// <summary>Asks to run. An id must be stopped before it is started again.</summary>
    public void start(int id, int priority, EventDelegate onStart, EventDelegate onStop, object? data = null)
    {
        waitings.Enqueue((id, new Process(id, priority, nb++, onStart, onStop, data)));
        roll();
    }

    public void stop(int id)
    {
        waitings.Enqueue((id, null));
        roll();
    }

    public bool isRunning(int id) => current?.Id == id;

    // Requests made by a callback wait until the change that called it is complete.
    private void roll()
    {
        if (rolling) return;
        rolling = true;
        try
        {
            while (waitings.TryDequeue(out var request))
            {
                if (request.Started is { } process) Insert(process);
                else byPriority.RemoveAll(known => known.Id == request.Id);
                changes();
            }
        }
        finally
        {
            rolling = false;
        }
    }

    private void Insert(Process process)
    {
        int place = byPriority.FindIndex(other => other.Priority <= process.Priority);
        byPriority.Insert(place < 0 ? byPriority.Count : place, process);
    }

    private void changes()
    {
        var winner = byPriority.Count > 0 ? byPriority[0] : null;
        if (winner == current) return;
        var loser = current;
        current = null;
        Tell(loser?.OnStop, loser);
        current = winner;
        Tell(winner?.OnStart, winner);
    }

    private static void Tell(EventDelegate? callback, Process? process)
    {
        try
        {
            callback?.Invoke(process!.Data);
        }
        catch (Exception error)
        {
            Logs.exceptionOnChannel("Ombrix.Core", error);
        }
    }
}
