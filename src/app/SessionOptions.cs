using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.App;

/// <summary>What the command line can change about a session of the game.</summary>
public sealed record SessionOptions
{
    public DataFolders Folders { get; init; } = DataFolders.ForUser("vorta-run");

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>Whether the window's size follows the desktop; what measures and takes pictures needs exact pixels.</summary>
    public bool SuitsScreen { get; init; }

    public bool HasSound { get; init; } = true;

    public bool IsDevelopment { get; init; }

    /// <summary>Whether there is a window for the player.</summary>
    public bool IsSeen { get; init; } = true;

    /// <summary>The scene to begin in.</summary>
    public string FirstScene { get; init; } = SceneNames.Loader;

    /// <summary>The clock of the game; a played scenario brings its own.</summary>
    public WallClock Clock { get; init; } = new SystemClock();

    public int? Seed { get; init; }

    /// <summary>Reads the command line; what can't be meant ends the start.</summary>
    /// <exception cref="CannotStartException">A word is unknown, or the folder for data is none.</exception>
    public static SessionOptions Parse(ReadOnlySpan<string> arguments)
    {
        var options = new SessionOptions();
        for (var i = 0; i < arguments.Length; i++)
        {
            options = arguments[i] switch
            {
                "--data" when i + 1 < arguments.Length => options with { Folders = FoldersIn(arguments[++i]) },
                "--scene" when i + 1 < arguments.Length => options with { FirstScene = arguments[++i] },
                "--no-sound" => options with { HasSound = false },
                "--development" => options with { IsDevelopment = true },
                _ => throw new CannotStartException($"Vorta Run knows no option {arguments[i]}."),
            };
        }
        return options;
    }

    private static DataFolders FoldersIn(string root) =>
        root == "" ? throw new CannotStartException("The option --data needs the name of a folder.")
        : File.Exists(root) ? throw new CannotStartException($"Vorta Run can't keep its files in {root}, because that is no folder.")
        : DataFolders.Under(root);
}
