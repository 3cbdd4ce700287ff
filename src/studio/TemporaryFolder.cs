namespace VortaRun.Studio;

/// <summary>A folder for a new player's files that is gone afterwards.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("vorta-studio-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
