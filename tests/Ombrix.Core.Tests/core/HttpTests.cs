/*
 * Runs the Http helpers against a bare TCP listener on the loopback address, so that a test
 * decides each byte of the answer, even one that breaks off. Answer serves a single connection and
 * keeps what was asked in _request. Next steps the stage until the callback has put a response
 * into _responses. A test therefore needs one Answer for each request to the listener, started
 * before it waits in Next.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ombrix.Core.Tests;

public sealed class HttpTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TcpListener _site = new(IPAddress.Loopback, 0);
    private readonly List<Http.Response> _responses = [];
    private string _request = "";

    /// <summary>
    /// Port 0 lets the system pick a free port, which the endpoint tells only once the constructor
    /// has started the listener.
    /// </summary>
    private string Address => $"http://{_site.LocalEndpoint}/page";

    public HttpTests() => _site.Start();

    public void Dispose()
    {
        _site.Dispose();
        _stage.Dispose();
    }

    /// <summary>
    /// Goes back to the test as soon as it has to wait, so that the test can send its request.
    /// Leaving the method closes the connection, which cuts off the answer that promises 99 bytes
    /// and sends 10.
    /// </summary>
    private async void Answer(string answer)
    {
        using var client = await _site.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        var stream = client.GetStream();
        byte[] buffer = new byte[4096];
        _request = "";
        // A request may arrive in pieces. Headers end at the blank line, and a POST is read on
        // until something follows it, so a posting test must send a body, short enough to come in
        // one piece.
        while (!_request.Contains("\r\n\r\n") || (_request.StartsWith("POST") && _request.EndsWith("\r\n\r\n")))
            _request += Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer, TestContext.Current.CancellationToken));
        await stream.WriteAsync(Encoding.UTF8.GetBytes(answer), TestContext.Current.CancellationToken);
    }

    private Http.Response Next()
    {
        _stage.StepUntil(() => _responses.Count > 0);
        // One more step gives a callback that wrongly runs twice the chance to show up, and Single
        // then fails.
        _stage.World.Step();
        return Assert.Single(_responses);
    }

    /// <summary>
    /// The length counts bytes, so "öl" has 3. An error page still hands over its text, while a
    /// broken answer gives null rather than the part received.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\nöl", true, "NULL:NULL", "öl")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", true, "NULL:NULL", "")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 7\r\n\r\nno page", false, "HttpError:404", "no page")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\nbroken off", false, "NetworkError:", null)]
    public void An_answer_is_told_with_its_body(string answer, bool success, string recap, string? body)
    {
        Answer(answer);
        Http.Get(Address, _responses.Add);
        var response = Next();
        Assert.Equal(success, response.Success);
        Assert.StartsWith(recap, response.ErrorRecap);
        Assert.Equal(body, response.ResultText);
        Assert.Equal(string.IsNullOrEmpty(body), response.ResultEmpty);
        Assert.StartsWith("GET /page ", _request);
    }

    [Fact]
    public void A_form_text_is_escaped_and_json_is_not()
    {
        Answer("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        Http.PostStr(Address, "a=ü & b", _responses.Add);
        Next();
        Assert.Contains("Content-Type: application/x-www-form-urlencoded\r\n", _request);
        // The whole text is escaped as one value, its = and & too, so it can't carry several form
        // fields.
        Assert.EndsWith("\r\n\r\na%3D%C3%BC+%26+b", _request);

        // Next accepts exactly one response, so the first must go before the second request.
        _responses.Clear();
        Answer("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        Http.PostJson(Address, "{\"a\":\"ü & b\"}", _responses.Add);
        Next();
        Assert.Contains("Content-Type: application/json\r\n", _request);
        Assert.Contains("Accept: application/json\r\n", _request);
        Assert.EndsWith("\r\n\r\n{\"a\":\"ü & b\"}", _request);
    }

    /// <summary>
    /// Nothing is expected to listen on port 1, so the connection is refused; the other text is no
    /// address at all. Both failures come through the callback instead of being thrown.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:1/", "NetworkError")]
    [InlineData("no address", "ExceptionError")]
    public void A_request_that_gets_nowhere_calls_back_too(string address, string error)
    {
        Http.Get(address, _responses.Add);
        var response = Next();
        Assert.Equal(error, response.ErrorType);
        Assert.Null(response.ResultText);
    }

    [Fact]
    public void An_answer_outlives_the_scene_it_was_asked_for_in()
    {
        _stage.World.AddScene("next", _ => { });
        Http.Get(Address, _responses.Add);
        _stage.World.Step();
        Scene.GoTo("next");
        // The listener holds the connection until now, so the answer can't come before the change
        // of scene was asked for.
        Answer("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok");
        Assert.Equal("ok", Next().ResultText);
    }
}
