/*
 * Reads the sheets of the career races and puts each race into the group of its kind, at the place
 * its order or day column gives. The loaders share one pattern: build the race, read the common
 * columns, build the opponent, store the race and, after the last row, run the calibration that
 * supplies the engine multipliers. Daily races differ, since their multiplier stands in the sheet.
 * LoadAllRaces runs the loaders, then the zone, minigame and map importers, with the map last
 * because it needs existing tiers.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the career: the races of every kind in every tier, with calibrated opponents.</summary>
internal sealed class RaceImporter(ImportContext context)
{
    /// <summary>The map of the races that are driven outside their tier's own map.</summary>
    private const int FinalMapTier = 6;
    private const int DailyMapTier = 4;

    private readonly OpponentRows opponents = new(context);

    public void LoadAllRaces()
    {
        Log.Info(" == Loading all races");
        LoadInfluenceRaces(context.GetTSVData("ladderraces"));
        LoadDailyRaces(context.GetTSVData("daily"));
        LoadModifiedRaces(context.GetTSVData("modraces"));
        LoadMasterRaces(context.GetTSVData("master"));
        LoadLimitedRaces(context.GetTSVData("limitedraces"));
        LoadBossRaces(context.GetTSVData("boss"));
        new ZoneRaceImporter(context).LoadZoneRaces(context.GetTSVData("zone"));
        new MinigameRaceImporter(context).LoadMinigameRaces(context.GetTSVData("minigame"));
        // Stays behind the race loaders: a map row whose tier does not exist yet throws.
        new MapImporter(context).LoadMapInfo(context.GetTSVData("mapinfo"));
        Log.Info(" == Loaded all races");
    }

    public void LoadInfluenceRaces(TSVData table)
    {
        foreach (var row in table.Where(HasId))
        {
            // A number in car_target_engine sets the engine to that level, and the search for
            // upgrades then leaves out the first kind of autoUpgradeOrder. With null the engine
            // starts at 0 and all kinds are raised in turn. A rating at or above the car's maximum
            // gives full upgrades in both cases.
            var race = GetLadderRace<InfluenceRaceData>(row, DataLoaderUtils.ToNullInt(row["car_target_engine"]));
            race.defaultName = row["opponent_name"];
            race.jpName = row["opponent_name_jp"];
            race.koName = row["opponent_name_ko"];
            // The array goes in by reference, so that the helper can put a different array into
            // the group's field.
            Store(ref context.GetTier(row).influenceRaceGroup.races, race, row);
        }
        // Opponents only hand in their requests while the rows are read, so the calibration has to
        // run once the loop is done.
        context.Calibration.Run();
        Log.Info(" = Loaded influence races");
    }

    public void LoadDailyRaces(TSVData table)
    {
        foreach (var row in table.Where(HasId))
        {
            // race_icon counts from 1 and the picture index from 0, so icon 1 becomes index 0.
            var race = new DailyRaceData
            {
                day = row.Int("day"),
                cooldownSeconds = row.Int("cooldown"),
                carModelOverride = row["car_model_override"],
                carNameOverride = row["car_name_override"],
                mapTierOverride = DailyMapTier,
                criminalPicIndex = row.Int("race_icon") - 1,
                opponent = GetDailyOpponent(row),
            };
            SetStandardRaceVals(race, row);
            // All daily races share the group of one tier and are placed by day, so day 1 goes to
            // position 0. No calibration run follows, because GetDailyOpponent takes the
            // multiplier from the row and requests nothing.
            DataLoaderUtils.AddArrayElement(ref context.GetOrCreateTier(0).dailyRaceGroup.races, race, PositionIn(row, "day"));
        }
        Log.Info(" = Loaded daily races");
    }

    /// <summary>An empty engine cell holds the engine at its stock level here, unlike in the other race sheets.</summary>
    public void LoadModifiedRaces(TSVData table)
    {
        foreach (var row in table.Where(HasId))
        {
            var race = GetLadderRace<ModifiedRaceData>(row, row.Int("car_target_engine"));
            race.maxRating = row.Int("car_max_rating");
            // Only the first race, with order 1 and thus step 0, moves to map tier 6; later steps
            // keep the value they already have.
            race.mapTierOverride = race.step == 0 ? FinalMapTier : race.mapTierOverride;
            Store(ref context.GetTier(row).modifiedGroup.races, race, row);
        }
        context.Calibration.Run();
        Log.Info(" = Loaded modified races");
    }

    public void LoadMasterRaces(TSVData table)
    {
        foreach (var row in table.Where(HasId))
        {
            var race = GetLadderRace<MasterRaceData>(row, DataLoaderUtils.ToNullInt(row["car_target_engine"]));
            race.mapTierOverride = FinalMapTier;
            Store(ref context.GetTier(row).masterRaceGroup.races, race, row);
        }
        context.Calibration.Run();
        Log.Info(" = Loaded master races");
    }

    public void LoadLimitedRaces(TSVData table)
    {
        // Rows are not filtered by id here, so each row of this sheet needs a valid order, and a
        // blank one stops the import.
        foreach (var row in table)
        {
            var race = GetLadderRace<LimitedRaceData>(row, DataLoaderUtils.ToNullInt(row["car_target_engine"]));
            // The player must bring the same car as the opponent, so this can only be set once
            // GetLadderRace has built the opponent.
            race.requiredCarId = race.opponent!.carParams!.id;
            Store(ref context.GetTier(row).limitedRaceGroup.races, race, row);
        }
        context.Calibration.Run();
        Log.Info(" = Loaded limited races");
    }

    public void LoadBossRaces(TSVData table)
    {
        foreach (var row in table.Where(HasId))
        {
            // The fifth boss race of tier 1 is the only one that gets map tier 6; the others get
            // -1.
            var race = new BossRaceData
            {
                entryTextId = row["text_start"],
                loseTextId = row["text_lose"],
                winTextId = row["text_win"],
                id = row.Int("id"),
                picIdOverride = row["boss_pic"],
                mapTierOverride = row.Int("tier") == 1 && row.Int("order") == 5 ? FinalMapTier : -1,
            };
            // Must come before the opponent is built: GetOpponent passes race.targetTime to the
            // calibration, and the time is only read here.
            SetStandardRaceVals(race, row);
            race.opponent = opponents.GetOpponent(row, race, DataLoaderUtils.ToNullInt(row["car_target_engine"]));
            Store(ref context.GetTier(row).bossRaceGroup.races, race, row);
        }
        context.Calibration.Run();
        Log.Info(" = Loaded boss races");
    }

    /// <summary>Reads the columns that every race sheet may have.</summary>
    public static void SetStandardRaceVals(RaceData race, TSVData.Row row)
    {
        race.allowedTiers = row.OptionalText("car_tiers");
        race.distance = ParseRaceDistance(row.OptionalText("distance", "0.25"));
        // A fuel column that is missing or unreadable costs 1.
        race.fuelCost = row.OptionalInt("fuel", absent: 1, malformed: 1);
        race.winReward = row.GetReward("win");
        race.loseReward = row.GetReward("lose");
        race.idealShiftCashBonus = row.GetInt("perf_shift_cash");
        race.idealStartCashBonus = row.GetInt("perf_start_cash");
        // If the sheet has a target_time column it wins, even when target_time_millis is there
        // too; both ways end in milliseconds.
        race.targetTime = row.ContainsKey("target_time") ? row.Millis("target_time") : row.GetInt("target_time_millis");
    }

    /// <summary>
    /// Only the two spellings of 0.25 mean the quarter mile. Any other text, such as "0.5" or an
    /// empty cell, gives the half mile. ReplayRows reads its distances through this method as well.
    /// </summary>
    public static RaceDistance ParseRaceDistance(string text) =>
        text is "0,25" or "0.25" ? RaceDistance.Quarter : RaceDistance.Half;

    private static bool HasId(TSVData.Row row) => row["id"].Length > 0;

    /// <summary>
    /// Turns a number counted from 1 into an array index: 3 becomes 2, while 0 and negative numbers
    /// throw, with the column and line in the message, before they can reach the array.
    /// </summary>
    private static int PositionIn(TSVData.Row row, string column) =>
        row.Int(column) is > 0 and var number
            ? number - 1
            : throw new FormatException($"{column} must be 1 or more in line {row.Line}: {row[column]}");

    private static void Store<T>(ref T[] races, T race, TSVData.Row row) =>
        DataLoaderUtils.AddArrayElement(ref races, race, PositionIn(row, "order"));

    /// <summary>
    /// The step is the order less one, the same number Store later uses as the position. Only Store
    /// checks that the order is at least 1, after the opponent has been built. The common columns
    /// are read before the opponent because its tuning needs the target time.
    /// </summary>
    private T GetLadderRace<T>(TSVData.Row row, int? desiredEngine)
        where T : ProgressableRaceData, new()
    {
        var race = new T { step = row.Int("order") - 1 };
        SetStandardRaceVals(race, row);
        race.opponent = opponents.GetOpponent(row, race, desiredEngine);
        return race;
    }

    /// <summary>The daily opponent drives its car with every upgrade and is not calibrated.</summary>
    private Opponent GetDailyOpponent(TSVData.Row row)
    {
        var car = opponents.GetCarParamsFromRow(row);
        car.SetCarData(opponents.RequireCar(car.id, row));
        // The rating below is read from the car itself, so the car data and the upgrades have to
        // be in place first. The sheet's car_target_rating plays no part for daily opponents.
        car.SetUpgrades(UpgradeVals.GetMaxPossible());
        return new Opponent
        {
            carParams = car,
            rating = car.Rating,
            name = row["opponent_name"],
            baseEngineMultPercent = row.Int("car_base_engine_mult"),
        };
    }
}
