using VortaRun.Engine;

namespace VortaRun.Game.RaceSim;

/// <summary>Holds one owned car in the scene, where it can be looked at while the game runs.</summary>
public sealed class PlayerCarViewer : Component
{
    public PlayerCar? playerCar;
}
