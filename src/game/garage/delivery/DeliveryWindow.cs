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

    private Action? skipAction;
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
        get => Live.Value.IsAlive() ? Live.Value : null;
        set => Live.Value = value;
    }

    public int skipPrice { get; private set; }

    public ItemType shownItemType { get; private set; }

    /// <param name="skipAction">Runs once the skip has been paid.</param>
    public void SetDeliveryConfirmation(int deliverySeconds, int skipPrice, Action skipAction)
    {
        Log.Info($"Seconds: {deliverySeconds}, skip price: {skipPrice}");
        ShowGroup(isDelivered: false);
        descriptionDisplay.RefreshParams(FormatHelper.FormatSeconds(deliverySeconds));
        skipPriceDisplay.Text = FormatHelper.FormatAmount(skipPrice);
        (this.skipPrice, this.skipAction) = (skipPrice, skipAction);
        Reinvoke(Hide, deliverySeconds);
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
        SetSprite(MenuSprites.GetUpgradeSprite(upgradeType, upgradeLevel));
    }

    public override void Hide()
    {
        base.Hide();
        SetForBlueprintDelivery(false);
        CancelInvoke(Hide);
    }

    public void EscapeButtonAction() => Hide();

    /// <summary>Waits, and offers to tell the player when it has arrived.</summary>
    public void WaitAction()
    {
        Hide();
        var place = shownItemType == ItemType.Car ? Notifications.Place.Car : Notifications.Place.Upgrade;
        if (Notifications.Instance.CanAskForNotifs(place))
        {
            MenuControl.instance?.notifPromptWindow?.ShowFor(place);
        }
    }

    public void SkipAction()
    {
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, skipPrice))
        {
            skipAction?.Invoke();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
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
            CarManager.Instance.CurrentPlayerCarId = carId;
            MenuControl.instance?.ShowCustomize();
        }
        Hide();
    }

    protected override void OnDestroyed()
    {
        if (Live.Value == this)
        {
            Live.Value = null;
        }
    }

    private void ShowGroup(bool isDelivered)
    {
        confirmationGroup.SetActive(!isDelivered);
        deliveredGroup.SetActive(isDelivered);
    }

    private void ShowItem(ItemType type)
    {
        shownItemType = type;
        pic.Object.SetActive(type == ItemType.Upgrade);
        carPic.SetActive(type == ItemType.Car);
    }
}
