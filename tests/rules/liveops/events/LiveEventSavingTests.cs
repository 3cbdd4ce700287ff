/*
 * Checks what the saved game holds of live events and what happens when another game is loaded
 * over it. The tests play through Events, take or alter the saved text and load it again, then
 * compare Show, Shifts and the scores with what was there before. The goal of perfect shifts needs
 * care, as its numbers are held in Shifts and under a preference key of their own as well as in
 * the events.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>What the saved game keeps of live events.</summary>
public class LiveEventSavingTests : LiveEventsFixture
{
    [Fact]
    public void A_replaced_game_shows_its_own_events()
    {
        Publish(Create("rain"), Create("perfect_shifts"));
        Schedule("rain|a|04|3", "perfect_shifts|b|04|3");
        // Saved before Open, so this game holds no events at all.
        Save.ForceSave();
        var fresh = GameText;

        Open();
        WinNext("rain");
        WinNext("perfect_shifts");
        Events.ClaimRaceReward("perfect_shifts", "b", 1, 0);
        Save.ForceSave();
        var (played, playedGame) = (Show(), GameText);
        Assert.Equal("rain:a:Ongoing:1 perfect_shifts:b:Ongoing:1", played);

        Load(fresh);
        Assert.Equal("", Show());
        Events.StartAllCurrentEvents();
        // Nothing of the played game may remain in Shifts: -1 means that the race was not run, and
        // no step is claimed.
        Assert.Equal((-1, 0), (Shifts.GetPerfectShiftsInRacesInStep(0), Shifts.alreadyClaimedRewardsSteps.Count));
        Assert.Equal(0, Held("rain").GetCurrentRace(1)!.step);

        Load(playedGame);
        Assert.Equal(played, Show());
        // The count is 0 here and not -1, because the race was won without a perfect shift.
        Assert.Equal((0, 1), (Shifts.GetPerfectShiftsInRacesInStep(0), Shifts.alreadyClaimedRewardsSteps.Count));
        Assert.Equal(1, Held("rain").GetCurrentRace(1)!.step);
    }

    [Fact]
    public void An_unsound_event_costs_only_itself()
    {
        Publish(Create("rain"), Create("snow"));
        Schedule("rain|a|04|3", "snow|b|04|3");
        Open();
        WinNext("rain");
        // Takes the id from one event in the saved text. Loading must drop that event and keep the
        // score of the other.
        Save.SetString(GameEventsManager.PrefsKey, Save.GetString(GameEventsManager.PrefsKey)!.Replace("\"snow\"", "null", StringComparison.Ordinal));

        Events.Load();
        Assert.Equal("rain:a:Ongoing:1", Show());
    }

    [Fact]
    public void A_prize_in_an_older_saved_game_is_known_before_the_races_are()
    {
        Publish(Create("rain"));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        var saved = Save.GetString(GameEventsManager.PrefsKey)!;
        var older = saved.Replace("\"hasUnclaimedReward\":true,", "", StringComparison.Ordinal);
        // Makes sure that the flag was in the text; if the replacement found nothing, the test
        // would pass without testing an older game.
        Assert.NotEqual(saved, older);

        RestartWith(GameEventsManager.PrefsKey, older);
        // The races are not known yet, so the unclaimed prize has to be found from the saved
        // scores.
        Assert.Equal((false, true), (Events.IsDataValid, Events.HasAnyRewardsToClaim));
    }

    /// <summary>Earlier programs keep a copy of the goal in every event, and read the last one.</summary>
    [Fact]
    public void The_goal_of_perfect_shifts_goes_on_in_later_and_in_earlier_programs()
    {
        // The same fields go into both events, so rain carries the goal's numbers too, though the
        // goal is not its own.
        const string run = """
            "subId":"a","startDate":"05/04/2026 00:00:00","endDate":"05/07/2026 00:00:00","hasBegun":true,
            "alreadyClaimedRewardSteps":[0],"perfectShiftsLeftToWin":2,"perfectShiftsRewardsClaimed":false,
            """;
        Publish(Create("perfect_shifts"), Create("rain"));
        // Holds the best run of each race by step, here 3 and 1.
        Save.SetString(PerfectShiftsGoal.TotalPerfectShiftRacesPrefsKey, "3;1");
        RestartWith(GameEventsManager.PrefsKey, $$"""
            {"events":[{"eventId":"perfect_shifts",{{run}}"scores":[{"raceSetId":1,"main":2,"additionalData":[1]}]},
            {"eventId":"rain",{{run}}"scores":[{"raceSetId":1,"main":1,"additionalData":[0]}]}]}
            """);
        Schedule("perfect_shifts|a|04|3", "rain|a|04|3");
        Open();
        Assert.Equal((2, 1, 1), (Shifts.perfectShiftsLeft, Shifts.GetPerfectShiftsInRacesInStep(1), Shifts.alreadyClaimedRewardsSteps.Count));

        // The second race improves from 1 to 2, which lowers the rest from 2 to 1.
        Events.RaceFinished(Held("perfect_shifts").GetRaceGroup(1)!.races[1], hasWon: true, perfectShifts: 2);
        Events.ClaimRaceReward("perfect_shifts", "a", 1, 1);
        // The text after the last event's id, which is where earlier programs look for the goal.
        var last = Save.GetString(GameEventsManager.PrefsKey)!.Split("\"rain\"")[1];
        Assert.Contains("""
            "alreadyClaimedRewardSteps":[0,1],"perfectShiftsLeftToWin":1,
            """, last);
        Assert.Equal("3;2", Save.GetString(PerfectShiftsGoal.TotalPerfectShiftRacesPrefsKey));
    }

    [Fact]
    public void Events_that_come_and_go_are_nobodys_play()
    {
        Publish(Create("perfect_shifts"));
        Schedule("perfect_shifts|a|04|3");
        var unseen = Save.Copy.Mark;
        Open();
        // Opening events changes the saved data but must not count as progress by the player, so
        // the mark stays.
        Assert.Equal(unseen, Save.Copy.Mark);

        WinNext("perfect_shifts");
        var played = Save.Copy.Mark;
        GoTo("20");
        Events.Refresh();
        // The run ended on the 7th but stays as Finished for its unclaimed prize, and that change
        // moves no mark either.
        Assert.Equal(("perfect_shifts:a:Finished:1", played), (Show(), Save.Copy.Mark));
    }

    /// <summary>
    /// Shows the game as last written, so the tests call ForceSave before they read it.
    /// </summary>
    private static string GameText => GameEngine.Preferences.GetText(SaveManager.PrefsKey);

    private static void Load(string game)
    {
        Assert.True(Save.ForceLoadFromString(game));
        Global.ForceReload(loadFromManager: false);
    }
}
