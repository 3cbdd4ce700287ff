/*
 * Joins a tab and a progress bar into the button of one tier. Create wires the tab to
 * PressedAction, which passes the tier on through Chosen; selection and progress are set from
 * outside by GameEventTierBar.Refresh.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One tier of cars in a <see cref="GameEventTierBar"/>.</summary>
public sealed class GameEventTierButton : Component
{
    public required int tier { get; init; }

    public required Tab tab { get; init; }

    public required ProgressBar progressBar { get; init; }

    /// <summary>Called with the tier that the player has chosen.</summary>
    public Action<int>? Chosen { get; set; }

    public static GameEventTierButton Create(int tier)
    {
        var tab = Ui.Tab("").Wide(Length.Fill);
        tab.Words.Localized("tier_label", $"{tier}");
        var column = Ui.Column(4, tab, Ui.Bar(5, Palette.TierLight(tier), out var progress)).Wide(Length.Fill);
        var button = column.Object.AddComponent(new GameEventTierButton { tier = tier, tab = tab, progressBar = progress });
        // Wired after the component exists, since the handler belongs to it. A press does nothing
        // as long as Chosen is null.
        tab.Calls(button.PressedAction);
        return button;
    }

    private void PressedAction() => Chosen?.Invoke(tier);
}
