namespace VortaRun.Engine;

/// <summary>The time of the running game, counted in frames.</summary>
public sealed class GameTime
{
    /// <summary>Times this close count as equal, so that sixty frames make one second.</summary>
    public const double Tolerance = 1e-6;

    /// <summary>How fast scaled time runs: 0 stands, 1 is normal. Read once at the start of a frame.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Pictures a second that the host aims at.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Length of this frame in seconds, whatever the scale.</summary>
    public float UnscaledFrameTime { get; private set; }

    /// <summary>Length of this frame in scaled seconds.</summary>
    public float FrameTime { get; private set; }

    /// <summary>Sum of all scaled frame times.</summary>
    public double Now { get; private set; }

    /// <summary>Sum of all frame times, whatever the scale.</summary>
    public double UnscaledNow { get; private set; }

    public long FrameCount { get; private set; }

    internal void Advance(float seconds)
    {
        UnscaledFrameTime = seconds;
        FrameTime = seconds * Scale;
        Now += FrameTime;
        UnscaledNow += seconds;
        FrameCount++;
    }
}
