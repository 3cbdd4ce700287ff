using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The sounds of one car in a race: its engine, which follows the simulated one, and everything else it does.</summary>
public sealed class CarAudio : Component
{
    private const float LowestSlowMotion = 0.6f;

    /// <summary>An engine is loudest at speed, where it fights the wind. Its load tells only how quickly it gains revolutions.</summary>
    private const float StandingVolume = 0.55f;

    /// <summary>In miles an hour; here an engine is twice as loud as on the line.</summary>
    private const float LoudSpeed = 138;

    private MotorSound? motor;
    private float currentRpm;
    private float currentLoad;
    private float baseRPM;
    private float multRPM = 1;
    private bool isOver;

    public CarAudioSource? nitroSource { get; init; }

    public CarAudioSource? gearShiftSource { get; init; }

    public CarAudioSource? wheelspinSource1 { get; init; }

    public CarAudioSource? wheelspinSource2 { get; init; }

    public CarAudioSource? exhaustSource { get; init; }

    public IReadOnlyList<AudioClip> exhaustClips { get; init; } = [];

    /// <summary>The kind of engine that is heard; see <see cref="CarMotors"/>.</summary>
    public string eventName { get; set; } = "V8";

    /// <summary>Whether the engine is heard at all; decided anew when the race is set up.</summary>
    public bool useEngine { get; set; } = true;

    /// <summary>The engine speed that the sound follows.</summary>
    public float targetRpm { get; set; } = 1000;

    /// <summary>In miles an hour.</summary>
    public float speed { get; set; }

    /// <summary>Which part of the way to the wanted speed a frame covers.</summary>
    public float rpmSmooth { get; init; } = 0.25f;

    public float loadSmooth { get; init; } = 0.2f;

    /// <summary>The police's, once there is one.</summary>
    public ImprovedAudioSource? siren { get; private set; }

    /// <summary>Prepares the sounds for a race.</summary>
    public void Init(int nitroLevel, int engineVariant)
    {
        if (nitroLevel > 0 && GameEngine.Resources.Load<AudioClip>(nitroLevel > 1 ? "Sounds/snd_nitro3sec" : "Sounds/snd_nitro2sec") is { } clip)
        {
            nitroSource?.SetClip(clip);
        }
        useEngine &= Options.SoundEnabled;
        if (useEngine)
        {
            motor ??= Object.AddComponent(new MotorSound { IsSpatial = true });
            motor.Kind = eventName;
            (currentRpm, currentLoad) = (0, 0);
            (baseRPM, multRPM) = engineVariant == 1 ? (200, 0.8f) : (1900, 0.6f);
            motor.Start();
        }
    }

    public void SetRPM(float rpm) => targetRpm = rpm;

    public void StartNitro() => nitroSource?.Play();

    public void PlayGearShift() => gearShiftSource?.Play();

    /// <summary>A shift whose sound tells how good it was.</summary>
    public void PlayGearShift(Car.ShiftType quality)
    {
        gearShiftSource?.SetClip(GameEngine.Resources.Load<AudioClip>("Sounds/gear_shift" + quality switch
        {
            Car.ShiftType.Perfect => "_perfect",
            Car.ShiftType.Early or Car.ShiftType.VeryEarly => "_early",
            Car.ShiftType.Late => "_late",
            _ => "",
        }));
        PlayGearShift();
    }

    public void PlayWheelspin2() => wheelspinSource2?.Play();

    public void PlayExhaust()
    {
        if (exhaustSource != null && exhaustClips.Count > 0)
        {
            exhaustSource.SetClip(exhaustClips[GameEngine.Random.Range(0, exhaustClips.Count)]);
            exhaustSource.Play();
        }
    }

    public void SpawnSiren()
    {
        siren = CreationHelper.SpawnLocal<ImprovedAudioSource>(GameSounds.SirenPath, Transform);
        siren?.Play();
    }

    protected override void OnStarted()
    {
        RaceControl.WillEndEvent.Add(RaceWillEnd);
        RaceControl.PausedEvent.Add(OnRacePaused);
    }

    protected override void OnDestroyed()
    {
        RaceControl.WillEndEvent.Remove(RaceWillEnd);
        RaceControl.PausedEvent.Remove(OnRacePaused);
    }

    protected override void OnFrame()
    {
        if (motor != null && useEngine)
        {
            currentRpm += (targetRpm - currentRpm) * rpmSmooth;
            // An engine that has yet to reach its speed works hard for it.
            currentLoad += loadSmooth * ((1 + (targetRpm - currentRpm) * 0.01f) * 0.6f - currentLoad);
            motor.Rpm = Math.Clamp(GameEngine.Time.Scale, LowestSlowMotion, 1) * (currentRpm * multRPM + baseRPM);
            motor.Load = currentLoad;
            motor.Volume = isOver ? 0 : StandingVolume * (1 + (speed * speed / (LoudSpeed * LoudSpeed)));
        }
    }

    private void OnRacePaused(bool paused)
    {
        if (paused)
        {
            nitroSource?.Pause();
            siren?.Pause();
            motor?.Stop();
        }
        else
        {
            nitroSource?.Resume();
            siren?.Play();
            motor?.Start();
        }
    }

    private void RaceWillEnd()
    {
        isOver = true;
        if (motor != null)
        {
            motor.Volume = 0;
        }
    }
}
