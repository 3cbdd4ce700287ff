using VortaRun.Game.UI;

namespace VortaRun.Game.Versus;

/// <summary>The screen on which the player looks for an opponent among other players.</summary>
public sealed class VersusPane : Pane
{
    /// <summary>The tier that is shown; set before the pane opens.</summary>
    public int tier = 1;
}
