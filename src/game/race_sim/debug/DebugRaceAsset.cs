using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

/// <summary>The race that is driven when a map scene is opened without one.</summary>
public sealed class DebugRaceAsset
{
    public RaceDistance raceDistance = RaceDistance.Quarter;
    public CarParams playerCarParams = new() { id = GameData.instance.cars[0].id };
    public Opponent opponent = new() { name = "Debug", carParams = new CarParams { id = GameData.instance.cars[0].id } };
    public bool usePlayerColorOverride;
    public CarColorPreset playerColorOverride = new();
    public bool useOpponentColorOverride;
    public CarColorPreset opponentColorOverride = new();

    public RaceData CreateRaceData(int tier)
    {
        var rival = opponent.Clone();
        rival.carParams!.Refresh();
        if (rival.rating <= 0)
        {
            rival.rating = rival.carParams.Rating;
        }
        return new DebugRaceData { Tier = tier, distance = raceDistance, opponent = rival };
    }
}
