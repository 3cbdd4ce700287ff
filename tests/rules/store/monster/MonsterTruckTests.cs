/*
 * Runs races through RaceManager and reads from MonsterOffersManager which truck offer follows.
 * Ladder races bring one at a fixed interval, the last bosses of a tier bring particular ones, and
 * trucks already owned rule offers out. The last test covers the saved list of owned trucks.
 */
using VortaRun.Game;

namespace VortaRun.Rules.Tests;

/// <summary>After which races monster trucks are offered, and which.</summary>
public class MonsterTruckTests : OffersFixture
{
    public MonsterTruckTests() => MapPane.lastChosenTier = 3;

    [Fact]
    public void Every_fourth_ladder_race_offers_a_truck_that_is_not_owned()
    {
        HashSet<MonsterOfferType> drawn = [];
        for (var race = 1; race <= 80; race++)
        {
            Finish(Races.GetTierData(1).influenceRaceGroup.GetCurrentRace(), hasWon: false);
            Assert.Equal(race % 4 == 0, Trucks.offerToShow != MonsterOfferType.NONE);
            Assert.Equal(Trucks.offerToShow == MonsterOfferType.Single ? 3 : 0, Trucks.monsterTier);
            drawn.Add(Trucks.offerToShow);
        }
        // The set also holds NONE from the races between, so a count of 3 means that two kinds of
        // offer came up in the 20 draws.
        Assert.Equal(3, drawn.Count);

        // One owned truck is enough to refuse Multi, while Single is refused only once truck 3,
        // the one it would offer, is owned.
        Trucks.SetPlayerBoughtMonster(2);
        Trucks.SetOfferToShow(MonsterOfferType.Multi);
        Assert.Equal(MonsterOfferType.NONE, Trucks.offerToShow);
        Trucks.SetOfferToShow(MonsterOfferType.Single);
        Assert.Equal((MonsterOfferType.Single, 3), (Trucks.offerToShow, Trucks.monsterTier));
        Trucks.SetPlayerBoughtMonster(3);
        Trucks.SetOfferToShow(MonsterOfferType.Single);
        Assert.Equal(MonsterOfferType.NONE, Trucks.offerToShow);
    }

    [Fact]
    public void A_tiers_last_bosses_bring_all_trucks_then_the_tiers_own()
    {
        var bosses = Races.GetBossGroup(0);
        // Two boss races are left. Losing the last one leaves it to be raced again, so the third
        // call can still win it.
        bosses.CurrentTotalStep = bosses.RaceCount - 2;
        Race(hasWon: true, MonsterOfferType.Multi);
        Race(hasWon: false, MonsterOfferType.Multi);
        Race(hasWon: true, MonsterOfferType.Single);

        void Race(bool hasWon, MonsterOfferType offer)
        {
            Finish(bosses.GetCurrentRace(), hasWon);
            Assert.Equal(offer, Trucks.offerToShow);
        }
    }

    /// <summary>
    /// Truck 4 is the fourth entry. Only the exact spelling "True" counts as owned, so "true" comes
    /// back as False, and a short or empty list is filled up to five entries.
    /// </summary>
    [Theory]
    [InlineData("True;False;False;False;False;", "True;False;False;True;False;")]
    [InlineData("true;True;", "False;True;False;True;False;")]
    [InlineData("", "False;False;False;True;False;")]
    public void Owned_trucks_are_read_as_they_were_written(string saved, string afterPurchase)
    {
        SaveManager.Instance.SetString(MonsterOffersManager.saveKey, saved);
        Reopen();
        Trucks.SetPlayerBoughtMonster(4);
        Assert.Equal(afterPurchase, SaveManager.Instance.GetString(MonsterOffersManager.saveKey));
    }
}
