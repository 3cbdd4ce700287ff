using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;

namespace VortaRun.Game.Tests.RaceAudio;

/// <summary>An empty scene that can be heard.</summary>
public abstract class SoundFixture : GameFixture
{
    protected SoundFixture() => FallbackAudioListener.Create();

    /// <summary>The city and the sea under menus and races.</summary>
    protected static (ImprovedAudioSource City, ImprovedAudioSource Sea) Ambience =>
        (AmbientAudio.Instance.ambientSource!, AmbientAudio.Instance.carrierSource!);
}
