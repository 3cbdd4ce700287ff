using System.Collections;
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using static VortaRun.Rules.PopupButtonParams;

namespace VortaRun.Game;

/// <summary>The controller of the menu scene: the ways into each screen, the way back, and whether the player may act now.</summary>
public sealed class MenuControl : MenuParts, IEscapeBackable, IPaneHost
{
    private const float LoaderGracePeriod = 0.25f;
    private const int MenuFrameRate = 60;

    private static readonly PerRun<MenuControl?> Live = new(() => null);

    private readonly PaneWalk walk = new();
    private readonly HashSet<Component> stages = [];
    private readonly MenuEntry entry;
    private readonly RaceEntrance entrance;

    public MenuControl() => (entry, entrance, Offers) = (new(this, walk), new(this), new(this));

    /// <summary>The controller of the open menu, or none.</summary>
    public static MenuControl? instance => Live.Value;

    /// <summary>Raised with each pane that has finished showing.</summary>
    public static GameEvent<PaneType> PaneLoadedEvent { get; } = new();

    /// <summary>While a pane changes or a screen runs a sequence of its own, the menu takes no input.</summary>
    public static ref bool InputSuppressed => ref MenuInput.Suppressed;

    /// <summary>While the loader covers the menu, it takes no input.</summary>
    public static ref bool InputSuppressedByLoader => ref MenuInput.SuppressedByLoader;

    public static bool InputEnabled => MenuInput.Enabled;

    /// <summary>While set, menu buttons work whatever the tutorial restricts.</summary>
    public static ref bool canOverride => ref MenuInput.CanOverride;

    /// <summary>The kind of the last finished race.</summary>
    public static RaceVariant lastRaceVariant => RaceManager.Instance.lastRaceVariant;

    /// <summary>Set on the way out of the menu scene; no popup opens any more.</summary>
    public bool IsPreparingForSceneChange { get; private set; }

    /// <summary>Set after a won race: the weekly packs are offered when the main pane shows next.</summary>
    public bool shouldShowSpecialOfferOnMainMenu { get; set; }

    /// <summary>What waits until the player has time for it.</summary>
    public Offers Offers { get; }

    /// <summary>Whether a pane is open with nothing in front of it.</summary>
    public bool IsAtRest =>
        InputEnabled
        && touchController?.isTouched != true
        && !IsPreparingForSceneChange
        && quitConfirmPopup?.IsActive != true
        && EscapeButtonHandler.IsNext(this)
        && !Window.IsAnyOpen;

    /// <summary>The panes through which the player has walked.</summary>
    public PseudoStack<Pane> paneStack => walk.Stack;

    public override int Order => -200;

    public static string GetTag() => "[Menu] ";

    public Camera? GetUICamera() => mainCam;

    public Camera? GetShowcaseCamera() => mainShowcase?.GetCurrentCamera();

    /// <summary>The screens leave room for the cars behind them as long as any stage is there: the next one may come before the last has gone.</summary>
    public void SetStage(Component stage, bool isThere)
    {
        _ = isThere ? stages.Add(stage) : stages.Remove(stage);
        if (mainCam is { } camera && camera.IsAlive())
        {
            camera.Background = stages.Count > 0 ? CameraBackground.DepthOnly : CameraBackground.Color;
        }
    }

    public PaneType? GetCurrentPaneType() => walk.Top?.type;

    /// <summary>Opens a pane above the current one, or in its place when there is to be no way back to that.</summary>
    public void ShowPane(PaneType paneToShow, bool canBackToPrevious)
    {
        if (GetCurrentPaneType() == PaneType.Results && Race.current is { } race)
        {
            PutRacesBelowResults(race);
        }
        walk.Show(paneToShow, canBackToPrevious);
    }

    /// <summary>Closes the top pane in favour of the one below it or of a given one; at the bottom it asks whether to quit.</summary>
    public void GoBackTo(PaneType? paneToBackTo)
    {
        if (paneStack.Count < 2)
        {
            if (paneStack.Peek()?.MakesWay() != false)
            {
                ToggleQuitPopup();
            }
        }
        else
        {
            walk.GoBackTo(paneToBackTo);
        }
    }

    public void GoBack() => GoBackTo(null);

    /// <summary>Leads to the main screen, but first to what the day brings if that waits on the way.</summary>
    public void GoHome() =>
        GoBackTo(paneStack is [_, { type: PaneType.DailyRewards or PaneType.DailyTasks } day, ..] ? day.type : PaneType.Main);

    /// <summary>Leads back to the races that the player came from, or else to the map.</summary>
    public void GoToRaces()
    {
        if (paneStack.FindLast(IsOfRaces) is { } races)
        {
            GoBackTo(races.type);
        }
        else
        {
            Open(PaneType.RaceMap);
        }
    }

    public void GoBackToSpecialRacesPane(int fromRaceTier, bool isNoTierRace)
    {
        GoBackTo(PaneType.SpecialRacesPane);
        specialRacesWindow?.SetWithTier(fromRaceTier, isNoTierRace);
    }

    /// <summary>Takes a pane out of the way back; the top pane stays.</summary>
    public void RemovePane(PaneType paneToRemove) => walk.Remove(paneToRemove);

    public void RefreshCurrentPane() => walk.Top?.Refresh();

    public void PaneWillHide(Pane pane) => InputSuppressed = true;

    public void PaneHidden(Pane pane) => ShowTopPane();

    public void PaneShown(Pane pane)
    {
        PaneLoadedEvent.Fire(pane.type);
        InputSuppressed = false;
    }

    public void EscapeButtonAction()
    {
        if (!InputEnabled || TutorialManager.Instance.IsActionRestricted("escape"))
        {
            return;
        }
        if (GetCurrentPaneType() == PaneType.Results && InfoBar.instance is { } bar)
        {
            // There the way back also ends the telling, or takes a break.
            bar.BackAction();
        }
        else
        {
            GoBack();
        }
    }

    public void QuitConfirmedAction()
    {
        GoBack();
        MultiplayerController.DeclinedMultiplayer = false;
        MultiplayerController.lostConnectionInThisSession = false;
        SaveManager.Instance.ForceSave();
        GameEngine.RequestQuit();
    }

    public void QuitCancelledAction() => quitConfirmPopup?.SetActive(false);

    public void ToggleTopBar(bool shouldShow) => InfoBar.instance?.Toggle(shouldShow);

    public void ToggleBackButton(bool shouldShow) => InfoBar.instance?.ToggleBackButton(shouldShow);

    /// <summary>Puts the bar of the player's kind of game to use.</summary>
    public void RefreshTopBarVisibility()
    {
        var isVersusOn = VersusManager.Instance.modeEnabled;
        newBar?.Toggle(isVersusOn);
        oldBar?.Toggle(!isVersusOn);
        (isVersusOn ? newBar : oldBar)?.Init();
        newBar?.SetXmas(GameVars.xmasEnabled);
        oldBar?.SetXmas(GameVars.xmasEnabled);
        walk.RefreshBar();
    }

    /// <summary>Starts a race with the player's car, or with the one that the race brings along.</summary>
    public void GoRace(RaceData raceData) => entrance.GoRace(raceData);

    public void GoRace(RaceData raceData, CarParams playerCarParams) => entrance.GoRace(raceData, playerCarParams);

    /// <summary>Tries the last chosen race again.</summary>
    public void GoRace() => entrance.GoRace();

    /// <summary>Tunes the player's car down to a rating and starts the last chosen race; without a start the car stays as it was.</summary>
    public void AutoAdjustAndGoRace(int reqRating) => entrance.AutoAdjustAndGoRace(reqRating);

    /// <summary>Starts today's daily race in place of the chosen one.</summary>
    public void ForceRaceToDaily() => entrance.ForceRaceToDaily();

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

    public void ShowMechanic() => ShowMechanic(MechanicPane.Mode.Race);

    public void ShowMechanic(MechanicPane.Mode mode)
    {
        if (mechanicPane != null)
        {
            mechanicPane.currentMode = mode;
        }
        if (GetCurrentPaneType() == PaneType.Mechanic)
        {
            RefreshCurrentPane();
        }
        else
        {
            Open(PaneType.Mechanic);
        }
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
        if (PromotionManager.Instance.PendingBossCarTier is { } tier)
        {
            bossCarPane?.SetForBeatenTier(tier);
            Open(PaneType.BossCar);
        }
    }

    public void ShowLeaderboards() => OpenGamesService(GameServices.ShowLeaderboards);

    public void ShowAchievements() => OpenGamesService(GameServices.ShowAchievements);

    public void ShowQuickUpgrades(int reqRating, int targetTime, int tier)
    {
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
        if (subPartMarketWindow?.IsActive() == true)
        {
            subPartMarketWindow.Hide();
        }
    }

    public void ShowGameEvents()
    {
        var events = GameEventsManager.Instance;
        if (events.IsSwitchedOff)
        {
            PopupManager.Ask(new("", "", Orange("popup_ok")) { BodyText = events.eventsDisabledMessage });
        }
        else if (GameSessionInfo.wasVersionChecked)
        {
            // The way back from a race may have led elsewhere.
            (gameEventsPane as GameEventsPane)?.OpenOn(race: null);
            Open(PaneType.GameEvents);
        }
        else if (Hosted.Connectivity.IsConnected)
        {
            PopupManager.Ask(new("", "liveops_popup_reload", Orange("popup_ok", ReloadFromLoader), Refuse()));
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    /// <summary>Gives the player every level that is due, one panel after the other.</summary>
    public void AwardPendingLevels()
    {
        if (PlayerData.IsLevelPending() && PlayerData.AwardLevel() is { } levelData)
        {
            levelPopup?.Show(PlayerData.Level, levelData, AwardPendingLevels);
        }
    }

    /// <summary>Starts the game anew from its first scene.</summary>
    public void ReloadFromLoader()
    {
        PrepareForSceneChange();
        GameEngine.Scenes.Load(SceneNames.Loader);
    }

    /// <summary>Tells every pane that the menu scene ends, and lets no more touches in.</summary>
    public void PrepareForSceneChange()
    {
        IsPreparingForSceneChange = true;
        entry.Leave();
        foreach (var pane in walk.All)
        {
            pane.WillChangeScene();
        }
        touchController?.Toggle(false);
    }

    protected override void OnCreated()
    {
        Live.Value = this;
        IPaneHost.Current = this;
        InputSuppressed = false;
        InputSuppressedByLoader = true;
        foreach (var pane in AllPanes())
        {
            walk.Register(pane);
            pane.Object.SetActive(false);
            pane.Object.AddComponent(new ReportScreenName { screenName = $"{pane.type}" });
        }
        GameEngine.Time.Scale = 1;
    }

    protected override IEnumerator StartedRoutine()
    {
        if (!Global.Initialized)
        {
            yield return Global.EnsureInitialized();
        }
        TutorialManager.Instance.ResetPane();
        RefreshTopBarVisibility();
        foreach (var pane in walk.All)
        {
            pane.Prepare();
        }
        DeliveryWindow.instance = deliveryWindow;
        Guard.Run(entry.StackPanes, this, nameof(entry.StackPanes));
        PromotionManager.Instance.StarterPacks.DecrementStarterPackCounter();
        SpecialOfferController.Instance.MenuStarted();
        EscapeButtonHandler.Register(this);
        ShowTopPane();
        mainShowcase?.ForceSetActive(false);
        specialShowcase?.ForceSetActive(false);
        GameEngine.Time.TargetFrameRate = MenuFrameRate;
        if (TutorialManager.Instance.Step == TutorialStep.ChooseName)
        {
            initialNameWindow?.Show();
        }
        if (Loader.instance == null)
        {
            Invoke(LetInputIn, LoaderGracePeriod);
        }
        loadingSavingToGoogle?.Init();
        RemoteConfig.Instance.CheckStartingOffer();
        if (RemoteConfig.Instance.StartingOfferMilesoneVar == StartOfferShowCases.START_LOL)
        {
            Offers.Sell(static menu => menu.ShowStartingOffer());
        }
        entry.MakeOffers();
        MenuTutorialItems.instance?.Refresh();
    }

    protected override void OnFrame() => Offers.Advance(GameEngine.Time.FrameTime);

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && !Global.PauseEventSuppressed)
        {
            Log.Info($"{GetTag()}Player came back from background, refreshing top pane");
            if (InputEnabled)
            {
                RefreshCurrentPane();
            }
        }
    }

    protected override void OnDestroyed()
    {
        EscapeButtonHandler.Deregister(this);
        if (instance == this)
        {
            Live.Value = null;
            IPaneHost.Current = null;
            // Windows over a race take keys and presses as well.
            InputSuppressed = false;
        }
    }

    private static bool IsOfRaces(Pane pane) =>
        pane.type is PaneType.RaceMap or PaneType.GameEvents or PaneType.Versus or PaneType.SpecialRacesPane;

    private void Open(PaneType pane) => ShowPane(pane, canBackToPrevious: true);

    /// <summary>Whoever isn't signed in needs a connection for that.</summary>
    private static void OpenGamesService(Action open)
    {
        if (GameServices.IsPlayerAuthenticated || Device.IsConnected())
        {
            open();
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    /// <summary>There is no way back to results; in their place the player finds more races of the same kind.</summary>
    private void PutRacesBelowResults(Race race)
    {
        var races = RaceEntrance.GetPaneOf(race.RaceVariant);
        walk.PushBelowTop(races);
        if (races == PaneType.SpecialRacesPane)
        {
            specialRacesWindow?.SetWithTier(race.raceData.Tier, isNoTierRace: race.RaceVariant == RaceVariant.Daily);
        }
    }

    private void ShowTopPane()
    {
        walk.ShowTop();
        if (shouldShowSpecialOfferOnMainMenu && GetCurrentPaneType() == PaneType.Main && OfferMoments.HasNewWeekendPacks())
        {
            Offers.Sell(OfferWeekendPacks, PaneType.Main);
            shouldShowSpecialOfferOnMainMenu = false;
        }
    }

    private static void OfferWeekendPacks(MenuControl menu)
    {
        if (OfferMoments.HasNewWeekendPacks())
        {
            menu.ShowSpecialOfferWindow();
        }
    }

    private void ToggleQuitPopup()
    {
        if (quitConfirmPopup is not { } popup)
        {
            return;
        }
        if (!popup.IsActive)
        {
            mainCam?.GetComponent<CameraShaker>()?.ShakeShake();
        }
        popup.SetActive(!popup.IsActive);
    }

    private void LetInputIn() => InputSuppressedByLoader = false;
}
