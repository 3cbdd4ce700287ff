/*
 * Builds one tab-separated line whose cell order is set by the list in Write. Input times are
 * worked out first, since replays do not store them, and this changes frameTime in the replay's
 * own inputs. Inputs before the first shift share one comma-separated cell, while shifts get a
 * cell each.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Writes a replay as a row for the sheet of content opponents; times are milliseconds since the revving began.</summary>
internal static class ReplayRow
{
    private const int ShiftColumns = 7;

    public static string Write(SimCarReplay replay)
    {
        replay.RefreshInputTimes(GameUtils.SimRaceTimestep);
        var inputs = replay.inputs ?? [];
        var car = replay.carDescriptor ?? new CarDescriptor();
        return string.Join(
            '\t',
            [
                string.Join(',', GetThrottleTimes(inputs)),
                .. GetShiftTimes(replay, inputs),
                Array.Find(inputs, input => input.nitro) is { } nitro ? Millis(nitro) : "",
                car.id,
                car.upgrades.ToShortString(),
                Text(replay.rating),
                Text(car.colorId),
                car.decalId,
                Text(car.decalColorId),
                car.partGroupId,
                replay.raceDistance == RaceDistance.Quarter ? "0.25" : "0.5",
                replay.playerName,
                Text(replay.time),
            ]);
    }

    private static IEnumerable<string> GetThrottleTimes(CarInputFrame[] inputs)
    {
        // The first shift ends this list and fills the first shift column instead. With no shift
        // at all FindIndex gives -1, and Take then yields nothing.
        var launch = Array.FindIndex(inputs, input => input.shift);
        return inputs.Take(launch).Select(Millis);
    }

    private static IEnumerable<string> GetShiftTimes(SimCarReplay replay, CarInputFrame[] inputs)
    {
        var times = inputs.Where(input => input.shift).Select(Millis).ToList();
        if (times.Count > ShiftColumns)
        {
            Log.Error($"[SimCarReplay] Detected more shifts than {ShiftColumns}!\n{replay.ToJson()}");
        }

        // Keeps the later columns in place: three shifts plus seven blanks, cut to seven, leave
        // three times and four empty cells. Of nine shifts the last two are dropped.
        return times.Concat(Enumerable.Repeat("", ShiftColumns)).Take(ShiftColumns);
    }

    private static string Millis(CarInputFrame input) => (input.frameTime * 1000).ToString();

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
