/*
 * Runs a sale that holds the player until a decision is made. SetForBeatenTier comes before
 * showing: it finds the product, and Setup prepares the look and texts that WillShow puts on the
 * stage. The sale ends by a refusal, through PrepareToHide and ConfirmExit, or by a grant, through
 * ItemGranted. Both set hasDecided, which lets CanHide agree and WillHide mark the offer as shown.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Offers the car of a boss whom the player has beaten, once and for real money.</summary>
public sealed class BossCarPane : Pane
{
    private const float CarAside = 4;

    private int tier;

    /// <summary>The player has bought the car or doesn't want it.</summary>
    private bool hasDecided;

    private CarDescriptor? look;

    public required CarTitle title;
    public required Picture tierPic;
    public required TMProLocalizedLabel tierDisplay;
    public required Label priceDisplay;

    public string? carId { get; private set; }

    public string iapId { get; private set; } = "";

    private static CarShowcase? Showcase => MenuControl.instance?.specialShowcase;

    private static CarManager Cars => CarManager.Instance;

    public void SetForBeatenTier(int tier)
    {
        (this.tier, hasDecided) = (tier, false);
        if (GameData.instance.shopData.GetBossCar(tier) is { } item)
        {
            iapId = item.id;
            Setup(item.carId);
        }
        else
        {
            Log.Error($"No boss iap for tier: {tier}");
        }
    }

    public override void WillShow()
    {
        base.WillShow();
        Showcase?.SetForDealer();
        if (look != null)
        {
            Showcase?.ShowCar(look, isFirst: true);
        }
        Showcase?.SetActive(Object.Name, true);
        Showcase?.FrameCar(CarAside);
        priceDisplay.Text = StoreManager.GetPriceStringFor(iapId);
    }

    public override void WillHide()
    {
        base.WillHide();
        Showcase?.ClearModel();
        Showcase?.SetActive(Object.Name, false);
        // Leaving without a network gets here undecided, and the tier stays unmarked so that it
        // can be offered again.
        if (hasDecided)
        {
            PromotionManager.Instance.MarkBossCarShown(tier);
        }
    }

    /// <summary>Without a network there is nothing to decide, and the offer comes again.</summary>
    public override bool CanHide() => base.CanHide() && (hasDecided || !Device.IsConnected());

    public override void PrepareToHide() => PopupManager.Say(GameConstants.CharSeller, new Question(
        "popup_boss_hello_label",
        "popup_one_time",
        PopupButtonParams.Grey("popup_yes", ConfirmExit),
        PopupButtonParams.Orange("popup_no")));

    public void PurchaseAction()
    {
        // The local keeps the look on show at the time of purchase; Dress would otherwise read the
        // field when it runs, and a later Setup may have replaced it.
        var shown = look!;
        new PurchaseRequest(iapId) { Dress = () => Cars.GetPlayerCar(shown.id)?.SetNeonColorId(shown.neonColorId) }.Start();
    }

    protected override void OnEnabled() => StoreManager.ItemGrantedEvent.Add(ItemGranted);

    protected override void OnDisabled() => StoreManager.ItemGrantedEvent.Remove(ItemGranted);

    private void Setup(string id)
    {
        carId = id;
        var car = Cars.GetCar(id)!;
        look = car.GetDescriptor();
        // Drawn once per Setup and kept in the look, so that the car bought gets the same neon
        // colour as the car on the stage.
        look.neonColorId = GameEngine.Random.Range(0, GameData.instance.carDecalColors.Length);
        title.Show(car, car.GetUpgradedRating(UpgradeVals.GetMaxPossible()));
        tierPic.Sprite = MenuSprites.GetTierSprite(car.tier);
        tierDisplay.Refresh("tier_label", $"{car.tier}");
    }

    private void ConfirmExit()
    {
        // Must be set before GoBack, or CanHide would still refuse while the network is there.
        hasDecided = true;
        MenuControl.instance!.GoBack();
    }

    /// <summary>A payment may also arrive after the store has answered that it is on its way.</summary>
    private void ItemGranted(string id)
    {
        // The event reports each granted product, so those of other offers are passed over.
        if (id != iapId)
        {
            return;
        }
        hasDecided = true;
        Cars.CurrentPlayerCarId = carId;
        MenuControl.instance!.ShowPane(PaneType.Garage, canBackToPrevious: false);
    }
}
