using System.Diagnostics;
using System.Threading;
using Ombrix.Core.Daemon;

namespace Ombrix.Core.Tests;

/// <summary>A world of its own for one test, with a dispatcher, folders of its own, and a record of what was logged.</summary>
public sealed class Stage : IDisposable
{
    private readonly World.Entered _entered;

    public readonly World World = new();
    public readonly string Folder = IO.Directory.CreateTempSubdirectory("ombrix-test-").FullName;
    public readonly SceneObject Services;

    /// <summary>Each entry as "Severity|channel|message".</summary>
    public readonly List<string> Logged = [];

    public Stage()
    {
        _entered = World.Enter();
        File.Path.init(IO.Path.Combine(Folder, "app", "assets"), IO.Path.Combine(Folder, "storage"));
        foreach (string settings in (string[])[Config.localConfigPath(), Config.localSetupPath(), Config.localConfigSavedPath()])
        {
            File.ensureFolderExists(File.Path.extractDirectory(settings));
            IO.File.WriteAllText(settings, "");
        }
        Logs.OnLogDebug += (message, severity, channel) => Logged.Add($"{severity}|{channel}|{message.TrimEnd()}");
        Services = new SceneObject("services");
        Services.KeepAcrossScenes();
        Services.AddComponent<Dispatcher>();
    }

    /// <summary>Steps frames until the condition holds, and fails when it doesn't within ten seconds.</summary>
    public void StepUntil(Func<bool> condition)
    {
        long start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < 10, "waited in vain");
            World.Step();
            Thread.Sleep(1);
        }
    }

    public void Dispose()
    {
        World.Dispose();
        _entered.Dispose();
        IO.Directory.Delete(Folder, recursive: true);
    }
}
