using System.Runtime.CompilerServices;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Tells how hard a race is, and what to drive when the present car has no chance.</summary>
public static class RaceChances
{
    /// <summary>What opponents need for a half mile; the content doesn't tell.</summary>
    private static readonly ConditionalWeakTable<Opponent, object> HalfMileTimes = [];

    /// <summary>How hard a race is for a car on the road as it is then.</summary>
    public static RaceDifficulty GetDifficulty(RaceData race, CarParams car) =>
        GetDifficulty(race, car.OnRoad(race.GripPercent).GetSimTime(race.distance));

    /// <summary>How hard a race is for a car that drives it in the given milliseconds.</summary>
    public static RaceDifficulty GetDifficulty(RaceData race, int time)
    {
        // The times to beat and the thresholds are those of a quarter mile, but a recorded drive has its own.
        if (race is { distance: RaceDistance.Half, Variant: not RaceVariant.Versus } && race.GetRivals() is { Length: > 0 } rivals)
        {
            time = (int)((long)time * race.targetTime / (long)rivals.Average(GetHalfMileTime));
        }
        return RaceManager.Instance.CalcRelativeDifficultyByTime(race.Tier, race.targetTime, time);
    }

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

    private static int GetHalfMileTime(Opponent rival) => (int)HalfMileTimes.GetValue(rival, static rival =>
    {
        var simulator = new GameSimulator();
        simulator.Setup(rival.carParams!.Clone(), RaceDistance.Half, rival.rating);
        return simulator.SimulateCompletionTime(rival.baseEngineMultPercent);
    });
}
