namespace VortaRun.Sound;

/// <summary>A running motor that follows its speed and how hard it works.</summary>
public abstract class MotorVoice : Voice
{
    private const float MostLoad = 1.4f;

    private volatile float rpm = 800;
    private volatile float load;

    /// <summary>Turns a minute, about 600 to 9000.</summary>
    public float Rpm { get => rpm; set => rpm = Math.Clamp(value, 100, 12000); }

    /// <summary>0 is coasting, 0.6 holds a speed, 1.4 and more is all it has.</summary>
    public float Load { get => load; set => load = value; }

    /// <summary>The wanted speed, to be followed without steps.</summary>
    private protected float SmoothRpm { get; private set; }

    /// <summary>From 0 to 1.</summary>
    private protected float SmoothLoad { get; private set; }

    /// <summary>Moves on by one sample.</summary>
    private protected void Follow()
    {
        const float Quickness = 60f / Format.Rate;
        SmoothRpm = SmoothRpm == 0 ? rpm : SmoothRpm + (rpm - SmoothRpm) * Quickness;
        SmoothLoad += (Math.Clamp(load / MostLoad, 0, 1) - SmoothLoad) * Quickness;
    }
}
