using Ombrix.Core.Daemon;

namespace Ombrix.Core;

// Routines spread over frames. The factory is called at once; what it returns starts in the next pass.
public sealed partial class Async
{
    public static void runInCoroutine(Delegates.Function<IEnumerator<Wait>> factory) => Dispatcher.queue(factory());

    public static void runInCoroutine(Delegates.Function<IEnumerator<Wait>, object?> factory, object? datum = null) => Dispatcher.queue(factory(datum));

    public static void runInCoroutine<T>(Delegates.Function<IEnumerator<Wait>, T> factory, T datum) => Dispatcher.queue(factory(datum));

    public static Async runInCoroutine(Delegates.Function<IEnumerator<Wait>, Async, object?> factory, object? datum = null) =>
        runInCoroutine<object?>(factory, datum);

    /// <summary>The routine gets a handle on which it pushes its events to the one returned; none is pushed by itself.</summary>
    public static Async runInCoroutine<T>(Delegates.Function<IEnumerator<Wait>, Async, T> factory, T datum)
    {
        var (caller, job) = Pair(jobIsMain: true);
        Dispatcher.queue(factory(job, datum));
        return caller;
    }
}
