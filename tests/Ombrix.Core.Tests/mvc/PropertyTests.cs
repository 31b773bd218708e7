/*
 * Checks what counts as a change of a property and which models learn of it. Models and properties
 * carry version numbers, and the tests read these before and after a set. A model's version also
 * rises once for each property it takes over, so a new Owner starts at 3. Forwarding and list
 * properties are tested apart, because their changes can come from outside the property.
 */
using Ombrix.Core.Collections;
using Ombrix.Core.MVC.Example;

namespace Ombrix.Core.Tests;

public sealed class PropertyTests : IDisposable
{
    /// <summary>
    /// Attribute arguments must be constants, so the theory passes a name and finds the action
    /// here. A new case needs an entry in both places.
    /// </summary>
    private static readonly Dictionary<string, Action<PropTesterModel>> s_sets = new()
    {
        ["same number"] = model => model.Int1.Set(42),
        ["number of no enumerator"] = model => model.Enum1.Set(7),
        ["minus zero over zero"] = model => model.Float2.Set(-0f),
        ["NaN over NaN"] = model => { model.Float1.Set(float.NaN); model.Float1.Set(float.NaN); },
        ["equal text"] = model => model.String1.Set(string.Concat("D", "ef")),
        ["empty text over none"] = model => model.String2.Set(""),
        ["alpha alone"] = model => model.Color321.Set(new(255, 0, 0, 254)),
        ["vector within rounding"] = model => model.Vector33.Set(new(1e-6f, 0, 0)),
        ["vector beyond rounding"] = model => model.Vector33.Set(new(1e-3f, 0, 0)),
        ["one component within rounding"] = model => model.Vector33.SetX(1e-6f),
        ["same rotation"] = model => model.Quaternion2.Set(Quaternion.Identity),
        ["rotation negated"] = model => model.Quaternion2.Set(-Quaternion.Identity),
        ["no rotation over none"] = model => model.Quaternion3.Set(default),
        ["same rectangle"] = model => model.Rect1.Set(new(0, 0, 1, 1)),
        ["rectangle of NaN twice"] = model => { model.Rect1.Set(new(0, 0, 1, float.NaN)); model.Rect1.Set(new(0, 0, 1, float.NaN)); },
        ["toggled twice"] = model => { model.Bool1.Toggle(); model.Bool1.Toggle(); },
    };

    private readonly Stage _stage = new();

    /// <summary>
    /// The tests count on exactly three properties; adding one here shifts the expected versions.
    /// </summary>
    private sealed class Owner : Model
    {
        public readonly PropertyInt Number = new(1);
        public readonly PropertyForward<int> Mirror = new();
        public readonly PropertyReactiveList<int> List = new(new ReactiveList<int>());
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Changes are judged against the value just before, so toggling twice counts 2. Setting a
    /// whole vector allows for rounding, but SetX with the same 1e-6 doesn't. A negated quaternion
    /// describes the same rotation and is still a change.
    /// </summary>
    [Theory]
    [InlineData("same number", 0)]
    [InlineData("number of no enumerator", 1)]
    [InlineData("minus zero over zero", 0)]
    [InlineData("NaN over NaN", 2)]
    [InlineData("equal text", 0)]
    [InlineData("empty text over none", 1)]
    [InlineData("alpha alone", 1)]
    [InlineData("vector within rounding", 0)]
    [InlineData("vector beyond rounding", 1)]
    [InlineData("one component within rounding", 1)]
    [InlineData("same rotation", 0)]
    [InlineData("rotation negated", 1)]
    [InlineData("no rotation over none", 1)]
    [InlineData("same rectangle", 0)]
    [InlineData("rectangle of NaN twice", 2)]
    [InlineData("toggled twice", 2)]
    public void A_model_counts_what_its_property_counts_as_a_change(string set, int changes)
    {
        var model = new PropTesterModel();
        Assert.Equal(36, model.GetVersion());                  // it took over as many properties
        s_sets[set](model);
        Assert.Equal(36 + changes, model.GetVersion());
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(-3, 0)]
    [InlineData(float.NaN, float.NaN)]
    public void A_range_gives_values_within_its_bounds(float set, float got)
    {
        // Values outside are moved to the nearer bound: 5 gives 1 and -3 gives 0. NaN comes back
        // as NaN and not as a bound.
        var range = new PropertyRange(set, 0, 1);
        Assert.Equal(got, range.Get());
    }

    [Fact]
    public void A_property_tells_its_owner_and_then_whoever_listens()
    {
        Owner first = new(), second = new(), listener = new();
        // The listener is an Owner too and has a version of its own, so only the difference from
        // here on matters.
        int before = listener.GetVersion();
        first.Number.RegisterListener(listener);
        first.Number.Set(2);
        Assert.Equal((4, before + 1, 2), (first.GetVersion(), listener.GetVersion(), first.Number.GetVersion()));

        first.Number.SetPrimaryListener(second);               // the old owner sees it leave, the new one sees it come
        Assert.Equal((5, 4, before + 2), (first.GetVersion(), second.GetVersion(), listener.GetVersion()));
        Assert.True(first.Number.UnregisterListener(listener));
        // The owner is kept apart from the listeners and can't be removed this way.
        Assert.False(first.Number.UnregisterListener(second));
        // The owner is told, but the former listener and the former owner stay where they were.
        first.Number.Set(3);
        Assert.Equal((5, 5, before + 2), (first.GetVersion(), second.GetVersion(), listener.GetVersion()));
    }

    [Fact]
    public void A_property_without_an_owner_warns_and_tells_nobody()
    {
        var listener = new Owner();
        var lone = new PropertyInt();
        lone.RegisterListener(listener);
        lone.Set(1);
        // The property still takes the value and raises its own version. The listener stays at its
        // initial 3, although it is registered.
        Assert.Equal((1, 3), (lone.GetVersion(), listener.GetVersion()));
        Assert.Equal(["Warning|Default|Property updated has no attached model Ombrix.Core.MVC.PropertyInt"], _stage.Logged);
    }

    [Fact]
    public void A_forwarding_property_changes_both_models_once()
    {
        Owner source = new(), mirror = new();
        mirror.Mirror.Link(source.Number);
        source.Number.Set(2);
        Assert.Equal((4, 4, 2), (source.GetVersion(), mirror.GetVersion(), mirror.Mirror.Get()));
        mirror.Mirror.Set(3);
        Assert.Equal((5, 5, 3), (source.GetVersion(), mirror.GetVersion(), source.Number.Get()));
        // Repeating the value leaves the source at 5, yet the mirror's own model goes on to 6.
        mirror.Mirror.Set(3);
        Assert.Equal((5, 6), (source.GetVersion(), mirror.GetVersion()));

        // Linking anew cuts the old source off: its change to 4 raises only its own model, and the
        // mirror reads the new owner's initial 1.
        mirror.Mirror.Link(new Owner().Number);
        source.Number.Set(4);
        Assert.Equal((6, 6, 1), (source.GetVersion(), mirror.GetVersion(), mirror.Mirror.Get()));
    }

    [Fact]
    public void A_list_property_tells_its_model_at_once_and_of_other_changes_when_it_is_read()
    {
        var model = new Owner();
        var list = model.List.Get()!;
        Assert.Equal((65535, 3), (model.List.GetVersion(), model.GetVersion()));
        list.Add(5);
        // The tuple is evaluated from left to right. The change made directly on the list is still
        // unknown to the model at 3; reading the property's version notices it and tells the
        // model, which then gives 4.
        Assert.Equal((3, 131072, 4), (model.GetVersion(), model.List.GetVersion(), model.GetVersion()));
        Assert.Equal(131072, model.List.GetVersion());

        // Through the property the model is told at once, without a read in between.
        model.List.Add(6);
        Assert.Equal((1, 5), (list.GetVersion(), model.GetVersion()));
        // Writing an equal element and removing one that isn't there leave the model at 5, even
        // though the list's own version moves from 1 to 2.
        model.List[0] = 5;
        Assert.False(model.List.Remove(9));
        Assert.Equal([5, 6], model.List.ToList());
        Assert.Equal((2, 5), (list.GetVersion(), model.GetVersion()));
        // Setting the list it already holds is no change.
        model.List.Set(list);
        Assert.Equal(5, model.GetVersion());
        model.List.Clear();
        model.List.Clear();
        Assert.Equal((3, 7), (list.GetVersion(), model.GetVersion()));
    }
}
