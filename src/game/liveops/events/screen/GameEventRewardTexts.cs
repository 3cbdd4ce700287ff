using System.Globalization;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using ZLT.Localization;

namespace VortaRun.Game.LiveOps;

/// <summary>Says in a few words what a live event pays.</summary>
internal static class GameEventRewardTexts
{
    public static string Describe(this GameEventReward reward) => reward.type switch
    {
        GameEventRewardType.Lootbox => LocalizationManager.GetText($"lootboxes_name_{reward.id}"),
        GameEventRewardType.Blueprint => $"{reward.amount}× {FindCar(reward)?.displayName}",
        GameEventRewardType.None => "",
        _ => FormatHelper.FormatAmount(reward.amount),
    };

    private static CarData? FindCar(GameEventReward reward) =>
        int.TryParse(reward.id, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
        && Blueprints.GetBlueprintData(id) is { carId: { } carId }
            ? CarManager.Instance.GetCar(carId)
            : null;
}
