/*
 * Talks to a CommandListener over real sockets on the local machine. Ask sends from a worker task
 * while the test's thread steps the world, because answers are made on the main thread and would
 * not come if it just waited. A message ends at <EOF>, and the server hangs up after its answer,
 * which is how Ask knows that the reply is complete.
 */
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace Ombrix.Core.Tests;

public sealed class CommandListenerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CommandListener _listener;

    public CommandListenerTests()
    {
        // The answer shows the length and the first three characters, so test messages need at
        // least three. It also gives away a call from the wrong thread.
        CommandListener.Answer = message => Async.isInMain ? $"heard {message.Length}: {message[..3]}" : "on a worker";
        // Port 0 lets the system pick a free one. The step below starts the listening, and
        // ListeningPort then gives the real port.
        _listener = _stage.Services.AddComponent<CommandListener>(made => made.ListeningPort = 0);
        // Short, so that the test with a silent client soon sees it dropped.
        _listener.Patience = TimeSpan.FromSeconds(0.5);
        _stage.World.Step();
    }

    public void Dispose() => _stage.Dispose();

    private TcpClient Connect() => new("127.0.0.1", _listener.ListeningPort);

    /// <summary>Sends the pieces one by one and returns what comes back until the server hangs up.</summary>
    private string Ask(params string[] pieces)
    {
        var asked = Task.Run(async () =>
        {
            using var client = Connect();
            var stream = client.GetStream();
            foreach (string piece in pieces)
            {
                await stream.WriteAsync(Encoding.ASCII.GetBytes(piece));
                // The pause makes it likely that the pieces arrive apart.
                await Task.Delay(20);
            }
            return await new IO.StreamReader(stream).ReadToEndAsync();
        }, TestContext.Current.CancellationToken);
        _stage.StepUntil(() => asked.IsCompleted);
        return asked.Result;
    }

    [Fact]
    public void A_message_is_put_together_and_answered_from_the_main_thread()
    {
        // The end mark is split over two pieces and what follows it is dropped: "one two" has 7
        // characters.
        Assert.Equal("heard 7: one", Ask("one two<EO", "F>three"));
        Assert.Equal("heard 5003: abc", Ask("abc", new string('x', 5000), "<EOF>"));
    }

    [Fact]
    public void Clients_that_leave_or_stay_silent_keep_nobody_out()
    {
        Connect().Dispose();
        // Connects before the next client and sends nothing, so that one is served although a
        // silent client is still connected.
        using var silent = Connect();
        Assert.Equal("heard 4: nex", Ask("next<EOF>"));
        Assert.Contains("Error|Commands|Error during send: the client took too long", _stage.Logged);
    }

    [Fact]
    public void An_endless_message_is_cut_off()
    {
        // Three MiB come before the end mark. The broken connection surfaces through the task's
        // Result, and the next client is still answered.
        Assert.ThrowsAny<Exception>(() => Ask(new string('x', 3 << 20), "<EOF>"));
        Assert.Equal("heard 4: nex", Ask("next<EOF>"));
    }

    [Fact]
    public void A_taken_port_stops_nothing_but_the_listening()
    {
        // A second listener asks for the port in use; it logs its failure while the first goes on
        // answering.
        _stage.Services.AddComponent<CommandListener>(made => made.ListeningPort = _listener.ListeningPort);
        _stage.World.Step();
        _stage.World.Step();
        Assert.Contains(_stage.Logged, entry => entry.StartsWith("Error|Commands|An exception occured. Stopping command server."));
        Assert.Equal("heard 4: nex", Ask("next<EOF>"));
    }
}
