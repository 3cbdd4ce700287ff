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
        var car = tier.rewardType == MinigameRewardType.Car ? CarManager.Instance.GetCar($"{tier.rewardSubId}") : null;
        if (car == null)
        {
            Show(tier.rewardType, FormatHelper.FormatAmount(tier.rewardAmount));
        }
        else if (CarManager.Instance.IsCarOwned(car.id))
        {
            Show(tier.alternativeRewardType, FormatHelper.FormatAmount(tier.alternativeRewardId));
        }
        else
        {
            // The maker has no room.
            Show(tier.rewardType, car.displayName.Split(' ', 2)[^1]);
            carPreview.Show(car.id);
        }
    }

    public void SetAchieved(bool isAchieved)
    {
        achievedAnim.SetActive(isAchieved);
        achievedAnim.Transform.LocalScale = Vector3.Zero;
        achievedAnim.Transform.ScaleTo(MarkScale, MarkTime);
    }

    private void Show(MinigameRewardType type, string text)
    {
        var (icon, color) = type switch
        {
            MinigameRewardType.Soft => ("cash", Palette.Cash),
            MinigameRewardType.Hard => ("gold", Palette.Gold),
            MinigameRewardType.Chest => ("box-middle", Palette.Soft),
            _ => ("garage", Palette.Headlight),
        };
        rewardIcon.Object.SetActive(type != MinigameRewardType.Car);
        carPreview.Object.SetActive(type == MinigameRewardType.Car);
        rewardIcon.Sprite = ArtFiles.Icon(icon);
        rewardIcon.Color = rewardAmount.Color = color;
        rewardAmount.Text = type == MinigameRewardType.Chest ? "" : text;
    }
}
