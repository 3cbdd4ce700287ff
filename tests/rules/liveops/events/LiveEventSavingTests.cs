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
        Assert.Equal((-1, 0), (Events.PerfectShifts.GetPerfectShiftsInRacesInStep(0), Events.PerfectShifts.alreadyClaimedRewardsSteps.Count));
        Events.StartAllCurrentEvents();
        Assert.Equal(0, Held("rain").GetCurrentRace(1)!.step);

        Load(playedGame);
        Assert.Equal(played, Show());
        Assert.Equal((0, 1), (Events.PerfectShifts.GetPerfectShiftsInRacesInStep(0), Events.PerfectShifts.alreadyClaimedRewardsSteps.Count));
        Assert.Equal(1, Held("rain").GetCurrentRace(1)!.step);
    }

    [Fact]
    public void An_unsound_event_costs_only_itself()
    {
        Publish(Create("rain"), Create("snow"));
        Schedule("rain|a|04|3", "snow|b|04|3");
        Open();
        WinNext("rain");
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
        Assert.NotEqual(saved, older);

        RestartWith(GameEventsManager.PrefsKey, older);
        Assert.Equal((false, true), (Events.IsDataValid, Events.HasAnyRewardsToClaim));
    }

    [Fact]
    public void Events_that_come_and_go_are_nobodys_play()
    {
        Publish(Create("perfect_shifts"));
        Schedule("perfect_shifts|a|04|3");
        var unseen = Save.Copy.Mark;
        Open();
        Assert.Equal(unseen, Save.Copy.Mark);

        WinNext("perfect_shifts");
        var played = Save.Copy.Mark;
        GoTo("20");
        Events.Refresh();
        Assert.Equal(("perfect_shifts:a:Finished:1", played), (Show(), Save.Copy.Mark));
    }

    private static string GameText => GameEngine.Preferences.GetText(SaveManager.PrefsKey);

    private static void Load(string game)
    {
        Assert.True(Save.ForceLoadFromString(game));
        Global.ForceReload(loadFromManager: false);
    }
}
