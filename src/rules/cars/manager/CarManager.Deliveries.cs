using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Localization;

namespace VortaRun.Game.RaceSim;

/// <summary>Cars and upgrades on their way: each kind has one delayed call, for the next that arrives.</summary>
public sealed partial class CarManager
{
    private const int FramesUntilFirstCheck = 10;
    private const float SecondsUntilNextTry = 10;

    /// <summary>While set, upgrades that have arrived wait: the player is choosing levels by hand.</summary>
    public bool suppressAutomaticFitting;

    private IEnumerable<PlayerCar.DeliveryGroup> PendingUpgradeDeliveries =>
        playerCars.Values.SelectMany(car => car.GetPendingDeliveries());

    public static string GetUpgradeName(UpgradeType type) => LocalizationManager.GetText(type switch
    {
        UpgradeType.Turbo => "upgrade_name_turbo",
        UpgradeType.Intake => "upgrade_name_intake",
        UpgradeType.Nitro => "upgrade_name_nitro",
        UpgradeType.Body => "upgrade_name_body",
        UpgradeType.Tires => "upgrade_name_tires",
        UpgradeType.Gearbox => "upgrade_name_gearbox",
        _ => "upgrade_name_engine",
    });

    public bool AnyDeliveriesActive() =>
        PendingUpgradeDeliveries.Any() || playerCars.Values.Any(car => car.IsBeingDelivered);

    /// <summary>Ends the car deliveries whose time is up and waits for the next.</summary>
    public void RefreshPendingCarDeliveries()
    {
        CancelInvoke(RefreshPendingCarDeliveries);
        foreach (var car in GetPlayerCars().Where(car => car.WasDeliveryStarted && !car.IsBeingDelivered))
        {
            CarDelivered(car, deliverySkipped: false);
        }

        int[] waits = [.. playerCars.Values.Where(car => car.WasDeliveryStarted).Select(car => car.DeliverySeconds)];
        if (waits.Length > 0)
        {
            var next = Math.Max(waits.Min(), 1);
            Invoke(RefreshPendingCarDeliveries, next);
            Log.Info($"Next pending car delivery in: {next}");
        }
    }

    /// <summary>Ends a car's delivery at once; the skip has been paid.</summary>
    public void SkipCarDelivery(string id)
    {
        if (GetPlayerCar(id) is not { } car)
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
            .. playerCars.Values.Where(car => car.HasAnyNewUpgrades).Select(_ => 0),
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
    }

    /// <summary>Plans a notice for everything that arrives while the player is away.</summary>
    public void SetNotifications()
    {
        RefreshPendingUpgradeDeliveries();
        foreach (var delivery in PendingUpgradeDeliveries)
        {
            Notify(delivery.GetNotifId(), delivery.time, "notif_upg", GetUpgradeName(delivery.type));
        }

        foreach (var car in playerCars.Values.Where(car => car.IsBeingDelivered))
        {
            Notify(car.GetNotifId(), car.DeliverySeconds, "notif_car", car.Data.displayName);
        }
    }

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
            FitPendingUpgrades();
            RefreshPendingCarDeliveries();
        }
    }

    protected override void OnQuit() => SetNotifications();

    private static void Notify(string id, int seconds, string titleId, string item) => Notifications.Instance.CreateNotification(
        id, GameEngine.Clock.LocalNow.AddSeconds(seconds), LocalizationManager.GetText(titleId, item), "");

    private void CarDelivered(PlayerCar car, bool deliverySkipped)
    {
        Log.Info($"Car delivered: {car.carId} skip used: {deliverySkipped}");
        car.MarkDelivered(deliverySkipped);
        CarDeliveredEvent.Fire(car.Data);
    }

    private void FitNewUpgrades()
    {
        foreach (var car in playerCars.Values)
        {
            foreach (var type in car.GetNewUpgrades())
            {
                car.SetUsedUpgradeStageToOwned(type);
                KeepAfterRace(car, type);
            }
        }
    }

    /// <summary>What touches other managers' blocks waits until all of them have read theirs.</summary>
    private IEnumerator CheckAfterLoad()
    {
        yield return Wait.Frames(FramesUntilFirstCheck);
        ReturnHiddenSubParts();
        RefreshPendingCarDeliveries();
        RefreshPendingUpgradeDeliveries();
    }
}
