using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Tells whether a race can be won, and with what when the present car has no chance.</summary>
public static class RaceChances
{
    /// <summary>Whether the car is too slow even for somebody who drives it without a mistake.</summary>
    public static bool IsHopeless(RaceData race, CarParams car) => IsHopeless(race, car.GetSimTime());

    /// <summary>Whether upgrades can give the car a chance.</summary>
    public static bool CanUpgradeFor(RaceData race, CarParams car)
    {
        var maxed = car.Clone();
        maxed.SetUpgrades(UpgradeVals.GetMaxPossible());
        return !IsHopeless(race, maxed.GetSimTime(force: true));
    }

    /// <summary>The fastest of the player's other cars that has a chance as it is; else one that gets it by upgrades.</summary>
    public static PlayerCar? FindBetterCar(RaceData race, CarParams present, bool withUpgrades)
    {
        var others =
            from car in CarManager.Instance.GetPlayerCars()
            where car.carId != present.id && !car.IsBeingDelivered
            let asRaced = car.GetParams(withSubParts: true, isBoss: race.Variant == RaceVariant.Boss)
            where race.IsCarValid(asRaced) && (withUpgrades ? CanUpgradeFor(race, asRaced) : !IsHopeless(race, asRaced))
            orderby asRaced.GetSimTime()
            select car;
        return others.FirstOrDefault();
    }

    private static bool IsHopeless(RaceData race, int time) =>
        RaceManager.Instance.CalcRelativeDifficultyByTime(race.Tier, race.targetTime, time) == RaceDifficulty.Impossible;
}
