using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>What the importers share: where sheets come from, the database they fill and the offer gate.</summary>
internal sealed class ImportContext(Func<string, TSVData> readSheet, OpponentCalibration calibration)
{
    private const string Tag = "[GameData] ";

    /// <summary>Raised with everything in the sheets that an importer could make nothing of.</summary>
    public static event Action<string>? Complained;

    public GameData Data { get; } = new();

    public PopupIAP PopupIAP { get; } = new();

    public OpponentCalibration Calibration => calibration;

    /// <summary>The sheet that was asked for last, for reports about what went wrong in it.</summary>
    public string CurrentSheet { get; private set; } = "";

    /// <summary>The first car with the id, or none.</summary>
    public CarData? FindCar(string id) => Array.Find(Data.cars, car => car.id == id);

    /// <summary>The tier of a row; a tier that no row has named yet is made.</summary>
    public RaceTier GetTier(TSVData.Row row) =>
        row.Int("tier") is > 0 and var tier
            ? GetOrCreateTier(tier - 1)
            : throw new FormatException($"tier must be 1 or more in line {row.Line}: {row["tier"]}");

    public RaceTier GetOrCreateTier(int index)
    {
        if (Data.raceTiers.ElementAtOrDefault(index) == null)
        {
            DataLoaderUtils.AddArrayElement(ref Data.raceTiers, new RaceTier { tier = index + 1 }, index);
        }
        return Data.raceTiers[index];
    }

    public static void Note(string text) => Log.Info(Tag + text);

    public static void Warn(string text)
    {
        Log.Warning(Tag + text);
        Complained?.Invoke(text);
    }

    public static void Fail(string text)
    {
        Log.Error(Tag + text);
        Complained?.Invoke(text);
    }

    public TSVData GetTSVData(string tsvName)
    {
        CurrentSheet = tsvName;
        return readSheet(tsvName);
    }
}
