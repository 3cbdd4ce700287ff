/*
 * Posts a form to a web endpoint and hands the answer to a callback. RunPhpScript builds the form
 * and starts PhpScript, which waits for the request and lets ReadAnswer parse the text. A failed
 * request and unreadable JSON both end as ConnectionFailed, so the caller gets a result instead of
 * an exception.
 */
using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;
using ZLT.ProjectPluginParameters;

namespace ZLT.PlayFabPhotonPlugin;

// The form endpoint, which answers what the backend's scripts can't.
public static partial class PlayFabHelper
{
    private const string FormAddressKey = "backend_form_url";

    /// <summary>Posts a form and hands on its answer; an endpoint that isn't reached gives one too.</summary>
    public static void RunPhpScript(PhpActionType actionType, string arg1, string arg2, RunPhpScriptResult? onResult, object? customData)
    {
        Log($"RunPhpScript: actionType - {actionType}, arg1 - {arg1}, arg2 - {arg2}");
        // The action travels as its number, LeaderboardData as "2", so the values of PhpActionType
        // are part of the protocol. customData isn't sent; the closure returns it with the result.
        PlayFabController.StartCoroutine(PhpScript(
            new Dictionary<string, string>
            {
                ["type"] = ((int)actionType).ToString(CultureInfo.InvariantCulture),
                ["titleID"] = Hosted.Backend.TitleId,
                ["arg1"] = arg1,
                ["arg2"] = arg2,
            },
            result => onResult?.Invoke(result, customData)));
    }

    private static IEnumerator PhpScript(Dictionary<string, string> form, Action<PhpResult> finished)
    {
        using var request = GameEngine.Web.Post(ParameterManager.Instance.Get(FormAddressKey) ?? "", form);
        yield return request;
        Log(request.Error == null ? "PhpScript success" : $"PhpScript fail - {request.Error}");
        finished(request.Error == null ? ReadAnswer(request.Text) : NotConnected());
    }

    private static PhpResult ReadAnswer(string text)
    {
        try
        {
            var answer = JsonMapper.ToObject<PhpResult>(text);
            // An answer without data gets an empty text, so that callers needn't check for null.
            answer.data ??= "";
            return answer;
        }
        catch (JsonException error)
        {
            Log($"PhpScript fail - {error.Message}");
            return NotConnected();
        }
    }

    /// <summary>
    /// The type must be set explicitly, since a default PhpResult would read as Success, which is
    /// 0.
    /// </summary>
    private static PhpResult NotConnected() => new() { resultType = PhpResultType.ConnectionFailed, data = "" };
}
