using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Http;
using System.Reflection;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace Ombrix.Core;

/// <summary>
/// Tells an error-tracking service, as Sentry and its kin speak it, of each distinct error once a run.
/// The project's address is a setting of the build: <c>-p:SentryReportUrl=https://KEY@host/PROJECT</c>.
/// </summary>
internal sealed class CrashReports(Uri address, HttpMessageHandler transport)
{
    private static readonly TimeSpan s_Patience = TimeSpan.FromSeconds(2);

    private readonly HttpClient _http = new(transport) { Timeout = TimeSpan.FromSeconds(30) };
    private readonly HashSet<(ELogSeverity, string)> _sentCallstacks = [];
    private readonly ConcurrentDictionary<Task, bool> _sending = [];
    private readonly Dictionary<string, string> _tags = new()
    {
        ["Device-Model"] = System.Runtime.InteropServices.RuntimeInformation.OSArchitecture.ToString(),
        ["Device-Name"] = Environment.MachineName,
        ["OS"] = System.Runtime.InteropServices.RuntimeInformation.OSDescription,
        ["MemorySize"] = (GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20).ToString(),
        ["Version"] = "1.19",
    };

    /// <summary>Null when this build reports to nobody.</summary>
    public static CrashReports? Open()
    {
        var settings = typeof(CrashReports).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>();
        string? url = settings.FirstOrDefault(static setting => setting.Key == "SentryReportUrl")?.Value;
        return Uri.TryCreate(url, UriKind.Absolute, out var address) ? new CrashReports(address, new SocketsHttpHandler()) : null;
    }

    /// <summary>Sends an error or exception, unless one of its kind with the same trace was sent before.</summary>
    public void Report(string message, ELogSeverity severity, string trace)
    {
        if (severity is not (ELogSeverity.Error or ELogSeverity.Exception)) return;
        lock (_sentCallstacks)
        {
            if (!_sentCallstacks.Add((severity, trace))) return;
        }
        var sending = Send(message, severity, trace);
        _sending[sending] = true;
        sending.ContinueWith(done => _sending.TryRemove(done, out _), TaskScheduler.Default);
    }

    /// <summary>Gives the reports on their way a moment to arrive.</summary>
    public void Close() => Task.WaitAll([.. _sending.Keys], s_Patience);

    private async Task Send(string message, ELogSeverity severity, string trace)
    {
        string id = Guid.NewGuid().ToString("N");
        string report = JsonSerializer.Serialize(new
        {
            event_id = id,
            timestamp = DateTimeOffset.UtcNow,
            platform = "csharp",
            level = severity == ELogSeverity.Exception ? "fatal" : "error",
            message,
            tags = _tags,
            extra = new { trace },
            fingerprint = new[] { severity.ToString(), trace },
        });
        string project = address.AbsolutePath.Trim('/');
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{address.Scheme}://{address.Authority}/api/{project}/envelope/")
        {
            Content = new StringContent($"{{\"event_id\":\"{id}\"}}\n{{\"type\":\"event\"}}\n{report}\n"),
        };
        request.Headers.Add("X-Sentry-Auth", $"Sentry sentry_version=7, sentry_client=ombrix/1.0, sentry_key={address.UserInfo}");
        try
        {
            using var _ = await _http.SendAsync(request).ConfigureAwait(false);
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            Debug.WriteLine(error);                            // no network: the log files have it all the same
        }
    }
}
