/*
 * Checks that career races are driven against people from the leaderboards, and that these people
 * are matched, kept and exchanged as the rules ask. Races are started from the map through
 * StartFromMap, ended with FinishRace and compared with the career's own race data. The base class
 * publishes SwitchDocument at each start, so a test that changes it has to call StartAgain before
 * it counts. Rivals are the fixed opponents of the influence races, while zone races draw somebody
 * new for a new race and keep the person for another try.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Races of the career against people from the leaderboards.</summary>
public sealed class LadderRaceTests : LadderFixture
{
    /// <summary>
    /// A missing key, unreadable text and no file leave the feature on; the number 1 counts like
    /// the text "true".
    /// </summary>
    [Theory]
    [InlineData("""{"multiplayer_enabled":"true"}""", true)]
    [InlineData("""{"multiplayer_enabled":1}""", true)]
    [InlineData("""{"multiplayer_enabled":"false"}""", false)]
    [InlineData("{}", true)]
    [InlineData("out of order", true)]
    [InlineData(null, true)]
    public void The_operators_answer_holds_until_they_give_another(string? document, bool isOn)
    {
        SwitchDocument = document;
        StartAgain(isKilled: false);
        Assert.Equal(isOn, MultiplayerController.CanUseMultiplayer());
        // With null the fixture deletes the file, so the second start has nothing to read and must
        // fall back on the answer of the first.
        SwitchDocument = null;
        Seconds(2);
        StartAgain(isKilled: true);
        Assert.Equal(isOn, MultiplayerController.CanUseMultiplayer());
    }

    [Fact]
    public void A_pin_turns_until_the_people_of_its_tier_have_arrived()
    {
        Races.UnlockedTier = 2;
        // The delay keeps the people of tier 2 away long enough for the turning spinner to be
        // seen; fifteen seconds later they must have arrived.
        Service.Control.Delay = 1;
        MultiplayerController.SwitchBackToMultiplayer();
        OpenMap();
        Assert.Equal((true, false), Look(1));
        Assert.Equal((true, true), Look(2));
        Seconds(15);
        Assert.Equal((true, false), Look(2));

        static (bool IsMarked, bool IsTurning) Look(int tier)
        {
            // Tiers count from 1 and the array from 0, so tier 2 reads index 1.
            var marker = Map.tiers[tier - 1].GetRaceItem(MapItem.Type.RaceInfluence)!.multiplayer!;
            return (marker.IsActive, marker.GetComponentInChildren<LoadingSpinner>(includeInactive: true)!.Object.IsActive);
        }
    }

    [Theory]
    [InlineData(MapItem.Type.RaceInfluence)]
    [InlineData(MapItem.Type.RaceZone)]
    public void A_player_drives_the_opponents_car_in_the_time_of_the_race(MapItem.Type type)
    {
        var own = Tier(1).GetGroup(type == MapItem.Type.RaceZone ? RaceVariant.Zone : RaceVariant.Influence)!.CurrentRace;
        StartFromMap(type);

        var race = Race.current!;
        Assert.True(IsKnownPlayer(Rival));
        Assert.NotSame(own, race.raceData);
        Assert.Null(own.opponent?.MpProfile);
        // A zone race has several possible opponents and any of their cars will do, while an
        // influence race has exactly one.
        Opponent[] expected = own is ZoneRaceData street ? street.opponents : [own.opponent!];
        Assert.Contains(race.opponent!.carParams!.id, expected.Select(rival => rival.carParams!.id));
        var simulator = new GameSimulator();
        simulator.Setup(race.opponent.carParams.Clone(), RaceDistance.Quarter, own.DifficultyRating);
        // The person's car is driven by the simulator with the engine factor set for this race,
        // and the result may miss the target by 250 either way: a target of 15000 allows 14750 to
        // 15250.
        Assert.InRange(simulator.SimulateCompletionTime(race.opponent.baseEngineMultPercent) - own.targetTime, -250, 250);
    }

    [Fact]
    public void The_rivals_of_the_first_tier_keep_their_places()
    {
        var rivals = DescribeRivals();
        // Distinct keeps the first of equal ids in order, so the two lists match only if no rival
        // appears twice.
        Assert.Equal(rivals.Distinct(), rivals);
        StartFromMap(MapItem.Type.RaceInfluence);
        Assert.Equal(rivals[0], Race.current!.opponent!.MpProfile!.Id);
        FinishRace();
        Walk.GoTo(PaneType.RaceMap);
        Assert.Equal(rivals, DescribeRivals());
    }

    [Fact]
    public void The_rivals_stay_when_a_better_time_leads_to_other_people_and_after_a_start()
    {
        var (rivals, nearest) = (DescribeRivals(), Find(0)!.Name);
        // The new score moves the player on the leaderboard, and the forced reload fetches the
        // people around the new place. The changed nearest name proves that the ladder really
        // moved before the rivals are compared.
        Service.PostScore("Tier_1_BestTimeQuarterMile", 16500);
        MultiplayerController.GetAllDataForTier(forceReload: true, lockDataIncrease: true);
        Seconds(5);
        Assert.NotEqual(nearest, Find(0)!.Name);
        // Assigning is asked for again on the changed ladder, and rivals that have a place already
        // must keep it.
        MultiplayerController.SetRankingOpponents();
        Assert.Equal(rivals, DescribeRivals());
        StartAgain(isKilled: false);
        Seconds(3);
        Assert.Equal(rivals, DescribeRivals());
    }

    [Fact]
    public void Starting_over_meets_the_same_player_and_a_new_race_somebody_else()
    {
        StartFromMap(MapItem.Type.RaceZone);
        var first = Rival;
        FinishRace(hasWon: false);
        // The connection goes before the restart, so the same person has to come back without any
        // help from the service.
        SetConnected(false);
        var results = (ResultsPane)Menu.resultsPane!;
        Answer("popup_ok");
        Hand.Press(results.SkipAction);
        Hand.Press(results.RestartAction);
        Assert.Equal(first, Rival);
        Assert.True(MultiplayerController.IsInMultiplayerRace);

        FinishRace();
        Walk.GoTo(PaneType.RaceMap);
        Seconds(1);
        Assert.False(MultiplayerController.CanUseMultiplayer());
        SetConnected(true);
        Answer("popup_yes");
        // One draw could miss the first person by luck, so five are made; fuel is refilled before
        // each so that a lack of it can't stop the start.
        for (var race = 0; race < 5; race++)
        {
            PlayerData.RefillFuel();
            StartFromMap(MapItem.Type.RaceZone);
            Assert.NotEqual(first, Rival);
            Race.current!.forfeited = true;
            FinishRace();
            Assert.False(MultiplayerController.IsInMultiplayerRace);
        }
    }

    [Fact]
    public void A_daily_race_that_takes_the_place_of_another_try_is_not_against_that_player()
    {
        StartFromMap(MapItem.Type.RaceZone);
        FinishRace(hasWon: false);
        Races.GetDailyRaceGroup().isUnlocked = true;
        // With one unit of fuel left and a daily race unlocked, the restart asks "popup_sure" and
        // leads to the daily race, which must clear the mark of a race against a player.
        PlayerData.Fuel = 1;
        var results = (ResultsPane)Menu.resultsPane!;
        Hand.Press(results.SkipAction);
        Hand.Press(results.RestartAction);
        Answer("popup_sure");
        Assert.Equal((RaceVariant.Daily, false), (Race.current!.RaceVariant, MultiplayerController.IsInMultiplayerRace));
    }

    [Fact]
    public void Without_people_the_career_goes_on()
    {
        SwitchDocument = """{"multiplayer_enabled":"false"}""";
        StartAgain(isKilled: false);
        // The start ran with the feature off, and the preference then turns it on by hand. It
        // counts as usable although no opponent is at hand, so the race has to use the career's
        // own data unchanged.
        GameEngine.Preferences.SetInt("multiplayer_enabled", 1);
        Assert.True(MultiplayerController.CanUseMultiplayer());
        StartFromMap(MapItem.Type.RaceInfluence);
        Assert.Same(Tier(1).influenceRaceGroup.races[0], Race.current!.raceData);
    }

    /// <summary>
    /// Reads the ids in the order of the races, so comparing two results checks the places as well
    /// as the people.
    /// </summary>
    private static string[] DescribeRivals() =>
        [.. Tier(1).influenceRaceGroup.races.Select(race => MultiplayerPlayerData.GetRankingOpponent(1, race.step)!.MpProfile!.Id)];
}
