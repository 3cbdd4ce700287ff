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
    public static SuperPackReward GetMain(SpecialOfferData pack)
    {
        var main = new SuperPackReward(pack.mainRewardType, pack.mainRewardId, pack.mainRewardAmount);
        return main.CanAwardReward()
            ? main
            : new(pack.alternativeMainRewardType, pack.alternativeMainRewardId, pack.alternativeMainRewardAmount);
    }

    /// <summary>The pack's currency, with the gold that is its main reward.</summary>
    public static Reward GetCurrency(SpecialOfferData pack, SuperPackReward main) => main.Type == SpecialOfferRewardType.Hard
        ? pack.currencyReward + Reward.WithPremium(main.Amount)
        : pack.currencyReward;

    /// <summary>The cars of the offered car's tier that the player could still be given.</summary>
    public List<string> GetUnownedCars() =>
        CarManager.Instance.GetCar(TextId) is { } car ? CarManager.Instance.GetUnownedCarsInTier(car.tier) : [];

    private bool CanAwardReward() => Type switch
    {
        SpecialOfferRewardType.Car => GetUnownedCars().Count > 0,
        SpecialOfferRewardType.FuelExtension =>
            !PlayerData.UnlimitedFuel
            && !PlayerData.isSubscriptionActive
            && LargestTanks.TryGetValue(Amount, out var largest)
            && PlayerData.MaxFuel <= largest,
        _ => true,
    };
}
