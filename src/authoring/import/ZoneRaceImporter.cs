/*
 * Splits the street race sheet into runs of rows and fills one existing race from each run.
 * LoadZoneRaces finds the runs, LoadRace sets the race's values from the opening row and turns
 * every row of the run into a tuned opponent. The calibration held by the context runs once, after
 * the last race.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the street races; a row with an id opens one, and the rows of the same rank below it add opponents.</summary>
internal sealed class ZoneRaceImporter(ImportContext context)
{
    /// <summary>How much faster or slower than the race's own opponent, in milliseconds, another player may drive.</summary>
    private const int TargetTimeSpread = 100;

    private readonly OpponentRows opponents = new(context);

    public void LoadZoneRaces(TSVData table)
    {
        var rows = table.ToArray();
        for (var i = 0; i < rows.Length;)
        {
            var opening = rows[i++];
            if (opening["id"].Length > 0)
            {
                var rank = opening["rank"];
                // The run ends where the rank changes, even if a row inside it has its own id, and
                // an empty rank keeps the opening row alone. With an opening row at 0 and two more
                // of its rank, the pool holds 3 rows and i moves from 1 to 3.
                TSVData.Row[] pool =
                    [opening, .. rows[i..].TakeWhile(row => rank.Length > 0 && row["rank"] == rank)];
                LoadRace(opening, pool);
                i += pool.Length - 1;
            }
        }
        context.Calibration.Run();
        Log.Info(" = Loaded zone races");
    }

    /// <summary>
    /// Any other text, an empty cell included, means Rookie.
    /// </summary>
    private static ZoneRaceData.Rank ParseZoneRank(string text) => text switch
    {
        "2" => ZoneRaceData.Rank.Amateur,
        "3" => ZoneRaceData.Rank.Pro,
        _ => ZoneRaceData.Rank.Rookie,
    };

    private void LoadRace(TSVData.Row opening, TSVData.Row[] pool)
    {
        var race = context.GetTier(opening).zoneRaceGroup.GetRaceForRank(ParseZoneRank(opening["rank"]));
        RaceImporter.SetStandardRaceVals(race, opening);
        race.targetTime = opening.Millis(race.distance == RaceDistance.Half ? "target_time_half" : "target_time_quarter");
        if (race.targetTime == 0)
        {
            ImportContext.Warn($"Invalid time: {opening.ToDebugString()}");
        }

        (race.targetTimeModMinus, race.targetTimeModPlus) = (TargetTimeSpread, TargetTimeSpread);

        var desiredEngine = DataLoaderUtils.ToNullInt(opening["car_target_engine"]);
        // The opening row is the first opponent too. Rating, target time and engine come from it
        // for the whole pool; the other rows supply their car and what Tune reads from them.
        race.opponents = Array.ConvertAll(pool, row =>
        {
            var opponent = new Opponent
            {
                rating = opening.Int("car_target_rating"),
                carParams = new CarParams { id = row["car_id"], decalId = CarParams.RandomDecalId },
            };
            opponents.Tune(opponent, race.targetTime, desiredEngine, row);
            return opponent;
        });
    }
}
