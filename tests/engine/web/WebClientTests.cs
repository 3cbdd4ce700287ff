/*
 * Checks how the web client answers requests to served hosts, local files, refused addresses and a
 * real local server, and which addresses a PageOpener passes on. A test starts a request and then
 * calls web.Frame, which moves the clock, delivers answers and ends hopeless requests; the outcome
 * is read after that. xUnit makes a new instance for each test case, so the client, clock and
 * temporary folder are not shared.
 */
using System.Net;
using System.Text;

namespace VortaRun.Engine.Tests;

public sealed class WebClientTests : IDisposable
{
    private const string StandIn = "https://" + WebAddress.StandInHost + "/";

    private readonly WebFixture web = new();

    public void Dispose() => web.Dispose();

    [Fact]
    public void The_stand_in_host_gives_its_files_on_a_later_frame()
    {
        // The byte order mark must not reach found.Text, and the space in the name is written as
        // %20 in the address.
        File.WriteAllText(Path.Combine(web.Folder, "a b.json"), "\uFEFF{}");
        web.Client.Serve(WebAddress.StandInHost, new FolderSite(web.Folder, web.Clock));

        var found = web.Client.Get(StandIn + "a%20b.json?version=1");
        var missing = web.Client.Get(StandIn + "none.json");
        // Each %2f decodes to a slash, so the path would climb out of the folder towards
        // /etc/hostname; the answer has to be a 404.
        var outside = web.Client.Get(StandIn + "..%2f..%2f..%2f..%2fetc%2fhostname");
        Assert.False(found.IsDone);

        web.Frame();
        Assert.True(found.IsDone);
        Assert.Null(found.Error);
        Assert.Equal("{}", found.Text);
        // The date header follows the fixture's clock, not the real time.
        Assert.Equal("Mon, 06 May 2030 07:08:09 GMT", found.Headers["date"]);
        Assert.Equal("404 NotFound", missing.Error);
        Assert.Equal(404, outside.ResponseCode);
    }

    /// <summary>
    /// The file address is refused here because FileFolder is not set; once it is, the same address
    /// gives 404 instead.
    /// </summary>
    [Theory]
    [InlineData("/etc/hostname")]
    [InlineData("file:///etc/hostname")]
    [InlineData("ftp://a.example/b")]
    [InlineData("a.example/b")]
    [InlineData("")]
    public void Other_addresses_are_refused(string address)
    {
        var request = web.Client.Get(address);
        web.Frame();
        Assert.Equal("Address refused", request.Error);
    }

    [Fact]
    public void Files_are_read_only_below_the_development_folder()
    {
        File.WriteAllText(Path.Combine(web.Folder, "x"), "content");
        web.Client.FileFolder = web.Folder;
        var inside = web.Client.Get(new Uri(Path.Combine(web.Folder, "x")).AbsoluteUri);
        var outside = web.Client.Get("file:///etc/hostname");
        web.Frame();
        Assert.Equal("content", inside.Text);
        Assert.Equal(404, outside.ResponseCode);
    }

    [Fact]
    public void A_silent_server_ends_in_a_time_out_and_an_abandoned_request_in_nothing()
    {
        var site = new ScriptedSite { Reply = WebReply.Ok([1]) with { Delay = 60 } };
        web.Client.Serve("a.example", site);
        var silent = web.Client.Get("http://a.example/");
        var abandoned = web.Client.Get("http://a.example/");
        abandoned.Dispose();

        // 9.9 and 0.1 seconds pin the limit at ten: still open just before it, timed out when the
        // sum reaches it.
        web.Frame(9.9);
        Assert.False(silent.IsDone);
        web.Frame(0.1);
        Assert.Equal("Timed out", silent.Error);
        // The answer with its delay of 60 falls due within this frame, and must neither fill the
        // timed-out request nor complete the disposed one.
        web.Frame(60);
        Assert.Empty(silent.Bytes);
        Assert.False(abandoned.IsDone);
    }

    [Fact]
    public void Offline_requests_fail_and_too_large_answers_are_refused()
    {
        web.Client.Serve("a.example", new ScriptedSite { Reply = WebReply.Ok(new byte[9]) });
        var large = web.Client.Get("http://a.example/", maxBytes: 8);
        web.Client.Serve("slow.example", new ScriptedSite { Reply = WebReply.Ok([1]) with { Delay = 5 } });
        var interrupted = web.Client.Get("http://slow.example/");
        // The connection drops while interrupted still waits. Frame delivers answers before it
        // ends hopeless requests, so large, whose reply sets no delay, still gets its own error.
        web.Network.IsConnected = false;
        var offline = web.Client.Get("http://a.example/");
        Assert.False(offline.IsDone);
        web.Frame();
        Assert.Equal("Answer too large", large.Error);
        Assert.Equal("No connection", offline.Error);
        Assert.Equal("No connection", interrupted.Error);
    }

    [Fact]
    public void A_real_server_receives_the_form_and_its_answer_arrives()
    {
        using var server = new HttpListener();
        var address = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
        // GetContext blocks until a request comes, so the server needs a thread of its own.
        var served = Task.Run(() => Echo(server));

        var request = web.Client.Post(
            address, new Dictionary<string, string> { ["name"] = "ż&=" }, new Dictionary<string, string> { ["X-Key"] = "k" });
        web.Await(request);

        // An error status keeps its body, so Error and Text are both set. In the form, ż becomes
        // its UTF-8 bytes C5 BC, and & and = are escaped so that they do not read as separators.
        Assert.Equal("429 TooManyRequests", request.Error);
        Assert.Equal("POST k name=%C5%BC%26%3D", request.Text);
        Assert.True(served.IsCompletedSuccessfully);
    }

    [Fact]
    public void Only_web_pages_reach_the_browser()
    {
        var opened = new List<string>();
        var notices = new List<string>();
        var pages = new PageOpener(page => opened.Add(page.AbsoluteUri));
        pages.StandInPageOpened.Add(page => notices.Add(page.AbsoluteUri));

        foreach (var address in new[] { "https://a.example/b", "file:///x", "x.exe", "mailto:a@b", "/x", null, StandIn + "store" })
        {
            pages.Open(address);
        }
        Assert.Equal(["https://a.example/b"], opened);
        Assert.Equal([StandIn + "store"], notices);
    }

    private static void Echo(HttpListener server)
    {
        var context = server.GetContext();
        using var reader = new StreamReader(context.Request.InputStream);
        var text = $"{context.Request.HttpMethod} {context.Request.Headers["X-Key"]} {reader.ReadToEnd()}";
        context.Response.StatusCode = 429;
        context.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
    }

    private static int FreePort()
    {
        // Port 0 lets the system choose a free port. The listener is closed on return, so that
        // HttpListener can take the number for its prefix.
        using var listener = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    private sealed class ScriptedSite : IWebSite
    {
        public required WebReply Reply { get; init; }

        public WebReply Answer(WebCall call) => Reply;
    }
}
