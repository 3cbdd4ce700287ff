namespace VortaRun.Engine;

/// <summary>Writes the log of this run into a file, and keeps that of the run before.</summary>
public sealed class LogFile : IDisposable
{
    private readonly StreamWriter writer;

    public LogFile(string folder)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "game.log");
        if (File.Exists(path))
        {
            File.Move(path, Path.Combine(folder, "previous.log"), overwrite: true);
        }
        writer = new StreamWriter(path) { AutoFlush = true };
        Log.SetSink(line => writer.WriteLine($"{DateTime.UtcNow:HH:mm:ss.fff} {line.Level,-11} {line.Text}"));
    }

    public void Dispose()
    {
        Log.SetSink(null);
        writer.Dispose();
    }
}
