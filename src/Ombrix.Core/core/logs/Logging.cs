using System.Text;
using System.Threading;

namespace Ombrix.Core;

/// <summary>
/// Writes the log files from a worker every half second, and at once when the program ends.
/// Adds what the engine reports, on channel "Scenic", and tells the crash-report service of each distinct error once.
/// </summary>
public sealed class Logging : Behaviour
{
    private const double FlushSeconds = 0.5;
    private const int MostUnwritten = 4_000_000;              // characters kept for a file that can't be written

    private sealed class State
    {
        public readonly Lock pendingLock = new();
        public List<LogEntry> pending = [], taken = [];

        /// <summary>Held while files are written, so that flushes follow each other.</summary>
        public readonly Lock fileLock = new();
        public readonly Dictionary<string, StringBuilder> unwritten = [];

        public CrashReports? client;
        public volatile bool closed;
    }

    private static readonly WorldLocal<State> s_State = new(() => new());
    private static readonly Delegates.Callback s_FlushLogsNow = FlushLogsNow;

    private readonly ThrottleTimer _timer = new(FlushLogsInThread, FlushSeconds);

    /// <summary>Whether the service has ended. No flush comes any more, and each entry is written at once.</summary>
    internal static bool IsClosed => s_State.Value.closed;

    /// <summary>Puts the entry into the files with the next flush.</summary>
    internal static void Schedule(LogEntry entry)
    {
        var state = s_State.Value;
        lock (state.pendingLock) state.pending.Add(entry);
        if (state.closed) FlushLogsNow();
    }

    public static void FlushLogsInThread() => Async.runInThread(s_FlushLogsNow);

    /// <summary>Writes all that is pending. What can't be written now waits for the next flush.</summary>
    public static void FlushLogsNow()
    {
        var state = s_State.Value;
        lock (state.fileLock)
        {
            lock (state.pendingLock) (state.pending, state.taken) = (state.taken, state.pending);
            foreach (var entry in state.taken) Render(state, entry);
            state.taken.Clear();
            foreach (var (path, text) in state.unwritten) Write(path, text);
        }
    }

    private static void Render(State state, LogEntry entry)
    {
        string line = entry.PrintLine();
        string trace = entry.PrintStackTrace("----");
        Append(Logs.localLogMessagesPath(), line);
        Append(Logs.localLogDetailsPath(), line + trace + Environment.NewLine);
        if (Logs.directLogs) Append(Logs.directLogMessagesPath(), line);
        if (entry.Report) state.client?.Report(line, entry.Severity, trace);

        void Append(string path, string text)
        {
            if (!state.unwritten.TryGetValue(path, out var waiting)) state.unwritten[path] = waiting = new StringBuilder();
            waiting.Append(text);
        }
    }

    private static void Write(string path, StringBuilder text)
    {
        if (text.Length == 0) return;
        try
        {
            IO.Directory.CreateDirectory(File.Path.extractDirectory(path));
            File.writeFileAppend(path, text.ToString());
            text.Clear();
        }
        catch (Exception error)
        {
            // Not through the logs, which would come back here.
            Console.Error.WriteLine($"Error while writing to log files: {error.Message}");
            if (text.Length > MostUnwritten) text.Remove(0, text.Length - MostUnwritten);
        }
    }

    protected override void OnCreated()
    {
        World.Message += HandleUnhandledMessages;
        AppDomain.CurrentDomain.UnhandledException += SaveLastWords;
        if (Macros.Logging) s_State.Value.client = CrashReports.Open();
    }

    protected override void OnFrame() => _timer.Trigger();

    protected override void OnDestroyed()
    {
        World.Message -= HandleUnhandledMessages;
        AppDomain.CurrentDomain.UnhandledException -= SaveLastWords;
        s_State.Value.closed = true;
        Logs.SaveAllWaiting();
        FlushLogsNow();
        s_State.Value.client?.Close();
    }

    private void SaveLastWords(object sender, UnhandledExceptionEventArgs crash)
    {
        using var _ = World.Enter();
        Logs.exceptionOnChannel("Ombrix.Core", "Unhandled exception", crash.ExceptionObject);
        Logs.SaveAllWaiting();
        FlushLogsNow();
    }

    private static void HandleUnhandledMessages(EngineMessage message)
    {
        string trace = message.Exception?.ToString() ?? "";
        switch (message.Kind)
        {
            case MessageKind.Exception:
                s_State.Value.client?.Report(message.Text, ELogSeverity.Exception, trace);
                Logs.exceptionOnChannelNoReport("Scenic", message.Text, trace);
                break;
            case MessageKind.Error:
                s_State.Value.client?.Report(message.Text, ELogSeverity.Error, trace);
                Logs.errorOnChannelNoReport("Scenic", message.Text, trace);
                break;
            case MessageKind.Warning:
                Logs.warningOnChannel("Scenic", message.Text, trace);
                break;
            default:
                Logs.debugOnChannel("Scenic", message.Text, trace);
                break;
        }
    }
}
