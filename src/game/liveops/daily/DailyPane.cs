using VortaRun.Game.UI;

namespace VortaRun.Game.LiveOps;

/// <summary>The days of the daily race.</summary>
public sealed class DailyPane : Pane
{
    /// <summary>The suspect of the day was caught, which the screen shows when it opens next.</summary>
    public bool animateBusted { get; private set; }

    public void SetForAnimation() => animateBusted = true;
}
