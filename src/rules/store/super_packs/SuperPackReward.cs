using System.Globalization;

namespace VortaRun.Rules;

/// <summary>One thing in a super pack beside its currency; cards show and purchases give the same.</summary>
public readonly record struct SuperPackReward(SpecialOfferRewardType Type, int Id, int Amount)
{
    /// <summary>The largest tanks that still grow, by how much they grow.</summary>
    private static readonly Dictionary<int, int> LargestTanks = new() { [5] = 15, [10] = 20 };

    /// <summary>The id as lootboxes and cars have it.</summary>
    public string TextId => Id.ToString(CultureInfo.InvariantCulture);

    public bool IsLootbox => Type is SpecialOfferRewardType.SmallChest or SpecialOfferRewardType.MidChest or SpecialOfferRewardType.BigChest;

    /// <summary>The small thing that comes on top.</summary>
    public static SuperPackReward GetExtra(SpecialOfferData pack) => new(pack.miscRewardType, pack.miscRewardId, pack.miscRewardAmount);

    /// <summary>What the pack is bought for, or its replacement when the player has no use for that.</summary>
    /// <param name="isNew">False when it is given again: that a plan now gives endless fuel doesn't change what was sold.</param>
    public static SuperPackReward GetMain(SpecialOfferData pack, bool isNew = true)
    {
        var main = new SuperPackReward(pack.mainRewardType, pack.mainRewardId, pack.mainRewardAmount);
        return main.CanAwardReward(isNew)
            ? main
            : new(pack.alternativeMainRewardType, pack.alternativeMainRewardId, pack.alternativeMainRewardAmount);
    }

    /// <summary>The pack's currency, with that of its other rewards.</summary>
    public static Reward GetCurrency(SpecialOfferData pack, SuperPackReward main) => new[] { main, GetExtra(pack) }
        .Select(reward => reward.ToPrize())
        .OfType<MoneyPrize>()
        .Aggregate(pack.currencyReward, (sum, prize) => sum + prize.Money);

    public Prize? ToPrize() => Type switch
    {
        SpecialOfferRewardType.SmallChest or SpecialOfferRewardType.MidChest or SpecialOfferRewardType.BigChest =>
            LootboxPrize.Of(TextId, Amount),
        SpecialOfferRewardType.Blueprint => DrawnPrize.OfBlueprints(GetBlueprintCars(Id), Amount),
        SpecialOfferRewardType.FuelExtension => new TankPrize(Amount) { IsBought = true },
        SpecialOfferRewardType.PowerBonus => new BoostPrize(Amount),
        SpecialOfferRewardType.Car => CarPrize.Of(TextId),
        SpecialOfferRewardType.Hard => new MoneyPrize(CurrencyType.Premium, Amount),
        SpecialOfferRewardType.Soft => new MoneyPrize(CurrencyType.Cash, Amount),
        _ => null,
    };

    /// <summary>The cars of the offered car's tier that the player could still be given.</summary>
    public List<string> GetUnownedCars() =>
        CarManager.Instance.GetCar(TextId) is { } car ? CarManager.Instance.GetUnownedCarsInTier(car.tier) : [];

    private static IEnumerable<CarData> GetBlueprintCars(int highestTier) =>
        GameData.instance.cars.Where(car => car.HasBlueprintPrice() && car.tier <= highestTier);

    private bool CanAwardReward(bool isNew) => Type switch
    {
        SpecialOfferRewardType.Car => GetUnownedCars().Count > 0,
        SpecialOfferRewardType.FuelExtension =>
            !PlayerData.UnlimitedFuel
            && !(isNew && PlayerData.isSubscriptionActive)
            && LargestTanks.TryGetValue(Amount, out var largest)
            && PlayerData.MaxFuel <= largest,
        _ => true,
    };
}
