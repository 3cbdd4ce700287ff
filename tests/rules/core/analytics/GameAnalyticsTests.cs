using VortaRun.Services;

namespace VortaRun.Rules.Tests;

public class GameAnalyticsTests : CareerFixture
{
    private static IReadOnlyCollection<string> ToEngine => Hosted.StandIns.EngineAnalytics.Journal;

    private static IReadOnlyCollection<string> ToPlatform => Hosted.StandIns.PlatformAnalytics.Journal;

    [Fact]
    public void Visits_to_the_shop_are_counted_until_something_is_bought()
    {
        GameAnalytics.PlayerLeftShopWithoutEnteringTabs();
        GameAnalytics.PlayerEnteredShopPage();
        GameAnalytics.PlayerEnteredShopPage(PageType.Cash);
        GameAnalytics.PlayerEnteredShopPage(PageType.Cash);
        GameAnalytics.PlayerEnteredShopPage(PageType.Main);
        GameAnalytics.PlayerPurchasedShopCurrency(CurrencyType.Cash);
        GameAnalytics.PlayerPurchasedShopCurrency(CurrencyType.Cash);
        // A visit to the cash page reports the visits before it, hence 0 and then 1. The first
        // purchase reports both visits and sets the count back, so the second one reports 0.
        // Entering the main page adds no line.
        Assert.Equal(
            [
                "entry_shop entry_shop_continue=1",
                "entry_shop_soft entry_shop_soft_count=0",
                "entry_shop_soft entry_shop_soft_count=1",
                "entry_shop_soft_buy entry_shop_soft_purchase=2",
                "entry_shop_soft_buy entry_shop_soft_purchase=0",
            ],
            ToPlatform.Where(line => line.StartsWith("entry")));

        // The purchases cleared the count of the cash page; the one for the main shop is still
        // there after loading.
        GameAnalytics.Load();
        Assert.Equal(1, GameAnalytics.Counts.mainShopEntryCount);
    }

    [Fact]
    public void Pages_left_without_buying_count_as_visits()
    {
        GameAnalytics.PlayerLeftShopPageWithoutBuying(PageType.Versus);
        GameAnalytics.PlayerLeftShopPageWithoutBuying(PageType.FreeGold);
        // Loading between the visit and the purchase must not lose the versus visit, which is then
        // reported as 1. The free gold page that was left does not show in survey=0.
        GameAnalytics.Load();
        GameAnalytics.PlayerPurchasedShopCurrency(CurrencyType.Versus);
        GameAnalytics.PlayerDidFreeGoldAction("survey");
        Assert.Equal(
            ["entry_shop_versus_buy entry_shop_versus_purchase=1", "entry_shop_free_gold_action survey=0"],
            ToPlatform.Where(line => line.StartsWith("entry")));
    }

    [Fact]
    public void Only_the_first_21_races_say_what_they_took_fuel_for()
    {
        var race = new RaceData { descriptionId = "map_desc_boss" };
        for (var i = 0; i < 23; i++)
        {
            // Fuel is set to 6 before each race, so that it never runs out and each spending
            // reports half_fuel again, 23 times in all. The numbered events run from use_fuel0 to
            // use_fuel20, which makes 21.
            PlayerData.Fuel = 6;
            PlayerData.TrySpendingFuel(race, refresh: false);
        }

        Assert.Contains("use_fuel0 race_type=boss", ToEngine);
        Assert.Contains("use_fuel20", ToPlatform);
        Assert.DoesNotContain(ToPlatform, line => line.StartsWith("use_fuel21"));
        Assert.Equal(23, ToPlatform.Count(line => line == "half_fuel"));
    }

    [Theory]
    [InlineData(0, false, "tier1_boss1_stage1_lose", false, false)]
    [InlineData(4, true, "tier1_boss3_stage1_win", true, false)]
    [InlineData(8, false, "tier1_boss4_stage3_lose", true, false)]
    [InlineData(8, true, "tier1_boss4_stage3_win", true, true)]
    public void A_boss_race_is_reported_with_its_place(int step, bool hasWon, string name, bool isForAll, bool hasLadder)
    {
        BossRaceGroup bosses = RaceManager.Instance.GetTierData(1).bossRaceGroup;
        // The step counts from 0 across the bosses of the tier: step 4 is the first stage of boss
        // 3, step 8 the third stage of boss 4. The platform is told from the later bosses on, won
        // or lost, but the ladder amount is added just for the win at step 8.
        bosses.CurrentTotalStep = step;
        RaceManager.RaceWillCompleteEvent.Fire(bosses.GetCurrentRace(), hasWon);
        var report = Assert.Single(ToEngine, line => line.StartsWith(name));
        Assert.Equal(hasLadder, report.Contains("ladder_amount=0"));
        Assert.Equal(isForAll, ToPlatform.Contains(name));
    }

    [Theory]
    [InlineData(45, 2)]
    [InlineData(75, 1)]
    public void A_pause_of_half_an_hour_begins_a_new_session(int minutes, int sessions)
    {
        StayAway(TimeSpan.FromMinutes(minutes));
        // A longer pause does not mean a higher number: 45 minutes give 2, 75 minutes give 1.
        Assert.Equal(sessions, GameAnalytics.Counts.sessionCount);
    }

    [Fact]
    public void A_session_knows_its_wins_and_losses()
    {
        var (first, second) = (new RaceData { targetTime = 14000 }, new RaceData { targetTime = 13000 });
        GameSessionInfo.RaceCompleted(first, playerWon: false);
        // Each race against another person is a copy.
        GameSessionInfo.RaceCompleted(first.Clone(), playerWon: false);
        // The copy counts as the same race, hence two losses in it. With two races run there is no
        // answer for the last three, so the win count is null and not 0.
        Assert.Equal((2, 0, null), (GameSessionInfo.timesLostLastRace, GameSessionInfo.gameBalance, GameSessionInfo.GetWonRaceCountIn(3)));
        GameSessionInfo.RaceCompleted(second, playerWon: false);
        Assert.Equal((1, 3), (GameSessionInfo.timesLostLastRace, GameSessionInfo.gamesLostInRow));
        // A forfeited race adds to the total of losses, 3 to 4, but leaves the row of losses at 3.
        GameSessionInfo.RaceCompleted(second, playerWon: false, isForfeited: true);
        Assert.Equal((4, 3), (GameSessionInfo.totalLoseCount, GameSessionInfo.gamesLostInRow));

        for (var i = 0; i < 10; i++)
        {
            // Odd rounds are won, so the ten races hold five wins and end with one, which clears
            // the losses in the last race.
            GameSessionInfo.RaceCompleted(second, playerWon: i % 2 == 1);
        }

        Assert.Equal((true, 5, 0), (GameSessionInfo.IsLastRaceWon(), GameSessionInfo.GetWonRaceCountIn(10), GameSessionInfo.timesLostLastRace));
    }
}
