using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The player's wallet and progress; every operation that changes them saves them.</summary>
public static class PlayerData
{
    /// <summary>The name of a player who has not chosen one.</summary>
    public const string DefaultName = "Player";

    /// <summary>The player's values changed, and what shows them should look again.</summary>
    public static readonly GameEvent ChangedEvent = new();

    /// <summary>The player was given an amount above zero of one currency.</summary>
    public static readonly GameEvent<CurrencyType, int> CurrencyAddedEvent = new();

    /// <summary>The block of the saved game that holds the main values.</summary>
    internal const string MainBlock = "player";

    private const string UnsupportedCurrency = "[PlayerData] Currency unsupported: ";

    private static readonly PerRun<SavedPlayer> SavedValues = new(() => new SavedPlayer());
    private static readonly PerRun<DevicePlayer> DeviceValues = new(() => new DevicePlayer());
    private static readonly PerRun<int> Shortfall = new(() => 0);

    public static ref string Name => ref Saved.Name;

    /// <summary>The id under which the backend knows the player; whoever has it can act as the player.</summary>
    public static ref string PlayfabCustomId => ref Saved.PlayfabCustomId;

    /// <summary>When the player first played, as the clock on the wall showed it.</summary>
    public static ref DateTime FirstSession => ref Saved.FirstSession;

    public static ref bool ReceivedRewardForFacebook => ref Saved.ReceivedRewardForFacebook;

    /// <summary>What the player has earned and spent in all.</summary>
    public static BossStatistics BossStatistics => Saved.Boss;

    /// <summary>Whether a subscription runs; <see cref="Subscription"/> starts and ends it.</summary>
    public static ref bool isSubscriptionActive => ref Subscription.isSubscriptionActive;

    public static ref bool UnlimitedFuel => ref FuelTank.UnlimitedFuel;

    public static int MaxFuel => FuelTank.MaxFuel;

    /// <summary>What is in the <see cref="FuelTank"/>.</summary>
    public static int Fuel
    {
        get => FuelTank.Fuel;
        set => FuelTank.Fuel = value;
    }

    public static ref int Cash => ref Saved.Cash;

    public static ref int PremiumCurrency => ref Saved.PremiumCurrency;

    public static ref int VersusCurrency => ref Saved.VersusCurrency;

    /// <summary>What the last price looked at asked more than the player had.</summary>
    public static ref int LastAmount => ref Shortfall.Value;

    public static ref int Level => ref Saved.Level;

    /// <summary>The experience gathered since the last level was awarded.</summary>
    public static ref int Xp => ref Saved.Xp;

    /// <summary>How much of the way to the next level is done; never quite 1.</summary>
    public static float LevelProgress => Math.Clamp((float)Xp / NextLevelXP(), 0, 0.99f);

    public static ref Inventory inventory => ref Saved.Inventory;

    internal static ref SavedPlayer Saved => ref SavedValues.Value;

    internal static DevicePlayer Device => DeviceValues.Value;

    private static SaveManager Blocks => SaveManager.Instance;

    public static void SetName(string name)
    {
        Name = name;
        Save();
    }

    public static void SetPlayfabCustomId(string id)
    {
        PlayfabCustomId = id;
        Save();
    }

    public static void SetReceivedFacebookReward(bool received)
    {
        ReceivedRewardForFacebook = received;
        Save();
    }

    public static void AddFuel(int amount, bool allowOverflow) => FuelTank.AddFuel(amount, allowOverflow);

    public static void RefillFuel() => FuelTank.RefillFuel();

    public static bool TrySpendingFuel(int amount, bool refresh) => FuelTank.TrySpendingFuel(amount, refresh);

    public static bool TrySpendingFuel(RaceData raceData, bool refresh) => FuelTank.TrySpendingFuel(raceData, refresh);

    public static void Refresh() => ChangedEvent.Fire();

    public static string GetTag(string subtag) => $"[PlayerData/{subtag}] ";

    public static int GetCurrencyAmount(CurrencyType type) =>
        type.Choose(Cash, PremiumCurrency, VersusCurrency, UnsupportedCurrency);

    public static void SetCurrencyAmount(CurrencyType type, int amount)
    {
        switch (type)
        {
            case CurrencyType.Cash:
                Cash = amount;
                break;
            case CurrencyType.Premium:
                PremiumCurrency = amount;
                break;
            case CurrencyType.Versus:
                VersusCurrency = amount;
                break;
            default:
                Log.Error(UnsupportedCurrency + type);
                break;
        }
    }

    public static void ChangeCurrencyAmount(CurrencyType type, int amountDelta)
    {
        if (amountDelta != 0)
        {
            SetCurrencyAmount(type, Saturating.Add(GetCurrencyAmount(type), amountDelta));
        }
    }

    public static bool CanSpendCurrency(CurrencyType type, int amount)
    {
        var balance = GetCurrencyAmount(type);
        LastAmount = amount - balance;
        return balance >= amount;
    }

    /// <summary>
    /// Pays an amount; when the player has too little, nothing changes but <see cref="LastAmount"/>. An amount below zero asks nothing.
    /// </summary>
    public static bool TrySpendingCurrency(CurrencyType type, int amount)
    {
        amount = Math.Max(0, amount);
        if (!CanSpendCurrency(type, amount))
        {
            return false;
        }

        ChangeCurrencyAmount(type, -amount);
        BossStatistics.SubBossDif(type, amount);
        Save();
        ChangedEvent.Fire();
        return true;
    }

    public static void AddCurrency(CurrencyType type, int amount, bool refresh)
    {
        ChangeCurrencyAmount(type, amount);
        BossStatistics.AddBossDiff(Reward.WithCurrency(type, amount));
        Save();
        TellAdded(type, amount);
        if (refresh)
        {
            ChangedEvent.Fire();
        }
    }

    /// <summary>Gives a reward; what was bought for money doesn't count as earned.</summary>
    public static void AddReward(Reward reward, bool isIap, bool refresh)
    {
        Log.Info($"Rewarding: {reward}");
        Cash = Saturating.Add(Cash, reward.Cash);
        PremiumCurrency = Saturating.Add(PremiumCurrency, reward.PremiumCurrency);
        VersusCurrency = Saturating.Add(VersusCurrency, reward.VersusCurrency);
        Xp = Saturating.Add(Xp, reward.Xp);
        if (!isIap)
        {
            BossStatistics.AddBossDiff(reward);
        }

        Save();
        TellAdded(CurrencyType.Cash, reward.Cash);
        TellAdded(CurrencyType.Premium, reward.PremiumCurrency);
        TellAdded(CurrencyType.Versus, reward.VersusCurrency);
        if (refresh)
        {
            ChangedEvent.Fire();
        }
    }

    public static bool CanSpendResources(Price price)
    {
        if (price.HasAnyPrice())
        {
            CurrencyType first = price.GetDistinctCurrencyType();
            LastAmount = price.GetCurrency(first) - GetCurrencyAmount(first);
        }

        return Cash >= price.Cash && PremiumCurrency >= price.PremiumCurrency && VersusCurrency >= price.VersusCurrency;
    }

    public static bool TrySpendingResources(Price price)
    {
        Log.Info($"Trying to spend: {price.Cash}|{price.PremiumCurrency}|{price.VersusCurrency}"
            + $"  against: {Cash}|{PremiumCurrency}|{VersusCurrency}");
        if (!CanSpendResources(price))
        {
            return false;
        }

        price = new Price(Math.Max(0, price.Cash), Math.Max(0, price.PremiumCurrency), Math.Max(0, price.VersusCurrency));
        Cash -= price.Cash;
        PremiumCurrency -= price.PremiumCurrency;
        VersusCurrency -= price.VersusCurrency;
        BossStatistics.SubBossDif(price);
        Save();
        ChangedEvent.Fire();
        return true;
    }

    public static void AddExp(int amount)
    {
        Xp = Saturating.Add(Xp, amount);
        Save();
        ChangedEvent.Fire();
    }

    /// <summary>Takes everything that the player has, for tests.</summary>
    public static void DebugClear()
    {
        (Cash, PremiumCurrency, VersusCurrency) = (0, 0, 0);
        UnlimitedFuel = false;
        Fuel = 0;
        isSubscriptionActive = false;
        Subscription.SubscritpionType = SubscriptionType.NONE;
        inventory.Clear();
        ChangedEvent.Fire();
        Save();
    }

    /// <summary>Fills the wallet for tests; nothing is saved.</summary>
    public static void DebugSet(int cash, int premium)
    {
        (Cash, PremiumCurrency) = (cash, premium);
        ChangedEvent.Fire();
    }

    public static int NextLevelXP() => Math.Max(1, GameData.instance.GetLevelData(Level).xpToNextLevel);

    public static bool IsLevelPending() => Xp >= NextLevelXP();

    /// <summary>
    /// Raises the level by one, pays for the level left and gives its entry; nothing when the experience doesn't suffice.
    /// </summary>
    public static PlayerLevelData? AwardLevel()
    {
        if (!IsLevelPending())
        {
            Log.Info("Trying to award level with insufficient xp");
            return null;
        }

        PlayerLevelData left = GameData.instance.GetLevelData(Level);
        Xp -= NextLevelXP();
        Level++;
        if (left.refillFuel)
        {
            RefillFuel();
        }

        AddCurrency(CurrencyType.Premium, left.reward, refresh: true);
        return left;
    }

    public static bool HasItem(string id, int quantity) => inventory.HasItem(id, quantity);

    public static int GetItemQuantity(string id) => inventory.GetItemQuantity(id);

    public static Item[] GetItems(Predicate<Item> condition) => inventory.GetItems(condition);

    public static Item[] GetAllItems() => inventory.GetItems();

    public static void AddItem(string? id, int quantity)
    {
        if (string.IsNullOrEmpty(id))
        {
            Log.Error("Attempting to add item with empty id, ignoring");
            return;
        }

        inventory.AddItem(id, quantity);
        Save();
    }

    public static void AddItems(Item[] items)
    {
        foreach (Item item in items)
        {
            inventory.AddItem(item.id, item.quantity);
        }

        Save();
    }

    public static bool TryRemoveItem(string id, int quantity)
    {
        if (!inventory.TryRemoveItem(id, quantity))
        {
            return false;
        }

        Save();
        return true;
    }

    /// <summary>Takes all of the items or none. Each id may be listed once: the stock is checked entry by entry.</summary>
    public static bool TryRemoveItems(Item[] items)
    {
        var hasAll = Array.TrueForAll(items, item => HasItem(item.id, item.quantity));
        foreach (Item item in hasAll ? items : [])
        {
            if (!inventory.TryRemoveItem(item.id, item.quantity))
            {
                Log.Error($"Not able to remove item after confirming it's available: {item.id} x {item.quantity}");
            }
        }

        if (items.Length > 0)
        {
            Save();
        }

        return hasAll;
    }

    public static bool HasAnythingToLoad() => Blocks.HasValue(MainBlock);

    /// <summary>Reads the player out of a saved game that replaced the present one.</summary>
    public static void Reload()
    {
        Saved = new SavedPlayer();
        Load();
    }

    public static void Load()
    {
        var saved = Blocks.GetString(MainBlock);
        var isNew = string.IsNullOrEmpty(saved);
        Device.Load(isNew);
        if (isNew)
        {
            Log.Info(GetTag("Load") + "No data");
            Reset();
            return;
        }

        Log.Info($"{GetTag("Load")}Loading from: {saved}");
        var version = SavedPlayer.Version;
        if (!Blocks.TryLoadBlock(MainBlock, text => version = Saved.ReadText(text)))
        {
            Reset();
        }

        UpdateSaveFromVersion(version);
        Saved.LoadBlocks();
        Log.Info($"{GetTag("Load")}Load OK, version: {version}");
    }

    public static void Save()
    {
        var text = GetSaveString();
        Log.Info($"{GetTag("Save")}Saving: {text}");
        Blocks.SetString(MainBlock, text);
        Saved.SaveBlocks();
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
        BossStatistics.AddBossDiff(new Reward(Cash, PremiumCurrency, VersusCurrency, 0));
        Device.ResetOffers();
        Fuel = MaxFuel;
    }

    private static void TellAdded(CurrencyType type, int amount)
    {
        if (amount > 0)
        {
            CurrencyAddedEvent.Fire(type, amount);
        }
    }

    private static void UpdateSaveFromVersion(int version)
    {
        if (version == SavedPlayer.Version)
        {
            return;
        }

        Log.Info($"{GetTag("Update")}Updating save, version {version} => {SavedPlayer.Version}");
        if (version <= 1)
        {
            Log.Info(GetTag("Update") + "Adding versus currency");
            VersusCurrency = Saturating.Add(VersusCurrency, GameData.instance.startingCurrency.versusAmount);
        }
    }

    /// <summary>The saved form of the first session's date.</summary>
    public sealed class SaveContainer
    {
        [JsonAlias("ts")]
        public DateTime firstSessionDate;
    }
}
