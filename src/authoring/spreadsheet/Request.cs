/*
 * Runs one web request as a coroutine that looks once a frame whether it is done. Get starts
 * GetCoro, which creates the request through GetWWW; AuthorizedRequest overrides both steps.
 */
using System.Collections;
using VortaRun.Engine;

namespace ZLT.GoogleDriveAccess.Internal;

/// <summary>One web request of the spreadsheet tool.</summary>
public class Request : Component
{
    /// <summary>Starts fetching; one of the first two receivers hears of the outcome.</summary>
    public void Get(string url, Action<string> onComplete, Action<string> onFailure, Action<float>? onProgressChange = null) =>
        StartCoroutine(GetCoro(url, onComplete, onFailure, onProgressChange));

    protected virtual WebRequest GetWWW(string url) => GameEngine.Web.Get(url);

    protected virtual IEnumerator GetCoro(
        string url, Action<string> onComplete, Action<string> onFailure, Action<float>? onProgressChange)
    {
        var request = GetWWW(url);
        while (!request.IsDone)
        {
            onProgressChange?.Invoke(request.BytesReceived);
            yield return null;
        }
        // Reported after a failure as well, so 1 means ended, not succeeded; the values before it
        // are byte counts, not fractions.
        onProgressChange?.Invoke(1);

        if (request.Error == null)
        {
            onComplete(request.Text);
        }
        else
        {
            onFailure(request.Error);
        }
    }
}
