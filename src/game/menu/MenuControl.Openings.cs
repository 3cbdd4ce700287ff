/*
 * Gathers ways into the menu's screens, so that callers need not handle panes and windows
 * themselves. Screens with a PaneType go through Open, while offers and the market window are
 * shown directly. Where a pane needs data, the method hands it over before opening; if the pane is
 * null, that step is left out. ShowGameEvents first checks whether event settings, version check
 * and connection allow the screen, and AwardPendingLevels carries on through the level popup's
 * callback.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Services;

namespace VortaRun.Game.UI;

// One call for each way into a screen or window.
public sealed partial class MenuControl
{
    public void ShowOptions() => Open(PaneType.Options);

    public void ShowShop() => Open(PaneType.Shop);

    public void ShowShop(CurrencyType currencyType)
    {
        shopPane?.ForceWindow(currencyType);
        ShowShop();
    }

    /// <summary>Leads to the shop, where the boxes are.</summary>
    public void ShowCombiningLootbox()
    {
        shopPane?.ForceWindowLootbox();
        ShowShop();
    }

    /// <summary>
    /// Opens the combining pane itself, unlike ShowCombiningLootbox, which ends in the shop.
    /// </summary>
    public void ShowCombiningLootboxWindow() => Open(PaneType.CombiningLootbox);

    public void ShowBlueprintsWindow() => Open(PaneType.Blueprints);

    public void ShowUpgrades() => Open(PaneType.Upgrades);

    public void ShowUpgrades(string carId, UpgradeType upgradeType, int level)
    {
        upgradePane?.SetFor(carId, upgradeType, level);
        ShowUpgrades();
    }

    public void ShowGarage() => Open(PaneType.Garage);

    public void ShowCustomize() => Open(PaneType.Customize);

    public void ShowDealerFromMain()
    {
        dealerPane?.EnteredFromMain();
        Open(PaneType.CarShop);
    }

    /// <summary>
    /// Sets the Race mode explicitly, since currentMode would otherwise keep the value of an
    /// earlier visit.
    /// </summary>
    public void ShowMechanic() => ShowMechanic(MechanicPane.Mode.Race);

    public void ShowMechanic(MechanicPane.Mode mode)
    {
        if (mechanicPane != null)
        {
            mechanicPane.currentMode = mode;
        }
        Open(PaneType.Mechanic);
    }

    public void ShowVersus(int tier)
    {
        if (versusPane != null)
        {
            versusPane.tier = tier;
        }
        Open(PaneType.Versus);
    }

    public void ShowSpecialRacesPane(RaceTier tierData)
    {
        specialRacesWindow?.SetUp(tierData);
        Open(PaneType.SpecialRacesPane);
    }

    public void ShowPendingBossCar()
    {
        // With no tier pending the call does nothing, since the pane would have no beaten tier to
        // show.
        if (PromotionManager.Instance.pendingBossCarTier is { } tier)
        {
            bossCarPane?.SetForBeatenTier(tier);
            Open(PaneType.BossCar);
        }
    }

    public void ShowLeaderboards() => GameServices.ShowLeaderboards();

    public void ShowAchievements() => GameServices.ShowAchievements();

    public void ShowQuickUpgrades(int reqRating, int targetTime, int tier)
    {
        // The target time is set before Show but the rating after it, so Show itself cannot yet
        // count on the new rating.
        quickUpgradesWindow?.SetTargetTime(targetTime, tier);
        quickUpgradesWindow?.Show();
        quickUpgradesWindow?.SetReqRating(reqRating);
    }

    public void ShowStartingOffer() => specialStartingOffer?.Show(
        RemoteConfig.Instance.StartingOfferPackNo, RemoteConfig.Instance.StartingOfferMilesoneVar, forceShow: false);

    public void ShowVipOfferWindow()
    {
        Log.Info($"{GetTag()}Showing the VIP offer, tutorial step: {TutorialManager.Instance.Step}");
        vipOfferWindow?.Show();
    }

    /// <summary>Shows the offer between two screens; it leaves no trace on the way back.</summary>
    public void ShowBetweenVipWindow() => betweenVipWindow?.Show();

    public void ShowSpecialOfferWindow() => specialOfferPopup?.Show();

    public void ShowMonsterOffer(string fromWhichPane)
    {
        Log.Info($"{GetTag()}Showing a monster truck offer from {fromWhichPane}");
        monsterOfferWindow?.ShowMonsterOffer(MonsterOffersManager.Instance.offerToShow);
    }

    public void ShowIapRetWindow() => iapRetendtionWindow?.Show();

    public void ShowSubPartMarketWindow() => subPartMarketWindow?.Show();

    public void CloseUpgradeWindow()
    {
        // A null window gives null here, which does not equal true, so Hide runs only on a window
        // that exists and is active.
        if (subPartMarketWindow?.IsActive() == true)
        {
            subPartMarketWindow.Hide();
        }
    }

    public void ShowGameEvents()
    {
        var events = GameEventsManager.Instance;
        // Comes first, so while events are off the player gets their message, whatever the version
        // check and the connection say.
        if (!events.eventsEnabled)
        {
            var notice = PopupManager.GetCleanPopup();
            notice.Init(null);
            notice.HideLabel();
            notice.SetBodyExplicit(events.eventsDisabledMessage);
            notice.SetButtons(new PopupButtonParams(PopupButtonVariant.Orange, null, closeOnPress: true, "popup_ok"));
        }
        else if (GameSessionInfo.wasVersionChecked)
        {
            Open(PaneType.GameEvents);
        }
        else if (Hosted.Connectivity.IsConnected)
        {
            // Reached with events on and a connection, but without a version check. The first
            // button starts the game anew; the second only closes the question.
            var question = PopupManager.GetCleanPopup();
            question.Init(null);
            question.HideLabel();
            question.SetBody("liveops_popup_reload");
            question.SetButtons(
                new PopupButtonParams(PopupButtonVariant.Orange, ReloadFromLoader, closeOnPress: true, "popup_ok"),
                new PopupButtonParams(PopupButtonVariant.Grey, null, closeOnPress: true, "popup_no_thanks"));
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    /// <summary>Gives the player every level that is due, one panel after the other.</summary>
    public void AwardPendingLevels()
    {
        // Ends the chain when no level is pending or AwardLevel returns null. With two levels due,
        // the first panel gets this method as its callback, the next call pays the second level,
        // and the third finds nothing and stops.
        if (PlayerData.IsLevelPending() && PlayerData.AwardLevel() is { } levelData)
        {
            // Paid before the panel opens, so that no way of closing it loses the reward.
            PlayerData.AddReward(Reward.WithPremium(levelData.reward), isIap: false, refresh: true);
            levelPopup?.Show(PlayerData.Level, levelData, AwardPendingLevels);
        }
    }

    /// <summary>Starts the game anew from its first scene.</summary>
    public void ReloadFromLoader()
    {
        // Has to run before Load, while the present scene is still there to be prepared.
        PrepareForSceneChange();
        GameEngine.Scenes.Load(SceneNames.Loader);
    }

    /// <summary>
    /// Passing canBackToPrevious as true keeps the way back to the screen the player came from.
    /// </summary>
    private void Open(PaneType pane) => ShowPane(pane, canBackToPrevious: true);
}
