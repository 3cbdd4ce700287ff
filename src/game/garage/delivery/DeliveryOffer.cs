using VortaRun.Game.Ads;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>Asks whether the player waits for a car, pays for having it at once, or watches a video to have it sooner.</summary>
internal static class DeliveryOffer
{
    /// <param name="skip">Called when the price has been paid.</param>
    public static void Show(PlayerCar car, string bodyId, string time, int price, VideoRequest video, Action skip)
    {
        var popup = PopupManager.GetDeliveryPopup();
        popup.Init(null);
        popup.SetLabel("popup_skip_delivery_label");
        popup.SetBody(bodyId, time);
        List<PopupButtonParams> buttons =
        [
            new(PopupButtonVariant.Grey, null, closeOnPress: true, "ui_wait"),
            new(PopupButtonVariant.Delivery, () => Pay(car, price, skip), closeOnPress: true, $"{price}"),
        ];
        var config = RemoteConfig.Instance;
        if (config.IsCarWaitAdSkip)
        {
            buttons.Insert(1, new(PopupButtonVariant.ADS, video.Start, true, "delivery_minutes_less", $"{config.AdSecondsSkipCar / 60}"));
        }
        popup.SetButtons([.. buttons]);
    }

    private static void Pay(PlayerCar car, int price, Action skip)
    {
        if (!car.IsBeingDelivered)
        {
            // It has arrived while the player was thinking.
            return;
        }
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, price))
        {
            skip();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }
}
