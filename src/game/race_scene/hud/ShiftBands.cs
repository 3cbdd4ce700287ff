using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The coloured bands of the dial: where a shift would be early, perfect or late in this gear, and how the last one was.</summary>
/// <param name="maxRPM">Revolutions at full scale.</param>
internal sealed class ShiftBands(CircularColoredBar shiftBar, float maxRPM)
{
    private const int BandCount = 7;
    private const int PerfectBand = 1;
    private const float FlashTime = 2;

    /// <summary>For an early shift, a perfect one and a late one.</summary>
    private static readonly Color[] activeColors = [Palette.Shift(1), Palette.Shift(3), Palette.Shift(4)];

    private static readonly Color[] inactiveColors = [.. activeColors.Select(color => color.WithAlpha(0.4f))];

    private static readonly Color goodColor = Palette.Shift(2);
    private static readonly Color badColor = Palette.Shift(5);

    /// <summary>Between these the green zone pulses.</summary>
    private static readonly Color perfectColorFrom = Palette.Shift(3).WithAlpha(0.7f);

    private static readonly Color perfectColorTo = Palette.Shift(3);

    private Car? car;
    private float shiftOffset;
    private Color currentPerfectColor;
    private Color currentNonPerfectColor;
    private Tween? colorTween;

    /// <summary>The gear that the bands are for.</summary>
    public int shiftBarGear { get; private set; } = -1;

    /// <summary>The lucky race has wider zones, and more of them.</summary>
    public static bool IsMinigame => Race.current?.RaceVariant == RaceVariant.Minigame;

    private bool IsTopGear => car!.GearNum == car.MaxGear;

    public static Color ColorOf(Car.ShiftType quality) => quality switch
    {
        Car.ShiftType.Perfect => activeColors[1],
        Car.ShiftType.Late => activeColors[2],
        _ => activeColors[0],
    };

    public void Clear() => shiftBar.Set(new CircularColoredBar.ColorData[BandCount]);

    public void SetCar(Car? next, int tier)
    {
        car = next;
        shiftOffset = GameVars.shiftOffsets[Math.Clamp(tier, 1, GameVars.shiftOffsets.Length) - 1];
        RefreshShiftBar();
    }

    /// <summary>Puts the bands where they belong in the car's gear.</summary>
    public void RefreshShiftBar()
    {
        if (car == null)
        {
            return;
        }
        shiftBarGear = car.GearNum;
        if (IsTopGear)
        {
            shiftBar.HideAllColors();
            return;
        }
        var (low, high) = (car.CurrentGear.perfectRPM.ToFloat(), car.CurrentGear.perfectMaxRPM.ToFloat());
        if (IsMinigame)
        {
            var (good, bad) = (MinigameController.GoodShiftDistance, MinigameController.BadShiftDistance);
            SetStarts(0, GetPart(low, -good - bad), GetPart(low, -good), GetPart(low), GetPart(high), GetPart(high, good), GetPart(high, good + bad));
        }
        else
        {
            shiftBar.HideAllColorsAfter(3);
            SetStarts(0, GetPart(low), GetPart(high));
        }
    }

    /// <summary>Lets the green zone pulse, and shine while the needle is in it.</summary>
    public void RefreshShiftBarColors()
    {
        var pulse = (MathF.Sin((float)GameEngine.Time.Now * 5) * 0.5f) + 0.5f;
        var isPerfect = !IsTopGear && car!.CurrentPotentialShiftType == Car.ShiftType.Perfect;
        var perfectColor = isPerfect ? activeColors[1] : currentPerfectColor;
        currentPerfectColor = Color.Lerp(perfectColorFrom, perfectColorTo, pulse);
        if (IsMinigame)
        {
            SetColors(currentNonPerfectColor, badColor, goodColor, perfectColor, goodColor, badColor, currentNonPerfectColor);
        }
        else
        {
            SetColors(currentNonPerfectColor, perfectColor, currentNonPerfectColor);
        }
    }

    /// <summary>Lights the whole dial in the colour of a shift.</summary>
    public void Light(Car.ShiftType quality)
    {
        colorTween?.Kill();
        currentNonPerfectColor = ColorOf(quality);
        colorTween = Tweens.To(() => currentNonPerfectColor, color => currentNonPerfectColor = color, Color.Clear, FlashTime).With(Ease.OutExpo).OwnedBy(shiftBar);
    }

    public void ShowTooFast()
    {
        shiftBar.SetColor(0, inactiveColors[0], refresh: false);
        shiftBar.SetColor(PerfectBand, activeColors[1], refresh: false);
        shiftBar.SetColor(2, inactiveColors[2], refresh: true);
    }

    /// <summary>The place of revolutions on the dial, from 0 to 1; drawn a little earlier than they come.</summary>
    private float GetPart(float rpm, float way = 0) => Math.Clamp((rpm / maxRPM) + way + shiftOffset, 0, 1);

    private void SetStarts(params ReadOnlySpan<float> starts)
    {
        for (var i = 0; i < starts.Length; i++)
        {
            shiftBar.SetColorStart(i, starts[i], refresh: i == starts.Length - 1);
        }
    }

    private void SetColors(params ReadOnlySpan<Color> colors)
    {
        for (var i = 0; i < colors.Length; i++)
        {
            shiftBar.SetColor(i, colors[i], refresh: i == colors.Length - 1);
        }
    }
}
