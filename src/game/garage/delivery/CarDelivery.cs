using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Hurries the car on its way that a screen shows: at once for gold, or sooner for a video.</summary>
/// <param name="changed">Shows the car again.</param>
internal sealed class CarDelivery(Action changed)
{
    private readonly DeliveryVideo video = new();
    private (Popup? Popup, string CarId) question;

    /// <summary>Asks whether the player waits, pays or watches a video.</summary>
    public void Offer(PlayerCar car, string bodyId)
    {
        var price = DeliveryPrice.OfRunning(car);
        var popup = PopupManager.GetDeliveryPopup();
        popup.Init(null);
        popup.SetLabel("popup_skip_delivery_label");
        popup.SetBody(bodyId);
        popup.Object.AddComponent(new LocalizedTimerDisplay { display = popup.bodyDisplay! }).Set(car.DeliverySeconds + 1);
        List<PopupButtonParams> buttons =
        [
            PopupButtonParams.Grey("ui_wait"),
            new(PopupButtonVariant.Delivery, () => Buy(car, price), closeOnPress: true, $"[gold] {FormatHelper.FormatAmount(price)}"),
        ];
        var config = RemoteConfig.Instance;
        if (config.IsCarWaitAdSkip && AdManager.Instance.IsVideoReady(AdSlot.SKIP))
        {
            buttons.Insert(1, new(PopupButtonVariant.ADS, () => WatchVideo(car), true, "delivery_minutes_less", $"{config.AdSecondsSkipCar / 60}"));
        }
        popup.SetButtons([.. buttons]);
        CloseOnArrival(popup, car);
    }

    /// <summary>Asks before a press on the screen costs gold.</summary>
    public void AskToBuy(PlayerCar car, int shownPrice) =>
        CloseOnArrival(PopupManager.AskBeforeSpendingGold(shownPrice, () => Buy(car, shownPrice)), car);

    /// <summary>Sells the car's arrival for what it costs now, unless it has arrived while the player was thinking.</summary>
    /// <param name="shownPrice">What the button says; nobody pays more.</param>
    public void Buy(PlayerCar car, int shownPrice)
    {
        if (!car.IsBeingDelivered)
        {
            return;
        }
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, Math.Min(shownPrice, DeliveryPrice.OfRunning(car))))
        {
            Skip(car.carId);
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    /// <summary>Ends a delivery that has been paid for.</summary>
    public void Skip(string carId)
    {
        CarManager.Instance.Deliveries.SkipCarDelivery(carId);
        changed();
        GameAnalytics.ReportDeliverySkip(carId);
    }

    public void WatchVideo(PlayerCar car) => video.Watch(() => Shorten(car));

    /// <summary>The screen is left: a video that still runs pays nothing.</summary>
    public void Cancel()
    {
        video.Cancel();
        CarManager.CarDeliveredEvent.Remove(CloseQuestion);
    }

    private void CloseOnArrival(Popup? popup, PlayerCar car)
    {
        question = (popup, car.carId);
        CarManager.CarDeliveredEvent.Remove(CloseQuestion);
        CarManager.CarDeliveredEvent.Add(CloseQuestion);
    }

    private void CloseQuestion(CarData delivered)
    {
        if (question is ({ willClose: false } popup, var carId) && carId == delivered.id && popup.IsAlive())
        {
            popup.Close();
        }
    }

    private void Shorten(PlayerCar car)
    {
        Log.Info($"Awarding player, adSlot: {AdSlot.SKIP}");
        if (car.IsBeingDelivered)
        {
            CarManager.Instance.Deliveries.ShortenCarDelivery(car, RemoteConfig.Instance.AdSecondsSkipCar);
            Analytics.AdSkipCarWatched();
            changed();
        }
    }
}
