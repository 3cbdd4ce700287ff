using VortaRun.Game;
using VortaRun.UI;

namespace VortaRun.Tests;

/// <summary>An empty scene that can be heard.</summary>
public abstract class SoundFixture : GameFixture
{
    protected SoundFixture() => FallbackAudioListener.Create();

    /// <summary>The city and the sea under menus and races.</summary>
    protected static (ImprovedAudioSource City, ImprovedAudioSource Sea) Ambience =>
        (AmbientAudio.Instance.ambientSource!, AmbientAudio.Instance.carrierSource!);
}
