using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The saved game: one named text block for each manager. They travel together, and reach the disk with all other preferences.</summary>
public sealed class SaveManager : Component
{
    /// <summary>The preference that holds the saved game.</summary>
    public const string PrefsKey = "Main";

    private const string SaveVersion = "1";

    private static readonly PerRun<SaveManager?> Live = new(() => null);

    private Dictionary<string, string> save = [];
    private bool hasChanges;
    private bool hasPlayed;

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
        get => GameEngine.Preferences.IsHeld;
        set => GameEngine.Preferences.IsHeld = value;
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

    /// <summary>The saved game as it is now.</summary>
    public GameCopy Copy
    {
        get
        {
            HandOver();
            return new GameCopy(GameEngine.Preferences.GetText(PrefsKey), new(save), DistributedPrefs.PlayedAt);
        }
    }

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
        // Nobody plays while the game starts: what changes then is the calendar's doing.
        hasPlayed |= !SuppressSaves && GameCopy.IsPlayed(key, save.GetValueOrDefault(key), data);
        save[key] = data;
        hasChanges = true;
        GameEngine.Preferences.NoteChange();
    }

    /// <summary>Lets the calendar change the game, perhaps while nobody is there: that counts as little as what a start changes.</summary>
    public void ChangeUnplayed(Action change)
    {
        var hadPlayed = hasPlayed;
        change();
        hasPlayed = hadPlayed;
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
            NoteLoss();
            return false;
        }
    }

    /// <summary>Reads the saved game again.</summary>
    public void Load()
    {
        HandOver();
        var text = DistributedPrefs.GetString(PrefsKey);
        if (text == "")
        {
            Log.Info("No save");
            CloudHistory.ExpectCopy();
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
            NoteLoss();
            save = [];
        }
    }

    /// <summary>Writes the saved game now, even if nothing has changed.</summary>
    public void ForceSave()
    {
        hasChanges = true;
        GameEngine.Preferences.Flush();
    }

    /// <summary>Writes the saved game here and to the player's account, and tells what became of the latter.</summary>
    public void SaveToGoogleDrive(bool force, UploadReason reason = UploadReason.Unasked, Action<UploadOutcome>? finished = null)
    {
        if (hasChanges || force)
        {
            hasChanges = true;
            GameServices.SaveSnapshot(Copy, reason, finished);
            Log.Warning("Saved to google drive");
        }
    }

    /// <summary>Only notes the wish: the account's saved game arrives by itself after signing in.</summary>
    public void LoadFromGoogle() => Log.Info("SaveManager : LoadFromGoogle()");

    /// <summary>Writes nothing: all that there is to look at lies in the preferences' own file.</summary>
    public void SavePrefsDebugFiles()
    {
    }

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

        DistributedPrefs.PrepareReplacement(GetText());
        save = loaded;
        hasPlayed = true;
        ForceSave();
        return true;
    }

    protected override void OnDestroyed() => GameEngine.Preferences.Writing.Remove(HandOver);

    /// <summary>The blocks of a saved game's text; none when it is no saved game.</summary>
    internal static Dictionary<string, string>? TryParse(string text)
    {
        try
        {
            var blocks = JsonMapper.ToObject<Dictionary<string, string?>>(text);
            // An empty block is a missing one; it costs nothing but itself.
            return blocks?.Where(block => block.Value != null).ToDictionary(block => block.Key, block => block.Value!);
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    private string GetText()
    {
        save["version"] = SaveVersion;
        var text = JsonMapper.ToJson(save);
        Log.Info($"Length: {text.Length}");
        return text;
    }

    private void Init()
    {
        GameEngine.Preferences.Writing.Add(HandOver);
        Object.AddComponent<SavingNews>();
        Load();
    }

    private static void NoteLoss()
    {
        CloudHistory.ExpectCopy();
        SavingNews.TellLoss();
    }

    /// <summary>Puts the blocks among the preferences, with which they are written.</summary>
    private void HandOver()
    {
        if (hasChanges)
        {
            Log.Info("Saving");
            hasChanges = false;
            GameEngine.Preferences.SetText(PrefsKey, GetText());
        }

        if (hasPlayed)
        {
            hasPlayed = false;
            DistributedPrefs.PlayedAt = GameEngine.Clock.LocalNow;
            CloudHistory.NotePlayed();
        }
    }
}
