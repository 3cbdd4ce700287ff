using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>A race for tests and developers: it is driven when a map scene is opened without one.</summary>
public sealed class DebugRaceAsset
{
    public RaceDistance raceDistance = RaceDistance.Quarter;
    public CarParams playerCarParams = new() { id = GameData.instance.cars[0].id, neonColorId = CarCatalogue.NoNeonColorId };
    public bool usePlayerColorOverride;
    public CarColorPreset playerColorOverride = new();
    public Opponent opponent = new() { name = "Debug", carParams = new CarParams { id = GameData.instance.cars[0].id } };
    public bool useOpponentColorOverride;
    public CarColorPreset opponentColorOverride = new();
    public SimCarReplay? replay;
    public bool replayValid;

    /// <summary>Works out the times of the replay's inputs for a race with this step.</summary>
    public void RefreshForRaceTimestep(FInt timeStep) => replay?.RefreshInputTimes(timeStep);

    public RaceData CreateRaceData(int tier)
    {
        var rival = opponent.Clone();
        rival.carParams!.Refresh();
        if (rival.rating <= 0)
        {
            rival.rating = rival.carParams.Rating;
        }
        return new DebugRaceData
        {
            Tier = tier,
            distance = raceDistance,
            opponent = rival,
            targetTime = replayValid && rival.UseReplay ? replay!.time : 0,
        };
    }

    /// <summary>Lets the opponent drive a recorded race; a text that is none leaves the driver at the wheel.</summary>
    public void SetFromSerializedReplay(string text)
    {
        try
        {
            replay = SimCarReplay.Parse(text);
        }
        catch (Exception failure)
        {
            Log.Error($"Cant parse replay string: {failure.Message}\n{failure.StackTrace}");
            ClearReplay();
            return;
        }
        replayValid = true;
        opponent = new Opponent
        {
            carParams = CarParams.FromDescriptor(replay.carDescriptor!),
            name = replay.playerName ?? "",
            UseReplay = true,
            ReplayInputFrames = replay.inputs,
        };
        opponent.RefreshColor();
        opponent.RefreshDecal();
        Log.Info("Replay OK!");
    }

    public void ClearReplay() => replayValid = opponent.UseReplay = false;
}
