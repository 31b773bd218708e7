/*
 * Tests the Background bootstrap and services that it brings up, through scene changes, pausing
 * and quitting. The constructor makes two scenes, of which only Lobby creates a Background, and
 * loads Lobby. A test then changes scene or steps the world and looks at the world's roots, the
 * events told or the log.
 */
using Ombrix.Core.Daemon;

namespace Ombrix.Core.Tests;

public sealed class BackgroundTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _told = [];

    public BackgroundTests()
    {
        _stage.Services.DestroyNow();                         // the bootstrap brings its own
        _stage.World.AddScene("Lobby", _ => Make.componentInObject<Background>());
        _stage.World.AddScene("Room", _ => { });
        _stage.World.LoadScene("Lobby");
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_services_come_up_in_order_and_stay_the_only_ones()
    {
        Background.OnSceneChange += () => _told.Add("change to " + Scene.Name());
        Background.OnSceneClear += () => _told.Add("clear");
        Background.OnAppQuit += () => _told.Add("quit");
        Background.OnAppFocus += focus => _told.Add("focus " + focus);
        Background.OnAppPause += pause => _told.Add("pause " + pause);

        // Room brings nothing, so a root found there has outlived the change. Lobby creates a
        // Background again, and there must still be just one.
        foreach (string scene in (string[])["Room", "Lobby"])
        {
            Scene.GoTo(scene);
            _stage.World.Step();
            var bootstrap = Assert.Single(_stage.World.Roots);
            Assert.Equal("Ombrix.Core.Background", bootstrap.Name);
            // Compares the order too, so moving or adding a service means changing this list.
            Assert.Equal(
                ["Ombrix.Core.Daemon.Dispatcher", "Ombrix.Core.Logging", "Ombrix.Core.Daemon.Stash", "Ombrix.Core.ConfigUpdater", "Ombrix.Core.CommandListener", "Ombrix.Core.Purgel"],
                bootstrap.Children.Select(service => service.Name));
        }
        _stage.World.SetFocus(false);
        _stage.World.SetPaused(true);
        _stage.World.Quit();
        // "clear" comes once, after "quit": the scene changes before it don't raise OnSceneClear.
        Assert.Equal(["change to Room", "change to Lobby", "focus False", "pause True", "quit", "clear"], _told);
        Assert.Contains("Debug|Ombrix.Core|Changing scenes Room Lobby", _stage.Logged);
        Assert.DoesNotContain(_stage.Logged, entry => entry.StartsWith("Exception"));
        // The quit message must be the last line in the file, so it has been written out by the
        // time Quit returns.
        Assert.Contains("{Ombrix.Core} Application Quit", IO.File.ReadAllLines(Logs.localLogMessagesPath())[^1]);
    }

    [Fact]
    public void A_frame_is_told_once()
    {
        int frames = 0;
        // Steps once before subscribing, so that the count covers just the two frames below.
        _stage.World.Step();
        Background.OnFrame += () => frames++;
        _stage.World.Step();
        _stage.World.Step();
        Assert.Equal(2, frames);
    }

    /// <summary>
    /// Stash carries the object over the change and keeps it inactive; handing it back wakes it
    /// under the new parent.
    /// </summary>
    [Fact]
    public void A_parked_object_sleeps_through_scene_changes()
    {
        var menu = new SceneObject("menu");
        Stash.protectObject(menu);
        Scene.GoTo("Room");
        Assert.False(menu.IsActive);

        var parent = new SceneObject("parent");
        Stash.unprotectObject(menu, parent.Transform);
        Assert.True(menu.IsActive);
        Assert.Equal(parent, menu.Parent);
    }

    /// <summary>
    /// With 40 steps, a limit of 15 shortens the history and that is enough. With 15 steps that
    /// limit would cut nothing, so the history goes down to 0.
    /// </summary>
    [Theory]
    [InlineData(40, 15)]
    [InlineData(15, 0)]
    public void Short_memory_always_shortens_the_undo_history(int steps, int left)
    {
        // Stands in for an undo history: it cuts to the count and answers whether there was
        // anything to cut.
        Purgel.CullHistory = count =>
        {
            bool longer = steps > count;
            steps = Math.Min(steps, count);
            return longer;
        };
        _stage.World.Step();
        Purgel.Collect();
        Assert.Equal(left, steps);
    }
}
