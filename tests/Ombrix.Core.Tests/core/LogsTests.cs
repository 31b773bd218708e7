/*
 * Follows log lines from the Logs calls to the message and details files, to the stage's Logged
 * list and to the crash service, and checks how values are printed in them. Lines are gathered
 * first and written later, by the Logging component as the world steps or at once by FlushLogsNow.
 * Tests that read the files therefore flush, wait for a file or end the world first.
 */
using System.Net;
using System.Net.Http;
using System.Text.RegularExpressions;
using System.Threading;
using System.Threading.Tasks;
using Ombrix.Core.Daemon;

namespace Ombrix.Core.Tests;

public sealed class LogsTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    private static string[] Messages() => IO.File.ReadAllLines(Logs.localLogMessagesPath());

    [Fact]
    public void Every_line_reaches_the_files_with_the_last_ones_of_the_run()
    {
        // No Logging component exists yet, so this line has to be kept until one can write it, and
        // still come first.
        Logs.error("before the service");
        _stage.Services.AddComponent<Logging>();
        _stage.World.Step();
        _stage.StepUntil(() => IO.File.Exists(Logs.localLogDetailsPath()));
        Logs.debugOnChannel("Commands", "Accepted connection", 3, null);
        LogFromWorker("from a worker");
        // Ending the world must write out what is waiting. Nothing flushes after it, so the two
        // later lines have to be in the files by the time their calls return.
        _stage.World.Dispose();
        Logs.debug("after the end");
        LogFromWorker("and later");

        // The time has microseconds and the offset from UTC. Further arguments are printed after
        // the message, so 3 and null become "3 NULL".
        string stamp = @"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{6} \([+-]\d\d:\d\d\) - ";
        Assert.Collection(Messages(),
            line => Assert.Matches(stamp + Regex.Escape("[ERROR] {Default} before the service  ") + "$", line),
            line => Assert.Matches(stamp + Regex.Escape("[DEBUG] {Commands} Accepted connection 3 NULL  ") + "$", line),
            line => Assert.Matches(stamp + Regex.Escape("[WARNING] {Default} from a worker  ") + "$", line),
            line => Assert.Matches(stamp + Regex.Escape("[DEBUG] {Default} after the end  ") + "$", line),
            line => Assert.Matches(stamp + Regex.Escape("[WARNING] {Default} and later  ") + "$", line));

        // Waits until the worker has logged, which fixes the order of the lines for the
        // comparison.
        void LogFromWorker(string message)
        {
            using var done = new ManualResetEventSlim();
            Async.runInThread(() => { Logs.warning(message); done.Set(); });
            done.Wait(TestContext.Current.CancellationToken);
        }
    }

    [Fact]
    public void The_details_name_the_caller_and_its_source_line()
    {
        // The details name the method that calls Logs, so this call must stand here itself and not
        // in a helper. The caller is on the second line, below the message.
        Logs.debug("here");
        Logging.FlushLogsNow();
        Assert.Matches(@"^----Ombrix\.Core\.Tests\.LogsTests:The_details_name_the_caller_and_its_source_line\(\) \(at .*LogsTests\.cs:\d\d+\)$",
            IO.File.ReadAllLines(Logs.localLogDetailsPath())[1]);
    }

    [Fact]
    public void What_the_engine_reports_is_logged_on_its_channel()
    {
        _stage.Services.AddComponent<Logging>();
        _stage.World.Report(new EngineMessage(MessageKind.Warning, "No sound device"));
        Assert.Equal("Warning|Scenic|No sound device", Assert.Single(_stage.Logged));
    }

    [Fact]
    public void A_file_that_cannot_be_written_holds_up_no_other_and_loses_nothing()
    {
        // A folder in the file's place makes every write to it fail, while the messages must still
        // get their line.
        IO.Directory.CreateDirectory(Logs.localLogDetailsPath());
        Logs.debug("first");
        Logging.FlushLogsNow();
        Assert.Single(Messages());

        IO.Directory.Delete(Logs.localLogDetailsPath());
        Logs.debug("second");
        Logging.FlushLogsNow();
        // An entry takes several lines here, so those with the channel are counted. Two of them
        // mean that the first entry was kept and written after the failure.
        Assert.Equal(2, IO.File.ReadAllLines(Logs.localLogDetailsPath()).Count(line => line.Contains("{Default}")));
    }

    [Fact]
    public void Logs_can_be_switched_off_and_doubled_beside_the_application()
    {
        Config.setBool("runtime-direct-logs", true, false, true);
        // Init has to run after the switch is set for the switch to count. The same holds for the
        // second stage below.
        Logs.Init();
        Logs.debug("kept");
        Logging.FlushLogsNow();
        Assert.Equal(Messages(), IO.File.ReadAllLines(Logs.directLogMessagesPath()));

        // The second stage has its own Logged list and is disposed at the end of the method,
        // before the outer one.
        using var silent = new Stage();
        Config.setBool("runtime-no-logs", true, false, true);
        Logs.Init();
        Logs.error("dropped");
        Assert.Empty(silent.Logged);
    }

    /// <summary>
    /// A collection prints its count, its items and three dots, even when nothing is left out. A
    /// string is printed as text, not as a collection of characters.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 4, 5 }, "3x[3,4,5...]")]
    [InlineData("text", "text")]
    [InlineData(null, "NULL")]
    public void Values_print_for_people(object? value, string text) => Assert.Equal(text, value.PrettyPrint());

    [Fact]
    public void Long_and_nested_collections_print_their_count_and_a_hundred_items()
    {
        // The count is the full one, 150, though the items stop at 99. Lists get square brackets,
        // dictionaries braces and a queue round ones.
        Assert.Equal($"150x[{string.Join(',', Enumerable.Range(0, 100))}...]", Enumerable.Range(0, 150).ToList().PrettyPrint());
        Assert.Equal("2x{a:1x[1...],b:NULL...}", new Dictionary<string, int[]?> { ["a"] = [1], ["b"] = null }.PrettyPrint());
        Assert.Equal("101x(" + string.Join(',', Enumerable.Repeat("7", 100)) + "...)", new Queue<int>(Enumerable.Repeat(7, 101)).PrettyPrint());
    }

    [Fact]
    public void The_crash_service_hears_of_each_distinct_error_once()
    {
        var service = new Service();
        // The 42 that ends the address moves into the path api/42/envelope/, and the key before
        // the @ is left out of it.
        var reports = new CrashReports(new Uri("https://key@crash.example/42"), service);
        reports.Report("at 10:00 it broke", ELogSeverity.Error, "trace");
        reports.Report("at 10:01 it broke", ELogSeverity.Error, "trace");
        // Differs from the report before it in severity alone, and just one of the two is sent.
        // With the one from 10:00 that makes two; the debug line isn't sent.
        reports.Report("at 10:01 it broke", ELogSeverity.Exception, "trace");
        reports.Report("all is well", ELogSeverity.Debug, "other");
        // Close must return only when the sends are done, since the list is read right after it.
        // They may arrive in any order, hence the sorting.
        reports.Close();
        Assert.Equal(["https://crash.example/api/42/envelope/ at 10:00", "https://crash.example/api/42/envelope/ at 10:01"], service.Received.Order());
    }

    /// <summary>
    /// Takes the place of the network: it notes the address and the first time of day found in the
    /// body, then answers OK. Sends may overlap on several threads, so the list is locked.
    /// </summary>
    private sealed class Service : HttpMessageHandler
    {
        public readonly List<string> Received = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            string body = await request.Content!.ReadAsStringAsync(cancel);
            lock (Received) Received.Add($"{request.RequestUri} {Regex.Match(body, @"at \d\d:\d\d")}");
            return new HttpResponseMessage(HttpStatusCode.OK);
        }
    }
}
