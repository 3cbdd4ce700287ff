using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Removes an object that was made for one sound, once the sound is over.</summary>
public sealed class AudioAutokiller : Component
{
    private AudioSource? source;
    private bool startedPlaying;

    protected override void OnStarted() => source = GetComponent<AudioSource>();

    protected override void OnFrame()
    {
        if (source is { IsPlaying: true })
        {
            startedPlaying = true;
        }
        else if (startedPlaying)
        {
            Object.Destroy();
        }
    }
}
