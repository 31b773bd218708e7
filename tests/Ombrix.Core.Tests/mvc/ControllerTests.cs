/*
 * Follows events through a small tree of scene objects and checks who hears them, in which order
 * and with what payload. The constructor builds room, menu, row, button and icon as a chain with
 * two listeners on each, and a step of the world makes them enter the scene and subscribe.
 * Listeners append to the shared list _seen, which the tests then compare. The test framework
 * makes a new instance for each test, so the stage and the list start afresh. The last test covers
 * the order between a controller and the view it requires.
 */
namespace Ombrix.Core.Tests;

public sealed class ControllerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly SceneObject _room, _menu, _row, _button, _icon;

    /// <summary>What the controllers did, each as its object's name and the event.</summary>
    private readonly List<string> _seen = [];

    private sealed class Listener : Controller
    {
        public List<string> Seen = [];
        /// <summary>
        /// Read once, in EnterScene; changing it after that has no effect. Empty subscribes to
        /// nothing.
        /// </summary>
        public string Hears = "";
        public Action<Listener> OnEnter = static _ => { };
        public Action OnExit = static () => { };

        protected override void EnterScene()
        {
            // Subscribing has to wait until here, because Hears is filled in by the callback given
            // to AddComponent.
            if (Hears != "") ReceiveEvent(Hears, () => Seen.Add(Object.Name));
            OnEnter(this);
        }

        protected override void ExitScene() => OnExit();

        /// <summary>
        /// Lets a test subscribe the listener after it has entered, and choose the payload type.
        /// </summary>
        public void Hear<T>(string eventType, Delegates.Callback<T> callback) => ReceiveEvent(eventType, callback);
        public void HearAll(string eventType, Delegates.Callback<string> callback) => ReceiveGlobalEvent(eventType, callback);
    }

    public ControllerTests()
    {
        _room = new("room");
        _menu = new("menu", _room);
        _row = new("row", _menu);
        _button = new("button", _row);
        _icon = new("icon", _button);
        foreach (var thing in (SceneObject[])[_room, _menu, _row, _button, _icon])
        {
            // The row has listeners but none for "Click", so an event going up from the button has
            // to pass over it.
            Add(thing, thing == _row ? "" : "Click");
            Add(thing, thing == _row ? "" : "Click");
        }
        // Components enter during a step, not when they are added; without this one nobody would
        // be subscribed.
        _stage.World.Step();
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The callback sets the fields before the listener enters. Without onEnter the listener keeps
    /// its own empty action, so OnEnter is never null.
    /// </summary>
    private Listener Add(SceneObject thing, string hears = "", Action<Listener>? onEnter = null) => thing.AddComponent<Listener>(listener =>
    {
        listener.Seen = _seen;
        listener.Hears = hears;
        listener.OnEnter = onEnter ?? listener.OnEnter;
    });

    /// <summary>
    /// Names appear twice because each object has two listeners. "parent" stops at the nearest
    /// ancestor that hears the event, the menu; "parents" goes on to the room but leaves out the
    /// sender's own object, while "children" includes it.
    /// </summary>
    [Theory]
    [InlineData("object", "button button")]
    [InlineData("parent", "menu menu")]
    [InlineData("parents", "menu menu room room")]
    [InlineData("children", "button button icon icon")]
    public void An_event_reaches_those_it_is_sent_to(string to, string reached)
    {
        _icon.AddComponent<Camera>();
        new SceneObject("hidden", _icon, active: false).AddComponent<Listener>();
        var sender = _button.GetComponent<Listener>()!;
        Send();
        Assert.Equal(reached, string.Join(' ', _seen));

        _seen.Clear();
        // The button's other listener is still subscribed, so the silence comes from the sender:
        // once destroyed, it sends nothing.
        sender.DestroyNow();
        Send();
        Assert.Empty(_seen);

        void Send()
        {
            if (to == "object") sender.SendEventToObject("Click");
            else if (to == "parent") sender.SendEventToParent("Click");
            else if (to == "parents") sender.SendEventToParents("Click");
            else sender.SendEventToChildren("Click");
        }
    }

    [Fact]
    public void A_handler_gets_payloads_of_its_types_only()
    {
        // Subscribing again to the same event on the same listener replaces the handler. Otherwise
        // the bool handler of the first call would throw at the 5000 of the second. The extra
        // argument is ignored.
        Exception? Sent<T>(object? payload) => Record.Exception(() =>
        {
            _icon.GetComponent<Listener>()!.Hear<T>("Payload", value => _seen.Add($"{value}"));
            Controller.SendEventToObject(_icon, "Payload", payload, "not asked for");
        });

        Assert.Null(Sent<bool>(true.Boxed()));
        Assert.Null(Sent<int>(5000.Boxed()));
        Assert.Null(Sent<string>(null));
        Assert.Null(Sent<Component>(_icon.GetComponent<Listener>()));
        // Null suits reference types only. A value type fails with a null reference, and a wrong
        // type with a failed cast: a float isn't converted to int.
        Assert.IsType<NullReferenceException>(Sent<bool>(null));
        Assert.IsType<InvalidCastException>(Sent<int>(1f));
        Assert.IsType<InvalidCastException>(Sent<string>(_icon));
        Assert.Equal(["True", "5000", "", "Listener on icon"], _seen);
    }

    [Fact]
    public void Sending_allocates_nothing()
    {
        var sender = _icon.GetComponent<Listener>()!;
        int hovers = 0;
        foreach (var thing in (SceneObject[])[_icon, _row]) thing.GetComponent<Listener>()!.Hear<bool>("Hover", _ => hovers++);
        Controller.ReceiveGlobalEvent<int>(7, "Hover", _ => hovers++);
        // The first round runs outside the measurement, so that one-time costs such as compiling
        // and filling caches don't count.
        Send();

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Send();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // One send reaches five handlers: the icon, the row as nearest parent, the row again among
        // the parents, the icon among its own children, and the global subscriber. There are 100
        // measured rounds and one before them.
        Assert.Equal(101 * 5, hovers);

        void Send()
        {
            sender.SendEventToObject("Hover", true.Boxed(), sender);
            sender.SendEventToParent("Hover", false.Boxed(), sender);
            sender.SendEventToParents("Hover", true.Boxed(), sender);
            Controller.SendEventToChildren(_icon, "Hover", false.Boxed());
            Controller.SendGlobalEventToAll("Hover", 12.Boxed());
        }
    }

    [Fact]
    public void A_global_event_reaches_every_subscriber_until_it_stops()
    {
        var failures = new List<EngineMessage>();
        _stage.World.Message += failures.Add;
        var menu = Add(_menu, "", self =>
        {
            self.HearAll("Open", _ => _seen.Add("replaced"));
            // A second subscription by the same listener to the same event takes the place of the
            // first, so "replaced" must not show up.
            self.HearAll("Open", name => _seen.Add($"menu {name}"));
        });
        menu.OnExit = () => throw new InvalidOperationException("the bulb is stuck");
        // Subscribed before the menu enters in the next step, which is why "tool a" precedes "menu
        // a".
        Controller.ReceiveGlobalEvent<string>(7, "Open", name => _seen.Add($"tool {name}"));
        _stage.World.Step();
        Controller.SendGlobalEventToAll("Open", "a");
        menu.DestroyNow();
        Controller.SendGlobalEventToAll("Open", "b");
        Controller.StopReceiveGlobalEvent(7, "Open");
        // Stopping an event that was never subscribed to has to pass quietly.
        Controller.StopReceiveGlobalEvent(7, "Never");
        Controller.SendGlobalEventToAll("Open", "c");
        Assert.Equal(["tool a", "menu a", "tool b"], _seen);
        Assert.Single(failures);                              // a failing exit doesn't leave it subscribed
    }

    [Fact]
    public void A_failing_subscriber_stops_the_rest_and_is_logged()
    {
        _stage.Services.AddComponent<Logging>();
        Controller.ReceiveGlobalEvent(7, "Open", () => throw new InvalidOperationException("broken"));
        Controller.ReceiveGlobalEvent(8, "Open", () => _seen.Add("never"));
        // The send happens inside EnterScene, so the subscriber's exception passes through the
        // sender and is logged under the listener on the menu, not under key 7.
        Add(_menu, "", _ => Controller.SendGlobalEventToAll("Open"));
        _stage.World.Step();
        Assert.Empty(_seen);
        Assert.StartsWith("Exception|Scenic|InvalidOperationException in Listener on menu: broken", Assert.Single(_stage.Logged));
    }

    [Fact]
    public void A_controller_comes_after_the_view_of_its_object()
    {
        var lamp = new SceneObject("lamp").AddComponent<LampController>();
        lamp.Seen = _seen;
        Assert.Null(lamp.Model);
        _stage.World.Step();
        _stage.World.Step();
        // The first step covers both entering and a frame, the second a frame only; destroying the
        // object adds the exit.
        lamp.Object.DestroyNow();
        Assert.Equal(["enter drawn", "frame", "frame", "exit"], _seen);
    }

    private sealed class LampModel : Model
    {
        public bool Drawn;
    }

    private sealed class LampView : View<LampModel>
    {
        protected override void UpdateOnChange(LampModel model) => model.Drawn = true;
    }

    /// <summary>
    /// The test adds only the controller; this attribute brings the view with it, so GetComponent
    /// below finds one.
    /// </summary>
    [Requires(typeof(LampView))]
    private sealed class LampController : Controller
    {
        public List<string> Seen = [];
        public LampModel? Model;

        protected override void EnterScene()
        {
            Model = GetComponent<LampView>()!.GetModel();
            Seen.Add(Model.Drawn ? "enter drawn" : "enter");
        }

        protected override void FrameLogic() => Seen.Add("frame");
        protected override void ExitScene() => Seen.Add("exit");
    }
}
