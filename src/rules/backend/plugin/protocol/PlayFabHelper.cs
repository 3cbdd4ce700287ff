using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Json;
using ZLT.ProjectPluginParameters;
using ZLT.Q518.Cryptography;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Calls the backend's scripts and forms, and says whether they can be called at all.</summary>
public static class PlayFabHelper
{
    /// <summary>Begins the names of the preferences that are the backend client's own.</summary>
    public const string prefixPlayerPref = "PF_";

    private const int LongestLine = 400;
    private const string FormAddressKey = "backend_form_url";

    /// <summary>Raised when the backend no longer knows the session.</summary>
    public static readonly GameEvent WrongSessionTicket = new();

    /// <summary>Raised when the backend refuses the signed version.</summary>
    public static readonly GameEvent InvalidToken = new();

    private static readonly PerRun<Dictionary<ScriptType, int>> Revisions = new(() => []);
    private static readonly PerRun<bool> IsSending = new(() => true);
    private static readonly PerRun<PlayFabController?> Controller = new(() => null);
    private static readonly PerRun<TimeSpan?> Difference = new(() => null);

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

    /// <summary>The device's time less the backend's; none before it was measured.</summary>
    public static TimeSpan? TimeDiffernce => Difference.Value;

    /// <summary>The difference in half hours, as time zones differ.</summary>
    public static TimeSpan? FullHourTimeDiffernce =>
        TimeDiffernce is { } difference ? TimeSpan.FromHours(Math.Floor((Math.Truncate(difference.TotalMinutes) + 15) / 30) / 2) : null;

    /// <summary>Gives the first thing that keeps the player from the backend.</summary>
    public static ErrorType CheckAccess()
    {
        var reached = CheckReach();
        return reached == ErrorType.None && !PlayFabAuthentication.LoggedIn ? ErrorType.UserNotLoggedIn : reached;
    }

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

    /// <summary>Measures the difference between both clocks.</summary>
    public static void SetTimeDiffernce(CustomDataResult? OnSuccess, CustomDataError? OnFail, object? customData)
    {
        var access = CheckAccess();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "", null);
            return;
        }
        var asked = GameEngine.Clock.LocalNow;
        Hosted.Backend.GetTime().Then(call =>
        {
            if (call.IsSuccess)
            {
                Difference.Value = asked - call.Value;
                OnSuccess?.Invoke(customData);
            }
            else
            {
                OnFail?.Invoke(ErrorType.PlayFab, call.Error!.Message, customData);
            }
        });
    }

    /// <summary>Posts a form and hands on its answer; an endpoint that isn't reached gives one too.</summary>
    public static void RunPhpScript(PhpActionType actionType, string arg1, string arg2, RunPhpScriptResult? onResult, object? customData)
    {
        Log($"RunPhpScript: actionType - {actionType}, arg1 - {arg1}, arg2 - {arg2}");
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

    /// <summary>Reads the rows of a board from a JSON array.</summary>
    public static List<UserLeaderboardData> PlayerLeaderboardEntryJsonToUserLeaderboardDataList(string data) =>
        ToPlayerLeaderboardDataList(JsonMapper.ToObject<List<PlayerLeaderboardEntry>>(data) ?? []);

    public static List<UserLeaderboardData> ToPlayerLeaderboardDataList(List<PlayerLeaderboardEntry> entries) =>
        entries.ConvertAll(entry => new UserLeaderboardData
        {
            playFabId = entry.PlayFabId,
            displayName = entry.DisplayName,
            value = entry.StatValue,
            position = entry.Position,
        });

    /// <summary>Reads the periods of a statistic; what is missing or makes no sense stays empty.</summary>
    public static PlayerStatisticVersion[] JsonObjectToPlayerStatisticVersion(JsonElement json) =>
        json.TryGetProperty("StatisticVersions", out var versions) && versions.ValueKind == JsonValueKind.Array
            ? [.. versions.EnumerateArray().Where(version => version.ValueKind == JsonValueKind.Object).Select(ReadVersion)]
            : [];

    /// <summary>The part of the check that needs no login.</summary>
    internal static ErrorType CheckReach() => !InternetReachability ? ErrorType.InternetNotReachable
        : !PlayFabAuthentication.Initialized ? ErrorType.PluginNotInitialized
        : ErrorType.None;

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
            answer.data ??= "";
            return answer;
        }
        catch (ZLT.Json.JsonException error)
        {
            Log($"PhpScript fail - {error.Message}");
            return NotConnected();
        }
    }

    private static PhpResult NotConnected() => new() { resultType = PhpResultType.ConnectionFailed, data = "" };

    private static PlayerStatisticVersion ReadVersion(JsonElement version) => new()
    {
        StatisticName = ReadText(version, "StatisticName"),
        Version = version.TryGetProperty("Version", out var number) && number.ValueKind == JsonValueKind.Number
            && number.TryGetUInt32(out var value) ? value : 0,
        ActivationTime = ReadDate(version, "ActivationTime") ?? default,
        ScheduledActivationTime = ReadDate(version, "ScheduledActivationTime"),
        ScheduledDeactivationTime = ReadDate(version, "ScheduledDeactivationTime"),
        DeactivationTime = ReadDate(version, "DeactivationTime"),
    };

    private static string? ReadText(JsonElement record, string name) =>
        record.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;

    private static DateTime? ReadDate(JsonElement record, string name) => DateTime.TryParse(
        ReadText(record, name),
        CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
        out var date) ? date : null;
}
