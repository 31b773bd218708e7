using System.Diagnostics;
using System.Reflection;
using System.Text;

namespace Ombrix.Core;

/// <summary>One entry, as captured where it was logged. It becomes text when the log files are written.</summary>
public sealed class LogEntry(
    string[] payload, ELogSeverity severity, string channel, DateTimeOffset timeStamp, StackTrace trace, bool report, Func<string>? prefix = null)
{
    private string? _Message;

    public ELogSeverity Severity => severity;
    public string Channel => channel;
    public StackTrace Trace => trace;

    /// <summary>Whether the crash-report service may be told.</summary>
    public bool Report => report;

    /// <summary>Each item followed by one blank.</summary>
    public string PrintMessagePlain() => _Message ??= string.Concat(payload.Select(static item => item + " "));

    public string PrintTimeStamp() => timeStamp.ToString("yyyy-MM-dd HH:mm:ss.ffffff (zzz)");

    public string PrintSeverity() => severity switch
    {
        ELogSeverity.Debug => "[DEBUG]",
        ELogSeverity.Warning => "[WARNING]",
        ELogSeverity.Exception => "[EXCEPTION]",
        ELogSeverity.Error => "[ERROR]",
        _ => "[UNKNOWN]",
    };

    public string PrintChannel() => $"{{{channel}}}";

    public string PrintLine() => $"{PrintTimeStamp()} - {PrintSeverity()} {PrintChannel()} {PrintMessagePlain()} {Environment.NewLine}";

    /// <summary>One line a frame, from the caller of the log outwards, with the source line where the build knows it.</summary>
    public string PrintStackTrace(string leftPadding)
    {
        var text = new StringBuilder();
        foreach (var frame in trace.GetFrames())
        {
            if (frame.GetMethod() is not { } method || method.DeclaringType == typeof(Logs)) continue;
            text.Append(leftPadding).Append(method.DeclaringType?.FullName).Append(':').Append(method.Name);
            if (method.IsGenericMethod) text.Append('<').AppendJoin(", ", method.GetGenericArguments().Select(static type => type.FullName ?? type.Name)).Append('>');
            text.Append('(').AppendJoin(", ", method.GetParameters().Select(static parameter => parameter.ParameterType.Name)).Append(')');
            var (file, line) = SourceLines.Find(method, frame.GetILOffset());
            text.Append(" (at ").Append(file).Append(':').Append(line).Append(')').AppendLine();
        }
        return text.ToString();
    }

    internal void AddPrefix()
    {
        if (prefix != null) payload = [prefix(), .. payload];
    }
}
