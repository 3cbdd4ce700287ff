using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>A game that does nothing but save, and tells after each save which one it was.</summary>
internal static class SavingProcess
{
    public const int BlockCount = 20;

    // Nobody may be left to kill it when a test run was broken off.
    private const double LongestLife = 10;

    public static int Run(string folder)
    {
        GameEngine.Start(new EngineOptions { Folders = DataFolders.Under(folder) });
        var save = int.Parse(SaveManager.Instance.GetString("0")?.Split(' ')[0] ?? "0");
        while (GameEngine.Clock.RealTime < LongestLife)
        {
            save++;
            for (var block = 0; block < BlockCount; block++)
            {
                SaveManager.Instance.SetString(block.ToString(), $"{save} {new string('x', save % 5 * 1000)}");
            }

            GameEngine.Preferences.Flush();
            Console.WriteLine(save);
        }

        return 0;
    }
}
