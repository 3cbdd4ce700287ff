using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One step of the start-up chain: what gets created in one frame, in order.</summary>
public sealed class StartupStep(string name, params Action[] actions)
{
    public string Name => name;

    /// <summary>Runs all actions; a manager that fails must not keep the player out of the game.</summary>
    public void Run()
    {
        foreach (Action action in actions)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, $"[Global] {name}");
            }
        }
    }
}
