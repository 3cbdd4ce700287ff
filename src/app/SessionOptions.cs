using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.App;

/// <summary>What the command line can change about a session of the game.</summary>
public sealed record SessionOptions
{
    public DataFolders Folders { get; init; } = DataFolders.ForUser("vorta-run");

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    public bool HasSound { get; init; } = true;

    public bool IsDevelopment { get; init; }

    /// <summary>The scene to begin in.</summary>
    public string FirstScene { get; init; } = SceneNames.Loader;

    /// <summary>The clock of the game; a played scenario brings its own.</summary>
    public WallClock Clock { get; init; } = new SystemClock();

    public int? Seed { get; init; }

    /// <summary>Reads the command line; an unknown word throws <see cref="ArgumentException"/>.</summary>
    public static SessionOptions Parse(ReadOnlySpan<string> arguments)
    {
        var options = new SessionOptions();
        for (var i = 0; i < arguments.Length; i++)
        {
            options = arguments[i] switch
            {
                "--data" when i + 1 < arguments.Length => options with { Folders = DataFolders.Under(arguments[++i]) },
                "--scene" when i + 1 < arguments.Length => options with { FirstScene = arguments[++i] },
                "--no-sound" => options with { HasSound = false },
                "--development" => options with { IsDevelopment = true },
                _ => throw new ArgumentException($"Unknown option {arguments[i]}"),
            };
        }
        return options;
    }
}
