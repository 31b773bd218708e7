/*
 * Runs real programs through the Process wrapper and checks their output, exit code and end. A run
 * goes in a fixed order: file, arguments, folder and reader are set, ExecSync blocks until the
 * program is done, and the results are read after that. The tests need Unix tools such as printf
 * and sh, and one looks into /proc.
 */
using System.Diagnostics;
using System.Threading;

namespace Ombrix.Core.Tests;

public sealed class ProcessTests
{
    private static Process Program(string file, params string[] arguments)
    {
        var process = new Process();
        process.SetExecFile(file);
        process.SetExecParams(arguments);
        return process;
    }

    [Fact]
    public void Lines_come_whole_and_in_order_whatever_ends_them()
    {
        var lines = new List<string>();
        // printf itself turns the escapes into line ends. A \r\n counts as one end, a lone \r or
        // \n as one too, and the d without an end still arrives. The collected output keeps the
        // ends as they were.
        var process = Program("printf", @"a\r\nb\rc\n\nd");
        process.OnDataOutput(lines.Add);
        process.ExecSync();
        Assert.Equal(["a", "b", "c", "", "d"], lines);
        Assert.Equal("a\r\nb\rc\n\nd", process.GetResultDataOutput());
        Assert.True(process.GetResultSuccess());
    }

    [Fact]
    public void Arguments_reach_the_program_as_they_are()
    {
        // printf repeats its format for each argument, so a bar marks where each one ends. The
        // last two bars show that the empty argument arrived, and the unexpanded $(id) that no
        // shell came between.
        var process = Program("printf", "%s|", "two words", "\"quoted\"", "$(id); ls > /tmp/x", "");
        process.ExecSync();
        Assert.Equal("two words|\"quoted\"|$(id); ls > /tmp/x||", process.GetResultDataOutput());
    }

    [Fact]
    public void A_program_that_writes_much_to_both_streams_ends_with_its_code()
    {
        // This is more than a pipe usually holds, so reading one stream to its end before the
        // other would leave both sides waiting for ever.
        var process = Program("sh", "-c", "head -c 300000 /dev/zero >&2; head -c 300000 /dev/zero; pwd >&2; exit 7");
        process.SetExecDir("/usr");
        process.ExecSync();
        Assert.Equal(7, process.GetResultCode());
        Assert.False(process.GetResultSuccess());
        Assert.Equal(300000, process.GetResultDataOutput().Length);
        Assert.EndsWith("\0/usr\n", process.GetResultDataError());
    }

    [Fact]
    public void A_program_that_takes_too_long_is_stopped_with_those_it_started()
    {
        var process = new Process { ExecTimeout = 0.3 };
        process.SetExecFile("sh");
        // The shell prints the id of the sleep it started and waits for it. Stopping the shell
        // alone would leave the sleep running.
        process.SetExecParams("-c", "sleep 60 & echo $!; wait");
        long start = Stopwatch.GetTimestamp();
        process.ExecSync();
        // Far below the 60 seconds of the sleep, with ample room for a slow machine.
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0.3, 20);
        Assert.Equal(-1, process.GetResultCode());
        Assert.Contains("stopped after 0.3 seconds", process.GetResultDataError());
        Assert.True(SpinWait.SpinUntil(() => !IsRunning(process.GetResultDataOutput().Trim()), 10_000));

        // A program that ended but wasn't collected yet has no command line.
        static bool IsRunning(string id) => IO.File.Exists($"/proc/{id}/cmdline") && IO.File.ReadAllText($"/proc/{id}/cmdline") != "";
    }

    [Fact]
    public void A_program_that_cannot_start_or_whose_reader_fails_is_a_failed_run()
    {
        var missing = Program("no-such-program", "-x", "1");
        // A program that can't start doesn't throw here; it gives code -1 and the command line in
        // the error output.
        missing.ExecSync();
        Assert.Equal(-1, missing.GetResultCode());
        Assert.StartsWith("Couldn't start process no-such-program -x 1", missing.GetResultDataError());

        // This program writes without end, so ExecSync returns only if the reader's exception
        // stops the run.
        var misread = Program("yes");
        misread.OnDataOutput(_ => throw new FormatException("not a frame"));
        misread.ExecSync();
        Assert.Equal(-1, misread.GetResultCode());
        Assert.Contains("not a frame", misread.GetResultDataError());
    }

    [Fact]
    public void A_run_is_settled_once_it_has_started()
    {
        var process = Program("true");
        process.ExecSync();
        // The program has already ended here, and still neither its settings nor a second run are
        // allowed. Each run needs a new Process.
        foreach (var change in (Action[])[() => process.SetExecFile("false"), () => process.SetExecDir("/"), () => process.SetExecParams(), () => process.OnDataOutput(_ => { }), process.ExecSync])
            Assert.Equal("Process already started", Assert.Throws<InvalidOperationException>(change).Message);
    }
}
