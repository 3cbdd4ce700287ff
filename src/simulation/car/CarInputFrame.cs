namespace VortaRun.Simulation;

/// <summary>One change of a driver's input and the step at which it took effect.</summary>
public sealed class CarInputFrame
{
    /// <summary>The car's step, counted from 0 at the first revving step.</summary>
    public int frame;

    /// <summary>The race time of that step in seconds; follows from the step number and is never stored.</summary>
    internal FInt frameTime;

    public bool throttle;
    public bool shift;
    public bool nitro;

    public bool IsSame(CarInputFrame other) =>
        throttle == other.throttle && shift == other.shift && nitro == other.nitro;

    /// <summary>Takes over the flags, not the step.</summary>
    public void SetFrom(CarInputFrame other)
    {
        throttle = other.throttle;
        shift = other.shift;
        nitro = other.nitro;
    }

    public CarInputFrame Clone() => (CarInputFrame)MemberwiseClone();

    public override string ToString() => $"[CarInputFrame: f={frame}, ft={frameTime}, t={throttle}, s={shift}, n={nitro}]";
}
