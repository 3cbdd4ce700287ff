/*
 * Turns a prize into a short text by its type, with amounts formatted directly, most other words
 * taken from the localization, and parts worded by DescribeParts.
 */
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Says in a few words what a prize is.</summary>
internal static class PrizeText
{
    /// <summary>
    /// The order of the cases matters: blank blueprints come before named ones, and drawn parts
    /// before other draws. A draw of 3 blueprints gives "3×" and the title, a draw of 1 the title
    /// alone. Null gives an empty text.
    /// </summary>
    public static string Of(Prize? prize) => prize switch
    {
        MoneyPrize money => FormatHelper.FormatAmount(money.Amount),
        FuelPrize fuel => FormatHelper.FormatAmount(fuel.Amount),
        TankPrize tank => LocalizationManager.GetText("reward_tank_increase", $"{tank.Amount}"),
        BoostPrize boost => LocalizationManager.GetText("starting_offer_boost", $"{boost.Races}"),
        CarPrize car => car.Car.displayName,
        LootboxPrize box => LocalizationManager.GetText($"lootboxes_name_{box.Lootbox.id}"),
        PartPrize part => DescribeParts(part, part.Count),
        BlueprintPrize { IsBlank: true, Count: var count } => LocalizationManager.GetText("blueprints_blank", $"{count}"),
        BlueprintPrize blueprint => $"{blueprint.Count}× {CarManager.Instance.GetCar(blueprint.Blueprint.carId)?.displayName}",
        DrawnPrize { Candidates: [PartPrize part, ..], Count: var count } => DescribeParts(part, count),
        DrawnPrize { Count: > 1 and var count } => $"{count}× {LocalizationManager.GetText("blueprint_card_title")}",
        DrawnPrize => LocalizationManager.GetText("blueprint_card_title"),
        _ => "",
    };

    /// <summary>
    /// The count comes separately because a drawn prize uses its own, not that of its first
    /// candidate.
    /// </summary>
    private static string DescribeParts(PartPrize part, int count) =>
        LocalizationManager.GetText("daily_part_tile", LocalizationHelper.GetSubPartRarityName(part.Part.rarity), $"{count}");
}
