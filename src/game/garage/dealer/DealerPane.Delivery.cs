/*
 * Shows how long a bought car is still on its way and shortens that wait. Premium currency ends
 * the delivery at once through DeliverySkipConfirmed, while a watched video takes a fixed number
 * of seconds off. Each way ends in Refresh, so that the card follows the new delivery time.
 */
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// A bought car on its way.
public sealed partial class DealerPane
{
    public void SkipDeliveryAction()
    {
        // Does nothing unless the shown car is owned and still on its way.
        if (currentCar is not { } car || Cars.GetPlayerCar(car.id) is not { IsBeingDelivered: true } owned)
        {
            return;
        }
        var price = DeliveryPrice.OfRunning(owned);
        // The delivery ends only after the payment has gone through; otherwise the player is told
        // that the funds are short.
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, price))
        {
            DeliverySkipConfirmed();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    public void TryAdSpeedUp()
    {
        Log.Info("TryAdSpeedUp");
        video.Start();
    }

    private void ShowDelivery(PlayerCar car)
    {
        deliveryGroup.SetActive(true);
        if (RemoteConfig.Instance.IsCarWaitAdSkip)
        {
            deliveryGroup.SetLiveDelivery(car.DeliverySeconds, isCarDelivery: true);
            Analytics.AdSkipCarShow();
        }
        else
        {
            deliveryGroup.SetDelivery(car.Data.deliverySkipCost, car.DeliverySeconds);
        }
        // Redraws the card one second after the delivery is due, so 90 seconds left means a
        // refresh in 91. ShowCar cancels this when it draws a card.
        Invoke(Refresh, car.DeliverySeconds + 1);
    }

    private void ShowDeliveryWindow(CarData car, bool blueprintBuy)
    {
        if (DeliveryWindow.instance is { } window)
        {
            window.SetForBlueprintDelivery(blueprintBuy);
            window.SetDeliveryConfirmation(car.deliveryTime, DeliveryPrice.OfNew(car), DeliverySkipConfirmed);
            window.SetForCar(car);
            window.Show();
        }
    }

    /// <summary>
    /// Takes no payment itself, so a caller has to settle the price first, as SkipDeliveryAction
    /// does. It acts on the car shown at the moment of the call.
    /// </summary>
    private void DeliverySkipConfirmed()
    {
        if (currentCar is { } car)
        {
            Cars.SkipCarDelivery(car.id);
            Refresh();
            GameAnalytics.ReportDeliverySkip(car.id);
        }
    }

    private void RewardedVideoRewardReceive()
    {
        Log.Info($"Awarding player, adSlot: {AdSlot.SKIP}");
        // The delivery may have ended while the video ran, so its state is checked again before
        // time is taken off.
        if (currentCar is { } car && Cars.GetPlayerCar(car.id) is { IsBeingDelivered: true } owned)
        {
            owned.SubstractCarDeliveryTime(RemoteConfig.Instance.AdSecondsSkipCar);
            Analytics.AdSkipCarWatched();
            Refresh();
        }
    }
}
