/*
 * Answers a web call from the first source that applies: an offline or failing service, then the
 * pages other services have registered, then the published files. IWebSite.Answer notes the call,
 * lets Find choose the page by path and puts the configured delay on the reply. Without a
 * published folder, EmptySite takes the files' place and answers 404.
 */
using System.Net;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>The web host behind every built-in address: documents, packages and pictures, and the pages other services answer.</summary>
public sealed class StaticFilesStandIn(ServiceEnvironment environment) : StandIn(environment), IWebSite
{
    private readonly IWebSite files = environment.PublishedFolder is { } folder
        ? new FolderSite(folder, environment.Clock)
        : new EmptySite();

    private readonly List<(string Prefix, Func<WebCall, WebReply> Answer)> pages = [];

    /// <summary>Has all paths that begin with the prefix answered by another service.</summary>
    public void Serve(string pathPrefix, Func<WebCall, WebReply> answer) => pages.Add((pathPrefix, answer));

    WebReply IWebSite.Answer(WebCall call)
    {
        var path = call.Address.AbsolutePath;
        Note(call.Form is null ? $"get {path}" : $"post {path}");
        var reply = Control switch
        {
            { IsOffline: true } => WebReply.Failed(ServiceError.Offline.Message),
            { Mode: ServiceMode.Fail } => WebReply.Status((HttpStatusCode)Control.FailureCode),
            _ => Find(path)(call),
        };
        return reply with { Delay = Control.Delay };
    }

    private Func<WebCall, WebReply> Find(string path)
    {
        // The first prefix registered wins, not the longest: with "/a" added before "/a/b", the
        // path "/a/b/c" goes to "/a". Without a match the default tuple comes back, whose Answer
        // is null, and the files take over.
        var page = pages.Find(page => path.StartsWith(page.Prefix, StringComparison.Ordinal));
        return page.Answer ?? files.Answer;
    }

    private sealed class EmptySite : IWebSite
    {
        public WebReply Answer(WebCall call) => WebReply.Status(HttpStatusCode.NotFound);
    }
}
