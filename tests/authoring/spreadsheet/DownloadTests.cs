/*
 * Drives the sheet downloader, the sign-in and the web requester against the fixture's service,
 * with simulated frames instead of real waiting. A test picks the service's answers through Export
 * or TokenReply, queues sheets or starts a request, and lets time pass with Seconds. The
 * downloader moves only when its Update is handed to Seconds, and it sends nothing before Resume.
 * Every sheet's gid equals its name, so a recorded call tells which sheet it was for.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess;
using ZLT.GoogleDriveAccess.Internal;

namespace VortaRun.Authoring.Tests.Spreadsheet;

public sealed class DownloadTests : SpreadsheetFixture
{
    private readonly AutoDownloader downloader;

    public DownloadTests()
    {
        foreach (var name in new[] { "a", "b", "c" })
        {
            Manager.AddTSVDefinition(new TSVFile(name, "document", name));
        }
        downloader = new AutoDownloader(Manager);
    }

    [Fact]
    public void Sheets_arrive_one_at_a_time_with_a_token()
    {
        // The reply repeats the query, so the stored sheet shows what was asked for.
        Export = call => WebReply.Ok(Encoding.UTF8.GetBytes(call.Address.Query));
        downloader.QueueAll();
        Seconds(1, downloader.Update);
        Assert.Empty(Calls);

        downloader.Resume();
        // Long enough for the sign-in and the first sheet, but not for the second.
        Seconds(2.5, downloader.Update);
        Assert.Equal(["a"], downloader.FinishedFiles.Select(file => file.Name));
        Seconds(4, downloader.Update);
        Assert.Equal(["a", "b", "c"], downloader.FinishedFiles.Select(file => file.Name));
        Assert.False(downloader.IsActive);

        Assert.Equal("?id=document&gid=b&exportFormat=tsv", Manager.LoadTSVText("b"));
        // The first call fetches the token and so cannot carry it yet.
        Assert.All(Calls.Skip(1), call => Assert.Equal($"Bearer {Token}", call.Headers["Authorization"]));
        Assert.DoesNotContain(LogLines, line => line.Contains(Token) || line.Contains("assertion"));
    }

    [Fact]
    public void A_throttled_sheet_is_tried_again_after_ten_seconds()
    {
        // The lambda reads this variable at each call, so changing it later changes the answers.
        var isBusy = true;
        Export = _ => isBusy ? WebReply.Status(HttpStatusCode.TooManyRequests) : WebReply.Ok([]);
        downloader.QueueFile("a");
        downloader.Resume();
        Seconds(4, downloader.Update);
        isBusy = false;
        Assert.Empty(downloader.FinishedFiles);
        // A throttled sheet keeps its place at the head of the queue and is not listed as
        // finished.
        Assert.Equal(0, downloader.GetQueuePosition("a"));
        // The service is free again since second 4, so at second 9 only the waiting time holds the
        // sheet back. By second 13 it has arrived.
        Seconds(5, downloader.Update);
        Assert.Empty(downloader.FinishedFiles);
        Seconds(4, downloader.Update);
        Assert.True(downloader.FinishedFiles.Single().IsSuccess);
    }

    [Fact]
    public void Any_other_error_stops_the_queue_until_it_is_resumed()
    {
        Export = call => call.Address.Query.Contains("gid=a") ? WebReply.Status(HttpStatusCode.NotFound) : WebReply.Ok([]);
        downloader.QueueAll();
        downloader.Resume();
        Seconds(8, downloader.Update);
        Assert.False(downloader.IsActive);
        Assert.StartsWith("Error - 404", downloader.FinishedFiles.Single().Result);
        // The failed sheet counts as finished and leaves the queue. Resuming goes on with b and c,
        // which makes three finished in all.
        Assert.Equal(2, downloader.QueuedFileCount);

        downloader.Resume();
        Seconds(8, downloader.Update);
        Assert.Equal(3, downloader.FinishedFiles.Count);
    }

    [Fact]
    public void The_assertion_is_signed_with_the_accounts_key()
    {
        AuthManager.Instance.RequestAuth();
        Seconds(0.1);

        var parts = Calls.Single().Form!["assertion"].Split('.');
        // The signature comes in the URL form of Base64 without padding. For a 2048-bit key it has
        // 342 characters, and -342 & 3 gives the 2 equals signs that are missing.
        var signature = Convert.FromBase64String(parts[2].Replace('-', '+').Replace('_', '/') + new string('=', -parts[2].Length & 3));
        Assert.True(Key.VerifyData(
            Encoding.ASCII.GetBytes($"{parts[0]}.{parts[1]}"), signature, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));
        var now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();
        var claim = new JWT(new JWTParams { user = "tool", scope = "read", aud = "service" }, now).GetClaimJson();
        // The claim is compared as text, so the order of its fields counts too. It ends 3600
        // seconds after it was issued.
        Assert.Equal($$"""{"iss":"tool","scope":"read","aud":"service","exp":{{now + 3600}},"iat":{{now}}}""", claim);
    }

    [Fact]
    public void A_token_outlives_the_process_but_not_its_hour()
    {
        AuthManager.Instance.RequestAuth();
        Seconds(0.1);
        Assert.Equal(AuthManager.AuthStatus.Authd, AuthManager.Instance.Status);

        // Starting the engine again over the same user folder plays the part of a new process.
        StartProcess();
        Assert.True(AuthManager.Instance.IsTokenValid);
        Clock.SetUtc(Clock.UtcNow.AddHours(1));
        StartProcess();
        Assert.Equal(AuthManager.AuthStatus.NotAuthd, AuthManager.Instance.Status);
    }

    [Fact]
    public void Without_a_token_the_request_gives_up()
    {
        // A reply without an access token. Its error and description are to be logged, but no
        // other field.
        TokenReply = """{"error":"denied","error_description":"no such account","secret":"hidden"}""";
        string? failure = null;
        Requester.Instance.StartRequest<AuthorizedRequest>("https://standin.invalid/x", _ => { }, reason => failure = reason);
        // The request still waits after 11 seconds and has given up by 13.
        Seconds(11);
        Assert.Null(failure);
        Seconds(2);
        Assert.Equal("Timed out authing", failure);
        Assert.Equal(0, Requester.Instance.ActiveRequestCount);
        Assert.Contains(LogLines, line => line.Contains("denied no such account"));
        Assert.DoesNotContain(LogLines, line => line.Contains("hidden"));

        GameEngine.Network.IsConnected = false;
        Requester.Instance.StartRequest<AuthorizedRequest>("https://standin.invalid/x", _ => { }, reason => failure = reason);
        // Without a network the failure comes within the call itself, before any frame runs.
        Assert.Equal("No net", failure);
    }

    [Theory]
    [InlineData("../a")]
    [InlineData("a/b")]
    [InlineData("")]
    public void Sheet_names_never_leave_the_folder(string name)
    {
        Manager.AddTSVDefinition(new TSVFile(name, "d", "0"));
        // A bad name is passed over without an exception when it is defined, which leaves the
        // constructor's three, but asking for its path throws.
        Assert.Equal(3, Manager.Files.Count);
        Assert.Throws<ArgumentException>(() => Manager.GetTSVPath(name));
    }
}
