using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Simulation;
using ZLT.Localization;

namespace VortaRun.Game.RaceScene;

/// <summary>The lessons that a new player gets while racing.</summary>
public sealed class RaceLessons : Component
{
    private const string PerfectStartText = "tutorial_perfect_start_try_again";
    private const string TooFastText = "tutorial_too_fast_popup";
    private const float EarlyNoticeDelay = 0.2f;
    private const float LateNoticeDelay = 1;
    private const int AllowedFails = 2;
    private const int NitroGear = 3;

    private TutorialStep tutorialStep;
    private int tutorialFails;
    private bool hasShifted;
    private Car.ShiftType lastShiftType;

    public required RaceTutorialElements tutorialElements { get; init; }

    /// <summary>The display that the player drives with; the scene's builder connects the two.</summary>
    public RaceUI ui { get; set; } = null!;

    /// <summary>The race is one of the first, in which the player learns to drive.</summary>
    public bool tutorialActive { get; private set; }

    /// <summary>First the nitro, then the next gear.</summary>
    public bool tutorialNitroShiftBlock { get; private set; }

    private RaceControl control => ui.control;

    /// <summary>Stops the race and offers to drive it again.</summary>
    public void ShowTutorialPopup(string textId) => ShowTutorialPopup(textId, TutorialRestartAction);

    /// <summary>Stops the race and offers a button for one of the actions here.</summary>
    public void ShowTutorialPopup(string textId, Action action)
    {
        SetFrozen(true);
        tutorialElements.tutorialPopupText.Localized(textId);
        tutorialElements.tutorialPopupButton.SetAction(action);
        Show(tutorialElements.tutorialRestartPopup);
        ui.SetInputActive(true);
    }

    public void TutorialRestartAction()
    {
        ui.SetInputActive(false);
        Race.SetRestart();
        RaceLoader.LoadMap();
        SetFrozen(false);
    }

    /// <summary>Lets the player try the launch again.</summary>
    public void TutorialQuickRestartAction()
    {
        Hide(tutorialElements.tutorialRestartPopup);
        control.RestartRevving();
        ui.StartCountdown();
        SetFrozen(false);
    }

    public void TutorialEarlyNoticeShow()
    {
        tutorialFails++;
        SetFrozen(true);
        if (tutorialFails > AllowedFails)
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
            Tweens.Sequence().AppendWait(GameVars.tutorialData.changedTooFastDuration).Append(TutorialEarlyNoticeHide).Unscaled().OwnedBy(this);
        }
        ui.gearUp.pressable = false;
        ui.pauseButton.SetActive(false);
    }

    public void TutorialEarlyNoticeHide()
    {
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
        CancelInvoke(TutorialLateNoticeShow);
        Hide(tutorialElements.gearShiftReminder);
    }

    public void TutorialNitroPromptShow()
    {
        SetFrozen(true);
        Show(tutorialElements.nitro);
        tutorialNitroShiftBlock = true;
    }

    public bool IsLesson(TutorialStep step) => tutorialActive && tutorialStep == step;

    public void Init()
    {
        var tutorial = TutorialManager.Instance;
        tutorialStep = tutorial.Step;
        tutorialActive = !tutorial.IsDone && !tutorial.StepIsDone(TutorialStep.ZeroRacesAfterRanking) && Race.current!.RaceVariant != RaceVariant.Minigame;
        if (!tutorialActive)
        {
            return;
        }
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

    /// <summary>Follows the player's car from picture to picture.</summary>
    public void Watch(CarHolder car)
    {
        if (!tutorialActive)
        {
            return;
        }
        var point = ui.clock.perfectPoint.Position;
        tutorialElements.PointAtDial(new(point.X, point.Y));
        if (IsLesson(TutorialStep.SoloRace))
        {
            CheckSoloRace(car);
        }
        else if (IsLesson(TutorialStep.InitialOpponentRace))
        {
            CheckOpponentRace(car);
        }
        lastShiftType = car.CurrentPotentialShiftType;
    }

    public void CountdownFinished()
    {
        if (!tutorialActive)
        {
            return;
        }
        Hide(tutorialElements.keepGreen);
        if (tutorialStep != TutorialStep.InitialOpponentRace || control.launchQuality == Car.ShiftType.Perfect)
        {
            return;
        }
        if (++TutorialManager.Instance.timesFailedPerfectStart < GameVars.tutorialData.maxPerfectRetries)
        {
            GameAnalytics.timesRestartedInitialOpponentRace++;
            ShowTutorialPopup(PerfectStartText, TutorialQuickRestartAction);
        }
    }

    public void Shifted(CarHolder car, Car.ShiftType quality)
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
                SetFrozen(false);
                Hide(tutorialElements.shift);
                NoticeEarlyShift(isEarly);
                break;
            case TutorialStep.InitialOpponentRace:
                NoticeEarlyShift(isEarly && car.GearNum > 1);
                if (car is { GearNum: NitroGear, NitroOn: false, NitroCurrentTime: > 0 })
                {
                    TutorialNitroPromptShow();
                }
                break;
            default:
                Remind(tutorialElements.shortTooFast, isEarly);
                Remind(tutorialElements.shortTooLate, quality == Car.ShiftType.Late);
                break;
        }
    }

    public void NitroUsed()
    {
        if (IsLesson(TutorialStep.InitialOpponentRace))
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.NitroUsed);
            SetFrozen(false);
            Hide(tutorialElements.nitro);
            tutorialNitroShiftBlock = false;
        }
    }

    private static void SetFrozen(bool isFrozen) => GameEngine.Time.Scale = isFrozen ? 0 : 1;

    private static void Show(Element prompt) => prompt.Object.SetActive(true);

    private static void Hide(Element prompt) => prompt.Object.SetActive(false);

    private void CheckSoloRace(CarHolder car)
    {
        // The first shift is asked for once, also while the car is still taking it.
        if (car.CurrentPotentialShiftType != Car.ShiftType.Perfect || hasShifted)
        {
            return;
        }
        if (control.state == RaceControl.State.Revving)
        {
            ui.StartCountdown();
            Hide(tutorialElements.rev);
        }
        else if (control.state == RaceControl.State.Started && car.GearNum == 1)
        {
            ui.clock.ForceRefreshArrow();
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
        if (!isLate || control.state == RaceControl.State.Finished)
        {
            TutorialLateNoticeHide();
        }
        else if (lastShiftType != Car.ShiftType.Late && car.GearNum != 0)
        {
            Reinvoke(TutorialLateNoticeShow, LateNoticeDelay);
        }
    }

    private void NoticeEarlyShift(bool isEarly)
    {
        if (isEarly)
        {
            Reinvoke(TutorialEarlyNoticeShow, EarlyNoticeDelay);
        }
    }

    private static void Remind(Element reminder, bool isNeeded)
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
}
