using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Cars and upgrades on their way: each kind has one delayed call, for the next that arrives.</summary>
public sealed class CarDeliveries(CarManager garage) : Component
{
    private const float SecondsUntilNextTry = 10;

    /// <summary>While set, upgrades that have arrived wait: the player is choosing levels by hand.</summary>
    public bool suppressAutomaticFitting;

    private IEnumerable<PlayerCar.DeliveryGroup> PendingUpgradeDeliveries =>
        garage.GetPlayerCars().SelectMany(car => car.GetPendingDeliveries());

    public bool AnyDeliveriesActive() =>
        PendingUpgradeDeliveries.Any() || garage.GetPlayerCars().Any(car => car.IsBeingDelivered);

    /// <summary>Ends the car deliveries whose time is up and waits for the next.</summary>
    public void RefreshPendingCarDeliveries()
    {
        CancelInvoke(RefreshPendingCarDeliveries);
        foreach (var car in garage.GetPlayerCars().Where(car => car.WasDeliveryStarted && !car.IsBeingDelivered))
        {
            CarDelivered(car, deliverySkipped: false);
        }

        int[] waits = [.. garage.GetPlayerCars().Where(car => car.WasDeliveryStarted).Select(car => car.DeliverySeconds)];
        if (waits.Length > 0)
        {
            var next = Math.Max(waits.Min(), 1);
            Invoke(RefreshPendingCarDeliveries, next);
            Log.Info($"Next pending car delivery in: {next}");
        }
    }

    /// <summary>Brings a car's arrival nearer, at most to now.</summary>
    public void ShortenCarDelivery(PlayerCar car, int seconds)
    {
        car.SubstractCarDeliveryTime(seconds);
        RefreshPendingCarDeliveries();
    }

    /// <summary>Ends a car's delivery at once; the skip has been paid.</summary>
    public void SkipCarDelivery(string id)
    {
        if (garage.GetPlayerCar(id) is not { } car)
        {
            return;
        }

        if (car.IsBeingDelivered)
        {
            CarDelivered(car, deliverySkipped: true);
        }
        else
        {
            Log.Warning($"Attempting to skip delivery for a car that isnt being delivered: {id}");
        }
    }

    /// <summary>Waits for the next upgrade to arrive, or fits soon what has arrived.</summary>
    public void RefreshPendingUpgradeDeliveries()
    {
        CancelInvoke(FitPendingUpgrades);
        int[] waits =
        [
            .. PendingUpgradeDeliveries.Select(delivery => delivery.time),
            .. garage.GetPlayerCars().Where(car => car.HasAnyNewUpgrades).Select(_ => 0),
        ];
        if (waits.Length > 0)
        {
            var next = waits.Min() + 1;
            Log.Info($"Next pending upgrade in: {next}");
            Invoke(FitPendingUpgrades, next);
        }
    }

    /// <summary>Fits the upgrades that have arrived and waits for the next.</summary>
    public void FitPendingUpgrades()
    {
        if (suppressAutomaticFitting)
        {
            Reinvoke(FitPendingUpgrades, SecondsUntilNextTry);
            return;
        }

        Log.Info("Fitting pending upgrades");
        FitNewUpgrades();
        RefreshPendingUpgradeDeliveries();
        CarManager.CarsChangedEvent.Fire();
    }

    /// <summary>Plans a notice for everything that arrives while the player is away.</summary>
    public void SetNotifications()
    {
        RefreshPendingUpgradeDeliveries();
        foreach (var delivery in PendingUpgradeDeliveries)
        {
            Notify(delivery.GetNotifId(), delivery.time, "notif_upg", CarCatalogue.GetUpgradeName(delivery.type));
        }

        foreach (var car in garage.GetPlayerCars().Where(car => car.IsBeingDelivered))
        {
            Notify(car.GetNotifId(), car.DeliverySeconds, "notif_car", car.Data.displayName);
        }
    }

    /// <summary>Fits the levels that have arrived.</summary>
    public void FitNewUpgrades()
    {
        foreach (var car in garage.GetPlayerCars())
        {
            foreach (var type in car.GetNewUpgrades())
            {
                car.SetUsedUpgradeStageToOwned(type);
                garage.Tuning.KeepAfterRace(car, type);
            }
        }
    }

    protected override void OnCreated() => AppStateEventDispatcher.WillRegainFocus.Add(CatchUp);

    protected override void OnPause(bool isPaused)
    {
        if (Global.PauseEventSuppressed)
        {
            return;
        }

        if (isPaused)
        {
            SetNotifications();
        }
        else
        {
            foreach (var car in garage.GetPlayerCars())
            {
                car.LimitDeliveries();
            }

            CatchUp();
        }
    }

    protected override void OnQuit() => SetNotifications();

    private static void Notify(string id, int seconds, string titleId, string item) => Notifications.Instance.CreateNotification(
        id, GameEngine.Clock.LocalNow.AddSeconds(seconds), LocalizationManager.GetText(titleId, item), "");

    private void CatchUp()
    {
        FitPendingUpgrades();
        RefreshPendingCarDeliveries();
    }

    private void CarDelivered(PlayerCar car, bool deliverySkipped)
    {
        Log.Info($"Car delivered: {car.carId} skip used: {deliverySkipped}");
        car.MarkDelivered(deliverySkipped);
        CarManager.CarDeliveredEvent.Fire(car.Data);
        CarManager.CarsChangedEvent.Fire();
    }
}
