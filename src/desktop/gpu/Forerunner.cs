using System.ComponentModel;
using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>
/// A graphics driver translates a shader when a picture first needs it, holds that picture up, and stores what it made. Where this
/// takes long, another process uses all shaders first, and the game finds them stored.
/// </summary>
/// <param name="command">Starts that process; without one each picture waits for its shaders.</param>
internal sealed class Forerunner(ProcessStartInfo? command) : IDisposable
{
    private static readonly TimeSpan LongestUse = TimeSpan.FromMilliseconds(25);
    private static readonly TimeSpan LongestRun = TimeSpan.FromSeconds(30);

    // The player's pictures come as often as ever; whoever hurries through them has to wait a little.
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    private Process? process;

    /// <summary>First uses of shaders, of which the first shows how long this driver takes.</summary>
    public IEnumerable<Action> Watch(IEnumerable<Action> uses) => uses.Select((use, index) => index > 0 ? use : () =>
    {
        long start = Stopwatch.GetTimestamp();
        use();
        if (command is not null && Stopwatch.GetElapsedTime(start) > LongestUse)
        {
            Start(command);
        }
    });

    /// <summary>Empty steps until the other process has ended, if there is one.</summary>
    public IEnumerable<Action> Wait()
    {
        var watch = Stopwatch.StartNew();
        while (process is { HasExited: false } && watch.Elapsed < LongestRun)
        {
            yield return () => process.WaitForExit(Pause);
        }
    }

    /// <summary>The other process goes on to its end: what it makes serves the next start too.</summary>
    public void Dispose() => process?.Dispose();

    private void Start(ProcessStartInfo program)
    {
        try
        {
            process = Process.Start(program);
        }
        catch (Win32Exception exception)
        {
            Log.Exception(exception, "using the shaders beforehand");
        }
    }
}
