using Data.Utils;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Builds opponents from rows: their car, the upgrades that suit their rating and their engine's strength.</summary>
internal sealed class OpponentRows(ImportContext context)
{
    public CarParams GetCarParamsFromRow(TSVData.Row row) => GetCarParams(row, "");

    public CarParams GetPlayerCarParamsFromRow(TSVData.Row row) => GetCarParams(row, "player_");

    /// <summary>An opponent whose car, rating and name stand in the row, tuned to the race's target time.</summary>
    public Opponent GetOpponent(TSVData.Row row, RaceData race, int? desiredEngine)
    {
        var opponent = new Opponent
        {
            carParams = GetCarParamsFromRow(row),
            rating = row.Int("car_target_rating"),
            name = row["opponent_name"],
        };
        Tune(opponent, race.targetTime, desiredEngine, row);
        return opponent;
    }

    /// <summary>Gives the opponent's car the upgrades for its rating and asks for the engine multiplier for the time.</summary>
    public void Tune(Opponent opponent, int targetTime, int? desiredEngine, TSVData.Row row)
    {
        var car = opponent.carParams!;
        car.SetUpgrades(GetUpgradesUnderRating(car.id, opponent.rating, desiredEngine));
        GetEngineMult(car, opponent.rating, targetTime, row, mult => opponent.baseEngineMultPercent = mult);
    }

    /// <summary>Asks for an engine multiplier; every opponent is calibrated over the quarter mile, whatever its race.</summary>
    public void GetEngineMult(CarParams car, int raceRating, int targetTime, TSVData.Row row, Action<int> store)
    {
        var simulated = car.Clone();
        simulated.SetCarData(RequireCar(car.id, row));
        context.Calibration.GetEngineMult(simulated, raceRating, targetTime, context.CurrentSheet, row.Line, store);
    }

    public CarData RequireCar(string id, TSVData.Row row) =>
        context.FindCar(id) ?? throw new FormatException($"No car for id {id} in line {row.Line}");

    /// <summary>Raises one level after the other until the next would lift the car above the rating.</summary>
    public UpgradeVals GetUpgradesUnderRating(string carId, int targetRating, int? desiredEngine)
    {
        if (context.FindCar(carId) is not { } car)
        {
            ImportContext.Warn($"No car for id: {carId}");
            return new UpgradeVals();
        }
        ImportContext.Note($"GetUpgradesUnderRating() carId: {carId}, targetRating: {targetRating}maxRating{car.ratingMax}");
        if (targetRating >= car.ratingMax)
        {
            return UpgradeVals.GetMaxPossible();
        }

        var levels = Fill(car, targetRating, desiredEngine);
        ImportContext.Note($"For car: {carId} base={car.ratingBase} target={targetRating} "
            + $"result={car.GetUpgradedRating(levels)} resultVals={levels}");
        return levels;
    }

    private static UpgradeVals Fill(CarData car, int targetRating, int? desiredEngine)
    {
        var levels = new UpgradeVals { engine = desiredEngine ?? 0 };
        var kinds = desiredEngine == null ? CarTuning.autoUpgradeOrder : CarTuning.autoUpgradeOrder[1..];
        for (var level = 1; level <= UpgradeVals.GetMaxPossible().engine; level++)
        {
            foreach (var kind in kinds)
            {
                var raised = levels;
                raised[kind] = level;
                if (car.GetUpgradedRating(raised) > targetRating)
                {
                    return levels;
                }
                levels = raised;
            }
        }
        return levels;
    }

    private static CarParams GetCarParams(TSVData.Row row, string prefix)
    {
        var car = new CarParams();
        if (!row.TryGetValue(prefix + "car_id", out var id))
        {
            ImportContext.Warn($"Cant get car params from row, no id: {row.ToDebugString()}");
            return car;
        }

        car.id = id;
        if (row.OptionalText(prefix + "car_color_id") is { Length: > 0 } color)
        {
            car.colorId = DataLoaderUtils.ToInt(color);
        }
        if (row.OptionalText(prefix + "car_decal_id") is { Length: > 0 } decal)
        {
            car.decalId = decal;
        }
        if (row.OptionalText(prefix + "car_decal_color_id") is { Length: > 0 } decalColor)
        {
            car.decalColorId = DataLoaderUtils.ToInt(decalColor);
        }
        return car;
    }
}
