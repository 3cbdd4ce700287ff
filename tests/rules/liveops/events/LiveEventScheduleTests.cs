/*
 * Checks which runs of the calendar the player comes to hold, how long they stay and what makes
 * them give way. A test publishes packages and a calendar, lets Open fetch the data and start what
 * is due, then moves the clock and compares the line that Show builds from id, run, status and the
 * score of race set 1. Refresh lets go of held events that are over, while StartAllCurrentEvents
 * takes new ones from the calendar, so which of the two a test calls matters. Schedule days begin
 * at midnight and the clock starts at noon, so a run of "04|1" has twelve hours left.
 */
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>Which events of the calendar the player gets, and for how long.</summary>
public class LiveEventScheduleTests : LiveEventsFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    [Fact]
    public void A_fourth_event_waits_for_room()
    {
        // Three places exist, and a run that begins tomorrow already takes one. So "parts" is held
        // as Scheduled, and "alltier" stays out although it is due.
        Publish(Create("rain"), Create("snow"), Create("parts"), Create("alltier"));
        Schedule("rain|a|04|1", "snow|a|04|3", "parts|a|05|3", "alltier|a|04|9");
        Assert.True(Events.anyEventsSupposedToBeActive);
        // The calendar alone gives the player nothing: an event is due, yet none is held until
        // Open starts it.
        Assert.Equal("", Show());
        Open();
        Assert.Equal("rain:a:Ongoing:0 snow:a:Ongoing:0 parts:a:Scheduled:0", Show());

        // Both turn by themselves while the game is open.
        Clock.Advance(TimeSpan.FromHours(12));
        // At midnight "rain" ends without a prize and "parts" begins. Refresh frees the place but
        // does not fill it, which only StartAllCurrentEvents does.
        Events.Refresh();
        Assert.Equal("snow:a:Ongoing:0 parts:a:Ongoing:0", Show());
        Events.StartAllCurrentEvents();
        Assert.Equal("snow:a:Ongoing:0 parts:a:Ongoing:0 alltier:a:Ongoing:0", Show());
    }

    [Fact]
    public void The_players_events_run_on_though_the_calendar_names_the_next_ones()
    {
        Publish(Create("rain"), Create("snow"));
        Schedule("rain|a|04|3");
        Open();
        RestartGame();
        // The new calendar no longer names "rain", whose run lasts until the seventh at midnight.
        // The copy that the player holds keeps it going until then.
        Schedule("snow|a|09|2");
        Assert.True(Events.IsAnyEventOngoing);
        GoTo("08 12:00:00");
        Events.Refresh();
        Assert.False(Events.IsAnyEventOngoing);
        GoTo("09 12:00:00");
        // Nothing was refreshed or started since the clock moved, so this answer comes from the
        // calendar's "snow" and not from a held event.
        Assert.True(Events.IsAnyEventOngoing);
    }

    [Fact]
    public void The_first_look_reads_the_calendar_of_the_day()
    {
        Publish(Create("rain"), Create("snow"));
        Schedule("rain|a|04|3");
        Hosted.StandIns.RemoteConfiguration.Published["liveops_main"] =
            """{"active_ops_id":{"snow":{"sub_id":"a","date":"2026-05-04","dur":3}}}""";
        Open();
        Assert.Equal("snow:a:Ongoing:0", Show());
    }

    [Fact]
    public void An_event_with_rewards_stays_until_they_are_taken()
    {
        Publish(Create("rain"));
        Schedule("rain|a|04|1");
        Open();
        WinNext("rain");
        var changes = 0;
        GameEventsManager.StatusChangedEvent.Add(() => changes++);
        // Five seconds before the end. The counter is cleared after the Refresh, so the eight
        // seconds that follow must bring exactly one change, the one from Ongoing to Finished.
        GoTo("04 23:59:55");
        Events.Refresh();
        changes = 0;
        Seconds(8);
        Assert.Equal((1, "rain:a:Finished:1"), (changes, Show()));
        Assert.Null(Held("rain").GetCurrentRace(1));

        GoTo("20 12:00:00");
        RestartGame();
        // After the restart the event is already Finished, so running on must not report that
        // change a second time.
        changes = 0;
        GameEventsManager.StatusChangedEvent.Add(() => changes++);
        Seconds(8);
        Assert.Equal((0, "rain:a:Finished:1"), (changes, Show()));
        Schedule("snow|a|18|3");
        Open();
        var cash = PlayerData.Cash;
        // The run has left the calendar and still pays. The second claim of the same step must add
        // nothing, so cash grows by 100 once.
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Assert.Equal(cash + 100, PlayerData.Cash);
        Events.Refresh();
        Assert.Equal("", Show());
    }

    [Fact]
    public void An_event_that_operators_have_deleted_still_pays_and_gives_way()
    {
        var deleted = Create("tier_3");
        // Set 3 instead of the usual 1 makes sure that the race set is taken from the held event
        // and not assumed.
        deleted.raceGroups[0].raceSetId = 3;
        Publish(deleted, Create("rain"));
        Schedule("tier_3|a|04|1");
        Open();
        WinNext("tier_3", set: 3);

        GoTo("20 12:00:00");
        RestartGame();
        // The new manifest no longer lists "tier_3", so its races and prizes can come only from
        // what the player holds.
        Publish(Create("rain"));
        Schedule("rain|a|20|3");
        Open();
        var cash = PlayerData.Cash;
        var prize = Held("tier_3").GetRewardedRaces(Held("tier_3").GetDefaultRaceSetId()).Single();
        Events.ClaimRaceReward("tier_3", "a", 3, prize.step);
        Events.Refresh();
        Assert.Equal((cash + 100, "rain:a:Ongoing:0"), (PlayerData.Cash, Show()));
    }

    [Fact]
    public void A_deleted_event_whose_prizes_an_older_game_does_not_name_gives_way()
    {
        Publish(Create("tier_3"), Create("rain"));
        Schedule("tier_3|a|04|1");
        Open();
        WinNext("tier_3");

        GoTo("20 12:00:00");
        RestartGame();
        // Empties the list of prizes in the held score, as in a save that does not name them. With
        // nothing to claim, the event must not block its place for ever.
        Held("tier_3").GetScore(1)!.rewards.Clear();
        Publish(Create("rain"));
        Schedule("rain|a|20|3");
        Open();
        Events.Refresh();
        Assert.Equal("rain:a:Ongoing:0", Show());
    }

    [Fact]
    public void The_next_weeks_events_wait_until_the_prizes_of_the_last_one_are_taken()
    {
        Publish(Create("rain"), Create("snow"), Create("parts"), Create("alltier"), Create("tier_1"));
        Schedule("rain|a|04|1", "snow|a|04|1", "parts|a|04|1");
        Open();
        WinNext("rain");
        WinNext("snow");
        GoTo("15 09:00:00");
        // The two unclaimed events keep two of the three places. "rain|b" cannot start beside
        // "rain|a", so "alltier" takes the last place and "tier_1" waits. "parts" was never won
        // and is gone.
        Schedule("rain|b|15|7", "alltier|a|15|7", "tier_1|a|15|7");
        Open();
        Assert.Equal("rain:a:Finished:1 snow:a:Finished:1 alltier:a:Ongoing:0", Show());

        var cash = PlayerData.Cash;
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Events.ClaimRaceReward("snow", "a", 1, 0);
        Events.StartAllCurrentEvents();
        // Two first races pay 100 each. "alltier" was held already and comes first; the others
        // follow in calendar order.
        Assert.Equal((cash + 200, "alltier:a:Ongoing:0 rain:b:Ongoing:0 tier_1:a:Ongoing:0"), (PlayerData.Cash, Show()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Events_that_are_switched_off_go_on_but_none_begins(bool isForEverybody)
    {
        Publish(Create("rain"), Create("snow"));
        Schedule("rain|a|04|3", "snow|a|05|3");
        Open();
        RestartGame();
        // Both ways of switching off must act alike: the flag in the game, and an availability of
        // "2" where the fixture publishes "3".
        if (isForEverybody)
        {
            Events.eventsEnabled = false;
        }
        else
        {
            Hosted.StandIns.RemoteConfiguration.Published["liveops_availability"] = "2";
            Hosted.RemoteConfiguration.FetchAndActivate();
            Frames(3);
        }
        GoTo("05 12:00:00");
        Events.Refresh();
        // Open had already taken "snow" as Scheduled, but it must not begin on the fifth. "rain"
        // runs on, and IsOpen stays true as long as it is held.
        Assert.Equal(("rain:a:Ongoing:0", true), (Show(), Events.IsOpen));

        GoTo("08 12:00:00");
        Events.Refresh();
        Assert.Equal(("", false), (Show(), Events.IsOpen));
    }

    /// <summary>
    /// A run lasts more than 0 and at most 30 days, must not be over and needs a run id. "01|3"
    /// ended at midnight, twelve hours before the clock's noon. An id with a path in it is refused,
    /// while 0.0001 days, about 8.6 seconds from noon, is still a run.
    /// </summary>
    [Theory]
    [InlineData("rain|a|04|0", "")]
    [InlineData("rain|a|04|31", "")]
    [InlineData("rain|a|01|3", "")]
    [InlineData("rain||04|3", "")]
    [InlineData("../rain|a|04|3", "")]
    [InlineData("rain|a|04|30", "rain:a:Ongoing:0")]
    [InlineData("rain|a|04 12:00:00|0.0001", "rain:a:Ongoing:0")]
    public void Runs_that_make_no_sense_are_left_out(string run, string expected)
    {
        Publish(Create("rain"));
        Schedule(run);
        Open();
        Assert.Equal(expected, Show());
    }

    /// <summary>
    /// The held run "a" begins on the fourth. Run "b" replaces it only if it begins earlier and no
    /// prize of "a" waits, and it then starts with a score of 0. A later "b" leaves "a" and its
    /// score alone.
    /// </summary>
    [Theory]
    [InlineData("03", true, "b", 0)]
    [InlineData("03", false, "a", 1)]
    [InlineData("05", true, "a", 1)]
    public void Of_two_runs_the_earlier_one_stays_unless_a_prize_waits(string otherStart, bool isPrizeTaken, string kept, int wins)
    {
        Publish(Create("rain"));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        if (isPrizeTaken)
        {
            Events.ClaimRaceReward("rain", "a", 1, 0);
        }
        Schedule($"rain|b|{otherStart}|5");
        Events.StartAllCurrentEvents();
        Assert.Equal($"rain:{kept}:Ongoing:{wins}", Show());
    }

    [Fact]
    public void An_event_in_which_nothing_is_left_gives_way_to_its_next_run()
    {
        // With a single race, won and paid, run "a" has nothing more to offer. So the later run
        // "b" replaces it before "a" has ended, which a later run does not do while races are
        // left.
        Publish(Create("rain", races: 1));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Schedule("rain|b|07|3");
        Events.StartAllCurrentEvents();
        Assert.Equal("rain:b:Scheduled:0", Show());
    }

    [Fact]
    public void Dates_move_with_the_calendar()
    {
        Publish(Create("rain"));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        // The run id is the same, so this is the held run with a new start: it goes back to
        // Scheduled and keeps its score of 1.
        Schedule("rain|a|05|3");
        Events.StartAllCurrentEvents();
        Assert.Equal("rain:a:Scheduled:1", Show());
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("""{"active_ops_id":{"rain":null}}""")]
    [InlineData("""{"active_ops_id":{"rain":{"sub_id":"a","date":"soon","dur":3}}}""")]
    public void An_unreadable_calendar_has_no_events(string text)
    {
        // Open is not used here because it demands valid data, which these calendars need not lead
        // to.
        PublishCalendar(text);
        Events.RefreshData();
        Frames(20);
        Events.StartAllCurrentEvents();
        Assert.Equal("", Show());
    }

    [Fact]
    public void A_slip_in_one_event_leaves_the_others()
    {
        Publish(Create("rain"));
        // "rian" has a readable run but no package, "snow" has a start that is no date. Each is
        // logged in its own way and dropped alone.
        Schedule("rian|a|04|3", "snow|a|soon|3", "rain|a|04|3");
        Open();
        Assert.Equal("rain:a:Ongoing:0", Show());
        Assert.True(HasLogged(LogLevel.Error, "no event rian"));
        Assert.True(HasLogged(LogLevel.Warning, "Ignoring event: snow"));
    }

    [Fact]
    public void Data_is_fetched_whole_or_not_at_all_and_then_kept()
    {
        Schedule("rain|a|04|3", "snow|a|04|3");
        Publish(Create("rain"), Create("snow"));
        Hosted.StandIns.StaticFiles.Control.IsOffline = true;
        Fetch(isValid: false);
        Hosted.StandIns.StaticFiles.Control.IsOffline = false;
        // Reading Downloads moves its mark past the failed attempt, so the next read lists only
        // the requests of the successful one.
        _ = Downloads;
        Fetch(isValid: true);
        Assert.Equal(["main", "events-rain", "events-snow"], Downloads);

        RestartGame();
        Schedule("rain|a|04|3", "snow|a|04|3");
        Fetch(isValid: true);
        // The journal is read directly because the mark behind Downloads counts requests made
        // before the restart. Only the manifest is asked for again, since unchanged packages are
        // kept.
        Assert.Equal("main", Hosted.StandIns.StaticFiles.Journal.Last().Split('/')[^1]);
        Assert.DoesNotContain(Hosted.StandIns.StaticFiles.Journal, call => call.Contains("events-"));
    }

    [Fact]
    public void Notices_come_at_the_players_own_time()
    {
        Clock.ZoneOffset = TimeSpan.FromHours(2);
        Publish(Create("tier_3"), Create("rain"));
        Hosted.StandIns.RemoteConfiguration.Published["liveops_notification_controller"] = "1";
        // "tier_3" runs from the fifth to the eighth at 10:00 universal time. "rain" ends today at
        // 22:00, so its start and the day before its end are both past and it gets no notice.
        Schedule("tier_3|a|05 10:00:00|3", "rain|a|04 10:00:00|0.5");
        Open();
        // Leaving twice must plan the same two notices again and not add to them: one at the
        // start, one a day before the end.
        for (var leave = 0; leave < 2; leave++)
        {
            GameEngine.Pause();
            var notices = Hosted.StandIns.Notifications.Scheduled.Where(notice => notice.Id is 9 or 10).ToArray();
            Assert.Equal([new DateTime(2026, 5, 5, 10, 0, 0), new DateTime(2026, 5, 7, 10, 0, 0)], notices.Select(notice => notice.FiresAtUtc));
            Assert.All(notices, notice => Assert.Equal(new DateTime(2026, 5, 8, 10, 0, 0), notice.ExpiresAtUtc));
            GameEngine.Resume();
        }
    }

    [Fact]
    public void No_notice_calls_to_an_event_that_has_nothing_left()
    {
        Publish(Create("rain", races: 1), Create("snow", races: 2));
        Hosted.StandIns.RemoteConfiguration.Published["liveops_notification_controller"] = "1";
        Schedule("rain|a|04|3", "snow|a|04|4");
        Open();
        WinNext("rain");
        // Notice 10 fires a day before an event ends. "rain" ends on the seventh and still has a
        // prize waiting, so it comes first; once that is claimed, "snow", which ends on the
        // eighth, sets the time.
        Assert.Equal(new DateTime(2026, 5, 6), GetNotice());
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Assert.Equal(new DateTime(2026, 5, 7), GetNotice());
        RestartGame();
        Assert.Equal(new DateTime(2026, 5, 7), GetNotice());

        static DateTime GetNotice()
        {
            GameEngine.Pause();
            var planned = Hosted.StandIns.Notifications.Scheduled.Single(notice => notice.Id == 10).FiresAtUtc;
            GameEngine.Resume();
            return planned;
        }
    }

    private static void Fetch(bool isValid)
    {
        Events.RefreshData();
        // Twenty frames let the download finish; the check below also makes sure that it is no
        // longer running.
        Frames(20);
        Assert.Equal((false, isValid), (Events.IsRefreshingData, Events.IsDataValid));
    }

    /// <summary>Events arrive at any time, new cars only at a start.</summary>
    [Fact]
    public void An_event_with_a_car_that_the_content_lacks_is_not_offered()
    {
        var newer = Create("snow");
        // One race out of three with an unknown car is enough to keep the whole event back.
        newer.raceGroups[0].races[1].opponent = new Opponent { carParams = new CarParams { id = "999" } };
        Publish(Create("rain"), newer);
        Schedule("rain|a|04|3", "snow|b|04|3");
        Open();
        Assert.Equal("rain:a:Ongoing:0", Show());
    }
}
