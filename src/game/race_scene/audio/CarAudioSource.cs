/*
 * Wraps the AudioSource on the same object, scaling its volume by the player's option and
 * remembering whether a pause cut it off. Everything goes through the Source property, which finds
 * the engine's source on first use or adds one.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>One of a car's sounds. It takes the player's volume as it is when the race begins.</summary>
public sealed class CarAudioSource : Component
{
    private AudioSource? source;
    private float baseVolume = 1;
    private bool isPaused;

    /// <summary>
    /// Reading gives the scaled result, not the value that was set: with a base of 0.5 and an
    /// option of 0.8, setting 1 reads back as 0.4.
    /// </summary>
    public float Volume
    {
        get => Source.Volume;
        set => Source.Volume = Math.Clamp(baseVolume * value * Options.SoundVolume, 0, 1);
    }

    public bool Looping
    {
        get => Source.IsLooping;
        set => Source.IsLooping = value;
    }

    public float Pitch
    {
        get => Source.Pitch;
        set => Source.Pitch = value;
    }

    public bool IsPlaying => Source.IsPlaying;

    /// <summary>In seconds.</summary>
    public float ClipLength => Source.ClipLength;

    public AudioClip? Clip => Source.Clip;

    private AudioSource Source => source ??= GetComponent<AudioSource>() ?? Object.AddComponent<AudioSource>();

    public void Play()
    {
        Source.Play();
        isPaused = false;
    }

    public void Pause()
    {
        // Must be read before the source is paused, or a sound that was playing would not be
        // marked for Resume.
        isPaused = IsPlaying;
        Source.Pause();
    }

    /// <summary>Goes on only with what the pause interrupted.</summary>
    public void Resume()
    {
        if (isPaused)
        {
            Play();
        }
    }

    public void Stop() => Source.Stop();

    public void SetClip(AudioClip? clip) => Source.Clip = clip;

    protected override void OnCreated()
    {
        // The base has to be taken first, because setting Volume overwrites the source's own
        // volume with the scaled one.
        baseVolume = Source.Volume;
        Volume = 1;
    }
}
