/*
 * Fills and redraws one card in the row of daily races. SetDaily writes what stays the same for a
 * day and then calls Refresh, which derives whatever depends on the state, so later changes of
 * state need only Refresh. SetAnimatedBusted takes the card back to its uncaught look and lets
 * Anim lead it step by step to the caught one. SetDaily has to come first, since it keeps the
 * material that SetPicGrayscale puts back.
 */
using System.Globalization;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One day of the chain of daily races: who is wanted, for how much, and how it went.</summary>
public sealed class DailyListItem : Component
{
    public const string DailyPrefabPath = "Prefabs/DailyListItem";

    private const float BustedDelay = 0.5f;

    private static readonly Color NotDue = new(0.255f, 0.255f, 0.255f);
    private static readonly Color Caught = Color.White.WithAlpha(0.313f);

    private Material? charPicBaseMaterial;
    /// <summary>
    /// The stamp's scale at rest, read once before the tween. Anim multiplies this fixed value;
    /// multiplying the current scale at each step would make the stamp grow on and on.
    /// </summary>
    private Vector3 bustedInitialScale;

    public required Pile card { get; init; }

    /// <summary>The card as an element of the list.</summary>
    public required ButtonListItem element { get; init; }

    public required LocalizedLabel nameDisplay { get; init; }

    public required Picture rewardIcon { get; init; }

    public required Label rewardAmountDisplay { get; init; }

    public required SceneObject fuelGroup { get; init; }

    public required Label fuelDisplay { get; init; }

    /// <summary>How the day ended.</summary>
    public required Picture completionPic { get; init; }

    /// <summary>The foot of the card; the race button takes its place on the day to race.</summary>
    public required SceneObject completionSlot { get; init; }

    public required Picture charPic { get; init; }

    /// <summary>The stamp on who was caught.</summary>
    public required Picture bustedPic { get; init; }

    public static DailyListItem CreateDaily() => CreationHelper.Spawn<DailyListItem>(DailyPrefabPath, Vector3.Zero)!;

    public void SetDaily(DailyRaceData race, DailyState state)
    {
        var day = race.day.ToString(CultureInfo.InvariantCulture);
        nameDisplay.RefreshParams(day);
        (element.type, element.itemId) = (ButtonListItem.Type.Daily, day);
        // Only one currency is shown. A reward with Cash 500 shows 500 in cash, whatever premium
        // amount it may also hold; with Cash 0 the premium amount is shown.
        var currency = race.winReward.Cash > 0 ? CurrencyType.Cash : CurrencyType.Premium;
        rewardIcon.Sprite = ArtFiles.Icon(currency.Icon());
        rewardIcon.Color = rewardAmountDisplay.Color = currency.Color();
        rewardAmountDisplay.Text = FormatHelper.FormatAmount(race.winReward.GetCurrency(currency));
        charPic.Sprite = MenuSprites.Instance.dailyCharacters[race.criminalPicIndex];
        // Read after the sprite is set and before Refresh, which for a completed day goes on to
        // change the gray factor through Renderer.Material.
        charPicBaseMaterial = charPic.Renderer.SharedMaterial;
        Refresh(race, state);
    }

    public void Refresh(DailyRaceData race, DailyState state)
    {
        fuelDisplay.Text = $"{FuelTank.GetCost(race)}";
        var (mark, color) = state switch
        {
            DailyState.ActiveFailed => (MenuSprites.Instance.crossSprite, Palette.Stop),
            DailyState.Completed => (MenuSprites.Instance.checkSprite, Color.White),
            DailyState.Failed => (MenuSprites.Instance.crossSprite, Color.White),
            _ => (null, Color.White),
        };
        (completionPic.Sprite, completionPic.Color) = (mark, color);
        charPic.Color = state switch { DailyState.Inactive => NotDue, DailyState.Completed => Caught, _ => Color.White };
        SetPicGrayscale(state == DailyState.Completed ? 1 : 0);
        bustedPic.Object.SetActive(state == DailyState.Completed);
        // The foot gives way on the two states in which the day can be raced.
        // DailyPane.RefreshStatus sets it once more for the card that carries the button, so it
        // has to run after this.
        completionSlot.SetActive(state is not (DailyState.Active or DailyState.ActiveFailed));
        fuelGroup.SetActive(state != DailyState.Completed);
    }

    /// <summary>Lets the stamp fall on who has just been caught.</summary>
    public void SetAnimatedBusted()
    {
        // Undoes the color, gray and fuel that Refresh has set for a completed day, so the card
        // must have been refreshed before. The stamp must be at rest here, as its present scale
        // becomes the one it lands on.
        completionPic.Sprite = MenuSprites.Instance.checkSprite;
        charPic.Color = Color.White;
        SetPicGrayscale(0);
        completionSlot.SetActive(false);
        fuelGroup.SetActive(true);
        bustedPic.Object.SetActive(true);
        bustedInitialScale = bustedPic.Transform.LocalScale;
        // Sets the first step at once; otherwise the stamp would stand there in full during the
        // delay before the tween starts.
        Anim(0);
        Tweens.Run(0, 1, 1, Anim).After(BustedDelay).OwnedBy(this).OnComplete(() => completionSlot.SetActive(true));
    }

    /// <summary>
    /// Runs from 0 to 1. At 0 the stamp is invisible and twice its size, at 0.5 half visible at 1.5
    /// times, at 1 opaque at its own size, while the picture turns gray at the same pace.
    /// </summary>
    private void Anim(float progress)
    {
        bustedPic.Color = bustedPic.Color.WithAlpha(progress);
        SetPicGrayscale(progress);
        bustedPic.Transform.LocalScale = bustedInitialScale * (2 - progress);
    }

    private void SetPicGrayscale(float gray)
    {
        // Zero puts the kept material back instead of writing a factor of 0. The exact comparison
        // holds because the callers pass a plain 0 for "no gray".
        if (gray == 0)
        {
            charPic.Renderer.SharedMaterial = charPicBaseMaterial!;
        }
        else
        {
            charPic.Renderer.Material.Set("_GrayscaleFactor", gray);
        }
    }
}
