/*
 * Keeps the state of the player's login for one run, reached through Current. Take copies a
 * backend login into it: SetAccount fills the account fields, and SetTitleData keeps the title
 * data and hands any script revisions to SetRevisions. Those land in
 * PlayFabHelper.cloudScriptVersions, where ExecuteCloudScript looks them up for each call. The
 * custom id is also written to the preferences, so that StoredCustomId can find it in a later run.
 */
using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>What is known of the player's login in this run, and what the login has brought.</summary>
internal sealed class PlayFabSession
{
    public const string RevisionsKey = "cloudScriptVersions";

    /// <summary>
    /// Comes to "PF_CustomID". Renaming the enum member would change the key, and ids stored
    /// earlier would no longer be found.
    /// </summary>
    private const string CustomIdKey = PlayFabHelper.prefixPlayerPref + nameof(AccountType.CustomID);

    private static readonly PerRun<PlayFabSession> Live = new(() => new PlayFabSession());

    private string? customId;

    public bool Initialized;
    public bool LoggedIn;
    public string TokenSecretKey = "";
    public int TokenValidTime;
    public int AppVersion;
    public string? SessionTicket;
    public string? PlayFabId;
    public string? DisplayName;
    public string? UserName;
    public FacebookInfo? FacebookInfo;
    public Dictionary<string, string> TitleData = [];

    public static PlayFabSession Current => Live.Value;

    /// <summary>The id by which this device knows the player's account; empty without one.</summary>
    public static string StoredCustomId => GameEngine.Preferences.GetText(CustomIdKey);

    /// <summary>The id that leads to the player's account; it outlives the program.</summary>
    public string? CustomId
    {
        get => customId;
        set
        {
            customId = value;
            GameEngine.Preferences.SetText(CustomIdKey, value ?? "");
        }
    }

    /// <summary>
    /// Clears the account fields first, so that a login without Info leaves no names of the former
    /// account behind. CustomId and TitleData keep their values in that case.
    /// </summary>
    public void Take(BackendLogin login)
    {
        (PlayFabId, UserName, DisplayName, FacebookInfo) = (null, null, null, null);
        if (login.Info is { } info)
        {
            SetAccount(info.Account);
            SetTitleData(info.TitleData);
        }
        SessionTicket = login.SessionTicket;
    }

    /// <summary>Forgets the old revisions of the scripts and takes the published ones, as far as they make sense.</summary>
    public static void SetRevisions(string published)
    {
        // Cleared before parsing: after unreadable text the families have no revision and run in
        // the latest.
        PlayFabHelper.cloudScriptVersions.Clear();
        try
        {
            using var document = JsonDocument.Parse(published);
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                // TryParse also accepts numbers as names, so IsDefined drops a name such as "999"
                // that matches no member. The kind is checked first because TryGetInt32 throws on
                // anything but a number; 1.5 is passed over.
                if (Enum.TryParse<ScriptType>(entry.Name, out var family) && Enum.IsDefined(family)
                    && entry.Value.ValueKind == JsonValueKind.Number && entry.Value.TryGetInt32(out var revision))
                {
                    PlayFabHelper.cloudScriptVersions[family] = revision;
                }
            }
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException)
        {
            // A root that isn't an object, such as [1], parses well but makes EnumerateObject
            // throw InvalidOperationException.
            PlayFabAuthentication.Log($"{RevisionsKey} is unreadable: {error.Message}");
        }
    }

    private void SetAccount(BackendAccountInfo account)
    {
        (PlayFabId, UserName, DisplayName) = (account.PlayerId, account.UserName, account.DisplayName);
        if (account.Links.TryGetValue(BackendIdentityKind.CustomId, out var customId))
        {
            // Goes through the property, not the field, so that the id is stored too. Without such
            // a link the stored id stays.
            CustomId = customId;
        }
        if (account.Social is { } social)
        {
            FacebookInfo = new FacebookInfo(social.FacebookId, social.FullName);
        }
    }

    private void SetTitleData(IReadOnlyDictionary<string, string>? published)
    {
        // Works on a copy, so removing the revisions leaves the login's own dictionary whole.
        TitleData = published?.ToDictionary() ?? [];
        if (TitleData.Remove(RevisionsKey, out var revisions))
        {
            SetRevisions(revisions);
        }
    }
}
