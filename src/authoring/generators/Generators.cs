using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Generators;

/// <summary>Writes the large content sheets from their hand-written inputs.</summary>
public static class Generators
{
    private const int NoticeableMillis = 30;
    private const int TimesTried = 11;

    /// <summary>Rewrites every generated sheet below a content folder, or none when something is wrong.</summary>
    public static void Run(string contentFolder)
    {
        var (inputs, catalogue, changes) = ReadInputs(contentFolder);
        var folder = Path.Combine(contentFolder, "sheets");
        var byHand = new TSVManager(folder);
        byHand.Load();
        var made = new Dictionary<string, Sheet>();

        // Read as the game knows them: rivals and recorded races are driven in its simulation.
        var import = new ImportContext(
            name => made.TryGetValue(name, out var sheet) ? TSVData.GetDataFromTSVText(sheet.Text) : byHand.RequireTSV(name),
            new OpponentCalibration());
        try
        {
            Add(CarSheets.Make(inputs, catalogue));
            new CarImporter(import).LoadAllCars();
            Add(new ReplaySheets(inputs, catalogue, import.Data).Make());
            Add(MakeRaces(inputs, catalogue));
            new RaceImporter(import).LoadAllRaces();
            new LiveEventImporter(import).LoadEventRaces();
        }
        catch (Exception error) when (error is FormatException or KeyNotFoundException)
        {
            throw new ContentException(new ContentProblem(import.CurrentSheet, 0, "", error.Message));
        }

        var overwritten = new SheetChanges(folder);
        foreach (var sheet in made.Values)
        {
            Settle(sheet, [.. import.Calibration.Results.Where(result => result.Sheet == sheet.Name)]);
            changes.Apply(sheet);
            sheet.Save(folder);
        }
        overwritten.Write(Console.Out);

        void Add(IEnumerable<Sheet> sheets)
        {
            foreach (var sheet in sheets)
            {
                changes.Apply(sheet);
                made.Add(sheet.Name, sheet);
            }
        }
    }

    /// <summary>Finds what was changed by hand that leads nowhere, and sheets that are other than their inputs say.</summary>
    internal static IEnumerable<ContentProblem> Check(string contentFolder)
    {
        var (inputs, catalogue, changes) = ReadInputs(contentFolder);
        Sheet[] made = [.. CarSheets.Make(inputs, catalogue), .. MakeRaces(inputs, catalogue)];
        ContentProblem[] strays = [.. changes.FindStrays([.. made.Select(sheet => sheet.Name), .. ReplaySheets.Names])];
        Array.ForEach(made, changes.Apply);
        return strays.Concat(SheetChanges.FindDifferences(made, Path.Combine(contentFolder, "sheets")));
    }

    /// <summary>Lets the other players of the versus races drive.</summary>
    internal static IEnumerable<SimCarReplay> RecordRivals(string contentFolder, GameData data)
    {
        var inputs = new Inputs(Path.Combine(contentFolder, "inputs"));
        return new ReplaySheets(inputs, new Catalogue(inputs), data).RecordRivals();
    }

    private static (Inputs Inputs, Catalogue Catalogue, HandChanges Changes) ReadInputs(string contentFolder)
    {
        var inputs = new Inputs(Path.Combine(contentFolder, "inputs"));
        return (inputs, new Catalogue(inputs), new HandChanges(inputs));
    }

    private static Sheet[] MakeRaces(Inputs inputs, Catalogue catalogue) =>
        [.. new CareerSheets(inputs, catalogue).Make(), .. new EventSheets(inputs, catalogue).Make()];

    /// <summary>Prints how the tiers of an imported database are balanced.</summary>
    internal static void PrintBalance(GameData data) => BalanceReport.Write(data, Console.Out);

    /// <summary>
    /// Gives a race the time that its rivals come nearest to, where the whole percents of their engines leave out the wanted one.
    /// </summary>
    private static void Settle(Sheet sheet, CalibrationResult[] results)
    {
        var isStreet = sheet.Name == CareerSheets.StreetSheet;
        string[] columns = isStreet ? CareerSheets.StreetTimes : ["target_time"];

        // Some races also tune the player's car, to another time.
        var races = results.Where(result => sheet.Cell(result.Line, columns[0]) == Pace.Seconds(result.TargetTime))
            .GroupBy(result => isStreet ? $"{sheet.Cell(result.Line, "tier")} {sheet.Cell(result.Line, "rank")}" : $"{result.Line}");
        foreach (var race in races.Where(race => race.Any(result => Math.Abs(result.Time - result.TargetTime) > NoticeableMillis)))
        {
            var (fastest, slowest) = (race.Min(result => result.Time), race.Max(result => result.Time));
            var time = Enumerable.Range(0, TimesTried).Select(part => fastest + ((slowest - fastest) * part / (TimesTried - 1))).Distinct()
                .MinBy(time => race.Max(result => result.GetGap(time)));
            foreach (var (result, column) in race.SelectMany(result => columns.Select(column => (result, column))))
            {
                sheet.Cell(result.Line, column) = Pace.Seconds(time);
            }
        }
    }
}
