/*
 * Checks how many draw calls a frame takes and that sharing them doesn't change the picture. Each
 * test fills the scene with things whose materials take turns, runs a frame through World.Step or
 * Middle, and then reads Graphics.Statistics. The counts belong to the frame just drawn, so they
 * have to be read before the next one runs.
 */
namespace Scenic.Tests;

/// <summary>Things that take turns are drawn in few calls, and look as if each had its own.</summary>
public sealed class CallPlanTests : DrawingTest
{
    [Fact]
    public void Panels_and_labels_that_take_turns_are_two_calls()
    {
        var menu = new SceneObject("menu");
        menu.Transform.SetPose(new(0, 0, 4), Rotations.Euler(25, 20, 8));
        // Rows are 0.1 apart and panels 0.09 high, so panels don't overlap one another. That
        // leaves all panels free to go before all labels, though the 40 things alternate in depth.
        for (int row = 0; row < 20; row++)
        {
            var panel = Show(Primitives.Quad, Color.Blue.WithAlpha(0.5f), material: new Material("UnlitTransparent"));
            panel.Object.SetParent(menu, keepWorldPose: false);
            panel.Transform.SetLocalPose(new(0, row * 0.1f - 1, 0), Quaternion.Identity, new(1.5f, 0.09f, 1));
            var label = new SceneObject("label", menu).AddComponent<TextRenderer>();
            // Slightly nearer than its own panel, so the label has to be drawn after it.
            label.Transform.LocalPosition = new(0, row * 0.1f - 1, -0.005f);
            (label.Text, label.Style) = ("Chain", new TextStyle { Size = 0.6f });
        }
        World.Step();
        Assert.Equal(2, Graphics.Statistics.DrawCalls);
    }

    [Theory]
    [InlineData("UnlitTransparent", "LitTransparent")]
    [InlineData("UnlitTransparent", "Unlit")]
    public void A_picture_is_the_same_in_few_calls_as_in_many(string first, string second)
    {
        // A fixed seed gives the same scene in each run.
        var random = new Random(5);
        Material[] materials = [new(first), new(second)];
        var things = new List<MeshRenderer>();
        for (int i = 0; i < 120; i++)
        {
            // Materials alternate from one thing to the next, and every fifth thing has another
            // mesh.
            var thing = Show(i % 5 == 0 ? Primitives.Cube : Primitives.Quad, new(random.NextSingle(), random.NextSingle(), random.NextSingle(), 0.6f), material: materials[i % 2]);
            thing.Transform.Position = new(random.NextSingle() * 4 - 2, random.NextSingle() * 4 - 2, 4 + random.NextSingle() * 3);
            thing.Transform.Euler = new(random.Next(-50, 50), random.Next(-50, 50), random.Next(360));
            thing.Transform.LocalScale = new(random.NextSingle() + 0.1f);
            things.Add(thing);
        }
        // Runs a frame and copies its pixels into an array of their own. Nothing may move between
        // two calls, as the pictures are compared byte by byte.
        byte[] Picture()
        {
            World.Step();
            return Graphics.Screen.Read().Get<byte>().ToArray();
        }

        byte[] few = Picture();
        // Kept now, since the next Picture draws another frame with a count of its own.
        int calls = Graphics.Statistics.DrawCalls;
        // A different value for each thing keeps it from sharing a call, which makes 120 calls and
        // the picture to compare with.
        for (int i = 0; i < things.Count; i++) things[i].Overrides().Set("_Alone", i);
        Assert.Equal(Picture(), few);
        Assert.Equal(things.Count, Graphics.Statistics.DrawCalls);
        // Two materials need at least two calls; the upper limit asks that sharing at least halves
        // the 120.
        Assert.InRange(calls, 2, 60);
    }

    [Fact]
    public void Materials_that_look_alike_share_a_call_whatever_their_colors()
    {
        for (int i = 0; i < 10; i++)
        {
            var quad = Show(Primitives.Quad, Color.White, x: i * 0.2f - 1, z: 8, material: new Material("Unlit"));
            // Number 5 stands at x = 0, so the red one is what Middle reads. Its colour must reach
            // the screen although each quad has a material of its own and all share one call.
            quad.Material!.Set("_BaseColor", i == 5 ? Color.Red : Color.Blue);
            quad.Transform.LocalScale = new(0.2f);
        }
        Assert.Equal((Color32)Color.Red, Middle());
        Assert.Equal(1, Graphics.Statistics.DrawCalls);
    }
}
