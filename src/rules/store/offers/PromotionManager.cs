using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Store;

/// <summary>Decides which offer the player sees when, and keeps what runs in the saved game.</summary>
public sealed partial class PromotionManager : MonoSingleton<PromotionManager>
{
    private const int MenusUntilStarterPack = 2;

    /// <summary>The beaten tier whose boss car waits to be presented.</summary>
    public int? pendingBossCarTier;

    /// <summary>Whether the one free refill of a saved game was given.</summary>
    public bool FreeFuelRefillUsed { get; set; }

    private static ShopData Shop => GameData.instance.shopData;

    private static DateTime Now => GameEngine.Clock.LocalNow;

    public void MarkFreeFuelUsed()
    {
        Log.Info("Marking free fuel as used");
        FreeFuelRefillUsed = true;
        Save();
    }

    public bool IsBossCarAvailableForTier(int tier) => Shop.GetBossCar(tier) != null;

    public void MarkBossCarShown()
    {
        pendingBossCarTier = null;
        Save();
    }

    /// <summary>Fits all offers to a player who has just opened a tier.</summary>
    public void MarkTierUnlocked(int tier)
    {
        MarkBossCarPending(tier - 1);
        if (HasStarterPackActive)
        {
            GetNewStarterPack(refreshTime: true, bypassNew: true);
        }
        starterPackPromptCounter = MenusUntilStarterPack;
        ChooseSpecialPromotions();
        TryStartNewTierSpecialLootboxOffer(tier);
        Save();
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

    private void MarkBossCarPending(int beatenTier)
    {
        if (IsBossCarAvailableForTier(beatenTier))
        {
            pendingBossCarTier = beatenTier;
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
            FirstBossRaced();
        }
        TryStartNewStreakOneTimeOffers(Cars.CurrentPlayerCarTier);
    }

    private void CarDelivered(CarData car)
    {
        if (car.HasBlueprintPrice())
        {
            TryStartNewBlueprintOneTimeOffer(car.id);
        }
        TryStartNewCarSpecialLootboxOffer(car.tier);
    }

    private void SomePurchaseCompleted(string product, int amount) => RefreshPack();
}
