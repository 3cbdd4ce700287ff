using System.Globalization;

namespace VortaRun.Rules;

/// <summary>What a drop of a lootbox is.</summary>
public enum LootboxDropType
{
    CurrencyCash = 0,
    CurrencyPremium = 1,
    SubPart = 2,
    Blueprint = 3,
}

/// <summary>One thing that a lootbox held, and the rolls that chose it.</summary>
public sealed class LootboxDrop
{
    public LootboxDropType type;

    /// <summary>The inventory id of the thing; empty for currency.</summary>
    public string id = "";

    public int quantity;
    public LootboxDropRarity rarity;
    public Source source;
    public int typeRoll;

    /// <summary>Holds the tier in its hundreds and the place in that tier's table below them.</summary>
    public int detailRoll;

    public int detailBaseRoll;
    public int detailBonus;
    public int detail2Roll;

    public Prize? ToPrize() => type switch
    {
        LootboxDropType.CurrencyCash => new MoneyPrize(CurrencyType.Cash, quantity) { IsToldLater = true },
        LootboxDropType.CurrencyPremium => new MoneyPrize(CurrencyType.Premium, quantity) { IsToldLater = true },
        LootboxDropType.SubPart => PartPrize.Of(id, quantity),
        LootboxDropType.Blueprint => BlueprintPrize.Of(blueprint => blueprint.invId == id),
        _ => null,
    };

    /// <summary>Why a drop is in the box.</summary>
    public enum Source
    {
        Base = 0,
        Fixed = 1,
        Improved = 2,
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"Type: {type}, Id: {id}, Quantity: {quantity}, Rarity: {rarity}, TypeRoll: {typeRoll}, "
        + $"DetailRoll: {detailBaseRoll}+{detailBonus}={detailRoll}, Detail2Roll: {detail2Roll}, Source: {source}");
}
