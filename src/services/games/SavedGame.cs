namespace VortaRun.Services;

/// <summary>A saved game in the player's account, without its content.</summary>
public sealed record SavedGame(string Name)
{
    public string Description { get; init; } = "";

    public DateTime ModifiedAt { get; init; }

    public TimeSpan PlayedTime { get; init; }

    internal int Version { get; init; }
}

/// <summary>Chooses between two versions of a saved game that were made apart.</summary>
public delegate SavedGame ChooseSavedGame(SavedGame first, SavedGame second);
