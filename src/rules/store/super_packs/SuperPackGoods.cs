using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What a bought super pack has given the player, to be shown afterwards.</summary>
public sealed class SuperPackGoods
{
    /// <summary>The box in which drawn blueprints are shown.</summary>
    private const string BlueprintFrame = "9";

    private SuperPackGoods()
    {
    }

    public List<UnpackedLootbox> Lootboxes { get; } = [];

    public string? CarId { get; private set; }

    /// <summary>Whether the car is the one that the pack promised.</summary>
    public bool HasOfferedCar { get; private set; }

    public Reward Currency { get; private set; }

    /// <summary>Gives everything at once: nothing is lost when the game ends while it is being shown.</summary>
    public static SuperPackGoods Give(SpecialOfferData pack)
    {
        var goods = new SuperPackGoods();
        goods.AwardReward(SuperPackReward.GetExtra(pack));
        var main = SuperPackReward.GetMain(pack);
        goods.AwardReward(main);
        goods.Currency = SuperPackReward.GetCurrency(pack, main);
        PlayerData.AddReward(goods.Currency, isIap: true, refresh: true);
        return goods;
    }

    private void AwardReward(SuperPackReward reward)
    {
        switch (reward.Type)
        {
            case SpecialOfferRewardType.SmallChest or SpecialOfferRewardType.MidChest or SpecialOfferRewardType.BigChest:
                AwardLootbox(reward);
                break;
            case SpecialOfferRewardType.Blueprint:
                AwardBlueprints(reward);
                break;
            case SpecialOfferRewardType.FuelExtension:
                FuelTank.ExtendMaxFuel(reward.Amount);
                PlayerData.RefillFuel();
                break;
            case SpecialOfferRewardType.PowerBonus:
                AdRewards.AddMechanicRaces(reward.Amount);
                break;
            case SpecialOfferRewardType.Car:
                AwardCar(reward);
                break;
        }
    }

    private void AwardLootbox(SuperPackReward reward)
    {
        var boxes = LootboxManager.Instance;
        if (boxes.GetLootboxData(reward.TextId) is not { } data)
        {
            return;
        }
        for (var i = 0; i < reward.Amount; i++)
        {
            var lootbox = boxes.GetUnpackedLootbox(data);
            boxes.GiveDropsToPlayer(lootbox, onlyImproved: false);
            Lootboxes.Add(lootbox);
        }
    }

    /// <summary>Draws blueprints of cars up to a tier, the same one more than once if luck has it.</summary>
    private void AwardBlueprints(SuperPackReward reward)
    {
        var items = GameData.instance.cars
            .Where(car => car.blueprintCount > 0 && car.tier <= reward.Id)
            .Select(car => Blueprints.GetBlueprintData(blueprint => blueprint.carId == car.id)?.invId)
            .OfType<string>()
            .ToArray();
        if (items.Length == 0)
        {
            Log.Error($"[SpecialOfferController] No blueprints up to tier {reward.Id}");
            return;
        }
        var lootbox = new UnpackedLootbox { lootboxId = BlueprintFrame, data = LootboxManager.Instance.GetLootboxData(BlueprintFrame) };
        foreach (var drawn in Enumerable.Range(0, reward.Amount).Select(_ => items[GameEngine.Random.Range(0, items.Length)]).GroupBy(item => item))
        {
            var count = drawn.Count();
            Blueprints.AddBlueprint(drawn.Key, count);
            lootbox.baseDrops.Add(new LootboxDrop
            {
                type = LootboxDropType.Blueprint,
                id = drawn.Key,
                quantity = count,
                rarity = LootboxDropRarity.Common,
                source = LootboxDrop.Source.Fixed,
            });
        }
        lootbox.RefreshAllDrops();
        Lootboxes.Add(lootbox);
    }

    /// <summary>The offered car, or for its owner any other car of the tier.</summary>
    private void AwardCar(SuperPackReward reward)
    {
        HasOfferedCar = !CarManager.Instance.IsCarOwned(reward.TextId);
        var others = reward.GetUnownedCars();
        if (!HasOfferedCar && others.Count == 0)
        {
            return;
        }
        CarId = HasOfferedCar ? reward.TextId : others[GameEngine.Random.Range(0, others.Count)];
        Log.Info($"[SpecialOfferController] awarding car {CarId} for {reward.TextId}");
        CarManager.Instance.AwardCar(CarId);
    }
}
