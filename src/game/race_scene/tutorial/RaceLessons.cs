/*
 * Runs the driving lessons of a new player's race: it shows prompts, freezes the race for some of
 * them and lets it go on once they are answered. Init settles whether there are lessons and which
 * step applies. After that Watch follows the car, while Shifted, NitroUsed, CountdownFinished and
 * RaceFinished report single events. The launch is left to LaunchLesson, which calls back for
 * popups and reminders. The ui has to be connected before a lesson shows or freezes anything, as
 * the race control is reached through it.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The lessons that a new player gets while racing. The race may stand still for them; every press they wait for leads on.</summary>
public sealed class RaceLessons : Component
{
    private const string TooFastText = "tutorial_too_fast_popup";
    private const float EarlyNoticeDelay = 0.2f;
    private const float LateNoticeDelay = 1;
    private const float ReminderTime = 1.5f;
    /// <summary>
    /// Early shifts one and two bring a notice; from the third on, a restart may be offered.
    /// </summary>
    private const int AllowedFails = 2;
    private const int NitroGear = 3;

    private readonly LaunchLesson launch;
    private TutorialStep tutorialStep;
    private int tutorialFails;
    /// <summary>
    /// Stays false after an early shift, so the solo race can stop and ask again in a later gear.
    /// </summary>
    private bool hasLearnedToShift;
    /// <summary>
    /// Holds the last result of WatchGears, so that the start of a late spell can be told from its
    /// continuation.
    /// </summary>
    private bool isShiftDue;
    /// <summary>
    /// What the open popup's button does, kept so that the back key can do the same; null while no
    /// popup waits for an answer.
    /// </summary>
    private Action? popupAction;

    public RaceLessons() => launch = new LaunchLesson(this);

    public required RaceTutorialElements tutorialElements { get; init; }

    /// <summary>The display that the player drives with; the scene's builder connects the two.</summary>
    public RaceUI ui { get; set; } = null!;

    /// <summary>The race is one of the first, in which the player learns to drive.</summary>
    public bool tutorialActive { get; private set; }

    /// <summary>The race stands still until the player has done what a lesson asks for.</summary>
    public bool isFrozen { get; private set; }

    private RaceControl control => ui.control;

    private bool isNoticeShown => IsShown(tutorialElements.tooFast) || IsShown(tutorialElements.tooFastTap);

    /// <summary>Stops the race and offers to drive it again.</summary>
    public void ShowTutorialPopup(string textId) => ShowTutorialPopup(textId, TutorialRestartAction);

    /// <summary>Stops the race and offers a button for one of the actions here.</summary>
    public void ShowTutorialPopup(string textId, Action action, params string[] textParams)
    {
        SetFrozen(true);
        tutorialElements.tutorialPopupText.Refresh(textId, textParams);
        tutorialElements.tutorialPopupButton.SetAction(action);
        popupAction = action;
        ui.gearUp.pressable = ui.nitroButton.pressable = false;
        Show(tutorialElements.tutorialRestartPopup);
        ui.SetInputActive(true);
    }

    public void TutorialRestartAction()
    {
        // Cleared first, so that another back key does not run the action a second time.
        popupAction = null;
        ui.SetInputActive(false);
        Race.SetRestart();
        RaceLoader.LoadMap();
        SetFrozen(false);
    }

    /// <summary>Lets the player try the launch again.</summary>
    public void TutorialQuickRestartAction()
    {
        popupAction = null;
        Hide(tutorialElements.tutorialRestartPopup);
        ui.WaitForThrottle();
        // Without this the next launch would count as judged already and pass without a word.
        launch.Begin();
        SetFrozen(false);
    }

    /// <summary>Takes the back key where the lesson has only one way on.</summary>
    public bool TryAnswer()
    {
        if (popupAction is { } action)
        {
            action();
            return true;
        }
        if (IsShown(tutorialElements.tooFastTap))
        {
            TutorialEarlyNoticeHide();
            return true;
        }
        return false;
    }

    public void TutorialEarlyNoticeShow()
    {
        tutorialFails++;
        HideReminders();
        SetFrozen(true);
        // Only fails beyond AllowedFails reach the second counter. It is compared before it rises:
        // with maxShiftingRetries at 1, the third early shift finds 0 and brings the popup, while
        // the fourth finds 1 and gets the plain notice.
        if (tutorialFails > AllowedFails && TutorialManager.Instance.timesFailedShifting++ < GameVars.tutorialData.maxShiftingRetries)
        {
            TutorialManager.Instance.WillQuickRestartRace();
            ShowTutorialPopup(TooFastText);
            return;
        }
        ui.clock.TutorialShiftedTooFast();
        if (tutorialStep == TutorialStep.SoloRace)
        {
            Show(tutorialElements.tooFastTap);
        }
        else
        {
            Show(tutorialElements.tooFast);
            // The wait is unscaled because the race has just been frozen; a wait in the race's own
            // time would hold up the very call that ends the freeze.
            Tweens.Sequence().AppendWait(GameVars.tutorialData.changedTooFastDuration).Append(TutorialEarlyNoticeHide).Unscaled().OwnedBy(this);
        }
        ui.gearUp.pressable = false;
        ui.pauseButton.SetActive(false);
    }

    public void TutorialEarlyNoticeHide()
    {
        // The timer can still fire after RaceFinished has hidden the notice. Going on then would
        // lift a freeze that is not this notice's and switch the buttons back on.
        if (!isNoticeShown)
        {
            return;
        }
        SetFrozen(false);
        ui.clock.TutorialNoticeEnded();
        Hide(tutorialElements.tooFast);
        Hide(tutorialElements.tooFastTap);
        ui.gearUp.pressable = true;
        ui.pauseButton.SetActive(Race.current!.RaceVariant != RaceVariant.Tutorial);
    }

    public void TutorialLateNoticeShow() => Show(tutorialElements.gearShiftReminder);

    public void TutorialLateNoticeHide()
    {
        // A reminder still waiting for its delay has to be dropped too, or it would appear after
        // the reason for it has gone.
        CancelInvoke(TutorialLateNoticeShow);
        Hide(tutorialElements.gearShiftReminder);
    }

    public void TutorialNitroPromptShow()
    {
        SetFrozen(true);
        Show(tutorialElements.nitro);
    }

    public bool IsLesson(TutorialStep step) => tutorialActive && tutorialStep == step;

    public void Init()
    {
        var tutorial = TutorialManager.Instance;
        // Copied once, so that a step completed during the race does not change the lesson halfway
        // through.
        tutorialStep = tutorial.Step;
        tutorialActive = !tutorial.IsDone && !tutorial.StepIsDone(TutorialStep.ZeroRacesAfterRanking) && Race.current!.RaceVariant != RaceVariant.Minigame;
        if (tutorialActive)
        {
            launch.Begin();
        }
    }

    /// <summary>Follows the player's car from picture to picture.</summary>
    public void Watch(CarHolder car)
    {
        if (!tutorialActive || control.state == RaceControl.State.Finished)
        {
            return;
        }
        // Escape is left out because the back key is answered by TryAnswer, and presses made while
        // the game is paused do not count.
        if (IsShown(tutorialElements.tooFastTap) && !control.isPaused && Input.WasAnythingPressed && !Input.WasPressed(Key.Escape))
        {
            TutorialEarlyNoticeHide();
        }
        var point = ui.clock.perfectPoint.Position;
        tutorialElements.PointAtDial(new(point.X, point.Y));
        launch.Watch(car.CurrentPotentialShiftType);
        if (control.state == RaceControl.State.Started)
        {
            WatchGears(car);
        }
    }

    public void CountdownFinished()
    {
        if (tutorialActive && control.state != RaceControl.State.Finished)
        {
            launch.Judge();
        }
    }

    /// <summary>Whatever was still to be said, the race is over.</summary>
    public void RaceFinished()
    {
        // Waiting notices go before the prompts are hidden; otherwise one could still come up and
        // freeze a finished race.
        CancelInvoke();
        tutorialElements.HideAll();
        if (isFrozen)
        {
            SetFrozen(false);
        }
    }

    public void Shifted(CarHolder car, Car.ShiftType quality)
    {
        if (!tutorialActive)
        {
            return;
        }
        // A notice from the shift before must not interrupt this one; if this one is early too, it
        // starts a delay of its own.
        CancelInvoke(TutorialEarlyNoticeShow);
        var isEarly = quality is not (Car.ShiftType.Late or Car.ShiftType.Perfect);
        switch (tutorialStep)
        {
            case TutorialStep.SoloRace:
                // A late shift counts as learned as well; only an early one leaves the question
                // open.
                hasLearnedToShift |= !isEarly;
                SetFrozen(false);
                Hide(tutorialElements.shift);
                NoticeEarlyShift(isEarly);
                break;
            case TutorialStep.InitialOpponentRace:
                // Early shifts are let pass while GearNum is 1 or less.
                NoticeEarlyShift(isEarly && car.GearNum > 1);
                // Said once: whoever shifts on before the gear has gone in would be stopped again and again.
                if (car is { GearNum: NitroGear, NitroOn: false, NitroCurrentTime: > 0 } && !IsShown(tutorialElements.nitro))
                {
                    TutorialNitroPromptShow();
                }
                break;
            default:
                HideReminders();
                if (quality != Car.ShiftType.Perfect)
                {
                    ShowForAMoment(isEarly ? tutorialElements.shortTooFast : tutorialElements.shortTooLate);
                }
                break;
        }
    }

    public void NitroUsed()
    {
        if (IsLesson(TutorialStep.InitialOpponentRace))
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.NitroUsed);
        }
        // Has to come before the prompt is hidden, since it lifts the freeze only while the nitro
        // prompt is shown.
        GoOnWithoutNitro();
        Hide(tutorialElements.nitro);
    }

    /// <summary>Whoever would rather shift is not held up; the advice stays until it is taken.</summary>
    public void GoOnWithoutNitro()
    {
        if (IsShown(tutorialElements.nitro))
        {
            SetFrozen(false);
        }
    }

    /// <summary>Says what was wrong, without stopping the race for it.</summary>
    internal void ShowForAMoment(Element reminder)
    {
        HideReminders();
        Show(reminder);
        Reinvoke(HideReminders, ReminderTime);
    }

    private static void Show(Element prompt) => prompt.Object.SetActive(true);

    private static void Hide(Element prompt) => prompt.Object.SetActive(false);

    private static bool IsShown(Element prompt) => prompt.Object.IsActive;

    private void SetFrozen(bool frozen)
    {
        isFrozen = frozen;
        control.RefreshTimeScale();
    }

    private void HideReminders()
    {
        foreach (var reminder in tutorialElements.reminders)
        {
            Hide(reminder);
        }
    }

    private void WatchGears(CarHolder car)
    {
        // With a MaxGear of 6 this holds in gears 1 to 5, and not while a shift is under way.
        var canShift = car.GearNum > 0 && car.GearNum < car.MaxGear && !car.IsShifting;
        var quality = car.CurrentPotentialShiftType;
        if (canShift && quality == Car.ShiftType.Perfect)
        {
            HideReminders();
            AskForFirstShift();
        }
        var wasShiftDue = isShiftDue;
        isShiftDue = canShift && quality == Car.ShiftType.Late && tutorialStep is (TutorialStep.SoloRace or TutorialStep.InitialOpponentRace);
        if (!isShiftDue)
        {
            TutorialLateNoticeHide();
        }
        else if (!wasShiftDue)
        {
            Invoke(TutorialLateNoticeShow, LateNoticeDelay);
        }
    }

    /// <summary>The race waits for it, until the player has shifted in time once.</summary>
    private void AskForFirstShift()
    {
        // Watch goes on being called while the race stands still, so isFrozen keeps the question
        // from being asked anew each time.
        if (tutorialStep == TutorialStep.SoloRace && !hasLearnedToShift && !isFrozen)
        {
            // An early shift just before may still have its notice waiting, which would come up
            // over this prompt.
            CancelInvoke(TutorialEarlyNoticeShow);
            ui.clock.ForceRefreshArrow();
            SetFrozen(true);
            Show(tutorialElements.shift);
        }
    }

    private void NoticeEarlyShift(bool isEarly)
    {
        if (isEarly)
        {
            Invoke(TutorialEarlyNoticeShow, EarlyNoticeDelay);
        }
    }
}
