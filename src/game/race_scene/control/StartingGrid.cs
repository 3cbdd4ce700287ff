using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Brings the racers to the line, each car as its owner has built and painted it.</summary>
/// <param name="debugAsset">May paint the cars of a race that is only tried out.</param>
/// <param name="line">Where the race starts, along the track.</param>
internal sealed class StartingGrid(Race race, int mapTier, DebugRaceAsset? debugAsset, float line)
{
    public void SetupPlayer(RaceControl.Racer player)
    {
        var carParams = race.playerCarParams;
        var car = CarManager.Instance.GetCar(carParams.id)!;
        if (GetModelOverride() is { } modelId)
        {
            player.car.SpawnModel(car.id, modelId);
            player.car.SetupModel(mapTier, car.tier);
            player.car.SetupForPolice();
        }
        else
        {
            var color = race.isDebug && debugAsset is { usePlayerColorOverride: true }
                ? debugAsset.playerColorOverride
                : carParams.GetColor();
            player.car.SpawnModel(car.id, car.modelId);
            player.car.SetupModel(color, carParams.decalId, mapTier, car.tier, carParams.GetDecalColor());
            if (car.HasPartGroups())
            {
                player.car.SetupModelPartGroups(string.IsNullOrEmpty(carParams.partGroupId) ? car.GetDefaultPartGroupId() : carParams.partGroupId);
            }
        }
        player.car.SetupAudio(carParams.upgradeLevels.nitro);
        Enter(player, car, carParams, PlayerData.Name);
    }

    public void SetupOpponent(RaceControl.Racer opponent)
    {
        if (race.opponent is not { } rival)
        {
            Log.Info("[RaceControl] No opponent");
            return;
        }
        var color = race.isDebug && debugAsset is { useOpponentColorOverride: true }
            ? debugAsset.opponentColorOverride
            : rival.CurrentColor!;
        var carParams = rival.GetCarParams();
        var car = CarManager.Instance.GetCar(carParams.id)!;
        carParams.neonColorId = GameEngine.Random.Range(0, GameData.instance.carDecalColors.Length);
        opponent.car.SpawnModel(car.id, car.modelId);
        opponent.car.SetupOpponentModel(color, rival.CurrentDecal, mapTier, car.tier, carParams.GetDecalColor(), carParams.neonColorId);
        opponent.car.SetupAudio(carParams.upgradeLevels.nitro);
        if (car.HasPartGroups() && string.IsNullOrEmpty(carParams.partGroupId))
        {
            carParams.partGroupId = car.partGroups.GetRandom()!.id;
        }
        opponent.car.SetupModelPartGroups(carParams.partGroupId);
        Enter(opponent, car, carParams, rival.Name ?? "");
        // The simulation drives the opponent as it stands here, and the results show it so.
        rival.carParams = carParams;
    }

    private void Enter(RaceControl.Racer racer, CarData car, CarParams carParams, string name)
    {
        racer.carId = car.id;
        racer.carParams = carParams;
        racer.name = name;
        racer.car.tier = car.tier;
        racer.car.SetPosition(line);
    }

    private string? GetModelOverride() => race.raceData switch
    {
        DailyRaceData daily => daily.carModelOverride,
        MinigameRaceData minigame => minigame.carModelOverride,
        _ => null,
    };
}
