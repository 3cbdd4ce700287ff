using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>The interface sounds of the menu scene.</summary>
public sealed class MenuAudio : Component
{
    private static readonly PerRun<MenuAudio?> Live = new(() => null);

    public ImprovedAudioSource? buttonSoundSource;

    /// <summary>The open menu's sounds; there are none in other scenes.</summary>
    public static MenuAudio? instance => Live.Value.IsAlive() ? Live.Value : null;

    public void PlayButtonSound() => buttonSoundSource?.Play();

    protected override void OnCreated() => Live.Value = this;
}
