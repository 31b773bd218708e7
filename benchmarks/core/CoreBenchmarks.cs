using BenchmarkDotNet.Attributes;
using Ombrix.Core;
using Scenic;

namespace Benchmarks;

/// <summary>Reading a setting, as many components do every frame.</summary>
[MemoryDiagnoser]
public class ConfigBenchmarks
{
    private readonly CoreFolder _folder = new();

    [GlobalSetup]
    public void Setup()
    {
        for (int i = 0; i < 150; i++) Config.setInt($"setting-{i}", i, false, false);
        Config.setFloat("ray-length", 2.5f, false, false);
        Config.setBool("pdb-mmcif-hide-waters", true, false, false);
    }

    [GlobalCleanup]
    public void Cleanup() => _folder.Dispose();

    [Benchmark]
    public bool ReadBool() => Config.getBool("pdb-mmcif-hide-waters", "false");

    [Benchmark]
    public float ReadFloat() => Config.getFloat("ray-length", "1");

    [Benchmark]
    public int ReadDefault() => Config.getInt("not-set", "12");
}

/// <summary>
/// What a log call costs the thread that makes it, twenty calls deep, with a thousand entries waiting for the next flush at most.
/// The deeper, the dearer: it captures its stack.
/// </summary>
[MemoryDiagnoser, SimpleJob(invocationCount: 1024)]
public class LogBenchmarks
{
    private readonly CoreFolder _folder = new();

    [GlobalCleanup]
    public void Cleanup() => _folder.Dispose();

    [IterationCleanup]
    public void Flush() => Logging.FlushLogsNow();

    [Benchmark]
    public void Log() => Deep(20);

    private static int Deep(int frames)
    {
        if (frames > 0) return Deep(frames - 1) + 1;
        Logs.debugOnChannel("Commands", "Loaded", 1234, "atoms");
        return 0;
    }
}

/// <summary>The process's only world, with folders of its own.</summary>
internal sealed class CoreFolder : IDisposable
{
    private readonly string _path = IO.Directory.CreateTempSubdirectory("ombrix-benchmark-").FullName;

    public CoreFolder()
    {
        new World().OwnProcess();
        File.Path.init(IO.Path.Combine(_path, "app", "assets"), IO.Path.Combine(_path, "storage"));
    }

    public void Dispose() => IO.Directory.Delete(_path, recursive: true);
}
