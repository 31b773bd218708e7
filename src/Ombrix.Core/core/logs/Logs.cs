using System.Collections.Concurrent;
using System.Diagnostics;
using System.Threading;
using Ombrix.Core.Daemon;

namespace Ombrix.Core;

public delegate void LogPrintedDelegate(string message, ELogSeverity severity, string channel);

/// <summary>
/// The one entry point for logs, open to every thread. The plain forms log on channel "Default".
/// Only <see cref="exceptionOnChannel"/> and <see cref="errorOnChannel"/> may reach the crash-report service.
/// </summary>
public static class Logs
{
    private const string Default = "Default";
    private const string History = "./History/";

    private sealed class State
    {
        public readonly string logFileToday = DateTime.Now.ToString("yyyy-MM-dd_HH-mm-ss");
        public readonly ConcurrentQueue<LogEntry> waiting = [];
        public LogPrintedDelegate? listener;
        public bool isInit, disableLogs, directLogs;
    }

    private static readonly WorldLocal<State> s_State = new(() => new());
    private static readonly Action s_SaveNextWaiting = () => SaveNextWaiting();
    private static readonly Func<string> s_Time = () => DateTime.Now.ToString("HH':'mm':'ss'.'fff");
    private static readonly Func<string> s_Frame = () => $"[Frame: {World.Current?.Time.Frame ?? 0}]";

    /// <summary>Called on the main thread after each entry.</summary>
    public static event LogPrintedDelegate? OnLogDebug
    {
        add => s_State.Value.listener += value;
        remove => s_State.Value.listener -= value;
    }

    internal static bool directLogs => s_State.Value.directLogs;

    /// <summary>Reads the switches "runtime-no-logs" and "runtime-direct-logs" once. What was logged before is written.</summary>
    public static void Init()
    {
        var state = s_State.Value;
        if (state.isInit) return;
        state.isInit = true;
        state.disableLogs = Config.getBool("runtime-no-logs", "false");
        state.directLogs = Config.getBool("runtime-direct-logs", "false");
    }

    public static void debug(params ReadOnlySpan<object?> items) => Log(ELogSeverity.Debug, Default, false, items);
    public static void warning(params ReadOnlySpan<object?> items) => Log(ELogSeverity.Warning, Default, false, items);
    public static void exception(params ReadOnlySpan<object?> items) => Log(ELogSeverity.Exception, Default, false, items);
    public static void error(params ReadOnlySpan<object?> items) => Log(ELogSeverity.Error, Default, false, items);

    public static void debugOnChannel(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Debug, channel, true, items);
    public static void warningOnChannel(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Warning, channel, true, items);
    public static void exceptionOnChannel(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Exception, channel, true, items);
    public static void errorOnChannel(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Error, channel, true, items);

    public static void debugOnChannelNoReport(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Debug, channel, false, items);
    public static void warningOnChannelNoReport(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Warning, channel, false, items);
    public static void exceptionOnChannelNoReport(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Exception, channel, false, items);
    public static void errorOnChannelNoReport(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Error, channel, false, items);

    /// <summary>The first item shows when the main thread took the entry over; its time stamp is that of the call.</summary>
    public static void timed(params ReadOnlySpan<object?> items) => Log(ELogSeverity.Debug, Default, false, items, s_Time);
    public static void timedOnChannel(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Debug, channel, false, items, s_Time);
    public static void framedOnChannel(string channel, params ReadOnlySpan<object?> items) => Log(ELogSeverity.Debug, channel, false, items, s_Frame);

    public static string localLogDirectory() => File.Path.inStorage(History);
    public static string localLogMessagesPath() => File.Path.inStorage($"{History}{s_State.Value.logFileToday}_messages.txt");

    /// <summary>The messages with their stack traces. Another user of the room may ask for this file.</summary>
    public static string localLogDetailsPath() => File.Path.inStorage($"{History}{s_State.Value.logFileToday}_details.txt");
    public static string directLogMessagesPath() => File.Path.inProject($"{s_State.Value.logFileToday}_messages.txt");

    private static void Log(ELogSeverity severity, string channel, bool report, ReadOnlySpan<object?> items, Func<string>? prefix = null)
    {
        var state = s_State.Value;
        if (state.disableLogs) return;

        string[] payload = new string[items.Length];
        for (int i = 0; i < items.Length; i++) payload[i] = Print(items[i]);

        // Files and lines are looked up when the entry is written, on a worker.
        var trace = new StackTrace(1, fNeedFileInfo: false);
        var entry = new LogEntry(payload, severity, channel, DateTimeOffset.Now, trace, report, prefix);
        if (Async.isInMain)
        {
            SaveLog(entry);
            return;
        }
        state.waiting.Enqueue(entry);
        if (Logging.IsClosed) SaveAllWaiting();
        else Dispatcher.queue(s_SaveNextWaiting);
    }

    // Logs are called where errors are handled: they must not add one.
    private static string Print(object? item)
    {
        try
        {
            return item.PrettyPrint();
        }
        catch (Exception error)
        {
            return $"({item!.GetType()} can't be printed: {error.Message})";
        }
    }

    private static bool SaveNextWaiting()
    {
        if (!s_State.Value.waiting.TryDequeue(out var entry)) return false;
        SaveLog(entry);
        return true;
    }

    /// <summary>Takes over what workers logged and the dispatcher won't reach any more.</summary>
    internal static void SaveAllWaiting()
    {
        while (SaveNextWaiting()) { }
    }

    private static void SaveLog(LogEntry entry)
    {
        entry.AddPrefix();
        Logging.Schedule(entry);
        s_State.Value.listener?.Invoke(entry.PrintMessagePlain(), entry.Severity, entry.Channel);
    }
}
