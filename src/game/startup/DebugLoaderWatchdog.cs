/*
 * Writes to the log how long it has been alive and which scene is active, as a trace of slow
 * loading. It adds up frame times from its creation, persists across scene changes, and goes on
 * until Kill or another cause destroys it.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Notes how long the loading of a race takes, frame by frame.</summary>
public sealed class DebugLoaderWatchdog : Component
{
    private const string Tag = "[LoaderWatchdog] ";
    private const int FramesBetweenNotes = 10;

    private int frameCount;
    private float time;

    /// <summary>
    /// Leaves two entries with the same time, since destroying the object also leads to
    /// OnDestroyed.
    /// </summary>
    public void Kill()
    {
        Log.Info(FormattableString.Invariant($"{Tag}Killing, lived for: {time}"));
        Object.Destroy();
    }

    protected override void OnCreated()
    {
        Log.Info($"{Tag}Starting on: {GameEngine.Scenes.ActiveName}");
        Object.Persist();
    }

    protected override void OnFrame()
    {
        time += GameEngine.Time.FrameTime;
        frameCount++;
        // The count is raised first, so the first note comes on frame 10, the next on frame 20.
        // Invariant formatting keeps the decimal point the same in every locale.
        if (frameCount % FramesBetweenNotes == 0)
        {
            Log.Info(FormattableString.Invariant($"{Tag} Idling on: {GameEngine.Scenes.ActiveName} time: {time}"));
        }
    }

    protected override void OnDestroyed() => Log.Info(FormattableString.Invariant($"{Tag}Destroying, lived for: {time}"));
}
