using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>The screen of a tier's races beside its ladder.</summary>
public sealed class SpecialRacesPane : Pane
{
    /// <summary>The number of the tier whose races are shown.</summary>
    public int tier { get; private set; } = 1;

    /// <summary>Whether the player came from a race that belongs to no tier.</summary>
    public bool isNoTierRace { get; private set; }

    public void SetUp(RaceTier tierData) => SetWithTier(tierData.tier, isNoTierRace: false);

    public void SetWithTier(int fromRaceTier, bool isNoTierRace)
    {
        tier = fromRaceTier;
        this.isNoTierRace = isNoTierRace;
    }
}
