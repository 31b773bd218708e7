/*
 * Tests timed interpolations and the easing curves they use. The timed classes read the clock of
 * the entered World, so each test enters one first, and progress changes only when that world is
 * stepped. Interpolation mixes its values through a function passed in, while the Lerp classes
 * take an optional curve when asked for the current value. Curves are looked up by name and called
 * with start, end and a ratio.
 */
using Ombrix.Maths;

namespace Ombrix.Core.Tests;

public class MotionTests
{
    /// <summary>
    /// Doesn't limit the ratio, so any limit seen in a result comes from the class under test.
    /// </summary>
    private static float Mix(float start, float end, float ratio) => start + (end - start) * ratio;

    [Fact]
    public void An_animation_shows_progress_at_once_and_its_end_before_it_is_done()
    {
        var world = new World();
        using var _ = world.Enter();
        // This step comes before the animations exist, yet they count it: a quarter is done on
        // creation. Squared, 0.25 gives 0.0625, hence 10.625, while the straight line gives 12.5.
        world.Step(0.25);
        var way = new Interpolation<float>(1, 10, 20, Mix, Easing.EaseInQuad);
        var lerp = new LerpFloat(10, 20, 1);
        Assert.Equal((0.25f, 10.625f, 12.5f), (way.Progress(), way.Current(), lerp.current()));

        for (int i = 0; i < 3; i++) world.Step(0.25);
        // The end value is already shown here but neither is done, so a loop that stops on done
        // still draws the last frame.
        Assert.Equal((20, false, false), (way.Current(), way.Done(), lerp.done()));
        world.Step(0.25);
        Assert.Equal((20, false, false), (way.Current(), way.Done(), lerp.done()));
        // No step lies between this and the line above, yet the answer changes. Done therefore
        // depends on earlier calls as well as on time, and asking twice in one frame is not
        // neutral.
        Assert.Equal((true, true), (way.Done(), lerp.done()));

        // Starting over must also clear the finished state, or the next line would still see it.
        lerp.init(0, 1, 0.5f);
        Assert.False(lerp.done());
        world.Step(1);
        Assert.True(lerp.done());
    }

    [Fact]
    public void Without_a_duration_the_end_is_there_at_once()
    {
        using var _ = new World().Enter();
        Assert.Equal(20, new Interpolation<float>(0, 10, 20, Mix).Current());
        Assert.Equal(20, new Interpolation<float>(-1, 10, 20, Mix).Current());
        // With no duration the ratio is 1, but with a negative one it is 0.
        Assert.Equal((1, 0), (new LerpFloat(10, 20, 0).ratio(), new LerpFloat(10, 20, -1).ratio()));
    }

    [Fact]
    public void Only_numbers_follow_a_curve_past_the_end()
    {
        using var _ = new World().Enter();
        // Ignores its arguments and reports 1.5, half a length beyond the end. The number follows
        // to 10 + 10 * 1.5 = 25, while vector and rotation stop at their end.
        static float Far(float start, float end, float value) => 1.5f;
        Assert.Equal(25, new LerpFloat(10, 20, 1).current(Far));
        Assert.Equal(Vector3.One, new LerpVector3(Vector3.Zero, Vector3.One, 1).current(Far));
        // A quaternion and its negative are the same rotation, so the sign of the dot product is
        // ignored.
        var end = new LerpQuaternion(Quaternion.Identity, -Rotations.Euler(0, 90, 0), 1).current(Far);
        Assert.True(MathF.Abs(Quaternion.Dot(end, Rotations.Euler(0, 90, 0))) > 0.9999f);
    }

    [Fact]
    public void Every_curve_leads_from_the_start_to_the_end()
    {
        string[] families = ["Quad", "Cubic", "Quart", "Quint", "Sine", "Expo", "Circ", "Bounce", "Back", "Elastic"];
        foreach (string name in families.SelectMany(f => new[] { $"EaseIn{f}", $"EaseOut{f}", $"EaseInOut{f}" }).Append("Linear").Append("Spring"))
        {
            // The ends 2 and 5 are neither 0 nor 1, so a curve that forgets to scale or shift its
            // result is caught.
            Assert.Equal(2, Easing.Get(name)(2, 5, 0), 1e-5f);
            Assert.Equal(5, Easing.Get(name)(2, 5, 1), 1e-5f);
        }
    }

    /// <summary>
    /// Names match in any case, and an unknown one gets a fallback curve instead of an exception.
    /// Past the end the curves differ: EaseInQuad goes on to 2 + 3 * 2.25 = 8.75, Linear stops at
    /// 5, and EaseInCirc takes the root of a negative number and gives NaN. EaseOutCubicD yields
    /// the slope: 3 * 3 * 0.5 * 0.5 = 2.25.
    /// </summary>
    [Theory]
    [InlineData("easeinoutEXPO", 0.5f, 3.5f)]
    [InlineData("EaseOutBounce", 0.5f, 4.296875f)]
    [InlineData("EaseInBack", 0.5f, 1.7369f)]
    [InlineData("EaseOutBack", 0.5f, 5.2631f)]
    [InlineData("EaseInQuad", 1.5f, 8.75f)]
    [InlineData("Linear", 1.5f, 5f)]
    [InlineData("EaseInCirc", 1.5f, float.NaN)]
    [InlineData("EaseOutCubicD", 0.5f, 2.25f)]
    [InlineData("EaseInOutSineD", 0f, 4.712389f)]
    [InlineData("no such curve", 0.25f, 1.70095f)]
    public void Curves_are_found_by_name(string name, float value, float expected) =>
        Assert.Equal(expected, Easing.Get(name)(2, 5, value), 1e-4f);
}
