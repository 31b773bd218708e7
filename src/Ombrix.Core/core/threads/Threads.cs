using System.Threading;

namespace Ombrix.Core.Daemon;

/// <summary>Hands work to the process's thread pool, which starts it in the order in which it was queued.</summary>
public static class Threads
{
    // Many jobs wait for files, peers or other programs; beyond its minimum the pool starts threads only slowly.
    private const int ReadyThreads = 32;

    static Threads()
    {
        ThreadPool.GetMinThreads(out int workers, out int completions);
        ThreadPool.SetMinThreads(Math.Max(workers, ReadyThreads), completions);
    }

    public static void Queue(Delegates.Callback callback) =>
        ThreadPool.QueueUserWorkItem(static callback => callback(), callback, preferLocal: false);
}
