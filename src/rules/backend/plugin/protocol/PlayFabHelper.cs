using System.Security.Cryptography;
using System.Text;
using VortaRun.Engine;
using VortaRun.Game.Content;
using ZLT.Q518.Cryptography;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Calls the backend's scripts and forms, and says whether they can be called at all.</summary>
public static partial class PlayFabHelper
{
    /// <summary>Begins the names of the preferences that are the backend client's own.</summary>
    public const string prefixPlayerPref = "PF_";

    /// <summary>Raised when the backend no longer knows the session.</summary>
    public static readonly GameEvent WrongSessionTicket = new();

    /// <summary>Raised when the backend refuses the signed version.</summary>
    public static readonly GameEvent InvalidToken = new();

    private const int LongestLine = 400;

    private static readonly PerRun<Dictionary<ScriptType, int>> Revisions = new(() => []);
    private static readonly PerRun<bool> IsSending = new(() => true);
    private static readonly PerRun<PlayFabController?> Controller = new(() => null);

    /// <summary>Whether scripts are sent at all.</summary>
    public static ref bool SendEnable => ref IsSending.Value;

    /// <summary>The revision that each family of scripts runs in; a family without one runs in the latest.</summary>
    public static Dictionary<ScriptType, int> cloudScriptVersions => Revisions.Value;

    public static PlayFabController PlayFabController => Controller.Value.IsAlive()
        ? Controller.Value!
        : Controller.Value = new SceneObject("PlayFabPlugin").AddComponent<PlayFabController>();

    public static DateTime CurrentDate => PlayFabPluginSettings.GetDate?.Invoke() ?? GameEngine.Clock.UtcNow;

    public static bool InternetReachability =>
        PlayFabPluginSettings.CheckInternetConnection?.Invoke() ?? GameEngine.Network.IsConnected;

    /// <summary>Gives the first thing that keeps the player from the backend.</summary>
    public static ErrorType CheckAccess()
    {
        var reached = CheckReach();
        return reached == ErrorType.None && !PlayFabAuthentication.LoggedIn ? ErrorType.UserNotLoggedIn : reached;
    }

    /// <summary>The part of the check that needs no login.</summary>
    internal static ErrorType CheckReach() => !InternetReachability ? ErrorType.InternetNotReachable
        : !PlayFabAuthentication.Initialized ? ErrorType.PluginNotInitialized
        : ErrorType.None;

    /// <summary>Runs a script, with retries where the backend asks for them, and tells exactly one of the callbacks.</summary>
    public static void ExecuteCloudScript(
        string functionName,
        Dictionary<string, object?> parameters,
        CloudScriptResult? OnSuccess,
        CustomDataError? OnFail,
        object? customData,
        ScriptType type)
    {
        Log($"ExecuteCloudScript: functionName - {functionName}");
        if (!SendEnable)
        {
            OnFail?.Invoke(ErrorType.InvalidToken, "", null);
            return;
        }
        var ticket = PlayFabAuthentication.SessionTicket;
        parameters.Add("SessionTicket", ticket);
        parameters.Add("Version", BuildInfo.version.ToString());
        parameters.Add("Token", TOTPSigner.SignAppVersion(
            PlayFabAuthentication.Version, PlayFabAuthentication.TokenSecretKey, ticket, CurrentDate, PlayFabAuthentication.TokenValidTime));
        int? revision = cloudScriptVersions.TryGetValue(type, out var number) ? number : null;
        new CloudScriptCall(functionName, parameters, revision)
        {
            Succeeded = value => OnSuccess?.Invoke(value, customData),
            Failed = (error, message) => OnFail?.Invoke(error, message, customData),
        }.Send();
    }

    /// <summary>Asks the backend whether it still knows the session.</summary>
    public static void CheckSessionTicket(CustomDataResult? OnSuccess, CustomDataError? OnFail, object? customData) => ExecuteCloudScript(
        "CheckSessionTicket", [], (_, data) => OnSuccess?.Invoke(data), OnFail, customData, ScriptType.PlayFabAuthentication);

    public static void Log(string text) => Log(text, ScriptType.Helper);

    public static void Log(string text, ScriptType type)
    {
        if (!PlayFabPluginSettings.LogEnable)
        {
            return;
        }
        // A replay alone would fill pages.
        var line = $"[Playfab][{type}] {(text.Length <= LongestLine ? text : text[..LongestLine] + "...")}";
        VortaRun.Engine.Log.Info(line);
        PlayFabPluginSettings.LogAction?.Invoke(line);
    }

    /// <summary>Tells identifiers apart in the log without giving them away.</summary>
    public static string Digest(string? identifier) => string.IsNullOrEmpty(identifier)
        ? "none"
        : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(identifier)), 0, 4);
}
