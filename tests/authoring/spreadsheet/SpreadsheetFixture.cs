/*
 * Gives each spreadsheet test a running engine, a web service that answers inside the process and
 * a temporary folder for sheets, user data and the account's key. Calls to the served host come to
 * Answer, which records them and replies from TokenReply or Export. Time passes only through
 * Seconds. StartProcess may be called again within a test to see what survives a restart.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess;
using ZLT.GoogleDriveAccess.Internal;

namespace VortaRun.Authoring.Tests.Spreadsheet;

/// <summary>A spreadsheet service inside the process, a service account made for the test, and a folder of sheets.</summary>
public abstract class SpreadsheetFixture : IDisposable, IWebSite
{
    protected const string Token = "very-secret-token";
    private const string Password = "opensesame";

    private readonly string root = Directory.CreateTempSubdirectory("vorta-sheets-test-").FullName;

    protected SpreadsheetFixture()
    {
        // The sink comes before the engine's start, so that the lines of the start are collected
        // too.
        Log.SetSink(line => LogLines.Add(line.Text));
        StartProcess();
        Manager = new TSVManager(root);
        Manager.Load();
    }

    protected ManualClock Clock { get; } = new(new DateTime(2026, 5, 4, 12, 0, 0));

    protected List<string> LogLines { get; } = [];

    protected TSVManager Manager { get; }

    protected RSA Key { get; } = RSA.Create(2048);

    /// <summary>What the service was asked for.</summary>
    protected List<WebCall> Calls { get; } = [];

    /// <summary>What the service answers to a request for a sheet.</summary>
    protected Func<WebCall, WebReply> Export { get; set; } = call => WebReply.Ok("\n"u8.ToArray());

    protected string TokenReply { get; set; } = $$"""{"access_token":"{{Token}}","expires_in":5}""";

    public WebReply Answer(WebCall call)
    {
        // Calls are recorded before they are answered, so those that get an error count as well.
        Calls.Add(call);
        return call.Address.AbsolutePath.EndsWith("token") ? WebReply.Ok(System.Text.Encoding.UTF8.GetBytes(TokenReply)) : Export(call);
    }

    public void Dispose()
    {
        // The engine quits first, while its log still has a receiver and its user folder still
        // exists.
        GameEngine.Quit();
        Log.SetSink(null);
        Directory.Delete(root, recursive: true);
        Key.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Clock, root folder and key stay the same from one start to the next, so stored data can be
    /// found again. The settings have to be given anew each time.
    /// </summary>
    protected void StartProcess()
    {
        GameEngine.Start(new EngineOptions { Clock = Clock, Folders = DataFolders.Under(Path.Combine(root, "user")) });
        GameEngine.Web.Serve(WebAddress.StandInHost, this);
        AuthManager.Instance.Settings = new SpreadsheetSettings { Account = MakeAccount(), KeyPassword = Password };
    }

    protected void Seconds(double seconds, Action<float>? update = null)
    {
        // Time is cut into frames of a sixtieth: 2.5 seconds are 150 frames and 0.1 are 6. In each
        // one the engine goes first, then the caller's update.
        for (var frame = 0; frame < Math.Round(seconds * 60); frame++)
        {
            GameEngine.Frame(1f / 60);
            update?.Invoke(1f / 60);
        }
    }

    private JWTParams MakeAccount()
    {
        var keyPath = Path.Combine(root, "key.p12");
        var request = new CertificateRequest("CN=test", Key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        // Each start writes a new certificate over the same Key, so signatures can still be
        // checked with it. Its dates come from the real time and not from Clock.
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow, DateTimeOffset.UtcNow.AddYears(1));
        File.WriteAllBytes(keyPath, certificate.Export(X509ContentType.Pfx, Password));
        return new JWTParams { user = "tool", scope = "read", aud = "service", keyPath = keyPath };
    }
}
