using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Holds one owned car in the scene, where it can be looked at while the game runs.</summary>
public sealed class PlayerCarViewer : Component
{
    public PlayerCar? playerCar;
}
