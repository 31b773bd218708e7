/*
 * Checks how Make builds objects, components and templates under a parent, how Tag finds objects,
 * and how MockTransform keeps a pose. Most tests work below _menu, which the constructor moves,
 * turns and scales. Lamp records what it knew when it was created, which shows whether the
 * settings callback ran in time.
 */
namespace Ombrix.Core.Tests;

public sealed class MakeTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly SceneObject _menu;

    public MakeTests()
    {
        _menu = new("Menu");
        // A pose unlike the default in position, turn and scale, so that an object which doesn't
        // take over its parent's frame ends up with another matrix.
        _menu.Transform.SetLocalPose(new(1, 2, 3), Rotations.Euler(0, 90, 0), new(2));
    }

    public void Dispose() => _stage.Dispose();

    private sealed class Lamp : Component
    {
        public string Name = "", NameWhenCreated = "";
        /// <summary>
        /// Copies the name at creation; it stays empty if the settings come only afterwards.
        /// </summary>
        protected override void OnCreated() => NameWhenCreated = Name;
    }

    [Template("Tests/MakeTests-Lamp")]
    private sealed class LampTemplate : ITemplate
    {
        public void Build(SceneObject root) => root.AddComponent<Lamp>();
    }

    /// <summary>
    /// Each maker sets the same name through its callback, so one test can compare them all. They
    /// differ in where the object's own name comes from: the caller, the component's full type name
    /// or the last part of the template's path.
    /// </summary>
    private static readonly Dictionary<string, Func<Transform, SceneObject>> s_makers = new()
    {
        ["component"] = parent => Make.component<Lamp>(Make.stageObject("Lamp", parent), lamp => lamp.Name = "set").Object,
        ["named"] = parent => Make.objectWithComponent<Lamp>("Lamp", parent, lamp => lamp.Name = "set"),
        ["unnamed"] = parent => Make.componentInObject<Lamp>(parent, lamp => lamp.Name = "set").Object,
        ["several"] = parent => Make.objectWithComponents<Tag, Lamp>("Lamp", parent, (_, lamp) => lamp.Name = "set"),
        ["template"] = parent => Make.objectWithPrefab("Tests/MakeTests-Lamp", parent, made => made.GetComponent<Lamp>()!.Name = "set")!,
    };

    [Theory]
    [InlineData("component", "Lamp")]
    [InlineData("named", "Lamp")]
    [InlineData("unnamed", "Ombrix.Core.Tests.MakeTests+Lamp")]
    [InlineData("several", "Lamp:1")]
    [InlineData("template", "MakeTests-Lamp")]
    public void A_component_knows_its_settings_when_it_wakes_where_its_parent_stands(string maker, string name)
    {
        var made = s_makers[maker](_menu.Transform);
        Assert.Equal((name, true, "set"), (made.Name, made.IsActive, made.GetComponent<Lamp>()!.NameWhenCreated));
        // Equal matrices mean that the new object has no offset, turn or scale of its own.
        Assert.Equal(_menu.Transform.LocalToWorld, made.Transform.LocalToWorld);
    }

    [Fact]
    public void A_template_is_made_unless_its_like_is_there()
    {
        const string path = "Tests/MakeTests-Lamp";
        var inMenu = Make.objectWithPrefabOrFind(path, _menu.Transform);
        // Without a parent, the lamp already in the menu must not be taken for the one asked for,
        // so a second is made.
        var atRoot = Make.objectWithPrefabOrFind(path);
        Assert.NotSame(inMenu, atRoot);
        // The callback sets up new objects only; it fails the test if it runs for one that was
        // found.
        Assert.Same(inMenu, Make.objectWithPrefabOrFind(path, _menu.Transform, _ => Assert.Fail("it wasn't made anew")));
        Assert.Same(atRoot, Make.objectWithPrefabOrFind(path));

        Assert.Null(Make.objectWithPrefab("Nothing"));
        Assert.Contains("Warning|Ombrix.Core|Prefab not found: Nothing", _stage.Logged);
    }

    [Fact]
    public void Tags_are_found_below_and_above()
    {
        var row = Make.objectWithTag("Row", _menu.Transform);
        var first = Make.objectWithTag("Button", row.Transform);
        var second = Make.objectWithTag("Button", first.Transform);
        // The tree is Menu, Row, first, second, each within the one before. Switching off the
        // first also makes the second inactive, so the search for active objects finds neither.
        first.SetActive(false);

        Assert.Equal([first, second], Tag.findAllInChildren(_menu, "Button"));
        Assert.Empty(Tag.findAllInChildren(_menu, "Button", includeInactive: false));
        // The search below begins with the object itself, the search above with its parent. So the
        // first button finds itself downwards but nothing upwards. Tags are compared with regard
        // to case.
        Assert.Same(first, Tag.findInChildren(first, "Button"));
        Assert.Same(first, Tag.findInParent(second, "Button"));
        Assert.Null(Tag.findInParent(first, "Button"));
        Assert.Same(row, Tag.slowFindInWholeScene("Row"));
        Assert.Null(Tag.findInChildren(_menu, "row"));

        Make.objectWithTag("Alone");
        // The object without a parent is the only cause of a log line; searches that find nothing
        // stay silent.
        Assert.Equal(["Error|Make|Object created with null parent"], _stage.Logged);
    }

    [Fact]
    public void A_frozen_transform_stays_where_the_object_was()
    {
        var frozen = new MockTransform();
        Assert.False(frozen.Valid);
        // Measured before the move, since these are the values the frozen copy must go on giving.
        // The comparison leaves room for rounding.
        var (point, direction) = (_menu.Transform.InversePoint(Vector3.One), _menu.Transform.InverseDirection(Vector3.UnitX));
        frozen.Set(_menu.Transform);
        _menu.Transform.Position = Vector3.Zero;
        Assert.Equal(0, Vector3.Distance(point, frozen.InverseTransformPoint(Vector3.One)), 1e-5);
        Assert.Equal(0, Vector3.Distance(direction, frozen.InverseTransformDirection(Vector3.UnitX)), 1e-5);
    }
}
