using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Tunes a car down for a race that limits it, and gives it its levels back afterwards.</summary>
public sealed class CarTuning(CarManager garage)
{
    /// <summary>The order in which upgrades are raised toward a rating, for the player and opponents alike.</summary>
    public static readonly UpgradeType[] autoUpgradeOrder =
    [
        UpgradeType.Engine,
        UpgradeType.Turbo,
        UpgradeType.Gearbox,
        UpgradeType.Tires,
        UpgradeType.Nitro,
        UpgradeType.Intake,
        UpgradeType.Body,
    ];

    private const int MostAutomaticSteps = 100;

    public PreRaceUpgrades? preRacePlayerUpgrades => PreRaceUpgrades.Load();

    /// <summary>Notes the levels of the car in use; while it is tuned down, those noted before hold.</summary>
    public void RecordPreRaceUpgrades()
    {
        if (garage.CurrentPlayerCar is not { } car || preRacePlayerUpgrades?.carId == car.carId)
        {
            return;
        }

        RestorePreRaceUpgrades();
        new PreRaceUpgrades(car.carId, car.GetUsedUpgrades()).Save();
    }

    public void ClearPreRaceUpgrades() => PreRaceUpgrades.Clear();

    /// <summary>Gives the noted car its levels back, as far as it owns them.</summary>
    public void RestorePreRaceUpgrades()
    {
        if (preRacePlayerUpgrades is not { } record)
        {
            return;
        }

        if (garage.IsCarOwned(record.carId))
        {
            var car = garage.GetPlayerCar(record.carId)!;
            var levels = record.levels;
            foreach (var type in CarData.possibleUpgradeTypes)
            {
                levels[type] = Math.Min(levels[type], car.GetMaxOwnedStage(type, withDelivered: false));
            }

            car.SetAllUpgrades(levels);
        }

        ClearPreRaceUpgrades();
    }

    /// <summary>Takes one level after the other off the car in use until its rating is low enough.</summary>
    public void AutoAdjustCurrentPlayerCar(int underRating)
    {
        if (garage.CurrentPlayerCar is not { } car)
        {
            return;
        }

        var carParams = car.GetParams(withSubParts: false, isBoss: false);
        var step = 0;
        while (step < MostAutomaticSteps && carParams.Rating > underRating)
        {
            var type = autoUpgradeOrder[step % autoUpgradeOrder.Length];
            var levels = carParams.upgradeLevels;
            levels[type] = Math.Max(levels[type] - 1, 0);
            carParams.SetUpgrades(levels);
            step++;
        }

        if (step == MostAutomaticSteps)
        {
            Log.Info("LOOP LIMIT REACHED");
        }

        car.SetAllUpgrades(carParams.upgradeLevels);
    }

    /// <summary>A level that arrives while the car is tuned down is not taken off again after the race.</summary>
    public void KeepAfterRace(PlayerCar car, UpgradeType type)
    {
        if (preRacePlayerUpgrades is { } record && record.carId == car.carId)
        {
            var levels = record.levels;
            levels[type] = car.GetUpgradeLevel(type);
            (record with { levels = levels }).Save();
        }
    }
}
