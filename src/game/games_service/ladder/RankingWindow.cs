using VortaRun.Game.UI;

namespace VortaRun.Game.GamesService;

/// <summary>Shows the player's place among the rivals of a tier.</summary>
public class RankingWindow : Window
{
    public int tier { get; private set; } = 1;

    /// <summary>Fills the window for a tier, in which the player may be about to climb a place.</summary>
    public virtual void SetForTier(int tier, bool offsetForAnim) => this.tier = tier;
}
