/*
 * Runs a view on a stage and checks the order of its callbacks. LampModel and LampView add a word
 * to the model's Seen list when they are called, and the tests compare that log after stepping the
 * world or acting on the view. A changed model is drawn once in a step, however often it changed,
 * while the frame callback needs no change. The last test finds the models of child views by name.
 */
namespace Ombrix.Core.Tests;

public sealed class ViewTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly SceneObject _menu;

    public ViewTests() => _menu = new SceneObject("Menu");

    public void Dispose() => _stage.Dispose();

    public sealed class LampModel : Model
    {
        public readonly PropertyInt Brightness = new();
        public List<string> Seen = [];

        public override void EnterScene(SceneObject stageObject) => Seen.Add("model");
    }

    public sealed class LampView : View<LampModel>
    {
        public bool Fails;

        protected override void EnterScene()
        {
            // Logged before the throw, so a failed entry still shows as "enter".
            model.Seen.Add("enter");
            if (Fails) throw new InvalidOperationException("no bulb");
        }

        protected override void UpdateOnChange(LampModel model)
        {
            model.Seen.Add($"draw {model.Brightness.Get()}");
            // Changes the model while it is being drawn: 3 is drawn in one step and 4 in the next.
            // Drawing 4 sets nothing, so it ends there.
            if (model.Brightness.Get() == 3) model.Brightness.Set(4);
        }

        protected override void UpdateOnFrame(LampModel model) => model.Seen.Add("frame");
        protected override void ExitScene() => model.Seen.Add("exit");
    }

    [Fact]
    public void A_view_draws_when_its_model_has_changed()
    {
        var view = _menu.AddComponent<LampView>();
        Step("model enter draw 0 frame frame");
        Step("frame");

        view.model.Brightness.Set(1);
        view.model.Brightness.Set(2);
        Step("draw 2 frame");
        view.model.Brightness.Set(3);
        Step("draw 3 frame");
        Step("draw 4 frame");

        // A change made while the view is disabled isn't lost: the step logs nothing, and enabling
        // draws 5 at once, without a step.
        view.Enabled = false;
        view.model.Brightness.Set(5);
        Step("");
        view.Enabled = true;
        Assert.Equal("draw 5 frame", Seen());

        view.Refresh();
        Assert.Equal("exit model enter draw 5 frame", Seen());
        _menu.DestroyNow();
        Assert.Equal("exit", Seen());

        void Step(string seen)
        {
            _stage.World.Step();
            Assert.Equal(seen, Seen());
        }

        // Empties the log after reading it, so a comparison sees just what happened since the last
        // one.
        string Seen()
        {
            string seen = string.Join(' ', view.model.Seen);
            view.model.Seen.Clear();
            return seen;
        }
    }

    [Fact]
    public void A_view_that_cannot_refresh_leaves_the_scene_and_comes_back_with_the_next_frame()
    {
        var messages = new List<EngineMessage>();
        _stage.World.Message += messages.Add;
        var view = _menu.AddComponent<LampView>();
        _stage.World.Step();
        view.model.Seen.Clear();

        view.Fails = true;
        view.Refresh();
        Assert.StartsWith("Editor: Unable to update view: System.InvalidOperationException: no bulb", Assert.Single(messages).Text);
        // Must be reset before the step, which enters again by itself. The failed refresh logs
        // "exit model enter exit" and the step adds the rest, so the view is told to exit even
        // after an entry that threw.
        view.Fails = false;
        _stage.World.Step();
        Assert.Equal("exit model enter exit model enter draw 0 frame", string.Join(' ', view.model.Seen));
    }

    private enum Lamps { Desk, Hall }

    [Fact]
    public void Models_are_found_by_the_names_and_tags_of_their_objects()
    {
        var view = _menu.AddComponent<LampView>();
        var desk = AddLamp("Desk");
        var hall = AddLamp("Hall");
        Assert.Same(hall, view.FindModelInDirectChildren<LampView, LampModel>("Hall"));
        Assert.Null(view.FindModelInDirectChildren<LampView, LampModel>("Cellar"));

        var byNumber = view.FindButtonMapping<int, LampModel, LampView>(_menu, new() { ["Desk"] = 7, ["Hall"] = 8 });
        Assert.Equal((desk, hall), (byNumber[7], byNumber[8]));
        var lamps = new LampModel[2];
        LampView.FillModelArrayWithEnum<LampModel, LampView>(lamps, _menu, typeof(Lamps), 2);
        Assert.Equal([desk, hall], lamps);
        // Lamps has no name for the third index, so the number 2 itself becomes the tag. The
        // search by name above returns null for a missing child, but filling an array throws.
        var failure = Assert.Throws<KeyNotFoundException>(() => LampView.FillModelArrayWithEnum<LampModel, LampView>(new LampModel[3], _menu, typeof(Lamps), 3));
        Assert.Equal("'Menu' holds no LampView with the tag '2'.", failure.Message);

        LampModel AddLamp(string name) => Make.objectWithTag(name, _menu.Transform).AddComponent<LampView>().model;
    }
}
