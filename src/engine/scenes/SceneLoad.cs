namespace VortaRun.Engine;

/// <summary>How much of each frame a background load may take.</summary>
public enum LoadPriority
{
    Low,
    High,
}

/// <summary>A load of a scene in the background: rises to 0.9 while resources are prepared and is done once the scene has changed.</summary>
public sealed class SceneLoad : IWaitable
{
    private const int FewestFrames = 4;
    private const float PreparedShare = 0.9f;

    /// <summary>After so many frames of waiting for the back end, a quarter of the way is shown as done, and never more than half.</summary>
    private const float LongWait = 200;

    private readonly IEnumerator<Action> work;
    private readonly int workCount;
    private readonly TimeSpan slice;
    private int doneCount;
    private int frames;
    private int framesWaited;
    private bool isPrepared;

    internal SceneLoad(Scene scene, LoadPriority? background)
    {
        Scene = scene;
        IsImmediate = background == null;
        Action[] parts = IsImmediate ? [] : [.. scene.Parts.Select(part => (Action)(() => GameEngine.World.BuildAhead(part)))];
        Action[] steps = IsImmediate ? [] : [.. scene.Prepare, .. parts];
        IsBuiltAhead = parts.Length > 0;
        workCount = steps.Length;
        work = ((IEnumerable<Action>)steps).GetEnumerator();
        slice = TimeSpan.FromMilliseconds(background == LoadPriority.High ? 8 : 2);
    }

    public bool IsDone { get; private set; }

    public float Progress
    {
        get
        {
            if (IsDone)
            {
                return 1;
            }
            var prepared = workCount == 0 ? 1 : doneCount / (float)workCount;
            var waited = 0.5f * framesWaited / (framesWaited + LongWait);
            return PreparedShare * float.Lerp(waited, 1, Math.Min(prepared, frames / (float)(FewestFrames - 1)));
        }
    }

    internal Scene Scene { get; }

    /// <summary>Whether the scene changes at the end of this frame, without preparation.</summary>
    internal bool IsImmediate { get; }

    /// <summary>Whether the scene's objects wait for it to open.</summary>
    internal bool IsBuiltAhead { get; }

    internal void Finish() => IsDone = true;

    /// <summary>Prepares for one slice of time; true when the scene can change.</summary>
    internal bool Advance()
    {
        if (!GameEngine.Options.BackEnd.IsReady)
        {
            framesWaited++;
            return false;
        }
        frames++;
        var begin = TimeProvider.System.GetTimestamp();
        while (!isPrepared && TimeProvider.System.GetElapsedTime(begin) < slice)
        {
            isPrepared = !work.MoveNext();
            if (!isPrepared)
            {
                work.Current();
                doneCount++;
            }
        }
        return isPrepared && frames >= FewestFrames;
    }
}
