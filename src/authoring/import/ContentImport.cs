using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.LiveOps;
using VortaRun.Game.Store;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Builds the content database and the live events' packages from the sheets.</summary>
internal sealed class ContentImport(Func<string, TSVData> readSheet, OpponentCalibration calibration)
{
    private readonly ImportContext context = new(readSheet, calibration);

    public GameData Data => context.Data;

    public PopupIAP PopupIAP => context.PopupIAP;

    public List<GameEventHolder> Events { get; private set; } = [];

    /// <summary>What ended a group of sheets before its end.</summary>
    public List<ImportFailure> Failures { get; } = [];

    /// <summary>Runs all groups; cars come first because the races look them up and simulate them.</summary>
    public void Run()
    {
        Run(new CarImporter(context).LoadAllCars);
        Run(new RaceImporter(context).LoadAllRaces);
        Run(new ShopImporter(context).LoadAllShopData);
        Run(new ProgressionImporter(context).LoadAllOthers);
        Run(new VersusImporter(context).LoadAllVersusData);
        Run(() => new ProgressionImporter(context).LoadCredits(context.GetTSVData("credits")));
        Run(() => Events = new LiveEventImporter(context).LoadEventRaces());
    }

    /// <summary>A failure ends its group only, so that one run tells of the failures in all groups.</summary>
    private void Run(Action group)
    {
        try
        {
            group();
        }
        catch (Exception failure)
        {
            Log.Error($"The import of its group stopped in {context.CurrentSheet}: {failure.Message}");
            Failures.Add(new ImportFailure(context.CurrentSheet, failure.Message));
            context.Calibration.Drop();
        }
    }
}

/// <summary>The sheet in which a group of the import stopped, and why.</summary>
internal sealed record ImportFailure(string Sheet, string Reason);
