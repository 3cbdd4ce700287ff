/*
 * Runs the main menu screen: it shows what is open or new, and sends each button to its pane,
 * window or prompt. WillShow counts the visit, refreshes everything and hands the prompts and pack
 * offers to the menu. Refresh also runs on news, car and event changes while the pane is enabled,
 * and RefreshNotices polls the friend and calendar signs beside it. The state of the slide-out
 * bar, buttonBarVisible, decides whether the pane can hide and, on narrow screens, whether the
 * pack button shows.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The hub of the menu: ways to all other screens, with marks on what waits for the player.</summary>
public sealed class MainPane : Pane
{
    /// <summary>The way by which the slide-out bar moves when it opens.</summary>
    public const float BarWay = 121;

    private const float BarTime = 0.15f;

    /// <summary>The bar of secondary buttons, which slides out from the first of them.</summary>
    public required Element buttonBar;

    // Say that something is new.
    public required SceneObject customizeMark;
    public required SceneObject upgradesMark;
    public required SceneObject dealerMark;
    public required SceneObject dailyMark;
    public required SceneObject eventsMark;

    // Ways that open in the course of the game.
    public required SceneObject dailyPin;
    public required SceneObject dailyRacePin;
    public required SceneObject vipPin;
    public required SceneObject iapRetPin;
    public required SceneObject freeRewardsPin;
    public required SceneObject freeCarPin;
    public required SceneObject eventsPin;
    public required SceneObject luckyRacePin;
    public required SceneObject luckyRaceAvailable;

    /// <summary>Leads to the packs on offer.</summary>
    public required SceneObject starterPack;

    /// <summary>Says that friends have sent something.</summary>
    public required SceneObject notifIcon;

    /// <summary>Says that a friend has sent a key code or waits for one.</summary>
    public required SceneObject freeCarIcon;

    /// <summary>Says that a day of the calendar pack waits to be taken.</summary>
    public required SceneObject iapRetIcon;

    public required MainPaneTexts texts;
    public MenuBackdrop? backdrop;
    public SocialPromotionWindow? socialPromotionWindow;

    /// <summary>
    /// Kept for the life of the pane, because ShowSaveConflict remembers its popup in it and puts
    /// up no second one while the first is alive.
    /// </summary>
    private readonly MainPrompts prompts = new();
    private bool buttonBarVisible;

    /// <summary>
    /// MenuControl.instance must be set before anything here uses Menu, as the null check is
    /// waived.
    /// </summary>
    private static MenuControl Menu => MenuControl.instance!;

    public override void WillShow()
    {
        Log.Info("MainPane - WillShow()");
        base.WillShow();
        // Counted before the offers are handed over, because MainPrompts holds back a new one-time
        // offer while the count is below 2: at 1 it waits, at 2 it may come.
        GameSessionInfo.mainPaneShowCount++;
        Refresh();
        Menu.Offers.Add(prompts.Ask, PaneType.Main);
        Offers.Sell(static _ => MainPrompts.OfferPacks(), PaneType.Main);
    }

    public override void Refresh()
    {
        base.Refresh();
        backdrop?.Show();
        texts.Refresh();
        RefreshMarks();
        RefreshPins();
    }

    /// <summary>
    /// Closes a bar that is still open, so that the pane does not come up again with
    /// buttonBarVisible set and CanHide refusing.
    /// </summary>
    public override void HideFinished()
    {
        base.HideFinished();
        if (buttonBarVisible)
        {
            ToggleButtonBarAction();
        }
    }

    /// <summary>The way back closes the bar first.</summary>
    public override bool CanHide() => !buttonBarVisible;

    /// <summary>
    /// This flips the bar and does not check its state, so it closes the bar only when it is open,
    /// which is when CanHide answers false.
    /// </summary>
    public override void PrepareToHide() => ToggleButtonBarAction();

    public void ToggleButtonBarAction()
    {
        // Flipped first, since the active state, the pack button and the target of the slide all
        // read the new value. Opening slides X to 121; closing hides the bar at once and brings X
        // back to 0 unseen, ready for the next opening.
        buttonBarVisible = !buttonBarVisible;
        buttonBar.Object.SetActive(buttonBarVisible);
        RefreshStarterPack();
        Tweens.Run(buttonBar.Slide.X, buttonBarVisible ? BarWay : 0, BarTime, way => buttonBar.Slide = new(way, 0)).With(Ease.OutCubic).OwnedBy(this);
    }

    public void PlayAction()
    {
        Open(PaneType.RaceMap);
        MultiplayerController.ConnectionStatePopup();
        Analytics.ReportEvent("race_menu_screen_view");
    }

    public void DealerAction()
    {
        Menu.ShowDealerFromMain();
        // Reports the trigger that MainScreen tied to the indicator on this button; the garage,
        // daily and VIP actions do the same with theirs.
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
        // Set before the window is asked to show, so the flag already holds when it opens.
        GameSessionInfo.manuallyEnteredIntoStarter = true;
        Menu.promoPackWindow?.ShowAny();
    }

    public void IapRetAction() => Menu.ShowIapRetWindow();

    public void ToggleSocialPromoWindowAction()
    {
        // Without a window the comparison with true fails, and the call in the other branch does
        // nothing.
        if (socialPromotionWindow?.IsActive() == true)
        {
            socialPromotionWindow.Hide();
        }
        else
        {
            socialPromotionWindow?.Show();
        }
    }

    public void ShowSaveConflictWindow() => prompts.ShowSaveConflict();

    public void OverwriteCurrentSave() => MainPrompts.OverwriteCurrentSave();

    public void ShowCurrentStarterPack() => MainPrompts.ShowCurrentStarterPack();

    public void GoToOneTimeOffer(string id) => MainPrompts.GoToOneTimeOffer(id);

    public void RefreshOfferStatus() => RefreshStarterPack();

    /// <summary>Follows what comes by itself, from friends and with time.</summary>
    public void RefreshNotices()
    {
        notifIcon.SetActive(SocialMedia.IsNewNotificationCenterNotif());
        freeCarIcon.SetActive(SocialMedia.IsNewFreeCarNotif());
        iapRetIcon.SetActive(PlayerOffers.IsIapRetDue);
    }

    protected override void OnEnabled()
    {
        // Starts with no delay and repeats at an interval of 1, since these three signs have no
        // event of their own here.
        InvokeRepeating(RefreshNotices, 0, 1);
        DailyNews.ChangedEvent.Add(Refresh);
        CarManager.CarsChangedEvent.Add(Refresh);
        GameEventsManager.StatusChangedEvent.Add(Refresh);
    }

    /// <summary>
    /// Undoes each registration of OnEnabled. A new subscription there needs its removal here, or
    /// Refresh would still be called on a disabled pane and would show the backdrop again.
    /// </summary>
    protected override void OnDisabled()
    {
        CancelInvoke(RefreshNotices);
        DailyNews.ChangedEvent.Remove(Refresh);
        CarManager.CarsChangedEvent.Remove(Refresh);
        GameEventsManager.StatusChangedEvent.Remove(Refresh);
        // The next screen may have a stage of its own.
        backdrop?.Hide();
    }

    private static void Open(PaneType pane) => Menu.ShowPane(pane, canBackToPrevious: true);

    /// <summary>On a narrow screen the open bar takes the pack's place.</summary>
    private void RefreshStarterPack()
    {
        // With a pack to offer, a wide screen shows the button at all times; a narrow one gives
        // true and (false or not open), so it goes when the bar opens and returns when it closes.
        starterPack.SetActive(PromotionManager.Instance.HasAnyPack && (ScreenLayout.IsWide || !buttonBarVisible));
        texts.RefreshPack();
    }

    private void RefreshMarks()
    {
        var cars = CarManager.Instance;
        var car = cars.CurrentPlayerCar;
        var tier = RaceManager.Instance.ClampedUnlockedTier;
        // Without a current car the comparisons with true give false, so no mark shows. The
        // dealer's mark needs a car, and then either no owned car in the unlocked tier or any new
        // car.
        customizeMark.SetActive(car?.NeedsCustomization == true);
        upgradesMark.SetActive(car?.HasAnyNewUpgrades == true);
        dealerMark.SetActive(car != null && (cars.GetPlayerCarCountForTier(tier) == 0 || cars.AnyNewCars));
    }

    private void RefreshPins()
    {
        // Also writes the name of the pack, which MainPaneTexts.Refresh leaves out.
        RefreshStarterPack();
        if (TutorialManager.Instance.IsDone)
        {
            // The menu or its cloud part may be missing here; then the save button is left as it
            // is.
            MenuControl.instance?.loadingSavingToGoogle?.SetMainPaneSaveButtonActive();
        }
        var (rewards, tasks) = (DailyRewardsManager.Instance, DailyTasksManager.Instance);
        var isBossRaced = TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);
        dailyPin.SetActive(rewards.IsEnabled || tasks.IsShowingEnabled);
        dailyMark.SetActive(DailyNews.IsAnywhere);
        dailyRacePin.SetActive(RaceManager.Instance.GetDailyRaceGroup().isUnlocked);
        // Needs both the boss race step and the remote setting, while the friends' button below
        // needs the step alone.
        vipPin.SetActive(isBossRaced && RemoteConfig.Instance.SubscriptionEnabled);
        freeRewardsPin.SetActive(isBossRaced);
        // Whoever has the car may still owe a friend a key.
        freeCarPin.SetActive(TutorialManager.Instance.IsDone && (!SocialPromotion.CheckIfRewardAlreadyOwned() || SocialMedia.HasPendingKeyCodesRequests()));
        iapRetPin.SetActive(PlayerOffers.IsIapRetOpen);
        eventsPin.SetActive(SpecialRacesRaceItem.IsOnMainScreen(MapItem.Type.GameEvent));
        eventsMark.SetActive(GameEventsManager.Instance.IsAnyEventOngoing || GameEventsManager.Instance.HasAnyRewardsToClaim);
        luckyRacePin.SetActive(SpecialRacesRaceItem.IsOnMainScreen(MapItem.Type.Minigame));
        // Shows the label with the number of charges itself, so at 0 charges it appears only when
        // a reward can be taken.
        luckyRaceAvailable.SetActive(MinigameController.MinigameCharges > 0 || MinigameController.IsRewardAvailable);
    }
}
