using System.Diagnostics;

namespace VortaRun.Engine;

/// <summary>The clocks outside the game; replaceable, so that tests decide what time it is.</summary>
public abstract class WallClock
{
    /// <summary>More than passes between two frames, however slow they are.</summary>
    private static readonly TimeSpan LongestFrame = TimeSpan.FromMinutes(1);

    private DateTime? lastLook;

    /// <summary>The universal time at which the process started, once the device's date is not believed.</summary>
    private DateTime? assumedStart;

    /// <summary>The date and time on the player's wall, without a zone.</summary>
    public abstract DateTime LocalNow { get; }

    public DateTime UtcNow => assumedStart?.AddSeconds(RealTime) ?? DeviceUtcNow;

    /// <summary>What the player's wall shows at a moment of universal time.</summary>
    public abstract DateTime ToLocal(DateTime utc);

    /// <summary>Seconds since the start of the process; never set back, and running on while the game is minimised.</summary>
    public abstract double RealTime { get; }

    /// <summary>What the device takes for the universal time.</summary>
    protected abstract DateTime DeviceUtcNow { get; }

    /// <summary>Whether the device's date has gone further since the last question than frames can explain: the computer has slept, or the date was set.</summary>
    public bool HasLeapt()
    {
        var (before, now) = (lastLook, DeviceUtcNow);
        lastLook = now;
        return (now - before)?.Duration() > LongestFrame;
    }

    /// <summary>Goes on from a time, whatever becomes of the device's date, until that is believed again.</summary>
    public void GoOnFrom(DateTime utc) => assumedStart = utc.AddSeconds(-RealTime);

    public void BelieveDevice() => assumedStart = null;

    /// <summary>Called with the length of each frame, for clocks that follow the frames.</summary>
    internal virtual void FramePassed(double seconds)
    {
    }
}

/// <summary>The clocks of the player's machine.</summary>
public sealed class SystemClock : WallClock
{
    private readonly Stopwatch sinceStart = Stopwatch.StartNew();

    public override DateTime LocalNow => ToLocal(UtcNow);

    protected override DateTime DeviceUtcNow => DateTime.UtcNow;

    public override double RealTime => sinceStart.Elapsed.TotalSeconds;

    public override DateTime ToLocal(DateTime utc) => DateTime.SpecifyKind(utc.ToLocalTime(), DateTimeKind.Unspecified);
}

/// <summary>Clocks that stand still but for the frames and what a test sets.</summary>
public sealed class ManualClock(DateTime utcStart) : WallClock
{
    private DateTime utcWhenSet = DateTime.SpecifyKind(utcStart, DateTimeKind.Utc);
    private double realTimeWhenSet;
    private double realTime;

    /// <summary>What passes while the clock is being read. Real clocks never show the same time twice.</summary>
    public TimeSpan ReadingTime { get; set; }

    /// <summary>What the local clock shows more than the universal one.</summary>
    public TimeSpan ZoneOffset { get; set; }

    public override DateTime LocalNow => ToLocal(UtcNow);

    // Taken from the whole time: a single frame is no whole number of ticks.
    protected override DateTime DeviceUtcNow
    {
        get
        {
            Advance(ReadingTime);
            return utcWhenSet.AddTicks((long)Math.Round((realTime - realTimeWhenSet) * TimeSpan.TicksPerSecond));
        }
    }

    public override double RealTime => realTime;

    public override DateTime ToLocal(DateTime utc) => DateTime.SpecifyKind(utc + ZoneOffset, DateTimeKind.Unspecified);

    /// <summary>Lets time pass without frames, as while the game is minimised or closed.</summary>
    public void Advance(TimeSpan time) => realTime += time.TotalSeconds;

    /// <summary>Sets the device's date; the real time since the start does not notice.</summary>
    public void SetUtc(DateTime time)
    {
        utcWhenSet = DateTime.SpecifyKind(time, DateTimeKind.Utc);
        realTimeWhenSet = realTime;
    }

    internal override void FramePassed(double seconds) => realTime += seconds;
}
