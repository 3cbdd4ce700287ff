using VortaRun.Game.UI;

namespace VortaRun.Game.GamesService;

/// <summary>Shows the player's place among the rivals of a tier.</summary>
public class RankingWindow : Window
{
    /// <summary>What the window's button does.</summary>
    public Action? onButtonPress;

    public int tier { get; private set; } = 1;

    /// <summary>Fills the window for a tier, in which the player may be about to climb a place.</summary>
    public virtual void SetForTier(int tier, bool offsetForAnim) => this.tier = tier;

    /// <summary>Lets the player climb the place that was just won.</summary>
    public virtual void AnimateForNext()
    {
    }
}
