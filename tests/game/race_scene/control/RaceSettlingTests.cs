/*
 * Checks that a race's outcome is settled as soon as the line is crossed or the race is given up.
 * The tests go from the menu into a race with Start, finish it with Drive, which calls Start
 * itself, or leave it with GiveUp. Most then restart the program as if killed and compare money,
 * progress and counters with values taken before. Waiting is done in game frames through WaitFor,
 * which fails after a limit.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>A race counts at the line: neither its film nor a talkative boss stands between the player and the prize.</summary>
public sealed class RaceSettlingTests : CareerScreensFixture
{
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_program_killed_after_the_line_has_lost_nothing(bool isBossRace, bool isBossSpeaking)
    {
        // Read before the drive, because the prize is already in the wallet when Drive returns.
        var cash = PlayerData.Cash;
        Drive(isBossRace ? RaceVariant.Boss : RaceVariant.Influence);
        var paid = Race.current!.GetTotalReward().Cash;
        if (isBossSpeaking)
        {
            // Here the kill comes five seconds into the scene after the boss race; in the other
            // cases it follows directly on the line.
            WaitFor(() => GameEngine.Scenes.ActiveName == SceneNames.AfterBoss);
            Seconds(5);
        }

        StartAgain(isKilled: true);

        Assert.True(paid > 0);
        Assert.Equal((cash + paid, 1), (PlayerData.Cash, Races.TotalRacesCompleted));
        // One win moves either ladder to step 1, but a boss group is measured by its total step.
        Assert.Equal(1, isBossRace ? Tier(1).bossRaceGroup.CurrentTotalStep : Tier(1).influenceRaceGroup.CurrentStep);
    }

    [Fact]
    public void No_picture_of_a_drive_waits_for_the_disk_and_a_kill_in_it_loses_no_achievement()
    {
        Car.SetAllUpgrades(5);
        // Two ideal starts are counted ahead of the race, so that the one made by Launch can
        // complete the achievement.
        AchievementManager.Instance.AddIdealStart();
        AchievementManager.Instance.AddIdealStart();
        Start(RaceVariant.Influence);
        var control = SceneObject.FindFirst<RaceControl>()!;
        var (game, written, waited) = (Environment.CurrentManagedThreadId, 0, 0);
        // The hook sorts the steps of a write by thread: one on the game's own thread counts as
        // waited, one on another thread as written.
        SafeFile.Stepping = () => _ = Environment.CurrentManagedThreadId == game ? waited++ : written++;
        try
        {
            new Driver(Hand, takesPictures: false).Launch(control);
            Seconds(5);
            // These seconds pass in a moment, which the disk doesn't have in play.
            SafeFile.FinishWrites();
        }
        finally
        {
            // The hook is static, so it is taken off even when the drive fails; otherwise it would
            // go on counting in later tests.
            SafeFile.Stepping = null;
        }
        // Without this check, a run that wrote nothing at all would also pass with zero waits.
        Assert.True(written > 0);
        Assert.Equal((RaceControl.State.Started, 0), (control.state, waited));

        StartAgain(isKilled: true);

        Assert.True(AchievementManager.Instance.achievements[AchievID.StartingMaster.ToString("D")].unlocked);
        Assert.Contains(nameof(AchievID.StartingMaster), Hosted.StandIns.Games.Achievements);
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_race_given_up_is_lost_at_once_and_once_only(RaceVariant kind)
    {
        // Other people on the ladder wait for nobody, so those races have no pause.
        GameServices.LogOut();
        Races.GetDailyRaceGroup().isUnlocked = kind == RaceVariant.Daily;
        Start(kind);
        // Taken once the race has started, so whatever the start costs is already gone and giving
        // up must leave the wallet as it is.
        var (raced, wallet) = (PlayerData.BossStatistics.GAMEPLAYS_BOSS_DIFFERENCE, Wallet);
        GiveUp(kind);

        StartAgain(isKilled: true);
        // The loss has to be in the save before the kill, and loading that save must not count it
        // a second time.
        Assert.Equal((raced + 1, wallet), (PlayerData.BossStatistics.GAMEPLAYS_BOSS_DIFFERENCE, Wallet));

        if (kind == RaceVariant.Daily)
        {
            // The second daily race is started a day later; the other kinds are started again on
            // the same day.
            Clock.Advance(TimeSpan.FromDays(1));
        }
        Start(kind);
        GiveUp(kind);
        WaitFor(() => GameEngine.Scenes.ActiveName == SceneNames.Menu);
        // Two more seconds in the menu give a loss counted twice the time to show up as three
        // races instead of two.
        Seconds(2);
        Assert.Equal(raced + 2, PlayerData.BossStatistics.GAMEPLAYS_BOSS_DIFFERENCE);
    }

    /// <summary>
    /// The prize is paid at the line, yet the results pane first shows the old sum. The first
    /// change must be a sum on the way, and 1.5 seconds later the display must have reached the
    /// true one.
    /// </summary>
    [Fact]
    public void The_menu_counts_up_what_was_paid_before_it_opened()
    {
        var cash = PlayerData.Cash;
        Drive(RaceVariant.Influence);
        WaitFor(() => MenuControl.instance?.GetCurrentPaneType() == PaneType.Results);
        Assert.Equal(FormatHelper.FormatAmount(cash), ShownCash);

        WaitFor(() => ShownCash != FormatHelper.FormatAmount(cash));
        Assert.NotEqual(FormatHelper.FormatAmount(PlayerData.Cash), ShownCash);
        Seconds(1.5f);
        Assert.Equal(FormatHelper.FormatAmount(PlayerData.Cash), ShownCash);
    }

    public static TheoryData<RaceVariant> Kinds =>
        [RaceVariant.Zone, RaceVariant.Influence, RaceVariant.Boss, RaceVariant.Daily, RaceVariant.Event, RaceVariant.Versus];

    protected override string PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    private static (int, int, int) Wallet => (PlayerData.Cash, PlayerData.VersusCurrency, PlayerData.Fuel);

    private static string ShownCash => InfoBar.instance!.fundsDisplay.cashDisplay.display.Text;

    /// <summary>Starts a race from the menu and waits until the cars stand on the line.</summary>
    private static void Start(RaceVariant kind)
    {
        switch (kind)
        {
            case RaceVariant.Daily:
                Open(PaneType.Daily);
                Hand.Press(((DailyPane)Menu.dailyPane!).RaceAction);
                break;
            case RaceVariant.Event:
                Tap(OpenEvent("rain").raceInfoBar.raceButton);
                Frames(3);
                RaceAnyway();
                break;
            case RaceVariant.Versus:
                VersusFixture.GoVersus();
                break;
            default:
                Go(kind);
                break;
        }
        // While there is no RaceControl the left side is null, so this waits for both the control
        // and its race.
        WaitFor(() => SceneObject.FindFirst<RaceControl>()?.race != null);
        Seconds(3);
        // A loader that is still there after three seconds is waiting for a key. Without this
        // check Escape would open the pause window in the other races.
        if (RaceLoader.instance is { isLoaded: true })
        {
            // A boss waits until the player has read enough.
            Hand.Hold(Key.Escape);
        }
    }

    /// <summary>Drives a race to its line, in a car that wins it.</summary>
    private static void Drive(RaceVariant kind)
    {
        Car.SetAllUpgrades(5);
        Start(kind);
        var driver = new Driver(Hand, takesPictures: false);
        var control = SceneObject.FindFirst<RaceControl>()!;
        // Launch brings the car off the line and has to come before Drive, which takes it to the
        // end.
        driver.Launch(control);
        driver.Drive(control);
    }

    /// <summary>Leaves a race through its pause window; one against another player ends with the connection.</summary>
    private static void GiveUp(RaceVariant kind)
    {
        if (kind == RaceVariant.Versus)
        {
            Connectivity.networkStateChange.Fire(false);
            return;
        }
        // CanPause is bound to the control found at this moment and isn't looked up again in later
        // frames.
        WaitFor(SceneObject.FindFirst<RaceControl>()!.CanPause);
        Hand.Hold(Key.Escape);
        Hand.Press(FindButton(nameof(RacePauseWindow.QuitAction)));
        Hand.Press(FindButton(nameof(RacePauseWindow.ConfirmQuitAction)));
        Frames(2);
    }

    /// <summary>
    /// Buttons are found by the name of the method they call. Single throws when no button or more
    /// than one has that action.
    /// </summary>
    private static MultiTouchButton FindButton(string action) =>
        SceneObject.FindAll<MultiTouchButton>().Single(button => button.methodToCall == action);

    private static void WaitFor(Func<bool> condition)
    {
        // The condition is tested before the first frame, so one that already holds costs no time.
        // At most 6000 frames are run before the test fails.
        for (var frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 6000, "It never came to pass");
            Frames(1);
        }
    }
}
