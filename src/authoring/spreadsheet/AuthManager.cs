/*
 * Obtains an access token in exchange for a signed statement and tracks its life in Status. Init
 * takes over a token stored by an earlier run; otherwise RequestAuth signs with the account's key,
 * and the Exchange coroutine posts the result, saves the token and raises the event. Invalidate
 * then waits for the expiry and drops the token from memory and disk. Callers poll IsTokenValid
 * and IsReadyToRequest, because RequestAuth does not wait for the service.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Json;

namespace ZLT.GoogleDriveAccess.Internal;

/// <summary>Gets the tokens that the spreadsheet service asks for.</summary>
public sealed class AuthManager : MonoSingleton<AuthManager>
{
    private const int TokenLifetimeSeconds = 3600;

    private Coroutine? authCoroutine;
    private Coroutine? invalidatorCoroutine;

    /// <summary>How far the manager has come with getting a token.</summary>
    public enum AuthStatus
    {
        NotAuthd = 0,
        Authing = 1,
        Authd = 2,
        AuthFailed = 3,
        AuthExpired = 4,
    }

    /// <summary>Raised after each token that the service gave out.</summary>
    public static readonly GameEvent AccessTokenRefreshedEvent = new();

    public SpreadsheetSettings Settings { get; set; } = SpreadsheetSettings.FromEnvironment();

    public AuthStatus Status { get; private set; }

    public string AuthFailureReason { get; private set; } = "";

    public AccessTokenInfo? AccessToken { get; private set; }

    /// <summary>
    /// The status is needed too: a failure for lack of network or account sets AuthFailed but
    /// leaves AccessToken in place.
    /// </summary>
    public bool IsTokenValid => Status == AuthStatus.Authd && AccessToken != null;

    /// <summary>
    /// False while an exchange runs, so that a polling caller does not cut it off with a new
    /// RequestAuth.
    /// </summary>
    public bool IsReadyToRequest => Status != AuthStatus.Authing && GameEngine.Network.IsConnected;

    private static string TokenPath => Path.Combine(GameEngine.Options.Folders.Data, "AccessToken");

    /// <summary>Asks the service for a new token; how that ends shows in the status.</summary>
    public void RequestAuth()
    {
        if (!GameEngine.Network.IsConnected)
        {
            Fail("No net");
        }
        else if (Settings.Account is not { } account)
        {
            Fail("No JWT params");
        }
        else
        {
            ClearToken();
            // The old token's timer has to stop, since it would otherwise expire the new token at
            // the old one's time.
            StopCoroutine(invalidatorCoroutine);
            StopCoroutine(authCoroutine);
            // On null, Sign has already set AuthFailed.
            if (Sign(account) is { } packedJWT)
            {
                Status = AuthStatus.Authing;
                authCoroutine = StartCoroutine(Exchange(packedJWT));
            }
        }
    }

    protected override void Init()
    {
        AccessToken = AccessTokenInfo.Load(TokenPath, GameEngine.Clock.LocalNow);
        if (AccessToken != null)
        {
            Status = AuthStatus.Authd;
            StartTokenInvalidation(AccessToken);
        }
    }

    /// <summary>
    /// An exception on the way, such as from a missing key file or a wrong password, ends as
    /// AuthFailed and null instead of reaching the caller.
    /// </summary>
    private string? Sign(JWTParams account)
    {
        try
        {
            var issueSeconds = new DateTimeOffset(GameEngine.Clock.UtcNow, TimeSpan.Zero).ToUnixTimeSeconds();
            return new JWT(account, issueSeconds).Get(File.ReadAllBytes(account.keyPath), Settings.KeyPassword);
        }
        catch (Exception failure)
        {
            Fail($"The key cannot be used: {failure.Message}");
            return null;
        }
    }

    private IEnumerator Exchange(string packedJWT)
    {
        Log.Info("Starting auth");
        // Taken before the request goes out, so that the wait counts against the token: asked at
        // 12:00:00 and answered at 12:00:05, it ends at 13:00:00 and not five seconds later.
        var requestDate = GameEngine.Clock.LocalNow;
        var request = GameEngine.Web.Post(Settings.TokenService + "/oauth2/v3/token", new Dictionary<string, string>
        {
            ["grant_type"] = "urn:ietf:params:oauth:grant-type:jwt-bearer",
            ["assertion"] = packedJWT,
        });
        yield return request;

        if (request.Error != null)
        {
            Fail("WWW error:\n" + request.Error);
            yield break;
        }
        // Rejects an unreadable reply, which comes as null, and one whose token is empty.
        if (ReadReply(request.Text) is not { access_token.Length: > 0 } reply)
        {
            Fail("No token returned");
            yield break;
        }
        Log.Info("Auth succeeded");
        AccessToken = new AccessTokenInfo(reply.access_token, requestDate.AddSeconds(TokenLifetimeSeconds));
        AccessToken.Save(TokenPath);
        Status = AuthStatus.Authd;
        AuthFailureReason = "";
        StartTokenInvalidation(AccessToken);
        // Fired last, so that listeners find the token, the status and the timer already in place.
        AccessTokenRefreshedEvent.Fire();
    }

    private void StartTokenInvalidation(AccessTokenInfo token) => invalidatorCoroutine = StartCoroutine(Invalidate(token));

    private IEnumerator Invalidate(AccessTokenInfo token)
    {
        yield return Wait.RealSeconds((float)(token.ExpirationDate - GameEngine.Clock.LocalNow).TotalSeconds);
        Log.Info("Token expired, clearing");
        Status = AuthStatus.AuthExpired;
        ClearToken();
    }

    /// <summary>Reads the service's answer; of one without a token only the stated error may be shown, since the rest can hold secrets.</summary>
    private static TokenReply? ReadReply(string text)
    {
        try
        {
            var reply = JsonMapper.ToObject<TokenReply>(text);
            if (reply?.error.Length > 0)
            {
                Log.Error($"Auth response, but no access token: {reply.error} {reply.error_description}");
            }
            return reply;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Fail(string reason)
    {
        Log.Error($"Auth failed:\n{reason}");
        Status = AuthStatus.AuthFailed;
        AuthFailureReason = reason;
    }

    private void ClearToken()
    {
        AccessToken = null;
        if (File.Exists(TokenPath))
        {
            File.Delete(TokenPath);
        }
    }

    /// <summary>
    /// The field names are the keys of the service's JSON, so renaming one loses its value; the
    /// empty defaults let the length checks work when a key is absent.
    /// </summary>
    private sealed class TokenReply
    {
        public string access_token = "";
        public string error = "";
        public string error_description = "";
    }
}
