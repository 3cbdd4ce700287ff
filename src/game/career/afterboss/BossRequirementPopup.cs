using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Names the boss to beat before a kind of race opens.</summary>
public static class BossRequirementPopup
{
    /// <param name="race">The boss's last race.</param>
    public static void Open(BossRaceData race)
    {
        var popup = PopupManager.GetCleanCharPopup();
        popup.Init(null);
        popup.SetPic(race.picIdOverride);
        popup.SetLabelExplicit(race.opponent!.Name ?? "");
        popup.SetBody("to_unlock_this_mode_vs");
        popup.SetButtons(PopupButtonParams.Green("popup_ok"));
    }
}
