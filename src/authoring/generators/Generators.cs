using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Generators;

/// <summary>Writes the large content sheets from their hand-written inputs.</summary>
public static class Generators
{
    private const int NoticeableMillis = 30;

    /// <summary>Rewrites every generated sheet below a content folder.</summary>
    public static void Run(string contentFolder)
    {
        var (inputs, catalogue, changes) = ReadInputs(contentFolder);
        var cars = CarSheets.Make(inputs, catalogue);
        var races = MakeRaces(inputs, catalogue);
        var sheets = Path.Combine(contentFolder, "sheets");
        var overwritten = new SheetChanges(sheets);

        Save(cars);

        // Read back as the game knows them: rivals and recorded races are driven in its simulation.
        var import = new ImportContext(
            name => TSVData.GetDataFromTSVText(ContentText.ReadTable(Path.Combine(sheets, name + ".tsv"))),
            new OpponentCalibration());
        new CarImporter(import).LoadAllCars();
        Save(new ReplaySheets(inputs, catalogue, import.Data).Make());

        Save(races);
        new RaceImporter(import).LoadAllRaces();
        new LiveEventImporter(import).LoadEventRaces();
        Settle(races, import.Calibration.Results);
        Save(races);
        overwritten.Write(Console.Out);

        void Save(IEnumerable<Sheet> made)
        {
            foreach (var sheet in made)
            {
                changes.Apply(sheet);
                sheet.Save(sheets);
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
    /// Gives a race the time that its rival can drive, where the engine's whole percents leave out the wanted one.
    /// </summary>
    private static void Settle(Sheet[] races, IEnumerable<CalibrationResult> results)
    {
        foreach (var result in results.Where(result => Math.Abs(result.Time - result.TargetTime) > NoticeableMillis))
        {
            // Some races also tune the player's car, to another time.
            if (races.FirstOrDefault(sheet => sheet.Name == result.Sheet) is { } sheet
                && sheet.Cell(result.Line, "target_time") == Pace.Seconds(result.TargetTime))
            {
                sheet.Cell(result.Line, "target_time") = Pace.Seconds(result.Time);
            }
        }
    }
}
