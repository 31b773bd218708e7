/*
 * Tests how settings are layered, saved and read again, and how launch text is split. The Stage
 * starts with empty settings files; a test fills them or calls Config, then often uses InNextRun
 * to see what a fresh start would read. Changes marked for saving wait in memory until the
 * ConfigUpdater or the closing of the program writes them.
 */
namespace Ombrix.Core.Tests;

public sealed class ConfigTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>The same folders in another run of the program.</summary>
    private T InNextRun<T>(Func<T> read)
    {
        // A fresh world over the same folders has to load the settings from disk. The two usings
        // end in reverse, so the world is left before it is disposed.
        using var world = new World();
        using var _ = world.Enter();
        File.Path.init(IO.Path.Combine(_stage.Folder, "app", "assets"), IO.Path.Combine(_stage.Folder, "storage"));
        return read();
    }

    private static void EditMainFile(string text, int hour)
    {
        IO.File.WriteAllText(Config.localConfigPath(), text);
        // A fixed time in the future differs from the time of the first write, so the change shows
        // even if both writes fall close together.
        IO.File.SetLastWriteTimeUtc(Config.localConfigPath(), new DateTime(2030, 1, 1, hour, 0, 0));
    }

    [Fact]
    public void Later_layers_override_earlier_ones()
    {
        // For d, blanks around the value and the comment go, but the second equals sign stays. The
        // line without one is skipped, so e falls back to "none".
        IO.File.WriteAllText(Config.localConfigPath(), "a = main\nb = main\r\nc = main\n  d =  x=1  ; comment\nno setting\n");
        IO.File.WriteAllText(Config.localSetupPath(), "b = setup\nc = setup");
        IO.File.WriteAllText(Config.localConfigSavedPath(), "c = saved");
        InNextRun(() =>
        {
            Assert.Equal("main setup saved x=1 none", string.Join(' ', ((string[])["a", "b", "c", "d", "e"]).Select(key => Config.getString(key, "none"))));
            // With these flags the value is not saved; it covers the saved layer until reset drops
            // it.
            Config.setString("c", "temporary", false, true);
            Assert.Equal("temporary", Config.getString("c", ""));
            Config.reset();
            Assert.Equal("saved", Config.getString("c", ""));
            return Config.hasKey("e");
        });
    }

    /// <summary>
    /// The pairs hold what could break a line-based file: line breaks, semicolons, equals signs,
    /// quotes, outer blanks and an empty value.
    /// </summary>
    [Fact]
    public void Any_key_and_value_survive_a_restart_and_plant_nothing()
    {
        (string Key, string Value)[] pairs =
        [
            ("plain", "C:\\new\\x = 5"), ("comment", "a;b"), ("break", "a\r\nplanted = 1"), ("blanks", " a "),
            ("plugin-\nplanted = 2;", "\"x\""), ("empty", ""), ("= odd", "ü"),
        ];
        foreach (var (key, value) in pairs) Config.setString(key, value, true, false);
        Config.setBool("this-run", true, false, false);
        Config.OnCloseApp();
        // Set after closing, when no later save is to be expected, and still found in the next
        // run.
        Config.setFloat("after-close", 0.5f, true, false);

        // Compares the whole list in order, so a "planted" key or the unsaved "this-run" would
        // fail it.
        Assert.Equal([.. pairs, ("after-close", "0.5")], InNextRun(() => Config.getKeys().Select(key => (key, Config.getString(key, ""))).ToList()));
        Assert.Contains("plain = C:\\new\\x = 5", IO.File.ReadAllLines(Config.localConfigSavedPath()));
    }

    [Fact]
    public void A_burst_of_changes_is_saved_once_it_is_over()
    {
        _stage.Services.AddComponent<ConfigUpdater>();
        Config.setInt("x", 1, true, false);
        _stage.World.Step();
        // One step after the change nothing is written yet.
        Assert.Equal("", File.readFileContent(Config.localConfigSavedPath()));
        _stage.StepUntil(() => File.readFileContent(Config.localConfigSavedPath()) == $"x = 1{Environment.NewLine}");

        Config.setInt("x", 2, true, false);
        // Disposing of the world saves what still waits, without the delay.
        _stage.World.Dispose();
        Assert.Equal("2", InNextRun(() => Config.getString("x", "")));
    }

    [Fact]
    public void An_edited_main_file_is_read_again_and_keeps_what_waits_to_be_saved()
    {
        _stage.Services.AddComponent<ConfigUpdater>();
        // Waits to be saved when the main file changes, so reading that file again must not
        // replace it with "theirs".
        Config.setString("mine", "unsaved", true, false);
        EditMainFile("new = 1\nmine = theirs", hour: 1);
        _stage.StepUntil(() => Config.getInt("new", "0") == 1);
        Assert.Equal("unsaved", Config.getString("mine", ""));
    }

    [Fact]
    public void Without_files_the_packaged_defaults_stand_in_and_the_log_tells()
    {
        IO.File.Delete(Config.localConfigPath());
        IO.File.Delete(Config.localSetupPath());
        IO.File.Delete(Config.localConfigSavedPath());
        InNextRun(() =>
        {
            var logged = new List<string>();
            // Attached before getKeys, which is the first call to load the files here. Comparing
            // 24 characters leaves out the rest of the message.
            Logs.OnLogDebug += (message, severity, _) => logged.Add($"{severity} {message[..24]}");
            Config.getKeys();
            Assert.Equal(["Warning Could not load config fi", "Warning Could not find setup fil", "Debug Could not load saved con"], logged);
            return 0;
        });
    }

    [Fact]
    public void A_default_settles_an_unset_runtime_setting_for_later_readers()
    {
        // Reading without a default gives false but settles nothing. The first default given is
        // kept, so the later false is ignored.
        Assert.False(RuntimeConfig.Get<bool>(EConfig.CreatingRoom));
        Assert.True(RuntimeConfig.Get(EConfig.CreatingRoom, true));
        Assert.True(RuntimeConfig.Get(EConfig.CreatingRoom, false));
        // A null that was set counts as a value, so the default doesn't replace it.
        RuntimeConfig.Set<string>(EConfig.RoomName, null);
        Assert.Null(RuntimeConfig.Get(EConfig.RoomName, "default"));
    }

    /// <summary>
    /// Quotes join with the text next to them, one kind may hold the other, an empty pair gives no
    /// argument, and a quote left open gives no arguments at all.
    /// </summary>
    [Theory]
    [InlineData("  --login  ada \t\"two words\" ", "--login|ada|two words")]
    [InlineData("ab\"c d\" '\"' \"it's\" ''", "abc d|\"|it's")]
    [InlineData("fine \"open", "")]
    [InlineData("", "")]
    public void Launch_text_splits_at_blanks_outside_quotes(string text, string args) => Assert.Equal(args, string.Join('|', StartupArgs.SplitArgs(text)));
}
