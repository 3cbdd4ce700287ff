/*
 * Plays the bench on which three equal parts become a better one, and the market that buys parts.
 * Give fills the inventory and then opens the bench, so it comes before the helpers that read
 * cards. Loose lists the active cards not yet in a slot; a tap can change that list, so the tests
 * ask for it again each time. Mergers and sales are judged by item quantities and cash.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Merging loose parts into better ones, and selling them.</summary>
public sealed class PartsTests : GarageFixture
{
    private static CombiningLootboxPane Parts => (CombiningLootboxPane)Menu.combiningLootboxWindow!;

    private static SubPartMarketWindow Market => (SubPartMarketWindow)Menu.subPartMarketWindow!;

    [Theory]
    [InlineData("sp_3_2", "sp_3_3")]
    [InlineData("sp_1_5", "sp_1_6")]
    [InlineData("sp_1_6", null)]
    public void Three_equal_parts_become_one_of_the_next_rarity(string part, string? better)
    {
        // Four are given so that a merger of three leaves one over. The highest rarity, sp_1_6,
        // has nothing to become, and its four must all remain.
        Give((part, 4), ("sp_2_2", 1));
        TapTwice(part);
        // With one on the bench, its equals need a single tap, and others can't be chosen.
        var other = Loose().Single(card => card.subPart!.invId == "sp_2_2");
        Tap(other);
        Assert.False(Parts.IsInSlot(other));
        // One card is on the bench already, so two single taps make three. The list is read again
        // for the second, because the card tapped first has left it.
        Tap(Loose()[0]);
        Tap(Loose()[0]);
        Tap(Parts.mergeButton);
        Seconds(3);

        Assert.Equal(better == null ? 4 : 1, PlayerData.GetItemQuantity(part));
        Assert.Equal(better == null ? 0 : 1, better == null ? 0 : PlayerData.GetItemQuantity(better));
        Assert.True(PlayerData.HasItem("sp_2_2", 1));
    }

    [Fact]
    public void Keys_alone_merge_parts()
    {
        Give(("sp_3_2", 3));
        for (var card = 0; card < 3; card++)
        {
            // Tab moves the focus until it is on a loose card. The limit of 20 ends the search if
            // that never happens, and the check for an empty list then fails.
            for (var press = 0; press < 20 && !Loose().Any(static item => KeyFocus.IsAt(item.Object)); press++)
            {
                Hand.Hold(Key.Tab);
            }
            Hand.Hold(Key.Enter);
            Frames(5);
        }
        Assert.Empty(Loose());
        Hand.Press(Parts.MergeButton);
        Seconds(3);
        Assert.Equal(1, PlayerData.GetItemQuantity("sp_3_3"));
    }

    [Fact]
    public void A_card_is_dragged_into_the_nearest_slot_and_back()
    {
        Give(("sp_3_2", 3));
        var card = Loose()[0];
        // Slot 0 is empty too, so landing in slot 1 shows that the place of the drop decides and
        // not the order of the slots.
        Swipe(PointOf(card), PointOf(Parts.slots[1]));
        Assert.Same(card, Parts.slots[1].partDisplay);
        Assert.Equal(2, Loose().Length);

        // The card now lies in the slot, so its own position is the start of the pull. Half a
        // window away from the slot it counts as taken out.
        Swipe(PointOf(card), PointOf(Parts.slots[1]) + new Vector2(0, Screen.Height / 2f));
        Assert.True(Parts.slots[1].isEmpty);
        Assert.Equal(3, Loose().Length);
    }

    [Fact]
    public void Whoever_leaves_during_a_merger_finds_the_bench_free()
    {
        Give(("sp_3_2", 3));
        TapTwice("sp_3_2");
        Tap(Loose()[0]);
        Tap(Loose()[0]);
        Hand.Press(Parts.MergeButton);
        // Makes sure that the escape below really falls into a running merger.
        Assert.True(Parts.combiningLootboxAnimation.IsPlaying);
        Hand.Hold(Key.Escape);
        Seconds(1);
        Open(PaneType.CombiningLootbox);
        Assert.False(Parts.combiningLootboxAnimation.IsPlaying);
    }

    [Fact]
    public void Parts_that_are_gone_meanwhile_are_not_merged()
    {
        Give(("sp_3_2", 3));
        TapTwice("sp_3_2");
        Tap(Loose()[0]);
        Tap(Loose()[0]);
        // Three cards lie on the bench while only two parts are still owned, so the merger has to
        // look at the inventory again. The two must stay and no better part may appear.
        PlayerData.TryRemoveItem("sp_3_2", 1);
        Hand.Press(Parts.MergeButton);
        Assert.Equal((2, 0), (PlayerData.GetItemQuantity("sp_3_2"), PlayerData.GetItemQuantity("sp_3_3")));
    }

    [Theory]
    [InlineData("popup_yes")]
    [InlineData("popup_no")]
    public void Parts_are_sold_for_the_price_of_the_reached_tier_after_a_question(string answer)
    {
        Races.UnlockedTier = 3;
        Give(("sp_3_2", 3), ("sp_1_1", 1));
        // Prices are indexed from zero, so the reached tier 3 is entry 2.
        var price = CarCatalogue.GetSubPart("sp_3_2")!.sellPriceSoft[2];
        Hand.Press(Parts.SellAction);
        Seconds(0.5f);
        // Three presses lead to the tier of the sp_3_2 parts. The count of three cards below shows
        // that sp_1_1 is filtered out.
        for (var press = 0; press < 3; press++)
        {
            TapArrow(Market.tierCycler.nextArrow);
        }
        Seconds(0.2f);
        var cards = Market.Object.GetComponentsInChildren<SubPartDisplay>().Where(card => card.Object.IsActive).ToArray();
        Assert.Equal(3, cards.Length);
        Tap(cards[0]);
        Tap(cards[1]);
        Assert.Equal(2 * price, Market.GetSelectedItemValue());

        Hand.Press(Market.SellAction);
        Answer(answer);
        var isSold = answer == "popup_yes";
        Assert.Equal(Plenty + (isSold ? 2 * price : 0), PlayerData.Cash);
        Assert.Equal(isSold ? 1 : 3, PlayerData.GetItemQuantity("sp_3_2"));
        // Four loose cards were given, and a sale takes two of them.
        Assert.Equal(isSold ? 2 : 4, Loose().Length);
    }

    private static void Give(params (string Id, int Quantity)[] items)
    {
        Array.ForEach(items, item => PlayerData.AddItem(item.Id, item.Quantity));
        Open(PaneType.CombiningLootbox);
    }

    private static SubPartDisplay[] Loose() =>
        [.. Parts.itemParent.Object.GetComponentsInChildren<SubPartDisplay>().Where(card => card.Object.IsActive)];

    private static void TapTwice(string part)
    {
        // The card is looked up once, so both taps go to the same one even if the first rearranges
        // the list.
        var card = Loose().First(card => card.subPart!.invId == part);
        Tap(card);
        Tap(card);
        Seconds(0.5f);
    }

    private static Vector2 PointOf(Component item)
    {
        var place = Menu.mainCam!.WorldToScreen(item.Transform.Position);
        // Only the place on the screen is needed for a swipe, so the depth is dropped.
        return new Vector2(place.X, place.Y);
    }
}
