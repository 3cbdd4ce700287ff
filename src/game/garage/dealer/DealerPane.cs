/*
 * Runs the dealer as a screen with two states, the choice of a tier and the card of one car, and
 * passes offers, sales and deliveries on to helpers. A caller first says how the dealer is
 * entered, which sets the flags and may already open a filter; WillShow then draws the matching
 * state. ShowFilteredCars loads the cars and SetState leads through Refresh to ShowCar, which
 * draws the card. Events for blueprints, car changes and sales come back to Refresh, so ShowCar
 * must bear being repeated.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The dealer's screen: the player chooses a tier, then looks at its cars one by one and buys.</summary>
public sealed class DealerPane : Pane, IBuyer, IDeliverySkipper
{
    private const float CarAside = -4.5f;
    private const string NewWarsawCar = "38";
    private const string MeluzynaCar = "76";

    /// <summary>Holds the choice of tiers.</summary>
    public required SceneObject filterGroup;

    /// <summary>Holds the card of one car.</summary>
    public required SceneObject carGroup;

    public required TierFilters filters;
    public required OptionCycler carCycler;
    public required OptionCycler colorPicker;

    /// <summary>The shown car's paints.</summary>
    public required ColorPicker colorSwatches;

    public required CarTitle carTitle;

    /// <summary>The emblems that two cars have besides the name of their maker.</summary>
    public required SceneObject newWarsawLogo;

    public required SceneObject meluzynaLogo;

    /// <summary>Says which of the filter's cars is shown.</summary>
    public required PageDots carCompactList;

    public required StatDisplayGroup statDisplayGroup;
    public required CarOffer offer;
    public required BlueprintExchangeGroup blueprintExchangeGroup;

    private readonly CarDelivery delivery;
    private readonly CarSale sale;
    private readonly DealerHints hints = new();

    /// <summary>
    /// The helpers get methods of this pane as callbacks, which a field initializer could not refer
    /// to. The sale shares the one delivery helper that OnDisabled cancels.
    /// </summary>
    public DealerPane()
    {
        delivery = new CarDelivery(Refresh);
        sale = new CarSale(delivery, CarSold);
    }

    /// <summary>The two faces of the dealer.</summary>
    public enum State
    {
        ChooseFilter = 0,
        ShowCar = 1,
    }

    public State currentState { get; private set; }

    /// <summary>Whether another screen opened the dealer on a car or tier of its choice.</summary>
    public bool dealerIsPreset { get; private set; }

    public bool dealerEnteredFromMain { get; private set; }

    /// <summary>Whether the one specially promoted car is shown.</summary>
    public bool isSpecialPromo { get; private set; }

    /// <summary>
    /// Filled in by WillShow and cleared whenever SetState goes to the choice of tiers.
    /// </summary>
    public string? currentBestNormalPromoCar { get; private set; }

    /// <summary>The cars of the open filter.</summary>
    public CarData[] currentCars { get; private set; } = [];

    /// <summary>
    /// Position in currentCars, or 0 when the shown car is not among them.
    /// </summary>
    public int currentCarIndex { get; private set; }

    public CarData? currentCar { get; private set; }

    /// <summary>The price after all promotions.</summary>
    public Price currentCarPrice => offer.price;

    public PriceButtonGroup priceButtonGroup => offer.priceButtonGroup;

    public int[] colorIds { get; private set; } = [];

    public int currentColorIndex { get; private set; }

    /// <summary>
    /// There is no car to rate in the bar while tiers are being chosen.
    /// </summary>
    public override (CarData Data, int Rating)? CarInBar => currentState == State.ShowCar ? carTitle.Shown : null;

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    private static CarManager Cars => CarManager.Instance;

    private static PromotedCars Promotions => PromotionManager.Instance.PromotedCars;

    /// <summary>
    /// Looked up anew at each use, so it turns from null to the owned car as soon as the purchase
    /// is registered.
    /// </summary>
    private PlayerCar? currentPlayerCar => currentCar is { } car && Cars.IsCarOwned(car.id) ? Cars.GetPlayerCar(car.id) : null;

    /// <summary>
    /// Call this before the pane is shown: WillShow reads the flag to start at the tiers and to
    /// announce promotions.
    /// </summary>
    public void EnteredFromMain()
    {
        Log.Info("Entering from main");
        (dealerIsPreset, dealerEnteredFromMain) = (false, true);
        ClearSpecialPromo();
    }

    public void SetForSpecificTier(int tier) => Preset(CarFilterType.Tier, $"{TierFilters.Prefix}{tier}");

    public void SetForSpecificCar(string carId) => Preset(CarFilterType.Car, carId);

    public void SetForSpecificManufacturer(string id) => Preset(CarFilterType.Manufacturer, id);

    public void SetForSpecialPromo()
    {
        if (Promotions.GetCurrentSpecialPromoCar() is { } carId)
        {
            // Preset clears the promotion flags, so they can be set only after it. It also draws
            // the card once at the normal offer; WillShow draws it again with the flag set.
            Preset(CarFilterType.Car, carId);
            isSpecialPromo = true;
            Promotions.ShownSpecialPromoCar();
            GameSessionInfo.isViewingPromotion = true;
        }
    }

    public void SetForBestPromo()
    {
        if (Cars.GetCar(currentBestNormalPromoCar) is { } car)
        {
            // Opens the whole tier so that the player can browse on. ShowFilteredCars finds the
            // promoted car in it, as long as the dealer is not preset.
            ShowFilteredCars(CarFilterType.Tier, $"{TierFilters.Prefix}{car.tier}");
        }
        else
        {
            Log.Warning("No normal promo car to show!");
        }
    }

    public override void Init()
    {
        base.Init();
        (offer.priceButtonGroup.control, offer.deliveryGroup.control) = (this, this);
        colorSwatches.onChange = ChangeColor;
        colorPicker.SetChangeAction(ChangeColor);
        carCycler.SetChangeAction(ChangeCar);
        colorPicker.Set(prevEnabled: true, nextEnabled: true);
        carCycler.Set(prevEnabled: true, nextEnabled: true);
        filters.Build(ShowFilteredCars);
    }

    /// <summary>
    /// Serves as the handler for several events, so it has to do nothing while the tiers are shown
    /// or no car has been chosen.
    /// </summary>
    public override void Refresh()
    {
        if (currentState == State.ShowCar && currentCar != null)
        {
            ShowCar(currentCar);
        }
    }

    public override void WillShow()
    {
        base.WillShow();
        Showcase?.SetForDealer();
        if (dealerEnteredFromMain)
        {
            SetState(State.ChooseFilter);
            // Must follow SetState, which clears this field on its way to the tiers.
            // AnnouncePromotions then needs the value.
            currentBestNormalPromoCar = Promotions.GetBestNormalPromoCar();
            AnnouncePromotions();
        }
        else
        {
            // A preset has already chosen the car and the state; this draws them again now that
            // the showcase is set for the dealer.
            SetState(currentState);
        }
        hints.Begin();
        // Taken off again in both HideFinished and WillChangeScene.
        Blueprints.BlueprintReceivedEvent.Add(Refresh);
    }

    /// <summary>
    /// Leaving is possible from the tiers or from a preset card. A special promotion blocks it in
    /// every case until ConfirmExitSpecialPromo has cleared the flag.
    /// </summary>
    public override bool CanHide() =>
        base.CanHide() && (currentState == State.ChooseFilter || dealerIsPreset) && !isSpecialPromo;

    public override void PrepareToHide()
    {
        // Takes the step back that fits the state: a special promotion asks first, and a card
        // returns to the tiers.
        if (isSpecialPromo)
        {
            PopupManager.Say(GameConstants.CharSeller, new Question(
                "popup_boss_hello_label",
                "popup_special_price_ends",
                PopupButtonParams.Grey("popup_yes", ConfirmExitSpecialPromo),
                PopupButtonParams.Orange("popup_no")));
        }
        else if (currentState == State.ShowCar)
        {
            SetState(State.ChooseFilter);
        }
    }

    public void ConfirmExitSpecialPromo()
    {
        // Comes before GoBack, since CanHide refuses as long as the promotion flag is set.
        ClearSpecialPromo();
        if (currentCar != null)
        {
            Promotions.SpecialCarIgnored(currentCar);
        }
        MenuControl.instance?.GoBack();
    }

    public override void WillHide()
    {
        base.WillHide();
        var tutorial = TutorialManager.Instance;
        // The tutorial step counts as done only when the player leaves with at least one car, not
        // at the purchase itself.
        if (!tutorial.IsDone && tutorial.ShouldBuyCar && Cars.GetPlayerCarCount() > 0)
        {
            tutorial.TutorialEventCompleted(TutorialEvent.CarBought);
        }
    }

    public override void HideFinished()
    {
        base.HideFinished();
        // Holds for one visit only; without a new call of EnteredFromMain the next one resumes the
        // current state.
        dealerEnteredFromMain = false;
        Showcase?.SetActive(Object.Name, false);
        Blueprints.BlueprintReceivedEvent.Remove(Refresh);
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        // Repeats the removal from HideFinished for a scene that changes while the dealer is open,
        // so the event does not go on calling this pane.
        Blueprints.BlueprintReceivedEvent.Remove(Refresh);
    }

    public void ChooseCurrentFilterAction() => filters.OpenCurrent();

    /// <summary>Opens a filter on its first car, or on the promoted one.</summary>
    public void ShowFilteredCars(CarFilterType filter, string value)
    {
        Log.Info($"Trying to show cars by filter: {filter} - {value}");
        // Turns "T3" into "3"; an id without the prefix, such as "38", passes unchanged.
        var id = value.TrimStart(TierFilters.Prefix);
        if (filter == CarFilterType.Tier && TierFilters.IsLocked(id))
        {
            return;
        }
        currentCars = Cars.GetCars(filter, id, excludeOwned: false);
        if (currentCars.Length == 0)
        {
            return;
        }
        // A tier opens on its promoted car unless another screen preset the dealer. Filters by car
        // or manufacturer begin with the first.
        currentCarIndex = filter == CarFilterType.Tier && !dealerIsPreset ? FindPromotedCar(id) : 0;
        (currentCar, currentColorIndex) = (currentCars[currentCarIndex], 0);
        // Draws the card through Refresh, which reads currentCar, so the car and its paint have to
        // be chosen before.
        SetState(State.ShowCar);
    }

    /// <summary>
    /// Also runs on every refresh of the same car. It therefore leaves currentColorIndex alone for
    /// a car that is not owned, and the paint being tried on survives; callers that change the car
    /// set it to 0 themselves.
    /// </summary>
    public void ShowCar(CarData car)
    {
        Log.Info($"Loading car data: {car.id}");
        (currentCar, colorIds) = (car, car.colorIds);
        currentCarIndex = Math.Max(0, Array.IndexOf(currentCars, car));
        CatalogueCar.Show(car, statDisplayGroup, carTitle);
        newWarsawLogo.SetActive(car.id == NewWarsawCar);
        meluzynaLogo.SetActive(car.id == MeluzynaCar);
        carCompactList.Object.SetActive(currentCars.Length > 1);
        carCompactList.Show(currentCarIndex, currentCars.Length);
        // A special promotion is about one car only, so there is no stepping to others.
        carCycler.SetActive(!isSpecialPromo && currentCars.Length > 1);
        if (currentPlayerCar is not { } owned)
        {
            offer.Show(car, isSpecialPromo);
            Showcase?.ShowNewCar(car, currentColorIndex);
        }
        else
        {
            // For an owned car the paint it wears replaces the index, or the first paint if that
            // one is not listed.
            currentColorIndex = Math.Max(0, Array.IndexOf(colorIds, owned.currentColorId));
            offer.ShowOwned(owned);
            Showcase?.ShowPlayerCar(owned);
        }
        Showcase?.FrameCar(CarAside);
        blueprintExchangeGroup.Refresh();
        colorSwatches.LoadColors(colorIds, currentColorIndex);
        // Paints can be changed only if there is more than one and the showcase says that the car
        // is reachable.
        colorPicker.SetActive(colorIds.Length > 1 && CarShowcase.IsReachable(car));
    }

    public void ChangeCar(int change)
    {
        if (currentCars.Length == 0)
        {
            return;
        }
        (currentCarIndex, currentColorIndex) = (Wrap(currentCarIndex + change, currentCars.Length), 0);
        Log.Info($"Trying to show car: {currentCars[currentCarIndex].id}");
        // The paint index was set to 0 above, as it belonged to the list of the car before.
        ShowCar(currentCars[currentCarIndex]);
        hints.CarChanged();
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
        // Repaints an owned car at once. For any other car this does nothing, and the index is
        // kept until TryBuying or BuyWithRealAction reads it.
        currentPlayerCar?.SetColorId(colorId);
        Showcase?.SetCurrentCarColorId(colorId);
        colorSwatches.LoadColors(colorIds, currentColorIndex);
        Log.Info($"Showing color: {colorId}");
        hints.ColorChanged();
    }

    public void BuyWithCashAction() => TryBuying(CurrencyType.Cash, "cash");

    public void BuyWithPremiumAction() => TryBuying(CurrencyType.Premium, "premium");

    public void BuyWithVersusAction() => TryBuying(CurrencyType.Versus, "versus");

    /// <summary>Buys a boss's car in the store.</summary>
    public void BuyWithRealAction(string itemId)
    {
        if (currentCar is { } car)
        {
            // Read when the button is pressed, so browsing other paints during the purchase does
            // not change what the bought car gets.
            var paint = colorIds[currentColorIndex];
            new PurchaseRequest(itemId, () => GoToGarage(car))
            {
                Asker = this,
                Dress = () => Cars.GetPlayerCar(car.id)?.SetColorId(paint),
            }.Start();
        }
    }

    /// <summary>Leads to the screen on which cars are put together.</summary>
    public void BuyWithBlueprintsAction()
    {
        if (currentCar is { } car)
        {
            MenuControl.instance?.blueprintsWindow?.ShowCar(car);
            MenuControl.instance?.ShowBlueprintsWindow();
        }
    }

    public void UseAction()
    {
        if (currentCar is { } car)
        {
            Cars.CurrentPlayerCarId = car.id;
            MenuControl.instance?.garagePane?.ComeBackTo(car);
            // The car in use has changed, so the card of an owned car is drawn again to match.
            Refresh();
        }
    }

    public void SkipDeliveryAction()
    {
        if (currentPlayerCar is { } car)
        {
            // Asks for the price held by the delivery group, so the player is charged from the
            // same figure that the group works with.
            delivery.AskToBuy(car, offer.deliveryGroup.skipPremium);
        }
    }

    public void TryAdSpeedUp()
    {
        Log.Info("TryAdSpeedUp");
        if (currentPlayerCar is { } car)
        {
            delivery.WatchVideo(car);
        }
    }

    /// <summary>
    /// Car changes are followed only while the pane is enabled, and disabling it also calls off
    /// whatever the delivery helper has under way.
    /// </summary>
    protected override void OnEnabled() => CarManager.CarsChangedEvent.Add(Refresh);

    protected override void OnDisabled()
    {
        CarManager.CarsChangedEvent.Remove(Refresh);
        delivery.Cancel();
    }

    private void Preset(CarFilterType filter, string value)
    {
        (dealerIsPreset, dealerEnteredFromMain) = (true, false);
        // An earlier promotion must be gone and dealerIsPreset set before the filter opens:
        // ShowCar reads the first, and ShowFilteredCars the second to keep a preset tier on its
        // first car.
        ClearSpecialPromo();
        ShowFilteredCars(filter, value);
    }

    /// <summary>
    /// Three places hold the promotion's state and have to be cleared together; CanHide and the
    /// card depend on the flag kept here.
    /// </summary>
    private void ClearSpecialPromo()
    {
        isSpecialPromo = false;
        Promotions.IsViewingSpecialPromo = false;
        GameSessionInfo.isViewingPromotion = false;
    }

    private void AnnouncePromotions()
    {
        // Speaks up only if no offer was made and no notice given before, the tutorial is done and
        // there is a car to promote.
        if (GameSessionInfo.isOfferMade
            || Promotions.NotifiedAboutNormalPromotions
            || !TutorialManager.Instance.IsDone
            || currentBestNormalPromoCar == null)
        {
            return;
        }
        // Both marks are set before the popup opens, so a refusal counts as having been told too.
        Promotions.NotifiedAboutNormalPromotions = GameSessionInfo.isOfferMade = true;
        PopupManager.Say(GameConstants.CharAgent, new Question(
            "popup_boss_hello_label",
            "popup_normal_promotion",
            PopupButtonParams.Refuse(),
            PopupButtonParams.Orange("popup_ok", SetForBestPromo)));
    }

    private void SetState(State state)
    {
        currentState = state;
        Showcase?.SetActive(Object.Name, true);
        filterGroup.SetActive(state == State.ChooseFilter);
        carGroup.SetActive(state == State.ShowCar);
        if (state == State.ShowCar)
        {
            // Drawing the card is left to Refresh; the rest of the method prepares the choice of
            // tiers, with the player's own car in the showcase.
            Refresh();
            return;
        }
        Showcase?.ShowCurrentPlayerCar();
        Showcase?.FrameCar(aside: 0);
        filters.Center();
        currentBestNormalPromoCar = null;
    }

    /// <summary>
    /// Brings an index back into range from either side: of 4 paints, -1 gives 3 and 4 gives 0.
    /// Callers must rule out an empty list first, as the count divides.
    /// </summary>
    private static int Wrap(int index, int count) => ((index % count) + count) % count;

    private int FindPromotedCar(string tier)
    {
        var promoted = CarOffer.GetNormalPromoCarId(int.Parse(tier, CultureInfo.InvariantCulture));
        // If no car of the list is promoted, the -1 from FindIndex becomes 0, the first car.
        return Math.Max(0, Array.FindIndex(currentCars, car => car.id == promoted));
    }

    private void TryBuying(CurrencyType currency, string name)
    {
        Log.Info($"Trying to buy with {name}");
        if (currentCar is { } car)
        {
            // Hands over the paint on show and the price after promotions in the chosen currency,
            // so the sale charges what the offer worked out.
            sale.Offer(car, colorIds[currentColorIndex], currency, currentCarPrice.GetCurrency(currency));
        }
    }

    /// <summary>
    /// Called back by the sale. Ending the promotion first lets the pane be left again and makes
    /// the refresh draw the card without it.
    /// </summary>
    private void CarSold()
    {
        ClearSpecialPromo();
        Refresh();
    }

    private static void GoToGarage(CarData car)
    {
        Cars.CurrentPlayerCarId = car.id;
        MenuControl.instance?.garagePane?.ForceCar(car.id);
        // Going back is switched off, so the bought car's garage does not lead back to the dealer.
        MenuControl.instance?.ShowPane(PaneType.Garage, canBackToPrevious: false);
    }
}
