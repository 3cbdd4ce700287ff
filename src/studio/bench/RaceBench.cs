using System.Diagnostics;
using VortaRun.Simulation;

namespace VortaRun.Studio;

/// <summary>Measures how many steps of a two-car race one core simulates in a second.</summary>
internal static class RaceBench
{
    private const int RacesPerRound = 200;

    /// <summary>Runs whole races, revving included, for about the given time and returns the steps per second.</summary>
    public static double MeasureStepsPerSecond(TimeSpan duration)
    {
        RunRaces(RacesPerRound); // lets the compiler finish its work first
        var watch = Stopwatch.StartNew();
        var steps = 0L;
        while (watch.Elapsed < duration)
        {
            steps += RunRaces(RacesPerRound);
        }

        return steps / watch.Elapsed.TotalSeconds;
    }

    private static long RunRaces(int count)
    {
        var race = new SimRace(ShiftRule.Race);
        race.SetupCars([Car(power: 300), Car(power: 350)]);
        race.SetAllAI();
        var steps = 0L;
        for (var run = 0; run < count; run++)
        {
            race.ResetRace();
            race.StartRace();
            while (!race.IsRaceFinished())
            {
                race.Tick();
                steps++;
            }
        }

        return steps;
    }

    private static CarEngineParams Car(int power) => new()
    {
        stats = new StatGroup(power, weight: 2700, grip: 3174, gearbox: 510, nitroTime: 3, nitroPower: 100),
        powerMultiplier = FInt.OneF,
        engineProfile = EngineProfile.ForTopSpeeds(52, 84, 116, 148, 180, 210),
        revPower = 450,
    };
}
