namespace VortaRun.Engine;

/// <summary>Something a routine can wait for, asked once a frame.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>What a step-wise routine may yield; yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Waits for the next step of the physics.</summary>
    public static readonly Wait Physics = new PhysicsWait();

    public static Wait Frames(int count) => new FrameWait(count);

    /// <summary>Waits in scaled game time, which stands while the time scale is 0.</summary>
    public static Wait Seconds(float seconds) => new ScaledWait(GameEngine.Time.Now + seconds);

    /// <summary>Waits in real time, whatever the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new RealWait(GameEngine.Clock.RealTime + seconds);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    /// <summary>Asked once in each frame after the one in which the wait began.</summary>
    internal abstract bool IsOver();

    private sealed class PhysicsWait : Wait
    {
        internal override bool IsOver() => false;
    }

    private sealed class FrameWait(int count) : Wait
    {
        private int left = count;

        internal override bool IsOver() => --left <= 0;
    }

    private sealed class ScaledWait(double end) : Wait
    {
        internal override bool IsOver() => GameEngine.Time.Now + GameTime.Tolerance >= end;
    }

    private sealed class RealWait(double end) : Wait
    {
        internal override bool IsOver() => GameEngine.Clock.RealTime + GameTime.Tolerance >= end;
    }

    private sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver() => condition();
    }
}
