using System.Globalization;
using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Logs the player in to the backend and keeps what the login brought.</summary>
public static partial class PlayFabAuthentication
{
    private const float LongestBackOff = 180;
    private const string RevisionsKey = "cloudScriptVersions";
    private const string CustomIdKey = PlayFabHelper.prefixPlayerPref + nameof(AccountType.CustomID);

    private static readonly PerRun<Session> Live = new(() => new Session());

    public static bool Initialized => Live.Value.Initialized;

    /// <summary>Whether the backend's scripts know the player's session.</summary>
    public static bool LoggedIn => Live.Value is { Initialized: true, LoggedIn: true };

    public static string? PlayFabId => Live.Value.PlayFabId;

    public static string? SessionTicket => Live.Value.SessionTicket;

    public static int Version => Live.Value.AppVersion;

    /// <summary>The account on the social network that belongs to the player's account; none without one.</summary>
    public static FacebookInfo? FacebookInfo => Live.Value.FacebookInfo;

    /// <summary>The length in seconds of a signed version's time step.</summary>
    public static ref int TokenValidTime => ref Live.Value.TokenValidTime;

    public static string Name => new[] { Live.Value.DisplayName, Live.Value.UserName, PlayFabId }
        .FirstOrDefault(name => !string.IsNullOrEmpty(name)) ?? "";

    /// <summary>The id that leads to the player's account; it outlives the program.</summary>
    public static string? CustomId
    {
        get => Live.Value.CustomId;
        set
        {
            Live.Value.CustomId = value;
            GameEngine.Preferences.SetText(CustomIdKey, value ?? "");
        }
    }

    internal static string TokenSecretKey => Live.Value.TokenSecretKey;

    private static string StoredCustomId => GameEngine.Preferences.GetText(CustomIdKey);

    /// <summary>Names the game at the backend and takes the secret that signs its version.</summary>
    public static void Init(string appID, string secretKey, int version)
    {
        Hosted.Backend.TitleId = appID;
        JsonMapper.RegisterImporter<string, double>(ImportString);
        PlayFabPluginSettings.MaxRequestTime = LongestBackOff;
        (Live.Value.TokenSecretKey, Live.Value.AppVersion, Live.Value.Initialized) = (secretKey, version, true);
    }

    /// <summary>A value that the game's operators have published; empty when there is none.</summary>
    public static string GetTitleDataValue(string key) => Live.Value.TitleData.GetValueOrDefault(key, "");

    public static void LogOut() => Live.Value.LoggedIn = false;

    public static void ExecuteCloudScript(
        string functionName, Dictionary<string, object?> parameters, CloudScriptResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        PlayFabHelper.ExecuteCloudScript(functionName, parameters, OnSuccess, OnFail, customData, ScriptType.PlayFabAuthentication);

    public static void Log(string text) => PlayFabHelper.Log(text, ScriptType.PlayFabAuthentication);

    /// <summary>Keeps what a login has brought and makes the session known to the backend's scripts.</summary>
    public static void SetUserData(BackendLogin login, EmptyResult OnSuccess, EmptyResult OnFail)
    {
        Log("SetUserData");
        var session = Live.Value;
        (session.PlayFabId, session.UserName, session.DisplayName, session.FacebookInfo) = (null, null, null, null);
        if (login.Info is { } info)
        {
            SetAccount(session, info.Account);
            SetTitleData(session, info.TitleData);
        }
        session.SessionTicket = login.SessionTicket;
        ExecuteCloudScript("SetSessionTicket", [], (_, _) => OnSuccess(), (_, _, _) => OnFail(), null);
    }

    /// <summary>Forgets the old revisions of the scripts and takes the published ones, as far as they make sense.</summary>
    private static void SetRevisions(string published)
    {
        PlayFabHelper.cloudScriptVersions.Clear();
        try
        {
            using var document = JsonDocument.Parse(published);
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                if (Enum.TryParse<ScriptType>(entry.Name, out var family) && Enum.IsDefined(family)
                    && entry.Value.ValueKind == JsonValueKind.Number && entry.Value.TryGetInt32(out var revision))
                {
                    PlayFabHelper.cloudScriptVersions[family] = revision;
                }
            }
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException)
        {
            Log($"{RevisionsKey} is unreadable: {error.Message}");
        }
    }

    private static void SetAccount(Session session, BackendAccountInfo account)
    {
        (session.PlayFabId, session.UserName, session.DisplayName) = (account.PlayerId, account.UserName, account.DisplayName);
        if (account.Links.TryGetValue(BackendIdentityKind.CustomId, out var customId))
        {
            CustomId = customId;
        }
        if (account.Social is { } social)
        {
            session.FacebookInfo = new FacebookInfo(social.FacebookId, social.FullName);
        }
    }

    private static void SetTitleData(Session session, IReadOnlyDictionary<string, string>? published)
    {
        session.TitleData = published?.ToDictionary() ?? [];
        if (session.TitleData.Remove(RevisionsKey, out var revisions))
        {
            SetRevisions(revisions);
        }
    }

    private static double ImportString(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : -1;

    private sealed class Session
    {
        public bool Initialized;
        public bool LoggedIn;
        public string TokenSecretKey = "";
        public int TokenValidTime;
        public int AppVersion;
        public string? SessionTicket;
        public string? PlayFabId;
        public string? CustomId;
        public string? DisplayName;
        public string? UserName;
        public FacebookInfo? FacebookInfo;
        public Dictionary<string, string> TitleData = [];
    }
}
