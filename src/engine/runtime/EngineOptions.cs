namespace VortaRun.Engine;

/// <summary>What a run of the engine takes from outside.</summary>
public sealed record EngineOptions
{
    public WallClock Clock { get; init; } = new SystemClock();

    /// <summary>Where the run keeps its files.</summary>
    public required DataFolders Folders { get; init; }

    /// <summary>May come after the start, so that the game gets ready while its window opens.</summary>
    public IBackEnd BackEnd { get; set; } = new NullBackEnd();

    public ISoundDevice Sound { get; set; } = new SilentDevice();

    /// <summary>Measures and lays out all texts.</summary>
    public TextEngine Text { get; init; } = new(new EvenShaper());

    /// <summary>Makes the shared chance repeat itself.</summary>
    public int? Seed { get; init; }

    /// <summary>Stands for the authoring tool; off in the shipped program.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>The files that the stand-in host gives out; none when it has none.</summary>
    public string? StandInFolder { get; init; }

    /// <summary>Shows a web page; only the desktop has a browser to open.</summary>
    public Action<Uri> Browser { get; init; } = static page => Log.Info($"No browser to show {page}");

    /// <summary>Takes a text that the player copies.</summary>
    public Action<string> Clipboard { get; init; } = static _ => Log.Info("No clipboard to copy to");
}
