using System.Threading;
using Ombrix.Core.Daemon;

namespace Ombrix.Core;

/// <summary>
/// The one way in which work moves between the main thread and worker threads. Errors of a job are logged, never thrown.
/// An instance is one side's handle on a job: it carries named events with data from the job back to its caller.
/// </summary>
public sealed partial class Async
{
    /// <summary>A job is accepted only while it and the unfinished ones before it are fewer than this.</summary>
    private const int MAXTHREAD = 100;

    // Many jobs wait for files or other programs, and the pool would start threads for the rest only slowly.
    private const int ReadyThreads = 32;

    private sealed class State
    {
        public Thread? mainThread;
        public bool? debugInMain;
        public int counter;
        public readonly Lock counterLock = new();
    }

    private static readonly WorldLocal<State> s_State = new(() => new());

    static Async()
    {
        ThreadPool.GetMinThreads(out int workers, out int completions);
        ThreadPool.SetMinThreads(Math.Max(workers, ReadyThreads), completions);
    }

    /// <summary>Reads once whether "runtime-single-thread" keeps all jobs on the main thread.</summary>
    public static void Init() => s_State.Value.debugInMain ??= Config.getBool("runtime-single-thread", "false");

    /// <summary>Whether the caller runs on its world's main thread. Before that thread is known, every thread counts as it.</summary>
    public static bool isInMain => s_State.Value.mainThread is not { } main || main == Thread.CurrentThread;

    /// <summary>Makes the calling thread the main one.</summary>
    internal static void BindMainThread() => s_State.Value.mainThread = Thread.CurrentThread;

    /// <summary>Runs the job on a worker. False when too many are unfinished: the job then never runs.</summary>
    public static bool runInThread(Delegates.Callback fn)
    {
        if (s_State.Value.debugInMain == true)
        {
            runInMain(fn);
            return true;
        }
        if (!runInThreadStart()) return false;
        Work(() => Guarded(fn, "Error in a thread"));
        return true;
    }

    /// <summary>Runs the job on a worker and returns the caller's handle on it.</summary>
    public static Async runInThread(Delegates.Callback<Async> fn)
    {
        if (s_State.Value.debugInMain == true) return runInMain(fn);

        var (caller, job) = Pair(jobIsMain: false);
        if (runInThreadStart()) Work(() => job.Run(fn, "Error in a thread"));
        else caller.isRefused = true;
        return caller;
    }

    /// <summary>Runs the job on the main thread in the next pass.</summary>
    public static void runInMain(Delegates.Callback fn) => Dispatcher.queue(() => Guarded(fn, "Error in main thread"));

    public static Async runInMain(Delegates.Callback<Async> fn)
    {
        var (caller, job) = Pair(jobIsMain: true);
        Dispatcher.queue(() => job.Run(fn, "Error in main thread"));
        return caller;
    }

    /// <summary>Off the main thread already, runs the job at once.</summary>
    public static void runInThreadIfNeeded(Delegates.Callback fn)
    {
        if (isInMain) runInThread(fn);
        else Guarded(fn, "Error in a thread");
    }

    /// <summary>On the main thread already, runs the job at once.</summary>
    public static void runInMainIfNeeded(Delegates.Callback fn)
    {
        if (isInMain) Guarded(fn, "Error in main thread");
        else runInMain(fn);
    }

    /// <summary>Runs the job on the main thread one pass later than <see cref="runInMain(Delegates.Callback)"/> would.</summary>
    public static void runNextFrame(Delegates.Callback fn) => runInMain(() => runInMain(fn));

    /// <summary>Blocks a worker. The main thread never sleeps.</summary>
    public static void sleep(int ms)
    {
        if (isInMain) Logs.errorOnChannel("Ombrix.Core", new InvalidOperationException("Trying to sleep on main thread"));
        else Thread.Sleep(ms);
    }

    private static bool runInThreadStart()
    {
        var state = s_State.Value;
        lock (state.counterLock)
        {
            if (state.counter + 1 < MAXTHREAD)
            {
                state.counter++;
                return true;
            }
        }
        Logs.errorOnChannel("Ombrix.Core", "Too much threading load", "bailing out");
        return false;
    }

    private static void runInThreadEnd()
    {
        var state = s_State.Value;
        lock (state.counterLock) state.counter--;
    }

    private static void Work(Action job) => ThreadPool.QueueUserWorkItem(static job =>
    {
        try
        {
            job();
        }
        finally
        {
            runInThreadEnd();
        }
    }, job, preferLocal: false);

    private static void Guarded(Delegates.Callback fn, string errorText)
    {
        try
        {
            fn();
        }
        catch (Exception error)
        {
            Logs.errorOnChannel("Ombrix.Core", errorText, error);
        }
    }
}
