/*
 * Swaps saved games under running daily features and checks that rewards, tasks and calendar
 * follow. Show puts their state into one line, which is taken before and after Play and compared
 * after each Load. A value left over from the other game would make the lines differ.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>Another saved game takes the place of the present one: nothing of the old one stays.</summary>
public class ReplacedGameTests : DailyFixture
{
    [Fact]
    public void The_daily_features_show_the_loaded_game()
    {
        Frames(1);
        var fresh = Show();
        Save.ForceSave();
        var oldGame = GameText;

        Play();
        var played = Show();
        Save.ForceSave();
        var playedGame = GameText;
        // Without a difference between the two states, the comparisons below would prove nothing.
        Assert.NotEqual(fresh, played);

        Load(oldGame);
        Assert.Equal(fresh, Show());
        Load(playedGame);
        Assert.Equal(played, Show());
        // This save has no blocks for the daily features, so they must fall back to a fresh state
        // and not keep the played one.
        Load("""{"player":""}""");
        Assert.Equal(fresh, Show());
    }

    private static string GameText => GameEngine.Preferences.GetText(SaveManager.PrefsKey);

    /// <summary>
    /// Moves each feature that Show prints: the login reward, the counter of the race task, and two
    /// steps of the calendar.
    /// </summary>
    private static void Play()
    {
        Rewards.ClaimCurrentReward();
        RaceManager.RaceCompletedEvent.Fire(new ZoneRaceData(), true);
        WatchForReward();
        WatchForReward();
    }

    private static void Load(string game)
    {
        Assert.True(Save.ForceLoadFromString(game));
        // The load replaces the blocks, and the reload then makes the running features take them
        // over. The order matters, since a reload before it would meet the old blocks.
        Global.ForceReload(loadFromManager: false);
    }

    private static string Show() =>
        $"{Rewards.currentDay} {Rewards.CanClaimForToday}, {Tasks.GetTask(DailyTaskType.QuickRace)!.counter}, "
        + $"{Calendar.currentDay} {Calendar.currentReward} {((FreeRewardSubPart)Calendar.todaysRewards[1]).subPart?.invId}";
}
