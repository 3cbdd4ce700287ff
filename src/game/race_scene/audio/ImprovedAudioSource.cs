using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>A sound of the game that follows the player's volume options.</summary>
public sealed class ImprovedAudioSource : Component
{
    /// <summary>Raised each time the sound is to be heard.</summary>
    public GameEvent Played { get; } = new();

    public void Play() => Played.Fire();
}
