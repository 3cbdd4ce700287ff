/*
 * Covers the time between the purchase of a level and its fitting, which the player can wait out,
 * end with premium currency or shorten with a video. Both a paid skip and a video that uses up the
 * remaining time go through FitAction and RefreshAnimated, and both have Cars refresh its pending
 * deliveries. While a delivery runs, ShowDelivery schedules a Refresh for its end.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// A bought level on its way.
public sealed partial class UpgradePane
{
    public void SkipDeliveryAction()
    {
        // The same flag chooses the buttons in ShowDelivery, so the two tests must agree for the
        // player to be charged the price on display.
        var price = RemoteConfig.Instance.IsAdSkipAvailable ? deliveryButtonGroup.GetNewHardCost() : currentUpgrade.deliverySkipCost;
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, price))
        {
            SkipDelivery();
        }
        else
        {
            Log.Warning("Not enough premium");
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    public void TryAdSpeedUp()
    {
        Log.Info("TryAdSpeedUp");
        video.Start();
    }

    private void ShowDelivery(int secondsLeft)
    {
        if (RemoteConfig.Instance.IsAdSkipAvailable)
        {
            deliveryButtonGroup.SetLiveDelivery(secondsLeft, isCarDelivery: false);
            // Each refresh during a delivery can lead here again, so the flag limits the report to
            // the first showing.
            if (!isTimerShowed)
            {
                isTimerShowed = true;
                Analytics.AdSkipPartShow();
            }
        }
        else
        {
            deliveryButtonGroup.SetDelivery(currentUpgrade.deliverySkipCost, secondsLeft);
        }
        // The extra second puts the refresh after the end: with 30 seconds left it comes at 31.
        Invoke(Refresh, secondsLeft + 1);
    }

    private void ShowDeliveryWindow()
    {
        if (DeliveryWindow.instance is { } window)
        {
            window.SetDeliveryConfirmation(currentUpgrade.deliveryDelay, DeliveryPrice.OfNew(currentUpgrade), SkipDelivery);
            window.SetSprite(MenuSprites.GetUpgradeSprite(currentUpgradeType, currentUpgradeStage));
            window.Show();
        }
        Cars.RefreshPendingUpgradeDeliveries();
    }

    private void SkipDelivery()
    {
        // The delivery ends before FitAction, which refreshes the pane and would otherwise still
        // find the level under way.
        playerCar.SkipUpgradeDelivery(currentUpgradeType);
        FitAction();
        Cars.RefreshPendingUpgradeDeliveries();
        RefreshAnimated();
        Analytics.ReportEvent("hard_instat_upgrade");
    }

    /// <summary>A level is fitted only once nothing is left of its delivery.</summary>
    private void RewardedVideoRewardReceive()
    {
        Log.Info("Awarding player");
        playerCar.SubstractDeliveryTime(currentUpgradeType, RemoteConfig.Instance.AdSecondsSkipPart);
        Analytics.ReportAdReduceTimeEvent();
        if (playerCar.IsUpgradeBeingDelivered(currentUpgradeType))
        {
            Refresh();
        }
        else
        {
            FitAction();
            RefreshAnimated();
        }
        Cars.RefreshPendingUpgradeDeliveries();
    }
}
