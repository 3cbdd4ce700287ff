using VortaRun.Authoring.Import;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess;

// The log has one receiver.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VortaRun.Authoring.Tests;

/// <summary>Sheets written in the test, with "|" between cells, and the log of what their import said.</summary>
public abstract class SheetFixture : IDisposable
{
    private protected SheetFixture()
    {
        Context = new ImportContext(name => throw new FileNotFoundException(name), new OpponentCalibration());
        Log.SetSink(LogLines.Add);
    }

    private protected ImportContext Context { get; }

    protected List<LogLine> LogLines { get; } = [];

    protected IEnumerable<string> Problems => LogLines.Where(line => line.Level != LogLevel.Information).Select(line => line.Text);

    public void Dispose()
    {
        Log.SetSink(null);
        GC.SuppressFinalize(this);
    }

    /// <summary>Makes a sheet out of its column names and its rows.</summary>
    protected static TSVData Sheet(string columns, params string[] rows)
    {
        var width = columns.Count(letter => letter == '|');
        return TSVData.GetDataFromTSVText(string.Join('\n', rows.Prepend(columns).Prepend(new string('|', width))).Replace('|', '\t'));
    }
}
