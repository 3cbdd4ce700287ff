using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The screen on which the player's car gets its upgrades.</summary>
public sealed class UpgradePane : Pane
{
    /// <summary>The upgrade that another screen asked for; none lets the pane choose.</summary>
    public (string CarId, UpgradeType Type, int Level)? preset { get; private set; }

    public void SetFor(string carId, UpgradeType upgradeType, int level) => preset = (carId, upgradeType, level);
}
