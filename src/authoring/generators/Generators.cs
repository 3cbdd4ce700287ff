using VortaRun.Authoring.Import;
using VortaRun.Game.Content;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Generators;

/// <summary>Writes the large content sheets from their hand-written inputs.</summary>
public static class Generators
{
    /// <summary>Rewrites every generated sheet below a content folder.</summary>
    public static void Run(string contentFolder)
    {
        var inputs = new Inputs(Path.Combine(contentFolder, "inputs"));
        var catalogue = new Catalogue(inputs);
        var sheets = Path.Combine(contentFolder, "sheets");

        Save([.. CarSheets.Make(inputs, catalogue), .. new CareerSheets(inputs, catalogue).Make(), .. new EventSheets(inputs, catalogue).Make()]);
        Save(new ReplaySheets(inputs, catalogue, ImportCars(sheets)).Make());

        void Save(IEnumerable<Sheet> made)
        {
            foreach (var sheet in made)
            {
                sheet.Save(sheets);
            }
        }
    }

    /// <summary>Prints how the tiers of an imported database are balanced.</summary>
    internal static void PrintBalance(GameData data) => BalanceReport.Write(data, Console.Out);

    /// <summary>Reads the cars back as the game knows them, since recorded races need its simulation.</summary>
    private static GameData ImportCars(string sheets)
    {
        var context = new ImportContext(
            name => TSVData.GetDataFromTSVFile(Path.Combine(sheets, name + ".tsv")),
            new OpponentCalibration(new CalibrationCache()));
        new CarImporter(context).LoadAllCars();
        return context.Data;
    }
}
