using System.Globalization;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>The sheets of recorded races that stand in for other players in the versus mode.</summary>
/// <remarks>Every row is driven in the simulation, so the race it describes ends in the time it names.</remarks>
internal sealed class ReplaySheets(Inputs inputs, Catalogue catalogue, GameData data)
{
    private const string Rivals = "ai_opponents";
    private const string MockRivals = "v_mock_opponents";

    public static readonly string[] Names = [Rivals, MockRivals];

    private const int DriversPerBand = 12;
    private const int MockDrivers = 12;
    private const int RivalCount = 200;

    private static readonly string[] ReplayColumns =
    [
        "throttle_times", .. Enumerable.Range(1, 7).Select(gear => $"gear{gear}_time"), "nitro_time", "car_id", "upgrades", "rating",
        "color_id", "decal_id", "decal_color_id", "part_group_id", "distance", "name", "total_time",
    ];

    private readonly CarInput[] cars = [.. catalogue.Cars.Where(car => car.IsUpgradable)];
    private readonly string[] names = [.. inputs.Read("versus_names").Select(row => row["name"])];

    public IEnumerable<Sheet> Make() => [Opponents(), MockOpponents()];

    /// <summary>The latest races of the players whom the backend knows, from the slowest car to the fastest.</summary>
    public IEnumerable<SimCarReplay> RecordRivals()
    {
        var slowest = cars.Min(car => car.Rating);
        var fastest = cars.Max(GetBestRating);
        for (var rival = 0; rival < RivalCount; rival++)
        {
            var replay = Record(slowest + ((fastest - slowest) * rival / (RivalCount - 1)), rival * 7, GetBestRating);
            replay.version = 1;
            replay.playerName += rival < names.Length ? "" : $"{rival}";
            yield return replay;
        }
    }

    private Sheet Opponents()
    {
        var sheet = new Sheet(Rivals, ["overall_stat", .. ReplayColumns]);
        var bands = inputs.Read("versus_bands");
        var slowest = cars.Min(car => car.Rating);
        var fastest = cars.Max(catalogue.MaxRating);
        for (var band = 0; band < bands.Count; band++)
        {
            var low = Math.Max(bands[band].Int("low"), slowest);
            var high = Math.Min(bands[band].Int("high"), fastest);
            for (var driver = 0; driver < DriversPerBand; driver++)
            {
                var rating = low + ((high - low) * (driver + 6) / (DriversPerBand + 6));
                var replay = Record(rating, (band * DriversPerBand) + driver, catalogue.MaxRating);
                sheet.Add([$"{bands[band]["low"]};{bands[band]["high"]}", .. Cells(replay)]);
            }
        }

        return sheet;
    }

    private Sheet MockOpponents()
    {
        var sheet = new Sheet(MockRivals, ReplayColumns);
        for (var driver = 0; driver < MockDrivers; driver++)
        {
            sheet.Add([.. Cells(Record(180 + (driver * 80), driver * 11, catalogue.MaxRating))]);
        }

        return sheet;
    }

    /// <summary>The replay as cells; whole milliseconds, rounded up, still fall into the same step of the simulation.</summary>
    private static IEnumerable<string> Cells(SimCarReplay replay)
    {
        var cells = replay.ToTSV().Split('\t');
        var times = Array.IndexOf(ReplayColumns, "car_id");
        return cells.Select((cell, index) => index < times ? string.Join(',', cell.Split(',').Select(RoundUp)) : cell);
    }

    private static string RoundUp(string millis) =>
        millis.Length == 0 ? "" : $"{Math.Ceiling(double.Parse(millis, CultureInfo.InvariantCulture)):0}";

    /// <summary>Lets a driver race a car that is tuned to a rating.</summary>
    /// <param name="getHighest">How far a car can be tuned: sheets have no place for parts.</param>
    private SimCarReplay Record(int rating, int driver, Func<CarInput, int> getHighest)
    {
        var fitting = cars.Where(car => car.Rating <= rating && getHighest(car) >= rating).ToArray();
        // Beyond what levels alone reach, people drive cars that are all but complete.
        var input = fitting.Length == 0 ? cars.Where(car => car.Rating <= rating).MaxBy(getHighest) ?? cars.MinBy(car => car.Rating)!
            : rating > cars.Max(catalogue.MaxRating) ? fitting.MinBy(getHighest)!
            : fitting[driver * 5 % fitting.Length];
        var car = new CarParams
        {
            id = $"{input.Id}",
            colorId = input.Paints[driver % input.Paints.Length],
            decalId = $"{input.Decals[driver % input.Decals.Length]}",
            decalColorId = driver % 7,
            partGroupId = "",
        };
        car.SetCarData(GetData(input));
        car.SetUpgrades(TuneTo(car, rating));
        if (rating > catalogue.MaxRating(input) && getHighest(input) >= rating)
        {
            car.subPartGroup = FitParts(car.carData!, rating);
            car.Refresh();
        }

        var run = new RecordedRun(car, driver);
        return new SimCarReplay
        {
            carDescriptor = car.GetDescriptor(),
            inputs = [.. run.Inputs],
            time = run.Time,
            rating = car.Rating,
            raceDistance = RaceDistance.Quarter,
            playerName = names[driver % names.Length],
        };
    }

    /// <summary>Raises the kinds in turn until the next level would lift the car above the rating.</summary>
    private static UpgradeVals TuneTo(CarParams car, int rating)
    {
        var levels = new UpgradeVals();
        for (var level = 1; level <= 5; level++)
        {
            foreach (var kind in CarData.possibleUpgradeTypes)
            {
                var raised = levels;
                raised[kind] = level;
                if (car.carData!.GetUpgradedRating(raised) > rating)
                {
                    return levels;
                }

                levels = raised;
            }
        }

        return levels;
    }

    /// <summary>Fits the rarest parts, socket after socket, until the next would lift the complete car above the rating.</summary>
    private static SubPartGroup FitParts(CarData car, int rating)
    {
        var parts = new SubPartGroup();
        foreach (var group in car.upgradeGroupsRaw)
        {
            for (var slot = 0; slot < group.sockets.Length; slot++)
            {
                parts.SetPartRarity(group.type, slot, (int)SubPartRarity.Elite);
                if (car.GetUpgradedRating(UpgradeVals.GetMaxPossible(), parts) > rating)
                {
                    parts.SetPartRarity(group.type, slot, (int)SubPartRarity.None);
                    return parts;
                }
            }
        }

        return parts;
    }

    private int GetBestRating(CarInput car)
    {
        var entry = GetData(car);
        return entry.GetUpgradedRating(UpgradeVals.GetMaxPossible(), FitParts(entry, int.MaxValue));
    }

    private CarData GetData(CarInput car) => Array.Find(data.cars, entry => entry.id == $"{car.Id}")!;
}
