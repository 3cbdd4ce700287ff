namespace ZLT.GoogleDriveAccess;

/// <summary>The sheets that the game's content is made of, and who fetches them.</summary>
public sealed class GameDataLoader
{
    public GameDataLoader(string folder)
    {
        var manager = new TSVManager(folder);
        manager.Load();
        autoDownloader = new AutoDownloader(manager);
    }

    public AutoDownloader autoDownloader { get; }

    /// <summary>Queues every registered sheet and lets the queue run.</summary>
    public void DownloadAllFiles()
    {
        autoDownloader.QueueAll();
        autoDownloader.Resume();
    }
}
