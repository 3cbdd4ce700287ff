/*
 * Shows one card in the streak's row of rewards. Create builds the widgets once and ties the claim
 * button to the display that owns the row; after that the card is reused, with Set giving it a
 * step and a reward and SetClaimable choosing between amount and button. The two Animate methods
 * change only the look between refreshes, and the next Set puts the signs back in order. A claim
 * goes back to the display with the stored step, since the card pays nothing itself.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The reward of one step of the streak: won, next, or still locked.</summary>
public sealed class VersusRewardItem : Component
{
    public const float Width = 132;
    public const float Height = 118;

    private const float PictureSize = 54;

    private static readonly Func<float, Sprite> Back = Art.Surface("streak reward", 10, Color.Hex("26313DF5"), Color.Hex("141B23F5"), 0.2f);

    /// <summary>
    /// Zero-based index from the latest Set; a card may be given another step's data, so the claim
    /// must use this value.
    /// </summary>
    private int step;

    public required VersusStreakDisplay control { get; init; }

    public required Picture checkmark { get; init; }

    public required Picture padlock { get; init; }

    public required Picture pic { get; init; }

    public required LootboxDisplay lootboxPic { get; init; }

    public required Label rewardDisplay { get; init; }

    public required ButtonElement button { get; init; }

    public static VersusRewardItem Create(VersusStreakDisplay control, Transform parent, Roller roller)
    {
        // Both lie in the same spot, and Set keeps exactly one of them active.
        var (picture, box) = (Ui.Picture(null, PictureSize, PictureSize), LootboxDisplay.Create(PictureSize));
        var amount = Ui.Text("", TextStyles.Text.Sized(24));
        var tick = Ui.Icon("check", 30, Palette.Fine).At(Anchor.UpperRight, -6, -6);
        var lockSign = Ui.Icon("lock", 26, Palette.Steel).At(Anchor.UpperRight, -8, -8);
        // Shares the bottom of the card with the amount, which is why SetClaimable never shows
        // both.
        var claim = Ui.Button(ButtonColor.Green, "").Saying("ui_claim").Sized(Width - 16, 36).At(Anchor.Bottom, 0, 6);
        claim.Words.Style = claim.Words.Style.Sized(22);
        var card = Ui.Over(
            Ui.Surface(Back),
            Ui.Over(picture, box).At(Anchor.Top, 0, -10),
            amount.At(Anchor.Bottom, 0, 12),
            tick,
            lockSign,
            claim).Sized(Width, Height);
        card.Object.AddComponent<ScreenLayout>();
        card.Transform.SetParent(parent);
        var item = card.Object.AddComponent(new VersusRewardItem
        {
            control = control,
            checkmark = tick,
            padlock = lockSign,
            pic = picture,
            lootboxPic = box,
            rewardDisplay = amount,
            button = claim,
        });
        // Hands the button the roller that carries the card; the button must have a MenuButton
        // component, or this line throws.
        claim.Calls(item.ClaimAction).Object.GetComponent<MenuButton>()!.roller = roller;
        return item;
    }

    /// <summary>
    /// Leaves the claim button as it was, so a caller has to follow with SetClaimable.
    /// </summary>
    public void Set(int step, bool finished, bool locked, VersusStreakReward reward)
    {
        this.step = step;
        Show(checkmark, finished);
        Show(padlock, locked);
        var prize = reward.ToPrize();
        // Null for any other prize and also for no prize at all; both cases then use the plain
        // picture.
        var lootbox = prize as LootboxPrize;
        lootboxPic.Object.SetActive(lootbox != null);
        pic.Object.SetActive(lootbox == null);
        if (lootbox != null)
        {
            lootboxPic.Set(lootbox.Lootbox);
        }
        (pic.Sprite, pic.Color) = PrizeSign.Of(prize);
        // Money shows its amount, a missing prize a question mark, and anything else, such as a
        // lootbox, counts as one piece.
        rewardDisplay.Text = prize is MoneyPrize ? PrizeText.Of(prize) : prize == null ? "?" : "1";
    }

    public void SetClaimable(bool isClaimable)
    {
        button.Object.SetActive(isClaimable);
        rewardDisplay.Object.SetActive(!isClaimable);
    }

    public void SetActive(bool active) => Object.SetActive(active);

    public void AnimateShowCheckmark(float duration)
    {
        // Show activates the sign at full opacity, so the alpha must be set to zero after it for
        // the fade to start from nothing.
        Show(checkmark, true);
        checkmark.Color = checkmark.Color.WithAlpha(0);
        checkmark.FadeTo(1, duration);
    }

    /// <summary>
    /// Ends invisible but still active; Show restores the alpha, so a card that is locked again has
    /// a visible padlock.
    /// </summary>
    public void AnimateHidePadlock(float duration) => padlock.FadeTo(0, duration);

    public void ClaimAction() => control.ClaimItem(step);

    private static void Show(Picture sign, bool isShown)
    {
        sign.Object.SetActive(isShown);
        // Undoes what a fade left behind, as a padlock faded to zero would otherwise stay unseen
        // when shown again.
        sign.Color = sign.Color.WithAlpha(1);
    }
}
