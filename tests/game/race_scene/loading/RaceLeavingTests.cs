/*
 * Checks the ways into and out of a race: loading, quitting, starting over, a lost connection and
 * a window left by the player. A race is made current with Race.SetNew before its map is loaded,
 * because the scene takes its race from there; Open serves the tests that begin in the race. They
 * then press keys and buttons or raise engine events, and look at the active scene, the state of
 * the control and the run's result.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class RaceLeavingTests : RaceFixture
{
    /// <summary>
    /// An override of -1 leaves the choice to the tier. Zero is already a real override: it sends a
    /// race of tier 3 to the highway.
    /// </summary>
    [Theory]
    [InlineData(1, -1, "Game_Factory")]
    [InlineData(3, 0, "Game_Highway")]
    [InlineData(1, 6, "Game_Carrier")]
    public void The_loader_leads_through_the_interscence_to_the_races_map(int tier, int mapTierOverride, string scene)
    {
        GameEngine.Scenes.Load(SceneNames.Menu);
        Frames(5);
        var race = RaceAgainst<ZoneRaceData>("11", tier);
        race.mapTierOverride = mapTierOverride;
        Race.SetNew(race, CarOf());
        RaceLoader.LoadMap();

        RunUntil(() => ActiveScene == SceneNames.Interscene);
        RunUntil(() => RaceLoader.instance == null);

        Assert.Equal(scene, ActiveScene);
        RunUntil(Control.CanPause);
    }

    [Fact]
    public void A_boss_race_waits_for_the_player_and_leads_to_the_bosss_last_word()
    {
        Race.SetNew(RaceAgainst<BossRaceData>("11"), CarOf("21"));
        RaceLoader.LoadMap();
        RunUntil(() => RaceLoader.instance is { isLoaded: true });
        // Loading is over by now, so a loader that is still there three seconds later is waiting
        // for the key.
        Seconds(3);
        Assert.NotNull(RaceLoader.instance);

        Input.Feed(new InputSnapshot { PressedKeys = new KeySet(Key.Escape) });
        RunUntil(Control.CanPause);
        DriveWell();
        // Waits for whatever scene comes after the map and the interscene, so a wrong one fails
        // the check below instead of running on.
        RunUntil(() => ActiveScene != MapScenes.GetName(1) && ActiveScene != SceneNames.Interscene);

        Assert.Equal(SceneNames.AfterBoss, ActiveScene);
        // The scale is global to the engine, so a finish that left it changed would slow the next
        // scene too.
        Assert.Equal(1, GameEngine.Time.Scale);
    }

    [Fact]
    public void A_quit_race_leads_to_the_menu_and_earns_nothing_but_the_loss()
    {
        var race = RaceAgainst<BossRaceData>("11");
        (race.winReward, race.loseReward) = (Reward.WithCash(100), Reward.WithCash(5));
        Open(race);
        // The run is kept in a variable, so that its result can be read in the menu whatever
        // Race.current holds by then.
        var run = Race.current!;

        PressBack();
        PressButton(nameof(RacePauseWindow.QuitAction));
        PressButton(nameof(RacePauseWindow.ConfirmQuitAction));
        Assert.False(Control.ui.pauseWindow.Object.IsActive);
        Assert.NotNull(SceneObject.FindFirst<RaceFinishedOverlay>());
        RunUntil(() => ActiveScene == SceneNames.Menu);

        Assert.True(run.forfeited);
        Assert.False(run.HasPlayerWon());
        Assert.Equal(Reward.WithCash(5), run.GetTotalReward());
        Frames(2);
        // Inactive objects are searched too: the overlay must be gone, not just hidden.
        Assert.Null(SceneObject.FindFirst<RaceFinishedOverlay>(includeInactive: true));
    }

    [Fact]
    public void The_day_changes_on_time_though_each_finish_runs_slowly()
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        DriveWell();
        // The day changes right after the finish, and the daily reset must be done by the time the
        // interscene is reached.
        Clock.Advance(TimeSpan.FromDays(1));
        RunUntil(() => ActiveScene == SceneNames.Interscene);
        Assert.False(DailyTasksManager.Instance.IsResetPending);
        Assert.Equal(DailyState.Active, DailyManager.Instance.GetStateForDay(DailyManager.Instance.DaysFromStart));
    }

    /// <summary>
    /// The car is boosted in both cases, and opening the race uses up nothing. Starting over takes
    /// one of two mechanic races and keeps the boost; with none left the new run goes without it.
    /// </summary>
    [Theory]
    [InlineData(2, true, 1)]
    [InlineData(0, false, 0)]
    public void Starting_over_costs_fuel_and_a_boost(int mechanicRaces, bool isBoosted, int racesLeft)
    {
        AdRewards.SetMechanicRaces(mechanicRaces);
        var fuel = PlayerData.Fuel;
        var car = CarOf();
        car.isBoosted = true;
        Open(RaceAgainst<ZoneRaceData>("11"), car);
        var first = Race.current;

        PressBack();
        PressButton(nameof(RacePauseWindow.RestartAction));
        PressButton(nameof(RacePauseWindow.ConfirmRestartAction));

        Assert.NotSame(first, Race.current);
        Assert.False(Race.current!.forfeited);
        Assert.Equal(fuel - 1, PlayerData.Fuel);
        Assert.Equal(isBoosted, Race.current.playerCarParams.isBoosted);
        Assert.Equal(racesLeft, AdRewards.MechanicRaces);
        // The new run is current at once, but the scene is ready only when the loader has gone and
        // the control has taken that run.
        RunUntil(() => RaceLoader.instance == null && Control.race == Race.current);
    }

    [Fact]
    public void A_versus_race_starts_by_itself_and_cannot_be_paused()
    {
        Open(RaceAgainst<VersusRaceData>("11"));
        Assert.False(Control.CanPause());
        Assert.Equal(RaceControl.State.NotStarted, Control.state);

        // No key is pressed in these seconds, so the change to revving comes from the race itself.
        Seconds(5);

        Assert.Equal(RaceControl.State.Revving, Control.state);
    }

    [Fact]
    public void A_versus_race_ends_once_with_its_connection()
    {
        Open(RaceAgainst<VersusRaceData>("11"));

        Connectivity.networkStateChange.Fire(false);
        // The same news comes twice, but must open a single error loader.
        Connectivity.networkStateChange.Fire(false);

        Assert.True(Race.current!.quitByDisconnect);
        Assert.Single(SceneObject.FindAll<NetworkErrorMenuLoader>());
        RunUntil(() => ActiveScene == SceneNames.Menu);
    }

    [Fact]
    public void A_versus_race_that_is_nearly_over_goes_on_without_connection()
    {
        Open(RaceAgainst<VersusRaceData>("11"), CarOf("31"));
        Keep(Key.W);
        // The condition does the driving: each call presses Space for a frame, lets go and then
        // asks whether the end is certain. From that moment a lost connection no longer forfeits
        // the race.
        RunUntil(() =>
        {
            Keep(Key.Space);
            Frames(1);
            Keep();
            return Control.raceWillEnd;
        });

        Connectivity.networkStateChange.Fire(false);
        RunUntil(() => Control.state == RaceControl.State.Finished);

        Assert.False(Race.current!.forfeited);
        Assert.NotNull(Race.current.playerResult);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_window_that_is_minimised_or_left_for_another_pauses_the_race(bool isMinimised)
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        Keep(Key.W);
        // The race has to be under way, or a clock that stands still would prove nothing about the
        // pause.
        Seconds(4);
        Keep();
        var time = Control.GetPlayerRaceTime();

        if (isMinimised)
        {
            // Coming back must not end the pause, so both events are sent before the check.
            GameEngine.Pause();
            GameEngine.Resume();
        }
        else
        {
            GameEngine.LoseFocus();
            Seconds(1);
            GameEngine.RegainFocus();
        }
        Seconds(1);
        Assert.True(Control.isPaused);
        // Times are in milliseconds. At least a second has passed, but the clock may have moved by
        // 20 at most; after Escape, one second adds about 1000.
        Assert.InRange(Control.GetPlayerRaceTime(), time, time + 20);

        Input.Feed(new InputSnapshot { PressedKeys = new KeySet(Key.Escape) });
        Seconds(1);
        Assert.InRange(Control.GetPlayerRaceTime(), time + 900, time + 1100);
    }

    [Fact]
    public void A_race_that_gets_ready_while_the_player_is_elsewhere_waits()
    {
        Race.SetNew(RaceAgainst<ZoneRaceData>("11"), CarOf());
        GameEngine.Scenes.Load(MapScenes.GetName(1));
        Seconds(0.5f);
        // Focus is lost before the race is ready, so the pause has to be made up for once it is.
        GameEngine.LoseFocus();
        Seconds(10);
        Assert.Equal((true, RaceControl.State.NotStarted), (Control.isPaused, Control.state));
    }
}
