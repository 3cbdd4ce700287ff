namespace VortaRun.Engine;

/// <summary>A clip together with the things it moves below one object.</summary>
internal sealed class BoundClip
{
    private readonly SceneObject root;
    private readonly List<BoundTrack> tracks = [];

    public BoundClip(SceneObject root, AnimationClip clip)
    {
        (this.root, Clip) = (root, clip);
        foreach (var track in clip.Tracks)
        {
            if (track.Bind(root) is { } bound)
            {
                tracks.Add(bound);
            }
        }
    }

    public AnimationClip Clip { get; }

    public void Pose(float time)
    {
        foreach (var track in tracks)
        {
            track.Pose(time);
        }
    }

    public void Restore()
    {
        foreach (var track in tracks)
        {
            track.Restore();
        }
    }

    /// <summary>Makes the calls from one time up to another; a call at the very end belongs to the pass that reaches it.</summary>
    public void CallBetween(double from, double to)
    {
        foreach (var (time, method) in Clip.Calls)
        {
            if (time >= from && (time < to || (time == to && to >= Clip.Length)))
            {
                root.SendMessage(method);
            }
        }
    }
}
