using System.Globalization;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One racer's part of the results: the time above all, whose it is, and what it was made of.</summary>
public sealed class ResultsRacerInfo : Component
{
    /// <summary>As high as the largest time.</summary>
    private const float RiseWay = 140;

    private const float RiseTime = 0.5f;
    private const float CountTime = 0.75f;
    private const float PlateDelay = 0.5f;
    private const float PlateTime = 0.25f;
    private const float ShineTime = 0.5f;

    /// <summary>Milliseconds from which on a time has two digits before its point.</summary>
    private const int TwoDigits = 10_000;

    private const string NoTime = "--.---";

    public required RacerInfoBadge infoBadge { get; init; }

    public required Label totalTimeDisplay { get; init; }

    /// <summary>By how much the race was lost.</summary>
    public required Label gapDisplay { get; init; }

    /// <summary>The figures below the time, for who shows them.</summary>
    public ResultsFigures? figures { get; init; }

    public required Element newBest { get; init; }

    public required Pile winnerPlate { get; init; }

    public required Element loserPlate { get; init; }

    /// <summary>The line out of which time and figures come, in opposite directions.</summary>
    public required Surface divider { get; init; }

    public required Element timeGroup { get; init; }

    public required Element statsGroup { get; init; }

    private int totalTime;
    private Element? resultGroup;

    public void SetActive(bool active) => Object.SetActive(active);

    public void SetNewBest(bool isBest) => newBest.Object.SetActive(isBest);

    public void SetRacer(string playerName, string carName, int rating, int tier) => infoBadge.Set(playerName, carName, rating, tier);

    public void SetPolice() => infoBadge.SetForPolice();

    public void SetCriminal(int index) => infoBadge.SetForCriminal(index);

    public void SetMultiplayerAvatar(Sprite? picture) => infoBadge.SetForMultiplayer(picture);

    public void SetBoss(string pictureId) => infoBadge.SetForBoss(MenuSprites.GetBigCharacterSprite(pictureId));

    /// <param name="gap">Milliseconds behind the other racer; who was faster shows none.</param>
    public void SetRaceResult(bool hasWon, Race.Result result, int gap)
    {
        totalTime = result.timeMillis;
        totalTimeDisplay.Text = FormatHelper.FormatTimeMillis(totalTime, leadingZero: false);
        gapDisplay.Object.SetActive(gap is > 0 and < Race.NoTimeDifference);
        gapDisplay.Text = $"+{FormatHelper.FormatTimeMillis(Math.Max(0, gap), leadingZero: false)} s";
        if (figures != null)
        {
            figures.finishSpeedDisplay.Text = result.finishSpeed.ToString("f2", CultureInfo.InvariantCulture);
            figures.timeTo60Display.Text = Describe(result.timeTo60Millis);
            figures.timeTo100Display.Text = Describe(result.timeTo100Millis);
        }
        winnerPlate.Object.SetActive(hasWon);
        loserPlate.Object.SetActive(!hasWon);
        resultGroup = hasWon ? winnerPlate : loserPlate;
    }

    /// <summary>Brings the panel in: the time rises and counts, then the plate falls into its place.</summary>
    public void StartAnimation(float delay)
    {
        Reveal(timeGroup, -RiseWay, delay);
        Reveal(statsGroup, RiseWay, delay);
        LimitToOwnSide();
        infoBadge.PrepareForAnimation();
        SetDividerAlpha(0);
        Tweens.Run(0, 1, 0.2f, SetDividerAlpha).After(delay).OwnedBy(this);
        SetTime(0);
        Tweens.Run(0, totalTime, CountTime, time => SetTime((int)time)).After(delay).OwnedBy(this).OnComplete(CloseRanks);
        totalTimeDisplay.Transform.PunchScale(new Vector3(0.25f), 0.5f, swings: 0, elasticity: 2).After(delay + 0.1f + RiseTime);
        DropPlate(delay + PlateDelay);
        infoBadge.StartAnimation(delay);
    }

    private static string Describe(int? time) => time is { } millis ? $"{FormatHelper.FormatTimeMillis(millis, leadingZero: false)} s" : NoTime;

    private void SetTime(int time) => totalTimeDisplay.Text = FormatHelper.FormatTimeMillis(time, leadingZero: totalTime >= TwoDigits);

    /// <summary>Digits that no longer run need no room of one width.</summary>
    private void CloseRanks() => totalTimeDisplay.Style = totalTimeDisplay.Style with { TabularDigits = false };

    private void SetDividerAlpha(float alpha) => divider.Color = divider.Color.WithAlpha(alpha);

    private void Reveal(Element part, float way, float delay)
    {
        part.Slide = new(0, way);
        Tweens.Run(way, 0, RiseTime, height => part.Slide = new(0, height)).After(delay + 0.1f).OwnedBy(this).OnComplete(() => Uncover(part));
    }

    /// <summary>Hides the time below the line and the figures above it.</summary>
    private void LimitToOwnSide()
    {
        var line = divider.Transform.Position.Y;
        Limit(timeGroup, new Vector4(line, 0, 0, 0));
        Limit(statsGroup, new Vector4(line, -2 * ScreenLayout.HalfHeight, 1, 0));
    }

    private static void Uncover(Element part) => Limit(part, new Vector4(float.NegativeInfinity, 0, 0, 0));

    private static void Limit(Element part, Vector4 heights)
    {
        foreach (var renderer in part.Object.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            renderer.PropertyBlock.Set("_CutoffY", heights);
        }
    }

    private void DropPlate(float delay)
    {
        var plate = resultGroup!;
        plate.Transform.LocalScale = new Vector3(2);
        SetResultAlpha(0);
        plate.Transform.ScaleTo(1, PlateTime).After(delay);
        Tweens.Run(0, 1, PlateTime, SetResultAlpha).After(delay).OwnedBy(this);
        gapDisplay.Color = gapDisplay.Color.WithAlpha(0);
        gapDisplay.FadeTo(1, PlateTime).After(delay);
        var surface = winnerPlate.Object.GetComponentInChildren<Surface>(includeInactive: true)!.Renderer;
        surface.Material.Set("_Progress", -0.5f);
        surface.MaterialNumberTo("_Progress", 1.5f, ShineTime).After(delay + PlateTime).With(Ease.Linear);
    }

    private void SetResultAlpha(float alpha) => resultGroup!.Fade(alpha);
}

/// <summary>What a time was made of.</summary>
public sealed record ResultsFigures(Label finishSpeedDisplay, Label timeTo60Display, Label timeTo100Display);
