/*
 * Words a reward by its type: a lootbox by its localized name, a blueprint as a count and car
 * name, none as an empty text, all else as a formatted amount.
 */
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Says in a few words what a live event pays.</summary>
internal static class GameEventRewardTexts
{
    public static string Describe(this GameEventReward reward) => reward.type switch
    {
        GameEventRewardType.Lootbox => LocalizationManager.GetText($"lootboxes_name_{reward.id}"),
        GameEventRewardType.Blueprint => $"{reward.amount}× {reward.Car?.displayName}",
        GameEventRewardType.None => "",
        _ => FormatHelper.FormatAmount(reward.amount),
    };
}
