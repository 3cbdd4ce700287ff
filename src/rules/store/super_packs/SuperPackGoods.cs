using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What a bought super pack has given the player beside its boxes, to be shown after them.</summary>
public sealed class SuperPackGoods
{
    /// <summary>The box in which drawn blueprints are shown.</summary>
    private const string BlueprintFrame = "9";

    private SuperPackGoods()
    {
    }

    public string? CarId { get; private set; }

    /// <summary>Whether the car is the one that the pack promised.</summary>
    public bool HasOfferedCar { get; private set; }

    public Reward Currency { get; private set; }

    /// <summary>Gives everything at once: nothing is lost when the game ends while it is being shown.</summary>
    public static SuperPackGoods Give(SpecialOfferData pack, bool isNew)
    {
        var goods = new SuperPackGoods();
        goods.AwardReward(SuperPackReward.GetExtra(pack));
        var main = SuperPackReward.GetMain(pack, isNew);
        goods.AwardReward(main);
        goods.Currency = SuperPackReward.GetCurrency(pack, main);
        MoneyPrize.Bought(goods.Currency).Give();
        return goods;
    }

    private void AwardReward(SuperPackReward reward)
    {
        switch (reward.ToPrize())
        {
            case DrawnPrize blueprints:
                AwardBlueprints(blueprints);
                break;
            case CarPrize car:
                AwardCar(reward, car);
                break;
            case MoneyPrize:
                // Part of the pack's currency.
                break;
            case { } prize:
                prize.Give();
                break;
            case null when reward.Type != SpecialOfferRewardType.NONE:
                Log.Error($"There is nothing to give for {reward}");
                break;
        }
    }

    /// <summary>Gives what chance has drawn, the same more than once if luck has it, and shows it like a box.</summary>
    private static void AwardBlueprints(DrawnPrize blueprints)
    {
        var lootbox = new UnpackedLootbox { lootboxId = BlueprintFrame, data = LootboxManager.Instance.GetLootboxData(BlueprintFrame) };
        var given = new List<string>();
        foreach (var prize in blueprints.Draw().OfType<BlueprintPrize>())
        {
            given.Add(prize.GivenId);
            prize.Give();
        }
        foreach (var same in given.GroupBy(id => id))
        {
            lootbox.baseDrops.Add(new LootboxDrop
            {
                type = LootboxDropType.Blueprint,
                id = same.Key,
                quantity = same.Count(),
                rarity = LootboxDropRarity.Common,
                source = LootboxDrop.Source.Fixed,
            });
        }
        lootbox.RefreshAllDrops();
        LootboxManager.Instance.PlayAnimation(lootbox, onExit: null);
    }

    /// <summary>The offered car, or for its owner any other car of the tier.</summary>
    private void AwardCar(SuperPackReward reward, CarPrize offered)
    {
        HasOfferedCar = !CarManager.Instance.IsCarOwned(offered.Car.id);
        var given = HasOfferedCar ? offered : DrawnPrize.Of(reward.GetUnownedCars().Select(id => CarPrize.Of(id)).OfType<CarPrize>(), 1)?.Draw()[0];
        if (given is CarPrize { Car.id: var id })
        {
            Log.Info($"[SpecialOfferController] awarding car {id} for {offered.Car.id}");
            CarId = id;
            given.Give();
        }
    }
}
