using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>Lets the road streak once the player is fast.</summary>
public sealed class RoadTextureSwapper : Component
{
    public bool swapped { get; private set; }

    public void SwapTexture() => swapped = true;
}
