namespace VortaRun.Rules;

/// <summary>The player as the starter packs see them: progress, garage, spending and fuel.</summary>
internal sealed class StarterPackCustomer(PlayerCar? bestCar)
{
    private readonly int tier = RaceManager.Instance.ClampedUnlockedTier;
    private readonly int goodSubParts = bestCar?.GetSubPartsCountForRarities(SubPartRarity.Rare, SubPartRarity.Epic) ?? 0;

    public static bool IsUnlimitedFuelSold => RemoteConfig.Instance.UnlimitedFuelEnabled && !RemoteConfig.Instance.SubscriptionEnabled;

    private static CarManager Cars => CarManager.Instance;

    public bool IsEligibleFor(StarterPackData pack) =>
        HasSpentEnoughFor(pack) && FitsGarage(pack) && FitsTier(pack) && HasUseFor(pack) && FitsSubParts(pack);

    /// <summary>Whether the player lacks what a pack gives once.</summary>
    public static bool HasUseFor(StarterPackData pack) => CanUseFuelOf(pack) && !Cars.IsCarOwned(pack.carId);

    private static bool HasSpentEnoughFor(StarterPackData pack) =>
        pack.needsCashSpent == (StoreManager.totalPurchasedCost >= pack.needsCashSpentMoreThanAmount);

    private static bool FitsGarage(StarterPackData pack) => pack.needsCarFromCurrentTier == Cars.GetPlayerCarCountForTier(pack.tier) > 0;

    /// <summary>A pack of a higher tier is for those who own that tier's marker car.</summary>
    private bool FitsTier(StarterPackData pack) => pack.tier == tier || (pack.tier > tier && Cars.IsCarOwned($"7{pack.tier}"));

    private static bool CanUseFuelOf(StarterPackData pack) =>
        !pack.hasUnlimitedFuel || (IsUnlimitedFuelSold && !PlayerData.UnlimitedFuel && !PlayerData.isSubscriptionActive);

    /// <summary>A pack that "needs" sub parts is for those who have few of them.</summary>
    private bool FitsSubParts(StarterPackData pack) => pack.needsSubPartsInstalled != goodSubParts > pack.subPartsLimit;
}
