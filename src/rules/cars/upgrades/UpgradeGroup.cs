using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>All levels of one kind of upgrade of one car, and its sockets for sub parts.</summary>
public sealed class UpgradeGroup(UpgradeType type = UpgradeType.Engine)
{
    public UpgradeType type = type;

    /// <summary>Entry n is level n; entry 0 is the stock level.</summary>
    public Upgrade[] upgrades = [];

    public SubPartSocket[] sockets = [];

    /// <summary>What going from one level to another changes; going down gives the negative.</summary>
    public StatGroup DifferenceBetween(int startLevel, int endLevel)
    {
        var difference = new StatGroup();
        for (var level = startLevel + 1; level <= endLevel; level++)
        {
            difference += upgrades[level].statChange;
        }

        for (var level = startLevel; level > endLevel; level--)
        {
            difference -= upgrades[level].statChange;
        }

        return difference;
    }
}
