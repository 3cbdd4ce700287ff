/*
 * Carries one script call from sending to a single Succeeded or Failed. Send passes the backend's
 * answer to Take, or to TakeFailure if the call itself failed. A busy script or a rate limit leads
 * through SendAgain back to Send after a pause; other outcomes end the call. The exponent is the
 * only state that changes between attempts.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>One call of a script, sent again unchanged for as long as the backend asks for patience.</summary>
internal sealed class CloudScriptCall(string functionName, IReadOnlyDictionary<string, object?> parameters, int? revision)
{
    private const float ExponentStep = 0.2f;
    private const float ShortestQuickPause = 0.5f;
    private const float LongestQuickPause = 1.5f;

    /// <summary>
    /// Grows with each rate limit and isn't reset by a busy reply in between.
    /// </summary>
    private float exponent;

    public required Action<string?> Succeeded { get; init; }

    public required Action<ErrorType, string> Failed { get; init; }

    public void Send() => Hosted.Backend.ExecuteCloudScript(functionName, parameters, revision).Then(call =>
    {
        if (call.IsSuccess)
        {
            Take(call.Value);
        }
        else
        {
            TakeFailure(call.Error!);
        }
    });

    private static void Log(string text) => PlayFabHelper.Log(text);

    // What the script returned names players and carries their replays: it stays out of the log.
    private void Take(ExecuteCloudScriptResult result)
    {
        Log($"ExecuteCloudScriptSuccess: functionName - {result.FunctionName}, requests - {result.ApiRequestsIssued}");
        if (PlayFabPluginSettings.ServerLogEnable)
        {
            foreach (var line in result.Logs)
            {
                Log($"server log: {line.Message}");
            }
        }
        // The call can succeed while the script itself failed; such an error ends the call without
        // a retry.
        if (result.Error is { } error)
        {
            Log($"{error.Error}, {error.Message}, {error.StackTrace}");
            var (type, message) = ScriptReply.ServerScriptFail(error, result.Logs);
            Failed(type, message);
            return;
        }
        Take(ScriptReply.Read(result.FunctionResult));
    }

    private void Take(ScriptReply reply)
    {
        // Checked before the error, since a busy reply is no final answer. These retries have no
        // upper count, and the random pause keeps waiting clients from returning all at once.
        if (reply.IsBusy)
        {
            var pause = GameEngine.Random.Range(ShortestQuickPause, LongestQuickPause);
            PlayFabHelper.PlayFabController.StartCoroutine(SendAgain(pause));
            return;
        }
        if (reply.Error == ErrorType.None)
        {
            Succeeded(reply.Value);
            return;
        }
        // The caller hears of the failure before the listeners of the events below do.
        Failed(reply.Error, reply.Message);
        if (reply.Error == ErrorType.WrongSessionTicket)
        {
            PlayFabHelper.WrongSessionTicket.Fire();
        }
        else if (reply.Error == ErrorType.InvalidToken)
        {
            PlayFabHelper.InvalidToken.Fire();
        }
    }

    private void TakeFailure(ServiceError error)
    {
        Log($"ExecuteCloudScriptFail: functionName - {functionName}, {error.Code}, {error.Message}");
        if (error.Code is not (BackendErrors.DataUpdateRateExceeded or BackendErrors.APIClientRequestRateLimitExceeded))
        {
            Failed(ErrorType.PlayFab, error.Message);
            return;
        }
        // The pauses run 1, 1.58, 2.51, 3.98, 6.31 seconds and so on, as the exponent rises by
        // 0.2. The limit applies to the single pause, not to the sum: with a limit of 5, four
        // pauses are waited out and the fifth rate limit fails the call.
        var pause = MathF.Pow(10, exponent);
        exponent += ExponentStep;
        if (pause > PlayFabPluginSettings.MaxRequestTime)
        {
            Failed(ErrorType.RequestRateLimitExceeded, "");
            return;
        }
        PlayFabHelper.PlayFabController.StartCoroutine(SendAgain(pause));
    }

    private IEnumerator SendAgain(float pause)
    {
        Log($"ExecuteCloudScriptAgain, function - {functionName}, waitTime - {pause}");
        yield return Wait.RealSeconds(pause);
        Send();
    }
}
