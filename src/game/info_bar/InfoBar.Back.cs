/*
 * Chooses where the back button leads by the type of the current pane, with an ad break first when
 * that is the results pane.
 */
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.UI;

namespace Menu.PlayerInfo;

// Where the bar's back button leads from each pane.
public sealed partial class InfoBar
{
    public void BackAction()
    {
        if (MenuControl.instance?.GetCurrentPaneType() == PaneType.Results)
        {
            // Back is handed over as the continuation, so leaving the results is up to the ad
            // break.
            AdBreak.Take(this, Back);
        }
        else
        {
            Back();
        }
    }

    public void Back()
    {
        Log.Info("InfoBar back action should check which pane is open? ");
        if (MenuControl.instance is not { } menu)
        {
            return;
        }
        switch (menu.GetCurrentPaneType())
        {
            case PaneType.Results:
                Log.Info("ResultsPane open, should bring back to Main pane...");
                menu.GoBackTo(PaneType.Main);
                break;
            // These panes return to the special races at the tier held in currentRaceTier.
            case PaneType.Versus or PaneType.GameEvents or PaneType.Minigame:
                menu.GoBackToSpecialRacesPane(currentRaceTier, isNoTierRace: true);
                break;
            case PaneType.SpecialRacesPane:
                menu.GoBackTo(PaneType.RaceMap);
                break;
            default:
                menu.GoBack();
                break;
        }
    }
}
