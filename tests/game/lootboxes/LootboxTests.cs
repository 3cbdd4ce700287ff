/*
 * Checks the contents of loot boxes without any screen: how many drops a box yields, which kind a
 * roll selects, and that drops reach the player. The first two tests ask `LootboxUnpacker`
 * directly, and the last hands a box built by hand to `LootboxManager`. The content comes from
 * `BuiltInContent`, so the first test covers each box defined there.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Tests.Career;

namespace VortaRun.Game.Tests.Lootboxes;

public sealed class LootboxTests : CareerFixture
{
    private readonly LootboxUnpacker unpacker = new();

    protected override GameData CreateContent() => BuiltInContent.Load();

    [Fact]
    public void Every_box_of_the_game_holds_what_it_promises_in_every_tier()
    {
        foreach (var box in GameData.instance.lootboxes)
        {
            for (var tier = 1; tier <= 5; tier++)
            {
                var unpacked = unpacker.Unpack(box, tier, improved: true);
                var fixedCount = box.fixedSoftCurrencyDrops.Length + box.fixedPremiumCurrencyDrops.Length
                    + box.fixedSubPartDrops.Length + box.fixedBlueprintDrops.Length;
                // Basic, fixed and improved drops add up: 3 basic, 2 fixed and 1 improved must
                // give 6. The improved ones count only because the box is unpacked with `improved:
                // true`.
                Assert.Equal(box.basicDropCount + fixedCount + box.improvedDropCount, unpacked.allDrops.Count);
                Assert.All(unpacked.allDrops, drop => Assert.True(drop.quantity > 0 && drop.rarity > 0, $"{box.id}: {drop}"));
            }
        }
        Assert.False(HasLogged(LogLevel.Error, "[LootboxUnpacker]"));
    }

    /// <summary>
    /// Chances are stacked in the order cash, premium, sub part, blueprint, giving upper bounds of
    /// 40, 70, 90 and 95. A bound belongs to the next kind, so 39 is cash and 40 is premium. Rolls
    /// from 95 on match no chance and fall back to cash.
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
    public void Drops_belong_to_the_player_at_once()
    {
        var (cash, gold) = (PlayerData.Cash, PlayerData.PremiumCurrency);
        var box = new UnpackedLootbox
        {
            allDrops =
            [
                new() { type = LootboxDropType.CurrencyCash, quantity = 500 },
                new() { type = LootboxDropType.CurrencyPremium, quantity = 3 },
                new() { type = LootboxDropType.SubPart, id = Garage.subParts[0].invId!, quantity = 1 },
                new() { type = LootboxDropType.Blueprint, id = GameData.instance.blueprints[0].invId!, quantity = 1 },
            ],
        };
        // With `onlyImproved: false` the whole list is handed over, one drop of each kind.
        LootboxManager.Instance.GiveDropsToPlayer(box, onlyImproved: false);
        Assert.Equal((cash + 500, gold + 3), (PlayerData.Cash, PlayerData.PremiumCurrency));
        Assert.True(PlayerData.HasItem(Garage.subParts[0].invId!, 1));
        Assert.True(PlayerData.HasItem(GameData.instance.blueprints[0].invId!, 1));
    }
}
