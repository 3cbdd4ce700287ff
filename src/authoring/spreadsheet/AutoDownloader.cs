/*
 * Works through a queue of sheets, one download at a time. Update starts the head of the queue
 * once the pause is over, and TSVManager reports back to FinishDownload or Fail, which decide on
 * the next pause, the recorded result and whether the queue goes on. A file stays in downloadQueue
 * while it is being fetched and leaves it when its result is recorded or it is cancelled.
 * IsActive, isDownloadingFile and DownloadCooldownTime together gate each start from Update.
 */
using VortaRun.Engine;

namespace ZLT.GoogleDriveAccess;

/// <summary>Fetches sheets one after the other, with a pause between them that grows when the service asks for it.</summary>
public sealed class AutoDownloader(TSVManager manager)
{
    private const float PauseAfterSuccess = 1;
    private const float PauseAfterThrottling = 10;
    private const string Success = "Success";
    private const string TooManyRequests = "429";

    private readonly List<TSVFile> downloadQueue = [];
    private bool isDownloadingFile;

    /// <summary>How a sheet's download ended.</summary>
    public sealed record FinishedFile(string Name, string Result)
    {
        public bool IsSuccess => Result == Success;

        public override string ToString() => $"[FinishedFile: name={Name}, result={Result}]";
    }

    public List<FinishedFile> FinishedFiles { get; } = [];

    /// <summary>Whether the queue is running; it stops at its end and after an error.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The pause before the next download; it is over below 0.</summary>
    public float DownloadCooldownTime { get; private set; }

    /// <summary>
    /// A pause of exactly 0 still counts, and 0 is the starting value, so a new downloader needs
    /// one Update to get below 0 and can start a file only after that.
    /// </summary>
    public bool IsDelayActive => DownloadCooldownTime >= 0;

    public bool HasFilesToDownload => QueuedFileCount > 0;

    public int QueuedFileCount => downloadQueue.Count;

    public void QueueAll()
    {
        foreach (var (_, file) in manager.Files)
        {
            QueueFile(file);
        }
    }

    public void QueueFile(string id)
    {
        if (Find(id) is { } file)
        {
            QueueFile(file);
        }
    }

    public void QueueFile(TSVFile file)
    {
        if (ContainsFile(file.internalName))
        {
            Log.Error($"File {file.internalName} is already queued, ignoring");
            return;
        }
        downloadQueue.Add(file);
        // Starts this very file, not the head of the queue, when nothing runs and no pause is
        // left; otherwise it waits for Update, which needs IsActive.
        if (!isDownloadingFile && !IsDelayActive)
        {
            StartDownload(file);
        }
    }

    /// <summary>
    /// Cancelling the sheet that is being fetched only takes it off the queue; when its download
    /// completes, FinishDownload misses it there and halts the queue.
    /// </summary>
    public void CancelFile(string id)
    {
        if (Find(id) is { } file && !downloadQueue.Remove(file))
        {
            Log.Error($"File {file.internalName} is not queued, ignoring");
        }
    }

    public void StopDownloadingAll() => downloadQueue.Clear();

    /// <summary>Lets the queue run on after an error.</summary>
    public void Resume() => IsActive = true;

    /// <summary>Ends the pause at the next update.</summary>
    public void ForceSkipDelay() => DownloadCooldownTime = Math.Min(DownloadCooldownTime, 0);

    public bool ContainsFile(string id) => GetQueuePosition(id) >= 0;

    public int GetQueuePosition(string id) => downloadQueue.FindIndex(file => file.internalName == id);

    /// <summary>Starts what is due; the owner calls it every frame.</summary>
    public void Update(float deltaTime)
    {
        if (IsActive && !IsDelayActive && !isDownloadingFile)
        {
            if (HasFilesToDownload)
            {
                StartDownload(downloadQueue[0]);
            }
            else
            {
                Log.Info("No more files to download, ending queue");
                IsActive = false;
            }
        }
        // Counted down after the check above, so a start comes one update after the pause ends:
        // from 1 in steps of 0.25, the fifth update reaches -0.25 and the sixth starts the
        // download.
        if (IsDelayActive)
        {
            DownloadCooldownTime -= deltaTime;
        }
    }

    private TSVFile? Find(string id)
    {
        if (!manager.Files.TryGetValue(id, out var file))
        {
            Log.Error($"File {id} is unknown, ignoring");
        }
        return file;
    }

    private void StartDownload(TSVFile file)
    {
        IsActive = true;
        isDownloadingFile = true;
        manager.DownloadTSV(file.internalName, () => FinishDownload(file.internalName), reason => Fail(file.internalName, reason));
    }

    private void FinishDownload(string name)
    {
        isDownloadingFile = false;
        if (!ContainsFile(name))
        {
            Log.Warning($"Downloaded file {name} not found in download queue! Terminating");
            IsActive = false;
            return;
        }
        DownloadCooldownTime = PauseAfterSuccess;
        // Has to come before IsActive is set, since it takes the file off the queue; after the
        // last file the queue thus stops.
        Finish(name, Success);
        IsActive = HasFilesToDownload;
    }

    private void Fail(string name, string reason)
    {
        isDownloadingFile = false;
        // The file keeps its place and IsActive is left alone, so Update tries again after the
        // pause; another error drops the file and halts the rest.
        if (reason.Contains(TooManyRequests))
        {
            DownloadCooldownTime = PauseAfterThrottling;
            Log.Info("Downloading too fast, retrying in 10s");
            return;
        }
        IsActive = false;
        Finish(name, $"Error - {reason}");
    }

    private void Finish(string name, string result)
    {
        downloadQueue.RemoveAll(file => file.internalName == name);
        FinishedFiles.Add(new FinishedFile(name, result));
    }
}
