/*
 * Shows the car's revs, gear, speed and wheelspin on the dial, and leaves the coloured bands to
 * ShiftBands. OnCreated builds the bands and keeps the dial disabled; SetCar needs those bands,
 * gives them the car and enables the dial. From then on OnFrame reads the car, moves the needle
 * and shows a finished shift once. GearShifted has to be called for each change of gear, as
 * OnFrame does not look for one.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The dial on which the race is driven: revs, the green zone, gear and speed.</summary>
public sealed class RaceClock : Component
{
    /// <summary>
    /// The share of its normal speed that the needle has right after a change of gear.
    /// </summary>
    private const float SlowNeedle = 0.25f;
    private const float NeedleRecovery = 2;
    private const float GearWay = 40;
    private const float GearTime = 0.25f;
    private const float BlinkTime = 0.1f;
    private const float TrailTime = 1;
    private const float BurstTime = 0.45f;

    /// <summary>
    /// Made once, so that ShowSpeed does not build new strings in each frame.
    /// </summary>
    private static readonly string[] Digits = [.. Enumerable.Range(0, 10).Select(digit => $"{digit}")];

    /// <summary>
    /// Set in OnCreated; SetCar, GearShifted and the tutorial calls need it.
    /// </summary>
    private ShiftBands bands = null!;
    private Car? car;
    private float targetRPM;
    private float currentRPM;
    private float currentArrowSpeed;
    private Vector3 initialGearDisplayPos;
    private bool wheelspinGlowEnabled;
    private Tween? arrowTrailTween;

    public override int Order => 100;

    public required Transform arrow { get; init; }

    public required SpriteRenderer arrowTrail { get; init; }

    /// <summary>Angles of the needle at 0 and at full scale.</summary>
    public required float arrowMinAngle { get; init; }

    public required float arrowMaxAngle { get; init; }

    /// <summary>Revolutions at full scale.</summary>
    public float maxRPM { get; init; } = 9000;

    /// <summary>
    /// The share of the remaining way that the needle covers in a second's worth of frames: at 60
    /// frames a second, 12 / 60 closes a fifth of the gap in each.
    /// </summary>
    public float arrowSpeed { get; init; } = 12;

    public bool useArrowSpeed { get; private set; } = true;

    public required TextRenderer gearDisplay { get; init; }

    /// <summary>Hundreds, tens and units.</summary>
    public required TextRenderer[] speedDisplays { get; init; }

    /// <summary>The part of the dial that the needle has passed.</summary>
    public required CircularColoredBar revBar { get; init; }

    /// <summary>A ring that starts at 0 and ends at full scale, in seven bands.</summary>
    public required CircularColoredBar shiftBar { get; init; }

    /// <summary>A ring of light that a perfect shift sends out.</summary>
    public required SpriteRenderer perfectBurst { get; init; }

    public required SceneObject wheelspinGlow { get; init; }

    public required ShiftDisplay shiftDisplay { get; init; }

    /// <summary>Prompts about shifting point here: the middle of the green zone.</summary>
    public required Transform perfectPoint { get; init; }

    public required Transform perfectPointPivot { get; init; }

    /// <summary>Explains the wider zones of the lucky race.</summary>
    public required SceneObject minigameTutorialNotches { get; init; }

    /// <summary>
    /// Negative where the scale runs clockwise, as from 212 to -32.
    /// </summary>
    private float angleSpread => arrowMaxAngle - arrowMinAngle;

    public void SetCar(CarHolder holder)
    {
        car = holder.simCar;
        // The bands come first and the dial is enabled last, so that the first frame finds
        // everything set for this car.
        bands.SetCar(car, holder.tier);
        GearChanged();
        ShowGear();
        Enabled = true;
    }

    public void RaceStarted() => UseArrowSpeed();

    public void UseArrowSpeed() => useArrowSpeed = true;

    /// <summary>Lets the new gear fall into the place of the old one.</summary>
    public void GearShifted()
    {
        // The old gear is a copy that slides down and fades, then destroys itself. It must take
        // its text before ShowGear writes the new one.
        var old = new SceneObject("old gear", gearDisplay.Transform.Parent) { Layer = gearDisplay.Object.Layer };
        old.Transform.LocalPosition = initialGearDisplayPos;
        old.AddComponent(new TextRenderer { Text = gearDisplay.Text, Style = gearDisplay.Style }).FadeTo(0, GearTime);
        old.Transform.LocalMoveYBy(-GearWay, GearTime).OnComplete(old.Destroy);
        // Starts from the remembered place, not the current one, since an earlier shift may still
        // be moving the display; otherwise quick shifts would let it drift.
        gearDisplay.Transform.LocalPosition = initialGearDisplayPos + new Vector3(0, GearWay, 0);
        gearDisplay.Transform.LocalMoveTo(initialGearDisplayPos, GearTime);
        ShowGear();
        // Skips the work if the bands already belong to this gear.
        if (bands.shiftBarGear != car?.GearNum)
        {
            bands.RefreshShiftBar();
            GearChanged();
        }
    }

    public void ForceRefreshArrow()
    {
        // Jumps to the revs that MoveArrow read last, without asking the car again.
        currentRPM = targetRPM;
        PlaceArrow();
    }

    /// <summary>Stops the dial and shows on it that the player was too fast.</summary>
    public void TutorialShiftedTooFast()
    {
        Enabled = false;
        bands.ShowTooFast();
    }

    public void TutorialNoticeEnded() => Enabled = true;

    protected override void OnCreated()
    {
        // Remembered before any shift moves the display.
        initialGearDisplayPos = gearDisplay.Transform.LocalPosition;
        currentArrowSpeed = arrowSpeed;
        wheelspinGlow.SetActive(false);
        bands = new ShiftBands(shiftBar, maxRPM);
        bands.Clear();
        // Two bands: a faint white one from 0 and a clear one after it. PlaceArrow moves the start
        // of the second, so the white one ends at the needle.
        revBar.Set([new(0, Color.White.WithAlpha(0.24f)), new(0, Color.Clear)]);
        PlaceArrow();
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (car == null)
        {
            return;
        }
        MoveArrow();
        ShowSpeed();
        bands.RefreshShiftBarColors();
        // The car leaves the result of a shift here. It is cleared after use, or the text and the
        // lights would start again in each frame.
        if (car.shiftToDisplay is { } quality)
        {
            ShowShiftText(quality);
            AnimForShift(quality);
            car.shiftToDisplay = null;
        }
        ShowWheelspin(car.HasWheelspin);
    }

    /// <summary>The needle falls back slowly, and the prompts point at the new green zone.</summary>
    private void GearChanged()
    {
        if (car == null)
        {
            return;
        }
        currentArrowSpeed = arrowSpeed * SlowNeedle;
        // In the top gear the pivot keeps its last angle, as there is no further zone to point at.
        if (car.GearNum != car.MaxGear)
        {
            // A zone from 6000 to 6600 has its middle at 6300, which is 0.7 of a scale of 9000.
            var middle = (car.CurrentGear.perfectRPM.ToFloat() + car.CurrentGear.perfectMaxRPM.ToFloat()) / 2;
            perfectPointPivot.LocalEulerAngles = new Vector3(0, 0, arrowMinAngle + (angleSpread * middle / maxRPM));
        }
    }

    private void ShowShiftText(Car.ShiftType quality)
    {
        switch (quality)
        {
            case Car.ShiftType.VeryEarly or Car.ShiftType.Early:
                shiftDisplay.PlayEarly();
                break;
            // The guard decides: without the minigame, a good shift goes on to the next case and
            // is praised as perfect.
            case Car.ShiftType.Good when ShiftBands.IsMinigame:
                shiftDisplay.PlayGood();
                break;
            case Car.ShiftType.Good or Car.ShiftType.Perfect:
                shiftDisplay.PlayPerfect();
                break;
            case Car.ShiftType.Late:
                shiftDisplay.PlayLate();
                break;
            default:
                shiftDisplay.PlayBad();
                break;
        }
    }

    /// <summary>Lights the dial in the colour of the shift; a perfect one can be felt.</summary>
    private void AnimForShift(Car.ShiftType quality)
    {
        bands.Light(quality);
        // Stopped first, so that an unfinished fade does not darken the trail that is now white
        // again.
        arrowTrailTween?.Kill();
        arrowTrail.Color = Color.White;
        arrowTrailTween = arrowTrail.FadeTo(0, TrailTime);
        if (quality == Car.ShiftType.Perfect)
        {
            perfectBurst.Color = ShiftBands.ColorOf(quality);
            perfectBurst.Transform.LocalScale = Vector3.One;
            perfectBurst.Transform.ScaleTo(1.5f, BurstTime).With(Ease.OutCubic);
            perfectBurst.FadeTo(0, BurstTime);
        }
    }

    private void MoveArrow()
    {
        var time = GameEngine.Time.FrameTime;
        targetRPM = car!.RPM;
        currentRPM = useArrowSpeed ? Approach(currentRPM, targetRPM, time * currentArrowSpeed) : targetRPM;
        // The needle's speed itself eases back to normal. After a shift it is 12 * 0.25 = 3, and a
        // frame of 1/60 second brings it to 3 + 9 / 30 = 3.3.
        currentArrowSpeed = Approach(currentArrowSpeed, arrowSpeed, time * NeedleRecovery);
        PlaceArrow();
    }

    /// <summary>
    /// The clamp keeps a long frame from overshooting: 0.1 seconds at speed 12 gives 1.2, which
    /// counts as 1 and lands on the target.
    /// </summary>
    private static float Approach(float from, float to, float part) => from + ((to - from) * Math.Clamp(part, 0, 1));

    private void PlaceArrow()
    {
        var progress = currentRPM / maxRPM;
        arrow.LocalEulerAngles = new Vector3(0, 0, arrowMinAngle + (progress * angleSpread));
        revBar.SetColorStart(1, progress, refresh: true);
    }

    /// <summary>
    /// Shows N without a car and for gear 0 or below.
    /// </summary>
    private void ShowGear() => gearDisplay.Text = car is { GearNum: > 0 } ? $"{car.GearNum}" : "N";

    private void ShowSpeed()
    {
        var speed = car!.DisplaySpeed;
        // Each place shows the last digit of its quotient: 87 gives 0, 8 and 7, with the leading 0
        // dimmed. The units stay bright, so a standing car shows a clear 0. The speed must not be
        // negative, as the digit is an index.
        Show(0, speed / 100, isLeading: speed < 100);
        Show(1, speed / 10, isLeading: speed < 10);
        Show(2, speed, isLeading: false);

        void Show(int place, int number, bool isLeading)
        {
            speedDisplays[place].Text = Digits[number % 10];
            speedDisplays[place].Color = Palette.Headlight.WithAlpha(isLeading ? 0.25f : 1);
        }
    }

    private void ShowWheelspin(bool isSpinning)
    {
        // Acts only on a change; OnFrame calls this each time, and the blinking must be started
        // just once.
        if (wheelspinGlowEnabled == isSpinning)
        {
            return;
        }
        wheelspinGlowEnabled = isSpinning;
        if (isSpinning)
        {
            InvokeRepeating(BlinkWheelspinGlow, 0.001f, BlinkTime);
        }
        else
        {
            CancelInvoke(BlinkWheelspinGlow);
            // The blinking may have stopped while the glow was on.
            wheelspinGlow.SetActive(false);
        }
    }

    private void BlinkWheelspinGlow() => wheelspinGlow.SetActive(!wheelspinGlow.IsActive);
}
