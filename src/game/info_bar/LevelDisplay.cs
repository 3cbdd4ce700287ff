using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace Menu.PlayerInfo;

/// <summary>The player's level, and how much of it is done.</summary>
public sealed class LevelDisplay : NamespacedComponent
{
    public required AnimatedDisplay display;
    public required AnimatedProgressBar bar;

    private int lastLevel;

    /// <summary>Fills the bar once for each level gained before it comes to rest.</summary>
    public void SetLevel(int level, float xpProgress)
    {
        display.SetAnimated(level);
        bar.SetAnimated(level - lastLevel + xpProgress);
        lastLevel = PlayerData.Level;
    }

    public void SetLevelImmediate(int level, float xpProgress)
    {
        lastLevel = PlayerData.Level;
        display.SetImmediate(level);
        bar.SetImmediate(xpProgress);
    }
}
