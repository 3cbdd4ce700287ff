/*
 * Shows one offer as a race count and a price; both public setters go through Show, so a button
 * can be switched between priced and free at any time.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One offer of boosted races.</summary>
public sealed class MechanicButton : MenuButton
{
    public required TMProLocalizedLabel raceCountDisplay { get; init; }

    public required Label costDisplay { get; init; }

    /// <summary>The currency before the price.</summary>
    public required SceneObject icon { get; init; }

    public void SetData(MechanicHelpData data) => Show(data, $"{data.premiumCost}", hasPrice: true);

    /// <summary>
    /// Puts a localized word in place of the number and hides the currency icon, while the race
    /// count still comes from the data.
    /// </summary>
    public void SetFree(MechanicHelpData data) => Show(data, LocalizationManager.GetText("upgrades_free"), hasPrice: false);

    private void Show(MechanicHelpData data, string cost, bool hasPrice)
    {
        raceCountDisplay.RefreshParams($"{data.raceCount}");
        costDisplay.Text = cost;
        icon.SetActive(hasPrice);
    }
}
