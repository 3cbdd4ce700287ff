namespace VortaRun.Engine;

/// <summary>A motor that is heard running; each has a voice of its own, also among several of one kind.</summary>
public sealed class MotorSound : Audible
{
    /// <summary>The kind of motor, such as "V8".</summary>
    public string Kind { get; set; } = "V8";

    public bool IsRunning { get; private set; }

    /// <summary>Turns a minute, about 600 to 9000.</summary>
    public float Rpm { get; set; } = 800;

    /// <summary>How hard it works, about 0 to 2.</summary>
    public float Load { get; set; }

    private protected override VoiceState State => new(Volume, Rpm: Rpm, Load: Load);

    public void Start()
    {
        if (!IsRunning && IsActiveAndEnabled)
        {
            IsRunning = true;
            Sound(Kind, isLooping: true);
        }
    }

    public void Stop() => Silence();

    private protected override void Silence()
    {
        IsRunning = false;
        base.Silence();
    }
}
