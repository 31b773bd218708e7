namespace Ombrix.Core;

public delegate void LogPrintedDelegate(string message, ELogSeverity severity, string channel);

/// <summary>
/// The one entry point for logs, open to every thread. The plain forms log on channel "Default".
/// Only <see cref="exceptionOnChannel"/> and <see cref="errorOnChannel"/> may reach the crash-report service.
/// </summary>
public static class Logs
{
    private const string Default = "Default";

    private sealed class State
    {
        public LogPrintedDelegate? listener;
        public bool? disableLogs;
    }

    private static readonly WorldLocal<State> s_State = new(() => new());

    /// <summary>Reads the log switches from the settings, once.</summary>
    public static void Init() => s_State.Value.disableLogs ??= Config.getBool("runtime-no-logs", "false");

    /// <summary>Called on the main thread with each entry that was logged.</summary>
    public static event LogPrintedDelegate? OnLogDebug
    {
        add => s_State.Value.listener += value;
        remove => s_State.Value.listener -= value;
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

    private static void Log(ELogSeverity severity, string channel, bool report, ReadOnlySpan<object?> items)
    {
        if (s_State.Value.disableLogs == true) return;
        string message = string.Join(" ", items.ToArray().Select(item => item.PrettyPrint()));
        Async.runInMainIfNeeded(() => s_State.Value.listener?.Invoke(message, severity, channel));
    }
}
