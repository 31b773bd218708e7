using System.Buffers;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace Ombrix.Core;

/// <summary>
/// Lets a launcher or the system's link handler on this machine command the running program. A client connects, sends one message that ends
/// with "&lt;EOF&gt;", gets its answer and is disconnected; then comes the next one.
/// </summary>
public sealed class CommandListener : Behaviour
{
    public const int Port = 46157;

    private const int BufferSize = 1024;
    private const int LongestMessage = 1 << 20;
    private const string Channel = "Commands";

    private static readonly WorldLocal<Delegates.Function<string, string>?> s_Answer = new(() => null);

    private readonly CancellationTokenSource _stopped = new();
    private TcpListener? _Listener;
    private volatile bool _CurrentlyReceiving;

    /// <summary>Turns a message into its answer, on the main thread. Without one when the program starts, nobody listens.</summary>
    public static Delegates.Function<string, string>? Answer
    {
        get => s_Answer.Value;
        set => s_Answer.Value = value;
    }

    /// <summary>Any free port when it is 0.</summary>
    internal int ListeningPort { get; set; } = Port;

    /// <summary>For a client to send its message, and again to take the answer.</summary>
    internal TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    protected override void OnFirstFrame()
    {
        if (Answer != null) StartServer();
    }

    protected override void OnFrame()
    {
        if (_Listener == null || _CurrentlyReceiving) return;
        _CurrentlyReceiving = true;
        _ = Serve(_Listener);
    }

    protected override void OnDestroyed() => Stop();

    private void StartServer()
    {
        try
        {
            _Listener = new TcpListener(IPAddress.Loopback, ListeningPort);
            _Listener.Start();
            ListeningPort = ((IPEndPoint)_Listener.LocalEndpoint).Port;
            Logs.debugOnChannel(Channel, "Listening for commands on port", ListeningPort);
        }
        catch (SocketException error)
        {
            Logs.errorOnChannelNoReport(Channel, "An exception occured. Stopping command server.", error);
            Stop();
        }
    }

    private void Stop()
    {
        _stopped.Cancel();
        _Listener?.Dispose();
        _Listener = null;
    }

    private async Task Serve(TcpListener listener)
    {
        try
        {
            using var client = await listener.AcceptSocketAsync(_stopped.Token);
            Logs.debugOnChannel(Channel, "Accepted connection");
            if (await Receive(client) is not { } message) return;
            Logs.debugOnChannel(Channel, "Received message:", message);
            string answer = await AnswerInMain(message).WaitAsync(_stopped.Token);
            Logs.debugOnChannel(Channel, "Sending response:", answer);
            await Send(client, answer);
        }
        catch (OperationCanceledException) when (_stopped.IsCancellationRequested) { }
        catch (Exception error)
        {
            Logs.errorOnChannelNoReport(Channel, "Error during send:", error is OperationCanceledException ? "the client took too long" : error);
        }
        finally
        {
            _CurrentlyReceiving = false;
        }
    }

    /// <summary>The text before the end mark, or null when the client left without one.</summary>
    private async Task<string?> Receive(Socket client)
    {
        using var limit = Limit();
        var message = new ArrayBufferWriter<byte>(BufferSize);
        while (message.WrittenCount < LongestMessage)
        {
            int count = await client.ReceiveAsync(message.GetMemory(BufferSize), limit.Token);
            if (count == 0) return null;
            message.Advance(count);
            int end = message.WrittenSpan.IndexOf("<EOF>"u8);
            if (end >= 0) return Encoding.ASCII.GetString(message.WrittenSpan[..end]);
        }
        throw new IO.InvalidDataException($"A message has at most {LongestMessage} bytes.");
    }

    private async Task Send(Socket client, string answer)
    {
        using var limit = Limit();
        await client.SendAsync(Encoding.ASCII.GetBytes(answer), limit.Token);
    }

    private static Task<string> AnswerInMain(string message)
    {
        var asked = new Task<string>(() => Answer!(message), TaskCreationOptions.RunContinuationsAsynchronously);
        Async.runInMain(asked.RunSynchronously);
        return asked;
    }

    private CancellationTokenSource Limit()
    {
        var limit = CancellationTokenSource.CreateLinkedTokenSource(_stopped.Token);
        limit.CancelAfter(Patience);
        return limit;
    }
}
