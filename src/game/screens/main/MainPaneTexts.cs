/*
 * Writes the words beside the buttons of the main screen from the current state of cars, races and
 * offers. MainPane calls Refresh for all but the pack's name, and RefreshPack whenever the pack
 * button is updated, which also happens when the bar opens or closes.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The small texts beside the ways out of the main screen: what the player finds behind them.</summary>
public sealed class MainPaneTexts : Component
{
    public required Label carCount;
    public required Label nextRace;
    public required Label luckyRaces;
    public required Label dailyRace;
    public required Label pack;

    public void Refresh()
    {
        var races = RaceManager.Instance;
        carCount.Text = LocalizationManager.GetText("ui_car_count", $"{CarManager.Instance.GetPlayerCarCount()}");
        nextRace.Text = DescribeNextRace();
        dailyRace.Text = DailyManager.Instance.IsTodayWon
            ? LocalizationManager.GetText("daily_tomorrow")
            : LocalizationManager.GetText("ui_day", $"{races.GetDailyRaceGroup().GetCurrentRace().day}");
        // Gives the text the charges left and the number from the remote settings, such as "2" and
        // "5".
        luckyRaces.Text = LocalizationManager.GetText(
            "minigame_charges", $"{MinigameController.MinigameCharges}", $"{RemoteConfig.Instance.MinigameCharges}");
    }

    /// <summary>Names the pack that the button leads to.</summary>
    public void RefreshPack()
    {
        var (starterPacks, offers) = (PromotionManager.Instance.StarterPacks, PromotionManager.Instance.OneTimeOffers);
        // An active starter pack comes before any one-time offer. With neither, offer is null too,
        // and the general starter pack text is used.
        var offer = starterPacks.HasStarterPackActive ? null : offers.GetActivatedOneTimeOffers().FirstOrDefault();
        pack.Text = LocalizationManager.GetText(offer == null ? "ui_starter_pack" : offers.GetOneTimeOfferData(offer.id)!.TitleId());
    }

    private static string DescribeNextRace()
    {
        var tier = RaceManager.Instance.GetTierData(NextRace.Tier);
        var type = NextRace.GetType(tier);
        var name = LocalizationManager.GetText(NextRace.GetGroup(tier, type)!.MapNameId);
        // Only an influence race gets a number: position 3 ends the line in " 3", other types end
        // with the map name.
        var place = type == MapItem.Type.RaceInfluence ? $" {tier.GetPositionInRace(RaceVariant.Influence)}" : "";
        return $"{LocalizationManager.GetText($"tier_{tier.tier}_label")} · {name}{place}";
    }
}
