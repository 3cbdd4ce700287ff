/*
 * Shows one login reward as a picture with words below and a checkmark in the corner, both in the
 * month's grid and at large for today. Create builds an empty tile, and Set fills it as often as
 * the reward or its state changes. SetAlpha comes after Set, because it fades the picture and the
 * text color that Set has put there.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The tile of one login reward.</summary>
public sealed class DailyRewardDisplay : RewardTile
{
    private const float GlowTime = 1.6f;

    private readonly float pictureSize;
    private Element? rewardPic;
    /// <summary>
    /// The color at full strength. SetAlpha starts from it each time, so fading twice does not make
    /// the words fainter still.
    /// </summary>
    private Color textColor;

    private DailyRewardDisplay(float pictureSize) => this.pictureSize = pictureSize;

    public required Label rewardText { get; init; }

    public required Pile picSlot { get; init; }

    public required Picture checkmark { get; init; }

    public static DailyRewardDisplay Create(Length width, Length height, float pictureSize, TextStyle style)
    {
        var words = Ui.Text("", style.Centered() with { Fit = TextFit.Wrap }).Wide(Length.Fill);
        var slot = Ui.Over().Sized(Length.Fill, Length.Fill);
        // The mark grows with the picture: a picture of 58 gets 32.7, one of 200 gets 54.
        var check = Ui.Icon("check", 24 + (pictureSize * 0.15f), Palette.Fine).At(UI.Anchor.UpperRight).Hidden();
        var tile = new SceneObject("reward").AddComponent(new DailyRewardDisplay(pictureSize)
        {
            rewardText = words,
            picSlot = slot,
            checkmark = check,
            Width = width,
            Height = height,
        });
        tile.Fill(Ui.Column(0, Ui.Over(slot, check).Sized(Length.Fill, Length.Fill), words).Padded(new Insets(6, 6, 6, 8)).Sized(Length.Fill, Length.Fill));
        return tile;
    }

    public void Set(DailyReward reward, bool claimed)
    {
        // Set runs again at each refresh, so the old picture has to go or they would pile up in
        // the slot. On the first call there is none.
        rewardPic?.Object.Destroy();
        var prize = reward.ToPrize();
        rewardPic = PrizePicture.Of(prize, pictureSize);
        picSlot.Add(rewardPic);
        rewardText.Text = PrizeText.Of(prize);
        // Money takes the color of its currency, any other prize the common one.
        textColor = prize is MoneyPrize money ? money.Currency.Color() : Palette.Headlight;
        rewardText.Color = textColor;
        checkmark.Object.SetActive(claimed);
    }

    /// <summary>Lets the tile stand back while its day is not near.</summary>
    public void SetAlpha(float alpha)
    {
        bg.Color = Color.White.WithAlpha(alpha);
        rewardText.Color = textColor.WithAlpha(alpha);
        picSlot.Fade(alpha);
    }

    /// <summary>
    /// Brightens from 0.4 to 1 in 1.6 seconds and fades back in as many, a round of 3.2 seconds. It
    /// has no end of its own and is tied to the tile, so one call per tile is enough.
    /// </summary>
    public void PlayAnimGlow() => Tweens.Run(0.4f, 1, GlowTime, light => glow.Color = Color.White.WithAlpha(light))
        .With(Ease.InOutSine).LoopForever(LoopKind.BackAndForth).OwnedBy(this);

    public void PlayAnimCompleted()
    {
        // Create leaves the mark hidden, so it has to be switched on before its stamp can be seen.
        checkmark.Object.SetActive(true);
        checkmark.Stamp();
    }
}
