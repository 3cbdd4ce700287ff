/*
 * Checks that the rewards the game promises can be turned into prizes and that giving them has the
 * right effect. Each kind of reward record has a ToPrize that returns a Prize, or null where
 * nothing can be given, and Give then changes the player's money, items or cars. The first tests
 * look for nulls, by kind and through the whole built-in content. The others give prizes and
 * follow the substitutions: cash for chips without versus mode, and blank blueprints for ones that
 * are no longer of use.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>What the game promises, wherever it does, can be given.</summary>
public sealed class PrizeTests : CareerFixture
{
    private const string Box = "1";

    private static GameData Content => GameData.instance;

    private static CarData BlueprintCar => Garage.GetCar(Content.blueprints[0].carId)!;

    /// <summary>
    /// The promises under test are those of the real content, so a small made-up one would prove
    /// nothing here.
    /// </summary>
    protected override GameData CreateContent() => BuiltInContent.Load();

    [Fact]
    public void Every_kind_of_reward_has_a_prize()
    {
        // The id has to suit the kind, or a null would only mean an unknown id. Event rewards name
        // a blueprint by its plain id, boxes and streaks by its inventory id.
        var (part, blueprint) = (Content.subParts[0].invId!, Content.blueprints[0]);
        Assert.Empty(Kinds<DailyRewardType>(kind => new DailyReward { type = kind, id = Box, amount = 1 }.ToPrize()));
        // The list is exact and in the order of the enum's values. A new kind without a prize
        // fails here, and so does a listed kind that gains one.
        Assert.Equal(
            [DailyTaskReward.Empty, DailyTaskReward.Subparts],
            Kinds<DailyTaskReward>(kind => new DailyTaskData.Reward { type = kind, quantity = 1 }.ToPrize()));
        Assert.Equal([GameEventRewardType.None], Kinds<GameEventRewardType>(kind => new GameEventReward
        {
            type = kind,
            id = kind == GameEventRewardType.Blueprint ? $"{blueprint.id}" : Box,
        }.ToPrize()));
        Assert.Empty(Kinds<LootboxDropType>(kind => new LootboxDrop
        {
            type = kind,
            id = kind == LootboxDropType.Blueprint ? blueprint.invId! : part,
        }.ToPrize()));
        Assert.Equal([VersusStreakReward.Variant.Car], Kinds<VersusStreakReward.Variant>(kind => new VersusStreakReward
        {
            variant = kind,
            detailId = kind switch
            {
                VersusStreakReward.Variant.Part => part,
                VersusStreakReward.Variant.Blueprint => blueprint.invId!,
                _ => Box,
            },
        }.ToPrize()));
        Assert.Equal(
            [SpecialOfferRewardType.NONE, SpecialOfferRewardType.Subpart],
            Kinds<SpecialOfferRewardType>(kind => new SuperPackReward(kind, 1, 1).ToPrize()));
        Assert.Empty(Kinds<MinigameRewardType>(kind => new MinigameRewardTier { rewardType = kind, rewardSubId = 1 }.ToPrize()));
    }

    [Fact]
    public void The_content_promises_nothing_that_nobody_can_give()
    {
        // Stricter than the test by kind: content may not even use the kinds that have no prize,
        // and every id in it has to lead to something.
        Assert.All(Content.dailyRewardSets.SelectMany(set => set.dailyRewards), reward => Assert.NotNull(reward.ToPrize()));
        Assert.All(Content.dailyTasks.SelectMany(task => task.rewards), reward => Assert.NotNull(reward.ToPrize()));
        Assert.All(Content.vevaroziredizRewards, reward => Assert.NotNull(reward.ToPrize()));
        Assert.All(Content.minigameRewards.SelectMany(set => set.rewardTiers), tier => Assert.NotNull(tier.ToPrize()));
        Assert.All(Content.versusStreaks.SelectMany(streak => streak.rewards), reward => Assert.NotNull(reward.ToPrize()));
        Assert.All(
            Content.specialOfferDataSets.SelectMany(set => set.datas)
                .SelectMany(pack => new[] { SuperPackReward.GetMain(pack), SuperPackReward.GetExtra(pack) })
                .Where(reward => reward.Type != SpecialOfferRewardType.NONE),
            reward => Assert.NotNull(reward.ToPrize()));
        var shop = Content.shopData;
        // These methods return several prizes at once, so a null hides inside the sequence and has
        // to be looked for there.
        Assert.DoesNotContain(null, shop.starterPacks.SelectMany(pack => pack.GetPrizes(betterOffer: false)));
        Assert.DoesNotContain(null, shop.oneTimeOffers.SelectMany(offer => offer.GetPrizes()));
        Assert.DoesNotContain(null, shop.specialStartIAPs.SelectMany(pack => pack.GetPrizes()));
    }

    [Fact]
    public void Without_versus_mode_nothing_pays_or_asks_chips()
    {
        var (cash, chips) = (PlayerData.Cash, PlayerData.VersusCurrency);
        // Has to come before the calls to ToPrize, because the currency is settled there: the
        // prizes already say Cash before any of them is given.
        VersusManager.Instance.modeEnabled = false;
        Prize?[] prizes =
        [
            new DailyReward { type = DailyRewardType.CurrencyVersus, amount = 300 }.ToPrize(),
            new GameEventReward { type = GameEventRewardType.CurrencyVersus, amount = 20 }.ToPrize(),
            new FreeRewardCurrency(1, (int)CurrencyType.Versus).ToPrize(),
        ];
        Assert.All(prizes, prize => Assert.Equal(CurrencyType.Cash, Assert.IsType<MoneyPrize>(prize).Currency));
        Assert.All(prizes, prize => prize!.Give());
        // Chips turn into cash one for one, so 300 + 20 + 1 = 321, and the player's chips stay as
        // they were.
        Assert.Equal((cash + 321, chips), (PlayerData.Cash, PlayerData.VersusCurrency));
        // The same rule inside a race reward: the 50 in third place moves to the cash in front,
        // 100 + 50 = 150, and the other amounts stay.
        Assert.Equal(new Reward(150, 2, 0, 9), new RaceData { winReward = new Reward(100, 2, 50, 9) }.GetWinReward());

        Assert.DoesNotContain(Content.lootboxes, box => box.VisibleInShop && box.reqCurrencyType == LootboxPurchaseCurrency.CurrencyVersus);
        // The rule covers costs too. A price of 70 chips is asked as 70 cash, since a player
        // without versus mode could not earn the chips.
        Content.subpartsRemovalCosts = [new() { rarity = SubPartRarity.Rare, currencyType = CurrencyType.Versus, cost = 70 }];
        var removal = RemotePrices.GetSubpartRemovalCost(SubPartRarity.Rare)!;
        Assert.Equal((CurrencyType.Cash, 70), (removal.currencyType, removal.cost));
    }

    [Fact]
    public void Blueprints_that_a_car_no_longer_needs_become_blank_ones_whoever_gives_them()
    {
        var (car, blueprint) = (BlueprintCar, Content.blueprints[0]);
        // Leaves the car exactly one blueprint short, so that the next one still counts and the
        // rest are too many.
        PlayerData.AddItem(blueprint.invId, car.blueprintCount - 1);
        Prize?[] prizes =
        [
            new GameEventReward { type = GameEventRewardType.Blueprint, id = $"{blueprint.id}", amount = 2 }.ToPrize(),
            new FreeRewardBlueprint(1, int.Parse(car.id)).ToPrize(),
            new LootboxDrop { type = LootboxDropType.Blueprint, id = blueprint.invId!, quantity = 1 }.ToPrize(),
            new VersusStreakReward { variant = VersusStreakReward.Variant.Blueprint, detailId = blueprint.invId! }.ToPrize(),
        ];
        // The four prizes hold 2 + 1 + 1 + 1 = 5 blueprints; one completes the car and four become
        // blank. All were created while one was still missing, so the split has to be decided in
        // Give, even within the first prize of two.
        Assert.All(prizes, prize => prize!.Give());
        Assert.Equal((car.blueprintCount, 4), (PlayerData.GetItemQuantity(blueprint.invId!), Blueprints.GetBlankBlueprintCount()));

        // With all cars of the tier, a drawn blueprint is of use as well.
        foreach (var owned in Content.cars.Where(other => other.tier == 1))
        {
            Garage.AwardCar(owned.id);
        }
        // This reward names no blueprint, so one is drawn. As no car of the tier needs any, all
        // three come as blank ones, on top of the four from before.
        new DailyReward { type = DailyRewardType.Blueprint, amount = 3 }.ToPrize()!.Give();
        Assert.Equal(4 + 3, Blueprints.GetBlankBlueprintCount());
    }

    [Fact]
    public void A_box_shows_those_as_blank_that_come_as_blank_ones()
    {
        var blueprint = Content.blueprints[0];
        List<string[]> shown = [];
        // Each box is written down as text at the moment it is shown, in the form "quantity id".
        LootboxManager.ShowingEvent.Add((box, _) => shown.Add([.. box.allDrops.Select(drop => $"{drop.quantity} {drop.id}")]));
        PlayerData.AddItem(blueprint.invId, BlueprintCar.blueprintCount - 1);
        // The car lacks one blueprint and the box holds three of the same kind, so the first is
        // shown as itself and the other two as blank.
        LootboxManager.Instance.AwardLootboxAndPlayAnimation(new LootboxData { fixedBlueprintDrops = [blueprint.id, blueprint.id, blueprint.id] }, onExit: null);

        // Looks for a pack whose main reward is drawn and not named; the test needs the content to
        // have at least one.
        var pack = Content.specialOfferDataSets.SelectMany(set => set.datas).First(data => SuperPackReward.GetMain(data).ToPrize() is DrawnPrize);
        // Owning all cars that can be bought with blueprints leaves nothing useful to draw, so the
        // pack must show its whole amount as blank ones.
        foreach (var car in Content.cars.Where(car => car.HasBlueprintPrice()))
        {
            Garage.AwardCar(car.id);
        }
        SuperPackGoods.Give(pack, isNew: true);
        Assert.Equal([$"1 {blueprint.invId}", "1 bp_blank", "1 bp_blank"], shown[0]);
        Assert.Equal([$"{SuperPackReward.GetMain(pack).Amount} bp_blank"], shown[^1]);
    }

    [Fact]
    public void A_car_comes_in_its_first_paint_whether_or_not_it_is_put_into_use()
    {
        // Cars whose first colour has the id 0 are passed over, because there a paint that was
        // never set would look right.
        var cars = Content.cars.Where(car => car.colorIds[0] != 0).Take(2).ToArray();
        new CarPrize(cars[0]).Give();
        new CarPrize(cars[1]) { IsPutIntoUse = true }.Give();
        Assert.All(cars, car => Assert.Equal(car.colorIds[0], Garage.GetPlayerCar(car.id)!.currentColorId));
    }

    [Fact]
    public void A_task_that_promises_what_nobody_can_give_is_not_collected()
    {
        var task = DailyTasksManager.Instance.GetTask(DailyTaskType.Upgrade)!;
        // The first reward could be given, the second could not. Collecting is all or nothing, so
        // the gold must not be paid either.
        task.Data.rewards = [new() { type = DailyTaskReward.Hard, quantity = 5 }, new() { type = DailyTaskReward.Subparts, quantity = 1 }];
        task.IncrementCounter(task.Data.requiredCounter);
        var gold = PlayerData.PremiumCurrency;
        DailyTasksManager.Instance.CollectReward(DailyTaskType.Upgrade);
        // The task stays Completed and is not marked as collected, so the player does not lose the
        // claim.
        Assert.Equal((gold, DailyTaskStatus.Completed), (PlayerData.PremiumCurrency, task.status));
        Assert.True(HasLogged(LogLevel.Error, "nothing to give"));
    }

    /// <summary>The kinds for which there is no prize.</summary>
    private static T[] Kinds<T>(Func<T, Prize?> getPrize)
        where T : struct, Enum => [.. Enum.GetValues<T>().Where(kind => getPrize(kind) == null)];
}
