using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Builds the content database and the live events' packages from the sheets.</summary>
internal sealed class ContentImport(Func<string, TSVData> readSheet, OpponentCalibration calibration)
{
    private readonly ImportContext context = new(readSheet, calibration);

    public GameData Data => context.Data;

    public PopupIAP PopupIAP => context.PopupIAP;

    public IReadOnlyList<CalibrationResult> Calibrations => calibration.Results;

    public List<GameEventHolder> Events { get; private set; } = [];

    /// <summary>What ended a group of sheets before its end.</summary>
    public List<ImportFailure> Failures { get; } = [];

    /// <summary>What was left out of the content because its importer could make nothing of it.</summary>
    public List<ImportFailure> Complaints { get; } = [];

    public void Run()
    {
        ImportContext.Complained += NoteComplaint;
        try
        {
            RunGroups();
        }
        finally
        {
            ImportContext.Complained -= NoteComplaint;
        }
    }

    private void NoteComplaint(string text) => Complaints.Add(new ImportFailure(context.CurrentSheet, text));

    /// <summary>Races are only read when there are cars to simulate.</summary>
    private void RunGroups()
    {
        var hasCars = Run(new CarImporter(context).LoadAllCars);
        if (hasCars)
        {
            Run(new RaceImporter(context).LoadAllRaces);
        }
        Run(new ShopImporter(context).LoadAllShopData);
        Run(new ProgressionImporter(context).LoadAllOthers);
        Run(new VersusImporter(context).LoadAllVersusData);
        Run(() => new ProgressionImporter(context).LoadCredits(context.GetTSVData("credits")));
        if (hasCars)
        {
            Run(() => Events = new LiveEventImporter(context).LoadEventRaces());
        }
    }

    /// <summary>Runs one group; a failure ends only this group, so that one run tells of the failures in all.</summary>
    private bool Run(Action group)
    {
        try
        {
            group();
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"The import of its group stopped in {context.CurrentSheet}: {failure.Message}");
            Failures.Add(new ImportFailure(context.CurrentSheet, failure.Message));
            calibration.Drop();
            return false;
        }
    }
}

/// <summary>The sheet in which the import met something wrong, and what.</summary>
internal sealed record ImportFailure(string Sheet, string Reason);
