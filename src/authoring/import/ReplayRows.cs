/*
 * Rebuilds a recorded drive from one sheet row: the car, the result and the inputs of the driver.
 * The throttle, gear and nitro columns each become input frames, and FrameAt turns their times
 * from milliseconds into simulation steps. GetReplayFromRow joins these frames and has the replay
 * check itself before returning it.
 */
using Data.Utils;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Turns a row of times into a recorded race.</summary>
internal static class ReplayRows
{
    private const int GearColumns = 7;

    public static SimCarReplay GetReplayFromRow(TSVData.Row row)
    {
        // The inputs are grouped by kind, first throttle, then shifts, then nitro, and are not
        // sorted by frame. Throttle times such as "0,900" give a press at 0 and a release at 900
        // milliseconds.
        var replay = new SimCarReplay
        {
            carDescriptor = new CarDescriptor
            {
                id = row["car_id"],
                upgrades = GetUpgradeFromShortString(row["upgrades"], row),
                colorId = row.Int("color_id"),
                decalId = row["decal_id"],
                decalColorId = row.Int("decal_color_id"),
                partGroupId = row["part_group_id"],
            },
            time = row.Int("total_time"),
            rating = row.Int("rating"),
            playerName = row["name"],
            raceDistance = RaceImporter.ParseRaceDistance(row["distance"]),
            inputs = [.. GetThrottleFrames(row["throttle_times"]), .. GetShiftFrames(row), .. GetNitroFrames(row["nitro_time"])],
        };
        replay.EnsureValid();
        return replay;
    }

    /// <summary>Seven digits, one for each kind of upgrade.</summary>
    public static UpgradeVals GetUpgradeFromShortString(string text, TSVData.Row row) =>
        text.Length >= 7
            ? new UpgradeVals(DataLoaderUtils.ToIntArray(text))
            : throw new FormatException($"upgrades needs seven digits in line {row.Line}: {text}");

    /// <summary>The times alternate between pressing and releasing.</summary>
    private static IEnumerable<CarInputFrame> GetThrottleFrames(string times) =>
        times.Length == 0
            ? []
            : times.Split(',').Select((time, i) => new CarInputFrame { frame = FrameAt(time), throttle = i % 2 == 0 });

    /// <summary>
    /// Reads gear1_time to gear7_time and skips empty cells, so a drive that uses fewer gears gives
    /// fewer frames. A frame only says that a shift happens, not which gear it came from.
    /// </summary>
    private static IEnumerable<CarInputFrame> GetShiftFrames(TSVData.Row row) =>
        Enumerable.Range(1, GearColumns)
            .Select(gear => row[$"gear{gear}_time"])
            .Where(time => time.Length > 0)
            .Select(time => new CarInputFrame { frame = FrameAt(time), shift = true });

    /// <summary>
    /// The cell holds a single time, so a drive has at most one nitro frame, and none when the cell
    /// is empty.
    /// </summary>
    private static IEnumerable<CarInputFrame> GetNitroFrames(string time) =>
        time.Length == 0 ? [] : [new CarInputFrame { frame = FrameAt(time), nitro = true }];

    /// <summary>The simulation step in which a time in milliseconds falls.</summary>
    private static int FrameAt(string millis) =>
        (DataLoaderUtils.ToFInt(millis) / 1000 / GameUtils.SimRaceTimestep).ToInt();
}
