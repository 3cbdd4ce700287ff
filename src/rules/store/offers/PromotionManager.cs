using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Tells all kinds of offers what happens in the game, and keeps what runs in the saved game.</summary>
public sealed class PromotionManager : MonoSingleton<PromotionManager>
{
    /// <summary>The block of cars and starter packs, as short texts.</summary>
    public const string PrefsKey = "Promos";

    /// <summary>The block of the timed offers, as JSON.</summary>
    public const string OtherPrefsKey = "Promos2";

    /// <summary>Stands between ids in the saved game.</summary>
    internal const char SaveSeparator1 = '.';

    /// <summary>Stands between the tiers' lists of ids.</summary>
    internal const char SaveSeparator2 = ';';

    /// <summary>Stands between keys and values.</summary>
    private const char SaveSeperator3 = '|';

    private const int SaveVersion = 1;

    // While loading, what changes is saved once at the end: half-read offers must not replace the saved ones.
    private bool isSavingSuppressed;
    private bool anySaveRequestsWhileSuppressed;

    private List<int> pendingBossCarTiers = [];

    public PromotionManager() => (PromotedCars, StarterPacks, OneTimeOffers, LootboxOffer) = (new(Save), new(Save), new(Save), new(Save));

    public PromotedCars PromotedCars { get; }

    public StarterPacks StarterPacks { get; }

    public OneTimeOffers OneTimeOffers { get; }

    public SpecialLootboxOffer LootboxOffer { get; }

    /// <summary>The first beaten tier whose boss car waits to be presented; who is long without a network may have more of them.</summary>
    public int? PendingBossCarTier => pendingBossCarTiers.Where(IsBossCarForSale).Cast<int?>().FirstOrDefault();

    /// <summary>Whether the one free refill of a saved game was given.</summary>
    public bool FreeFuelRefillUsed { get; set; }

    /// <summary>Whether there is a pack that the player can have now.</summary>
    public bool HasAnyPack => StarterPacks.HasStarterPackActive || OneTimeOffers.GetActivatedOneTimeOffers().Count > 0;

    /// <summary>Whether screens may lead the player on to packs by themselves.</summary>
    public bool IsAnyPackOfferActive => RemoteConfig.Instance.CanShowStartingOffer && HasAnyPack;

    /// <summary>Fills the tank for nothing, once in a saved game.</summary>
    public void GiveFreeRefill()
    {
        if (!FreeFuelRefillUsed)
        {
            // Whatever ends the program in between, the gift is not lost.
            FuelTank.RefillFuel();
            MarkFreeFuelUsed();
        }
    }

    public void MarkFreeFuelUsed()
    {
        Log.Info("Marking free fuel as used");
        FreeFuelRefillUsed = true;
        Save();
    }

    public void MarkBossCarShown(int tier)
    {
        pendingBossCarTiers.Remove(tier);
        Save();
    }

    /// <summary>Fits all offers to a player who has just opened a tier.</summary>
    public void MarkTierUnlocked(int tier)
    {
        MarkBossCarPending(tier - 1);
        StarterPacks.OfferSoon();
        PromotedCars.ChooseSpecialPromotions();
        LootboxOffer.TryStartNew(SpecialLootboxOfferData.Condition.TierFinished, tier);
        Save();
    }

    public void Save()
    {
        if (isSavingSuppressed)
        {
            anySaveRequestsWhileSuppressed = true;
            return;
        }
        Dictionary<string, string> block = new()
        {
            ["version"] = GetText(SaveVersion),
            ["main"] = PromotedCars.GetMainSaveString(),
            ["date"] = PromotedCars.GetDateSaveString(),
            ["special"] = PromotedCars.GetSpecialSaveString(),
            ["boss"] = string.Join(SaveSeparator1, pendingBossCarTiers.Select(GetText)),
            ["freefuel"] = FreeFuelRefillUsed.ToBitString(),
            ["starterpacks"] = StarterPacks.GetStarterPackSaveString(),
        };
        SaveManager.Instance.SetString(PrefsKey, Helper.DictionaryToString(block, SaveSeperator3));
        SaveManager.Instance.SetString(OtherPrefsKey, GetOtherSaveString());
    }

    /// <summary>Reads the offers of the saved game; the first time and after it was replaced.</summary>
    public void Load()
    {
        isSavingSuppressed = true;
        Reset();
        var save = SaveManager.Instance;
        Load(Helper.ParseStringToDictionary(save.GetString(PrefsKey), SaveSeperator3));
        if (save.HasValue(OtherPrefsKey) && !save.TryLoadBlock(OtherPrefsKey, LoadOther))
        {
            ResetOther();
            Save();
        }
        isSavingSuppressed = false;
        if (anySaveRequestsWhileSuppressed)
        {
            anySaveRequestsWhileSuppressed = false;
            Save();
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        RaceManager.TierUnlockedEvent.Add(MarkTierUnlocked);
        RaceManager.RaceCompletedEvent.Add(RaceCompleted);
        StoreManager.ItemGrantedEvent.Add(SomePurchaseCompleted);
        CarManager.CarBoughtEvent.Add(CarBought);
        CarManager.CarDeliveredEvent.Add(CarDelivered);
        Load();
    }

    private string GetOtherSaveString()
    {
        var (usedIds, active) = OneTimeOffers.GetSave();
        return JsonMapper.ToJson(new SaveContainer
        {
            usedOneTimeOfferIds = usedIds,
            activeOneTimeOffers = active,
            activeSpecialLootboxOffer = LootboxOffer.IsSpecialLootboxOfferActive ? LootboxOffer.activeSpecialLootboxOffer : null,
        });
    }

    private static string GetText(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static bool IsBossCarForSale(int tier) =>
        GameData.instance.shopData.GetBossCar(tier) is { } item && !CarManager.Instance.IsCarOwned(item.carId);

    private void MarkBossCarPending(int beatenTier)
    {
        if (IsBossCarForSale(beatenTier))
        {
            pendingBossCarTiers = [.. pendingBossCarTiers.Union([beatenTier])];
        }
        else
        {
            Log.Warning($"No boss car for beaten tier: {beatenTier}");
        }
    }

    private void RaceCompleted(RaceData race, bool hasWon)
    {
        if (race is { Variant: RaceVariant.Boss, Tier: 1 })
        {
            StarterPacks.FirstBossRaced();
        }
        OneTimeOffers.TryStartNewStreakOneTimeOffers(CarManager.Instance.CurrentPlayerCarTier);
    }

    private void CarBought(CarData car)
    {
        PromotedCars.CarBought(car);
        if (TutorialManager.Instance.IsDone)
        {
            StarterPacks.RefreshPack();
        }
        Save();
    }

    private void CarDelivered(CarData car)
    {
        if (car.HasBlueprintPrice())
        {
            OneTimeOffers.TryStartNewBlueprintOneTimeOffer(car.id);
        }
        // What is in a box goes by the player's tier, though the dealer also sells cars of higher ones.
        LootboxOffer.TryStartNew(SpecialLootboxOfferData.Condition.CarBought, Math.Min(car.tier, RaceManager.Instance.ClampedUnlockedTier));
    }

    private void SomePurchaseCompleted(string product) => StarterPacks.RefreshPack();

    /// <summary>The offers of a new game.</summary>
    private void Reset()
    {
        pendingBossCarTiers = [];
        FreeFuelRefillUsed = false;
        PromotedCars.Reset();
        StarterPacks.Reset();
        ResetOther();
    }

    private void ResetOther()
    {
        OneTimeOffers.Load([], []);
        LootboxOffer.Load(null);
    }

    private void Load(Dictionary<string, string> save)
    {
        if (save.Count == 0)
        {
            Log.Info("No data to load");
            PromotedCars.ChooseNormalPromotions();
            PromotedCars.ChooseSpecialPromotions();
            return;
        }
        string Get(string key) => save.GetValueOrDefault(key, "");
        PromotedCars.Load(Get("main"), Get("date"), Get("special"));
        pendingBossCarTiers = [.. Get("boss").Split(SaveSeparator1).Select(Helper.ParseNullableInt).OfType<int>()];
        FreeFuelRefillUsed = Get("freefuel") == "1";
        StarterPacks.Load(Get("starterpacks"));
    }

    private void LoadOther(string loadString)
    {
        if (loadString != "")
        {
            var container = JsonMapper.ToObject<SaveContainer>(loadString)!;
            OneTimeOffers.Load(container.usedOneTimeOfferIds ?? [], container.activeOneTimeOffers!);
            LootboxOffer.Load(container.activeSpecialLootboxOffer);
        }
    }

    /// <summary>The timed offers in the saved game.</summary>
    private sealed class SaveContainer
    {
        public List<string>? usedOneTimeOfferIds;
        public List<OneTimeOfferStatus>? activeOneTimeOffers;
        public SpecialLootboxOfferStatus? activeSpecialLootboxOffer;
    }
}
