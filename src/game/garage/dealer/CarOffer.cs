using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The lower right of the dealer's card: what the shown car costs after all promotions, or what else can be done about it.</summary>
public sealed class CarOffer
{
    public required PriceButtonGroup priceButtonGroup;
    public required SpecialPriceButtonGroup specialPriceButtonGroup;
    public required DeliveryButtonGroup deliveryGroup;
    public required ToggleMenuButton useCarButton;
    public required BlueprintButtonGroup blueprintButtonGroup;
    public required SpecialTextGroup specialTextButton;

    /// <summary>The old price and what is taken off it.</summary>
    public required SceneObject discountGroup;

    public required Label oldPriceDisplay;
    public required Label discountDisplay;

    /// <summary>Tells that a car bought for cash has to be brought here first.</summary>
    public required SceneObject importPic;

    public required Label importTime;

    /// <summary>Tells that one bought for gold has not.</summary>
    public required SceneObject noImportStamp;

    public required SceneObject specialStamp;

    /// <summary>Says above the price what else comes with the car, or what keeps it from racing.</summary>
    public required Label buyText;

    public Price price { get; private set; }

    private static CarManager Cars => CarManager.Instance;

    private static PromotionManager Promotions => PromotionManager.Instance;

    /// <summary>The car of a tier that costs less for now.</summary>
    public static string? GetNormalPromoCarId(int tier) =>
        TutorialManager.Instance.IsDone ? Promotions.PromotedCars.GetNormalPromoCar(tier) : null;

    /// <summary>What the dealer asks for a car today.</summary>
    public static Price GetPrice(CarData car) => car.price with { Cash = TakeOff(car.price.Cash, GetDiscount(car)) };

    /// <summary>Offers a car that the player has: to use it, or to have it sooner.</summary>
    public void ShowOwned(PlayerCar car)
    {
        Clear(car.Data);
        if (!car.IsBeingDelivered)
        {
            useCarButton.Set(active: true, buttonEnabled: car != Cars.CurrentPlayerCar);
            return;
        }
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
    }

    /// <summary>Offers a car that the player doesn't have.</summary>
    public void Show(CarData car, bool isSpecialPromo)
    {
        Clear(car);
        var isImported = Cars.GetPlayerCarCount() > 0 && car.deliveryTime >= 1 && car.price.HasCashPrice();
        importPic.SetActive(isImported);
        importTime.Text = FormatHelper.FormatSeconds(car.deliveryTime);
        noImportStamp.SetActive(isImported && car.price.HasPremiumPrice() && LocalizationManager.CurrentLangId != "ko");
        if (isSpecialPromo)
        {
            ShowSpecialPrice(car);
        }
        else if (car.HasBlueprintPrice())
        {
            blueprintButtonGroup.Show(Blueprints.GetOwnedBlueprintCount(car.id), car.blueprintCount);
        }
        else if (car.bossNumber > 0)
        {
            ShowBossOffer(car);
        }
        else
        {
            ShowPrice(car);
        }
        if (CarForSale.GetHindrance(car.tier) is { Length: > 0 } hindrance)
        {
            buyText.Object.SetActive(true);
            buyText.Text = hindrance;
            if (discountGroup.IsActive)
            {
                // There is no room for all three.
                noImportStamp.SetActive(false);
            }
        }
    }

    private void Clear(CarData car)
    {
        price = car.price;
        priceButtonGroup.SetActive(false);
        specialPriceButtonGroup.SetActive(false);
        blueprintButtonGroup.SetActive(false);
        specialTextButton.SetActive(false);
        deliveryGroup.SetActive(false);
        useCarButton.Set(active: false, buttonEnabled: false);
        foreach (var part in new[] { discountGroup, importPic, noImportStamp, specialStamp, buyText.Object })
        {
            part.SetActive(false);
        }
    }

    private void ShowSpecialPrice(CarData car)
    {
        var discount = Promotions.PromotedCars.GetCurrentSpecialPromoDiscount();
        var reduced = TakeOff(car.price.PremiumCurrency, discount);
        price = new Price(car.price.Cash, reduced, 0);
        specialPriceButtonGroup.SetActive(true);
        specialPriceButtonGroup.Set(
            car.price.PremiumCurrency, reduced, Promotions.PromotedCars.GetCurrentSpecialPromoBonus(car), ToPercent(discount));
        specialStamp.SetActive(true);
    }

    private void ShowBossOffer(CarData car)
    {
        if (RaceManager.Instance.UnlockedTier <= car.bossNumber)
        {
            specialTextButton.displayButtonText.Text = LocalizationManager.GetText("boss_car_button_requirement", $"{car.bossNumber}");
            specialTextButton.SetActive(true);
            return;
        }
        if (GameData.instance.shopData.GetBossCarVariants(car.bossNumber) is { } item)
        {
            priceButtonGroup.SetActive(true);
            priceButtonGroup.SetRealButton(item.id);
            buyText.Object.SetActive(true);
            buyText.Text = LocalizationManager.GetText("fully_upgraded_new");
        }
        else
        {
            ShowPriceButtons();
        }
    }

    private void ShowPrice(CarData car)
    {
        if (GetDiscount(car) is var discount and > 0)
        {
            Log.Info("Applying discount");
            price = GetPrice(car);
            discountGroup.SetActive(true);
            oldPriceDisplay.Text = FormatHelper.FormatAmount(car.price.Cash);
            discountDisplay.Text = LocalizationManager.GetText("ui_discount", $"{ToPercent(discount)}");
        }
        ShowPriceButtons();
    }

    /// <summary>A car that only comes as a prize or in a pack has no price, which doesn't make it free.</summary>
    private void ShowPriceButtons()
    {
        if (price.CanBePaid())
        {
            priceButtonGroup.SetActive(true);
            priceButtonGroup.SetPrice(price);
        }
    }

    /// <summary>The promoted car of another tier than the player's own costs less cash.</summary>
    private static float GetDiscount(CarData car)
    {
        var playerTier = RaceManager.Instance.UnlockedTier;
        return car.tier != playerTier && car.price.HasCashPrice() && GetNormalPromoCarId(car.tier) == car.id
            ? Promotions.PromotedCars.GetNormalPromoDiscount(car.tier, playerTier)
            : 0;
    }

    private static int TakeOff(int price, float discount) => (int)Math.Round(price * (1 - (double)discount));

    private static int ToPercent(float discount) => (int)MathF.Round(discount * 100);
}
