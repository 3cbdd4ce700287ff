/*
 * Builds the minigame's races from sheet rows and replaces the whole race group in the context's
 * data. For each row GetRace makes a player and an opponent through GetRacer, then asks through
 * OpponentRows for an engine multiplier for each car, both against the same target time. The
 * answers arrive through callbacks, so LoadMinigameRaces runs the calibration after the last row
 * and stores the group after that.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the races of the minigame, which bring both cars along.</summary>
internal sealed class MinigameRaceImporter(ImportContext context)
{
    private readonly OpponentRows opponents = new(context);

    public void LoadMinigameRaces(TSVData table)
    {
        var races = new List<MinigameRaceData>();
        foreach (var (index, row) in table.Index())
        {
            // A row with an empty series_id is reported by its index, counted from 0, and adds no
            // race.
            if (row["series_id"].Length == 0)
            {
                ImportContext.Fail($" = minigame tsv malformed on row {index}");
                continue;
            }
            races.Add(GetRace(row));
        }
        // Must follow the loop, when both cars of each race have handed in their requests.
        context.Calibration.Run();
        context.Data.minigameRaces = new MinigameRaceGroup { races = [.. races] };
        Log.Info(" = Loaded minigame races");
    }

    private MinigameRaceData GetRace(TSVData.Row row)
    {
        var tier = row.StrictInt("car_tier");
        var race = new MinigameRaceData
        {
            allowedTiers = row["car_tier"],
            Tier = tier,
            mapTierOverride = tier,
            carModelOverride = row["model_new"],
            carNameOverride = row["car_name_new"],
            fuelCost = 0,
            targetTime = row.StrictInt("target_time_millis"),
            player = GetRacer(row, "player_car_id", "player_overall", new UpgradeVals(5, 4, 5, 5, 5, 4, 5)),
            opponent = GetRacer(row, "car_id", "opponent_overall", new UpgradeVals(3, 4, 4, 4, 3, 4, 4)),
        };
        var (player, opponent) = (race.player, race.opponent);

        // The player's car carries its multiplier itself, since no opponent record hands it on.
        opponents.GetEngineMult(
            player.carParams!, player.rating, race.targetTime, row, mult => player.carParams!.baseEngineMultPercent = mult);
        opponents.GetEngineMult(
            opponent.carParams!, opponent.rating, race.targetTime, row, mult => opponent.baseEngineMultPercent = mult);
        return race;
    }

    /// <summary>
    /// The upgrades are fixed by the caller and not fitted to the rating, as OpponentRows.Tune
    /// would do; the rating column only goes on the racer and into the calibration request.
    /// </summary>
    private Opponent GetRacer(TSVData.Row row, string carColumn, string ratingColumn, UpgradeVals upgrades)
    {
        var car = new CarParams { id = row[carColumn], decalId = CarParams.RandomDecalId };
        // An id without a car throws here, with the row's line in the message.
        car.SetCarData(opponents.RequireCar(car.id, row));
        car.SetUpgrades(upgrades);
        return new Opponent { rating = row.StrictInt(ratingColumn), carParams = car };
    }
}
