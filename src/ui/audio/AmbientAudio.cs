/*
 * Keeps one persistent component with two looping moods, city and carrier, and fades from one to
 * the other. Reading Instance creates the component on demand, and Init mutes the carrier source
 * before anything can fade it in. SetForCarrier and Reset flip isCarrier and hand the two sources
 * to Cross in opposite order; a repeated call changes nothing. Either source may be missing, and
 * then its steps do nothing.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>The sound of the surroundings under menus and races: the city by night, or the sea around the carrier.</summary>
public sealed class AmbientAudio : Component
{
    public const string TemplatePath = "Prefabs/_Ambient";

    private const string FadeId = "ambient_fade_tween";
    private const float FadeTime = 1;
    private const float Inaudible = 0.01f;

    private static readonly PerRun<AmbientAudio?> Live = new(() => null);

    public ImprovedAudioSource? ambientSource { get; init; }

    public ImprovedAudioSource? carrierSource { get; init; }

    public static AmbientAudio Instance
    {
        get
        {
            EnsureCreated();
            return Live.Value!;
        }
    }

    public bool isCarrier { get; private set; }

    public static void EnsureCreated()
    {
        // Also true once an earlier instance has been destroyed, so a new one takes its place.
        if (!Live.Value.IsAlive())
        {
            // Without the template there is nothing to hear, but everything goes on.
            Live.Value = CreationHelper.Spawn<AmbientAudio>(TemplatePath, Vector3.Zero) ?? CreationHelper.SpawnScriptInstance<AmbientAudio>(null);
            Live.Value.Init();
            Live.Value.Object.Persist();
        }
    }

    public void Play() => ambientSource?.Play();

    public void Stop() => ambientSource?.Stop();

    public void SetVolume(float volume) => SetVolume(ambientSource, volume);

    public void StopIfMute()
    {
        StopIfMute(ambientSource);
        StopIfMute(carrierSource);
    }

    public void SetForCarrier()
    {
        if (!isCarrier)
        {
            isCarrier = true;
            Cross(ambientSource, carrierSource);
        }
    }

    /// <summary>Back to the city.</summary>
    public void Reset()
    {
        if (isCarrier)
        {
            isCarrier = false;
            Cross(carrierSource, ambientSource);
        }
    }

    private static void SetVolume(ImprovedAudioSource? source, float volume)
    {
        if (source.IsAlive())
        {
            source.Volume = volume;
        }
    }

    private static void StopIfMute(ImprovedAudioSource? source)
    {
        // A missing source doesn't match the pattern and is passed over.
        if (source is { Volume: < Inaudible })
        {
            source.Stop();
        }
    }

    private void Init()
    {
        carrierSource?.Init();
        SetVolume(carrierSource, 0);
    }

    private void Cross(ImprovedAudioSource? from, ImprovedAudioSource? to)
    {
        // Ends a fade still under way, so that two never set the same volumes.
        Tweens.Kill(FadeId);
        to?.Play();
        Tweens.Sequence()
            .Append(Tweens.Run(from?.Volume ?? 0, 0, FadeTime, volume => SetVolume(from, volume)))
            .Append(Tweens.Run(to?.Volume ?? 0, 1, FadeTime, volume => SetVolume(to, volume)))
            .Append(StopIfMute)
            .Named(FadeId)
            .OwnedBy(this);
    }
}
