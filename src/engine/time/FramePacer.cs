namespace VortaRun.Engine;

/// <summary>Tells the host how many whole frames the real time has brought.</summary>
public sealed class FramePacer
{
    private const double Tolerance = 0.001;
    private const double LongestStall = 1.0 / 3;

    private double pending;

    /// <summary>Adds real time and takes out the frames that are due; time lost in a stall is dropped.</summary>
    public int TakeFrames(double elapsedSeconds, int framesPerSecond)
    {
        pending = Math.Min(pending + Math.Max(elapsedSeconds, 0), LongestStall);
        var frame = 1.0 / framesPerSecond;
        var due = (int)((pending + Tolerance) / frame);
        pending -= due * frame;
        return due;
    }

    /// <summary>Seconds until the next frame is due.</summary>
    public double UntilNext(int framesPerSecond) => Math.Max(0, (1.0 / framesPerSecond) - Tolerance - pending);

    /// <summary>Forgets time that has passed while no frame was wanted, as when minimised.</summary>
    public void Reset() => pending = 0;
}
