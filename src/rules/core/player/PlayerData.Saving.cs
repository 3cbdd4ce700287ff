/*
 * Moves the player between memory and the named blocks of SaveManager. Save writes the main text
 * first and then side blocks for name, items, statistics and the like; Load reads the main text,
 * falls back to Reset when there is none or it can't be read, and then fills in the side blocks
 * one by one. Everything passes through Saved, which Reset replaces as a whole, so whatever is to
 * survive must be loaded after it. Reset itself writes nothing.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;
using ZLT.Json;

namespace VortaRun.Game.Core;

public static partial class PlayerData
{
    private const string MainBlock = "player";
    private const string FirstSessionBlock = "first_session";
    private const string BossBlock = "boss_differences";

    private static SaveManager Blocks => SaveManager.Instance;

    public static bool HasAnythingToLoad() => Blocks.HasValue(MainBlock);

    /// <summary>Reads the player out of a saved game that replaced the present one.</summary>
    public static void Reload()
    {
        // An empty or damaged side block leaves the value in memory as it is. Without a fresh
        // SavedPlayer, a saved game lacking, say, "playerinv" would keep the items of the game it
        // replaced.
        Saved = new SavedPlayer();
        Load();
    }

    public static void Load()
    {
        // No main text means a new player: the side blocks aren't read either.
        if (string.IsNullOrEmpty(Blocks.GetString(MainBlock)))
        {
            Log.Info(GetTag("Load") + "No data");
            Reset();
            return;
        }

        // Keeps the current version if the main block can't be read. Reset then gives the starting
        // versus currency, and UpdateSaveFromVersion, seeing no older version, doesn't add it a
        // second time.
        var version = SavedPlayer.Version;
        if (!Blocks.TryLoadBlock(MainBlock, text => version = Saved.ReadText(text)))
        {
            Reset();
        }

        // Must follow the Reset above, which would wipe these values. A damaged main block thus
        // costs the wallet and level, but not the name or the items.
        LoadTexts();
        UpdateSaveFromVersion(version);
        // Throwing on null stops the assignment, so the inventory held so far stays.
        LoadRecord("playerinv", text => inventory = Inventory.FromJson(text) ?? throw new FormatException("No inventory"));
        LoadRecord("iap_ret", text => IapRetStats = JsonMapper.ToObject<IapRetStat>(text) ?? new IapRetStat());
        LoadBossDifferenceStats();
        LoadFirstSessionDate();
        Device.Load();
        Log.Info($"{GetTag("Load")}Load OK, version: {version}");
    }

    public static void Save()
    {
        var text = GetSaveString();
        Log.Info($"{GetTag("Save")}Saving: {text}");
        Blocks.SetString(MainBlock, text);
        Blocks.SetString("playerlevel", Level.ToString(CultureInfo.InvariantCulture));
        Blocks.SetString("playername", Name);
        Blocks.SetString("pf_id", PlayfabCustomId);
        Blocks.SetString("playerinv", inventory.ToJson());
        SaveFirstSessionDate();
        Blocks.SetString("ab_test_variant", AbTestVar);
        SaveBossDifferenceStats();
        Blocks.SetString("starter_iap_key", StarterIapVar);
        Blocks.SetString("starter_iap_decal_key", StarterIapDecal);
        Blocks.SetString("iap_ret", JsonMapper.ToJson(IapRetStats));
        Device.Save();
    }

    public static string GetSaveString() => Saved.ToText(Fuel);

    /// <summary>Gives the values of a new player, without saving them.</summary>
    public static void Reset()
    {
        StartingCurrencyData start = GameData.instance.startingCurrency;
        Saved = new SavedPlayer
        {
            Cash = start.cashAmount,
            PremiumCurrency = start.premiumAmount,
            VersusCurrency = start.versusAmount,
            Level = 1,
            FirstSession = GameEngine.Clock.LocalNow,
        };
        // The starting money goes into the statistics as earned. Cash and the others read from
        // Saved, so the new SavedPlayer must be in place first.
        AddBossDiff(new Reward(Cash, PremiumCurrency, VersusCurrency, 0));
        Device.ResetOffers();
        Fuel = MaxFuel;
    }

    private static void UpdateSaveFromVersion(int version)
    {
        if (version == SavedPlayer.Version)
        {
            return;
        }

        Log.Info($"{GetTag("Update")}Updating save, version {version} => {SavedPlayer.Version}");
        // Saves of version 1 or lower get the starting versus amount on top of what was read: 0
        // read and 50 to start with gives 50.
        if (version <= 1)
        {
            Log.Info(GetTag("Update") + "Adding versus currency");
            VersusCurrency = Saturating.Add(VersusCurrency, GameData.instance.startingCurrency.versusAmount);
        }
    }

    private static void LoadFirstSessionDate()
    {
        DateTime? date = null;
        LoadRecord(FirstSessionBlock, text => date = JsonMapper.ToObject<SaveContainer>(text)?.firstSessionDate);
        FirstSession = date ?? GameEngine.Clock.LocalNow;
        // Writes a date that had to be made up at once, or each later load would take a newer one.
        // Only this block is written: a full Save would store Device before Load has read it.
        if (date == null)
        {
            SaveFirstSessionDate();
        }
    }

    private static void SaveFirstSessionDate() =>
        Blocks.SetString(FirstSessionBlock, JsonMapper.ToJson(new SaveContainer { firstSessionDate = FirstSession }));

    /// <summary>
    /// Text that Parse can't turn into statistics leaves the present ones in place.
    /// </summary>
    private static void LoadBossDifferenceStats() =>
        LoadRecord(BossBlock, text => Saved.Boss = BossStatistics.Parse(text) ?? Saved.Boss);

    private static void SaveBossDifferenceStats() => Blocks.SetString(BossBlock, Saved.Boss.ToString());

    private static void LoadTexts()
    {
        Name = GetText("playername") is { Length: > 0 } name ? name : DefaultName;
        PlayfabCustomId = GetText("pf_id");
        AbTestVar = GetText("ab_test_variant");
        StarterIapVar = GetText("starter_iap_key");
        StarterIapDecal = GetText("starter_iap_decal_key");

        static string GetText(string key) => Blocks.GetString(key) ?? "";
    }

    /// <summary>Reads a block unless it is empty; each on its own, so that a damaged one costs nothing else.</summary>
    private static void LoadRecord(string key, Action<string> load) => Blocks.TryLoadBlock(key, text =>
    {
        if (text.Length > 0)
        {
            load(text);
        }
    });
}
