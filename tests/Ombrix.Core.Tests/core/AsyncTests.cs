/*
 * Pins down the order and the threads in which Async and the Dispatcher run work. The Stage
 * supplies a world with a Dispatcher, and work for the main thread moves on only when a test steps
 * that world. Callbacks write words into _seen, and Taken turns them into one line to compare.
 * Tests with real threads hold their jobs back with an event, so that the outcome doesn't hang on
 * timing.
 */
using System.Threading;
using Ombrix.Core.Daemon;

namespace Ombrix.Core.Tests;

public sealed class AsyncTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _seen = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Empties the record as well, so the next check sees only what came after this one.
    /// </summary>
    private string Taken()
    {
        string seen = string.Join(' ', _seen);
        _seen.Clear();
        return seen;
    }

    /// <summary>
    /// Two passes are traced. In the first, the routine runs up to its yield and queues an action
    /// early enough for the same pass. What an action queues while the actions run has to wait for
    /// the second pass, where the routine resumes last.
    /// </summary>
    [Fact]
    public void A_pass_starts_routines_then_runs_the_actions_queued_before_it()
    {
        IEnumerator<Wait> Steps()
        {
            _seen.Add("r1");
            Async.runInMain(() => _seen.Add("fromRoutine"));
            yield return Wait.Frame;
            _seen.Add("r2");
        }

        Async.runInMain(() =>
        {
            _seen.Add("a");
            Async.runInMain(() => _seen.Add("fromAction"));
        });
        Async.runNextFrame(() => _seen.Add("later"));
        Async.runInCoroutine(Steps);
        _stage.World.Step();
        Assert.Equal("r1 a fromRoutine", Taken());
        _stage.World.Step();
        Assert.Equal("fromAction later r2", Taken());
    }

    /// <summary>
    /// Both failures are logged, but differently: one queued straight on the Dispatcher as an
    /// Exception, one from runInMain as an Error with a text in front.
    /// </summary>
    [Fact]
    public void A_failing_action_is_logged_and_stops_no_other()
    {
        Async.runInMain(() => _seen.Add("1"));
        Dispatcher.queue(() => throw new InvalidOperationException("raw"));
        Async.runInMain(() => throw new InvalidOperationException("job"));
        Async.runInMain(() => _seen.Add("2"));
        _stage.World.Step();
        Assert.Equal("1 2", Taken());
        Assert.Collection(_stage.Logged,
            entry => Assert.StartsWith("Exception|Ombrix.Core|System.InvalidOperationException: raw", entry),
            entry => Assert.StartsWith("Error|Ombrix.Core|Error in main thread System.InvalidOperationException: job", entry));
    }

    [Fact]
    public void A_scene_change_stops_waiting_routines_and_keeps_queued_actions()
    {
        _stage.World.AddScene("next", _ => { });
        Async.runAfter(0.1f, () => _seen.Add("never"));
        // Lets the wait begin in the old scene, before the change is asked for.
        _stage.World.Step();
        Async.runInMain(() => _seen.Add("kept"));
        Scene.GoTo("next");
        for (int i = 0; i < 20; i++) _stage.World.Step();
        Assert.Equal("kept", Taken());

        // The same delay does run out within 20 steps here, which proves that "never" was stopped
        // above and not just late.
        Async.runAfter(0.1f, () => _seen.Add("after"));
        for (int i = 0; i < 20; i++) _stage.World.Step();
        Assert.Equal("after", Taken());
    }

    [Fact]
    public void A_job_tells_its_caller_on_the_main_thread_and_late_subscribers_too()
    {
        var main = Thread.CurrentThread;
        using var release = new ManualResetEventSlim();
        var job = Async.runInThread(async =>
        {
            // The worker waits until both handlers are attached; otherwise it could finish first.
            release.Wait();
            async.pushEvent("Result", Thread.CurrentThread == main ? "main" : "worker");
            // Thrown after the event, to show that onDone is still told when a job fails.
            throw new InvalidOperationException("after the result");
        });
        job.onEvent("Result", data => _seen.Add($"{data}>{(Async.isInMain ? "main" : "worker")}"));
        job.onDone(() => _seen.Add("done"));
        release.Set();
        _stage.StepUntil(() => _seen.Count == 2);
        Assert.Equal("worker>main done", Taken());

        // The job is over, so the first of these is called at once, without a step, and the second
        // isn't called.
        job.onDone(() => _seen.Add("late"));
        job.onDone(() => _seen.Add("tooLate"));
        Assert.Equal("late", Taken());
        Assert.Contains(_stage.Logged, entry => entry.StartsWith("Error|Ombrix.Core|Error in a thread"));
    }

    /// <summary>
    /// Jobs that block on the event fill the 99 places. The plain form then returns false, while
    /// the form that returns a job tells onRefused at once, even though it is attached after the
    /// refusal.
    /// </summary>
    [Fact]
    public void The_hundredth_unfinished_job_is_refused_and_its_caller_told()
    {
        using var release = new ManualResetEventSlim();
        int finished = 0;
        Delegates.Callback job = () =>
        {
            release.Wait();
            Interlocked.Increment(ref finished);
        };
        for (int i = 0; i < 99; i++) Assert.True(Async.runInThread(job));
        for (int i = 0; i < 3; i++) Assert.False(Async.runInThread(job));

        var refused = Async.runInThread(_ => job());
        refused.onRefused(() => _seen.Add("refused"));
        Assert.Equal("refused", Taken());
        Assert.Equal("Error|Ombrix.Core|Too much threading load bailing out", _stage.Logged[0]);

        release.Set();
        // Exactly 99 also shows that no refused job was run.
        _stage.StepUntil(() => finished == 99);
        // A place may become free a moment after its job has counted itself, so this tries until a
        // job is accepted.
        _stage.StepUntil(() => Async.runInThread(() => { }));
        Assert.False(Async.runInThread(_ => { }).isRefused);
    }

    [Fact]
    public void With_threads_switched_off_jobs_run_in_the_next_pass()
    {
        // The setting has to be in place before Async.Init is called. The job then waits for the
        // next step and runs on the main thread.
        Config.setBool("runtime-single-thread", true, false, true);
        Async.Init();
        Async.runInThread(() => _seen.Add(Async.isInMain ? "main" : "worker"));
        Assert.Equal("", Taken());
        _stage.World.Step();
        Assert.Equal("main", Taken());
    }

    [Fact]
    public void The_main_thread_never_sleeps()
    {
        // A real sleep would hold the test up for a minute; instead the call returns and leaves
        // one log entry.
        Async.sleep(60_000);
        Assert.Contains("Trying to sleep on main thread", Assert.Single(_stage.Logged));
    }
}
