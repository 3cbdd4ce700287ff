namespace VortaRun.Engine;

/// <summary>Sends the game's web requests; their outcome shows at the start of a later frame.</summary>
public sealed class WebClient(FrameAnswers answers, WallClock clock, Network network) : IDisposable
{
    /// <summary>The largest text or picture.</summary>
    public const int DocumentLimit = 8 << 20;

    private const double LongestSilence = 10;
    private const string NoConnection = "No connection";

    private static readonly Dictionary<string, string> NoHeaders = [];

    private readonly Dictionary<string, IWebSite> sites = [];
    private readonly List<WebRequest> running = [];
    private readonly HttpTransport http = new();

    /// <summary>The folder whose files may be requested by address; none outside development.</summary>
    public string? FileFolder { get; set; }

    /// <summary>Makes the client of an engine run, with the stand-in host in place.</summary>
    internal static WebClient For(EngineOptions options, FrameAnswers answers, Network network)
    {
        var client = new WebClient(answers, options.Clock, network);
        if (options.StandInFolder is { } folder)
        {
            client.Serve(WebAddress.StandInHost, new FolderSite(folder, options.Clock));
            client.FileFolder = options.IsDevelopment ? folder : null;
        }
        return client;
    }

    /// <summary>Has all requests for a host answered by the given site.</summary>
    public void Serve(string host, IWebSite site) => sites[host] = site;

    public WebRequest Get(string address, IReadOnlyDictionary<string, string>? headers = null, int maxBytes = DocumentLimit) =>
        Start(address, headers, null, maxBytes);

    public WebRequest Post(
        string address,
        IReadOnlyDictionary<string, string> form,
        IReadOnlyDictionary<string, string>? headers = null,
        int maxBytes = DocumentLimit) =>
        Start(address, headers, form, maxBytes);

    public void Dispose()
    {
        running.ForEach(request => request.Dispose());
        running.Clear();
        http.Dispose();
    }

    /// <summary>Ends the requests that have lost their connection or their server's attention; runs after the frame's answers.</summary>
    public void EndHopelessRequests()
    {
        var now = clock.RealTime;
        for (var index = 0; index < running.Count; index++)
        {
            var request = running[index];
            request.Look(now);
            if (!network.IsConnected)
            {
                request.Complete(WebReply.Failed(NoConnection));
            }
            else if (now - request.LastProgress + GameTime.Tolerance >= LongestSilence)
            {
                request.Complete(WebReply.Failed("Timed out"));
            }
        }
        running.RemoveAll(static request => request.IsDone || request.IsReleased);
    }

    private WebRequest Start(
        string text, IReadOnlyDictionary<string, string>? headers, IReadOnlyDictionary<string, string>? form, int maxBytes)
    {
        var request = new WebRequest(maxBytes, clock.RealTime);
        running.Add(request);
        if (!WebAddress.TryReadAny(text, out var address))
        {
            Answer(request, WebReply.Failed("Address refused"));
            return request;
        }
        var call = new WebCall(address, headers ?? NoHeaders, form);
        if (AnswerHere(call) is { } reply)
        {
            Answer(request, reply);
        }
        else
        {
            _ = Load(request, call);
        }
        return request;
    }

    /// <summary>Gives the reply that needs no network; none when the request has to go out.</summary>
    private WebReply? AnswerHere(WebCall call)
    {
        if (call.Address.IsFile && FileFolder is not null)
        {
            return FolderSite.Read(FileFolder, call.Address.LocalPath);
        }
        if (!WebAddress.IsWeb(call.Address))
        {
            return WebReply.Failed("Address refused");
        }
        if (!network.IsConnected)
        {
            return WebReply.Failed(NoConnection);
        }
        return sites.TryGetValue(call.Address.Host, out var site) ? site.Answer(call) : null;
    }

    private void Answer(WebRequest request, WebReply reply)
    {
        var fitting = reply.Content.Length <= request.MaxBytes ? reply : WebReply.Failed(HttpTransport.TooLarge);
        answers.Post(() => request.Complete(fitting), reply.Delay);
    }

    private async Task Load(WebRequest request, WebCall call)
    {
        var reply = await Task.Run(() => http.Send(call, request)).ConfigureAwait(false);
        answers.Post(() => request.Complete(reply));
    }
}
