/*
 * Times one stretch of code at a time between Start and Stop, with one watch and one name shared
 * by all callers.
 */
using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One named stopwatch whose result goes to the log.</summary>
public static class QuickStopwatch
{
    private static readonly Stopwatch Watch = new();
    private static string name = "";

    public static string GetTag() => "[Stopwatch] ";

    public static void Start(string newName)
    {
        if (Watch.IsRunning)
        {
            // Only a warning: the restart below still discards the running measurement and its
            // name.
            Log.Warning($"{GetTag()}Already running with name: {name}");
        }

        name = newName;
        Watch.Restart();
    }

    public static void Stop()
    {
        Watch.Stop();
        Log.Info($"{GetTag()}Finished [{name}]: {Watch.ElapsedMilliseconds}");
    }
}
