/*
 * Builds a holder for each kind of live event from its own sheet, with race groups by tier,
 * completion rewards and the total of perfect shifts. LoadEventRaces is the entry: it loads the
 * event sheets one after another, then puts the notification timeline into the database. GetRace
 * fills a race, has its opponent tuned through OpponentRows and, for kinds that lend cars, does
 * the same for the player's car. The shared calibration runs once per sheet, when the races of
 * that sheet exist.
 */
using System.Globalization;
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Builds the packages of the live events, and the timeline of their notifications.</summary>
internal sealed class LiveEventImporter(ImportContext context)
{
    /// <summary>How much faster than the opponent the player's car is tuned where it is lent, in milliseconds.</summary>
    private const int PlayerAdvantage = 1000;

    private readonly OpponentRows opponents = new(context);

    /// <summary>Reads every event sheet; the result goes into a package for each event, not into the database.</summary>
    public List<GameEventHolder> LoadEventRaces()
    {
        // ToList makes the event sheets load here, in the order of GameEventKind.All, before the
        // timeline sheet is asked for.
        var holders = GameEventKind.All.Select(kind => LoadEventRaceGroup(context.GetTSVData($"liveops_{kind.Id}"), kind.Id)).ToList();
        LoadNotificationTimelineData(context.GetTSVData("liveops_timeline_data"));
        return holders;
    }

    public GameEventHolder LoadEventRaceGroup(TSVData table, string eventId)
    {
        Log.Info($"Loaded id: {eventId}");
        // The tier text is the group key. Rows with an empty one get no race, but they still count
        // for the completion rewards below, which go through the whole table.
        var groups = table.GroupBy(row => row.OptionalText("car_tier_required", "1")).Where(group => group.Key.Length > 0);
        var holder = new GameEventHolder
        {
            eventId = eventId,
            raceGroups = [.. groups.Select(group => GetRaceGroup(group, eventId))],
            eventCompletedRewards = [.. table.Select(GetCompletionReward).OfType<GameEventReward>()],
        };
        // Summed from the finished groups, so it has to follow the initializer: races that need 2
        // and 3 shifts in one group and 4 in another give 9.
        holder.perfectShiftsNeeded = holder.raceGroups.Sum(group => group.races.Sum(race => race.perfectShiftsNeeded));

        // The first row speaks for the whole event, and its completion car is optional: without
        // that column both fields keep their defaults.
        var first = table[0];
        if (first.TryGetValue("completion_reward", out var carId))
        {
            // A "0" in the sheet means no car and is stored as an empty id.
            holder.completionRewardCarId = carId == "0" ? "" : carId;
            holder.completionAlternativePremiumCurrencyReward = first.Int("duplicate_recompensation");
        }
        // This reads the first race of the first group, so a sheet in which no row has a tier
        // throws here. ContentImport then records the failure, and its Events stay unset for all
        // kinds.
        Log.Info($"{holder.raceGroups[0].races[0].eventReward.type}");
        // GetRace has handed over this sheet's opponents while raceGroups was filled above, so the
        // run must not move before the initializer.
        context.Calibration.Run();
        Log.Info($" = Loaded event: {eventId}");
        return holder;
    }

    public void LoadNotificationTimelineData(TSVData table) =>
        context.Data.eventsNotificationTimeline.eventDefinitions = [.. table.Select(GetNotification)];

    /// <summary>
    /// Type 0 means that the row has no completion reward; the caller filters the null out.
    /// </summary>
    private static GameEventReward? GetCompletionReward(TSVData.Row row) =>
        row.GetInt("pshift_reward_type") is not 0 and var type
            ? new GameEventReward
            {
                type = (GameEventRewardType)type,
                amount = row.Int("pshift_reward_amount"),
                id = row["pshift_reward_id"],
            }
            : null;

    private static GameEventReward GetReward(TSVData.Row row, string eventId)
    {
        // A missing column is only noted in the log and does not count as a complaint; the id then
        // becomes "0".
        if (!row.ContainsKey("reward_id"))
        {
            ImportContext.Note($"LoadEventRaceGroup() event id: {eventId} event has no key reward_id");
        }
        return new GameEventReward
        {
            type = (GameEventRewardType)row.Int("reward_type"),
            amount = row.Int("reward_amount"),
            id = row.OptionalText("reward_id", "0"),
        };
    }

    /// <summary>Reads a start such as "3/14/2021 18:05:00", month first.</summary>
    private static GameEventNotificationData GetNotification(TSVData.Row row)
    {
        // Text in another form throws. "3/4/2021 7:05:00" is the fourth of March, whatever the
        // culture of the machine.
        var start = DateTime.ParseExact(row["Czas rozpoczęcia"], "M/d/yyyy H:m:s", CultureInfo.InvariantCulture);
        var duration = row["Czas trwania (w dniach)"];
        return new GameEventNotificationData
        {
            subId = row["Sub_ID"],
            eventType = row["Typ przypisanego eventu"],
            year = start.Year,
            month = start.Month,
            day = start.Day,
            hour = start.Hour,
            minute = start.Minute,
            second = start.Second,
            durationDays = DataLoaderUtils.IsFloat(duration)
                ? DataLoaderUtils.ToFloat(duration)
                : throw new FormatException($"No duration in line {row.Line}: {duration}"),
        };
    }

    /// <summary>The player takes only the car over, so its strength belongs to the car itself.</summary>
    private void TuneLentCar(EventRaceData race, TSVData.Row row)
    {
        var (rating, car) = (race.player.rating, race.player.carParams!);
        // The upgrades go on first, because the engine multiplier is then sought for the car that
        // carries them.
        car.SetUpgrades(opponents.GetUpgradesUnderRating(car.id, rating, desiredEngine: null));
        // A target time of 15000 asks for 14000 here. The multiplier comes back through the
        // callback, not as a return value.
        opponents.GetEngineMult(car, rating, race.targetTime - PlayerAdvantage, row, mult => car.baseEngineMultPercent = mult);
    }

    /// <summary>
    /// The group key must be a number, as it becomes raceSetId. Steps count from 0 and start again
    /// in each group.
    /// </summary>
    private EventRaceGroup GetRaceGroup(IGrouping<string, TSVData.Row> rows, string eventId) => new()
    {
        id = eventId,
        raceSetId = DataLoaderUtils.ToInt(rows.Key),
        races = [.. rows.Select((row, step) => GetRace(row, step, eventId, rows.Key))],
    };

    private EventRaceData GetRace(TSVData.Row row, int step, string eventId, string tier)
    {
        var kind = GameEventKind.Of(eventId);
        var race = new EventRaceData();
        // This has to come before the tuning, which needs race.targetTime; nothing else in this
        // method sets it.
        RaceImporter.SetStandardRaceVals(race, row);
        race.step = step;
        race.mapTierOverride = row.Int("map_tier");
        race.reqCarId = row.OptionalText("req_car_id");
        // For the two part requirements -1 stands for an absent or malformed cell, while an absent
        // wheelspin modifier becomes 100.
        race.reqPartsLevel = row.OptionalInt("parts_level_required", absent: -1, malformed: -1);
        race.reqSubPartRarity = row.OptionalInt("subparts_rarity_required", absent: -1, malformed: -1);
        race.wheelspinModifier = row.OptionalInt("wheelspin_modifier", absent: 100);
        race.weatherType = (WeatherTypes)row.GetInt("weather_type");
        race.perfectShiftsNeeded = kind.GetPerfectShiftsNeeded(row.GetInt("car_tier"));
        race.eventReward = GetReward(row, eventId);
        // Only these kinds limit a race to the tier of its group; for the others allowedTiers
        // stays as the standard values left it.
        if (kind.IsForOneTier)
        {
            race.allowedTiers = tier;
        }

        race.opponent = new Opponent { rating = row.Int("opponent_overall"), carParams = opponents.GetCarParamsFromRow(row) };
        opponents.Tune(race.opponent, race.targetTime, null, row);
        // TuneLentCar takes the rating and the car from race.player, so the player must be set
        // first. Other kinds leave the player untouched.
        if (kind.LendsCars)
        {
            race.player = new Opponent { rating = row.Int("player_overall"), carParams = opponents.GetPlayerCarParamsFromRow(row) };
            TuneLentCar(race, row);
        }
        return race;
    }
}
