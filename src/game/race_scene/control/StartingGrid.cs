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
            player.car.SpawnModel(car.id, car.modelId);
            player.car.SetupModel(GetLook(carParams, car), mapTier, car.tier);
            if (race.isDebug && debugAsset is { usePlayerColorOverride: true })
            {
                player.car.model?.SetColor(debugAsset.playerColorOverride);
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
        var carParams = rival.GetCarParams();
        var car = CarManager.Instance.GetCar(carParams.id)!;
        carParams.neonColorId = ChooseNeons(carParams);
        if (car.HasPartGroups() && string.IsNullOrEmpty(carParams.partGroupId))
        {
            carParams.partGroupId = car.partGroups.GetRandom()!.id;
        }
        opponent.car.SpawnModel(car.id, car.modelId);
        opponent.car.SetupOpponentModel(GetLook(carParams, car), mapTier, car.tier);
        if (race.isDebug && debugAsset is { useOpponentColorOverride: true })
        {
            opponent.car.model?.SetColor(debugAsset.opponentColorOverride);
        }
        opponent.car.SetupAudio(carParams.upgradeLevels.nitro);
        Enter(opponent, car, carParams, rival.Name ?? "");
        // The simulation drives the opponent as it stands here, and the results show it so.
        rival.carParams = carParams;
    }

    /// <summary>Opponents have neons of any colour; the one of the lessons keeps its own.</summary>
    private int ChooseNeons(CarParams rival) =>
        !RemoteConfig.Instance.NeonsEnabled ? CarCatalogue.NoNeonColorId
        : race.RaceVariant == RaceVariant.Tutorial ? rival.neonColorId
        : GameEngine.Random.Range(0, GameData.instance.carDecalColors.Length);

    private static CarDescriptor GetLook(CarParams carParams, CarData car)
    {
        // Draws a random paint, which the car then keeps.
        carParams.GetColor();
        var look = carParams.GetDescriptor();
        look.partGroupId = string.IsNullOrEmpty(look.partGroupId) ? car.GetDefaultPartGroupId() : look.partGroupId;
        return look;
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
