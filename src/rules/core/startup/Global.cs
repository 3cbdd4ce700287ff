using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Brings all managers into being, once in the life of the program, and makes them read a replaced saved game.</summary>
public static class Global
{
    private static readonly PerRun<bool> IsInitializing = new(() => false);
    private static readonly PerRun<bool> IsInitialized = new(() => false);
    private static readonly PerRun<StartupStep[]> Steps = new(() => []);
    private static readonly PerRun<StartupStep> Reload = new(() => new StartupStep("reload"));

    /// <summary>Whether the chain has been started; stays set.</summary>
    public static bool Initializing => IsInitializing.Value;

    public static bool Initialized => IsInitialized.Value;

    /// <summary>While the game is loading, nobody reacts to being minimised or restored.</summary>
    public static bool PauseEventSuppressed => GameEngine.Scenes.ActiveName == SceneNames.Loader;

    /// <summary>Tells what the chain consists of, and how the managers read a replaced saved game.</summary>
    public static void SetChain(StartupStep[] steps, StartupStep reload)
    {
        Steps.Value = steps;
        Reload.Value = reload;
    }

    /// <summary>Runs the start-up chain, one step a frame; does nothing when it has been started before.</summary>
    public static IEnumerator InitCoroutine()
    {
        if (Initializing)
        {
            yield break;
        }

        IsInitializing.Value = true;
        StartupStep[] steps = Steps.Value;
        for (var i = 0; i < steps.Length; i++)
        {
            if (i > 0)
            {
                yield return null;
            }

            Log.Info($"Step {i}: {steps[i].Name}");
            steps[i].Run();
        }

        IsInitialized.Value = true;
    }

    /// <summary>Runs the start-up chain, or waits for whoever runs it: any scene can be the first.</summary>
    public static IEnumerator EnsureInitialized()
    {
        yield return InitCoroutine();
        yield return Wait.Until(() => Initialized);
    }

    /// <summary>Makes the managers read their blocks again; the caller then loads a scene.</summary>
    public static void ForceReload(bool loadFromManager)
    {
        Log.Info("Forcing reload");
        if (loadFromManager)
        {
            SaveManager.Instance.Load();
        }

        Reload.Value.Run();
    }
}
