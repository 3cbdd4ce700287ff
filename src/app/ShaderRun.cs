using System.Diagnostics;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.App;

/// <summary>A run of this program that nobody sees: it uses all shaders once, so that the graphics driver has them stored for the next.</summary>
internal static class ShaderRun
{
    public const string Option = "--use-shaders";

    /// <summary>A driver may store what a shader's second way of use needs only where it found the first stored.</summary>
    private const int Rounds = 2;

    /// <summary>Starts such a run; none where the program stands without its own file.</summary>
    public static ProcessStartInfo? Command
    {
        get
        {
            var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "VortaRun.exe" : "VortaRun");
            return File.Exists(program) ? new(program, Option) : null;
        }
    }

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("vorta-run-").FullName;
        try
        {
            for (var round = 0; round < Rounds; round++)
            {
                using var session = new GameSession(new SessionOptions
                {
                    Folders = DataFolders.Under(folder),
                    HasSound = false,
                    IsSeen = false,
                    FirstScene = SceneNames.Interscene,
                });
                while (!session.Host.BackEnd.IsReady)
                {
                    session.Host.RunFrames(1);
                }
                foreach (var use in StreetRehearsal.Steps())
                {
                    use();
                }
                GameEngine.Quit();
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
