using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Game.Core;

// Another saved game that turned up beside the player's own; the player chooses between them.
public static partial class DistributedPrefs
{
    public const string ConflictPrefsKey = "SaveConflict";

    /// <summary>Raised when another saved game has turned up.</summary>
    public static GameEvent SaveConflictEvent { get; } = new();

    /// <summary>The other saved game; none when there is no choice to make.</summary>
    public static string? pendingSave => ReadConflict(GameEngine.Preferences.GetText(ConflictPrefsKey));

    public static bool SaveConflictExists => pendingSave != null;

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
        Save();
        SaveConflictEvent.Fire();
    }

    public static void ClearSaveConflict() => GameEngine.Preferences.Delete(ConflictPrefsKey);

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
