/*
 * Adds a bearer token to the plain web request. GetCoro first turns down addresses that WebAddress
 * does not accept, then lets WaitForAuth ask AuthManager for a token if none is valid, and only
 * then runs the base download, which calls GetWWW.
 */
using System.Collections;
using VortaRun.Engine;

namespace ZLT.GoogleDriveAccess.Internal;

/// <summary>A request that first sees to it that there is an access token, then sends it along.</summary>
public sealed class AuthorizedRequest : Request
{
    private const float AuthTimeout = 10;
    private const float AuthCheckInterval = 2;

    /// <summary>
    /// AccessToken is not null here, since GetCoro goes on to the base only when IsTokenValid
    /// holds.
    /// </summary>
    protected override WebRequest GetWWW(string url) => GameEngine.Web.Get(
        url, new Dictionary<string, string> { ["Authorization"] = $"Bearer {AuthManager.Instance.AccessToken!.Token}" });

    protected override IEnumerator GetCoro(
        string url, Action<string> onComplete, Action<string> onFailure, Action<float>? onProgressChange)
    {
        if (!WebAddress.TryRead(url, out var address) || !WebAddress.IsTrusted(address))
        {
            onFailure("A token is not sent over this address");
            yield break;
        }

        yield return null;
        yield return WaitForAuth();
        if (AuthManager.Instance.IsTokenValid)
        {
            yield return base.GetCoro(url, onComplete, onFailure, onProgressChange);
        }
        else
        {
            onFailure("Timed out authing");
        }
    }

    /// <summary>Asks for a token until there is one or the time is up.</summary>
    private static IEnumerator WaitForAuth()
    {
        // Rounds begin at 0, 2, 4, 6, 8 and 10 seconds, so giving up takes about 12; each asks
        // again after a failure but leaves a running exchange alone.
        for (var waited = 0f; !AuthManager.Instance.IsTokenValid && waited <= AuthTimeout; waited += AuthCheckInterval)
        {
            if (AuthManager.Instance.IsReadyToRequest)
            {
                AuthManager.Instance.RequestAuth();
            }
            yield return Wait.RealSeconds(AuthCheckInterval);
        }
    }
}
