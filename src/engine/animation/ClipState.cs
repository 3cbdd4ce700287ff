namespace VortaRun.Engine;

/// <summary>How one clip of a player stands.</summary>
public sealed class ClipState
{
    private readonly BoundClip clip;
    private double time;

    internal ClipState(BoundClip clip) => this.clip = clip;

    public float Length => clip.Clip.Length;

    /// <summary>1 is the recorded speed; at 0 the clip moves only when its time is set.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds into the clip; setting it poses the targets at once and makes none of the clip's calls.</summary>
    public float Time
    {
        get => (float)time;
        set
        {
            time = value;
            clip.Pose(Math.Clamp(value, 0, Length));
        }
    }

    /// <summary>The time as a part of the length: 1 is the end.</summary>
    public float NormalizedTime
    {
        get => Time / Length;
        set => Time = value * Length;
    }

    internal bool IsAtEnd => !clip.Clip.IsLooping && time >= Length;

    internal void ResetTime() => time = 0;

    /// <summary>Moves on, makes the calls passed on the way, and gives back the seconds left after the end.</summary>
    internal float Advance(float seconds)
    {
        var from = time;
        var target = time + ((double)seconds * Speed);
        while (clip.Clip.IsLooping && target >= Length)
        {
            clip.Pose(Length);
            clip.CallBetween(from, Length);
            target -= Length;
            from = 0;
        }
        time = Math.Min(target, Length);
        clip.Pose((float)time);
        if (from < Length)
        {
            clip.CallBetween(from, time);
        }
        return Speed > 0 ? (float)(Math.Max(0, target - Length) / Speed) : 0;
    }
}
