/*
 * Tells the outcome of the last race in timed steps and then offers the ways on. WillShow leads to
 * ShowResults, which fills the panels and schedules ShowBest and AllAnimationsFinished by the
 * current TimingGroup. SkipAction cuts this short, and both ways meet in AllAnimationsFinished,
 * which lifts skipCollider, frees the input, tells the news and offers the doubled reward. While
 * skipCollider is active, NextAction skips instead of leaving. WillHide then stops timers and
 * videos, unhooks the fuel event and clears Race.current.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shows how the last race went and what it has paid, and leads on to the next one.</summary>
public sealed class ResultsPane : Pane
{
    /// <summary>
    /// The bottom bar starts this far off its place and slides back into it within BarSlideTime.
    /// </summary>
    private const float BarSlideWay = 600;
    private const float BarSlideTime = 0.5f;
    /// <summary>
    /// Counted from the start of the bar's slide, not from the start of the telling.
    /// </summary>
    private const float WooshDelay = 0.3f;
    /// <summary>
    /// The extra wait that AllAnimationsFinished grants once when a new level is pending.
    /// </summary>
    private const float TotalTime = 0.7f;

    /// <summary>
    /// The values follow the order of TimingGroup's parameters: here the winner's status comes
    /// after 2 seconds, the loser's after 3, and the telling ends after 7. A versus race ends after
    /// 4.
    /// </summary>
    private static readonly TimingGroup normalTimingGroup = new(2, 3, 4, 5.5f, 6, 7);
    private static readonly TimingGroup versusTimingGroup = new(0.5f, 1, 1, 2.8f, 3, 4);

    private readonly RewardDoubling doubling;
    private readonly VideoRequest fuelVideo;

    /// <summary>
    /// Taken from Race.current in ShowResults and kept, because WillHide sets the shared one to
    /// null.
    /// </summary>
    private Race? race;
    private ResultsNews? news;
    /// <summary>
    /// Stays false if there was no race to show, so the next WillShow tries again.
    /// </summary>
    private bool shownResults;
    /// <summary>
    /// Lets AllAnimationsFinished make up for a ShowBest whose timer was cancelled by a skip.
    /// </summary>
    private bool bestShown;
    private bool topBarRefreshed;
    /// <summary>
    /// Never reset. Besides blocking a second skip, it takes away the wait for the total and tells
    /// the news that the player is in a hurry.
    /// </summary>
    private bool skippedAlready;
    private bool hasWaitedForTotal;

    public ResultsPane()
    {
        // Both helpers need this instance, which a field initializer may not refer to, so they are
        // made here.
        doubling = new RewardDoubling(this);
        fuelVideo = new VideoRequest(AdSlot.FUEL, FuelRewardedVideoClosed);
    }

    public required ResultsRacerInfo playerDisplay { get; init; }

    public required ResultsRacerInfo opponentDisplay { get; init; }

    /// <summary>The panels of a race against another player.</summary>
    public required ResultsRacerInfo versusPlayerDisplay { get; init; }

    public required ResultsRacerInfo versusOpponentDisplay { get; init; }

    public required ResultsRewards rewardDisplays { get; init; }

    public required ResultsButtonGroup buttons { get; init; }

    public required ResultsCarAnim carAnim { get; init; }

    public required DoubleRaceRewardButton raceRewardButton { get; init; }

    /// <summary>Lies over the whole screen until all has been told; a touch ends the telling.</summary>
    public required SceneObject skipCollider { get; init; }

    /// <summary>Carries the buttons.</summary>
    public required Element bottomBar { get; init; }

    /// <summary>Whether the race is still being told; whoever wants to leave meanwhile first hears how it ended.</summary>
    public bool IsTelling => skipCollider.IsActive;

    public override (CarData Data, int Rating)? CarInBar => race?.DrivenCar?.Rated;

    /// <summary>
    /// Depends on race: until ShowResults has set it, IsVersus is false and the normal timing and
    /// panels are chosen.
    /// </summary>
    private TimingGroup currentTimingGroup => IsVersus ? versusTimingGroup : normalTimingGroup;

    private bool IsVersus => race?.RaceVariant == RaceVariant.Versus;

    private ResultsRacerInfo PlayerPanel => IsVersus ? versusPlayerDisplay : playerDisplay;

    private ResultsRacerInfo OpponentPanel => IsVersus ? versusOpponentDisplay : opponentDisplay;

    /// <summary>The name of a race's kind in reports.</summary>
    public static string RaceTypeToString(Race race) => race.RaceVariant switch
    {
        RaceVariant.Boss => "boss_race",
        RaceVariant.Daily => "daily_race",
        RaceVariant.Limited => "limited_race",
        RaceVariant.Brand => "sponsor_race",
        RaceVariant.Master => "master_race",
        RaceVariant.Versus => "ladder_race",
        RaceVariant.Event => "liveops_race",
        RaceVariant.Debug => "debug_race",
        _ => "street_race",
    };

    public override void WillShow()
    {
        base.WillShow();
        if (!shownResults)
        {
            ShowResults();
        }
        FuelTank.FuelTankExtendedEvent.Add(FuelTankExtendedCallback);
        MenuControl.InputSuppressed = true;
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        TapjoyManager.Instance.offerwall.CheckTapjoyBalance();
    }

    public override void WillHide()
    {
        base.WillHide();
        // Stops the steps still to come, so that AllAnimationsFinished doesn't tell its news after
        // the pane has gone.
        CancelInvoke();
        // The top bar leads away while the race is still being told.
        rewardDisplays.ForceFinish();
        // Makes up for the refresh if the player leaves before the end; after a finished telling
        // it does nothing.
        RefreshTopBar();
        CancelVideos();
        carAnim.Clear();
        carAnim.SetActive(false);
        MenuControl.instance?.RemovePane(PaneType.Results);
        FuelTank.FuelTankExtendedEvent.Remove(FuelTankExtendedCallback);
        // Null means that there are no upgrades to put back.
        if (CarManager.Instance.Tuning.preRacePlayerUpgrades != null)
        {
            CarManager.Instance.Tuning.RestorePreRaceUpgrades();
        }
        (race?.raceData as VersusRaceData)?.Cleanup();
        // Whatever still needs Race.current has to run before this; the pane's own race field
        // keeps its value.
        Race.current = null;
        MultiplayerController.LeaveRace();
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        FuelTank.FuelTankExtendedEvent.Remove(FuelTankExtendedCallback);
    }

    /// <summary>Ends the telling at once: everything stands as it would in the end.</summary>
    public void SkipAction()
    {
        if (skippedAlready || !skipCollider.IsActive)
        {
            return;
        }
        // Must be set before AllAnimationsFinished is called, which would otherwise wait for a
        // pending level.
        skippedAlready = true;
        skipCollider.SetActive(false);
        carAnim.ForceFinish();
        Tweens.CompleteUnder(Object);
        rewardDisplays.ForceFinish();
        // Drops the timed call of AllAnimationsFinished; left in place, it would tell the news a
        // second time. ShowBest may be dropped with it, which the direct call below makes up for.
        CancelInvoke();
        AllAnimationsFinished();
    }

    /// <summary>Leads on; while the race is still being told, it first ends that, so that nobody misses what comes with it.</summary>
    public void NextAction()
    {
        // One press ends the telling, and it takes another to leave.
        if (IsTelling)
        {
            SkipAction();
        }
        else
        {
            AdBreak.Take(this, GoNext);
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
        // A race is shared once; whoever is asked to log in first hasn't shared it yet.
        buttons.shareButton.SetActive(!SocialMedia.FBIsLoggedIn);
        SocialMedia.ShareRace(race!);
    }

    public void ProfileAction()
    {
        Log.Info("Profile");
        MenuControl.instance!.GoBackTo(PaneType.Profile);
    }

    public void UpgradeAction()
    {
        // Counted here and not through FollowOffer, because GoToUpgrades has to choose the car
        // before leaving and adds no click when called by itself.
        GameSessionInfo.resultsOfferClicks++;
        GoToUpgrades();
    }

    public void CustomizeAction() => FollowOffer(PaneType.Customize);

    public void MechanicAction()
    {
        Log.Info("Mechanic");
        FollowOffer(PaneType.Mechanic);
    }

    public void SpecialPromoAction() => FollowOffer(PaneType.CarShop);

    public void GoToSpecialPromotion()
    {
        // The pane is prepared before it is shown.
        MenuControl.instance!.dealerPane?.SetForSpecialPromo();
        LeaveFor(PaneType.CarShop);
    }

    public void GoToDecals()
    {
        // The lesson on paint would keep them closed.
        TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeColorChanged);
        // The tab is chosen before leaving, so that the pane opens on the decals.
        MenuControl.instance!.carPane?.lowerBar.OpenOn(PaneCarLowerBar.Option.Decals);
        LeaveFor(PaneType.Customize);
    }

    public void GoToUpgrades()
    {
        // Against other players and for sponsors, the car need not be the one in use.
        if (race?.DrivenCar is { } car && car != CarManager.Instance.CurrentPlayerCar)
        {
            MenuControl.instance!.upgradePane?.SetForcedCar(car.carId);
        }
        LeaveFor(PaneType.Upgrades);
    }

    public void DoubleRewardAction() => doubling.Start();

    public void FreeFuelAction()
    {
        GameSessionInfo.resultsOfferClicks++;
        Log.Info("Free fuel");
        fuelVideo.Start();
    }

    public void RefillAction()
    {
        GameSessionInfo.resultsOfferClicks++;
        // Nothing is bought yet: BuyRefill is handed on as the step to take after the question.
        PopupManager.AskBeforeSpendingGold(GameData.instance.mechanic.fullRefillCost, BuyRefill);
    }

    private void BuyRefill()
    {
        Log.Info("Fuel refill");
        // Only a refill that was really bought hides the offer; after a failure the player can try
        // again.
        if (FuelTank.TryBuyRefill())
        {
            buttons.HideOffer();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    public void ExtendAction()
    {
        GameSessionInfo.resultsOfferClicks++;
        if (FuelTank.FuelTankExtension || !Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else
        {
            // The offer stays until the tank extension event calls FuelTankExtendedCallback.
            StoreManager.PurchaseItem(ShopData.FuelExtensionId);
        }
    }

    public void IAPAction()
    {
        GameSessionInfo.resultsOfferIAPClicked = true;
        Log.Info("IAP");
        new PurchaseRequest(buttons.currentIAPId).Start();
    }

    /// <summary>
    /// Covers a pane that is destroyed without having been hidden first.
    /// </summary>
    protected override void OnDestroyed() => CancelVideos();

    private void GoNext()
    {
        Log.Info("Next");
        GoOnFrom(race);
        // Comes after GoOnFrom, so the way to the next pane has been asked for before an offer is
        // added.
        if (SpecialOfferController.specialOffersSeen)
        {
            TruckOffers.Add(MonsterOffersManager.Instance.offerToShow);
        }
    }

    private static void GoOnFrom(Race? race)
    {
        var menu = MenuControl.instance!;
        // A null race gives the map, so the branch for special races below can rely on having one.
        var pane = race == null ? PaneType.RaceMap : RaceEntrance.GetPaneOf(race.RaceVariant);
        if (pane == PaneType.SpecialRacesPane)
        {
            menu.GoBackToSpecialRacesPane(race!.raceData.Tier, isNoTierRace: race.RaceVariant == RaceVariant.Daily);
        }
        else
        {
            menu.GoBackTo(pane);
        }
    }

    private void FollowOffer(PaneType pane)
    {
        GameSessionInfo.resultsOfferClicks++;
        LeaveFor(pane);
    }

    /// <summary>
    /// For side trips: it asks for a way back to the results, where shownResults keeps a race from
    /// being told again.
    /// </summary>
    private static void LeaveFor(PaneType pane) => MenuControl.instance!.ShowPane(pane, canBackToPrevious: true);

    /// <summary>
    /// Runs as the callback of fuelVideo. It gives the fuel, reports which of the two banners was
    /// watched and takes the offer away.
    /// </summary>
    private void FuelRewardedVideoClosed()
    {
        Log.Info("#### post-race free fuel ad watched");
        AdRewards.GiveFuelAfterRace();
        if (AdRewards.ImprovedFreeFuelShowed)
        {
            Analytics.Banner2Watched();
        }
        else
        {
            Analytics.Banner1Watched();
        }
        buttons.HideOffer();
    }

    /// <summary>
    /// Add and Remove must be given equal delegates to match. A named method provides that; two
    /// separate lambdas wouldn't.
    /// </summary>
    private void FuelTankExtendedCallback() => buttons.HideOffer();

    /// <summary>Tells the race once; coming back to the screen finds it as it was left.</summary>
    private void ShowResults()
    {
        race = Race.current;
        if (race == null)
        {
            // Without this IsTelling would stay true, and NextAction would try to skip a telling
            // that never began.
            skipCollider.SetActive(false);
            return;
        }
        shownResults = true;
        news = new ResultsNews(this, race);
        ShowRacers(race);
        rewardDisplays.SetAnimated(race, currentTimingGroup.detailedStatsDelay);
        ShowButtons(race);
        // Stays disabled during the telling; AllAnimationsFinished has doubling make the offer at
        // the end.
        raceRewardButton.SetDisabled();
        if (IsVersus)
        {
            carAnim.PlayForVersus(currentTimingGroup.opponentExitDelay);
        }
        else
        {
            carAnim.Play(currentTimingGroup.opponentExitDelay);
        }
        // In a normal race the best time is marked after 4 seconds and the telling ends after 7;
        // in a versus race after 1 and 4.
        Invoke(ShowBest, currentTimingGroup.showBestDelay);
        Invoke(AllAnimationsFinished, currentTimingGroup.totalAnimationTime);
    }

    private void ShowRacers(Race race)
    {
        // Goes over all four, so that the pair not in use is switched off; an opponent's panel
        // also needs an opponent.
        foreach (var panel in new[] { playerDisplay, opponentDisplay, versusPlayerDisplay, versusOpponentDisplay })
        {
            panel.SetActive(panel == PlayerPanel || (panel == OpponentPanel && race.opponent != null));
            panel.SetNewBest(false);
        }
        // Filled before the layout is refreshed and animated after it, so that the positions
        // already fit the contents.
        var racers = new ResultsRacers(PlayerPanel, OpponentPanel);
        racers.Fill(race);
        // The panels animate their parts from where the layout has put them.
        GetComponent<ScreenLayout>()!.Refresh();
        racers.Animate(race, currentTimingGroup.winnerStatusDelay, currentTimingGroup.loserStatusDelay);
    }

    private void ShowButtons(Race race)
    {
        // No buttons are set up while a demo tier is pending or this tutorial step isn't done.
        if (RaceManager.Instance.GetLowestPendingDemoTier() != null || !TutorialManager.Instance.StepIsDone(TutorialStep.BossRaceLost))
        {
            buttons.Hide();
        }
        else
        {
            // A missing result is passed on as a time of 0 milliseconds.
            buttons.SetFor(
                race.DrivenCar != null,
                race.CanUpgradesHelp,
                race.HasPlayerWon(),
                race.RaceVariant,
                race.playerResult?.timeMillis ?? 0,
                race.opponentResult?.timeMillis ?? 0);
        }
        // Moved away at once, because the slide begins only after the whole telling and the bar
        // would stand in its place until then.
        bottomBar.Slide = new(0, -BarSlideWay);
        // In a normal race the bar starts to move at 7 seconds, the woosh follows at 7.3 and the
        // bar rests at 7.5.
        Tweens.Run(-BarSlideWay, 0, BarSlideTime, height => bottomBar.Slide = new(0, height))
            .After(currentTimingGroup.totalAnimationTime).With(Ease.OutSine).OwnedBy(this).OnStart(() => Invoke(PlayWoosh, WooshDelay));
    }

    private void PlayWoosh() => MenuAudio.instance?.PlayWoosh2();

    private void ShowBest()
    {
        bestShown = true;
        PlayerPanel.SetNewBest(race!.isPlayerBest);
    }

    private void AllAnimationsFinished()
    {
        // With a level pending and no skip, this method runs twice: the first pass sets the flag
        // and returns, the second comes 0.7 seconds later and goes on. The collider stays active
        // in between, so a touch can still skip.
        if (!skippedAlready && !hasWaitedForTotal && PlayerData.IsLevelPending())
        {
            // A new level would cover the sum while it still counts.
            hasWaitedForTotal = true;
            Invoke(AllAnimationsFinished, TotalTime);
            return;
        }
        skipCollider.SetActive(false);
        MenuControl.InputSuppressed = false;
        if (!bestShown)
        {
            ShowBest();
        }
        // Told only after the collider is gone and the input is free, as the collider would lie
        // over whatever appears.
        news!.Tell(isInHurry: skippedAlready);
        RefreshTopBar();
        doubling.Offer(race!);
    }

    private void RefreshTopBar()
    {
        // Both the end of the telling and WillHide come through here; the first of them refreshes
        // and the other does nothing.
        if (!topBarRefreshed)
        {
            topBarRefreshed = true;
            PlayerData.Refresh();
        }
    }

    /// <summary>
    /// Called on hiding and again on destruction, so both Cancel calls can come twice for one pane.
    /// </summary>
    private void CancelVideos()
    {
        doubling.Cancel();
        fuelVideo.Cancel();
    }

    /// <summary>When each chapter of the results begins, in seconds from the first picture.</summary>
    private sealed record TimingGroup(
        float winnerStatusDelay,
        float loserStatusDelay,
        float showBestDelay,
        float detailedStatsDelay,
        float opponentExitDelay,
        float totalAnimationTime);
}
