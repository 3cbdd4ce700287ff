namespace VortaRun.Engine;

/// <summary>One thing that a clip moves; binding finds it on an object and notes how it stands.</summary>
internal sealed class ClipTrack(string path, Func<SceneObject, BoundTrack?> bind)
{
    private readonly string[] steps = path.Split('/', StringSplitOptions.RemoveEmptyEntries);

    public BoundTrack? Bind(SceneObject root)
    {
        var place = root.Transform;
        foreach (var step in steps)
        {
            place = place?.Find(step);
        }
        return place == null ? null : bind(place.Object);
    }
}

/// <summary>A track that has found its thing: shows it at a time, or puts back what stood before.</summary>
internal sealed record BoundTrack(Action<float> Pose, Action Restore);
