/*
 * Checks how loot boxes are rolled, given, timed and priced, against the game's built-in content.
 * LootboxUnpacker turns a box and a tier into a list of drops, which several tests compare with
 * the chances and tables behind them. LootboxManager gives drops to the player, keeps the time at
 * which a free box was claimed in the saved game and reports when the box is ready again. Tests
 * that need exact numbers replace a row of the content or build a box of their own.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public sealed class LootboxTests : CareerFixture
{
    private const string FreeBox = "0";

    private readonly LootboxUnpacker unpacker = new();

    private static LootboxManager Boxes => LootboxManager.Instance;

    /// <summary>
    /// The real tables are needed here, because the tests on counts and prices judge the content as
    /// much as the code.
    /// </summary>
    protected override GameData CreateContent() => BuiltInContent.Load();

    [Fact]
    public void Every_box_of_the_game_holds_what_it_promises_in_every_tier()
    {
        foreach (var box in GameData.instance.lootboxes)
        {
            for (var tier = 1; tier <= 5; tier++)
            {
                var unpacked = unpacker.Unpack(box, tier, improved: true);
                // Fixed drops come on top of the rolled ones, and an improved box adds
                // improvedDropCount more. The sum must fit exactly, so a drop that could not be
                // made shows up as a missing one.
                var fixedCount = box.fixedSoftCurrencyDrops.Length + box.fixedPremiumCurrencyDrops.Length
                    + box.fixedSubPartDrops.Length + box.fixedBlueprintDrops.Length;
                Assert.Equal(box.basicDropCount + fixedCount + box.improvedDropCount, unpacked.allDrops.Count);
                // A rarity of 0 is none of the real ones, which start at Common = 1, so it would
                // betray a drop whose rarity was not filled in.
                Assert.All(unpacked.allDrops, drop => Assert.True(drop.quantity > 0 && drop.rarity > 0, $"{box.id}: {drop}"));
            }
        }
        Assert.False(HasLogged(LogLevel.Error, "[LootboxUnpacker]"));
    }

    /// <summary>
    /// The chances add up in the order cash, gold, part, blueprint to the limits 40, 70, 90 and 95,
    /// and a roll belongs to the first limit above it. So 39 is cash, 40 is gold, 89 is a part and
    /// 94 a blueprint, while 95 lies beyond them all and falls back to cash.
    /// </summary>
    [Theory]
    [InlineData(39, LootboxDropType.CurrencyCash)]
    [InlineData(40, LootboxDropType.CurrencyPremium)]
    [InlineData(89, LootboxDropType.SubPart)]
    [InlineData(94, LootboxDropType.Blueprint)]
    [InlineData(95, LootboxDropType.CurrencyCash)] // the chances leave a gap
    public void A_roll_falls_into_one_chance(int roll, LootboxDropType expected) => Assert.Equal(expected, unpacker.GetDropType(
        new LootboxData { softCurrencyChance = 40, premiumCurrencyChance = 30, subPartChance = 20, blueprintChance = 5 }, roll));

    [Fact]
    public void Many_boxes_hold_what_their_chances_say()
    {
        const int Boxes = 100_000;
        const int Tier = 3;
        // The chances add up to 100, so the fallback to cash cannot distort the shares. One basic
        // drop for each box makes allDrops[0] the whole content.
        var box = new LootboxData { softCurrencyChance = 40, premiumCurrencyChance = 30, subPartChance = 25, blueprintChance = 5, basicDropCount = 1 };
        var drops = Enumerable.Range(0, Boxes).Select(_ => unpacker.Unpack(box, Tier, improved: false).allDrops[0]).ToArray();
        foreach (var (type, chance) in new[]
        {
            (LootboxDropType.CurrencyCash, 0.4),
            (LootboxDropType.CurrencyPremium, 0.3),
            (LootboxDropType.SubPart, 0.25),
            (LootboxDropType.Blueprint, 0.05),
        })
        {
            // With 100,000 boxes the standard deviation of a share is below 0.0016, so a tolerance
            // of 0.01 practically never fails by chance.
            Assert.Equal(chance, drops.Count(drop => drop.type == type) / (double)Boxes, tolerance: 0.01);
        }

        // Parts come from all tiers up to the player's, money from that one alone.
        var parts = drops.Where(drop => drop.type == LootboxDropType.SubPart).ToArray();
        foreach (var rarity in Enum.GetValues<LootboxDropRarity>())
        {
            // Each tier from 1 to 3 is equally likely, so the expected share is the plain mean of
            // their tables. Each table is measured by trying all rolls from 0 to 99. About 25,000
            // parts remain to compare, hence the wider tolerance.
            var expected = Enumerable.Range(1, Tier).Average(tier =>
                Enumerable.Range(0, 100).Count(roll => LootboxUnpacker.GetSubPartDropRarity(tier, roll) == rarity) / 100.0);
            Assert.Equal(expected, parts.Count(drop => drop.rarity == rarity) / (double)parts.Length, tolerance: 0.015);
        }
        var amounts = GameData.instance.lootboxCurrencyDrops.Where(row => row.tier == Tier).Select(row => row.quantity).ToHashSet();
        // The comparison relies on the order of the enum, in which cash and gold come before the
        // kinds that are items.
        Assert.All(drops.Where(drop => drop.type <= LootboxDropType.CurrencyPremium), drop => Assert.Contains(drop.quantity, amounts));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_box_for_cash_does_not_bring_its_price_back_even_when_it_is_improved_and_its_parts_are_sold(int tier)
    {
        const int Boxes = 5000;
        // Sell prices are stored by tier from index 0, so tier 1 reads the first entry.
        var sold = GameData.instance.subParts.ToDictionary(part => part.invId!, part => part.sellPriceSoft[tier - 1]);
        foreach (var box in GameData.instance.lootboxes.Where(box => box.reqCurrencyType == LootboxPurchaseCurrency.CurrencySoft))
        {
            // The query is lazy and rolls new boxes whenever it is enumerated. Sum goes through it
            // once, so exactly 5,000 boxes are opened.
            var drops = Enumerable.Range(0, Boxes).SelectMany(_ => unpacker.Unpack(box, tier, improved: true).allDrops);
            // Cash counts in full and parts at their sell price. Gold and blueprints are not in
            // the dictionary and count as 0.
            var cash = drops.Sum(drop => drop.type == LootboxDropType.CurrencyCash ? drop.quantity : sold.GetValueOrDefault(drop.id ?? "") * drop.quantity);
            // A tenth at least is paid for the gold in it.
            Assert.InRange(cash / Boxes, 0, box.GetCost(tier) * 0.9);
        }
    }

    /// <summary>
    /// Thresholds are running totals and exclusive: 50, 80, 95 and 100 give the rarities 50, 30, 15
    /// and 5 rolls. So 49 is the last Common roll and 50 the first Uncommon one, 94 is still Rare
    /// and 95 already Epic.
    /// </summary>
    [Theory]
    [InlineData(49, LootboxDropRarity.Common)]
    [InlineData(50, LootboxDropRarity.Uncommon)]
    [InlineData(94, LootboxDropRarity.Rare)]
    [InlineData(95, LootboxDropRarity.Epic)]
    [InlineData(99, LootboxDropRarity.Epic)]
    public void A_row_owns_the_rolls_below_its_threshold(int roll, LootboxDropRarity expected)
    {
        GameData.instance.lootboxSubPartDropsByTier = [.. new[] { 50, 80, 95, 100 }.Select((threshold, i) =>
            new LootboxSubPartTierDropData { tier = 1, rarity = (LootboxDropRarity)(i + 1), threshold = threshold })];
        Assert.Equal(expected, LootboxUnpacker.GetSubPartDropRarity(1, roll));
    }

    [Fact]
    public void Drops_belong_to_the_player_at_once()
    {
        var (cash, gold) = (PlayerData.Cash, PlayerData.PremiumCurrency);
        var box = new UnpackedLootbox
        {
            allDrops =
            [
                new() { type = LootboxDropType.CurrencyCash, quantity = 500 },
                new() { type = LootboxDropType.CurrencyPremium, quantity = 3 },
                new() { type = LootboxDropType.SubPart, id = GameData.instance.subParts[0].invId!, quantity = 1 },
                new() { type = LootboxDropType.Blueprint, id = GameData.instance.blueprints[0].invId!, quantity = 1 },
            ],
        };
        // No box is shown and nothing is confirmed in between: money and items must be there as
        // soon as the call returns.
        LootboxManager.Instance.GiveDropsToPlayer(box, onlyImproved: false);
        Assert.Equal((cash + 500, gold + 3), (PlayerData.Cash, PlayerData.PremiumCurrency));
        Assert.True(PlayerData.HasItem(GameData.instance.subParts[0].invId!, 1));
        Assert.True(PlayerData.HasItem(GameData.instance.blueprints[0].invId!, 1));
    }

    [Fact]
    public void A_free_box_opens_again_after_its_time_and_remembers_it()
    {
        // For a free box the cost is a waiting time in minutes, not money.
        var minutes = GameData.instance.lootboxes.Single(box => box.id == FreeBox).GetCost(1);
        Assert.True(Boxes.AnyTimeLootboxClaimable);
        Boxes.MarkLootboxClaimed(FreeBox);
        Assert.Equal(minutes * 60, Boxes.GetSecondsUntilLootboxClaim(FreeBox));

        RestartGame(secondsClosed: 61);
        // One second of tolerance, because the restart itself may take the clock into the next
        // second.
        Assert.Equal((minutes * 60) - 61, Boxes.GetSecondsUntilLootboxClaim(FreeBox), tolerance: 1);
        // This holds only if no other timed box is ready, so the built-in content must not have a
        // second one that was never claimed.
        Assert.False(Boxes.AnyTimeLootboxClaimable);

        RestartGame(secondsClosed: minutes * 60);
        Assert.True(Boxes.AnyTimeLootboxClaimable);
    }

    [Fact]
    public void The_shop_hears_when_a_free_box_is_ready()
    {
        // Cuts the wait to one minute, so that 61 seconds are enough to pass it.
        GameData.instance.lootboxes.Single(box => box.id == FreeBox).reqCurrencyPerTier = [1];
        var changes = 0;
        LootboxManager.TimeLootboxStatusChangedEvent.Add(() => changes++);
        Boxes.MarkLootboxClaimed(FreeBox);
        Assert.Equal(1, changes);
        Clock.Advance(TimeSpan.FromSeconds(61));
        // The box stays ready through these frames, yet the event may come only once: one call for
        // the claim, one for becoming ready.
        Seconds(62);
        Assert.Equal(2, changes);

        Boxes.MarkLootboxClaimed(FreeBox);
        StayAway(TimeSpan.FromSeconds(61));
        // The second claim is the third call. The fourth must come on return, though the wait ran
        // out while the game was away.
        Assert.Equal(4, changes);
    }

    [Fact]
    public void A_saved_game_without_claims_makes_every_free_box_ready()
    {
        Boxes.MarkLootboxClaimed(FreeBox);
        Save.SetString(LootboxManager.PrefsKey, "");
        // Loading an empty text must also clear the claim still held in memory, or the box would
        // go on waiting.
        Boxes.Load();
        Assert.True(Boxes.AnyTimeLootboxClaimable);
    }

    /// <summary>
    /// Both texts are valid JSON that lacks what the code needs: the list itself, or an entry in
    /// it.
    /// </summary>
    [Theory]
    [InlineData("""{"metas":null}""")]
    [InlineData("""{"metas":[null]}""")]
    public void Damaged_claims_start_again(string damaged)
    {
        Boxes.MarkLootboxClaimed(FreeBox);
        Save.SetString(LootboxManager.PrefsKey, damaged);
        RestartGame();
        Assert.True(Boxes.AnyTimeLootboxClaimable);
        // The damaged text is kept under a second key, so starting afresh does not destroy it.
        Assert.Equal(damaged, Save.GetString(LootboxManager.PrefsKey + "_bad"));
    }

    [Fact]
    public void Without_a_menu_a_box_still_gives_what_it_holds()
    {
        var before = PlayerData.Cash;
        var isLeft = false;
        Boxes.AwardLootboxAndPlayAnimation(new LootboxData { id = "gift", fixedSoftCurrencyDrops = [700] }, () => isLeft = true);
        // An unknown id must neither throw nor give anything, so the cash below grows by the 700
        // of the first box alone.
        Boxes.AwardLootboxAndPlayAnimation("no such box");
        Assert.Equal(before + 700, PlayerData.Cash);
        // Nobody shows the box here, so nobody leaves it either, and the callback must not be
        // called.
        Assert.False(isLeft);
    }

    [Fact]
    public void The_shop_charges_the_operators_price_where_there_is_one()
    {
        // Box "5" has a remote price, which wins over its own cost of 1. Box "1" has none and
        // falls back to its first entry, the one for tier 1.
        Assert.Equal(RemotePrices.GetLootboxPrice("5"), Boxes.GetPrice(new LootboxData { id = "5", reqCurrencyPerTier = [1] }));
        Assert.Equal(10, Boxes.GetPrice(new LootboxData { id = "1", reqCurrencyPerTier = [10, 20] }));
    }
}
