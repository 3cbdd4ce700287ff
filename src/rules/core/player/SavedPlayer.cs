using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The player's values that travel with the saved game.</summary>
internal sealed class SavedPlayer
{
    /// <summary>The version of the text that <see cref="ToText"/> writes.</summary>
    public const int Version = 2;

    /// <summary>The block of the reward calendar that the player bought.</summary>
    public const string CalendarBlock = "iap_ret";

    private const char FieldSeparator = '.';
    private const int OldestFieldCount = 9;
    private const string LaterCalendarsBlock = "iap_ret_later";
    private const string FirstSessionBlock = "first_session";
    private const string BossBlock = "boss_differences";
    private const string PackTankBlock = "tank_from_packs";

    /// <summary>The fields of the main text that change without the player: the fuel, and what the store says of VIP.</summary>
    private static readonly Field[] PassingFields = [Field.PremiumMode, Field.Fuel, Field.IsSubscriptionActive, Field.SubscriptionType];

    public int Cash;
    public int PremiumCurrency;
    public int VersusCurrency;
    public int Level;
    public int Xp;
    public int MechanicRaces;
    public bool PremiumMode;
    public bool FuelTankExtension;
    public bool UnlimitedFuel;

    /// <summary>What packs have added to the tank. Older games added it to the device's own tank, where it stays.</summary>
    public int TankFromPacks;

    public bool ReceivedRewardForFacebook;
    public bool IsSubscriptionActive;
    public bool IsStarterIapBought;
    public SubscriptionType SubscriptionType;

    public string Name = "";
    public string PlayfabCustomId = "";
    public string AbTestVar = "";
    public string StarterIapVar = "";
    public string StarterIapDecal = "";
    public DateTime FirstSession;
    public IapRetStat IapRetStats = new();

    /// <summary>The reward calendars that were bought after it.</summary>
    public List<IapRetStat> LaterIapRetStats = [];

    public Inventory Inventory = new();
    public BossStatistics Boss = new();

    /// <summary>The fields of the main text, in the order in which <see cref="ToText"/> writes them.</summary>
    private enum Field
    {
        Version, Cash, PremiumCurrency, Level, Xp, PremiumMode, FuelTankExtension, Fuel, MechanicRaces, UnlimitedFuel,
        VersusCurrency, ReceivedRewardForFacebook, IsSubscriptionActive, IsStarterIapBought, SubscriptionType,
    }

    private static SaveManager Blocks => SaveManager.Instance;

    /// <summary>The main text without what changes though nobody plays.</summary>
    public static string GetPlayedPart(string text) =>
        string.Join(FieldSeparator, text.Split(FieldSeparator).Where((_, index) => !PassingFields.Contains((Field)index)));

    /// <summary>Reads what has a block of its own beside the main text.</summary>
    public void LoadBlocks()
    {
        Name = GetText("playername") is { Length: > 0 } name ? name : PlayerData.DefaultName;
        PlayfabCustomId = GetText("pf_id");
        AbTestVar = GetText("ab_test_variant");
        StarterIapVar = GetText("starter_iap_key");
        StarterIapDecal = GetText("starter_iap_decal_key");
        LoadRecord("playerinv", text => Inventory = Inventory.FromJson(text) ?? throw new FormatException("No inventory"));
        LoadRecord(CalendarBlock, text => IapRetStats = JsonMapper.ToObject<IapRetStat>(text) ?? new IapRetStat());
        LoadRecord(LaterCalendarsBlock, text => LaterIapRetStats = JsonMapper.ToObject<List<IapRetStat>>(text)?.FindAll(calendar => calendar != null) ?? []);
        LoadRecord(BossBlock, text => Boss = BossStatistics.Parse(text) ?? Boss);
        LoadRecord(PackTankBlock, text => TankFromPacks = int.Parse(text, CultureInfo.InvariantCulture));
        LoadFirstSessionDate();

        static string GetText(string key) => Blocks.GetString(key) ?? "";
    }

    public void SaveBlocks()
    {
        Blocks.SetString("playerlevel", Level.ToString(CultureInfo.InvariantCulture));
        Blocks.SetString("playername", Name);
        Blocks.SetString("pf_id", PlayfabCustomId);
        Blocks.SetString("playerinv", Inventory.ToJson());
        SaveFirstSessionDate();
        Blocks.SetString("ab_test_variant", AbTestVar);
        Blocks.SetString(BossBlock, Boss.ToString());
        Blocks.SetString("starter_iap_key", StarterIapVar);
        Blocks.SetString("starter_iap_decal_key", StarterIapDecal);
        Blocks.SetString(PackTankBlock, TankFromPacks.ToString(CultureInfo.InvariantCulture));
        Blocks.SetString(CalendarBlock, JsonMapper.ToJson(IapRetStats));
        Blocks.SetString(LaterCalendarsBlock, LaterIapRetStats.Count == 0 ? "" : JsonMapper.ToJson(LaterIapRetStats));
    }

    /// <summary>The main values as one text. The fuel is only a copy for readers of whole saved games.</summary>
    public string ToText(int fuel)
    {
        int[] fields =
        [
            Version,
            Cash, PremiumCurrency,
            Level, Xp,
            PremiumMode.ToBit(),
            FuelTankExtension.ToBit(), fuel,
            MechanicRaces,
            UnlimitedFuel.ToBit(),
            VersusCurrency,
            ReceivedRewardForFacebook.ToBit(),
            IsSubscriptionActive.ToBit(), IsStarterIapBought.ToBit(), (int)SubscriptionType,
        ];
        return Helper.IntArrayToString(fields, FieldSeparator);
    }

    /// <summary>Takes over the values of a text of any version and gives that version; what an old text lacks stays.</summary>
    public int ReadText(string text)
    {
        var fields = Helper.ParseStringToIntArray(text, FieldSeparator);
        if (fields.Length < OldestFieldCount)
        {
            throw new FormatException($"{fields.Length} fields are too few");
        }

        Cash = Get(Field.Cash, Cash);
        PremiumCurrency = Get(Field.PremiumCurrency, PremiumCurrency);
        Level = Get(Field.Level, Level);
        Xp = Get(Field.Xp, Xp);
        PremiumMode = GetFlag(Field.PremiumMode, PremiumMode);
        FuelTankExtension = GetFlag(Field.FuelTankExtension, FuelTankExtension);
        MechanicRaces = Get(Field.MechanicRaces, MechanicRaces);
        UnlimitedFuel = GetFlag(Field.UnlimitedFuel, UnlimitedFuel);
        VersusCurrency = Get(Field.VersusCurrency, VersusCurrency);
        ReceivedRewardForFacebook = GetFlag(Field.ReceivedRewardForFacebook, ReceivedRewardForFacebook);
        IsSubscriptionActive = GetFlag(Field.IsSubscriptionActive, IsSubscriptionActive);
        IsStarterIapBought = GetFlag(Field.IsStarterIapBought, IsStarterIapBought);
        SubscriptionType = ReadSubscription(Get(Field.SubscriptionType, 0));
        return fields[0];

        int Get(Field field, int missing) => (int)field < fields.Length ? fields[(int)field] : missing;

        bool GetFlag(Field field, bool missing) => Get(field, missing.ToBit()) == 1;
    }

    /// <summary>
    /// Before there were several kinds, every subscription was a weekly one; later games counted the kinds of a second set of
    /// products on from those of the first.
    /// </summary>
    private SubscriptionType ReadSubscription(int kind) =>
        kind > 0 ? (SubscriptionType)(((kind - 1) % (int)SubscriptionType.QUARTERLY) + 1)
        : IsSubscriptionActive ? SubscriptionType.WEEKLY
        : SubscriptionType.NONE;

    /// <summary>Reads a block unless it is empty; each on its own, so that a damaged one costs nothing else.</summary>
    private static void LoadRecord(string key, Action<string> load) => Blocks.TryLoadBlock(key, text =>
    {
        if (text.Length > 0)
        {
            load(text);
        }
    });

    private void LoadFirstSessionDate()
    {
        DateTime? date = null;
        LoadRecord(FirstSessionBlock, text => date = JsonMapper.ToObject<PlayerData.SaveContainer>(text)?.firstSessionDate);
        FirstSession = date ?? GameEngine.Clock.LocalNow;
        if (date == null)
        {
            SaveFirstSessionDate();
        }
    }

    private void SaveFirstSessionDate() => Blocks.SetString(
        FirstSessionBlock, JsonMapper.ToJson(new PlayerData.SaveContainer { firstSessionDate = FirstSession }));
}
