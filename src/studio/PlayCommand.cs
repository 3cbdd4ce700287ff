/*
 * Plays one named scenario with a Robot on a WindowStage, using a throwaway player folder and a
 * fixed clock and seed so that runs start alike. The outcome becomes the exit code: 0 when played
 * through, 1 when a ScenarioException ends it, and 2 for an unknown name.
 */
using VortaRun.App;
using VortaRun.Engine;
using VortaRun.Scenarios;

namespace VortaRun.Studio;

/// <summary>Plays a scenario in a real window, from a new player's first start, and keeps the pictures taken on the way.</summary>
internal static class PlayCommand
{
    private const int FramesPerPicture = 15;

    public static int Run(string scenarioName, string folder)
    {
        if (Scenarios.Scenarios.All.FirstOrDefault(item => item.Name == scenarioName) is not { } scenario)
        {
            Console.Error.WriteLine($"Scenarios: {string.Join(", ", Scenarios.Scenarios.All.Select(item => item.Name))}");
            return 2;
        }
        using var player = new TemporaryFolder();
        Directory.CreateDirectory(folder);
        using var log = new LogFile(folder);
        using var session = new GameSession(new SessionOptions
        {
            Folders = DataFolders.Under(player.Path),
            Clock = new ManualClock(new DateTime(2026, 5, 4, 12, 0, 0)),
            Seed = 1,
            HasSound = false,
        });
        using var stage = new WindowStage(session.Host, folder, FramesPerPicture);
        try
        {
            scenario.Play(new Robot(stage));
            return 0;
        }
        catch (ScenarioException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }
        finally
        {
            // Runs before the using variables are disposed, which happens in reverse order: stage,
            // session, log and, last, the player's folder.
            GameEngine.Quit();
        }
    }
}
