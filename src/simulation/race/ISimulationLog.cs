namespace VortaRun.Simulation;

/// <summary>Takes the log lines of a race; a race without one runs silently and spends nothing on their texts.</summary>
public interface ISimulationLog
{
    void Info(string line);

    void Error(string line);
}
