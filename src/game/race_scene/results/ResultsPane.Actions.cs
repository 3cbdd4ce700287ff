/*
 * Handles the buttons that lead away from the results. NextAction first ends a telling that still
 * runs, through SkipAction, and on a later press asks for an ad break with GoNext as its
 * continuation; GoNext then picks the pane by the race's variant. The offer buttons go through
 * FollowOffer, which counts the click before it navigates. Restarting and sharing use the race
 * without a null test, so they need one to have been set.
 */
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.Store;
using VortaRun.Game.UI;
using VortaRun.Game.Versus;

namespace VortaRun.Game.RaceScene;

// The ways on from the results.
public sealed partial class ResultsPane
{
    /// <summary>Leads on; while the race is still being told, it first ends that, so that nobody misses what comes with it.</summary>
    public void NextAction()
    {
        if (skipCollider.IsActive)
        {
            SkipAction();
        }
        else if (AdBreak.Take(this, GoNext))
        {
            // Nothing more happens here when Take returns false, so leading on rests on the GoNext
            // handed to it.
            MenuControl.InputSuppressed = true;
        }
    }

    /// <summary>Drives the same race again, if all that it asks for is there.</summary>
    public void RestartAction()
    {
        Log.Info("Restart");
        // Only then is the last opponent kept; other races choose anew.
        MultiplayerController.RaceWasRestarted = MultiplayerController.CanUseMultiplayer(race!.RaceVariant);
        MenuControl.instance!.GoRace(race.raceData);
    }

    public void ShareAction()
    {
        if (!Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoNetPopup(null);
            return;
        }
        Log.Info("Share");
        // Without a connection the method has returned already and the flag stays clear, so a
        // later press can still share.
        if (!shared)
        {
            shared = true;
            SocialMedia.ShareRace(race!);
        }
    }

    public void ProfileAction()
    {
        Log.Info("Profile");
        MenuControl.instance!.GoBackTo(PaneType.Profile);
    }

    public void UpgradeAction() => FollowOffer(PaneType.Upgrades);

    public void CustomizeAction() => FollowOffer(PaneType.Customize);

    public void MechanicAction()
    {
        Log.Info("Mechanic");
        FollowOffer(PaneType.Mechanic);
    }

    public void SpecialPromoAction() => FollowOffer(PaneType.CarShop);

    public void GoToSpecialPromotion()
    {
        // The dealer pane is prepared before it is shown. Unlike SpecialPromoAction, this way adds
        // no offer click.
        MenuControl.instance!.dealerPane?.SetForSpecialPromo();
        MenuControl.instance.GoBackTo(PaneType.CarShop);
    }

    private void GoNext()
    {
        Log.Info("Next");
        GoOnFrom(race);
        if (SpecialOfferController.specialOffersSeen)
        {
            MenuControl.instance!.ShowMonsterOffer(nameof(ResultsPane));
        }
    }

    private void GoOnFrom(Race? race)
    {
        var menu = MenuControl.instance!;
        switch (race?.RaceVariant)
        {
            // Both variants lead to the same pane, but only Daily passes isNoTierRace as true.
            case RaceVariant.Daily or RaceVariant.Limited:
                menu.GoBackToSpecialRacesPane(race.raceData.Tier, isNoTierRace: race.RaceVariant == RaceVariant.Daily);
                break;
            case RaceVariant.Versus:
                menu.GoBackTo(PaneType.Versus);
                break;
            case RaceVariant.Event:
                menu.GoBackTo(PaneType.GameEvents);
                break;
            // A null race lands here as well, since the switch then works on null.
            default:
                Log.Info($"ResultsPane - GoNext - current race variant ({race?.RaceVariant}) is default, going back to map pane");
                menu.GoBackTo(PaneType.RaceMap);
                break;
        }
    }

    private static void FollowOffer(PaneType pane)
    {
        GameSessionInfo.resultsOfferClicks++;
        MenuControl.instance!.GoBackTo(pane);
    }
}
