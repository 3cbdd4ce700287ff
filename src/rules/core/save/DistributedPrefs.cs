using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Where the save store reads and writes the text of the saved game, and another one that the player may choose instead.</summary>
public static class DistributedPrefs
{
    /// <summary>The preference that holds when the saved game was last played.</summary>
    public const string DateKey = "PREFS_DATE";

    private static readonly PerRun<string> Snapshot = new(() => "");
    private static readonly PerRun<bool?> SnapshotOutcome = new(() => null);
    private static readonly PerRun<SaveConflict?> Pending = new(() => null);

    /// <summary>A saved game out of the player's account, which takes the place of this device's at the next reading.</summary>
    public static string loadedAndSnapshot
    {
        get => Snapshot.Value;
        set => Snapshot.Value = value;
    }

    /// <summary>Whether the account's saved game has replaced this device's as the player wished; none when there is nothing to tell.</summary>
    public static ref bool? wasSnapshotTaken => ref SnapshotOutcome.Value;

    /// <summary>Raised when the player is to hear of another saved game.</summary>
    public static GameEvent SaveConflictEvent { get; } = new();

    /// <summary>What the player has to hear about another saved game, until there was an answer.</summary>
    public static SaveConflict? Conflict => Pending.Value;

    /// <summary>The other saved game; none when there is nothing to choose.</summary>
    public static string? pendingSave => Conflict?.Other.Text;

    public static bool SaveConflictExists => Conflict != null;

    public static string GetTag() => "[DPrefs] ";

    /// <summary>When this device's saved game was last played, in local time.</summary>
    internal static DateTime PlayedAt
    {
        get => long.TryParse(GameEngine.Preferences.GetText(DateKey), NumberStyles.None, CultureInfo.InvariantCulture, out var seconds)
            && seconds < GetUnixTime(DateTime.MaxValue)
                ? DateTime.UnixEpoch.AddSeconds(seconds)
                : GameEngine.Clock.LocalNow;
        set => GameEngine.Preferences.SetText(DateKey, GetUnixTime(value).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Reads a saved game: that of this device, or the account's in its place if that was just chosen.</summary>
    public static string GetString(string key, string missing = "")
    {
        var local = GameEngine.Preferences.GetText(key, missing);
        var chosen = loadedAndSnapshot;
        loadedAndSnapshot = "";
        if (chosen == "")
        {
            Log.Info(GetTag() + "Returning prefs data.");
            return local;
        }

        Log.Info(GetTag() + "Returning gps snapshot data.");
        PrepareReplacement(local);
        GameEngine.Preferences.SetText(key, chosen);
        return chosen;
    }

    /// <summary>Whole seconds since 1970 as the clock shows them, without regard to its zone.</summary>
    public static long GetUnixTime(DateTime date) => (date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>Takes a message that holds another saved game and lets the player choose.</summary>
    public static void SaveConflictDetected(string icloudjson)
    {
        if (ReadConflict(icloudjson) is not { } other)
        {
            Log.Info(GetTag() + "Conflict invalid");
            return;
        }

        Log.Info(GetTag() + "Conflict valid");
        Pending.Value = new SaveConflict(other, IsInAccount: false);
        SaveConflictEvent.Fire();
    }

    /// <summary>The account holds another saved game, of which the player hears as soon as there is time for it.</summary>
    internal static void Announce(GameCopy copy)
    {
        Pending.Value = new SaveConflict(copy, IsInAccount: true);
        TellOfConflict();
    }

    /// <summary>Lets the player hear of another saved game, unless something else is going on.</summary>
    internal static void TellOfConflict()
    {
        // In the lessons the player rests on few screens; the window that asks for the name is the first of them.
        if (SaveConflictExists
            && !IMenu.Current.IsAsking
            && (IMenu.Current.IsAtRest || TutorialManager.Instance.Step == TutorialStep.ChooseName))
        {
            SaveConflictEvent.Fire();
        }
    }

    /// <summary>Another saved game takes the place of this device's one, which is kept as a backup.</summary>
    internal static void PrepareReplacement(string replaced)
    {
        GameEngine.Preferences.SetText(SaveManager.PrefsKey + "_backup", replaced);
        OrderLedger.ExpectMissingGoods();
    }

    public static void ClearSaveConflict() => Pending.Value = null;

    /// <summary>The saved game inside a message, as an object or as text; none unless it is one with a player in it.</summary>
    private static GameCopy? ReadConflict(string message)
    {
        try
        {
            JsonData? conflict = message == "" ? null : JsonMapper.ToObject(message);
            if (conflict?.Contains(SaveManager.PrefsKey) != true)
            {
                return null;
            }

            JsonData save = conflict[SaveManager.PrefsKey];
            var text = save.IsString ? save.GetString() : save.ToJson();
            return SaveManager.TryParse(text)?.ContainsKey("player") == true ? GameCopy.Read(text, GameEngine.Clock.LocalNow) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
