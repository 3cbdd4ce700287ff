using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A prize of the lucky race and the score that it takes.</summary>
public sealed class MinigameReward : Component
{
    private const float MarkScale = 0.8f;
    private const float MarkTime = 0.1f;

    public required Label rewardScoreRange { get; init; }

    public required Label rewardAmount { get; init; }

    public required Picture rewardIcon { get; init; }

    /// <summary>Shows a car in place of the icon.</summary>
    public required CarPicture carPreview { get; init; }

    /// <summary>Tells that the score has reached the prize.</summary>
    public required SceneObject achievedAnim { get; init; }

    public void Show(MinigameRewardTier tier)
    {
        SetAchieved(false);
        rewardScoreRange.Text = LocalizationManager.GetText("minigame_points", $"{tier.scoreRequirement}");
        var prize = tier.ToPrize();
        var car = (prize as CarPrize)?.Car;
        carPreview.Object.SetActive(car != null);
        rewardIcon.Object.SetActive(car == null);
        if (car != null)
        {
            carPreview.Show(car.id);
        }
        (rewardIcon.Sprite, rewardIcon.Color) = PrizeSign.Of(prize);
        rewardAmount.Color = rewardIcon.Color;
        rewardAmount.Text = prize switch
        {
            // The maker has no room.
            CarPrize => car!.displayName.Split(' ', 2)[^1],
            LootboxPrize => "",
            _ => PrizeText.Of(prize),
        };
    }

    public void SetAchieved(bool isAchieved)
    {
        achievedAnim.SetActive(isAchieved);
        achievedAnim.Transform.LocalScale = Vector3.Zero;
        achievedAnim.Transform.ScaleTo(MarkScale, MarkTime);
    }
}
