using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The screen of the player's own cars: one after the other on the stage, and the ways to everything done with them.</summary>
public sealed class GaragePane : Pane
{
    private const float CarAside = 1.5f;

    /// <summary>Tab i stands for tier i + 1.</summary>
    public required TierTabs tiers;

    public required OptionCycler carCycler;
    public required CarTitle carName;

    /// <summary>Counts the shown car's delivery down.</summary>
    public required UI.TimerCallback timerCallback;

    public required PageDots pagination;

    /// <summary>Stands, with a way to the dealer, in place of the cars and of <see cref="dealerButton"/>.</summary>
    public required SceneObject noCars;

    public required ButtonElement dealerButton;
    public required SceneObject currentlyUsed;
    public required ButtonElement useButton;

    /// <summary>Leads back to the race for which a car was to be chosen.</summary>
    public required ButtonElement raceButton;

    public required ButtonElement deliveryButton;
    public required DisableableMenuButton upgradesButton;
    public required DisableableMenuButton customizeButton;
    public required DisableableMenuButton maxUpgradeButton;
    public SceneObject? upgradesHint;

    private readonly CarDelivery delivery;
    private int currentCarIndex;

    private (int[]? Tiers, Func<PlayerCar?>? Getter, Action<PlayerCar?>? Setter, bool IsForRace) lastPurpose;

    /// <summary>The car on which the last visit ended.</summary>
    private (string? Id, int Tier) lastCar;

    public GaragePane() => delivery = new CarDelivery(Refresh);

    /// <summary>The cars of the shown tier.</summary>
    public PlayerCar[] playerCars { get; private set; } = [];

    public PlayerCar? currentCar { get; private set; }

    /// <summary>The car on which the garage opens next time.</summary>
    public string? forcedCar { get; private set; }

    public int? forcedTier { get; private set; }

    public int[]? allowedTiers { get; private set; }

    /// <summary>Whether this visit is to find a car for a race that refused another.</summary>
    public bool IsChoosingForRace { get; set; }

    /// <summary>For one visit these take the place of the player's current car, when a car for something else is chosen.</summary>
    public Func<PlayerCar?>? currentCarGetterOverride { get; private set; }

    public Action<PlayerCar?>? currentCarSetterOverride { get; private set; }

    public override (CarData Data, int Rating)? CarInBar => currentCarGetterOverride?.Invoke()?.Rated;

    /// <summary>What other screens have opened this visit for.</summary>
    private (int[]? Tiers, Func<PlayerCar?>? Getter, Action<PlayerCar?>? Setter, bool IsForRace) Purpose
    {
        get => (allowedTiers, currentCarGetterOverride, currentCarSetterOverride, IsChoosingForRace);
        set => (allowedTiers, currentCarGetterOverride, currentCarSetterOverride, IsChoosingForRace) = value;
    }

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    public void ForceCar(string? carId) => forcedCar = carId;

    /// <summary>Lets the way back lead to another car than the one that was left.</summary>
    public void ComeBackTo(CarData car) => lastCar = (car.id, car.tier);

    public void ForceTier(int tier) => forcedTier = tier;

    public void SetAllowedTiers(int[] tiers) => allowedTiers = tiers;

    public void ClearAllowedTiers() => allowedTiers = null;

    public void SetCurrentCarOverrides(Func<PlayerCar?> getterOverride, Action<PlayerCar?> setterOverride) =>
        (currentCarGetterOverride, currentCarSetterOverride) = (getterOverride, setterOverride);

    public void ClearCurrentCarOverrides() => (currentCarGetterOverride, currentCarSetterOverride) = (null, null);

    public PlayerCar? GetCurrentPlayerCar() =>
        currentCarGetterOverride == null ? CarManager.Instance.CurrentPlayerCar : currentCarGetterOverride();

    public override void Init()
    {
        base.Init();
        carCycler.SetChangeAction(ChangeCar);
        carCycler.Set(prevEnabled: true, nextEnabled: true);
    }

    public override void WillRise()
    {
        // Whoever is led to a car that can't be chosen for that has come for the car.
        var canChoose = lastPurpose.Tiers == null || CarManager.Instance.GetCar(forcedCar) is not { } car || lastPurpose.Tiers.Contains(car.tier);
        if (Purpose == default && canChoose)
        {
            Purpose = lastPurpose;
        }
    }

    public override void WillResume()
    {
        WillRise();
        if (forcedCar == null)
        {
            (forcedCar, forcedTier) = lastCar;
        }
    }

    public override void WillShow()
    {
        base.WillShow();
        var opened = forcedCar == null ? GetCurrentPlayerCar() : CarManager.Instance.GetPlayerCar(forcedCar);
        forcedCar = null;
        var tier = forcedTier ?? opened?.Data.tier ?? 1;
        LoadCarsForTier(IsAllowed(tier) ? tier : allowedTiers![0]);
        currentCarIndex = Math.Max(0, Array.IndexOf(playerCars, opened));
        Showcase?.SetForDealer();
        Showcase?.FrameCar(CarAside);
        Showcase?.SetActive(Object.Name, true);
        ShowCurrentCar();
        upgradesHint?.SetActive(TutorialManager.Instance.UpgradeStep == UpgradeTutorialStep.Explained);
    }

    /// <summary>Takes new cars into the row; the player goes on looking at the same one.</summary>
    public override void Refresh()
    {
        LoadCarsForTier(tiers.Selected);
        currentCarIndex = Math.Max(0, Array.IndexOf(playerCars, currentCar));
        ShowCurrentCar();
    }

    public override void HideFinished()
    {
        base.HideFinished();
        Showcase?.SetActive(Object.Name, false);
        (lastPurpose, lastCar) = (Purpose, (currentCar?.carId, tiers.Selected));
        ClearAllowedTiers();
        ClearCurrentCarOverrides();
        (forcedCar, forcedTier) = (null, null);
        IsChoosingForRace = false;
    }

    public void ChangeCar(int change)
    {
        if (playerCars.Length > 0)
        {
            currentCarIndex = (currentCarIndex + change + playerCars.Length) % playerCars.Length;
        }
        ShowCurrentCar();
    }

    public void TierChanged(int tier)
    {
        if (IsAllowed(tier))
        {
            LoadCarsForTier(tier);
            ShowCurrentCar();
        }
        else
        {
            Log.Info($"Tier change ignored: {tier}, allowed tiers: {allowedTiers!.ToPrintableString()}");
        }
    }

    public void UseAction() => SetCurrentPlayerCar(currentCar);

    public void RaceAction() => MenuControl.instance?.GoToRaces();

    public void DealerAction()
    {
        if (MenuControl.instance is not { dealerPane: { } dealer } menu)
        {
            return;
        }
        dealer.SetForSpecificTier(currentCar?.Data.tier ?? tiers.Selected);
        if (currentCar != null)
        {
            dealer.ShowCar(currentCar.Data);
        }
        menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
    }

    public void CustomizeAction() => MenuControl.instance?.ShowCustomize();

    public void UpgradesAction()
    {
        if (currentCar is { } car && MenuControl.instance is { } menu)
        {
            if (currentCarGetterOverride != null)
            {
                menu.upgradePane?.SetForcedCar(car.carId);
            }
            menu.ShowUpgrades();
        }
    }

    public void SubpartsAction() => MenuControl.instance?.ShowCombiningLootboxWindow();

    public void SubpartBoxesAction() => MenuControl.instance?.ShowBlueprintsWindow();

    public void ShowMaxUpgrade()
    {
        if (currentCar is { } car)
        {
            MenuControl.instance?.iAPUpgradeWindow?.ShowFor(car);
        }
    }

    /// <summary>Offers to have the car at once for gold, or sooner for a video.</summary>
    public void DeliveryAction()
    {
        if (currentCar is { IsBeingDelivered: true } car)
        {
            delivery.Offer(car, "delivery_description");
        }
    }

    /// <summary>Ends the delivery of the shown car; the price has been paid.</summary>
    public void DeliverySkipConfirmed()
    {
        if (currentCar is { } car)
        {
            delivery.Skip(car.carId);
        }
    }

    protected override void OnEnabled() => CarManager.CarsChangedEvent.Add(Refresh);

    protected override void OnDisabled()
    {
        CarManager.CarsChangedEvent.Remove(Refresh);
        delivery.Cancel();
    }

    private bool IsAllowed(int tier) => allowedTiers is not { Length: > 0 } || allowedTiers.Contains(tier);

    /// <summary>Loads the cars of a tier, those on their way included; tier 0 stands for all.</summary>
    private void LoadCarsForTier(int tier)
    {
        var cars = CarManager.Instance;
        playerCars = tier == 0 ? cars.GetPlayerCars() : cars.GetPlayerCarsByTier(tier, includeDelivered: true);
        currentCarIndex = 0;
        noCars.SetActive(playerCars.Length == 0);
        dealerButton.Object.SetActive(playerCars.Length > 0);
        tiers.Show(tier, IsAllowed);
    }

    private void ShowCurrentCar()
    {
        var hasCars = playerCars.Length > 0;
        carCycler.SetActive(playerCars.Length > 1);
        carName.Object.SetActive(hasCars);
        pagination.Object.SetActive(playerCars.Length > 1);
        if (hasCars)
        {
            var car = playerCars[currentCarIndex];
            currentCar = car;
            Showcase?.ShowPlayerCar(car);
            carName.Show(car.Data, car.GetRating());
            pagination.Show(currentCarIndex, playerCars.Length);
            ShowState(car);
            return;
        }
        currentCar = null;
        Showcase?.ClearModel();
        foreach (var part in new[] { useButton.Object, raceButton.Object, currentlyUsed, deliveryButton.Object })
        {
            part.SetActive(false);
        }
        RefreshButtons(false);
    }

    private void ShowState(PlayerCar car)
    {
        var current = GetCurrentPlayerCar();
        var isCurrent = car == current && !car.IsBeingDelivered;
        useButton.Object.SetActive(current == null || (car != current && !car.IsBeingDelivered));
        currentlyUsed.SetActive(isCurrent && !IsChoosingForRace);
        raceButton.Object.SetActive(isCurrent && IsChoosingForRace);
        deliveryButton.Object.SetActive(car.IsBeingDelivered);
        RefreshButtons(isCurrent);
        if (car.IsBeingDelivered)
        {
            timerCallback.Init(car.DeliverySeconds, ShowCurrentCar);
        }
    }

    /// <summary>Only the car in use can be worked on, and only the player's current car can be dressed.</summary>
    private void RefreshButtons(bool enabled)
    {
        Enable(upgradesButton, enabled);
        Enable(maxUpgradeButton, enabled);
        Enable(customizeButton, enabled && currentCar == CarManager.Instance.CurrentPlayerCar);
        maxUpgradeButton.SetActive(IAPUpgradeWindow.IsOfferedFor(currentCar));
        upgradesButton.SetActive(currentCar != null);
        customizeButton.SetActive(currentCar != null);
    }

    private static void Enable(DisableableMenuButton button, bool enabled)
    {
        button.SetEnabled(enabled);
        button.GetComponent<ButtonElement>()!.State = enabled ? ButtonState.Normal : ButtonState.Disabled;
    }

    private void SetCurrentPlayerCar(PlayerCar? car)
    {
        if (currentCarSetterOverride == null)
        {
            CarManager.Instance.CurrentPlayerCar = car;
        }
        else
        {
            currentCarSetterOverride(car);
        }
        Refresh();
    }
}
