/*
 * Handles the fuel side of the mechanic's pane: a full refill for premium currency, store
 * purchases, and fuel for a watched video. Each action changes PlayerData or starts a request, and
 * the display is then redrawn through Refresh. RefreshFuel sets the texts and decides which offers
 * can be seen or pressed, then RefreshCountdown schedules the next redraw for when fuel is due.
 * Purchases that succeed end in LeaveWith, which closes the screen.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// Fuel: at once, more of it, or without end.
public sealed partial class MechanicPane
{
    /// <summary>
    /// True once the player has picked fuel for a video; FreeFuelAction sets it and LeaveWith
    /// clears it.
    /// </summary>
    private bool isFreeFuelChosen;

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

    public void FullRefillAction()
    {
        // The payment comes first and its result decides: when it fails, the tank is left as it
        // was and the screen stays open behind the popup.
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, mechanicData.fullRefillCost))
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
            return;
        }
        PlayerData.RefillFuel();
        Refresh();
        Log.Info("Fuel refilled");
        MenuControl.instance!.GoBack();
        Analytics.ReportEvent("refill_fuel");
    }

    public void UpgradeTankAction()
    {
        Log.Info("Trying to upgrade tank");
        StoreManager.TryPurchaseItem(ShopData.FuelExtensionId);
    }

    public void UnlimitedTankAction() => StoreManager.TryPurchaseItem(ShopData.UnlimitedFuelId);

    public void VipAction() => MenuControl.instance!.ShowVipOfferWindow();

    public void FreeFuelAction()
    {
        isFreeFuelChosen = true;
        Refresh();
    }

    public void WatchAction() => fuelVideo.Start();

    /// <summary>
    /// The subscription is priced by its weekly plan.
    /// </summary>
    public void RefreshIAPPrices()
    {
        tankUpgradePriceDisplay.Text = StoreManager.GetPriceStringFor(ShopData.FuelExtensionId);
        unlimitedFuelPriceDisplay.Text = StoreManager.GetPriceStringFor(ShopData.UnlimitedFuelId);
        vipPriceDisplay.Text = StoreManager.GetPriceStringFor(ShopData.GetSubscriptionId(SubscriptionType.WEEKLY));
    }

    private void RefreshFuel()
    {
        var config = RemoteConfig.Instance;
        var isSubscribed = PlayerData.isSubscriptionActive;
        fuelDisplay.Text = $"{PlayerData.Fuel} / {PlayerData.MaxFuel}";
        refillCostDisplay.Text = $"{mechanicData.fullRefillCost}";
        // The button's action and its look are set separately, so both must follow the same
        // condition.
        fullRefillButton.SetEnabled(!PlayerData.IsFuelFull());
        fullRefillButton.GetComponent<ButtonElement>()!.State = PlayerData.IsFuelFull() ? ButtonState.Disabled : ButtonState.Normal;
        // This offer and the subscription never show together: one needs SubscriptionEnabled to be
        // false, the other true. A subscriber sees neither.
        unlimitedTankButton.SetActive(config is { UnlimitedFuelEnabled: true, SubscriptionEnabled: false } && !isSubscribed);
        // A player who already has unlimited fuel may still see the button, but cannot use it.
        unlimitedTankButton.SetEnabled(!PlayerData.UnlimitedFuel);
        subscriptionButton.SetActive(!isSubscribed && config.SubscriptionEnabled);
        upgradeTankButton.SetActive(!PlayerData.FuelTankExtension && !isSubscribed);
        RefreshCountdown();
    }

    private void RefreshCountdown()
    {
        var isFull = PlayerData.IsFuelFull();
        fullMark.SetActive(isFull);
        // Drops the redraw scheduled earlier; without this, each Refresh would add another to the
        // queue.
        CancelInvoke(Refresh);
        // A full tank gives -1, which hides the countdown. A negative time from the timer hides it
        // too, but a redraw is still scheduled below.
        var seconds = isFull ? -1 : FreeFuelTimer.Instance.NextRefillSeconds;
        fuelCountdownDisplay.SetActive(seconds >= 0);
        if (seconds >= 0)
        {
            fuelCountdownDisplay.Set(seconds);
        }
        if (!isFull)
        {
            // Waits one second past the due time: 90 seconds left gives 91, and a negative value
            // gives 1.
            Invoke(Refresh, Math.Max(0, seconds) + 1);
        }
    }

    private void RewardedVideoClosed()
    {
        Log.Info("Awarding player");
        Analytics.ReportFuelScreenWatched();
        // With overflow off, the amount from the data is offered but is not meant to lift the tank
        // above its limit.
        PlayerData.AddFuel(mechanicData.fuelPerVidAd, allowOverflow: false);
        Refresh();
    }

    private void UpgradeTankSuccess() => LeaveWith("Upgraded tank");

    private void UnlimitedFuelBought() => LeaveWith("Unlimited tank");

    private void VIPBought() => LeaveWith("Unlimited tank");

    /// <summary>
    /// Shared end of the three purchases: leaves the video choice, redraws, then goes back.
    /// </summary>
    private void LeaveWith(string news)
    {
        Log.Info(news);
        isFreeFuelChosen = false;
        Refresh();
        MenuControl.instance!.GoBack();
    }
}
