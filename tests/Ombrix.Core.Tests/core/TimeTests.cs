/*
 * Tests the timers, throttles and the priority arbiter on a clock that the tests move by hand.
 * Each test gets its own Stage, since xUnit makes a new instance per test and disposes it
 * afterwards; stepping the stage's World lets time pass. Callbacks append to a list or count up,
 * so the order of calls can be compared as one string. The one-shot test is the exception that
 * also waits in real time, and counts with Interlocked.
 */
using System.Threading;

namespace Ombrix.Core.Tests;

public sealed class TimeTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _seen = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_gate_passes_once_an_interval_counted_from_the_last_pass()
    {
        // Time moves 0.125 s per round, so the gates pass at 0.375 and 0.75 s, the first step
        // beyond each interval. The second gate skips the pass at 0 but counts from the same
        // moment.
        var open = new ThrottleTimer(0.25);
        var closed = new ThrottleTimer(0.25, startImmediatly: false);
        string passes = "";
        for (int i = 0; i < 8; i++)
        {
            passes += open.TriggerOrPass() ? "o" : "";
            passes += closed.TriggerOrPass() ? "c" : "";
            passes += ".";
            _stage.World.Step(0.125);
        }
        Assert.Equal("o...oc...oc..", passes);                 // at exactly 0.25 s it doesn't pass yet
    }

    [Fact]
    public void A_held_key_repeats_after_its_delay()
    {
        int frame = 0;
        var passes = new List<int>();
        // The lambda reads frame when it runs, so it notes the frame of the pass. After the first
        // pass 0.5 s must go by; then every second frame passes, as one step is shorter than 0.02
        // s and two are longer.
        var held = new RepeatDelayThrottle(() => passes.Add(frame), 0.5, 0.02);
        for (; frame < 36; frame++)
        {
            held.Trigger();
            _stage.World.Step();
        }
        Assert.Equal([0, 31, 33, 35], passes);
        // Reset drops the delay, so the next trigger passes at once, without a further step.
        held.Reset();
        held.Trigger();
        Assert.Equal(5, passes.Count);
    }

    [Fact]
    public void A_stopwatch_leaves_pauses_out_once_they_end()
    {
        var watch = new Timer(isMain: true);
        _stage.World.Step(1);
        watch.stop();
        _stage.World.Step(2);
        // While stopped the watch still counts: 1 + 2 = 3. Starting again takes the 2 s pause out,
        // so one more second gives 4 - 2 = 2.
        Assert.Equal(3, watch.elapsed());
        watch.start();
        _stage.World.Step(1);
        Assert.Equal(2, watch.elapsed());
    }

    [Fact]
    public void A_one_shot_fires_once_for_each_start_unless_it_is_reset()
    {
        int fired = 0, never = 0;
        using var shot = new TimedDelegate(0.01, () => Interlocked.Increment(ref fired));
        using var reset = new TimedDelegate(0.01, () => Interlocked.Increment(ref never));
        for (int round = 1; round <= 2; round++)
        {
            reset.StartTimer();
            reset.Reset();
            shot.StartTimer();
            _stage.StepUntil(() => fired == round);
        }
        // Leaves real time for a cancelled or repeated firing to show up before the counts are
        // compared.
        Thread.Sleep(50);
        Assert.Equal((2, 0), (fired, never));
    }

    [Fact]
    public void The_last_of_several_pieces_runs_the_task_once()
    {
        // The piece callback runs before the task, hence "3 done". A fourth trigger for three
        // expected pieces still reports its piece, but it logs an error and doesn't run the task
        // again.
        var count = new ThrottleCount(() => _seen.Add("done"), onTrigger: piece => _seen.Add($"{piece}"));
        for (int i = 0; i < 3; i++) count.Increment();
        for (int i = 1; i <= 4; i++) count.Trigger(i);
        Assert.Equal("1 2 3 done 4", string.Join(' ', _seen));
        Assert.Contains("race condition", Assert.Single(_stage.Logged));
    }

    [Fact]
    public void The_highest_and_latest_process_runs_even_after_one_failed()
    {
        var arbiter = new Prioritized();
        void Start(int id, int priority, Action? whenStopped = null) =>
            arbiter.start(id, priority, data => _seen.Add($"+{data}"), data => { _seen.Add($"-{data}"); whenStopped?.Invoke(); }, id);

        // Equal priority goes to the latest, so 2 replaces 1, and 3 then wins by priority. The
        // exception thrown while 2 stops must not keep 3 from starting.
        Start(1, 0);
        Start(2, 0, () => throw new InvalidOperationException("broken"));
        Start(3, 1, () => Start(4, 2));
        Assert.False(arbiter.isRunning(2));
        // Stopping 3 asks for 4 from within the stop callback. That request waits until 2 has
        // resumed, which gives "-3 +2 -2 +4". Id 99 is unknown and changes nothing; once 4 stops,
        // 2 comes back rather than 1.
        arbiter.stop(3);
        arbiter.stop(99);
        arbiter.stop(4);
        Assert.Equal("+1 -1 +2 -2 +3 -3 +2 -2 +4 -4 +2", string.Join(' ', _seen));
        Assert.True(arbiter.isRunning(2));
    }
}
