/*
 * Drives the solo lesson and the first race against an opponent by simulated input, and checks
 * that prompts, pauses and new tries work out whatever the driver does. OpenLesson sets the
 * tutorial step before it opens the matching race; then the tests feed keys or taps and let frames
 * run until a state is reached. A lesson stops the game by setting the time scale to 0, so
 * IsFrozen tells when it waits for the player. DriveUntil plays a whole lesson by repeating Drive,
 * which picks one action from the present state and the driver's habit.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

/// <summary>The lessons as hands meet them: by keys or by mouse, and rarely at the right moment.</summary>
public sealed class RaceLessonTests : RaceFixture
{
    /// <summary>When somebody shifts.</summary>
    public enum Habit
    {
        /// <summary>
        /// Shifts at any moment once the race has started.
        /// </summary>
        Early,
        /// <summary>
        /// Waits until the shift is late and the reminder is on the screen.
        /// </summary>
        Late,
        /// <summary>
        /// Shifts at the perfect moment and presses again at once. Also answers the nitro prompt
        /// with the gear shift instead of the nitro.
        /// </summary>
        Twice,
        /// <summary>
        /// Shifts just when the lesson has frozen the game.
        /// </summary>
        OnlyWhenAsked,
    }

    private static RaceTutorialElements Prompts => SceneObject.FindFirst<RaceTutorialElements>()!;

    private static bool IsFrozen => GameEngine.Time.Scale == 0;

    [Theory]
    [InlineData(TutorialStep.SoloRace, Habit.Early, false)]
    [InlineData(TutorialStep.SoloRace, Habit.Early, true)]
    [InlineData(TutorialStep.SoloRace, Habit.Late, true)]
    [InlineData(TutorialStep.SoloRace, Habit.Twice, false)]
    [InlineData(TutorialStep.SoloRace, Habit.Twice, true)]
    [InlineData(TutorialStep.SoloRace, Habit.OnlyWhenAsked, false)]
    [InlineData(TutorialStep.InitialOpponentRace, Habit.Early, true)]
    [InlineData(TutorialStep.InitialOpponentRace, Habit.Late, false)]
    [InlineData(TutorialStep.InitialOpponentRace, Habit.Twice, false)]
    public void However_somebody_drives_the_lesson_comes_to_its_end(TutorialStep step, Habit habit, bool byMouse)
    {
        OpenLesson(step);
        DriveUntil(() => ActiveScene == SceneNames.Menu, habit, byMouse);
    }

    [Fact]
    public void Who_shifts_instead_of_using_the_nitro_drives_on()
    {
        OpenLesson(TutorialStep.InitialOpponentRace);
        Rev(() => Control.state == RaceControl.State.Started);
        // Perfect shifts up to third gear bring the car to the point where the next shift calls up
        // the nitro prompt.
        while (Control.player.car.GearNum < 3)
        {
            RunUntil(() => Control.player.car.CurrentPotentialShiftType == Car.ShiftType.Perfect);
            Shift();
        }
        RunUntil(() => Control.player.car is { IsShifting: false, CurrentPotentialShiftType: Car.ShiftType.Perfect });

        // The first tap brings the nitro prompt and freezes the game, the second has to release
        // it. Both are shorter than a simulation step, so the car does not move on between them.
        TapBetweenSteps(Key.Space);
        Assert.True(IsFrozen && Prompts.nitro.Object.IsActive);
        TapBetweenSteps(Key.Space);
        Assert.False(IsFrozen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_throttle_held_since_before_the_race_counts_once_it_can(bool byMouse)
    {
        // OpenLesson is not used here because the input has to be held before the race opens.
        TutorialManager.Instance.ChangeStep(TutorialStep.SoloRace);
        // The offset from the lower right corner is given for a height of 720 and grows with the
        // screen: at 1080 it is -183 and 207.
        Input.Feed(new InputSnapshot
        {
            // Where the button will lie.
            Pointer = new Vector2(Screen.Width, 0) + (new Vector2(-122, 138) * Screen.Height / 720),
            IsPointerDown = byMouse,
            HeldKeys = byMouse ? default : new KeySet(Key.W),
        });
        Open(new TutorialRaceData { Tier = 1, opponent = null });

        RunUntil(() => Control.state == RaceControl.State.Started);
        // A throttle held all through the lights revs too high, so the launch counts as late and
        // the warning follows.
        Assert.Equal(Car.ShiftType.Late, Control.launchQuality);
        Frames(2);
        Assert.True(Prompts.tooManyRevs.Object.IsActive);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(1.5f)]
    [InlineData(2.5f)]
    public void The_first_race_can_be_left_while_its_lights_run(float seconds)
    {
        OpenLesson(TutorialStep.InitialOpponentRace);
        // A short touch of the throttle sets the lights going; the seconds after it decide how far
        // they have run when the player leaves.
        Keep(Key.W);
        Seconds(0.1f);
        Keep();
        Seconds(seconds);
        PressBack();
        PressButton(nameof(RacePauseWindow.QuitAction));
        PressButton(nameof(RacePauseWindow.ConfirmQuitAction));
        RunUntil(() => ActiveScene == SceneNames.Menu);
    }

    [Fact]
    public void The_first_drive_stops_for_the_first_shift_and_after_three_early_ones()
    {
        OpenLesson(TutorialStep.SoloRace);
        Assert.True(Prompts.rev.Object.IsActive);
        Rev(() => Control.state == RaceControl.State.Started);

        RunUntil(() => IsFrozen);
        Assert.True(Prompts.shift.Object.IsActive);
        Shift();
        Assert.Equal(2, Control.player.car.GearNum);

        // The first two early shifts bring a warning, put away once with Enter and once with
        // Escape. The third brings the question whether to start again.
        for (var fail = 0; fail < 3; fail++)
        {
            Assert.False(IsFrozen);
            Shift();
            RunUntil(() => IsFrozen);
            if (fail < 2)
            {
                Assert.True(Prompts.tooFastTap.Object.IsActive);
                Hand.Hold(fail == 0 ? Key.Enter : Key.Escape);
            }
        }
        Assert.True(Prompts.tutorialRestartPopup.Object.IsActive);
    }

    [Fact]
    public void The_back_key_leads_back_to_what_a_lesson_waits_for()
    {
        OpenLesson(TutorialStep.SoloRace);
        Rev(() => IsFrozen);

        PressBack();
        Assert.True(Control.isPaused);
        PressBack();
        Assert.False(Control.isPaused);
        // Closing the pause window has to give back the lesson's own freeze, not let time run.
        Assert.True(IsFrozen);

        PressBack();
        PressButton(nameof(RacePauseWindow.QuitAction));
        PressButton(nameof(RacePauseWindow.ConfirmQuitAction));
        RunUntil(() => ActiveScene == SceneNames.Menu);
    }

    [Fact]
    public void A_weak_start_can_be_tried_again_with_fresh_cars()
    {
        OpenLesson(TutorialStep.InitialOpponentRace);
        // One short press and no more revving makes the start weak enough for the lesson to ask
        // for another.
        Hand.Hold(Key.W);
        RunUntil(() => IsFrozen);
        Assert.True(Prompts.tutorialRestartPopup.Object.IsActive);

        Hand.Press(Prompts.tutorialPopupButton);
        Seconds(1);
        Assert.Equal(RaceControl.State.NotStarted, Control.state);
        Assert.True(Prompts.perfectEssential.Object.IsActive);
        Rev(() => Control.state == RaceControl.State.Started);
        Seconds(1);

        Assert.False(IsFrozen);
        Assert.True(Control.player.car.HadPerfectStart());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_try_has_a_full_bottle_whenever_the_nitro_was_pressed(bool isBehindQuestion)
    {
        OpenLesson(TutorialStep.InitialOpponentRace);
        Hand.Hold(Key.W);
        // The nitro is pressed either right after the start or while the question already covers
        // the race.
        RunUntil(() => isBehindQuestion ? IsFrozen : Control.state == RaceControl.State.Started);
        Hand.Hold(Key.N);
        RunUntil(() => IsFrozen);
        Assert.False(isBehindQuestion && Control.ui.nitroClock.nitroGlow.IsActive);

        Hand.Press(Prompts.tutorialPopupButton);
        Rev(() => Control.state == RaceControl.State.Started);
        var nitro = Control.ui.nitroButton;
        // The 2.0 seconds are the full nitro time that CreateContent gives the cars, so nothing of
        // the earlier press may be left over.
        Assert.Equal((nitro.releasedSprite, true, "2.0 s"), (nitro.underlay.Sprite, nitro.pressable, Control.ui.nitroClock.secondsDisplay.Text));
    }

    [Fact]
    public void A_lost_first_race_is_offered_again_against_the_same_opponent()
    {
        OpenLesson(TutorialStep.InitialOpponentRace, rival: "52");
        // Renamed so that the opponent can be recognised after the race has been loaded again.
        var opponent = Race.current!.opponent!;
        (opponent.name, opponent.CurrentName) = ("", "Ash");

        DriveUntil(() => Control.state == RaceControl.State.Finished, Habit.Late, byMouse: false);
        Seconds(3);

        Assert.True(Prompts.tutorialRestartPopup.Object.IsActive);
        Assert.True(IsFrozen, "The finish is filmed on behind the question");
        Assert.Equal(1, TutorialManager.Instance.timesFailedOpponentRace);
        Hand.Press(Prompts.tutorialPopupButton);
        RunUntil(() => RaceLoader.instance != null);
        Assert.Equal("Ash", Race.current.opponent!.Name);
    }

    /// <summary>The lessons' cars have nitro.</summary>
    protected override GameData CreateContent()
    {
        // The nitro time of 2 set here is what the test of the full bottle expects to read on the
        // clock.
        var content = base.CreateContent();
        foreach (var car in content.cars)
        {
            (car.stats.nitroTime, car.stats.nitroPower) = (2, 20);
        }
        return content;
    }

    private static void OpenLesson(TutorialStep step, string rival = "11")
    {
        TutorialManager.Instance.ChangeStep(step);
        Open(step == TutorialStep.SoloRace ? new TutorialRaceData { Tier = 1, opponent = null } : RaceAgainst<TutorialRaceData>(rival));
    }

    private static void Shift()
    {
        // Waits out a shift still under way, so that the key asks for a new one.
        RunUntil(() => !Control.player.car.IsShifting);
        Hand.Hold(Key.Space);
        Frames(2);
    }

    /// <summary>Presses a key so shortly that the simulation takes no step meanwhile.</summary>
    private static void TapBetweenSteps(Key key)
    {
        Input.Feed(new InputSnapshot { HeldKeys = new KeySet(key) });
        // Pressing and releasing together advance the game by 0.0002 seconds.
        GameEngine.Frame(0.0001f);
        Input.Feed(new InputSnapshot());
        GameEngine.Frame(0.0001f);
    }

    private static void DriveUntil(Func<bool> isOver, Habit habit, bool byMouse)
    {
        // The limit of 900 seconds is taken from real time, because scaled time stands still while
        // a lesson is frozen and would not end a stuck one.
        for (var end = GameEngine.Clock.RealTime + 900; !isOver();)
        {
            Assert.True(GameEngine.Clock.RealTime < end, "The lesson never ends");
            Drive(habit, byMouse);
        }
    }

    /// <summary>Does the next thing that somebody of these habits would do.</summary>
    private static void Drive(Habit habit, bool byMouse)
    {
        // While a race is loading, or before the control has one, there is nothing to press, so
        // some frames pass and the caller asks again.
        if (RaceLoader.instance != null || SceneObject.FindFirst<RaceControl>() is not { race: not null } control)
        {
            Frames(10);
            return;
        }
        // Comes before the other cases because the question freezes the game, and a frozen game
        // would make WantsToShift true for any habit.
        if (Prompts.tutorialRestartPopup.Object.IsActive)
        {
            Seconds(1);
            Hand.Press(Prompts.tutorialPopupButton);
        }
        else if (control.state is RaceControl.State.NotStarted or RaceControl.State.Revving)
        {
            Hand.Hold(Key.W, 0.5f);
        }
        else if (Prompts.nitro.Object.IsActive && habit != Habit.Twice)
        {
            Press(control.ui.nitroButton, Key.N, byMouse);
        }
        else if (control.state == RaceControl.State.Started && WantsToShift(control.player.car, habit))
        {
            Press(control.ui.gearUp, Key.Space, byMouse);
            if (habit == Habit.Twice)
            {
                Press(control.ui.gearUp, Key.Space, byMouse);
            }
            // Gives the shift time to finish before the habit is asked again.
            Seconds(0.5f);
        }
        else
        {
            Frames(1);
        }
    }

    /// <summary>
    /// A frozen game overrules the habit, so even a driver who otherwise does not shift goes on
    /// when the lesson asks.
    /// </summary>
    private static bool WantsToShift(CarHolder car, Habit habit) => IsFrozen || habit switch
    {
        Habit.Early => true,
        Habit.Late => car.CurrentPotentialShiftType == Car.ShiftType.Late && Prompts.gearShiftReminder.Object.IsActive,
        Habit.Twice => car.CurrentPotentialShiftType == Car.ShiftType.Perfect,
        _ => false,
    };

    private static void Press(Component button, Key key, bool byMouse)
    {
        if (byMouse)
        {
            Hand.Press(button);
        }
        else
        {
            Hand.Hold(key);
        }
    }
}
