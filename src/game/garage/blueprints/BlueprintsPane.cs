/*
 * Shows the cars of one tier that have a blueprint price, and lets the player page through them,
 * assemble one or go on with one already owned. The state is the tier, its list of cars and an
 * index into it; LoadTier replaces all three together, and the current car and the player's copy
 * are worked out from them at each read. Changes of state end in Refresh, which redraws the screen
 * from that state and can therefore also serve as the callback for events, the timer and the
 * delivery. A caller that wants a certain car must call ShowCar before the pane is shown, since
 * WillShow otherwise loads the tier of the player's current car.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The screen of the cars that are put together from blueprints, one after the other on the stage.</summary>
public sealed class BlueprintsPane : Pane
{
    private const float CarAside = -4.5f;

    public required TierTabs tiers;
    public required OptionCycler carCycler;
    public required PageDots pagination;
    public required CarTitle carName;
    public required StatDisplayGroup stats;

    /// <summary>All that belongs to a shown car.</summary>
    public required SceneObject carGroup;

    public required SceneObject noCars;
    public required ButtonElement assemblyButton;

    /// <summary>How many of its blueprints the player has, and how many the car needs.</summary>
    public required Label blueprintAmount;

    public required SceneObject deliveryGroup;
    public required UI.TimerCallback deliveryTime;
    public required BlueprintFan fan;
    public required BlueprintExchangeGroup exchange;

    /// <summary>
    /// Gets Refresh as its callback, and is cancelled in OnDisabled so that an offer does not
    /// outlive the screen.
    /// </summary>
    private readonly CarDelivery delivery;
    private int tier;
    private int currentCarIndex;
    private CarData[] currentCars = [];

    /// <summary>The car for the next showing is chosen already.</summary>
    private bool isCarChosen;

    public BlueprintsPane() => delivery = new CarDelivery(Refresh);

    /// <summary>
    /// Null when the tier has no blueprint cars: the index is then 0 in an empty array, which
    /// ElementAtOrDefault answers with null instead of throwing.
    /// </summary>
    public CarData? currentCar => currentCars.ElementAtOrDefault(currentCarIndex);

    /// <summary>
    /// Refresh leaves the title untouched when there is no car, so the null check keeps an earlier
    /// car out of the bar.
    /// </summary>
    public override (CarData Data, int Rating)? CarInBar => currentCar == null ? null : carName.Shown;

    private static CarManager Cars => CarManager.Instance;

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    /// <summary>
    /// Ownership is asked first, so GetPlayerCar is called only for cars that the player has.
    /// </summary>
    private PlayerCar? currentPlayerCar => currentCar is { } car && Cars.IsCarOwned(car.id) ? Cars.GetPlayerCar(car.id) : null;

    /// <summary>Chooses the car on which the screen opens.</summary>
    public void ShowCar(CarData car)
    {
        // Has to come before the search, because it replaces the list that is searched and sets
        // the index back to 0.
        LoadTier(car.tier);
        // IndexOf gives -1 for a car that is not in the list, such as one without a blueprint
        // price; Max turns that into 0, the first car.
        currentCarIndex = Math.Max(0, Array.IndexOf(currentCars, car));
        isCarChosen = true;
    }

    public override void Init()
    {
        base.Init();
        carCycler.SetChangeAction(ChangeCar);
        carCycler.Set(prevEnabled: true, nextEnabled: true);
    }

    /// <summary>
    /// Makes the next WillShow keep the tier and index as they were left.
    /// </summary>
    public override void WillResume() => isCarChosen = true;

    public override void WillShow()
    {
        base.WillShow();
        if (!isCarChosen)
        {
            LoadTier(Cars.CurrentPlayerCarTier);
        }
        // The choice counts for one showing only; the next one starts from the player's current
        // tier unless ShowCar or WillResume sets the flag again.
        isCarChosen = false;
        Blueprints.BlueprintReceivedEvent.Add(Refresh);
        Showcase?.SetForDealer();
        Showcase?.SetActive(Object.Name, true);
        Refresh();
    }

    public override void HideFinished()
    {
        base.HideFinished();
        Showcase?.SetActive(Object.Name, false);
    }

    public override void Refresh()
    {
        base.Refresh();
        tiers.Show(tier, static _ => true);
        exchange.Refresh();
        // With one car or none there is nothing to page through, so arrows and dots go away.
        carCycler.SetActive(currentCars.Length > 1);
        pagination.Object.SetActive(currentCars.Length > 1);
        pagination.Show(currentCarIndex, currentCars.Length);
        carGroup.SetActive(currentCar != null);
        noCars.SetActive(currentCar == null);
        if (currentCar is { } car)
        {
            ShowCurrent(car);
        }
        else
        {
            Showcase?.ClearModel();
        }
    }

    public void ChangeCar(int change)
    {
        if (currentCars.Length > 0)
        {
            // Adding the length before the remainder keeps a step back from going negative: with 5
            // cars, index 0 and change -1 give (0 - 1 + 5) % 5 = 4, and index 4 with change 1
            // gives 10 % 5 = 0.
            currentCarIndex = (currentCarIndex + change + currentCars.Length) % currentCars.Length;
            Refresh();
        }
    }

    public void ChangeTier(int tier)
    {
        LoadTier(tier);
        Refresh();
    }

    /// <summary>Puts the car together, or goes on with one that the player has: to the garage, or to have it sooner.</summary>
    public void AssemblyButtonClick()
    {
        if (currentCar is not { } car)
        {
            return;
        }
        if (currentPlayerCar is not { } owned)
        {
            BuyWithBlueprints(car);
        }
        else if (owned.IsBeingDelivered)
        {
            OfferDelivery(owned);
        }
        else if (MenuControl.instance is { garagePane: { } garage } menu)
        {
            garage.ForceCar(car.id);
            // If the garage already lies in the stack of panes, the player is led back to it;
            // otherwise it is opened as a new one.
            if (menu.paneStack.Contains(garage))
            {
                menu.GoBackTo(PaneType.Garage);
            }
            else
            {
                menu.ShowGarage();
            }
        }
    }

    public void GoToLootboxShop() => MenuControl.instance?.ShowCombiningLootbox();

    protected override void OnEnabled() => CarManager.CarsChangedEvent.Add(Refresh);

    protected override void OnDisabled()
    {
        CarManager.CarsChangedEvent.Remove(Refresh);
        Blueprints.BlueprintReceivedEvent.Remove(Refresh);
        delivery.Cancel();
    }

    private void LoadTier(int tier)
    {
        (this.tier, currentCarIndex) = (tier, 0);
        // Owned cars stay in the list because the button serves them too, for the delivery or the
        // way to the garage.
        currentCars = [.. Cars.GetCarsByTier($"{tier}", excludeOwned: false).Where(car => car.HasBlueprintPrice())];
    }

    private void ShowCurrent(CarData car)
    {
        var (owned, playerCar) = (Blueprints.GetOwnedBlueprintCount(car.id), currentPlayerCar);
        if (playerCar == null)
        {
            Showcase?.ShowNewCar(car);
        }
        else
        {
            Showcase?.ShowPlayerCar(playerCar);
        }
        Showcase?.FrameCar(CarAside);
        CatalogueCar.Show(car, stats, carName);
        blueprintAmount.Text = $"{LocalizationManager.GetText("blueprints_amount")} {owned}/{car.blueprintCount}";
        blueprintAmount.Object.SetActive(playerCar == null);
        // An owned car passes 0, which makes the fan destroy its cards and stay empty.
        fan.Show(Blueprints.GetBlueprintData(blueprint => blueprint.carId == car.id), playerCar == null ? owned : 0, car.blueprintCount);
        // Holds only for a car not yet owned: 7 of 10 blueprints put the button out of reach, 10
        // of 10 don't.
        assemblyButton.IsOutOfReach = playerCar == null && owned < car.blueprintCount;
        var isOnItsWay = playerCar?.IsBeingDelivered == true;
        assemblyButton.Words.Text = LocalizationManager.GetText(
            playerCar == null ? "blueprints_assembly_button" : isOnItsWay ? "popup_skip_delivery_label" : "main_garage_label");
        deliveryGroup.SetActive(isOnItsWay);
        if (isOnItsWay)
        {
            // The car can't be null here, as isOnItsWay is true only for an existing one. Refresh
            // then reads the delivery state again.
            deliveryTime.Init(playerCar!.DeliverySeconds, Refresh);
        }
    }

    private void BuyWithBlueprints(CarData car)
    {
        if (Blueprints.GetBlueprintData(blueprint => blueprint.carId == car.id)?.invId is not { } item)
        {
            Log.Error("Car cant be bought with blueprints");
            return;
        }
        // The blueprints go before the car is given; if they can't be taken, nothing is bought and
        // the shop is offered.
        if (!PlayerData.TryRemoveItem(item, car.blueprintCount))
        {
            OfferBlueprints(car);
            return;
        }
        // Nobody waits for the first car.
        Cars.BuyCar(car.id, skipDelivery: Cars.GetPlayerCarCount() == 0, colorId: car.colorIds[0], setAsUsedIfSkipped: true);
        Log.Info($"Bought {car.id} with blueprints");
        Refresh();
        CarPurchase.FinalizePurchase(car);
        MenuControl.instance?.Offers.Add(OfferCurrentDelivery, PaneType.Blueprints);
    }

    private void OfferBlueprints(CarData car) =>
        PopupManager.Ask(new Question("", "blueprints_missing", PopupButtonParams.Refuse(), PopupButtonParams.Orange("popup_go_shop", GoToLootboxShop))
        {
            BodyParameters = [$"{Blueprints.GetOwnedBlueprintCount(car.id)}", $"{car.blueprintCount}"],
        });

    /// <summary>
    /// Runs later, from the queue of offers, so it looks at the current car again: if that one is
    /// not on its way by then, nothing is offered.
    /// </summary>
    private void OfferCurrentDelivery()
    {
        if (currentPlayerCar is { IsBeingDelivered: true } car)
        {
            OfferDelivery(car);
        }
    }

    private void OfferDelivery(PlayerCar car) => delivery.Offer(car, "blueprints_assembly_info_1");
}
