using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Garage;

/// <summary>The screen of the cars that are put together from blueprints, one after the other on the stage.</summary>
public sealed partial class BlueprintsPane : Pane
{
    private const float CarAside = -4.5f;

    private readonly VideoRequest video;
    private int tier = 1;
    private int currentCarIndex;
    private CarData[] currentCars = [];

    public BlueprintsPane() => video = new VideoRequest(AdSlot.SKIP, RewardedVideoRewardReceive);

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

    public CarData? currentCar => currentCars.ElementAtOrDefault(currentCarIndex);

    private static CarManager Cars => CarManager.Instance;

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    private PlayerCar? currentPlayerCar => currentCar is { } car && Cars.IsCarOwned(car.id) ? Cars.GetPlayerCar(car.id) : null;

    /// <summary>Chooses the car on which the screen opens.</summary>
    public void ShowCar(CarData car)
    {
        LoadTier(car.tier);
        currentCarIndex = Math.Max(0, Array.IndexOf(currentCars, car));
    }

    public override void Init()
    {
        base.Init();
        carCycler.SetChangeAction(ChangeCar);
        carCycler.Set(prevEnabled: true, nextEnabled: true);
    }

    public override void WillShow()
    {
        base.WillShow();
        CarManager.BlueprintReceivedEvent.Add(Refresh);
        Showcase?.SetForDealer();
        Showcase?.SetActive(Object.Name, true);
        Refresh();
    }

    public override void HideFinished()
    {
        base.HideFinished();
        Showcase?.SetActive(Object.Name, false);
        InfoBar.instance?.ResetCar();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (currentCars.Length == 0)
        {
            LoadTier(tier);
        }
        tiers.Show(tier, static _ => true);
        exchange.Refresh();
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
            currentCarIndex = (currentCarIndex + change + currentCars.Length) % currentCars.Length;
            Refresh();
        }
    }

    public void ChangeTier(int tier)
    {
        LoadTier(tier);
        Refresh();
    }

    protected override void OnDisabled()
    {
        CarManager.BlueprintReceivedEvent.Remove(Refresh);
        video.Cancel();
    }

    private void LoadTier(int tier)
    {
        (this.tier, currentCarIndex) = (tier, 0);
        currentCars = [.. Cars.GetCarsByTier($"{tier}", excludeOwned: false).Where(car => car.HasBlueprintPrice())];
    }

    private void ShowCurrent(CarData car)
    {
        Showcase?.ShowCar(car.id, car.colorIds[0], car.GetDefaultDecalId());
        Showcase?.FrameCar(CarAside);
        CatalogueCar.Show(car, stats, carName);
        var (owned, playerCar) = (Cars.GetOwnedBlueprintCount(car.id), currentPlayerCar);
        blueprintAmount.Text = $"{LocalizationManager.GetText("blueprints_amount")} {owned}/{car.blueprintCount}";
        blueprintAmount.Object.SetActive(playerCar == null);
        fan.Show(Cars.GetBlueprintData(blueprint => blueprint.carId == car.id), playerCar == null ? owned : 0, car.blueprintCount);
        var isOnItsWay = playerCar?.IsBeingDelivered == true;
        assemblyButton.Words.Text = LocalizationManager.GetText(
            playerCar == null ? "blueprints_assembly_button" : isOnItsWay ? "popup_skip_delivery_label" : "main_garage_label");
        deliveryGroup.SetActive(isOnItsWay);
        if (isOnItsWay)
        {
            deliveryTime.Init(playerCar!.DeliverySeconds, Refresh);
        }
    }

    private void RewardedVideoRewardReceive()
    {
        Log.Info($"Awarding player, adSlot: {AdSlot.SKIP}");
        if (currentPlayerCar is { IsBeingDelivered: true } car)
        {
            car.SubstractCarDeliveryTime(RemoteConfig.Instance.AdSecondsSkipCar);
            Analytics.AdSkipCarWatched();
            Refresh();
        }
    }
}
