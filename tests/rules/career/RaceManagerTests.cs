/*
 * Follows a career through RaceManager: which wins move a ladder on, when tiers open, what is
 * counted, and how the saved text is written and read back. Tests finish races with the fixture's
 * Win and Lose, or start the game anew with a prepared text through RestartWith, then compare the
 * manager's state with the save. The career lies under the key RM, the totals and the tiers still
 * to be presented under keys of their own. An unreadable career is set aside under RM_bad.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class RaceManagerTests : CareerFixture
{
    /// <summary>
    /// A tier is written as its influence step, two colons, then four further counters parted by
    /// single colons.
    /// </summary>
    private const string FreshTier = "0::0:0:0:0";
    private const string Fresh = $"1;1;{FreshTier};{FreshTier};{FreshTier};{FreshTier};{FreshTier}";

    private static RaceTier First => Races.GetTierData(1);

    [Fact]
    public void Wins_lead_on_and_are_kept()
    {
        Races.Save();
        Assert.Equal(Fresh, Save.GetString("RM"));

        // A copy of the current race is won here, so the current race must be recognised by its
        // content and not by reference.
        Win(First.influenceRaceGroup.GetCurrentRace().Clone());
        Win(First.influenceRaceGroup.GetCurrentRace());
        Lose(First.influenceRaceGroup.GetCurrentRace());
        Win(First.bossRaceGroup.GetCurrentRace());
        Win(First.modifiedGroup.GetCurrentRace());
        Win(First.zoneRaceGroup.GetCurrentRace());
        // Two influence wins give the leading 2, and the lost race adds nothing to it. Of the
        // single wins in the boss, modified and zone groups, only two show up in the counters.
        const string after = $"1;1;2::1:1:0:0;{FreshTier};{FreshTier};{FreshTier};{FreshTier}";
        Assert.Equal(after, Save.GetString("RM"));

        RestartGame();
        Assert.Equal(after, Races.GetSaveString());
        // The total of 6 includes the lost race. The win in modifiedGroup leaves
        // TotalModifiedRacesCompleted at 0.
        Assert.Equal((6, 1, 0), (Races.TotalRacesCompleted, Races.TotalStreetRacesCompleted, Races.TotalModifiedRacesCompleted));
    }

    [Fact]
    public void Only_a_win_in_the_current_race_leads_on()
    {
        var first = First.influenceRaceGroup.races[0];
        Win(first);
        // By now races[1] is the current one, so winning races[0] again leaves the step at 1.
        Win(first);
        Assert.Equal(1, First.influenceRaceGroup.CurrentStep);

        var boss = First.bossRaceGroup.races[0];
        Win(boss);
        Win(boss);
        Assert.Equal(1, First.bossRaceGroup.CurrentTotalStep);
    }

    [Fact]
    public void The_ninth_boss_win_opens_the_next_tier_once()
    {
        List<int> opened = [];
        RaceManager.TierUnlockedEvent.Add(opened.Add);
        WinAll(Races.GetTierData(1).bossRaceGroup);
        WinAll(Races.GetTierData(2).bossRaceGroup);
        Assert.Equal([2, 3], opened);
        Assert.Equal(3, Races.UnlockedTier);
        Assert.Equal(2, Races.GetLowestPendingDemoTier());
        Races.ShownDemoForTier(2);
        Assert.Equal(3, Races.GetLowestPendingDemoTier());

        // Neither a repeated win in the last boss race nor unlocking a lower tier may take
        // UnlockedTier back from 3 to 2.
        Win(First.bossRaceGroup.races[8]);
        Races.UnlockTier(2);
        Assert.Equal(3, Races.UnlockedTier);
        RestartGame();
        // Tier 2 waits to be presented again here, although it was marked as shown above. Marking
        // both tiers afterwards outlasts the next restart.
        Assert.Equal((3, 2), (Races.UnlockedTier, Races.GetLowestPendingDemoTier()));
        Races.ShownDemoForTier(2);
        Races.ShownDemoForTier(3);
        RestartGame();
        Assert.Null(Races.GetLowestPendingDemoTier());
    }

    [Theory]
    [InlineData("2;3", 2)]
    [InlineData("3;4", null)]
    [InlineData("1", null)]
    [InlineData("x", null)]
    public void Only_an_open_tier_waits_to_be_presented(string saved, int? presented)
    {
        Races.UnlockTier(3);
        RestartWith("tierdemos", saved);
        // With 3;4 nothing is presented, not even tier 3, and text that is no number gives null
        // instead of an exception.
        Assert.Equal(presented, Races.GetLowestPendingDemoTier());
    }

    [Fact]
    public void The_last_tier_leads_to_one_that_has_no_map()
    {
        WinAll(Races.GetTierData(5).bossRaceGroup);
        // The fifth tier's last boss win still counts on to 6. ClampedUnlockedTier stays at 5, the
        // last tier with a map, and nothing waits to be presented.
        Assert.Equal((6, 5, null), (Races.UnlockedTier, Races.ClampedUnlockedTier, Races.GetLowestPendingDemoTier()));
    }

    [Fact]
    public void An_abandoned_race_counts_for_its_kind_only()
    {
        Races.RaceForfeited(First.zoneRaceGroup.GetCurrentRace());
        Races.RaceForfeited(First.limitedRaceGroup.GetCurrentRace());
        Races.RaceForfeited(First.modifiedGroup.GetCurrentRace());
        // Three abandoned races raise two of the counters by one each and leave the overall total
        // at 0.
        Assert.Equal(("0", "1", "1"), (Save.GetString("totalraces"), Save.GetString("totalstreetraces"), Save.GetString("totalmodifiedraces")));
    }

    [Fact]
    public void Everybody_hears_of_a_race_before_and_after_it_counts()
    {
        List<string> heard = [];
        RaceManager.RaceWillStartEvent.Add(race => heard.Add($"start {race.Variant}"));
        // The listeners read CurrentStep as they are called: 0 before the result is applied, 1
        // after it. Moving either event across that step would break this order.
        RaceManager.RaceWillCompleteEvent.Add((_, won) => heard.Add($"will complete {won} {First.influenceRaceGroup.CurrentStep}"));
        RaceManager.RaceCompletedEvent.Add((_, won) => heard.Add($"completed {won} {First.influenceRaceGroup.CurrentStep}"));
        var race = First.influenceRaceGroup.GetCurrentRace();
        Races.MarkRaceWillStart(race);
        Win(race);
        Assert.Equal(["start Influence", "will complete True 0", "completed True 1"], heard);
    }

    [Theory]
    [InlineData("1;2;3::5:2", "1;2;3::5:2:0:0;" + FreshTier)] // older tiers have fewer groups
    [InlineData("1;2;1::2;4::9:0:0:1", "1;2;1::2:0:0:0;4::9:0:0:1")]
    [InlineData("1;3;1::2:0:0:0;0::0;0::0;0::0;0::0;7::7:7:7:7;8::8:8:8:8", "1;3;1::2:0:0:0;" + FreshTier)]
    public void Saves_of_other_versions_are_read(string saved, string read)
    {
        RestartWith("RM", saved);
        // Only the beginning is compared, because tiers missing from the saved text are added
        // behind it as fresh ones. Missing counters become zeros, so 3::5:2 is read as 3::5:2:0:0.
        Assert.StartsWith(read, Races.GetSaveString());
        Assert.False(Save.HasValue("RM_bad"));
    }

    [Fact]
    public void Whoever_has_won_more_races_than_a_ladder_has_by_now_stands_first_there()
    {
        const string saved = $"1;1;22::0:0:0:0;{FreshTier};{FreshTier};{FreshTier};{FreshTier}";
        RestartWith("RM", saved);
        // A step of 22 lies beyond the ladder's end, so the place stops at 1 and the picture is
        // the one for a finished ladder. The saved number itself is not cut down.
        Assert.Equal((1, First.influenceRaceGroup.mapPicId + "_end"), (First.GetPositionInRace(RaceVariant.Influence), First.influenceRaceGroup.MapPicId));
        Assert.Equal(saved, Races.GetSaveString());
    }

    [Fact]
    public void Tiers_that_the_content_lacks_are_kept()
    {
        // The sixth tier has no counterpart in the content, yet its counters must come back
        // unchanged when the career is saved.
        const string saved = $"1;6;{FreshTier};{FreshTier};{FreshTier};{FreshTier};{FreshTier};1::2:3:4:5";
        RestartWith("RM", saved);
        Races.Save();
        Assert.Equal(saved, Save.GetString("RM"));
    }

    [Theory]
    [InlineData("x")]
    [InlineData("1")]
    [InlineData("1;2;3::x")]
    [InlineData("1;2;3::4:0:0:0;3:4")]
    [InlineData("1;2;-3::4")]
    public void A_damaged_career_starts_afresh_and_costs_nothing_else(string damaged)
    {
        Garage.AwardCar("11");
        Win(First.zoneRaceGroup.GetCurrentRace());
        RestartWith("RM", damaged);
        // One bad tier is enough to reject the whole career: in 1;2;3::4:0:0:0;3:4 the first tier
        // is readable, but it is dropped along with the second.
        Assert.Equal(Fresh, Races.GetSaveString());
        Assert.Equal(damaged, Save.GetString("RM_bad"));
        // The zone win from before the restart is gone from the total, while the awarded car
        // remains.
        Assert.Equal((0, 1), (Races.TotalRacesCompleted, Garage.GetPlayerCarCount()));
    }

    [Fact]
    public void A_replaced_save_leaves_nothing_of_the_old_one()
    {
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        WinAll(First.bossRaceGroup);
        AchievementManager.Instance.AddWonRace();

        Save.ForceLoadFromString("{}");
        // The reload has to follow the exchange of the save, so that the managers are rebuilt from
        // the empty one and keep no car, boss win or streak in memory.
        Global.ForceReload(loadFromManager: false);

        Assert.Equal((0, false), (Garage.GetPlayerCarCount(), Garage.PlayerHasAnyCars));
        Assert.Equal((Fresh, 0, null), (Races.GetSaveString(), Races.TotalRacesCompleted, Races.GetLowestPendingDemoTier()));
        Assert.DoesNotContain(AchievementManager.Instance.achievements.Values, achievement => achievement.unlocked);
        Assert.Contains("racesWonStreak;0;", Save.GetString("AchievData"));
    }

    [Fact]
    public void Locked_races_open_one_kind_at_a_time()
    {
        First.LockAllRaces();
        First.UnlockRace(RaceVariant.Zone);
        // With only Zone unlocked by name, the master group can be raced as well, while influence
        // and the mechanic stay closed.
        Assert.Equal((true, false, true, false), (First.zoneRaceGroup.CanRace(), First.influenceRaceGroup.CanRace(), First.masterRaceGroup.CanRace(), First.mechanicUnlocked));
        First.UnlockAllRaces();
        Assert.Equal((true, true), (First.influenceRaceGroup.CanRace(), First.mechanicUnlocked));
    }

    private static void WinAll(BossRaceGroup bosses)
    {
        // Goes through the races in ladder order, so each is the current one when it is won. This
        // needs a group that still stands at its first race.
        foreach (var race in bosses.races)
        {
            Win(race);
        }
    }
}
