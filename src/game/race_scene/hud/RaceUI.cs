/*
 * Connects the race control with everything on the display and turns the player's presses into
 * actions on the car. Init fills the display for the current race and enables the component,
 * SetCar chooses the car to drive, and SetForRaceState switches the controls as the race moves on.
 * OnFrame then passes the throttle to the car and refreshes time, progress, shift hint and
 * reflections. Starting goes from the throttle through ManualStartCountdown to the countdown,
 * which reads the race's own clock. At the end RaceWillEnd and SetForFinished clear the controls
 * away and show the result.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>All that lies between the player and the race: the display, and the only way to drive.</summary>
public sealed class RaceUI : Component, IEscapeBackable
{
    /// <summary>
    /// CountdownAlmostFinished is called this long after the countdown begins. With a clock that
    /// starts at zero that is half a second before the last lights, which appear at 3000
    /// milliseconds.
    /// </summary>
    private const float StartPreparationTime = 2.5f;
    private const float NoPauseTime = 3;
    private const float townReflectionMaxAlphaSpeed = 100;
    private const float townReflectionMaxAlpha = 0.15f;
    private const float LeavingWay = 420;
    private const float LeavingTime = 0.2f;

    /// <summary>The player's, then the opponent's by the tier of the car.</summary>
    private static readonly Color[] progressBarColors =
        [new(0.72f, 0.72f, 0.72f), new(0.2f, 0.62f, 0.83f), new(0.52f, 0.76f, 0.16f), new(0.93f, 0.7f, 0.2f), new(0.89f, 0.2f, 0.16f), new(0.49f, 0.55f, 0.54f)];

    private CarHolder? focusedCar;
    /// <summary>
    /// The gear seen in the previous frame; Drive compares against it to notice a shift.
    /// </summary>
    private int lastGear;

    public override int Order => -150;

    /// <summary>The race that the display belongs to; the scene's builder connects the two.</summary>
    public RaceControl control { get; set; } = null!;

    public required MTouchSCamController input { get; init; }

    public required Camera camera { get; init; }

    public required RaceUIBoolButton throttle { get; init; }

    public required ShiftButton gearUp { get; init; }

    /// <summary>The sign of the key that shifts; until the race begins, the one of the throttle lies there.</summary>
    public required SceneObject gearUpKey { get; init; }

    public required NitroButton nitroButton { get; init; }

    public required SceneObject pauseButton { get; init; }

    public required SceneObject skipIntroCollider { get; init; }

    public required RaceClock clock { get; init; }

    public required RaceNitro nitroClock { get; init; }

    public required RaceProgressBar playerProgressBar { get; init; }

    public required RaceProgressBar opponentProgressBar { get; init; }

    /// <summary>Name the two racers of a race between players.</summary>
    public required Element multiplayerBars { get; init; }

    public required MultiplayerOpponentBox playerBox { get; init; }

    public required MultiplayerOpponentBox opponentBox { get; init; }

    public required RunningTime timeDisplay { get; init; }

    public required RaceCountdown countdown { get; init; }

    public required RacePauseWindow pauseWindow { get; init; }

    public required SceneObject noPause { get; init; }

    public required SceneObject boostedPanel { get; init; }

    /// <summary>Lights of the town that glide over the picture's edges.</summary>
    public required Surface[] townReflectionObjects { get; init; }

    /// <summary>What the player drives with; of no use at the line.</summary>
    public required Element[] drivingParts { get; init; }

    public required FinishDisplay finishDisplay { get; init; }

    public required RaceLessons lessons { get; init; }

    /// <summary>What flashes and fades over all this.</summary>
    public required PictureCovers covers { get; init; }

    /// <summary>The race was started by the player or by time.</summary>
    public bool startedRevving { get; private set; }

    /// <summary>
    /// Needs a current race; reading it without one throws.
    /// </summary>
    private static RaceVariant raceVariant => Race.current!.RaceVariant;

    /// <summary>Fills the display with the current race.</summary>
    public void Init()
    {
        // Done before the pause button is decided on below, since that reads
        // lessons.tutorialActive.
        lessons.Init();
        // Undone in OnDestroyed, as are the driving keys mapped below; otherwise both would go on
        // calling a display that is gone.
        EscapeButtonHandler.Register(this);
        if (raceVariant is RaceVariant.Daily or RaceVariant.Versus or RaceVariant.Event)
        {
            pauseWindow.DisableRestartButton();
        }
        boostedPanel.SetActive(control.race.playerCarParams.isBoosted);
        ShowOpponent();
        if (MultiplayerController.IsInMultiplayerRace)
        {
            playerBox.SetRacer(MultiplayerController.currentPlayer!);
            opponentBox.SetRacer(MultiplayerController.currentOpponent!);
            multiplayerBars.Object.SetActive(true);
        }
        // No pause in the older kind of multiplayer race, in the minigame, or in the tutorial
        // while its lessons are active.
        pauseButton.SetActive(
            !(control.IsOldMultiplayerRace() || raceVariant == RaceVariant.Minigame || (lessons.tutorialActive && raceVariant == RaceVariant.Tutorial)));
        clock.minigameTutorialNotches.SetActive(raceVariant == RaceVariant.Minigame);
        DrivingKeys.Map(this);
        // From here on OnFrame runs, so control and its racers must be in place by now.
        Enabled = true;
    }

    public void SetCar(CarHolder car)
    {
        focusedCar = car;
        // Taken from the new car, so that the next frame does not mistake a change of car for a
        // shift.
        lastGear = car.GearNum;
        clock.SetCar(car);
        nitroClock.SetCar(car);
        if (car.HasNitro)
        {
            nitroButton.SetState();
        }
        else
        {
            nitroButton.SetDisabled();
        }
    }

    /// <summary>Lets touches in or keeps them out; what is held then is let go.</summary>
    public void SetInputActive(bool active) => input.Toggle(active);

    public void SetSkipColliderActive(bool active) => skipIntroCollider.SetActive(active);

    public void SetForRaceState(RaceControl.State state)
    {
        var isRacing = state == RaceControl.State.Started;
        // Without a car, or with an empty bottle, the pattern fails and the button stays dead even
        // during the race. The car should therefore be set before the state changes to Started.
        nitroButton.pressable = isRacing && focusedCar is { NitroCurrentTime: > 0 };
        var isWaiting = state is RaceControl.State.NotStarted or RaceControl.State.Revving;
        // Throttle and shift button share one place: the throttle lies there before the start, and
        // afterwards its going uncovers the shift button and its key sign.
        throttle.SetActive(isWaiting);
        gearUpKey.SetActive(!isWaiting);
        gearUp.pressable = isRacing;
        if (state == RaceControl.State.Finished)
        {
            lessons.RaceFinished();
            pauseWindow.SetActive(false);
        }
        if (isRacing)
        {
            clock.RaceStarted();
        }
    }

    public void SetTime(int millis) => timeDisplay.Show(millis);

    /// <summary>Starts the race, if the player has not done so.</summary>
    public void ManualStartCountdown()
    {
        // Drops a start that is still waiting on a timer, so that it does not follow the player's
        // own.
        CancelInvoke(ManualStartCountdown);
        // Drive checks this flag, so a throttle that is held down starts the race once and not in
        // every frame.
        startedRevving = true;
        control.StartRace();
        // In the SoloRace lesson the countdown is not started here, though the race itself is.
        if (!lessons.IsLesson(TutorialStep.SoloRace))
        {
            StartCountdown();
        }
    }

    /// <summary>Begins anew with the cars on the line.</summary>
    public void WaitForThrottle()
    {
        clock.shiftDisplay.Stop();
        // Nitro that was lit at the launch must not empty the next try's bottle.
        CancelInvoke(NitroEnded);
        nitroClock.NitroStopped();
        // Lets the next press of the throttle start the race again.
        startedRevving = false;
        control.ReturnToLine();
    }

    public void StartCountdown()
    {
        // A second call while the lights are running changes nothing, so the countdown is not set
        // back to its first picture.
        if (!countdown.IsPlaying())
        {
            // Hands over the method and not its present value; the countdown asks it for the time
            // in every frame.
            countdown.Play(CountdownFinished, control.GetTotalRaceTime);
            control.CountdownStarted();
            control.Reinvoke(control.CountdownAlmostFinished, StartPreparationTime);
        }
    }

    public void GearUpAction()
    {
        // Stands before the check below, so the lesson goes on even when the press does not shift.
        lessons.GoOnWithoutNitro();
        // While a gear is still going in, a second press of hasty hands asks for nothing new.
        if (focusedCar is null or { IsShifting: true })
        {
            return;
        }
        // Read before ShiftUp, so that the lesson judges the moment of the press and not the state
        // after it.
        var quality = focusedCar.CurrentPotentialShiftType;
        if (focusedCar.ShiftUp())
        {
            clock.UseArrowSpeed();
            lessons.Shifted(focusedCar, quality);
        }
    }

    public void NitroAction()
    {
        if (focusedCar == null)
        {
            return;
        }
        focusedCar.StartNitro();
        // The time left in the bottle sets when the button and the gauge are switched off: with 3
        // seconds left, NitroEnded comes 3 seconds later. WaitForThrottle cancels the call if the
        // race goes back to the line.
        Invoke(NitroEnded, focusedCar.NitroCurrentTime);
        nitroButton.SetState();
        // Stops a second press from lighting the nitro again and queuing another NitroEnded.
        nitroButton.pressable = false;
        nitroClock.NitroStarted();
        lessons.NitroUsed();
    }

    public void SkipIntroAction() => control.SkipIntroCameras();

    public void PauseAction()
    {
        if (control.CanPause())
        {
            control.Pause();
            ShowPause();
        }
        else if (control.IsMultiplayerRace() && !noPause.IsActive)
        {
            noPause.SetActive(true);
            Invoke(HideNoPause, NoPauseTime);
        }
    }

    public void ResumeAction()
    {
        // The race goes on only if the window really closes; when it refuses, the race stays
        // paused.
        if (pauseWindow.TryClose())
        {
            control.Unpause();
        }
    }

    public void QuitAction() => control.QuitToMain();

    public void QuitToShop() => control.QuitToShop();

    public void Restart() => control.RestartRace();

    public void LoadMenu() => control.LoadMenu();

    public void EscapeButtonAction()
    {
        if (RaceLoader.instance is { } loader)
        {
            if (loader.isLoaded)
            {
                loader.Hide();
            }
            return;
        }
        if (!input.IsActive())
        {
            return;
        }
        if (control.isPaused)
        {
            ResumeAction();
        }
        else if (!lessons.TryAnswer())
        {
            // Reached only when the race is not paused and no lesson took the key as its answer.
            PauseAction();
        }
    }

    public void ShowPause() => pauseWindow.SetActive(true);

    /// <summary>From now on the race goes on to its end, and the picture belongs to the cars.</summary>
    public void RaceWillEnd()
    {
        pauseButton.SetActive(false);
        clock.shiftDisplay.Stop();
        SlideDrivingParts(0, -LeavingWay, Ease.InQuad);
    }

    public void SetForFinished(bool won)
    {
        // The result must not appear behind an open pause window.
        if (control.isPaused)
        {
            ResumeAction();
        }
        clock.shiftDisplay.Stop();
        // RaceWillEnd has already slid the parts away. Doing it again would start from 0 and bring
        // them back into view for a moment.
        if (!control.raceWillEnd)
        {
            SlideDrivingParts(0, -LeavingWay, Ease.InQuad);
        }
        timeDisplay.Object.SetActive(false);
        // The difference is negative when the player was faster: 12.0 against 12.5 gives -0.5. A
        // solo race has no one to compare with and passes null.
        finishDisplay.Play(won, control.player.time, control.isSoloRace ? null : control.player.time - control.opponent.time, control.opponent.name);
    }

    public void Flash(float seconds) => covers.Flash(seconds);

    public void FadeOut(float seconds) => covers.FadeOut(seconds);

    public void SuppressFade() => covers.SuppressFade();

    /// <summary>Nothing can be pressed while the cars are presented.</summary>
    public void LeavePictureToCars() => SlideDrivingParts(-LeavingWay, -LeavingWay, Ease.Linear);

    public void FadeFromBlack()
    {
        covers.FadeFromBlack();
        // Starts from the offset where LeavePictureToCars left the parts, so they rise into place
        // without a jump.
        SlideDrivingParts(-LeavingWay, 0, Ease.OutQuad);
    }

    public void ShowTutorialPopup(string textId) => lessons.ShowTutorialPopup(textId);

    /// <summary>
    /// Keeps OnFrame from running before Init, when control may still be null.
    /// </summary>
    protected override void OnCreated() => Enabled = false;

    protected override void OnFrame()
    {
        if (focusedCar != null)
        {
            Drive(focusedCar);
        }
        SetTime(control.GetPlayerRaceTime());
        // RaceProgressBar.Set limits the arrow but scales the bar by the raw value, so without
        // this clamp a progress of 1.02 would draw the bar past the finish.
        playerProgressBar.Set(Math.Clamp(control.player.progress, 0, 1));
        opponentProgressBar.Set(Math.Clamp(control.opponent.progress, 0, 1));
    }

    protected override void OnDestroyed()
    {
        EscapeButtonHandler.Deregister(this);
        DrivingKeys.Unmap();
    }

    private void Drive(CarHolder car)
    {
        if (throttle.isPressed && !startedRevving)
        {
            ManualStartCountdown();
        }
        car.SetThrottle(throttle.isPressed);
        // In the top gear there is nothing to shift to, so the button is kept at VeryEarly and
        // does not call for a press.
        gearUp.SetShift(car.GearNum == car.MaxGear ? Car.ShiftType.VeryEarly : car.CurrentPotentialShiftType);
        ShowTownReflections(car.Speed);
        lessons.Watch(car);
        // Compares gears instead of relying on GearUpAction, so a change is noticed whatever
        // caused it.
        if (car.GearNum != lastGear)
        {
            clock.GearShifted();
        }
        lastGear = car.GearNum;
    }

    private void SlideDrivingParts(float from, float to, Ease ease)
    {
        foreach (var part in drivingParts)
        {
            // Slide is an offset from the part's place in the layout, so 0 means at home and -420
            // below it. Unscaled time lets the movement run on when the game's time is slowed or
            // stopped.
            Tweens.Run(from, to, LeavingTime, height => part.Slide = new(0, height)).With(ease).Unscaled().OwnedBy(this);
        }
    }

    private void CountdownFinished()
    {
        lessons.CountdownFinished();
        clock.minigameTutorialNotches.SetActive(false);
    }

    private void HideNoPause() => noPause.SetActive(false);

    /// <summary>
    /// Called by the timer set in NitroAction, not by watching the bottle.
    /// </summary>
    private void NitroEnded()
    {
        nitroButton.SetDisabled();
        nitroClock.NitroStopped();
    }

    private void ShowTownReflections(float speed)
    {
        foreach (var reflection in townReflectionObjects)
        {
            // The light grows evenly with speed up to 100 and then stays: at 50 the alpha is
            // 0.075, from 100 upwards 0.15.
            reflection.Color = reflection.Color.WithAlpha(townReflectionMaxAlpha * Math.Clamp(speed / townReflectionMaxAlphaSpeed, 0, 1));
        }
    }

    private void ShowOpponent()
    {
        playerProgressBar.SetBarColor(progressBarColors[0]);
        opponentProgressBar.Object.SetActive(!control.isSoloRace);
        if (control.isSoloRace)
        {
            return;
        }
        // Index 0 is the player's colour, so the tier is kept from 1 to 5: a tier of 0 takes
        // colour 1 and a tier of 7 takes colour 5. The opponent's car must be known to CarManager,
        // or this throws.
        var tier = Math.Clamp(CarManager.Instance.GetCar(control.opponent.carId)!.tier, 1, progressBarColors.Length - 1);
        opponentProgressBar.SetBarColor(progressBarColors[tier]);
        opponentProgressBar.nameDisplay.Text = control.opponent.name;
        // Tints everything tintable under the arrow, hidden parts included, so that they have the
        // right colour when shown later.
        foreach (var part in opponentProgressBar.indicator.Object.GetComponentsInChildren<ITinted>(includeInactive: true))
        {
            part.Color = Palette.TierLight(tier);
        }
        // Set after the loop, because a name that hangs under the arrow could have been tinted
        // with it.
        opponentProgressBar.nameDisplay.Color = Palette.Headlight;
    }
}
