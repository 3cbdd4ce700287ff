namespace VortaRun.Engine;

/// <summary>Plays clips, one at a time but for one-shots.</summary>
public sealed class AudioSource : Audible
{
    private AudioClip? clip;
    private bool hasBegun;
    private double position;
    private double untilStart;

    /// <summary>Another clip ends the one that plays.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip != value)
            {
                Stop();
                clip = value;
            }
        }
    }

    public bool IsLooping { get; set; }

    /// <summary>Begins by itself whenever it appears.</summary>
    public bool PlaysAtOnce { get; init; }

    /// <summary>Speed and height together; 1 is as recorded.</summary>
    public float Pitch { get; set; } = 1;

    public bool IsPaused { get; private set; }

    /// <summary>From the call of <see cref="Play"/> to the end of the clip, pauses left out.</summary>
    public bool IsPlaying => hasBegun && !IsPaused;

    /// <summary>Seconds that the clip lasts at its own pitch.</summary>
    public float ClipLength => clip?.Length ?? 0;

    private protected override VoiceState State => new(Volume, Pitch: Pitch, IsPaused: IsPaused);

    /// <summary>Plays from the start, or on from the place where it was paused.</summary>
    public void Play()
    {
        if (IsPaused)
        {
            IsPaused = false;
        }
        else if (clip != null && IsActiveAndEnabled)
        {
            (hasBegun, position, untilStart) = (true, 0, 0);
            Sound(clip.Name, IsLooping);
        }
    }

    /// <summary>Plays after real seconds, however slowly the game's time runs.</summary>
    public void PlayAfter(float seconds)
    {
        untilStart = seconds;
        Activate();
    }

    /// <summary>Plays a clip beside whatever else plays, and leaves it to itself.</summary>
    public void PlayOneShot(AudioClip shot) => GameEngine.Options.Sound.Play(shot.Name, isLooping: false, Heard() with { IsPaused = false });

    /// <summary>Keeps the place in the clip.</summary>
    public void Pause() => IsPaused = hasBegun;

    public void Stop() => Silence();

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce)
        {
            Play();
        }
    }

    private protected override void Advance(float seconds)
    {
        if (untilStart > 0)
        {
            untilStart -= seconds;
            if (untilStart < GameTime.Tolerance)
            {
                Play();
            }
        }
        else if (IsPlaying)
        {
            position += seconds * Pitch;
            if (!IsLooping && position > ClipLength - GameTime.Tolerance)
            {
                hasBegun = false;
                LetGo();
            }
        }
    }

    private protected override void Silence()
    {
        (hasBegun, IsPaused, untilStart) = (false, false, 0);
        base.Silence();
    }
}
