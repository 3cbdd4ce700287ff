namespace VortaRun.Engine;

/// <summary>What a run of the engine takes from outside.</summary>
public sealed record EngineOptions
{
    public WallClock Clock { get; init; } = new SystemClock();

    /// <summary>Where the run keeps its files.</summary>
    public required DataFolders Folders { get; init; }

    public IBackEnd BackEnd { get; init; } = new NullBackEnd();

    /// <summary>Makes the shared chance repeat itself.</summary>
    public int? Seed { get; init; }

    /// <summary>Stands for the authoring tool; off in the shipped program.</summary>
    public bool IsDevelopment { get; init; }
}
