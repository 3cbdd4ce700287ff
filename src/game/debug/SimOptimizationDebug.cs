/*
 * Draws two test buttons for the car the player currently has: one logs its simulated quarter-mile
 * time, the other the engine multiplier found for a fixed time.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>Times the player's car, and finds the engine that it needs for a time.</summary>
public sealed class SimOptimizationDebug : Component
{
    /// <summary>
    /// In milliseconds, so 13 seconds.
    /// </summary>
    private const int WantedTime = 13000;

    protected override IEnumerator StartedRoutine() => Global.EnsureInitialized();

    protected override void OnFrame()
    {
        // The order matters: CarManager is not touched before initialization is done. The car is
        // looked up anew each frame, so a change of car takes effect at once.
        if (!Global.Initialized || CarManager.Instance.CurrentPlayerCar is not { } car)
        {
            return;
        }
        if (Overlay.Button(new Rect(10, 210, 120, 32), "Test"))
        {
            Log.Info($"{car.GetSimdQuarterTime()}");
        }
        if (Overlay.Button(new Rect(10, 246, 120, 32), "Test2"))
        {
            var simulator = new GameSimulator();
            simulator.Setup(car.GetParams(withSubParts: true, isBoss: false), RaceDistance.Quarter, GameSimulator.NoRaceRating);
            Log.Info($"{simulator.FindBestEngineMult(WantedTime)}");
        }
    }
}
