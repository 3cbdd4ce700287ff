/*
 * Runs one window that shows either a running delivery or a notice of arrival. For a running one
 * the caller supplies functions for time and price, which are asked again every second until the
 * window hides. The setters for a car or an upgrade choose the picture and record the item type,
 * which later decides where waiting and "show me" lead.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Says after a purchase how long it takes to arrive and offers to hurry it, or says that something has arrived.</summary>
public sealed class DeliveryWindow : Window, IEscapeBackable
{
    private static readonly PerRun<DeliveryWindow?> Live = new(() => null);

    public required SceneObject confirmationGroup;
    public required SceneObject deliveredGroup;
    public required TMProLocalizedLabel labelDisplay;
    public required TMProLocalizedLabel descriptionDisplay;
    public required Label skipPriceDisplay;

    /// <summary>Holds the picture of an upgrade.</summary>
    public required Picture pic;

    public required SceneObject carPic;

    /// <summary>
    /// These defaults make a refresh before any setup see 0 seconds and simply hide the window.
    /// </summary>
    private Func<int> secondsLeft = () => 0;
    private Func<int> livePrice = () => 0;
    private Action<int>? skipAction;
    private string carId = "";
    private (UpgradeType Type, int Level) upgrade;

    /// <summary>What a delivery brings.</summary>
    public enum ItemType
    {
        Car = 0,
        Upgrade = 1,
    }

    /// <summary>The open menu's window, or none.</summary>
    public static DeliveryWindow? instance
    {
        // A window that has been destroyed counts as none, even while it is still stored.
        get => Live.Value.IsAlive() ? Live.Value : null;
        set => Live.Value = value;
    }

    /// <summary>
    /// The price last shown, not the one of this instant; SkipAction passes it on as the limit.
    /// </summary>
    public int skipPrice { get; private set; }

    public ItemType shownItemType { get; private set; }

    /// <param name="skipAction">Sells the skip for no more than the price it gets.</param>
    public void SetDeliveryConfirmation(Func<int> secondsLeft, Func<int> skipPrice, Action<int> skipAction)
    {
        (this.secondsLeft, livePrice, this.skipAction) = (secondsLeft, skipPrice, skipAction);
        ShowGroup(isDelivered: false);
        // Runs once at once, because the repeated call comes only after a second and the log line
        // below reads the price set by it.
        RefreshOffer();
        Log.Info($"Seconds: {secondsLeft()}, skip price: {this.skipPrice}");
        ReinvokeRepeating(RefreshOffer, 1, 1);
    }

    /// <summary>Cars made from blueprints are put together first.</summary>
    public void SetForBlueprintDelivery(bool active)
    {
        labelDisplay.Refresh(active ? "blueprints_assembly_button" : "delivery_label");
        descriptionDisplay.Refresh(active ? "blueprints_assembly_info_0" : "delivery_description");
    }

    public void SetSprite(Sprite sprite)
    {
        pic.Sprite = sprite;
        ShowItem(ItemType.Upgrade);
    }

    public void SetForCar(CarData car) => ShowItem(ItemType.Car);

    public void SetDeliveredCar(string carId)
    {
        this.carId = carId;
        ShowGroup(isDelivered: true);
        ShowItem(ItemType.Car);
    }

    public void SetDeliveredUpgrade(string carId, UpgradeType upgradeType, int upgradeLevel)
    {
        (this.carId, upgrade) = (carId, (upgradeType, upgradeLevel));
        ShowGroup(isDelivered: true);
        // SetSprite also marks the item as an upgrade, so no separate ShowItem is needed here.
        SetSprite(MenuSprites.GetUpgradeSprite(upgradeType, upgradeLevel));
    }

    /// <summary>
    /// The window can be shown again, so the blueprint wording is put back and the countdown
    /// stopped; otherwise the next delivery could open with the wrong texts.
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        SetForBlueprintDelivery(false);
        CancelInvoke(RefreshOffer);
    }

    public void EscapeButtonAction() => Hide();

    /// <summary>Waits, and offers to tell the player when it has arrived.</summary>
    public void WaitAction()
    {
        Hide();
        // The item type outlives Hide, so it can still be read here.
        var place = shownItemType == ItemType.Car ? Notifications.Place.Car : Notifications.Place.Upgrade;
        if (Notifications.Instance.CanAskForNotifs(place))
        {
            MenuControl.instance?.notifPromptWindow?.ShowFor(place);
        }
    }

    public void SkipAction()
    {
        // The action runs while the window is still open, with the price that the player saw.
        skipAction?.Invoke(skipPrice);
        Hide();
    }

    /// <summary>Leads to what has arrived.</summary>
    public void ShowMeAction()
    {
        if (shownItemType == ItemType.Upgrade)
        {
            MenuControl.instance?.ShowUpgrades(carId, upgrade.Type, upgrade.Level);
        }
        else
        {
            // The arrived car is made the current one before the customizing screen opens, so the
            // order matters.
            CarManager.Instance.CurrentPlayerCarId = carId;
            MenuControl.instance?.ShowCustomize();
        }
        Hide();
    }

    protected override void OnDestroyed()
    {
        // Only the stored window clears the entry, so an old one destroyed late does not erase its
        // successor.
        if (Live.Value == this)
        {
            Live.Value = null;
        }
    }

    /// <summary>Shows what is left of the delivery, and goes with it.</summary>
    private void RefreshOffer()
    {
        var seconds = secondsLeft();
        // Arrival is noticed here: no time left closes the window, and Hide also ends the
        // repetition.
        if (seconds <= 0)
        {
            Hide();
            return;
        }
        // Stored before it is displayed, so the label and the limit handed to the skip come from
        // the same value.
        skipPrice = livePrice();
        descriptionDisplay.RefreshParams(FormatHelper.FormatSeconds(seconds));
        skipPriceDisplay.Text = FormatHelper.FormatAmount(skipPrice);
    }

    private void ShowGroup(bool isDelivered)
    {
        confirmationGroup.SetActive(!isDelivered);
        deliveredGroup.SetActive(isDelivered);
    }

    private void ShowItem(ItemType type)
    {
        // Exactly one of the two pictures is on, and the type is kept for the later actions.
        shownItemType = type;
        pic.Object.SetActive(type == ItemType.Upgrade);
        carPic.SetActive(type == ItemType.Car);
    }
}
