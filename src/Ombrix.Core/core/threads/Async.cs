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

    private const string ThreadError = "Error in a thread";
    private const string MainError = "Error in main thread";

    private sealed class State
    {
        public bool? debugInMain;
        public int counter;
        public readonly Lock counterLock = new();
    }

    private static readonly WorldLocal<State> s_State = new(() => new());

    /// <summary>Reads once whether "runtime-single-thread" keeps all jobs on the main thread.</summary>
    public static void Init() => s_State.Value.debugInMain ??= Config.getBool("runtime-single-thread", "false");

    /// <summary>Whether the caller runs on the main thread. Code that runs in no world counts as if it did.</summary>
    public static bool isInMain => World.Current?.IsMainThread ?? true;

    /// <summary>Runs the job on a worker. False when too many are unfinished: the job then never runs.</summary>
    public static bool runInThread(Delegates.Callback fn)
    {
        if (s_State.Value.debugInMain == true)
        {
            runInMain(fn);
            return true;
        }
        if (!runInThreadStart()) return false;
        Threads.Queue(() =>
        {
            Guarded(fn, ThreadError);
            runInThreadEnd();
        });
        return true;
    }

    /// <summary>Runs the job on a worker and returns the caller's handle on it.</summary>
    public static Async runInThread(Delegates.Callback<Async> fn)
    {
        if (s_State.Value.debugInMain == true) return runInMain(fn);

        var (caller, job) = Pair(jobIsMain: false);
        caller.isRefused = !runInThreadStart();
        if (!caller.isRefused)
            Threads.Queue(() =>
            {
                job.Run(fn, ThreadError);
                runInThreadEnd();
            });
        return caller;
    }

    /// <summary>Runs the job on the main thread in the next pass.</summary>
    public static void runInMain(Delegates.Callback fn) => Dispatcher.queue(() => Guarded(fn, MainError));

    /// <summary>Runs the job on the main thread in the next pass and returns the caller's handle on it.</summary>
    public static Async runInMain(Delegates.Callback<Async> fn)
    {
        var (caller, job) = Pair(jobIsMain: true);
        Dispatcher.queue(() => job.Run(fn, MainError));
        return caller;
    }

    /// <summary>On a worker already, runs the job at once.</summary>
    public static void runInThreadIfNeeded(Delegates.Callback fn)
    {
        if (isInMain) runInThread(fn);
        else Guarded(fn, ThreadError);
    }

    /// <summary>On the main thread already, runs the job at once.</summary>
    public static void runInMainIfNeeded(Delegates.Callback fn)
    {
        if (isInMain) Guarded(fn, MainError);
        else runInMain(fn);
    }

    /// <summary>Runs the job on the main thread one pass later than <see cref="runInMain(Delegates.Callback)"/> would.</summary>
    public static void runNextFrame(Delegates.Callback fn) => runInMain(() => runInMain(fn));

    /// <summary>Runs the job on the main thread after that much of the world's time, unless another scene is loaded before.</summary>
    public static void runAfter(float seconds, Delegates.Callback fn)
    {
        Dispatcher.queue(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            fn();
        }
    }

    /// <summary>Blocks a worker. The main thread never sleeps.</summary>
    public static void sleep(int ms)
    {
        if (World.Current is { IsMainThread: true })
            Logs.errorOnChannel("Ombrix.Core", new InvalidOperationException("Trying to sleep on main thread"));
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
