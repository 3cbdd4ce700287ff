using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.Store;

namespace VortaRun.Game.UI;

// Where the buttons lead.
public sealed partial class MainPane
{
    private static MenuControl Menu => MenuControl.instance!;

    public void PlayAction()
    {
        Open(PaneType.RaceMap);
        MultiplayerController.ConnectionStatePopup();
        Analytics.ReportEvent("race_menu_screen_view");
    }

    public void DealerAction()
    {
        Menu.ShowDealerFromMain();
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.CarBought_Dealer);
    }

    public void GarageAction()
    {
        Open(PaneType.Garage);
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.CarBought_Garage);
    }

    public void UpgradesAction() => Open(PaneType.Upgrades);

    public void CustomizeAction() => Open(PaneType.Customize);

    public void DailyAction()
    {
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.InfluenceRaceWon_FreeStuff);
        Open(PaneType.Vevarozirediz);
    }

    public void DailyRaceAction() => Open(PaneType.Daily);

    public void VipAction()
    {
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.InfluenceRaceWon_Vip);
        Open(PaneType.BetweenVipPane);
    }

    public void MinigameAction() => Open(PaneType.Minigame);

    public void GameEventsAction() => Menu.ShowGameEvents();

    public void SocialRewardsAction() => Open(PaneType.SocialRewards);

    public void ProfileAction() => Open(PaneType.Profile);

    public void OptionsAction() => Menu.ShowOptions();

    public void LeaderboardsAction() => Menu.ShowLeaderboards();

    public void AchievementsAction() => Menu.ShowAchievements();

    public void StarterPackAction()
    {
        GameSessionInfo.manuallyEnteredIntoStarter = true;
        Packs?.ShowAny();
    }

    public void IapRetAction() => Menu.ShowIapRetWindow();

    public void SocialPromotionAction() => socialPromotionWindow?.Show();

    private static PromoPackWindow? Packs => Menu.promoPackWindow;

    private static void Open(PaneType pane) => Menu.ShowPane(pane, canBackToPrevious: true);
}
