using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The tile of one login reward.</summary>
public sealed class DailyRewardDisplay : RewardTile
{
    private const float GlowTime = 1.6f;

    private readonly float pictureSize;
    private Element? rewardPic;
    private Color textColor;

    private DailyRewardDisplay(float pictureSize) => this.pictureSize = pictureSize;

    public required Label rewardText { get; init; }

    public required Pile picSlot { get; init; }

    public required Picture checkmark { get; init; }

    public static DailyRewardDisplay Create(Length width, Length height, float pictureSize, TextStyle style)
    {
        var words = Ui.Text("", style.Centered() with { Fit = TextFit.Wrap }).Wide(Length.Fill);
        var slot = Ui.Over().Sized(Length.Fill, Length.Fill);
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
        rewardPic?.Object.Destroy();
        rewardPic = PrizePicture.Of(reward, pictureSize);
        picSlot.Add(rewardPic);
        rewardText.Text = Describe(reward);
        textColor = reward.type <= DailyRewardType.CurrencyVersus ? ((CurrencyType)reward.type).Color() : Palette.Headlight;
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

    public void PlayAnimGlow() => Tweens.Run(0.4f, 1, GlowTime, light => glow.Color = Color.White.WithAlpha(light))
        .With(Ease.InOutSine).LoopForever(LoopKind.BackAndForth).OwnedBy(this);

    public void PlayAnimCompleted()
    {
        checkmark.Object.SetActive(true);
        checkmark.Stamp();
    }

    private static string Describe(DailyReward reward) => reward.type switch
    {
        DailyRewardType.CurrencyCash or DailyRewardType.CurrencyPremium or DailyRewardType.CurrencyVersus =>
            FormatHelper.FormatAmount(reward.amount),
        DailyRewardType.SubPart => LocalizationManager.GetText(
            "daily_part_tile",
            LocalizationHelper.GetSubPartRarityName(SubPartHelper.ParseRarity(reward.id)),
            reward.amount.ToString(CultureInfo.InvariantCulture)),
        DailyRewardType.Blueprint => LocalizationManager.GetText("blueprint_card_title"),
        DailyRewardType.Lootbox => LocalizationManager.GetText($"lootboxes_name_{reward.id}"),
        DailyRewardType.Car => CarManager.Instance.GetCar(reward.id)?.displayName ?? "",
        _ => $"{reward.type} {reward.id} x {reward.amount}",
    };
}
