using System.Threading;

namespace Ombrix.Core;

/// <summary>The layers of the settings, and their merged form, which readers get without a lock: each change makes a new one.</summary>
internal sealed class ConfigLayers
{
    private const double SaveAfterSeconds = 3;
    private const double LookEverySeconds = 1;

    private readonly Lock saveLocker = new();                 // one save at a time; taken before the other
    private readonly Lock locker = new();                     // everything below

    private OrderedDictionary<string, string> values = [];    // the files' settings, and what was set since
    private OrderedDictionary<string, string> session = [];   // what the saved file holds or will hold
    private readonly Dictionary<string, string> unsaved = []; // of those, what the file doesn't hold yet
    private readonly Dictionary<string, string> temporary = [];
    private volatile Dictionary<string, string>? merged;

    private DateTime configLastModification;
    private readonly ThrottleTimer look = new(LookEverySeconds, onMainThread: false);
    private bool setupFileWarningDisplayed;

    private volatile Timer? sinceChange;                      // from a change until its save starts
    private int changes;
    private bool closed;

    /// <summary>What every key holds.</summary>
    public Dictionary<string, string> Merged() => merged ?? LoadIfNeeded();

    public List<string> Keys()
    {
        Merged();
        lock (locker) return [.. values.Keys.Union(temporary.Keys)];
    }

    /// <summary>Looks about once a second whether somebody edited the main file.</summary>
    public void ReloadWhenEdited()
    {
        if (look.TriggerOrPass()) LoadIfNeeded();
    }

    public void SetTemporary(string key, string value)
    {
        Merged();
        lock (locker)
        {
            if (temporary.TryGetValue(key, out string? old) && old == value) return;
            temporary[key] = value;
            Merge();
        }
    }

    public void ClearTemporary()
    {
        Merged();
        lock (locker)
        {
            temporary.Clear();
            Merge();
        }
    }

    public void Set(string key, string value, bool saveToSession)
    {
        Merged();
        lock (locker)
        {
            if (values.TryGetValue(key, out string? old) && old == value) return;
            values[key] = value;
            Merge();
            if (!saveToSession || (session.TryGetValue(key, out old) && old == value)) return;
            session[key] = unsaved[key] = value;
            changes++;
            sinceChange = new();
            if (!closed) return;
        }
        SaveNow();
    }

    /// <summary>Starts a save when the last change is three seconds old. One that fails is made up for by the next change or the end.</summary>
    public void SaveWhenCalm()
    {
        if (sinceChange == null || sinceChange.elapsed() < SaveAfterSeconds) return;
        sinceChange = null;
        Async.runInThread(Save);
    }

    public void Close()
    {
        lock (locker)
        {
            closed = true;
            if (unsaved.Count == 0) return;
        }
        SaveNow();
    }

    private void SaveNow()
    {
        try
        {
            Save();
        }
        catch (Exception error)
        {
            Logs.errorOnChannel("Ombrix.Core", "Could not save the settings", error);
        }
    }

    private void Save()
    {
        lock (saveLocker)
        {
            string text;
            int saved;
            lock (locker)
            {
                text = Ini.exportString(session);
                saved = changes;
            }
            string path = Config.localConfigSavedPath();
            File.ensureFolderExists(File.Path.extractDirectory(path));
            File.writeFileOverride(path, text);
            lock (locker)
            {
                if (saved == changes) unsaved.Clear();
            }
        }
    }

    private Dictionary<string, string> LoadIfNeeded()
    {
        // Told once the lock is free and the settings stand, since whoever listens to the logs may read settings.
        var problems = new List<Action>();
        Dictionary<string, string> loaded;
        lock (locker)
        {
            var modified = File.modified(Config.localConfigPath());
            if (merged != null && modified == configLastModification) return merged;
            configLastModification = modified;
            Load(problems);
            loaded = Merge();
        }
        foreach (var tell in problems) tell();
        return loaded;
    }

    private void Load(List<Action> problems)
    {
        const string channel = "Ombrix.Core";
        values = [];
        session = [];

        string path = Config.localConfigPath();
        if (Read(path, out var error) is { } main) Add(main, values);
        else
        {
            problems.Add(() => Logs.warningOnChannel(channel, "Could not load config file", path, error));
            Add(Ini.importString(PackagedDefaults()), values);
        }

        string setup = Config.localSetupPath();
        if (Read(setup, out var setupError) is { } site) Add(site, values);
        else if (!setupFileWarningDisplayed)
        {
            setupFileWarningDisplayed = true;
            problems.Add(() => Logs.warningOnChannel(channel, "Could not find setup file", setup, setupError));
        }

        string saved = Config.localConfigSavedPath();
        if (Read(saved, out var savedError) is { } own)
        {
            Add(own, values);
            Add(own, session);
        }
        else problems.Add(() => Logs.debugOnChannel(channel, "Could not load saved config file", saved, savedError));

        Add(unsaved, values);
        Add(unsaved, session);
    }

    private Dictionary<string, string> Merge()
    {
        var all = new Dictionary<string, string>(values);
        Add(temporary, all);
        return merged = all;
    }

    private static void Add(IEnumerable<KeyValuePair<string, string>> from, IDictionary<string, string> to)
    {
        foreach (var (key, value) in from) to[key] = value;
    }

    private static OrderedDictionary<string, string>? Read(string path, out Exception? error)
    {
        try
        {
            error = null;
            return Ini.importString(File.readFileContent(path));
        }
        catch (Exception failure)
        {
            error = failure;
            return null;
        }
    }

    private static string PackagedDefaults()
    {
        using var reader = new IO.StreamReader(typeof(Config).Assembly.GetManifestResourceStream("ombrix-config")!);
        return reader.ReadToEnd();
    }
}
