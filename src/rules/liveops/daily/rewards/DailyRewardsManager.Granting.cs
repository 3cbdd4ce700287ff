/*
 * Hands out one daily reward according to its type. GiveRewardToPlayer adds currency, a loot box
 * or a car directly, while sub parts and blueprints are drawn at random. The two draw methods only
 * gather the inventory ids that qualify and pass them to AwardRandomItems, which picks, records
 * and adds them. The ids stay in lastAwardedItemIds until the next reward is given, so a caller
 * has to read them before then.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.LiveOps;

// What each kind of reward puts into the player's hands.
public sealed partial class DailyRewardsManager
{
    /// <summary>The things that the last claim put into the inventory, one by one.</summary>
    public string[] lastAwardedItemIds { get; private set; } = [];

    private void GiveRewardToPlayer(DailyReward reward)
    {
        // Emptied first, because only drawn items fill it again: after currency, a loot box or a
        // car the list stays empty instead of showing the previous claim's items.
        lastAwardedItemIds = [];
        switch (reward.type)
        {
            case DailyRewardType.CurrencyCash:
                PlayerData.AddCurrency(CurrencyType.Cash, reward.amount, refresh: true);
                break;
            case DailyRewardType.CurrencyPremium:
                PlayerData.AddCurrency(CurrencyType.Premium, reward.amount, refresh: true);
                break;
            case DailyRewardType.CurrencyVersus:
                PlayerData.AddCurrency(CurrencyType.Versus, reward.amount, refresh: true);
                break;
            case DailyRewardType.SubPart:
                AwardRandomSubPart(SubPartHelper.ParseRarity(reward.id), reward.amount);
                break;
            case DailyRewardType.Blueprint:
                AwardRandomBlueprint(reward.amount);
                break;
            case DailyRewardType.Lootbox:
                LootboxManager.Instance.AwardLootboxAndPlayAnimation(reward.id);
                break;
            case DailyRewardType.Car:
                CarManager.Instance.BuyCar(reward.id, skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
                break;
            default:
                Log.Warning($"Unsupported reward type: {reward.type}");
                break;
        }
    }

    private void AwardRandomSubPart(SubPartRarity rarity, int quantity)
    {
        var parts = Array.FindAll(
            CarManager.Instance.subParts, part => part.rarity == rarity && SubPartHelper.validTypes.Contains(part.type));
        // Without a match the empty list still goes on to AwardRandomItems, which returns without
        // giving anything.
        if (parts.Length == 0)
        {
            Log.Error($"No subpart type: r:{rarity}");
        }
        AwardRandomItems([.. parts.Select(part => part.invId)], quantity);
    }

    /// <summary>Gives blueprints of cars that the player could drive now but doesn't own.</summary>
    private void AwardRandomBlueprint(int quantity)
    {
        var tier = RaceManager.Instance.ClampedUnlockedTier;
        var cars = CarManager.Instance.GetCars(car => car.tier == tier && car.HasBlueprintPrice(), excludeOwned: true, tier: 1);
        // A car without blueprint data yields null here, and OfType drops it.
        var blueprints = cars
            .Select(car => CarManager.Instance.GetBlueprintData(blueprint => blueprint.carId == car.id)?.invId)
            .OfType<string>()
            .ToArray();
        if (blueprints.Length == 0)
        {
            Log.Error($"No blueprint cars for tier: {tier}");
        }
        AwardRandomItems(blueprints, quantity);
    }

    /// <summary>Draws each of the things anew.</summary>
    private void AwardRandomItems(string[] candidates, int quantity)
    {
        if (candidates.Length == 0)
        {
            return;
        }
        // Draws with replacement: a quantity of 3 from two candidates gives three ids, at least
        // one of them twice. The draws are stored before the loop, so it adds exactly the ids that
        // were recorded.
        lastAwardedItemIds = [.. Enumerable.Range(0, quantity).Select(_ => candidates.GetRandom()!)];
        foreach (var id in lastAwardedItemIds)
        {
            PlayerData.AddItem(id, 1);
        }
    }
}
