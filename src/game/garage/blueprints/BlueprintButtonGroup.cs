using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>In place of a price: how many of a car's blueprints there are, and the way to put it together.</summary>
public sealed class BlueprintButtonGroup : Component
{
    public required Label countDisplay;

    public void Show(int ownedCount, int maxCount)
    {
        countDisplay.Text = $"{ownedCount}/{maxCount}";
        SetActive(true);
    }

    public void SetActive(bool active) => Object.SetActive(active);
}
