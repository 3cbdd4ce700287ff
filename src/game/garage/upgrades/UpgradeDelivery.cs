using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Hurries the bought level on its way that the upgrade screen shows: at once for gold, or sooner for a video.</summary>
internal sealed class UpgradeDelivery(UpgradePane control)
{
    private readonly DeliveryVideo video = new();

    /// <summary>The offer of a video was reported since the screen opened.</summary>
    private bool isTimerShowed;

    private Popup? question;

    private PlayerCar Car => control.playerCar;

    private UpgradeType Type => control.currentUpgradeType;

    private Upgrade Upgrade => control.currentUpgrade;

    private int LivePrice => RemoteConfig.Instance.IsAdSkipAvailable
        ? DeliveryPrice.OfTime(Car.UpgradeDeliverySeconds(Type), isCar: false)
        : Upgrade.deliverySkipCost;

    /// <summary>Counts down on the screen.</summary>
    public void Show(int secondsLeft)
    {
        if (!RemoteConfig.Instance.IsAdSkipAvailable)
        {
            control.deliveryButtonGroup.SetDelivery(Upgrade.deliverySkipCost, secondsLeft);
            return;
        }
        control.deliveryButtonGroup.SetLiveDelivery(secondsLeft, isCarDelivery: false);
        if (!isTimerShowed)
        {
            isTimerShowed = true;
            Analytics.AdSkipPartShow();
        }
    }

    /// <summary>Tells after a purchase how long it takes.</summary>
    public void ShowDeliveryWindow()
    {
        if (DeliveryWindow.instance is { } window)
        {
            window.SetDeliveryConfirmation(() => Car.UpgradeDeliverySeconds(Type), () => LivePrice, Buy);
            window.SetSprite(MenuSprites.GetUpgradeSprite(Type, control.currentUpgradeStage));
            window.Show();
        }
        CarManager.Instance.Deliveries.RefreshPendingUpgradeDeliveries();
    }

    public void Buy()
    {
        var price = control.deliveryButtonGroup.skipPremium;
        question = PopupManager.AskBeforeSpendingGold(price, () => Buy(price));
    }

    /// <summary>Nothing is on its way any more that could be hurried.</summary>
    public void CloseQuestion()
    {
        if (question is { willClose: false } open && open.IsAlive())
        {
            open.Close();
        }
    }

    /// <summary>Sells the level's arrival for what it costs now, unless it has arrived while the player was thinking.</summary>
    /// <param name="shownPrice">What the button says; nobody pays more.</param>
    private void Buy(int shownPrice)
    {
        if (!Car.IsUpgradeBeingDelivered(Type))
        {
            return;
        }
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, Math.Min(shownPrice, LivePrice)))
        {
            SkipDelivery();
        }
        else
        {
            Log.Warning("Not enough premium");
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    public void WatchVideo()
    {
        var (car, type) = (Car, Type);
        video.Watch(() => Shorten(car, type));
    }

    /// <summary>The screen is left: a video that still runs pays nothing.</summary>
    public void Cancel()
    {
        video.Cancel();
        isTimerShowed = false;
    }

    private void SkipDelivery()
    {
        Car.SkipUpgradeDelivery(Type);
        control.FitAction();
        CarManager.Instance.Deliveries.RefreshPendingUpgradeDeliveries();
        control.RefreshAnimated();
        Analytics.ReportEvent("hard_instat_upgrade");
    }

    /// <summary>A level is fitted only once nothing is left of its delivery.</summary>
    private void Shorten(PlayerCar car, UpgradeType type)
    {
        if (!car.IsUpgradeBeingDelivered(type))
        {
            return;
        }
        Log.Info("Awarding player");
        car.SubstractDeliveryTime(type, RemoteConfig.Instance.AdSecondsSkipPart);
        Analytics.ReportAdReduceTimeEvent();
        var hasArrived = !car.IsUpgradeBeingDelivered(type);
        if (hasArrived)
        {
            car.SetUsedUpgradeStageToOwned(type);
        }
        if (hasArrived && car == Car && type == Type)
        {
            control.RefreshAnimated();
        }
        else
        {
            control.Refresh();
        }
        CarManager.Instance.Deliveries.RefreshPendingUpgradeDeliveries();
    }
}
