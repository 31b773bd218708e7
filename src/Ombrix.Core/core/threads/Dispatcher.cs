using System.Threading;

namespace Ombrix.Core.Daemon;

/// <summary>Runs on the main thread, once a frame, the routines and actions that other threads queued.</summary>
public sealed class Dispatcher : Behaviour
{
    /// <summary>What waits for the next pass, also before there is a dispatcher.</summary>
    private sealed class Waiting<T>
    {
        private readonly Lock _locker = new();
        private List<T> _queued = [];
        private List<T> _batch = [];

        public void Add(T item)
        {
            lock (_locker) _queued.Add(item);
        }

        /// <summary>Everything queued so far, oldest first. The list is the next call's: clear it after use.</summary>
        public List<T> Take()
        {
            lock (_locker) (_queued, _batch) = (_batch, _queued);
            return _batch;
        }
    }

    private static readonly WorldLocal<Waiting<Action>> s_Actions = new(() => new());
    private static readonly WorldLocal<Waiting<IEnumerator<Wait>>> s_Routines = new(() => new());
    private static readonly WorldLocal<Dispatcher?> s_Instance = new(() => null);

    public static void queue(Action action) => s_Actions.Value.Add(action);

    public static void queue(IEnumerator<Wait> routine) => s_Routines.Value.Add(routine);

    protected override void OnCreated()
    {
        if (s_Instance.Value != null)
        {
            Object.Destroy();
            return;
        }
        s_Instance.Value = this;
        Scene.WhenSceneChanges(StopAllRoutines);
    }

    protected override void OnDispatch()
    {
        if (s_Instance.Value != this) return;

        var routines = s_Routines.Value.Take();
        foreach (var routine in routines) StartRoutine(routine);
        routines.Clear();

        var actions = s_Actions.Value.Take();
        foreach (var action in actions)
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
        actions.Clear();
    }

    protected override void OnDestroyed()
    {
        if (s_Instance.Value != this) return;
        s_Instance.Value = null;
        Scene.OnBeforeSceneLoad -= StopAllRoutines;
    }
}
