/*
 * Lets hooks interfere with the very work that called them: destroying, adding, quitting, loading
 * scenes and throwing. Part forwards its hooks to delegates, so each test writes its misbehaviour
 * in place and notes in a log what was reached. The constructor enters the world and collects its
 * messages, which is how a test sees that a failure was reported, or that none was. Several tests
 * call no Step, because outside a frame the work is done before the call returns.
 */
namespace Scenic.Tests;

/// <summary>What hooks may do to the scene around them while it runs, and what their failures must not do.</summary>
public sealed class HookTests : IDisposable
{
    private readonly World _world = new();
    private readonly World.Entered _entered;
    private readonly List<string> _log = [], _messages = [];

    public HookTests()
    {
        _entered = _world.Enter();
        // An exception's own text is preferred, so tests can compare it exactly.
        _world.Message += message => _messages.Add(message.Exception?.Message ?? message.Text);
    }

    public void Dispose()
    {
        _world.Dispose();
        _entered.Dispose();
    }

    private string Taken()
    {
        string log = string.Join(' ', _log);
        _log.Clear();
        return log;
    }

    private class Part : Component
    {
        public Action? Created, Frame, Disabled, Destroyed, Quit, Focus;

        protected override void OnCreated() => Created?.Invoke();
        protected internal override void OnFrame() => Frame?.Invoke();
        protected override void OnDisabled() => Disabled?.Invoke();
        protected override void OnDestroyed() => Destroyed?.Invoke();
        protected internal override void OnQuit() => Quit?.Invoke();
        protected internal override void OnFocus(bool hasFocus) => Focus?.Invoke();
    }

    [HookOrder(-10)]
    private sealed class EarlyPart : Part;

    /// <summary>
    /// Configure sets the delegates before the component wakes, so even Created is caught.
    /// </summary>
    private static Part Add(string name, Action<Part>? configure = null, SceneObject? parent = null) => new SceneObject(name, parent).AddComponent(configure);

    [Fact]
    public void A_type_that_comes_first_and_appears_during_a_frame_makes_nobody_run_twice()
    {
        var a = Add("a");
        a.Frame = () =>
        {
            _log.Add("a");
            // The new type sorts ahead of the part that is running. If the round went on by
            // position alone, a would move back one place and run again. The check for frame 1
            // makes it appear once.
            if (_world.Time.Frame == 1) new SceneObject("early").AddComponent<EarlyPart>(early => early.Frame = () => _log.Add("early"));
        };
        _world.Step();
        Assert.Equal("a", Taken());
        _world.Step();
        Assert.Equal("early a", Taken());
    }

    [Fact]
    public void A_hook_that_raises_its_own_event_again_reaches_everyone_once_each_time()
    {
        var gone = Add("gone");
        bool again = true;
        Add("a", part => part.Focus = () =>
        {
            _log.Add("a");
            // The assignment passes false and stops a further round. The inner call logs a and b
            // in full before the outer one goes on to b, hence a a b b.
            if (again) _world.SetFocus(again = false);
        });
        Add("b", part => part.Focus = () => _log.Add("b"));
        var last = Add("last");
        // Both are switched off before the event, so places at the start and the end of the row
        // fall empty while two rounds are nested.
        gone.Enabled = last.Enabled = false;
        _world.SetFocus(true);
        Assert.Equal("a a b b", Taken());
        Assert.Empty(_messages);
    }

    [Fact]
    public void Ending_a_thing_from_its_own_last_hooks_ends_it_once()
    {
        Part a = Add("a"), b = Add("b");
        // The destroy call comes back in while the same object is already being destroyed; it must
        // return without starting again, or Destroyed would log twice.
        a.Disabled = () => a.Object.DestroyNow();
        a.Destroyed = () => { _log.Add("a"); a.Object.DestroyNow(); };
        b.Destroyed = () => { _log.Add("b"); b.DestroyNow(); };
        a.Object.DestroyNow();
        b.DestroyNow();
        Assert.Equal("a b", Taken());
    }

    [Fact]
    public void What_is_being_destroyed_cant_be_switched_on_again()
    {
        var a = Add("a");
        a.Frame = () => _log.Add("frame");
        // Tries both switches, the object's and the component's, in the middle of the destruction.
        // No frame may follow.
        a.Disabled = () => { a.Object.SetActive(true); a.Enabled = false; a.Enabled = true; };
        a.Object.DestroyNow();
        _world.Step();
        _world.Step();
        Assert.Equal("", Taken());
    }

    [Fact]
    public void What_a_destroy_hook_adds_to_a_dying_thing_is_destroyed_with_it()
    {
        var root = new SceneObject("root");
        var below = Add("below", parent: root);
        // The child's hook runs while the root is still being taken down, so the late part lands
        // on an object whose end has begun.
        below.Destroyed = () => root.AddComponent<Part>(late => late.Destroyed = () => _log.Add("late"));
        root.DestroyNow();
        Assert.Equal("late", Taken());
    }

    [Fact]
    public void A_scene_that_asks_for_another_while_it_is_built_is_left_at_the_next_frames_end()
    {
        _world.AddScene("lobby", world =>
        {
            // Created runs while the lobby is still being built. The request is kept, and the
            // building goes on, so the lamp is made as well.
            Add("door", part => part.Created = () => world.LoadScene("lab"));
            Add("lamp", part => part.Destroyed = () => _log.Add("lamp off"));
        });
        _world.AddScene("lab", _ => Add("bench"));
        _world.SceneChanged += (from, to) => _log.Add($"{from}>{to}");
        _world.LoadScene("lobby");
        // No scene was loaded before, so the old name is empty. The wish for the lab waits until
        // the step ends.
        Assert.Equal(">lobby", Taken());
        _world.Step();
        Assert.Equal("lamp off lobby>lab", Taken());
        Assert.Equal(["bench"], _world.Roots.Select(root => root.Name));
    }

    [Fact]
    public void Quitting_while_a_scene_is_built_ends_the_world_after_it_and_no_scene_follows()
    {
        _world.AddScene("lobby", _ => Add("a", part =>
        {
            part.Created = _world.Quit;
            part.Quit = () => { _log.Add("quit"); _world.LoadScene("lobby"); };
            part.Destroyed = () => { _log.Add("destroyed"); _world.LoadScene("lobby"); };
        }));
        _world.LoadScene("lobby");
        // All this happens inside LoadScene, without a step. The hooks ask for the lobby again,
        // but a world that is ending takes no more scenes, so each word appears once.
        Assert.Equal("quit destroyed", Taken());
        Assert.False(_world.IsRunning);
        Assert.Empty(_world.Roots);
    }

    [Fact]
    public void What_last_hooks_make_while_the_world_ends_is_destroyed_too()
    {
        // The late object is made after the ending has begun, so clearing the roots once wouldn't
        // be enough.
        Add("a", part => part.Destroyed = () => Add("late", late => late.Destroyed = () => _log.Add("late")));
        _world.Quit();
        Assert.Equal("late", Taken());
        Assert.Empty(_world.Roots);
    }

    [Fact]
    public void A_routine_that_fails_while_it_ends_keeps_nothing_else_from_ending()
    {
        static IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Until(() => false);
            }
            finally
            {
                // Thrown when the waiting routine is disposed of, which happens while its
                // component is being destroyed.
                throw new InvalidOperationException("stuck");
            }
        }

        var a = Add("a");
        a.StartRoutine(Steps());
        Add("b", parent: a.Object).Destroyed = () => _log.Add("b");
        a.Object.Destroy();
        _world.Step();
        Assert.Equal("b", Taken());
        Assert.True(a.IsDestroyed);
        // The failure is reported once, while the child b and the component itself still reach
        // their end.
        Assert.Equal(["stuck"], _messages);
    }

    [Fact]
    public void Listeners_that_fail_keep_no_other_listener_and_no_component_from_running()
    {
        var (console, written) = (Console.Error, new IO.StringWriter());
        // Console.Error belongs to the whole process, so other threads may write to it meanwhile;
        // the synchronized writer allows that, and the old one is put back below.
        Console.SetError(IO.TextWriter.Synchronized(written));
        _world.Message += _ => throw new InvalidOperationException("full disk");
        _world.Message += message => _log.Add("heard");
        _world.SceneChanged += (_, _) => throw new InvalidOperationException("no scene");
        _world.SceneChanged += (_, _) => _log.Add("changed");
        _world.AddScene("lobby", _ =>
        {
            Add("a", part => part.Frame = () => throw new InvalidOperationException("no luck"));
            Add("b", part => part.Frame = () => _log.Add("b"));
        });
        _world.LoadScene("lobby");
        _world.Step();
        // Each failure sends one message: the failing scene listener causes the first heard, then
        // the next listener logs changed; the failing part causes the second, then b runs.
        Assert.Equal("heard changed heard b", Taken());
        Assert.Equal(["no scene", "no luck"], _messages);
        Console.SetError(console);
        Assert.Contains("full disk", written.ToString());                                 // what the log doesn't take goes there
    }

    [Fact]
    public void A_template_that_fails_leaves_nothing_behind()
    {
        Assert.Throws<InvalidOperationException>(() => Template.Find("Test/Lemon")!.Create());
        // Build has already added a component when it throws, so Create must take down the
        // half-built root before passing the exception on.
        Assert.Empty(_world.Roots);
    }

    [Template("Test/Lemon")]
    private sealed class Lemon : ITemplate
    {
        public void Build(SceneObject root)
        {
            root.AddComponent<Part>();
            throw new InvalidOperationException("sour");
        }
    }

    [Fact]
    public void Things_of_two_worlds_cant_stand_in_one_another()
    {
        using var other = new World();
        var there = new SceneObject(other, "there");
        var here = new SceneObject("here");
        Assert.Throws<InvalidOperationException>(() => here.SetParent(there));
        // Both ways to a parent are tried, the later move and the constructor, since each has to
        // refuse a foreign world.
        Assert.Throws<InvalidOperationException>(() => new SceneObject(_world, "child", there));
    }

    [Fact]
    public void A_destroyed_thing_says_so_when_its_place_is_asked_for()
    {
        var thing = new SceneObject("thing");
        thing.DestroyNow();
        // Reading the place must throw instead of returning a stale position.
        Assert.Throws<ObjectDisposedException>(() => thing.Transform.Position);
    }
}
