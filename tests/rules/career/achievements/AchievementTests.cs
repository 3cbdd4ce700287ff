/*
 * Drives the achievement manager with shifts, wins, money, cars and playing time, and checks what
 * is unlocked and what is saved. Unlocked reads the result from the manager's collection, while
 * Shift and Repeat produce many events in a line. The state lies in two saved texts, Achievs for
 * the achievements themselves and AchievData for the counters behind them. Several tests restart
 * the game in the middle, so both texts must be complete at that point.
 */
using VortaRun.Game;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

public class AchievementTests : CareerFixture
{
    /// <summary>
    /// Each entry is the id, then 1 if unlocked, then 1 if reported to the games service.
    /// </summary>
    private const string Fresh = "1.0.0;2.0.0;3.0.0";

    private static AchievementManager Achievements => AchievementManager.Instance;

    [Fact]
    public void A_new_game_saves_what_is_still_to_be_done()
    {
        Assert.StartsWith(Fresh, Save.GetString("Achievs"));
        Assert.EndsWith(";41.0.0", Save.GetString("Achievs"));
        Assert.Equal(
            "idealShifts;0;idealStarts;0;idealShiftStreak;0;idealStartsStreak;0;perfectRaces;0;racesWonStreak;0;" +
            "racesWonInDay;0;cashSpentOnCars;0;cashSpentOnUpgrades;0;dayActive;0;dayStart;0",
            Save.GetString("AchievData"));
    }

    [Fact]
    public void A_streak_of_launches_is_broken_by_a_launch_only()
    {
        Shift(0, Car.ShiftType.Perfect, 2);
        Shift(1, Car.ShiftType.Perfect, 9);
        // Gear 0 is the launch. This merely good one ends the run of two perfect launches, but not
        // the run of nine perfect shifts, which the next line brings to ten. Three new perfect
        // launches are then needed for StartingMaster.
        Shift(0, Car.ShiftType.Good, 1);
        Shift(1, Car.ShiftType.Perfect, 1);
        Assert.Equal([AchievID.ShiftingMaster], Unlocked());
        Shift(0, Car.ShiftType.Perfect, 2);
        Assert.Single(Unlocked());
        Shift(0, Car.ShiftType.Perfect, 1);
        Assert.Equal([AchievID.ShiftingMaster, AchievID.StartingMaster], Unlocked());
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(30, 2)]
    [InlineData(60, 3)]
    public void Perfect_races_add_up(int races, int unlocked)
    {
        Repeat(races, Achievements.AddPerfectRace);
        Assert.Equal(unlocked, Unlocked().Length);
    }

    [Fact]
    public void Money_counts_from_its_threshold_and_never_overflows()
    {
        // Exactly a million spent on cars is not enough, one more is. Earned cash already passes
        // at exactly a million.
        Achievements.CarCashSpent(1_000_000);
        Achievements.CashEarned(999_999);
        Assert.Empty(Unlocked());
        Achievements.CarCashSpent(1);
        Achievements.CashEarned(1_000_000);
        Assert.Equal([AchievID.ShoppingManiac, AchievID.Millionare], Unlocked());
        Achievements.CarCashSpent(int.MaxValue);
        // Adding int.MaxValue to the 1,000,001 already spent stops at the largest int instead of
        // turning negative.
        Assert.Contains($"cashSpentOnCars;{int.MaxValue};", Save.GetString("AchievData"));
    }

    [Fact]
    public void Wins_of_a_day_are_those_of_24_hours()
    {
        Achievements.AddWonRace();
        Clock.Advance(TimeSpan.FromHours(23));
        Achievements.ResetWonRaceStreak();
        Achievements.AddWonRace();
        Clock.Advance(TimeSpan.FromHours(1));
        // This win comes exactly 24 hours after the first, whose day is over by then. The streak
        // reset above shows that the daily count does not hang on the streak.
        Achievements.AddWonRace();
        Assert.Empty(Unlocked());
        RestartGame(secondsClosed: 3600);
        // Two wins alone unlock nothing, as the first pair showed, so earlier wins must have
        // survived the restart and the hour of closed time.
        Achievements.AddWonRace();
        Achievements.AddWonRace();
        Assert.Equal([AchievID.SerialWinner], Unlocked());
    }

    [Fact]
    public void A_tier_stays_complete_with_a_car_more_than_the_dealer_sells()
    {
        Garage.AwardCar("11");
        // With 11 and 12 withdrawn, the player owns one car of the tier and the dealer sells none.
        // Buying 21 has the collections checked again, and comparing the two numbers for equality
        // would miss this tier.
        Garage.GetCar("11")!.buyable = false;
        Garage.GetCar("12")!.buyable = false;
        Garage.BuyCar("21", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: false);
        Assert.Equal([AchievID.LoyalCustomer], Unlocked());
        Garage.AwardCar("31");
        Garage.AwardCar("41");
        Garage.BuyCar("51", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: false);
        Assert.Equal([AchievID.LoyalCustomer, AchievID.CarCollector], Unlocked());
    }

    [Fact]
    public void Cars_that_were_won_complete_a_collection_like_bought_ones()
    {
        // One car in each of four tiers completes nothing. Car 12 then fills the first tier, and
        // 51 adds the fifth tier for CarCollector.
        Array.ForEach(["11", "21", "31", "41"], Garage.AwardCar);
        Assert.Empty(Unlocked());
        Garage.AwardCar("12");
        Assert.Equal([AchievID.LoyalCustomer], Unlocked());
        Garage.AwardCar("51");
        Assert.Equal([AchievID.LoyalCustomer, AchievID.CarCollector], Unlocked());
    }

    [Fact]
    public void A_collection_from_an_older_version_is_rewarded_by_the_next_start()
    {
        Array.ForEach(["11", "12"], Garage.AwardCar);
        // Emptying only this text leaves the cars in the garage, so the achievement has to be
        // found again from what the player owns.
        SaveManager.Instance.SetString(AchievementManager.AchievsPrefsKey, "");
        RestartGame();
        Seconds(1);
        Assert.Equal([AchievID.LoyalCustomer], Unlocked());
    }

    [Fact]
    public void Finished_tiers_and_upgrades_are_rewarded()
    {
        var tier = Races.GetTierData(2);
        foreach (RaceData race in new RaceData[][] { tier.influenceRaceGroup.races, tier.bossRaceGroup.races }.SelectMany(races => races))
        {
            Win(race);
        }

        Assert.Equal([AchievID.SuburbsBossBattlesCompleted, AchievID.SuburbsKing], Unlocked());
        // The two limited races are what was still lacking for the whole tier, and they earn
        // ModifiedRacer too.
        Win(tier.limitedRaceGroup.races[0]);
        Win(tier.limitedRaceGroup.races[1]);
        Assert.Contains(AchievID.SuburbsAllRacesCompleted, Unlocked());
        Assert.Contains(AchievID.ModifiedRacer, Unlocked());

        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        Garage.CurrentPlayerCar!.SetOwnedUpgradeStage(UpgradeType.Nitro, 5, forceNoDelivery: false);
        Assert.Contains(AchievID.NitrousTweaker, Unlocked());
    }

    [Fact]
    public void Half_an_hour_on_one_day_is_enough()
    {
        Clock.SetUtc(new DateTime(2026, 5, 4, 23, 40, 30));
        // Play after midnight adds up to 9.5 minutes here, 29.5 after the next 20 and 31.5 after
        // the last two. The 19.5 minutes before midnight must not count, or the second check would
        // fail.
        Minutes(29); // the first after midnight begins anew
        Assert.Empty(Unlocked());
        Minutes(20);
        Assert.Empty(Unlocked());
        Minutes(2);
        Assert.Equal([AchievID.JustOneMoreRace], Unlocked());

        static void Minutes(int count)
        {
            // Runs in quarter-second frames, four to a second, so 29 minutes take 6960 passes.
            for (var second = 0; second < count * 60 * 4; second++)
            {
                Engine.GameEngine.Frame(0.25f);
            }
        }
    }

    [Fact]
    public void An_achievement_outlives_a_kill_and_reaches_the_games_service_later()
    {
        Achievements.RizudureRaceWon();
        RestartGame();
        Assert.Equal([AchievID.CarOfYourDreams], Unlocked());

        Hosted.Games.SignIn(silent: true);
        Seconds(5);
        // Needs the sign-in to be finished, hence the seconds before it. The report takes time as
        // well, and only afterwards does the entry's last digit become 1.
        Achievements.achievements["33"].TryReportToGameServices();
        Seconds(5);
        Assert.Contains(";33.1.1;", Save.GetString("Achievs"));
    }

    [Theory]
    [InlineData("Achievs", "1.1")]
    [InlineData("Achievs", "1.1.0;x.1.0")]
    [InlineData("AchievData", "idealShifts;x")]
    [InlineData("AchievData", "idealShifts;3")]
    public void Each_damaged_block_costs_only_itself(string key, string damaged)
    {
        Achievements.RizudureRaceWon();
        Achievements.AddPerfectRace();
        RestartWith(key, damaged);
        Assert.Equal(damaged, Save.GetString(key + "_bad"));
        // Damaged achievements lose the one unlocked above, damaged counters leave it in place.
        Assert.Equal(key != "Achievs", Unlocked().Length == 1);
        Achievements.AddPerfectRace();
        // One perfect race was counted before the restart. The second makes 2 if the counters
        // survived, and 1 if they began anew.
        Assert.Contains(key == "Achievs" ? "perfectRaces;2;" : "perfectRaces;1;", Save.GetString("AchievData"));
    }

    [Fact]
    public void Achievements_of_another_edition_stay_in_the_saved_game()
    {
        RestartWith("Achievs", "33.1.0;99.1.1");
        Assert.Single(Unlocked());
        Achievements.RizudureRaceWon();
        // Id 99 is not among the known achievements, so Unlocked does not show it, but every save
        // has to write it back.
        Assert.EndsWith(";99.1.1", Save.GetString("Achievs"));
    }

    /// <summary>
    /// The ids are numbers in text form, which Enum.Parse accepts. The order is that of the
    /// collection, not that in which they were unlocked.
    /// </summary>
    private static AchievID[] Unlocked() =>
        [.. Achievements.achievements.Values.Where(item => item.unlocked).Select(item => Enum.Parse<AchievID>(item.id))];

    private static void Shift(int gear, Car.ShiftType quality, int times) =>
        Repeat(times, () => RaceControl.PlayerGearShiftedEvent.Fire(gear, quality));

    private static void Repeat(int times, Action action)
    {
        for (var i = 0; i < times; i++)
        {
            action();
        }
    }
}
