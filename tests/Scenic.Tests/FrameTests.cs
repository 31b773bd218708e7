/*
 * Records each hook call as a word in a log and compares the whole log with the expected order.
 * Noisy does the recording, and Taken returns the log and empties it, so each assertion sees what
 * happened since the last one. The constructor enters the world, which lets objects be made
 * without naming it and gives the static log its value for this test. Hooks given as delegates act
 * on the scene from inside a frame, to show what takes effect at once and what waits.
 */
namespace Scenic.Tests;

/// <summary>Which hook is called when: much of what is built on the engine rests on this order.</summary>
public sealed class FrameTests : IDisposable
{
    private readonly World _world = new();
    private readonly World.Entered _entered;
    /// <summary>
    /// Static, but with one list per world, so tests that run side by side in their own worlds
    /// don't mix their entries.
    /// </summary>
    private static readonly WorldLocal<List<string>> s_log = new(() => []);

    public FrameTests() => _entered = _world.Enter();

    public void Dispose()
    {
        _entered.Dispose();
        _world.Dispose();
    }

    private static void Log(string entry) => s_log.Value.Add(entry);

    private static string Taken()
    {
        string log = string.Join(' ', s_log.Value);
        s_log.Value.Clear();
        return log;
    }

    /// <summary>
    /// Each hook logs before it calls its delegate, so a component's own entry stands ahead of what
    /// the delegate causes, even when it throws.
    /// </summary>
    private class Noisy : Component
    {
        public string Name = "a";
        public Action? First, Frame;

        protected override void OnCreated() => Log(Name + ":created");
        protected override void OnEnabled() => Log(Name + ":on");
        protected internal override void OnFirstFrame() { Log(Name + ":first"); First?.Invoke(); }
        protected internal override void OnFrame() { Log(Name + ":frame"); Frame?.Invoke(); }
        protected override void OnDisabled() => Log(Name + ":off");
        protected override void OnDestroyed() => Log(Name + ":destroyed");
        protected internal override void OnQuit() => Log(Name + ":quit");
    }

    [HookOrder(-10)]
    private sealed class Early : Noisy;

    /// <summary>
    /// The name is set by the configure callback, which runs before OnCreated; otherwise the first
    /// entries would carry the default name.
    /// </summary>
    private static Noisy Add(string name, SceneObject? on = null) => (on ?? new SceneObject(name)).AddComponent<Noisy>(c => c.Name = name);

    [Fact]
    public void A_component_lives_from_created_to_destroyed()
    {
        var thing = Add("a");
        _world.Step();
        _world.Step();
        // Destroy waits for the end of the next step: the third step still runs a frame, then come
        // off and destroyed. The fourth adds nothing.
        thing.Object.Destroy();
        Assert.False(thing.IsDestroyed);
        _world.Step();
        _world.Step();
        Assert.Equal("a:created a:on a:first a:frame a:frame a:frame a:off a:destroyed", Taken());
        Assert.Null(thing.Alive());
        Assert.Throws<ObjectDisposedException>(() => thing.Transform);
    }

    [Fact]
    public void Components_of_an_inactive_object_wake_when_it_is_switched_on_or_are_only_destroyed()
    {
        var hidden = new SceneObject("hidden", active: false);
        Add("a", hidden);
        // The child is active itself but stands under an inactive parent, so its component sleeps
        // too and wakes after the parent's.
        Add("b", new SceneObject("child", hidden));
        var never = Add("n", new SceneObject("never", active: false));
        _world.Step();
        Assert.Equal("", Taken());
        hidden.SetActive(true);
        // A component that never woke gets neither created nor off, only destroyed.
        never.Object.DestroyNow();
        Assert.Equal("a:created a:on b:created b:on n:destroyed", Taken());
    }

    [Fact]
    public void First_frames_go_on_until_none_is_left_and_those_added_later_wait_for_the_next_frame()
    {
        var a = Add("a");
        a.First = () => Add("b");
        a.Frame = () => { a.Frame = null; Add("c"); };
        _world.Step();
        // b is added during the first-frame round and joins it, so it also gets a frame. c is
        // added during the frame round, so it is created at once but waits a step for its first
        // frame.
        Assert.Equal("a:created a:on a:first b:created b:on b:first a:frame c:created c:on b:frame", Taken());
        _world.Step();
        Assert.Equal("c:first a:frame b:frame c:frame", Taken());
    }

    [Fact]
    public void Types_run_in_their_declared_order_whatever_order_they_were_added_in()
    {
        var thing = new SceneObject("thing");
        Add("late", thing);
        thing.AddComponent<Early>(c => c.Name = "early");
        Taken();
        _world.Step();
        // Order -10 beats the order of adding, and it holds for each round separately: all first
        // frames come before any frame.
        Assert.Equal("early:first late:first early:frame late:frame", Taken());
    }

    [Fact]
    public void A_failing_hook_is_reported_and_stops_no_other_component()
    {
        var messages = new List<string>();
        _world.Message += message => messages.Add(message.Text);
        Add("a").Frame = () => throw new InvalidOperationException("no luck");
        Add("b");
        _world.Step();
        _world.Step();
        Assert.EndsWith("a:frame b:frame", Taken());
        // One message for each step: the failing component isn't switched off, but called again in
        // the next frame.
        Assert.Equal(2, messages.Count);
        Assert.Contains("no luck", messages[0]);
    }

    [Fact]
    public void A_component_switched_off_and_on_within_a_frame_runs_once_a_frame()
    {
        var a = Add("a");
        _world.Step();
        a.Enabled = false;
        // Switching on again must neither enter the component twice in the frame round nor give it
        // a second first frame.
        a.Enabled = true;
        Taken();
        _world.Step();
        Assert.Equal("a:frame", Taken());
        a.Enabled = false;
        _world.Step();
        Assert.Equal("a:off", Taken());
    }

    [Fact]
    public void Quitting_tells_everyone_then_ends_everything_once()
    {
        var a = Add("a");
        // Quit inside a frame lets the frame finish. The later Step and Dispose then find nothing
        // left to end, so quit, off and destroyed appear once.
        a.Frame = _world.Quit;
        _world.Step();
        _world.Step();
        _world.Dispose();
        Assert.Equal("a:created a:on a:first a:frame a:quit a:off a:destroyed", Taken());
    }

    [Fact]
    public void Loading_a_scene_replaces_all_but_what_is_kept_and_announces_both_names()
    {
        _world.AddScene("lobby", _ => Add("l"));
        _world.AddScene("lab", _ => Add("m"));
        _world.SceneChanged += (from, to) => Log($"{from}>{to}");
        _world.LoadScene("lobby");
        var kept = Add("k");
        kept.Object.KeepAcrossScenes();
        new SceneObject("c", kept.Object).SetParent(null);                              // what leaves a kept thing stays too
        // "asked" is logged before l goes off, which shows that a load asked for inside a frame
        // waits for its end. The delegate clears itself so it asks once.
        kept.Frame = () => { kept.Frame = null; _world.LoadScene("lab"); Log("asked"); };
        Taken();
        _world.Step();
        Assert.Equal("l:first k:first l:frame k:frame asked l:off l:destroyed m:created m:on lobby>lab", Taken());
        Assert.Equal(["k", "c", "m"], _world.Roots.Select(root => root.Name));
    }

    [Fact]
    public void Routines_step_once_a_frame_wait_as_told_and_end_with_their_object()
    {
        IEnumerator<Wait> Steps(string name)
        {
            try
            {
                Log(name + "1");
                yield return Wait.Frame;
                Log(name + "2");
                yield return Wait.Seconds(1);
                Log(name + "3");
                yield return Wait.EndOfFrame;
                Log(name + "4");
                yield return Wait.Until(() => false);
            }
            finally
            {
                Log(name + "end");
            }
        }

        var owner = new SceneObject("owner").AddComponent<Early>();
        Taken();
        // Starting runs the routine up to its first yield at once, so r1 is there before a step.
        owner.StartRoutine(Steps("r"));
        Assert.Equal("r1", Taken());
        _world.Step(0.5);
        Assert.StartsWith("r2", Taken());
        _world.Step(0.5);
        // Only 0.5 of the 1 second has passed. The word "frame" is taken out because it contains
        // an r itself.
        Assert.DoesNotContain("r", Taken().Replace("frame", ""));
        _world.Step(0.5);
        // The second is over, so r3 comes ahead of the frame hooks, and the wait for the end of
        // the frame puts r4 behind them.
        Assert.Equal("r3 a:frame r4", Taken());
        owner.Object.SetActive(false);
        // Switching the object off disposes of the waiting routine, which runs its finally block.
        Assert.Equal("a:off rend", Taken());
    }

    [Fact]
    public async Task Each_world_keeps_its_own_statics_in_its_threads_too()
    {
        Log("here");
        using var other = new World();
        using (other.Enter())
        {
            Assert.Empty(s_log.Value);
            // The entered world follows into the task's thread, so its entry lands in the other
            // world's log. Leaving that world brings back the first log.
            await Task.Run(() => Log("there"), TestContext.Current.CancellationToken);
            Assert.Equal("there", Taken());
        }
        Assert.Equal("here", Taken());
    }

    [Fact]
    public void A_hook_that_only_passes_on_is_called_for_types_that_override_its_target()
    {
        var idle = new SceneObject("idle").AddComponent<Idle>();
        var busy = new SceneObject("busy").AddComponent<Busy>();
        _world.Step();
        // Idle declares Logic without overriding it, so its OnFrame is skipped. Busy overrides it,
        // and even an empty override counts.
        Assert.Equal((0, 1), (idle.Calls, busy.Calls));
    }

    private class Idle : Component
    {
        public int Calls;

        [OnlyFor(nameof(Logic))]
        protected internal override void OnFrame() { Calls++; Logic(); }

        protected virtual void Logic() { }
    }

    private sealed class Busy : Idle
    {
        protected override void Logic() { }
    }

    [Fact]
    public void A_template_is_configured_before_it_wakes()
    {
        // Configure runs after Build, so the component can be found, but before its created hook.
        // The object is named after the last part of the template's path.
        var made = Template.Find("Test/Lamp")!.Create(configure: root => root.GetComponent<Noisy>()!.Name = "lamp");
        Assert.Equal("Lamp", made.Name);
        Assert.Equal("lamp:created lamp:on", Taken());
    }

    [Template("Test/Lamp")]
    private sealed class Lamp : ITemplate
    {
        public void Build(SceneObject root) => root.AddComponent<Noisy>();
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        new SceneObject("busy").AddComponent<Busy>();
        // A few steps first let lists grow and code paths run once. The counter belongs to this
        // thread, so other tests don't disturb it.
        for (int i = 0; i < 3; i++) _world.Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) _world.Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
