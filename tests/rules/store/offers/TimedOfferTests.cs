/*
 * Follows timed offers from the event that starts them to their end. Lost races start comeback
 * packs, and a bought car or an unlocked tier starts a pack or a box. A started one-time offer
 * first waits until its conditions on sessions, races and streak are met;
 * GetOneTimeOfferToActivate then names it, MarkOfferActivated starts its time, and
 * MarkOfferFinished ends it.
 */
namespace VortaRun.Rules.Tests;

/// <summary>Offers that come after something that happened in the game and run for some hours.</summary>
public class TimedOfferTests : OffersFixture
{
    private const string Comeback = "comeback_pack_1_1";
    private const string BlueprintCar = "78";

    private static RaceData Race => Races.GetTierData(1).influenceRaceGroup.GetCurrentRace();

    [Fact]
    public void Three_lost_races_start_a_comeback_pack_once()
    {
        Lose(2);
        Assert.DoesNotContain(Comeback, Used);
        Lose(1);
        Assert.Contains(Comeback, Used);
        Offers.OneTimeOffers.MarkOfferActivated(Comeback);
        Offers.OneTimeOffers.MarkOfferFinished(Comeback);
        Lose(1);
        Assert.Empty(Offers.OneTimeOffers.GetActivatedOneTimeOffers());
        // Some other offer may be waiting by now, so only the comeback pack itself is ruled out.
        Assert.False(Offers.OneTimeOffers.HasAnyOneTimeOfferToActivate() && Offers.OneTimeOffers.GetOneTimeOfferToActivate() == Comeback);
    }

    [Fact]
    public void A_second_comeback_pack_waits_for_the_end_of_the_first()
    {
        // Five losses start both packs, but only one may run: the second is held back until the
        // first has ended, which it has after 25 hours.
        Lose(5);
        Assert.Equal(Comeback, Offers.OneTimeOffers.GetOneTimeOfferToActivate());
        Offers.OneTimeOffers.MarkOfferActivated(Comeback);
        Assert.False(Offers.OneTimeOffers.HasAnyOneTimeOfferToActivate());
        Clock.Advance(TimeSpan.FromHours(25));
        Assert.Equal("comeback_pack_1_2", Offers.OneTimeOffers.GetOneTimeOfferToActivate());
    }

    /// <summary>
    /// The check comes before the next loss, so the first word is the state right after the three
    /// losses that start the pack. Two required races therefore show it at the third word, and a
    /// streak of 4 at the second. An offer for a later session does not come in this one, however
    /// many races follow.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0, "wait", "wait", "show")]
    [InlineData(1, 0, 0, "wait", "wait", "wait")]
    [InlineData(0, 0, 4, "wait", "show", "show")]
    public void An_offer_waits_for_its_sessions_races_and_streak(int sessions, int races, int streak, params string[] afterEachRace)
    {
        // Changes the catalogue entry itself, so it must happen before the losses that start the
        // offer.
        var offer = Shop.oneTimeOffers.Single(offer => offer.id == Comeback);
        (offer.sessionsUntilShow, offer.reqGameplays, offer.reqStreak) = (sessions, races, streak);
        Lose(3);
        foreach (var expected in afterEachRace)
        {
            Assert.Equal(expected == "show", Offers.OneTimeOffers.GetOneTimeOfferToActivate() == Comeback);
            Lose(1);
        }
    }

    [Fact]
    public void In_a_later_session_races_count_from_its_start()
    {
        Shop.oneTimeOffers.Single(offer => offer.id == Comeback).reqGameplays = 2;
        Lose(5);
        Reopen();
        // Taken from the catalogue again after the restart and set anew. The races of the earlier
        // session do not help: two more are needed, and wins count as well as losses.
        var offer = Shop.oneTimeOffers.Single(offer => offer.id == Comeback);
        (offer.reqGameplays, offer.sessionsUntilShow, offer.reqStreak) = (2, 1, 0);
        Finish(Race, hasWon: true);
        Assert.NotEqual(Comeback, Offers.OneTimeOffers.GetOneTimeOfferToActivate());
        Finish(Race, hasWon: true);
        Assert.Equal(Comeback, Offers.OneTimeOffers.GetOneTimeOfferToActivate());
    }

    [Fact]
    public void A_blueprint_car_brings_its_pack_and_a_box()
    {
        BuyCar(BlueprintCar);
        // The pack is found through the blueprint of the car, whose id stands in the offer's
        // conditionValue.
        var blueprint = Blueprints.GetBlueprintData(blueprint => blueprint.carId == BlueprintCar)!.id;
        var offer = Shop.oneTimeOffers.First(offer => offer.conditionValue == blueprint);
        Assert.Contains(offer.id, Used);
        Assert.Equal(SpecialLootboxOfferData.Condition.CarBought, Offers.LootboxOffer.activeSpecialLootboxOffer!.GetData()!.conditionType);

        // One box at a time; past its end it is sold until the shop is left.
        var box = Offers.LootboxOffer.activeSpecialLootboxOffer!.id;
        Races.UnlockTier(2);
        Clock.Advance(TimeSpan.FromHours(13));
        Assert.Equal(box, Offers.LootboxOffer.activeSpecialLootboxOffer!.id);
        Offers.LootboxOffer.PruneEndedSpecialLootboxOffer();
        Assert.False(Offers.LootboxOffer.IsSpecialLootboxOfferActive);
        // Tier 2 was unlocked while a box was active, and that box was not kept for later: the
        // next one is for tier 3.
        Races.UnlockTier(3);
        Assert.Equal("tier_box_3", Offers.LootboxOffer.activeSpecialLootboxOffer!.id);
    }

    [Fact]
    public void A_car_above_the_open_tier_brings_the_box_of_that_tier()
    {
        // The car is of tier 5 but only tier 1 is open, so the box goes by the open tier and its
        // value is 1.
        BuyCar(Garage.GetUnownedCarsInTier(5)[0]);
        Assert.Equal(1, Offers.LootboxOffer.activeSpecialLootboxOffer!.GetData()!.conditionValue);
    }

    /// <summary>
    /// The whole saved block as text, so a match may come from the used or from the active offers.
    /// </summary>
    private static string Used => SaveManager.Instance.GetString(PromotionManager.OtherPrefsKey)!;

    private static void Lose(int races)
    {
        for (var i = 0; i < races; i++)
        {
            Finish(Race, hasWon: false);
        }
    }
}
