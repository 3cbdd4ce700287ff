using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The music and the interface sounds of the menu scene.</summary>
public sealed class MenuAudio : Component
{
    private const float CurrencyUpTime = 1;
    private const float KaChingDelay = 0.5f;
    private const float FadeTime = 1;
    private const float Inaudible = 0.01f;

    private static readonly PerRun<MenuAudio?> Live = new(() => null);
    private static readonly PerRun<int?> MusicIndex = new(() => null);

    private Tween? currentTween;

    /// <summary>The open menu's sounds; there are none in other scenes.</summary>
    public static MenuAudio? instance => Live.Value.IsAlive() ? Live.Value : null;

    /// <summary>The menu music chosen last; the two pieces take turns.</summary>
    public static int? musicIndex => MusicIndex.Value;

    public AudioClip? music1 { get; init; }

    public AudioClip? music2 { get; init; }

    public required ImprovedAudioSource musicSource { get; init; }

    public required ImprovedAudioSource garageSource { get; init; }

    public required ImprovedAudioSource currencyUpSource { get; init; }

    public AudioClip? moneyClip { get; init; }

    /// <summary>Versus chips are no coins.</summary>
    public AudioClip? chipsClip { get; init; }

    public required ImprovedAudioSource gratifSource { get; init; }

    public required ImprovedAudioSource kaChingSource { get; init; }

    public required ImprovedAudioSource buttonSoundSource { get; init; }

    /// <summary>The clicks of buttons, by their tone; without one, the button source keeps its own.</summary>
    public IReadOnlyList<AudioClip?> buttonClips { get; init; } = [];

    public required ImprovedAudioSource resultsRollSource { get; init; }

    public required ImprovedAudioSource swishSource { get; init; }

    public required ImprovedAudioSource woosh2Source { get; init; }

    public required ImprovedAudioSource winImpactSource { get; init; }

    /// <summary>Ticks as long as balances count up: until a second after the last call.</summary>
    public void PlayCurrencyUp(bool areChips = false)
    {
        currencyUpSource.Clip = areChips ? chipsClip : moneyClip;
        currencyUpSource.Play();
        Reinvoke(StopCurrencyUp, CurrencyUpTime);
    }

    public void StopCurrencyUp() => currencyUpSource.Stop();

    public void PlayShopGratification()
    {
        if (gratifSource.IsPlaying || kaChingSource.IsPlaying)
        {
            gratifSource.Stop();
            kaChingSource.Stop();
        }
        gratifSource.Play();
        Reinvoke(PlayKaChing, KaChingDelay);
    }

    public void PlayGratification() => gratifSource.Play();

    public void PlayKaChing() => kaChingSource.Play();

    public void PlayResultsRoll() => resultsRollSource.Play();

    public void PlayButtonSound(ButtonTone tone = ButtonTone.Plain)
    {
        buttonSoundSource.Clip = buttonClips.ElementAtOrDefault((int)tone) ?? buttonSoundSource.Clip;
        buttonSoundSource.Play();
    }

    public void PlaySwish() => swishSource.Play();

    public void PlayWoosh2() => woosh2Source.Play();

    public void PlayWinImpact() => winImpactSource.Play();

    /// <summary>The garage's music comes up where the city was.</summary>
    public void SwitchToGarage()
    {
        Fade(from: 1, to: 0);
        garageSource.Stop();
        garageSource.Play();
    }

    public void SwitchFromGarage()
    {
        Fade(from: 0, to: 1);
        AmbientAudio.Instance.Play();
    }

    protected override void OnCreated()
    {
        Live.Value = this;
        AmbientAudio.EnsureCreated();
    }

    protected override void OnStarted()
    {
        MusicIndex.Value = musicIndex is { } last ? 1 - last : GameEngine.Random.Range(0, 2);
        musicSource.Clip = musicIndex == 0 ? music1 : music2;
        musicSource.Play();
    }

    protected override void OnDestroyed()
    {
        if (Live.Value == this)
        {
            Live.Value = null;
        }
    }

    private void Fade(float from, float to)
    {
        currentTween?.Kill();
        // It outlives the menu: the city must not stay half faded in a race.
        currentTween = Tweens.Run(from, to, FadeTime, ShowProgress).OnComplete(StopWhatIsMute);
    }

    private void ShowProgress(float progress)
    {
        AmbientAudio.Instance.SetVolume(progress);
        if (garageSource.IsAlive())
        {
            garageSource.Volume = 1 - progress;
        }
    }

    private void StopWhatIsMute()
    {
        if (garageSource.Volume < Inaudible)
        {
            garageSource.Stop();
        }
        AmbientAudio.Instance.StopIfMute();
    }
}
