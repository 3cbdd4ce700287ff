using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The mechanic's screen: a boost for the next races, or fuel.</summary>
public sealed class MechanicPane : Pane
{
    /// <summary>What the player came for.</summary>
    public Mode currentMode;

    public bool IsRaceMode => currentMode == Mode.Race;

    /// <summary>The two services of the mechanic.</summary>
    public enum Mode
    {
        Race = 0,
        Fuel = 1,
    }
}
