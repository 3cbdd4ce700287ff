using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>What all stand-ins share: the way back into the frame, the clock, the network switch and their folders.</summary>
public sealed class ServiceEnvironment
{
    public required FrameAnswers Answers { get; init; }

    public required WallClock Clock { get; init; }

    public required Network Network { get; init; }

    /// <summary>Where the services keep what they store, apart from the saved game.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The files that the services publish; none when there are none.</summary>
    public string? PublishedFolder { get; init; }

    /// <summary>Makes the invented players and all chances repeat themselves.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Shows the services' own screens; until the game sets it, a player who agrees to everything is assumed.</summary>
    public IServiceScreens Screens { get; set; } = new AgreeingPlayer();

    /// <summary>Gives the name that the player has chosen in the game; none yet.</summary>
    public Func<string?> ChosenName { get; set; } = static () => null;

    /// <summary>The name under which the services know the player of this machine.</summary>
    public string OwnName => ChosenName() ?? InventedPlayers.OwnName(Seed);

    /// <summary>The file of that name among the published ones; none when it is missing.</summary>
    public string? PublishedFile(string name) =>
        PublishedFolder is not null && Path.Combine(PublishedFolder, name) is var path && File.Exists(path) ? path : null;
}
