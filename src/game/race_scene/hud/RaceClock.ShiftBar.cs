/*
 * Lays coloured bands on the dial for the current gear and colours them. RefreshShiftBar sets
 * where the bands start, and RefreshShiftBarColors gives them their colours, with a pulse on the
 * green one. AnimForShift does not touch the bar: it sets currentNonPerfectColor and lets it fade,
 * and the next colouring picks that up. Starts and colours go by index, so both methods must use
 * the same layout: seven bands in the minigame, three otherwise.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

// The coloured bands of the dial.
public sealed partial class RaceClock
{
    /// <summary>
    /// The index of the green band in the layout of three.
    /// </summary>
    private const int PerfectBand = 1;
    private const float FlashTime = 2;
    private const float TrailTime = 1;
    private const float BurstTime = 0.45f;

    /// <summary>
    /// A part of full scale, not revolutions; GetPart adds it to the starts it works out.
    /// </summary>
    private float shiftOffset;
    /// <summary>
    /// The gear that the bands were last laid out for; -1 before the first time.
    /// </summary>
    private int shiftBarGear = -1;
    private Color currentPerfectColor;
    private Color currentNonPerfectColor;
    private Tween? colorTween;

    /// <summary>A ring that starts at 0 and ends at full scale, in seven bands.</summary>
    public required CircularColoredBar shiftBar { get; init; }

    /// <summary>A ring of light that a perfect shift sends out.</summary>
    public required SpriteRenderer perfectBurst { get; init; }

    /// <summary>For an early shift, a perfect one and a late one.</summary>
    public Color[] activeColors { get; init; } = [Palette.Shift(1), Palette.Shift(3), Palette.Shift(4)];

    public Color[] inactiveColors { get; init; } =
        [Palette.Shift(1).WithAlpha(0.4f), Palette.Shift(3).WithAlpha(0.4f), Palette.Shift(4).WithAlpha(0.4f)];

    public Color goodColor { get; init; } = Palette.Shift(2);

    public Color badColor { get; init; } = Palette.Shift(5);

    /// <summary>Between these the green zone pulses.</summary>
    public Color perfectColorFrom { get; init; } = Palette.Shift(3).WithAlpha(0.7f);

    public Color perfectColorTo { get; init; } = Palette.Shift(3);

    private static bool IsMinigame => Race.current?.RaceVariant == RaceVariant.Minigame;

    /// <summary>
    /// Needs a car. In the top gear there is nothing left to shift to, so no bands are shown.
    /// </summary>
    private bool IsTopGear => car!.GearNum == car.MaxGear;

    /// <summary>Stops the dial and shows on it that the player was too fast.</summary>
    public void TutorialShiftedTooFast()
    {
        // Disabled first, so that the frozen picture keeps the colours set next. Only the green
        // band is bright, and the last call alone refreshes the bar.
        Enabled = false;
        shiftBar.SetColor(0, inactiveColors[0], refresh: false);
        shiftBar.SetColor(PerfectBand, activeColors[1], refresh: false);
        shiftBar.SetColor(2, inactiveColors[2], refresh: true);
    }

    public void TutorialNoticeEnded() => Enabled = true;

    /// <summary>
    /// Tiers count from 1 and the array from 0. Tier 0 gets the first entry, and a tier beyond the
    /// end gets the last.
    /// </summary>
    private static float GetShiftOffset(int tier) => GameVars.shiftOffsets[Math.Clamp(tier, 1, GameVars.shiftOffsets.Length) - 1];

    private void RefreshShiftBar()
    {
        if (car == null)
        {
            return;
        }
        // Noted before the top gear returns, so that gear counts as laid out too.
        shiftBarGear = car.GearNum;
        currentArrowSpeed = arrowSpeed * SlowNeedle;
        if (IsTopGear)
        {
            shiftBar.HideAllColors();
            return;
        }
        var gear = car.CurrentGear;
        var (low, high) = (gear.perfectRPM.ToFloat(), gear.perfectMaxRPM.ToFloat());
        if (IsMinigame)
        {
            var (good, bad) = (MinigameController.GoodShiftDistance, MinigameController.BadShiftDistance);
            // The distances are parts of full scale. With 7200 to 7500 of 9000, no offset, good
            // 0.03 and bad 0.05, the bands start at 0, 0.72, 0.77, 0.8, 0.833, 0.863 and 0.913.
            SetStarts(0, GetPart(low, -good - bad), GetPart(low, -good), GetPart(low), GetPart(high), GetPart(high, good), GetPart(high, good + bad));
        }
        else
        {
            // The minigame's layout has more bands than the three set here.
            shiftBar.HideAllColorsAfter(3);
            SetStarts(0, GetPart(low), GetPart(high));
        }
        // Points at the middle of the green zone. With needle angles from 212 to -32 and a zone of
        // 7200 to 7500, that is 212 - 244 * 7350 / 9000, about 12.7 degrees.
        perfectPointPivot.LocalEulerAngles = new Vector3(0, 0, arrowMinAngle + (angleSpread * (low + high) / 2 / maxRPM));
    }

    /// <summary>The place of revolutions on the dial, from 0 to 1; drawn a little earlier than they come.</summary>
    private float GetPart(float rpm, float way = 0) => Math.Clamp((rpm / maxRPM) + way + shiftOffset, 0, 1);

    private void SetStarts(params ReadOnlySpan<float> starts)
    {
        for (var i = 0; i < starts.Length; i++)
        {
            // Refreshes only with the last start, so the bar is not redrawn with half of the new
            // layout.
            shiftBar.SetColorStart(i, starts[i], refresh: i == starts.Length - 1);
        }
    }

    private void RefreshShiftBarColors()
    {
        // Brings the sine from -1..1 to 0..1; one pulse takes 2π / 5, about 1.26 seconds.
        var pulse = (MathF.Sin((float)GameEngine.Time.Now * 5) * 0.5f) + 0.5f;
        // While a shift would be perfect right now, the green band stops pulsing and shows its
        // full colour.
        var isPerfect = !IsTopGear && car!.CurrentPotentialShiftType == Car.ShiftType.Perfect;
        var perfectColor = isPerfect ? activeColors[1] : currentPerfectColor;
        currentPerfectColor = Color.Lerp(perfectColorFrom, perfectColorTo, pulse);
        if (IsMinigame)
        {
            // Mirrored around the green band at index 3, in the order of the seven starts.
            SetColors(currentNonPerfectColor, badColor, goodColor, perfectColor, goodColor, badColor, currentNonPerfectColor);
        }
        else
        {
            SetColors(currentNonPerfectColor, perfectColor, currentNonPerfectColor);
        }
    }

    private void SetColors(params ReadOnlySpan<Color> colors)
    {
        for (var i = 0; i < colors.Length; i++)
        {
            shiftBar.SetColor(i, colors[i], refresh: i == colors.Length - 1);
        }
    }

    private void ShowShiftText(Car.ShiftType quality)
    {
        switch (quality)
        {
            case Car.ShiftType.VeryEarly or Car.ShiftType.Early:
                shiftDisplay.PlayEarly();
                break;
            // Has to stand before the next case. Outside the minigame there is no band for a good
            // shift, so it counts as perfect there.
            case Car.ShiftType.Good when IsMinigame:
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

    /// <summary>Lights the whole dial in the colour of the shift; a perfect one can be felt.</summary>
    private void AnimForShift(Car.ShiftType quality)
    {
        // An older fade would go on writing the same field and pull the new colour away.
        colorTween?.Kill();
        currentNonPerfectColor = quality switch
        {
            Car.ShiftType.Perfect => activeColors[1],
            Car.ShiftType.Late => activeColors[2],
            _ => activeColors[0],
        };
        // Fades the field, not the bar, to clear within two seconds.
        colorTween = Tweens.To(() => currentNonPerfectColor, color => currentNonPerfectColor = color, Color.Clear, FlashTime).OwnedBy(this);
        arrowTrailTween?.Kill();
        arrowTrail.Color = Color.White;
        arrowTrailTween = arrowTrail.FadeTo(0, TrailTime);
        if (quality == Car.ShiftType.Perfect)
        {
            // The last burst ended at opacity 0 and 1.5 times the size, so both are set back
            // before the new one starts.
            perfectBurst.Color = activeColors[1];
            perfectBurst.Transform.LocalScale = Vector3.One;
            perfectBurst.Transform.ScaleTo(1.5f, BurstTime).With(Ease.OutCubic);
            perfectBurst.FadeTo(0, BurstTime);
        }
    }
}
