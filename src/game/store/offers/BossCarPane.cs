using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

/// <summary>Offers the car of a boss whom the player has beaten.</summary>
public sealed class BossCarPane : Pane
{
    public int beatenTier { get; private set; }

    public void SetForBeatenTier(int tier) => beatenTier = tier;
}
