using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Game.Backend;

/// <summary>Runs the backend's scripts for the account that is logged in; each call carries the session and a signed version.</summary>
internal sealed class BackendSession(BackendLogin login)
{
    private const int AppVersion = 0;
    private const int NonceBytes = 12;

    public string PlayerId => login.Account.PlayerId;

    /// <summary>Makes the session known to the scripts; calls that follow at once already hold.</summary>
    public void Open() => Run("SetSessionTicket", [], null);

    /// <summary>Answers with the script's value as a text, empty when it has none, or with nothing when the call failed.</summary>
    public void Run(string script, Dictionary<string, object?> parameters, Action<string?>? answered)
    {
        parameters["SessionTicket"] = login.SessionTicket;
        parameters["Version"] = "1.0";
        parameters["Token"] = new { v = AppVersion, sig = Sign() };
        Hosted.Backend.ExecuteScript(script, parameters).Then(call => answered?.Invoke(call.IsSuccess ? Read(call.Value) : null));
    }

    private static string? Read(BackendScriptResult result)
    {
        if (result.Error is null
            && result.FunctionResult is { ValueKind: JsonValueKind.Object } reply
            && reply.TryGetProperty("ResultType", out var type) && type.TryGetInt32(out var code) && code == 0)
        {
            return reply.TryGetProperty("Value", out var value) && value.ValueKind != JsonValueKind.Null ? value.GetRawText() : "";
        }
        Log.Warning($"[PlayFabManager] {result.FunctionName} failed");
        return null;
    }

    private string Sign()
    {
        var nonce = Convert.ToBase64String(RandomNumberGenerator.GetBytes(NonceBytes));
        var seconds = (long)(GameEngine.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        var code = HMACSHA1.HashData(
            Encoding.ASCII.GetBytes(Hosted.Backend.SigningSecret + login.SessionTicket),
            Encoding.ASCII.GetBytes($"{nonce}{AppVersion}{seconds}"));
        return nonce + Convert.ToBase64String(code);
    }
}
