/*
 * Builds the engine profiles of the cars from one sheet, then sets their revolutions and shift
 * speeds from another. The cars must already be in the database, since GroupByCar looks them up
 * and skips unknown ids with a warning. LoadCarEngines has to run before LoadCarGears, which makes
 * no gears and only changes those it finds.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the gear tables of the cars.</summary>
internal sealed class EngineImporter(ImportContext context)
{
    private const int GearColumns = 7;
    private const int SecondProfileLevel = 4;

    public void Load()
    {
        LoadCarEngines(context.GetTSVData("engine"));
        LoadCarGears(context.GetTSVData("gears"));
    }

    public void LoadCarEngines(TSVData table)
    {
        foreach (var (car, rows) in GroupByCar(table))
        {
            foreach (var row in rows.Where(row => row["id"].Length > 0))
            {
                // Level 1 gives upgradeLevel 0 at index 0; any other level gives upgradeLevel 4,
                // so level 2 stands at index 1.
                var profile = new EngineProfile
                {
                    upgradeLevel = row["engine_level"] == "1" ? 0 : SecondProfileLevel,
                    gearData = GetGears(row),
                };
                DataLoaderUtils.AddArrayElement(ref car.engineProfiles, profile, row.Int("engine_level") - 1);
            }
        }
        Log.Info(" = Loaded engines");
    }

    public void LoadCarGears(TSVData table)
    {
        foreach (var (car, rows) in GroupByCar(table.Where(row => row["car_id"].Length > 0)))
        {
            foreach (var row in rows)
            {
                // Index 0 and index 1 both belong to the first speed column, because GetGears
                // stores that gear twice; index 2 is the second column.
                var index = row.Int("gear_index");
                // A row holds for all profiles of the car. Each profile is checked by itself, so
                // one with too few gears brings a warning while the others are still set.
                foreach (var gears in car.engineProfiles.Select(profile => profile.gearData))
                {
                    if (index < gears.Length)
                    {
                        SetRevolutions(gears[index], row);
                    }
                    else
                    {
                        ImportContext.Warn($"Not enough gears in car: {car.id} (index: {index} vs count: {gears.Length})");
                    }
                }
            }
        }
        Log.Info(" = Loaded gears");
    }

    private static EngineProfile.GearData[] GetGears(TSVData.Row row)
    {
        var gears = new List<EngineProfile.GearData>();
        for (var column = 1; column <= GearColumns; column++)
        {
            var cell = row[$"gear_{column}_max_speed"];
            if (cell.Length == 0)
            {
                continue;
            }
            // A plus adds 5 before the scaling below: "120+" becomes 125 and is stored as 12500.
            var speed = DataLoaderUtils.ToInt(cell.Replace("+", "")) + (cell.Contains('+') ? 5 : 0);

            // The list holds the first gear twice, so the entry two columns back is the gear before the last one.
            var minSpeed = gears.Count == 0 ? 0 : gears[column - 2].maxSpeed / 2;
            // With speeds 60, 100, 140 and 180 the minimum speeds are 0, 3000, 3000 and 5000. The
            // index used for them relies on the filled columns starting at 1 and having no gap.
            var gear = new EngineProfile.GearData(column - 1, minSpeed, speed * 100) { minRPM = 1000, maxRPM = 8000 };
            // These parts hold until LoadCarGears finds a row for the gear.
            SetShiftSpeeds(gear, 0.3f, 0.749f, 0.75f, 0.82f);
            gears.Add(gear);
            if (column == 1)
            {
                // The copy is an object of its own, so the rows for index 0 and index 1 can set
                // different revolutions.
                gears.Add(new EngineProfile.GearData(gear));
            }
        }
        return [.. gears];
    }

    private static void SetRevolutions(EngineProfile.GearData gear, TSVData.Row row)
    {
        gear.minRPM = row.Int("min_rpm");
        gear.maxRPM = row.Int("max_rpm");
        float max = gear.maxRPM;
        var perfect = row.Int("perfect_rpm");
        // Dividing by a float keeps the fractions. With a maximum of 8000 and a perfect value of
        // 6000, perfect is 0.75 and good lies one revolution below it, at 0.749875.
        SetShiftSpeeds(gear, row.Int("early_rpm") / max, (perfect - 1) / max, perfect / max, row.Int("over_rpm") / max);
    }

    /// <summary>Sets the speeds at which a shift counts as early, good, perfect or late, as parts of the gear's span.</summary>
    private static void SetShiftSpeeds(EngineProfile.GearData gear, float early, float good, float perfect, float over)
    {
        gear.earlySpeed = SpeedAt(early);
        gear.goodSpeed = SpeedAt(good);
        gear.perfectSpeed = SpeedAt(perfect);
        gear.overSpeed = SpeedAt(over);

        // A gear from 3000 to 10000 with part 0.75 gives 8250. The clamp keeps a part above 1 at
        // the gear's maximum speed.
        int SpeedAt(float part) =>
            (int)MathF.Round(gear.minSpeed + (gear.maxSpeed - gear.minSpeed) * Math.Clamp(part, 0, 1), MidpointRounding.ToEven);
    }

    private IEnumerable<(CarData Car, IEnumerable<TSVData.Row> Rows)> GroupByCar(IEnumerable<TSVData.Row> rows)
    {
        foreach (var group in rows.GroupBy(row => row["car_id"]))
        {
            if (context.FindCar(group.Key) is { } car)
            {
                yield return (car, group);
            }
            else
            {
                ImportContext.Warn($"No car: {group.Key}");
            }
        }
    }
}
