using System.Text;

namespace VortaRun.Engine;

/// <summary>Writes the log of this run into a file, and keeps the one before. Whatever the disk refuses is not logged.</summary>
public sealed class LogFile : IDisposable
{
    private readonly string folder;
    private readonly long limit;
    private FileStream? file;

    /// <param name="folder">The folder for logs.</param>
    /// <param name="limit">The bytes after which a new file is begun.</param>
    public LogFile(string folder, long limit = 16 << 20)
    {
        this.folder = folder;
        this.limit = limit;
        Try(Begin);
        Log.SetSink(line => Try(() => Write(line)));
    }

    public string FilePath => Path.GetFullPath(Path.Combine(folder, "game.log"));

    public void Dispose()
    {
        Log.SetSink(null);
        file?.Dispose();
    }

    private void Begin()
    {
        file?.Dispose();
        file = null;
        Directory.CreateDirectory(folder);
        if (File.Exists(FilePath))
        {
            File.Move(FilePath, Path.Combine(folder, "previous.log"), overwrite: true);
        }
        // Unbuffered: a line is there even if the next moment is the last one.
        file = new FileStream(FilePath, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }

    private void Write(LogLine line)
    {
        if (file?.Length >= limit)
        {
            Begin();
        }
        file?.Write(Encoding.UTF8.GetBytes($"{DateTime.UtcNow:HH:mm:ss.fff} {line.Level,-11} {line.Text}{Environment.NewLine}"));
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // There is nowhere left to report it.
        }
    }
}
