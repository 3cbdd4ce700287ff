using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// What the buttons of the garage do.
public sealed partial class GaragePane
{
    public void UseAction()
    {
        SetCurrentPlayerCar(currentCar);
        Refresh();
    }

    public void DealerAction()
    {
        forcedCar = currentCar?.carId;
        if (MenuControl.instance is not { dealerPane: { } dealer } menu)
        {
            return;
        }
        dealer.SetForSpecificTier(currentCar?.Data.tier ?? tiers.Selected);
        if (currentCar != null)
        {
            dealer.ShowCar(currentCar.Data);
        }
        menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
    }

    public void CustomizeAction() => MenuControl.instance?.ShowCustomize();

    public void UpgradesAction() => MenuControl.instance?.ShowUpgrades();

    public void SubpartsAction() => MenuControl.instance?.ShowCombiningLootboxWindow();

    public void SubpartBoxesAction() => MenuControl.instance?.ShowBlueprintsWindow();

    public void ShowMaxUpgrade() => MenuControl.instance?.iAPUpgradeWindow?.Show();

    /// <summary>Offers to have the car at once for gold, or sooner for a video.</summary>
    public void DeliveryAction()
    {
        if (currentCar is not { IsBeingDelivered: true } car)
        {
            return;
        }
        var price = DeliveryPrice.OfRunning(car);
        var popup = PopupManager.GetDeliveryPopup();
        popup.Init(null);
        popup.SetLabel("popup_skip_delivery_label");
        popup.SetBody("delivery_description", FormatHelper.FormatSeconds(car.DeliverySeconds));
        List<PopupButtonParams> buttons =
        [
            new(PopupButton.Variant.Grey, null, closeOnPress: true, "ui_wait"),
            new(PopupButton.Variant.Delivery, () => PayForDelivery(price), closeOnPress: true, $"{price}"),
        ];
        var config = RemoteConfig.Instance;
        if (config.IsCarWaitAdSkip)
        {
            buttons.Insert(1, new(PopupButton.Variant.ADS, video.Start, true, "delivery_minutes_less", $"{config.AdSecondsSkipCar / 60}"));
        }
        popup.SetButtons([.. buttons]);
    }

    /// <summary>Ends the delivery of the shown car; the price has been paid.</summary>
    public void DeliverySkipConfirmed()
    {
        if (currentCar is { } car)
        {
            CarManager.Instance.SkipCarDelivery(car.carId);
            Refresh();
            GameAnalytics.ReportDeliverySkip(car.carId);
        }
    }

    private void PayForDelivery(int price)
    {
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, price))
        {
            DeliverySkipConfirmed();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    private void SetCurrentPlayerCar(PlayerCar? car)
    {
        if (currentCarSetterOverride == null)
        {
            CarManager.Instance.CurrentPlayerCar = car;
        }
        else
        {
            currentCarSetterOverride(car);
        }
        RefreshTopBar();
        Refresh();
    }
}
