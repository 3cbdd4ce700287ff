using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>The player's level, and how much of it is done.</summary>
public sealed class LevelDisplay : NamespacedComponent
{
    public required AnimatedDisplay display;
    public required AnimatedProgressBar bar;

    public void SetLevelImmediate(Balances balances)
    {
        display.SetImmediate(balances.Level);
        bar.SetImmediate(balances.LevelProgress);
    }

    /// <summary>Fills the bar once for each level gained before it comes to rest.</summary>
    public void SetLevel(Balances balances)
    {
        display.SetAnimated(balances.Level);
        var shown = Balances.Shown;
        if ((balances.Level, balances.LevelProgress) != (shown.Level, shown.LevelProgress))
        {
            bar.SetAnimated(balances.Level - shown.Level + balances.LevelProgress);
        }
    }
}
