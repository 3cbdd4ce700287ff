/*
 * Runs the mechanic's screen, which offers either boosted races or fuel depending on currentMode.
 * Init loads the prices and amounts, WillShow subscribes to purchase events and draws, and
 * WillHide undoes both. Button actions check or start something, and their results come back
 * through popup callbacks, video callbacks or those events; nearly all then call Refresh, which
 * picks the visible group and fills it. While the tank is not full, the fuel view also schedules
 * its own next Refresh. AdRewards, FuelTank and PlayerData hold the lasting state, while the
 * fields here hold only the current choice.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The mechanic's screen: a boost for the next races, or fuel.</summary>
public sealed class MechanicPane : Pane
{
    /// <summary>Boosted races that videos pay for in a day.</summary>
    public const int MostVideoRaces = 5;

    /// <summary>What the player came for.</summary>
    public Mode currentMode;

    /// <summary>
    /// Both requests are made once in the constructor and started again for each video;
    /// StopListening cancels them.
    /// </summary>
    private readonly VideoRequest boostVideo;
    private readonly VideoRequest fuelVideo;

    /// <summary>
    /// Holds default data until Init replaces it, so Init has to run before prices are shown or
    /// charged.
    /// </summary>
    private MechanicData mechanicData = new();
    /// <summary>
    /// Option and cost are remembered here because BuyMechanic takes no arguments and may run only
    /// after a popup is confirmed.
    /// </summary>
    private int selectedMechanicOption;
    private int currentOptionCost;
    /// <summary>
    /// Chooses between the two fuel views; it has no effect in race mode.
    /// </summary>
    private bool isFreeFuelChosen;

    public MechanicPane()
    {
        boostVideo = new VideoRequest(AdSlot.DAILY, AdMechanic);
        fuelVideo = new VideoRequest(AdSlot.FUEL, RewardedVideoClosed);
    }

    /// <summary>The two services of the mechanic.</summary>
    public enum Mode
    {
        Race = 0,
        Fuel = 1,
    }

    /// <summary>All that belongs to boosted races.</summary>
    public required SceneObject mainGroup { get; init; }

    /// <summary>All that belongs to fuel.</summary>
    public required SceneObject fuelGroup { get; init; }

    /// <summary>Fuel for a video, which lies above the rest of the fuel.</summary>
    public required SceneObject freeFuelGroup { get; init; }

    /// <summary>The three offers of boosted races.</summary>
    public required MechanicButton[] buttons { get; init; }

    public required SceneObject activeRacesObject { get; init; }

    public required TMProLocalizedLabel activeRacesText { get; init; }

    public bool IsRaceMode => currentMode == Mode.Race;

    /// <summary>Leads to the video for fuel, which a full tank has no room for.</summary>
    public required SceneObject freeFuelButton { get; init; }

    /// <summary>Tells how much is in the tank.</summary>
    public required Label fuelDisplay { get; init; }

    public required Label refillCostDisplay { get; init; }

    public required DisableableMenuButton fullRefillButton { get; init; }

    public required SceneObject upgradeTankButton { get; init; }

    public required DisableableMenuButton unlimitedTankButton { get; init; }

    public required SceneObject subscriptionButton { get; init; }

    public required Label tankUpgradePriceDisplay { get; init; }

    public required Label unlimitedFuelPriceDisplay { get; init; }

    public required Label vipPriceDisplay { get; init; }

    public required FuelCountdownDisplay fuelCountdownDisplay { get; init; }

    /// <summary>Stands in place of the countdown when nothing is missing.</summary>
    public required SceneObject fullMark { get; init; }

    /// <summary>
    /// True only in two tutorial steps. It sets the price, the first button's text and the tutorial
    /// hint, so these three agree.
    /// </summary>
    private static bool IsFirstBoostFree =>
        TutorialManager.Instance.MechanicStep is MechanicTutorialStep.Started or MechanicTutorialStep.Explained;

    /// <summary>
    /// Only stores the mode. The groups change at the next Refresh, which WillShow performs, so set
    /// it before showing.
    /// </summary>
    public void SetMode(Mode mode) => currentMode = mode;

    public override void Init()
    {
        base.Init();
        mechanicData = GameData.instance.mechanic;
    }

    public override void WillShow()
    {
        base.WillShow();
        // Each handler added here is removed in StopListening; a new one must be added in both
        // places.
        FuelTank.FuelTankExtendedEvent.Add(UpgradeTankSuccess);
        FuelTank.UnlimitedFuelBoughtEvent.Add(UnlimitedFuelBought);
        Subscription.SubscriptionBoughtEvent.Add(VIPBought);
        RefreshIAPPrices();
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.RaceDaily);
        // Comes last, so the first drawing uses the current mode and data.
        Refresh();
    }

    public override void WillHide()
    {
        base.WillHide();
        StopListening();
        // The fuel view may have a redraw waiting; left alone, it would run on the hidden pane and
        // switch a group on again.
        CancelInvoke(Refresh);
        MenuTutorialItems.instance?.mechanicLeave?.SetActive(false);
        isFreeFuelChosen = false;
        // Turns all three groups off; the Refresh in the next WillShow turns the right one back
        // on.
        Array.ForEach([mainGroup, fuelGroup, freeFuelGroup], static group => group.SetActive(false));
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        StopListening();
    }

    /// <summary>
    /// Refuses while the video view is open. PrepareToHide closes that view, after which this
    /// returns true.
    /// </summary>
    public override bool CanHide() => !freeFuelGroup.IsActive;

    /// <summary>The way back leads from the video to the rest of the fuel first.</summary>
    public override void PrepareToHide()
    {
        isFreeFuelChosen = false;
        Refresh();
    }

    public override void Refresh()
    {
        // Drops the video choice once the tank is full, so a refill by any route leads back to the
        // main fuel view.
        isFreeFuelChosen &= !FuelTank.IsFuelFull();
        // The three conditions exclude each other, so exactly one group is visible: races in race
        // mode, otherwise the free fuel view if chosen, else the main fuel view.
        mainGroup.SetActive(IsRaceMode);
        fuelGroup.SetActive(!IsRaceMode && !isFreeFuelChosen);
        freeFuelGroup.SetActive(!IsRaceMode && isFreeFuelChosen);
        if (IsRaceMode)
        {
            RefreshRaces();
        }
        else
        {
            RefreshFuel();
        }
        // The hint to buy follows the same condition as the free price, so it goes away once the
        // tutorial step moves on.
        MenuTutorialItems.instance?.mechanicBuy?.SetActive(IsRaceMode && IsFirstBoostFree);
    }

    public void BackAction() => MenuControl.instance!.GoBack();

    public void MechanicHelp1Action() => TryBuyingMechanic(0);

    public void MechanicHelp2Action() => TryBuyingMechanic(1);

    public void MechanicHelp3Action() => TryBuyingMechanic(2);

    public void MechanicHelpFreeAction()
    {
        // The same limits that make MechanicAdButton look disabled are checked again here, where
        // the video would start. The press is ignored without a message.
        if (AdRewards.AdMechanicRaceActive || AdRewards.AdMechanicRacesUsed >= MostVideoRaces)
        {
            return;
        }
        if (Connectivity.IsInternetConnected())
        {
            boostVideo.Start();
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    /// <summary>
    /// Nothing is charged here; BuyRefill runs as the callback of the question about spending gold.
    /// </summary>
    public void FullRefillAction() => PopupManager.AskBeforeSpendingGold(mechanicData.fullRefillCost, BuyRefill);

    private void BuyRefill()
    {
        // On failure the screen stays open behind the popup; redrawing, leaving and reporting
        // happen only after success.
        if (!FuelTank.TryBuyRefill())
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
            return;
        }
        Refresh();
        Log.Info("Fuel refilled");
        MenuControl.instance!.GoBack();
        Analytics.ReportEvent("refill_fuel");
    }

    public void UpgradeTankAction()
    {
        Log.Info("Trying to upgrade tank");
        // Only starts the purchase. The pane learns of a tank extension through
        // FuelTankExtendedEvent, which leads to UpgradeTankSuccess.
        new PurchaseRequest(ShopData.FuelExtensionId).Start();
    }

    public void UnlimitedTankAction() => new PurchaseRequest(ShopData.UnlimitedFuelId).Start();

    public void VipAction() => MenuControl.instance!.ShowVipOfferWindow();

    public void FreeFuelAction()
    {
        isFreeFuelChosen = true;
        Refresh();
    }

    public void WatchAction() => fuelVideo.Start();

    public void RefreshIAPPrices()
    {
        tankUpgradePriceDisplay.Text = StoreManager.GetPriceStringFor(ShopData.FuelExtensionId);
        unlimitedFuelPriceDisplay.Text = StoreManager.GetPriceStringFor(ShopData.UnlimitedFuelId);
        vipPriceDisplay.Text = StoreManager.GetPriceStringFor(ShopData.GetSubscriptionId(SubscriptionType.WEEKLY));
    }

    protected override void OnDestroyed() => StopListening();

    /// <summary>
    /// Called on hiding, on a scene change and on destruction, so it can run more than once for one
    /// showing. It also cancels both videos, not just the event handlers.
    /// </summary>
    private void StopListening()
    {
        FuelTank.FuelTankExtendedEvent.Remove(UpgradeTankSuccess);
        FuelTank.UnlimitedFuelBoughtEvent.Remove(UnlimitedFuelBought);
        Subscription.SubscriptionBoughtEvent.Remove(VIPBought);
        boostVideo.Cancel();
        fuelVideo.Cancel();
    }

    private void RefreshRaces()
    {
        activeRacesObject.SetActive(AdRewards.MechanicRaces > 0);
        activeRacesText.RefreshParams($"{AdRewards.MechanicRaces}");
        // Pairs each button with the boost at the same index, so mechanicData.boosts must not be
        // shorter than buttons.
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetData(mechanicData.boosts[i]);
        }
        // Overwrites what the loop has just written to the first button, so it must stay after it.
        if (IsFirstBoostFree)
        {
            buttons[0].SetFree(mechanicData.boosts[0]);
        }
    }

    private void TryBuyingMechanic(int option)
    {
        selectedMechanicOption = option;
        // With the first boost free, option 0 costs 0 while options 1 and 2 keep their
        // premiumCost. The result is stored because it is also the amount charged later.
        currentOptionCost = option == 0 && IsFirstBoostFree ? 0 : mechanicData.boosts[option].premiumCost;
        // An early check that spends nothing; it spares the player a popup for something out of
        // reach.
        if (!PlayerData.CanSpendCurrency(CurrencyType.Premium, currentOptionCost))
        {
            SayTooDear();
            return;
        }
        // A free boost is granted at once, since there is no spending to confirm; a priced one
        // waits for the popup.
        if (currentOptionCost == 0)
        {
            BuyMechanic();
        }
        else
        {
            PopupManager.CreateBuyMechanicPopup(currentOptionCost, mechanicData.boosts[option].raceCount, BuyMechanic);
        }
    }

    private void BuyMechanic()
    {
        // The balance can change while the popup is open, so the purchase itself can still fail.
        // Then no event is reported and the tutorial does not advance.
        if (!AdRewards.TryBuyMechanicRaces(mechanicData.boosts[selectedMechanicOption].raceCount, currentOptionCost))
        {
            SayTooDear();
            return;
        }
        // Reported only after a successful purchase, the free one included. The last arm covers
        // option 2.
        Analytics.ReportEvent(selectedMechanicOption switch { 0 => "hard_power_bonus_2", 1 => "hard_power_bonus_5", _ => "hard_power_bonus_15" });
        // Applies to the first offer during a running tutorial, with both end steps excluded. It
        // moves the tutorial on and shows the hint to leave, which WillHide hides again.
        if (selectedMechanicOption == 0
            && TutorialManager.Instance.MechanicStep is > MechanicTutorialStep.NotStarted and < MechanicTutorialStep.Finished)
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.FreeMechanicUsed);
            MenuTutorialItems.instance?.mechanicLeave?.SetActive(true);
        }
        // Runs after the tutorial event, so the price of the first button and the buying hint
        // reflect the step as it is now.
        Refresh();
    }

    /// <summary>
    /// RemoteConfig decides between the general popup for missing currency and one with a text of
    /// the mechanic's own.
    /// </summary>
    private static void SayTooDear()
    {
        if (RemoteConfig.Instance.MissingCurrency)
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
        else
        {
            PopupManager.CreateInsufficientGoldPopup("popup_mech_not_enough", null);
        }
    }

    /// <summary>
    /// Callback of boostVideo. The race is recorded first, so the comparison below sees the count
    /// that includes it.
    /// </summary>
    private void AdMechanic()
    {
        AdRewards.SetAdMechanicRace();
        Analytics.ReportEvent("ad_boost_enable");
        if (AdRewards.AdMechanicRacesUsed >= MostVideoRaces)
        {
            Analytics.ReportEvent("ad_boost_final");
        }
        Refresh();
    }

    private void RefreshFuel()
    {
        var config = RemoteConfig.Instance;
        var isSubscribed = PlayerData.isSubscriptionActive;
        fuelDisplay.Text = $"{PlayerData.Fuel} / {PlayerData.MaxFuel}";
        refillCostDisplay.Text = $"{mechanicData.fullRefillCost}";
        // Enabling and look are separate settings and must use the same condition, or the button
        // would look pressable when it is not.
        fullRefillButton.SetEnabled(!FuelTank.IsFuelFull());
        fullRefillButton.GetComponent<ButtonElement>()!.State = FuelTank.IsFuelFull() ? ButtonState.Disabled : ButtonState.Normal;
        freeFuelButton.SetActive(!FuelTank.IsFuelFull());
        // Unlimited fuel is offered only while subscriptions are switched off, and the
        // subscription only while they are on, so at most one of them shows. An active
        // subscription hides both, and the tank upgrade as well.
        unlimitedTankButton.SetActive(config is { UnlimitedFuelEnabled: true, SubscriptionEnabled: false } && !isSubscribed);
        // Ownership only disables this button; whether it is visible was settled on the line
        // before.
        unlimitedTankButton.SetEnabled(!PlayerData.UnlimitedFuel);
        subscriptionButton.SetActive(!isSubscribed && config.SubscriptionEnabled);
        upgradeTankButton.SetActive(!FuelTank.FuelTankExtension && !isSubscribed);
        RefreshCountdown();
    }

    private void RefreshCountdown()
    {
        var isFull = FuelTank.IsFuelFull();
        fullMark.SetActive(isFull);
        // Refresh leads here each time, so the earlier appointment is cancelled first; otherwise
        // the pending calls would pile up.
        CancelInvoke(Refresh);
        // -1 stands for no countdown. A negative value from the timer hides the display in the
        // same way, but as the tank is not full the pane looks again a second later.
        var seconds = isFull ? -1 : FreeFuelTimer.Instance.NextRefillSeconds;
        fuelCountdownDisplay.SetActive(seconds >= 0);
        if (seconds >= 0)
        {
            fuelCountdownDisplay.Set(seconds);
        }
        if (!isFull)
        {
            // The extra second puts the redraw after the refill is due: 30 seconds left gives 31,
            // while 0 gives 1, so it never repeats without a pause.
            Invoke(Refresh, Math.Max(0, seconds) + 1);
        }
    }

    /// <summary>
    /// Callback of fuelVideo. The final Refresh closes the video view if the tank is now full;
    /// otherwise it stays open and another video can be started.
    /// </summary>
    private void RewardedVideoClosed()
    {
        Log.Info("Awarding player");
        Analytics.ReportFuelScreenWatched();
        AdRewards.GiveMechanicFuel();
        Refresh();
    }

    private void UpgradeTankSuccess() => LeaveWith("Upgraded tank");

    private void UnlimitedFuelBought() => LeaveWith("Unlimited tank");

    private void VIPBought() => LeaveWith("Unlimited tank");

    /// <summary>
    /// The order matters: CanHide refuses while the free fuel group is active, so the choice is
    /// cleared and Refresh hides that group before GoBack is called.
    /// </summary>
    private void LeaveWith(string news)
    {
        Log.Info(news);
        isFreeFuelChosen = false;
        Refresh();
        MenuControl.instance!.GoBack();
    }
}
