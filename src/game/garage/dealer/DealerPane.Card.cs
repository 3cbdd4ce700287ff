/*
 * Draws the card of the car on offer and lets the player step through the cars of the open filter
 * and their paints. ShowCar is the centre: it resets the shared state (car, list price, paints and
 * indexes), hides the offer controls, then turns on either the owned car's controls or one kind of
 * offer. ChangeCar picks a neighbour and goes through ShowCar again, while ChangeColor only
 * updates the paint. The offer methods may lower currentCarPrice, so it is final only once ShowCar
 * has returned.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Garage;

// The card of one car: its look, its stats, and what can be done about it.
public sealed partial class DealerPane
{
    private const float CarAside = -4.5f;
    /// <summary>
    /// How many changes of car, and then of paint, it takes before the tutorial hint moves on to
    /// the next step.
    /// </summary>
    private const int HintChanges = 3;

    public required OptionCycler carCycler;
    public required OptionCycler colorPicker;

    /// <summary>The shown car's paints.</summary>
    public required SwatchRow colorSwatches;

    public required CarTitle carTitle;

    /// <summary>Says which of the filter's cars is shown.</summary>
    public required PageDots carCompactList;

    public required StatDisplayGroup statDisplayGroup;
    public required PriceButtonGroup priceButtonGroup;
    public required SpecialPriceButtonGroup specialPriceButtonGroup;
    public required DeliveryButtonGroup deliveryGroup;
    public required ToggleMenuButton useCarButton;
    public required BlueprintButtonGroup blueprintButtonGroup;
    public required BlueprintExchangeGroup blueprintExchangeGroup;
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

    /// <summary>Says above the price what else comes with the car.</summary>
    public required Label buyText;

    private int carChangeCount;
    private int colorChangeCount;

    public CarData? currentCar { get; private set; }

    /// <summary>
    /// Position in currentCars; 0 also stands for a car that is not in that list.
    /// </summary>
    public int currentCarIndex { get; private set; }

    /// <summary>The price after all promotions.</summary>
    public Price currentCarPrice { get; private set; }

    public int[] colorIds { get; private set; } = [];

    public int currentColorIndex { get; private set; }

    public void ShowCar(CarData car)
    {
        Log.Info($"Loading car data: {car.id}");
        // ShowDelivery may have scheduled a refresh for the car shown before. It is dropped here,
        // and ShowDelivery plans a new one if this car is on its way.
        CancelInvoke(Refresh);
        (currentCar, currentCarPrice, colorIds) = (car, car.price, car.colorIds);
        // IndexOf gives -1 for a car outside the list, which Max turns into 0.
        currentCarIndex = Math.Max(0, Array.IndexOf(currentCars, car));
        var owned = Cars.IsCarOwned(car.id) ? Cars.GetPlayerCar(car.id) : null;
        CatalogueCar.Show(car, statDisplayGroup, carTitle);
        carCompactList.Object.SetActive(currentCars.Length > 1);
        carCompactList.Show(currentCarIndex, currentCars.Length);
        // Has to come before ShowOffer and ShowOwned, which only switch on what they need and rely
        // on the rest being off.
        HideOffers();
        carCycler.SetActive(!isSpecialPromo && currentCars.Length > 1);
        if (owned == null)
        {
            // A car that is not owned starts on its first paint at each call, whatever paint was
            // being tried on.
            currentColorIndex = 0;
            ShowOffer(car);
            Showcase?.ShowCar(car.id, colorIds[0], car.GetDefaultDecalId());
            Showcase?.SetCurrentCarPartGroupId(car.id, car.GetDefaultPartGroupId());
        }
        else
        {
            // An owned car starts on the paint it wears, or on the first if that paint is not in
            // the list.
            currentColorIndex = Math.Max(0, Array.IndexOf(colorIds, owned.currentColorId));
            ShowOwned(owned);
            Showcase?.ShowPlayerCar(owned);
        }
        Showcase?.FrameCar(CarAside);
        blueprintExchangeGroup.Refresh();
        colorSwatches.Show(colorIds, currentColorIndex);
        colorPicker.SetActive(colorIds.Length > 1);
    }

    public void ChangeCar(int change)
    {
        if (currentCars.Length == 0)
        {
            return;
        }
        // Stepping past either end comes out at the other, so no change is out of range.
        currentCarIndex = Wrap(currentCarIndex + change, currentCars.Length);
        Log.Info($"Trying to show car: {currentCars[currentCarIndex].id}");
        ShowCar(currentCars[currentCarIndex]);
        var hints = MenuTutorialItems.instance;
        // The count goes up on each change, but equality lets the hint move from cars to paints
        // only on the third one, when it goes from 2 to 3.
        if (++carChangeCount == HintChanges && TutorialManager.Instance.ShouldBuyCar)
        {
            hints?.dealerCarSwitch?.SetActive(false);
            hints?.dealerColorSwitch?.SetActive(true);
            // Paints tried before this hint appeared must not count towards finishing it.
            colorChangeCount = 0;
        }
    }

    public void ChangeColor(int change)
    {
        if (colorIds.Length == 0 || currentCar == null)
        {
            Log.Info("No colors");
            return;
        }
        currentColorIndex = Wrap(currentColorIndex + change, colorIds.Length);
        var colorId = colorIds[currentColorIndex];
        // An owned car is repainted at once. For any other car the paint changes only in the
        // showcase and on the swatches.
        if (Cars.IsCarOwned(currentCar.id))
        {
            Cars.GetPlayerCar(currentCar.id)?.SetColorId(colorId);
        }
        Showcase?.SetCurrentCarColorId(colorId);
        colorSwatches.Show(colorIds, currentColorIndex);
        Log.Info($"Showing color: {colorId}");
        // The paint hint gives way to the buying hint only after enough cars have been looked at
        // too, so the steps keep their order.
        if (++colorChangeCount == HintChanges && carChangeCount >= HintChanges && TutorialManager.Instance.ShouldBuyCar)
        {
            MenuTutorialItems.instance?.dealerColorSwitch?.SetActive(false);
            MenuTutorialItems.instance?.dealerBuy?.SetActive(true);
            colorChangeCount = 0;
        }
    }

    /// <summary>
    /// The remainder of a negative number is negative in C#, hence the added count: with 5 cars, -1
    /// becomes -1 + 5 = 4, and 5 becomes 0. The count must be above zero.
    /// </summary>
    private static int Wrap(int index, int count) => ((index % count) + count) % count;

    /// <summary>
    /// Gives null until the tutorial is done, which matches no car and so keeps the normal discount
    /// away from beginners.
    /// </summary>
    private static string? GetNormalPromoCarId(int tier) =>
        TutorialManager.Instance.IsDone ? Promotions.GetNormalPromoCar(tier) : null;

    private void HideOffers()
    {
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

    private void ShowOwned(PlayerCar car)
    {
        if (car.IsBeingDelivered)
        {
            ShowDelivery(car);
        }
        else
        {
            // The car already in use keeps its button, but greyed out.
            useCarButton.Set(active: true, buttonEnabled: car != Cars.CurrentPlayerCar);
        }
    }

    private void ShowOffer(CarData car)
    {
        // The import notice needs a cash price, a delivery time of at least 1 and a player who
        // already has a car, so the first car is never marked as imported.
        var isImported = Cars.GetPlayerCarCount() > 0 && car.deliveryTime >= 1 && car.price.HasCashPrice();
        importPic.SetActive(isImported);
        importTime.Text = FormatHelper.FormatSeconds(car.deliveryTime);
        // Shown only next to the import notice, for a car that can also be paid for in premium
        // currency, and not when the language id is "ko".
        noImportStamp.SetActive(isImported && car.price.HasPremiumPrice() && LocalizationManager.CurrentLangId != "ko");
        // The first match wins: the special promotion comes before blueprints, blueprints before a
        // boss's car, and an ordinary price is what remains.
        if (isSpecialPromo)
        {
            ShowSpecialPrice(car);
        }
        else if (car.HasBlueprintPrice())
        {
            blueprintButtonGroup.Show(Cars.GetOwnedBlueprintCount(car.id), car.blueprintCount);
        }
        else if (car.bossNumber > 0)
        {
            ShowBossOffer(car);
        }
        else
        {
            ShowPrice(car);
        }
    }

    private void ShowSpecialPrice(CarData car)
    {
        var discount = Promotions.GetCurrentSpecialPromoDiscount();
        // Only the premium amount is reduced; cash stays as listed. At a discount of 0.25, a price
        // of 200 becomes 150 and the label gets 25.
        var price = TakeOff(car.price.PremiumCurrency, discount);
        currentCarPrice = new Price(car.price.Cash, price, 0);
        specialPriceButtonGroup.SetActive(true);
        specialPriceButtonGroup.Set(
            car.price.PremiumCurrency, price, Promotions.GetCurrentSpecialPromoBonus(), ToPercent(discount));
        specialStamp.SetActive(true);
    }

    private void ShowBossOffer(CarData car)
    {
        // The boss's own tier is not enough: the car of boss 2 can be bought from tier 3 on, and
        // until then a text names the boss in place of a price.
        if (RaceManager.Instance.UnlockedTier <= car.bossNumber)
        {
            specialTextButton.displayButtonText.Text = LocalizationManager.GetText("boss_car_button_requirement", $"{car.bossNumber}");
            specialTextButton.SetActive(true);
            return;
        }
        priceButtonGroup.SetActive(true);
        // With a matching store item the car is sold through that item and the text above the
        // button is shown; otherwise it costs the list price that ShowCar has set.
        if (GameData.instance.shopData.GetBossCarVariants(car.bossNumber) is { } item)
        {
            priceButtonGroup.SetRealButton(item.id);
            buyText.Object.SetActive(true);
            buyText.Text = LocalizationManager.GetText("fully_upgraded_new");
        }
        else
        {
            priceButtonGroup.SetPrice(currentCarPrice);
        }
    }

    /// <summary>The promoted car of another tier than the player's own costs less cash.</summary>
    private void ShowPrice(CarData car)
    {
        var playerTier = RaceManager.Instance.UnlockedTier;
        // The tiers must differ, there must be a cash price to reduce, and this car must be the
        // one promoted in its own tier.
        if (car.tier != playerTier && car.price.HasCashPrice() && GetNormalPromoCarId(car.tier) == car.id)
        {
            Log.Info("Applying discount");
            var discount = Promotions.GetNormalPromoDiscount(car.tier, playerTier);
            // The copy changes cash alone, so the other currencies keep their list price.
            currentCarPrice = car.price with { Cash = TakeOff(car.price.Cash, discount) };
            discountGroup.SetActive(true);
            oldPriceDisplay.Text = FormatHelper.FormatAmount(car.price.Cash);
            discountDisplay.Text = LocalizationManager.GetText("ui_discount", $"{ToPercent(discount)}");
        }
        priceButtonGroup.SetActive(true);
        priceButtonGroup.SetPrice(currentCarPrice);
    }

    /// <summary>
    /// Rounding matters because a float such as 0.15 is not exact: 20000 less 0.15 comes to just
    /// under 17000, which a bare cast would cut to 16999. Halves go to the even number, so 5 less
    /// 0.5 gives 2.
    /// </summary>
    private static int TakeOff(int price, float discount) => (int)Math.Round(price * (1 - (double)discount));

    private static int ToPercent(float discount) => (int)MathF.Round(discount * 100);
}
