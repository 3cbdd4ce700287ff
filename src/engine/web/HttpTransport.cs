/*
 * Turns a WebCall into a WebReply over one shared HttpClient. WebClient runs Send on a pool thread
 * and posts the reply back to the frame. Send builds the message, waits for the headers and lets
 * Read collect the body, reporting progress on the request as data comes in; WebClient measures
 * silence from that progress.
 */
using System.Net;

namespace VortaRun.Engine;

/// <summary>Carries requests over the network, on threads of its own.</summary>
internal sealed class HttpTransport : IDisposable
{
    public const string TooLarge = "Answer too large";

    // Silence is judged by the game's own clock. Redirects never lead from https to http or to another scheme.
    private readonly HttpClient client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        MaxAutomaticRedirections = 5,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        UseCookies = false,
    })
    {
        // The client's default of 100 seconds would cut off a long download that is still moving;
        // WebClient ends a request after 10 seconds without progress instead.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Gives the reply; a failure of any kind comes back as its reason.</summary>
    public async Task<WebReply> Send(WebCall call, WebRequest request)
    {
        try
        {
            using var message = Message(call);
            // Returns once the headers are in. Waiting for the content here would buffer it before
            // Read could count progress or stop at the limit.
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, request.Cancelled);
            // Adds no bytes but counts as a step, so the arrival of the headers restarts the
            // silence timer.
            request.Progress(0);
            var content = await Read(response.Content, request);
            return content is null
                ? WebReply.Failed(TooLarge)
                : new WebReply((int)response.StatusCode, content, Headers(response));
        }
        catch (Exception error)
        {
            return WebReply.Failed(error.Message);
        }
    }

    public void Dispose() => client.Dispose();

    private static HttpRequestMessage Message(WebCall call)
    {
        var message = new HttpRequestMessage(call.Form is null ? HttpMethod.Get : HttpMethod.Post, call.Address);
        if (call.Form is not null)
        {
            message.Content = new FormUrlEncodedContent(call.Form);
        }
        foreach (var (name, value) in call.Headers)
        {
            message.Headers.Add(name, value);
        }
        return message;
    }

    private static async Task<byte[]?> Read(HttpContent content, WebRequest request)
    {
        using var whole = new MemoryStream();
        await using var stream = await content.ReadAsStreamAsync(request.Cancelled);
        var part = new byte[64 << 10];
        while (await stream.ReadAsync(part, request.Cancelled) is var length and > 0)
        {
            request.Progress(length);
            whole.Write(part, 0, length);
            // Checked after unpacking and writing: exactly MaxBytes passes, and the buffer
            // overshoots by at most one part of 65,536 bytes.
            if (whole.Length > request.MaxBytes)
            {
                return null;
            }
        }
        return whole.ToArray();
    }

    /// <summary>
    /// Content-Type and its like sit apart from the other headers, hence the two sources; repeated
    /// values become one text such as "a, b".
    /// </summary>
    private static Dictionary<string, string> Headers(HttpResponseMessage response) =>
        response.Headers.Concat(response.Content.Headers)
            .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
}
