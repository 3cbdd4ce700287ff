/*
 * Checks progress through the race groups of a tier: the boss ladder, the influence ladder,
 * limited races and street races. A group turns its saved step into the current race, its picture
 * and its texts, and must still answer sensibly once every race is won. GetTierData counts tiers
 * from 1, while GetBossGroup counts from 0, so GetBossGroup(0) yields ids beginning with boss_1.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class RaceGroupTests : CareerFixture
{
    /// <summary>
    /// The bosses have 2, 2, 2 and 3 races. Total step 6 is therefore boss 3 at step 0. The last
    /// flag means the final race of the whole ladder, so it is false at total 1, although that race
    /// ends the first boss. At 9 the group stays on boss 3 with step 3 of 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 2, false)]
    [InlineData(1, 0, 1, 2, false)]
    [InlineData(2, 1, 0, 2, false)]
    [InlineData(6, 3, 0, 3, false)]
    [InlineData(8, 3, 2, 3, true)]
    [InlineData(9, 3, 3, 3, true)]
    public void Nine_races_belong_to_four_bosses(int totalStep, int boss, int step, int steps, bool isLast)
    {
        var bosses = Races.GetBossGroup(0);
        bosses.CurrentTotalStep = totalStep;
        Assert.Equal(boss, bosses.CurrentBoss);
        Assert.Equal(new BossCompletion(step, steps, isLast), bosses.GetCurrentBossCompletion());
        Assert.Equal(totalStep < 9, bosses.CanRace());
    }

    /// <summary>
    /// The result looks one race back with a step counted from 0, while the analytics id counts
    /// from 1. Total 8 means race index 7 was won: fourth boss, second race, so step 1 and "4_2".
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2, false, "boss_1_1_2")]
    [InlineData(8, 1, 3, true, "boss_1_4_2")] // the step won wasn't the last, but the next one is
    [InlineData(9, 2, 3, true, "boss_1_4_3")]
    public void The_step_just_won_is_told_after_it(int totalStep, int step, int steps, bool isLast, string analyticsId)
    {
        Races.GetBossGroup(0).CurrentTotalStep = totalStep;
        Assert.Equal(new BossCompletion(step, steps, isLast), Races.GetBossGroup(0).GetLastBossCompletion());
        Assert.Equal(analyticsId, Races.GetLastBossAnalyticsId());
    }

    [Fact]
    public void Each_boss_is_pictured_by_its_last_race()
    {
        var bosses = Races.GetTierData(2).bossRaceGroup;
        // The picture numbers are running totals of the boss sizes: 2, 4, 6, 9. GetRace gives the
        // same races counted from 0, hence 1 and 8.
        Assert.Equal(["boss_2_2", "boss_2_4", "boss_2_6", "boss_2_9"], bosses.bossPicIds);
        Assert.Equal(("boss_2_1", "boss_2_9"), (bosses.MapPicId, bosses.MainBossMapPicId));
        Assert.Equal((1, 8), (BossRaceGroup.GetRace(0), BossRaceGroup.GetRace(3)));
    }

    [Fact]
    public void A_finished_ladder_shows_its_last_race()
    {
        var ladder = Races.GetTierData(1).influenceRaceGroup;
        ladder.mapPicId = "rival";
        while (ladder.Advance())
        {
            Assert.Equal(ladder.IsCompleted ? "rival_end" : "rival", ladder.MapPicId);
        }

        // Step 3 lies past the last index, 2. GetCurrentRace falls back to the last race and logs
        // a warning instead of throwing.
        Assert.Equal((3, false), (ladder.CurrentStep, ladder.CanRace()));
        Assert.Same(ladder.races[2], ladder.GetCurrentRace());
        Assert.True(HasLogged(LogLevel.Warning, "Trying to get race over max: 3"));
        Assert.False(new InfluenceRaceGroup().CanRace());
    }

    [Fact]
    public void Races_without_texts_show_those_of_their_group()
    {
        var race = Races.GetTierData(3).limitedRaceGroup.races[0];
        Assert.Equal(("map_label_limited", "map_desc_limited", 3), (race.NameId, race.DescriptionId, race.Tier));
        race.nameId = "own";
        Assert.Equal("own", race.NameId);
    }

    [Fact]
    public void Rivals_are_named_in_the_players_language()
    {
        var race = Races.GetTierData(5).influenceRaceGroup.races[1];
        (race.defaultName, race.koName, race.jpName) = ("Ash", "Ko", "Jp");
        // The language code for Japanese is "jp" here, not the ISO "ja". German comes last so that
        // the default name has to replace a name set by an earlier refresh.
        foreach (var (language, name) in new[] { ("ko", "Ko"), ("jp", "Jp"), ("de", "Ash") })
        {
            Races.RefreshNamesForLang(language);
            Assert.Equal(name, race.opponent!.Name);
        }
    }

    [Fact]
    public void The_chosen_rank_decides_the_street_race()
    {
        var streets = Races.GetTierData(1).zoneRaceGroup;
        streets.SetRank(ZoneRaceData.Rank.Pro);
        Assert.Same(streets.races[2], streets.GetCurrentRace());
        Assert.Same(streets.races[2], streets.GetRaceForRank((ZoneRaceData.Rank)7));
    }
}
