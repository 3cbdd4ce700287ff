using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>A sound of the game that follows the player's volume options at once.</summary>
public sealed class ImprovedAudioSource : Component
{
    private AudioSource? source;
    private float baseVolume;
    private float optionsVolume;
    private float volumeFactor = 1;
    private bool initialized;

    public AudioType type { get; init; } = AudioType.Sound;

    /// <summary>What plays the sound: the source on the same object.</summary>
    public AudioSource Source => source ??= GetComponent<AudioSource>() ?? Object.AddComponent<AudioSource>();

    public AudioClip? Clip
    {
        get => Source.Clip;
        set => Source.Clip = value;
    }

    public bool IsPlaying => Source.IsPlaying;

    /// <summary>This sound's own share, beside its authored volume and the player's option.</summary>
    public float Volume
    {
        get => volumeFactor;
        set
        {
            volumeFactor = value;
            Init();
            ApplyVolume();
        }
    }

    private GameEvent VolumeChangedEvent => type == AudioType.Music ? Options.MusicVolumeChangedEvent : Options.SoundVolumeChangedEvent;

    /// <summary>Takes note of the authored volume; owners may do so before the sound's own start.</summary>
    public void Init()
    {
        if (!initialized)
        {
            initialized = true;
            baseVolume = Source.Volume;
            VolumeChangedEvent.Add(ReadOption);
            ReadOption();
        }
    }

    public void Play() => Source.Play();

    public void Pause()
    {
        Log.Info("trying to pause");
        Source.Pause();
    }

    public void Stop() => Source.Stop();

    protected override void OnCreated() => Init();

    protected override void OnDestroyed() => VolumeChangedEvent.Remove(ReadOption);

    private void ReadOption()
    {
        optionsVolume = type == AudioType.Music ? Options.MusicVolume : Options.SoundVolume;
        ApplyVolume();
    }

    private void ApplyVolume() => Source.Volume = volumeFactor * optionsVolume * baseVolume;
}
