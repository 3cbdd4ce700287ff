using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Writes what a race reports into the game's log.</summary>
public sealed class SimulationLog : ISimulationLog
{
    public void Info(string line) => Log.Info(line);

    public void Error(string line) => Log.Error(line);
}
