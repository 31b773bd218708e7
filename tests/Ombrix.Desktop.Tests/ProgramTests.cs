/*
 * Starts the built desktop program as a child process with a data folder of its own, waits until
 * its message log shows the first picture, asks it to end, then checks exit code and log. The
 * folder lives as long as the test object, and the finally block ends the process before Dispose
 * deletes it.
 */
using System.Diagnostics;
using System.Threading;

namespace Ombrix.Desktop.Tests;

public sealed class ProgramTests : IDisposable
{
    private readonly string _storage = IO.Directory.CreateTempSubdirectory("ombrix-test-").FullName;

    public void Dispose() => IO.Directory.Delete(_storage, recursive: true);

    [Fact]
    public void The_program_comes_up_and_ends_with_its_last_line_written()
    {
        var start = new ProcessStartInfo(IO.Path.Combine(AppContext.BaseDirectory, "Ombrix.Desktop"));
        start.Environment["XDG_DATA_HOME"] = _storage;
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var program = System.Diagnostics.Process.Start(start)!;
        try
        {
            // An early exit ends the wait too, so a crash at startup fails at the checks below
            // instead of after a minute.
            Assert.True(SpinWait.SpinUntil(() => Log().Contains("First picture") || program.HasExited, 60_000));
            // Plain kill sends SIGTERM, which leaves the program time to write its last line;
            // Process.Kill would not.
            using (var terminate = System.Diagnostics.Process.Start("sh", ["-c", $"kill {program.Id}"])) terminate.WaitForExit();
            Assert.True(program.WaitForExit(60_000));
            Assert.Equal(0, program.ExitCode);
            Assert.EndsWith("{Ombrix.Core} Application Quit", Log().TrimEnd());
            Assert.DoesNotMatch(@"\[(ERROR|EXCEPTION)\] \{(?!Commands\})", Log());       // another Ombrix may hold the launcher's port
        }
        finally
        {
            program.Kill();
        }
    }

    private string Log()
    {
        string history = IO.Path.Combine(_storage, "ombrix", "History");
        string? messages = IO.Directory.Exists(history) ? IO.Directory.GetFiles(history, "*_messages.txt").SingleOrDefault() : null;
        return messages == null ? "" : IO.File.ReadAllText(messages);
    }
}
