using System.Net;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Threading.Tasks;

namespace Ombrix.Core;

/// <summary>
/// Makes web requests from any thread. Each ends within ten seconds with one call of its callback on the main thread,
/// whether it succeeded or not and whatever scene stands by then.
/// </summary>
public static partial class Http
{
    private static readonly MediaTypeHeaderValue s_Json = new("application/json");

    private static readonly HttpClient s_Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,                                   // they would pass from one user to the next
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    {
        Timeout = TimeSpan.FromSeconds(10),
    };

    public static void Get(string url, Delegates.Callback<Response> callback) =>
        Start(() => new(HttpMethod.Get, url), callback);

    /// <summary>Posts the text as a form does, with everything escaped that has a meaning there.</summary>
    public static void PostStr(string url, string text, Delegates.Callback<Response> callback) =>
        Start(() => new(HttpMethod.Post, url) { Content = new StringContent(WebUtility.UrlEncode(text), new MediaTypeHeaderValue("application/x-www-form-urlencoded")) }, callback);

    public static void PostJson(string url, string json, Delegates.Callback<Response> callback) =>
        Start(() => new(HttpMethod.Post, url) { Content = new StringContent(json, s_Json), Headers = { Accept = { new("application/json") } } }, callback);

    private static void Start(Func<HttpRequestMessage> create, Delegates.Callback<Response> callback) => Task.Run(async () =>
    {
        var response = await Send(create);
        Async.runInMain(() => callback(response));
    });

    private static async Task<Response> Send(Func<HttpRequestMessage> create)
    {
        try
        {
            using var request = create();
            using var answer = await s_Client.SendAsync(request);
            byte[] body = await answer.Content.ReadAsByteArrayAsync();
            int status = (int)answer.StatusCode;
            return status < 400 ? new Response(body) : new Response("HttpError", status.ToString(), body);
        }
        catch (TaskCanceledException)
        {
            return new Response("TimeoutError", "Request timeout");
        }
        catch (HttpRequestException error)
        {
            return new Response("NetworkError", error.Message);
        }
        catch (Exception error)
        {
            return new Response("ExceptionError", error.Message);
        }
    }
}
