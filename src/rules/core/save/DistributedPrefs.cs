using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Where the save store reads and writes the text of the saved game: on this device and in the player's account.</summary>
public static class DistributedPrefs
{
    /// <summary>The preference that holds when the saved game was last written.</summary>
    public const string DateKey = "PREFS_DATE";

    /// <summary>The preference that holds how many races the saved game of this device records.</summary>
    public const string ProgressKey = "TMP_PROGRESS";

    public const string ConflictPrefsKey = "SaveConflict";

    private static readonly PerRun<string> Snapshot = new(() => "");
    private static readonly PerRun<bool?> SnapshotOutcome = new(() => null);

    /// <summary>A saved game read from the player's account; the next read of the saved game decides about it.</summary>
    public static string loadedAndSnapshot
    {
        get => Snapshot.Value;
        set => Snapshot.Value = value;
    }

    /// <summary>Whether the account's saved game replaced this device's; none until there was a choice.</summary>
    public static ref bool? wasSnapshotTaken => ref SnapshotOutcome.Value;

    /// <summary>Raised when another saved game has turned up.</summary>
    public static GameEvent SaveConflictEvent { get; } = new();

    /// <summary>The other saved game; none when there is no choice to make.</summary>
    public static string? pendingSave => ReadConflict(GameEngine.Preferences.GetText(ConflictPrefsKey));

    public static bool SaveConflictExists => pendingSave != null;

    public static string GetTag() => "[DPrefs] ";

    /// <summary>Reads a saved game: that of this device, or the account's if one was just loaded and is no step back.</summary>
    public static string GetString(string key, string missing = "")
    {
        var local = GameEngine.Preferences.GetText(key, missing);
        var snapshot = loadedAndSnapshot;
        loadedAndSnapshot = "";
        if (snapshot == "")
        {
            Log.Info(GetTag() + "Returning prefs data.");
            return local;
        }

        if (!Device.IsConnected())
        {
            Log.Info(GetTag() + "Returning prefs data because no net.");
            return local;
        }

        var isBetter = IsSnapshotBetter();
        wasSnapshotTaken = isBetter;
        return isBetter ? Restore(snapshot, local) : local;
    }

    /// <summary>Writes the text on this device only. Its date is later than that of the last upload, whatever the clock says.</summary>
    public static void SetLocalString(string key, string value)
    {
        GameEngine.Preferences.SetText(key, value);
        var uploaded = ToNumber(GameEngine.Preferences.GetText(CloudSaves.UploadDateKey));
        var date = Math.Max(GetUnixTime(GameEngine.Clock.LocalNow), uploaded + 1);
        GameEngine.Preferences.SetText(DateKey, date.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Whole seconds since 1970 as the clock shows them, without regard to its zone.</summary>
    public static long GetUnixTime(DateTime date) => (date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>Takes a message that holds another saved game and keeps it until the player has chosen.</summary>
    public static void SaveConflictDetected(string icloudjson)
    {
        if (ReadConflict(icloudjson) == null)
        {
            Log.Info(GetTag() + "Conflict invalid");
            return;
        }

        Log.Info(GetTag() + "Conflict valid");
        GameEngine.Preferences.SetText(ConflictPrefsKey, icloudjson);
        SaveConflictEvent.Fire();
    }

    /// <summary>Part of the saved game was lost: any copy in the player's account is further now.</summary>
    public static void ForgetProgress() => GameEngine.Preferences.Delete(ProgressKey);

    /// <summary>Whether a saved game records more races than that of this device.</summary>
    internal static bool IsFurther(string? races) => ToNumber(races) > ToNumber(GameEngine.Preferences.GetText(ProgressKey));

    /// <summary>Another saved game takes the place of this device's one, which is kept as a backup.</summary>
    internal static void PrepareReplacement(string replaced, string? races)
    {
        GameEngine.Preferences.SetText(SaveManager.PrefsKey + "_backup", replaced);
        GameEngine.Preferences.SetText(ProgressKey, races ?? "0");
        StoreManager.ExpectMissingGoods();
        CloudSaves.ForgetCopy();
    }

    public static void ClearSaveConflict() => GameEngine.Preferences.Delete(ConflictPrefsKey);

    /// <summary>More races always win; with as many, the account's saved game wins unless this device has saved since its upload.</summary>
    private static bool IsSnapshotBetter()
    {
        if (IsFurther(GameServices.snapProgress))
        {
            return true;
        }

        var snapshotRaces = ToNumber(GameServices.snapProgress);
        var localRaces = ToNumber(GameEngine.Preferences.GetText(ProgressKey));
        var (gpsDate, prefsDate) = (ReadDate(CloudSaves.UploadDateKey), ReadDate(DateKey));
        Log.Info($"{GetTag()}gpsDate = {gpsDate}, prefsDate = {prefsDate}");
        if (gpsDate < prefsDate)
        {
            Log.Info(GetTag() + "Returning prefs data.");
            return false;
        }

        if (snapshotRaces == localRaces)
        {
            return true;
        }

        Log.Info(
            $"{GetTag()}Returning prefs data and NOT gps. snapRaces = {snapshotRaces}, currRaces = {localRaces}");
        SaveManager.Instance.ForceDelayedSave();
        return false;
    }

    private static string Restore(string snapshot, string local)
    {
        Log.Info(GetTag() + "Returning gps snapshot data.");
        PrepareReplacement(local, GameServices.snapProgress);
        SetLocalString(SaveManager.PrefsKey, snapshot);
        return snapshot;
    }

    // A device that has never saved or uploaded does it now, so to speak.
    private static long ReadDate(string key) =>
        GameEngine.Preferences.Has(key) ? ToNumber(GameEngine.Preferences.GetText(key)) : GetUnixTime(GameEngine.Clock.LocalNow);

    private static long ToNumber(string? text) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The saved game inside a message, as an object or as text; none unless it is one with a player in it.</summary>
    private static string? ReadConflict(string message)
    {
        if (message.Length == 0)
        {
            return null;
        }

        try
        {
            JsonData conflict = JsonMapper.ToObject(message);
            if (!conflict.Contains(SaveManager.PrefsKey))
            {
                return null;
            }

            JsonData save = conflict[SaveManager.PrefsKey];
            var text = save.IsString ? save.GetString() : save.ToJson();
            return SaveManager.TryParse(text)?.ContainsKey("player") == true ? text : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
