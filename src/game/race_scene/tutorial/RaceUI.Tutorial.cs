/*
 * Gives the race display its lessons for new players: prompts, popups and moments in which the
 * game stands still. SetupTutorial has to run first, because the checks and event handlers do
 * nothing until it has set tutorialActive. CheckTutorial then follows the car and passes it to the
 * check for the current step, while TutorialShifted, TutorialCountdownFinished and
 * TutorialNitroUsed answer single events. A prompt that freezes the game relies on a later action,
 * tap or timer to call SetFrozen with false.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Simulation;
using ZLT.Localization;

namespace VortaRun.Game.RaceScene;

// The lessons that a new player gets while racing.
public sealed partial class RaceUI
{
    private const string PerfectStartText = "tutorial_perfect_start_try_again";
    private const string TooFastText = "tutorial_too_fast_popup";
    private const float EarlyNoticeDelay = 0.2f;
    private const float LateNoticeDelay = 1;
    private const int AllowedFails = 2;
    private const int NitroGear = 3;

    private bool tutorialActive;
    private TutorialStep tutorialStep;
    /// <summary>
    /// Goes up with each early notice and is not set back here, so the count runs over the whole
    /// life of the display.
    /// </summary>
    private int tutorialFails;
    /// <summary>
    /// True from the nitro prompt until nitro is used in the first opponent race.
    /// </summary>
    private bool tutorialNitroShiftBlock;
    /// <summary>
    /// Set by the first shift of the solo race, whether it was early, late or perfect; from then on
    /// CheckSoloRace asks for nothing.
    /// </summary>
    private bool hasShifted;

    public required RaceTutorialElements tutorialElements { get; init; }

    /// <summary>Stops the race and offers a button that calls one of this display's methods.</summary>
    public void ShowTutorialPopup(string textId, string methodName = nameof(TutorialRestartAction))
    {
        SetFrozen(true);
        tutorialElements.tutorialPopupText.Localized(textId);
        tutorialElements.tutorialPopupButton.methodToCall = methodName;
        Show(tutorialElements.tutorialRestartPopup);
        SetInputActive(true);
    }

    public void TutorialRestartAction()
    {
        SetInputActive(false);
        Race.SetRestart();
        RaceLoader.LoadMap();
        SetFrozen(false);
    }

    /// <summary>Lets the player try the launch again.</summary>
    public void TutorialQuickRestartAction()
    {
        Hide(tutorialElements.tutorialRestartPopup);
        // The control goes back to revving before the new countdown starts, and time runs again
        // only when both are set.
        control.RestartRevving();
        StartCountdown();
        SetFrozen(false);
    }

    public void TutorialEarlyNoticeShow()
    {
        tutorialFails++;
        SetFrozen(true);
        // The first two early shifts get a notice; the third and later ones get the restart popup
        // and return before the clock and the buttons are touched.
        if (tutorialFails > AllowedFails)
        {
            TutorialManager.Instance.WillQuickRestartRace();
            ShowTutorialPopup(TooFastText);
            return;
        }
        clock.TutorialShiftedTooFast();
        if (tutorialStep == TutorialStep.SoloRace)
        {
            Show(tutorialElements.tooFastTap);
        }
        else
        {
            Show(tutorialElements.tooFast);
            // The wait is unscaled because SetFrozen has put the time scale at 0, where a scaled
            // wait would not move on.
            Tweens.Sequence().AppendWait(GameVars.tutorialData.changedTooFastDuration).Append(TutorialEarlyNoticeHide).Unscaled().OwnedBy(this);
        }
        gearUp.pressable = false;
        pauseButton.SetActive(false);
    }

    /// <summary>
    /// Takes back all that the notice changed. Both prompts are hidden, since either may be up
    /// depending on the lesson, and the pause button returns only outside the tutorial variant.
    /// </summary>
    public void TutorialEarlyNoticeHide()
    {
        SetFrozen(false);
        clock.TutorialNoticeEnded();
        Hide(tutorialElements.tooFast);
        Hide(tutorialElements.tooFastTap);
        gearUp.pressable = true;
        pauseButton.SetActive(raceVariant != RaceVariant.Tutorial);
    }

    public void TutorialLateNoticeShow() => Show(tutorialElements.gearShiftReminder);

    /// <summary>
    /// Drops a reminder that is still waiting as well as one already shown, so none turns up after
    /// the revs are right again.
    /// </summary>
    public void TutorialLateNoticeHide()
    {
        CancelInvoke(TutorialLateNoticeShow);
        Hide(tutorialElements.gearShiftReminder);
    }

    public void TutorialNitroPromptShow()
    {
        SetFrozen(true);
        Show(tutorialElements.nitro);
        tutorialNitroShiftBlock = true;
    }

    /// <summary>
    /// Sets the time scale of the whole game and keeps no count of who asked: a single call with
    /// false ends the freeze, however many calls with true came before.
    /// </summary>
    private static void SetFrozen(bool isFrozen) => GameEngine.Time.Scale = isFrozen ? 0 : 1;

    private static void Show(Element prompt) => prompt.Object.SetActive(true);

    private static void Hide(Element prompt) => prompt.Object.SetActive(false);

    private bool IsLesson(TutorialStep step) => tutorialActive && tutorialStep == step;

    private void SetupTutorial()
    {
        var tutorial = TutorialManager.Instance;
        tutorialStep = tutorial.Step;
        // Minigames get no lessons, whatever step the player has reached.
        tutorialActive = !tutorial.IsDone && !tutorial.StepIsDone(TutorialStep.ZeroRacesAfterRanking) && raceVariant != RaceVariant.Minigame;
        if (!tutorialActive)
        {
            return;
        }
        // Just one opening prompt is shown; each is hidden again by the code for its own step,
        // except keepGreen, which goes when the countdown ends.
        switch (tutorialStep)
        {
            case TutorialStep.SoloRace:
                Show(tutorialElements.rev);
                break;
            case TutorialStep.InitialOpponentRace:
                Show(tutorialElements.perfectEssential);
                break;
            default:
                Show(tutorialElements.keepGreen);
                break;
        }
    }

    private void CheckTutorial(CarHolder car)
    {
        if (!tutorialActive)
        {
            return;
        }
        // Read afresh on each call, so that the prompts follow the dial if it moves.
        var point = clock.perfectPoint.Position;
        tutorialElements.PointAtDial(new(point.X, point.Y));
        if (IsLesson(TutorialStep.SoloRace))
        {
            CheckSoloRace(car);
        }
        else if (IsLesson(TutorialStep.InitialOpponentRace))
        {
            CheckOpponentRace(car);
        }
    }

    private void CheckSoloRace(CarHolder car)
    {
        // The first shift is asked for once, also while the car is still taking it.
        if (car.CurrentPotentialShiftType != Car.ShiftType.Perfect || hasShifted)
        {
            return;
        }
        // The same perfect revs mean two things: before the start they set off the countdown, and
        // in first gear they stop the race to ask for a shift. Repeating the second while the game
        // is frozen only sets the same values again.
        if (control.state == RaceControl.State.Revving)
        {
            StartCountdown();
            Hide(tutorialElements.rev);
        }
        else if (control.state == RaceControl.State.Started && car.GearNum == 1)
        {
            clock.ForceRefreshArrow();
            SetFrozen(true);
            Show(tutorialElements.shift);
        }
    }

    private void CheckOpponentRace(CarHolder car)
    {
        if (control.state == RaceControl.State.Started)
        {
            Hide(tutorialElements.perfectEssential);
        }
        var isLate = car.CurrentPotentialShiftType == Car.ShiftType.Late;
        // Once the race is finished, the reminder is taken away even if the revs are still too
        // high.
        if (!isLate || control.state == RaceControl.State.Finished)
        {
            TutorialLateNoticeHide();
        }
        else if (lastShiftType != Car.ShiftType.Late && car.GearNum != 0)
        {
            Reinvoke(TutorialLateNoticeShow, LateNoticeDelay);
        }
    }

    private void TutorialCountdownFinished()
    {
        if (!tutorialActive)
        {
            return;
        }
        // Stands before the test of the step, because the prompt belongs to the other steps, which
        // return right below.
        Hide(tutorialElements.keepGreen);
        if (tutorialStep != TutorialStep.InitialOpponentRace || control.launchQuality == Car.ShiftType.Perfect)
        {
            return;
        }
        // The counter rises before it is compared: with maxPerfectRetries at 3, the first and
        // second bad launch offer another try, and the third lets the race go on.
        if (++TutorialManager.Instance.timesFailedPerfectStart < GameVars.tutorialData.maxPerfectRetries)
        {
            GameAnalytics.timesRestartedInitialOpponentRace++;
            ShowTutorialPopup(PerfectStartText, nameof(TutorialQuickRestartAction));
        }
    }

    private void TutorialShifted(Car.ShiftType quality)
    {
        if (!tutorialActive)
        {
            return;
        }
        var isEarly = quality is not (Car.ShiftType.Late or Car.ShiftType.Perfect);
        switch (tutorialStep)
        {
            case TutorialStep.SoloRace:
                hasShifted = true;
                // The freeze ends before the early notice is scheduled, so the race runs on for
                // the short delay.
                SetFrozen(false);
                Hide(tutorialElements.shift);
                NoticeEarlyShift(isEarly);
                break;
            case TutorialStep.InitialOpponentRace:
                // The car is looked at only when the shift was early, and must be set then; the
                // pattern below simply fails to match without a car.
                NoticeEarlyShift(isEarly && focusedCar!.GearNum > 1);
                if (focusedCar is { GearNum: NitroGear, NitroOn: false, NitroCurrentTime: > 0 })
                {
                    TutorialNitroPromptShow();
                }
                break;
            default:
                // Both are set on each shift, so an old reminder gives way: an early shift shows
                // the first and hides the second, and a perfect one hides both.
                Remind(tutorialElements.shortTooFast, isEarly);
                Remind(tutorialElements.shortTooLate, quality == Car.ShiftType.Late);
                break;
        }
    }

    private void NoticeEarlyShift(bool isEarly)
    {
        if (isEarly)
        {
            Reinvoke(TutorialEarlyNoticeShow, EarlyNoticeDelay);
        }
    }

    private void Remind(Element reminder, bool isNeeded)
    {
        if (isNeeded)
        {
            Show(reminder);
        }
        else
        {
            Hide(reminder);
        }
    }

    private void TutorialNitroUsed()
    {
        // Outside this lesson nitro leaves the time scale alone, so a freeze made for another
        // prompt stays.
        if (IsLesson(TutorialStep.InitialOpponentRace))
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.NitroUsed);
            SetFrozen(false);
            Hide(tutorialElements.nitro);
            tutorialNitroShiftBlock = false;
        }
    }
}
