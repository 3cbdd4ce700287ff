using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Tells how hard a race is, and what to drive when the present car has no chance.</summary>
public static class RaceChances
{
    /// <summary>How hard a race is for a car on the road as it is then.</summary>
    public static RaceDifficulty GetDifficulty(RaceData race, CarParams car) =>
        RaceManager.Instance.CalcRelativeDifficultyByTime(race.Tier, race.targetTime, car.OnRoad(race.GripPercent).GetSimTime());

    /// <summary>Whether the car is too slow even for somebody who drives it without a mistake.</summary>
    public static bool IsHopeless(RaceData race, CarParams car) => GetDifficulty(race, car) == RaceDifficulty.Impossible;

    /// <summary>Whether upgrades can give the car a chance.</summary>
    public static bool CanUpgradeFor(RaceData race, CarParams car)
    {
        var maxed = car.OnRoad(race.GripPercent).Clone();
        maxed.SetUpgrades(UpgradeVals.GetMaxPossible());
        // The time of the present levels would stay otherwise.
        maxed.GetSimTime(force: true);
        return !IsHopeless(race, maxed);
    }

    /// <summary>The fastest of the player's other cars that has a chance as it is; else one that gets it by upgrades.</summary>
    public static PlayerCar? FindBetterCar(RaceData race, CarParams present, bool withUpgrades)
    {
        var others =
            from car in CarManager.Instance.GetPlayerCars()
            where car.carId != present.id && !car.IsBeingDelivered
            let asRaced = car.GetParams(withSubParts: true, isBoss: race.Variant == RaceVariant.Boss).OnRoad(race.GripPercent)
            where race.IsCarValid(asRaced) && (withUpgrades ? CanUpgradeFor(race, asRaced) : !IsHopeless(race, asRaced))
            orderby asRaced.GetSimTime()
            select car;
        return others.FirstOrDefault();
    }
}
