using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Game.Core;

/// <summary>The saved game: one named text block for each manager, written together shortly after the first change.</summary>
public sealed class SaveManager : Component
{
    /// <summary>The preference that holds the saved game.</summary>
    public const string PrefsKey = "Main";

    private const string SaveVersion = "1";
    private const float SaveTime = 2;

    private static readonly PerRun<SaveManager?> Live = new(() => null);
    private static readonly PerRun<bool> Suppressed = new(() => false);
    private static readonly PerRun<bool> ForcedDelayed = new(() => false);

    private Dictionary<string, string> save = [];
    private double timeUntilSave;
    private bool hasChanges;

    public static SaveManager Instance
    {
        get
        {
            if (!Live.Value.IsAlive())
            {
                Create();
            }

            return Live.Value!;
        }
    }

    /// <summary>While set, a pending save waits: the game is still starting.</summary>
    public static bool SuppressSaves
    {
        get => Suppressed.Value;
        set => Suppressed.Value = value;
    }

    /// <summary>Lets the next upload happen while the game is starting.</summary>
    public static bool isForcedDelayedSave
    {
        get => ForcedDelayed.Value;
        set => ForcedDelayed.Value = value;
    }

    public static void Create()
    {
        if (Live.Value.IsAlive())
        {
            // A second store would write its own view of the game over the first one's.
            Log.Error("Instance already created!");
            return;
        }

        Live.Value = CreationHelper.SpawnScriptInstance<SaveManager>(PersistentAnchor.Get());
        Live.Value.Init();
    }

    public bool IsSaving() => timeUntilSave > 0;

    public bool HasValue(string key) => save.ContainsKey(key);

    public string? GetString(string key)
    {
        if (!save.TryGetValue(key, out var data))
        {
            Log.Warning($"No {key} in save");
        }

        return data;
    }

    public void SetString(string key, string data)
    {
        save[key] = data;
        hasChanges = true;
        if (!IsSaving())
        {
            timeUntilSave = SaveTime;
            Enabled = true;
        }
    }

    /// <summary>
    /// Lets an owner read its block; false when there is none or it doesn't read. A block that doesn't read is set aside
    /// under its key followed by "_bad", and the owner starts anew.
    /// </summary>
    public bool TryLoadBlock(string key, Action<string> load)
    {
        if (GetString(key) is not { } data)
        {
            return false;
        }

        try
        {
            load(data);
            return true;
        }
        catch (Exception error)
        {
            // The message may quote the block, which holds what only the player should see.
            Log.Error($"The block {key} doesn't read ({error.GetType().Name}); it is kept as {key}_bad");
            SetString(key + "_bad", data);
            return false;
        }
    }

    /// <summary>Reads the saved game again.</summary>
    public void Load()
    {
        var text = DistributedPrefs.GetString(PrefsKey);
        if (text == "")
        {
            Log.Info("No save");
        }
        else if (TryParse(text) is { } loaded)
        {
            Log.Info("Loaded a save");
            save = loaded;
        }
        else
        {
            Log.Error($"The saved game doesn't read; it is kept as {PrefsKey}_bad and a new game starts");
            GameEngine.Preferences.SetText(PrefsKey + "_bad", text);
            DistributedPrefs.Save();
            save = [];
        }
    }

    /// <summary>Writes the saved game if it has changed, or in any case when forced.</summary>
    public void Save(bool force)
    {
        if (!hasChanges && !force)
        {
            Log.Info("Nothing new to save, ignoring");
            return;
        }

        Log.Info("Saving");
        DistributedPrefs.SetLocalString(PrefsKey, GetText());
        timeUntilSave = 0;
        Enabled = false;
        Flush();
    }

    /// <summary>Writes the saved game here and to the player's account; the answer tells whether the account has it.</summary>
    public void SaveToGoogleDrive(bool force, Action<bool>? uploaded = null)
    {
        if (hasChanges || force)
        {
            DistributedPrefs.SetString(PrefsKey, GetText(), uploaded);
            Flush();
            Log.Warning("Saved to google drive");
        }
    }

    /// <summary>Lets this device's saved game replace the account's one as soon as the present work is done.</summary>
    public void ForceDelayedSave()
    {
        Log.Info("[GS] Performing delayed force save");
        isForcedDelayedSave = true;
        Invoke(UploadAfterAll, 0);
    }

    public void ForceSave() => Save(force: true);

    /// <summary>Replaces the whole saved game and writes it; false when the text is no saved game, which changes nothing.</summary>
    public bool ForceLoadFromString(string forcedLoad)
    {
        if (forcedLoad == "")
        {
            Log.Info("No save");
            return false;
        }

        if (TryParse(forcedLoad) is not { } loaded)
        {
            Log.Error("The text to load is no saved game; the present one stays");
            return false;
        }

        GameEngine.Preferences.SetText(PrefsKey + "_backup", GetText());
        save = loaded;
        Save(force: true);
        return true;
    }

    protected override void OnFrame()
    {
        if (SuppressSaves || !IsSaving())
        {
            return;
        }

        timeUntilSave -= GameEngine.Time.FrameTime;
        if (timeUntilSave <= GameTime.Tolerance)
        {
            Save(force: false);
        }
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused && !Global.PauseEventSuppressed)
        {
            SavePending();
            Flush();
        }
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
        {
            SavePending();
        }
    }

    protected override void OnQuit()
    {
        SavePending();
        Flush();
    }

    /// <summary>The blocks of a saved game's text; none when it is no saved game.</summary>
    internal static Dictionary<string, string>? TryParse(string text)
    {
        try
        {
            var blocks = JsonMapper.ToObject<Dictionary<string, string>>(text);
            return blocks?.ContainsValue(null!) == false ? blocks : null;
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    private static void Flush()
    {
        if (!DistributedPrefs.Save())
        {
            Log.Error("The disk refused the saved game; the next save tries again");
        }
    }

    private string GetText()
    {
        save["version"] = SaveVersion;
        var text = JsonMapper.ToJson(save);
        Log.Info($"Length: {text.Length}");
        return text;
    }

    private void UploadAfterAll() => SaveToGoogleDrive(force: true);

    private void Init()
    {
        Enabled = false;
        Load();
    }

    private void SavePending()
    {
        if (IsSaving())
        {
            Save(force: false);
        }
    }
}
