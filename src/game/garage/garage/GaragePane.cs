using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The screen of the player's own cars.</summary>
public class GaragePane : Pane
{
    /// <summary>The tier whose cars show when the garage opens next.</summary>
    public int? forcedTier { get; private set; }

    public void ForceTier(int tier) => forcedTier = tier;
}
