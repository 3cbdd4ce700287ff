/*
 * Checks the course of a race: the start, recorded and live opponents, pauses, results and
 * weather. The tests open a race and drive it through keys, frame by frame, with the helpers of
 * RaceFixture. In the simulation racer 0 is the player and racer 1 the opponent. For tests with a
 * recording, OpenRaceAgainstOwnRecord first drives a whole race and then opens a second one in
 * which the opponent repeats those inputs.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

public sealed class RaceDrivingTests : RaceFixture
{
    [Fact]
    public void The_throttle_starts_the_revving_and_the_race_follows_by_steps()
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        Assert.Equal(RaceControl.State.NotStarted, Control.state);
        Keep(Key.W);
        Frames(1);
        Assert.Equal(RaceControl.State.Revving, Control.state);

        // Counts the frame above. The condition adds one for each further frame, so 181 means 180
        // frames, or three seconds, of revving. The limit of 200 stops a race that never starts.
        var frames = 1;
        Rev(() => Control.state == RaceControl.State.Started || frames++ > 200);

        Assert.Equal(181, frames);
        Assert.Equal(193, Control.player.car.simCar!.framesPlayed);
        // Rev holds the engine around the middle of the perfect range, which makes the launch
        // perfect.
        Assert.Equal(Car.ShiftType.Perfect, Control.launchQuality);
        Assert.True(Control.player.car.HadPerfectStart());
    }

    [Theory]
    [InlineData(1f / 30)]
    [InlineData(1f / 144)]
    public void A_recorded_drive_takes_the_same_time_at_any_frame_rate(float frameTime)
    {
        var time = OpenRaceAgainstOwnRecord();
        RunUntil(() => Control.opponent.finished, frameTime);

        // Compared exactly: the recorded inputs must not depend on how the time is cut into
        // frames.
        Assert.Equal(time, Control.opponent.time);
    }

    [Fact]
    public void A_window_that_is_minimised_and_dragged_changes_nothing_in_the_race()
    {
        var time = OpenRaceAgainstOwnRecord();
        // The opponent has to be on its way, or standing still during the pause would prove
        // nothing.
        RunUntil(() => Control.opponent.distance > 0.05f);

        var place = Control.opponent.distance;
        GameEngine.Pause();
        GameEngine.Resume();
        Seconds(2);
        // Resuming the engine does not resume the race; the player does that with the back key.
        Assert.True(Control.isPaused);
        Assert.Equal(place, Control.opponent.distance);

        PressBack();
        // While its title bar is held, a window may stand still for a moment, again and again.
        RunUntil(() => Control.opponent.finished, frameTime: 0.31f);
        Assert.Equal(time, Control.opponent.time);
    }

    [Fact]
    public void An_opponent_still_on_the_way_gets_the_time_that_it_then_drives()
    {
        Open(RaceAgainst<ZoneRaceData>("11"), CarOf("21"));
        DriveWell();
        var estimate = Race.current!.opponentResult!;
        // Makes sure that the opponent's result is still an estimate. Had it arrived, the
        // comparison below would check nothing.
        Assert.False(Control.simRace.IsRacerFinished(1));
        Assert.True(Race.current.HasPlayerWon());

        RunLiveRaceOn();

        Assert.Equal(Control.simRace.GetFinishTime(1), estimate.timeMillis);
        Assert.Equal(Control.simRace.GetTimeToSpeed(1, 60), estimate.timeTo60Millis);
    }

    [Fact]
    public void An_opponent_who_never_arrives_ends_the_race_too()
    {
        var race = RaceAgainst<ZoneRaceData>("11");
        // A replay without inputs never sets off, so the race has to end without waiting for its
        // car.
        race.opponents = [new Opponent { name = "Ash", carParams = CarOf("11"), UseReplay = true, ReplayInputFrames = [] }];
        Open(race);

        DriveWell();

        Assert.True(Race.current!.HasPlayerWon());
    }

    [Theory]
    [InlineData(90, 91, 1)]
    [InlineData(91, 90, -1)]
    public void Equal_times_end_a_millisecond_apart_with_the_slower_car_behind(float playerSpeed, float opponentSpeed, int difference)
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        (Control.player.time, Control.player.finishSpeed) = (12000, playerSpeed);
        (Control.opponent.time, Control.opponent.finishSpeed) = (12000, opponentSpeed);

        // Quitting ends the race without driving it, so the times and speeds set above are what is
        // compared.
        PressBack();
        PressButton(nameof(RacePauseWindow.QuitAction));
        PressButton(nameof(RacePauseWindow.ConfirmQuitAction));

        // A positive difference puts the player behind: at 90 against 91 the player is slower and
        // gets 1, the other way round -1.
        Assert.Equal(difference, Race.current!.GetTimeDifference());
    }

    [Fact]
    public void Only_the_player_is_slowed_by_the_weather()
    {
        var race = RaceAgainst<EventRaceData>("11");
        (race.weatherType, race.wheelspinModifier) = (WeatherTypes.RAIN, 80);

        Open(race);

        // The modifier of 80 leaves the player 80 percent of the grip: 3174 becomes 2539. The
        // opponent keeps it all.
        Assert.True(HasLogged(LogLevel.Information, "[Car/0] [StatGroup: power=200, weight=2700, grip=2539"));
        Assert.True(HasLogged(LogLevel.Information, "[Car/1] [StatGroup: power=200, weight=2700, grip=3174"));
    }

    [Fact]
    public void A_map_opened_without_a_race_plays_the_debug_race_even_without_models()
    {
        GameEngine.Scenes.Load(MapScenes.GetName(2));
        Seconds(4);

        Assert.True(Race.current!.isDebug);
        Assert.Null(Control.player.car.model);
        DriveWell();
        Assert.NotNull(Race.current.playerResult);
    }

    /// <summary>Drives a race, then starts one against the recording of it and gives the time that it took.</summary>
    private static int OpenRaceAgainstOwnRecord()
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        DriveWell();
        var replay = Race.current!.playerResult!.replay!;
        var race = RaceAgainst<ZoneRaceData>("11");
        race.opponents = [new Opponent { name = "Ash", carParams = CarOf("11"), UseReplay = true, ReplayInputFrames = replay.inputs }];
        Open(race);
        // The throttle starts the race. From then on only the opponent matters, and it drives from
        // the recording.
        Keep(Key.W);
        return replay.time;
    }

    private static void RunLiveRaceOn()
    {
        // Ticks the simulation alone, without frames. Racer 1 must be able to arrive, or this
        // never ends.
        while (!Control.simRace.IsRacerFinished(1))
        {
            Control.simRace.Tick();
        }
    }
}
