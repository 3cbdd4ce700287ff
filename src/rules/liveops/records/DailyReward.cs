namespace VortaRun.Rules;

/// <summary>What a daily login reward is.</summary>
public enum DailyRewardType
{
    CurrencyCash = 0,
    CurrencyPremium = 1,
    CurrencyVersus = 2,
    SubPart = 3,
    Blueprint = 4,
    Lootbox = 5,
    Car = 6,
}

/// <summary>The login reward of one day.</summary>
public sealed class DailyReward
{
    public DailyRewardType type;

    /// <summary>The rarity number of a sub part, the id of a lootbox or a car; not used by the other kinds.</summary>
    public string id = "";

    public int amount;

    public Prize? ToPrize() => type switch
    {
        DailyRewardType.CurrencyCash => new MoneyPrize(CurrencyType.Cash, amount),
        DailyRewardType.CurrencyPremium => new MoneyPrize(CurrencyType.Premium, amount),
        DailyRewardType.CurrencyVersus => new MoneyPrize(CurrencyType.Versus, amount),
        DailyRewardType.SubPart => DrawnPrize.OfParts(SubPartHelper.ParseRarity(id), amount),
        DailyRewardType.Blueprint => DrawnPrize.OfBlueprints(GetBlueprintCars(), amount),
        DailyRewardType.Lootbox => LootboxPrize.Of(id),
        DailyRewardType.Car => CarPrize.Of(id, isPutIntoUse: true),
        _ => null,
    };

    public override string ToString() => $"Type: {type}, Id: {id}, Amount: {amount}";

    /// <summary>The cars that the player could drive now but doesn't own; all of the tier when none is left.</summary>
    private static CarData[] GetBlueprintCars()
    {
        var tier = RaceManager.Instance.ClampedUnlockedTier;
        var cars = CarManager.Instance.GetCars(car => car.tier == tier && car.HasBlueprintPrice(), excludeOwned: false, tier: 1);
        var missing = Array.FindAll(cars, car => !CarManager.Instance.IsCarOwned(car.id));
        return missing.Length > 0 ? missing : cars;
    }
}

/// <summary>The login rewards of one month, first day first.</summary>
public sealed class DailyRewardSet
{
    public string id = "";
    public DailyReward[] dailyRewards = [];
}
