using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>Tells about a car on its way to the player and offers to hurry it.</summary>
public sealed class DeliveryWindow : Window
{
    private static readonly PerRun<DeliveryWindow?> Live = new(() => null);

    /// <summary>The open menu's window, or none.</summary>
    public static DeliveryWindow? instance
    {
        get => Live.Value.IsAlive() ? Live.Value : null;
        set => Live.Value = value;
    }
}
