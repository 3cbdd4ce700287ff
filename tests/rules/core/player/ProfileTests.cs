/*
 * Checks the career statistics: best times, distance, and what was earned and spent. They live in
 * the ProfileData block as names and values separated by semicolons, with each best time written
 * as quarter:half in milliseconds and 0 for none. The tests change the statistics through races
 * and purchases or replace the block, then look at the values in memory and the stored text.
 */
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

public class ProfileTests : CareerFixture
{
    private const string Saved =
        "version;1;totalDist;12.75;totalCash;500;totalPremium;7;bestOverall;11830:0;tierBest1;11830:0;tierBest2;0:0;tierBest3;0:0;"
        + "tierBest4;0:0;tierBest5;0:18000;totalFuel;1;totalEarly;2;totalPerfects;3;totalLates;4;totalBoosts;5;totalCarCash;6;"
        + "totalCarPremium;7;totalCarVersus;8;totalUpgradeCash;9;totalUpgradePremium;10";

    /// <summary>
    /// The races below are recorded for car 11, so the player owns it before each test.
    /// </summary>
    public ProfileTests() => Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);

    private static string Block => SaveManager.Instance.GetString("ProfileData")!;

    [Fact]
    public void Only_a_better_time_is_a_record()
    {
        Assert.True(ProfileData.RaceCompleted(RaceDistance.Quarter, 12000, tier: 1, "11"));
        Assert.False(ProfileData.RaceCompleted(RaceDistance.Quarter, 12000, tier: 1, "11"));
        // Slower than the overall best of 12000 but the first time in tier 2, which makes it a
        // record.
        Assert.True(ProfileData.RaceCompleted(RaceDistance.Quarter, 13000, tier: 2, "11"));
        Assert.True(ProfileData.RaceCompleted(RaceDistance.Half, 19000, tier: 1, "11"));
        // Races without a record count for the distance: three quarters and a half give 1.25.
        // Index 1 holds tier 2.
        Assert.Equal(
            ("12000:19000", "13000:0", 1.25f),
            (ProfileData.overallBestTime.ToSaveString(), ProfileData.tierBestTimes[1].ToSaveString(), ProfileData.TotalDistance));
    }

    [Fact]
    public void A_live_events_time_counts_for_the_tier_of_the_car()
    {
        // The event says tier 1, but the time goes to index 3, tier 4, where car 41 belongs. It
        // counts although the opponent was faster.
        var data = new EventRaceData { Tier = 1, opponent = new Opponent { carParams = new CarParams { id = "41" } } };
        RaceSettlement.Apply(new Race(data, new CarParams { id = "41" }) { playerResult = new() { timeMillis = 9000 }, opponentResult = new() { timeMillis = 8000 } });
        Assert.Equal(("0:0", "9000:0"), (ProfileData.tierBestTimes[0].ToSaveString(), ProfileData.tierBestTimes[3].ToSaveString()));
    }

    [Fact]
    public void What_the_player_earns_and_spends_is_added_up()
    {
        // The total need not be zero at the start, so the test compares with this value. Spending
        // 50 does not lower what was earned.
        var cash = ProfileData.TotalCash;
        PlayerData.AddCurrency(CurrencyType.Cash, 100, refresh: false);
        PlayerData.AddCurrency(CurrencyType.Cash, -50, refresh: false);
        PlayerData.TrySpendingFuel(3, refresh: false);
        ProfileData.AddCarCashSpent(40);
        Assert.Equal((cash + 100, 3, 40), (ProfileData.TotalCash, ProfileData.TotalUsedFuel, ProfileData.TotalCarCash));
        // The block is already up to date without a call to Save.
        Assert.Contains("totalFuel;3;", Block);
    }

    /// <summary>
    /// One missing tier time resets all five and the fuel total. When fuel and early starts are
    /// missing, those two become 0 while the values around them stay.
    /// </summary>
    [Theory]
    [InlineData("", Saved)]
    [InlineData("tierBest3;0:0;", "tierBest1;0:0;tierBest2;0:0;tierBest3;0:0;tierBest4;0:0;tierBest5;0:0;totalFuel;0;")]
    [InlineData(";totalFuel;1;totalEarly;2", "tierBest5;0:18000;totalFuel;0;totalEarly;0;totalPerfects;3")]
    public void A_profile_keeps_what_can_be_read(string lost, string expected)
    {
        // Replace throws on an empty search text, so the complete case skips it.
        SaveManager.Instance.SetString("ProfileData", lost.Length == 0 ? Saved : Saved.Replace(lost, ""));
        ProfileData.Load();
        Assert.Equal((12.75f, 500, 11830), (ProfileData.TotalDistance, ProfileData.TotalCash, ProfileData.overallBestTime.BestQuarterTime));
        ProfileData.Save();
        Assert.Contains(expected, Block);
    }
}
