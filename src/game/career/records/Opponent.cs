using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Career;

/// <summary>The racer that the player meets: a car and how strong it is tuned.</summary>
public sealed class Opponent
{
    /// <summary>The rating that the car is calibrated to; 0 for no calibration.</summary>
    public int rating;

    public CarParams? carParams;
    public int baseEngineMultPercent = 100;
    public string name = "";
}
