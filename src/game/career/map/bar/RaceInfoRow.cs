using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the line that tells what a race is like.</summary>
internal static class RaceInfoRow
{
    private const float FourthPlace = 462;
    private const float ThirdPlace = 400;
    private const float Height = 52;

    /// <summary>What four groups leave to a text beside its sign.</summary>
    private const float TextWidth = 108;

    private static float TextSize => ScreenLayout.IsWide ? 28 : 24;

    public static RaceInfoDisplayGroup Create()
    {
        var distance = Group("ui_distance", Palette.Headlight, out var distancePic, out var distanceWords);
        var difficulty = Group("ui_difficulty", Palette.Headlight, out var difficultyPic, out var difficultyWords);
        var cash = Group("ui_cash", Palette.Cash, out var cashPic, out var cashWords);
        var premium = Group("ui_gold", Palette.Gold, out var premiumPic, out var premiumWords);
        cashPic.Sprite = ArtFiles.Icon("cash");
        premiumPic.Sprite = ArtFiles.Icon("gold");
        var row = Ui.Over(distance, difficulty, cash, premium).Sized(Length.Fill, Height).Named("race info");
        return row.Object.AddComponent(new RaceInfoDisplayGroup
        {
            distancePic = distancePic,
            distanceDisplay = distanceWords.Object.AddComponent<TMProLocalizedLabel>(),
            difficultyPic = difficultyPic,
            difficultyDisplay = difficultyWords.Object.AddComponent<TMProLocalizedLabel>(),
            cashRewardDisplay = cashWords,
            premiumRewardDisplay = premiumWords,
            distanceGroup = distance,
            difficultyGroup = difficulty,
            cashRewardGroup = cash,
            premiumRewardGroup = premium,
            withPremiumStartX = 0,
            withPremiumEndX = FourthPlace,
            withoutPremiumStartX = 0,
            withoutPremiumEndX = ThirdPlace,
        });
    }

    private static Element Group(string captionId, Color color, out Picture picture, out Label value)
    {
        picture = Ui.Picture(null, 30, 30, color);
        value = Ui.Text("", TextStyles.Head.Sized(TextSize).In(color).Cut()).Wide(TextWidth);
        var caption = Ui.Text("", TextStyles.Least).Localized(captionId);
        return Ui.Row(10, picture, Ui.Column(-4, value, caption)).At(Anchor.Left);
    }
}
