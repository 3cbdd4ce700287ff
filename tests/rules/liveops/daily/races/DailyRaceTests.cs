/*
 * Checks the chain of three daily races: when the next race opens, what a loss costs and when the
 * chain begins again. Win and Lose report a result, after which the tests ask Group for the
 * current race and Daily for the cooldown and the state of each day. Races count their days from
 * 1, but GetStateForDay counts from 0. The clock starts at noon, so twelve closed hours reach
 * midnight.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class DailyRaceTests : CareerFixture
{
    /// <summary>
    /// Looked up at each use, because the tests restart the game and a kept reference could belong
    /// to the time before.
    /// </summary>
    private static DailyManager Daily => DailyManager.Instance;

    private static DailyRaceGroup Group => Races.GetDailyRaceGroup();

    [Fact]
    public void A_won_day_opens_the_next_race_after_midnight()
    {
        Assert.Equal((1, true), (Group.GetCurrentRace().day, Group.CanRace()));
        Win(Group.GetCurrentRace());
        // A win closes the race until midnight, twelve hours from noon; the five seconds allow for
        // time spent in the test.
        Assert.InRange(Daily.CooldownSeconds, (12 * 3600) - 5, 12 * 3600);
        Assert.False(Group.CanRace());

        RestartGame(secondsClosed: 12 * 3600);
        Assert.Equal((2, true), (Group.GetCurrentRace().day, Group.CanRace()));
        Assert.Equal([DailyState.Completed, DailyState.Active, DailyState.Inactive], Enumerable.Range(0, 3).Select(Daily.GetStateForDay));
    }

    [Fact]
    public void A_lost_race_may_be_repeated_the_same_day()
    {
        Lose(Group.GetCurrentRace());
        // A loss costs ten minutes instead of the rest of the day.
        Assert.Equal((600, true), (Daily.CooldownSeconds, Daily.IsCurrentRaceRepeated));
        RestartGame(secondsClosed: 601);
        Assert.True(Group.CanRace());
        // The race was open again but was not won before midnight, so its day ends as Failed.
        RestartGame(secondsClosed: 12 * 3600);
        Assert.Equal(DailyState.Failed, Daily.GetStateForDay(0));
    }

    [Theory]
    [InlineData(2)] // a day was missed
    [InlineData(-1)] // the clock was set back
    public void Other_days_find_a_race_too(int days)
    {
        Win(Group.GetCurrentRace());
        Clock.SetUtc(Clock.UtcNow.AddDays(days));
        RestartGame();
        Assert.Equal(1, Group.GetCurrentRace().day);
        // After a missed day the chain starts again with an open race. With the clock set back,
        // race 1 is still the one already won, so it stays closed.
        Assert.Equal(days > 0, Group.CanRace());
    }

    [Fact]
    public void A_finished_chain_is_rewarded_and_starts_again()
    {
        for (var day = 0; day < 3; day++)
        {
            Win(Group.GetCurrentRace());
            // The achievement must come with the third win itself, before the restart that begins
            // a new chain.
            Assert.Equal(day == 2, AchievementManager.Instance.achievements["35"].unlocked);
            RestartGame(secondsClosed: 86400);
        }

        Assert.Equal((1, true), (Group.GetCurrentRace().day, Group.CanRace()));
    }

    /// <summary>
    /// The cases are no number, too few fields, a number out of range and one too large for 64
    /// bits.
    /// </summary>
    [Theory]
    [InlineData("x")]
    [InlineData("1;2")]
    [InlineData("0;9;0")]
    [InlineData("99999999999999999999;0;0")]
    public void A_damaged_chain_starts_again(string damaged)
    {
        RestartWith("Daily", damaged);
        Assert.Equal((1, true), (Group.GetCurrentRace().day, Group.CanRace()));
    }

    [Fact]
    public void A_lost_last_day_ends_the_chain()
    {
        for (var day = 0; day < 3; day++)
        {
            Lose(Group.GetCurrentRace());
            RestartGame(secondsClosed: 86400);
        }
        Assert.Equal((1, true, DailyState.Active), (Group.GetCurrentRace().day, Group.CanRace(), Daily.GetStateForDay(0)));
    }

    [Theory]
    [InlineData(0, DailyState.Completed, DailyState.Active)]
    [InlineData(2, DailyState.Active, DailyState.Inactive)] // the last of the chain
    public void A_race_over_midnight_counts_for_the_day_on_which_it_started(int startDay, DailyState first, DailyState second)
    {
        for (var day = 0; day < startDay; day++)
        {
            Win(Group.GetCurrentRace());
            RestartGame(secondsClosed: 86400);
        }
        // Today's date plus 24 hours less 30 seconds is 23:59:30.
        Clock.SetUtc(Clock.UtcNow.Date.AddHours(24).AddSeconds(-30));
        Daily.RaceStarted();
        // A race counts as lost from its start, with the ten-minute cooldown, until a win replaces
        // that.
        Assert.Equal((600, true), (Daily.CooldownSeconds, Daily.IsCurrentRaceRepeated));
        Seconds(60);
        // The win arrives more than eight hours into the next day and must still be booked on the
        // day of the start.
        StayAway(TimeSpan.FromHours(8));
        Win(Group.GetCurrentRace());
        Assert.Equal(startDay == 2, AchievementManager.Instance.achievements["35"].unlocked);
        // The day turns in the game's own frames, so they must run before the new race is asked
        // for.
        Frames(2);
        Assert.True(Group.CanRace());
        Assert.Equal([first, second], [Daily.GetStateForDay(0), Daily.GetStateForDay(1)]);
    }

    [Fact]
    public void The_day_ends_at_the_players_own_midnight()
    {
        Clock.ZoneOffset = TimeSpan.FromHours(9);
        RestartWith("Daily", "");
        Win(Group.GetCurrentRace());
        // Noon UTC is 21:00 for this player, which leaves three hours to midnight.
        Assert.InRange(Daily.CooldownSeconds, (3 * 3600) - 5, 3 * 3600);
        // 15:00 UTC is midnight at nine hours ahead, so the restart comes two seconds before it.
        Clock.SetUtc(Clock.UtcNow.Date.AddHours(15).AddSeconds(-2));
        RestartGame();
        Assert.Equal((1, false), (Group.GetCurrentRace().day, Group.CanRace()));
        // Midnight passes with the game open.
        Seconds(4);
        Assert.Equal((2, true, DailyState.Active), (Group.GetCurrentRace().day, Group.CanRace(), Daily.GetStateForDay(1)));
    }

    [Fact]
    public void A_race_during_which_the_game_dies_is_lost()
    {
        Daily.RaceStarted();
        Seconds(2);
        // No result was reported before the kill, so the loss booked at the start is what the next
        // launch finds.
        RestartGameAfterKill();
        Assert.Equal((true, false), (Daily.IsCurrentRaceRepeated, Group.CanRace()));
        Clock.Advance(TimeSpan.FromSeconds(601));
        Assert.True(Group.CanRace());
    }

    [Fact]
    public void The_chain_goes_with_the_saved_game()
    {
        Win(Group.GetCurrentRace());
        var wonFirst = GetGame();
        RestartGame(secondsClosed: 86400);
        Win(Group.GetCurrentRace());
        var wonSecond = GetGame();

        Load(wonFirst);
        // The clock still stands on the second day, so the game that won the first day finds race
        // 2 open.
        Assert.Equal((2, true), (Group.GetCurrentRace().day, Group.CanRace()));
        Load(wonSecond);
        Assert.Equal((2, false), (Group.GetCurrentRace().day, Group.CanRace()));

        // A game that was saved before it held the chain goes on with the device's.
        Load("""{"player":""}""");
        Assert.Equal((2, false), (Group.GetCurrentRace().day, Group.CanRace()));
    }

    private static string GetGame()
    {
        // The text is read from the preferences, which need the latest state written first.
        Save.ForceSave();
        return GameEngine.Preferences.GetText(SaveManager.PrefsKey);
    }

    private static void Load(string game)
    {
        Assert.True(Save.ForceLoadFromString(game));
        Global.ForceReload(loadFromManager: false);
        // The callers ask CanRace next, which also depends on the group being unlocked.
        Group.isUnlocked = true;
    }
}
