using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring;

/// <summary>The commands of the authoring tool.</summary>
internal static class AuthoringCommands
{
    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60d);

    private const string Usage = """
        usage: authoring <command> [content folder]
          generate                  writes the large sheets from their inputs
          import                    reads all sheets and tells what was loaded
          balance                   shows times and prices, and the races that different hands need
          check                     lists every problem in the sheets and in what operators publish
          publish <folder>          brings all of it to the games that read this folder, the "published" beside the program
          values                    writes the list of remote values into the operators' page
          build <output folder>     packs the content that ships with the program
          download                  fetches all registered sheets anew; the spreadsheet service and the account are
                                    set in VORTA_SHEETS_SERVICE, _TOKEN_SERVICE, _ACCOUNT, _SCOPE, _AUDIENCE,
                                    _KEY_FILE and _KEY_PASSWORD
        """;

    public static int Run(string[] args)
    {
        Log.SetSink(Print);
        switch (args)
        {
            case ["generate", .. var rest]:
                Generators.Generators.Run(ContentFolder(rest));
                return 0;
            case ["import", .. var rest]:
                return Import(ContentFolder(rest)).Failures.Count == 0 ? 0 : 1;
            case ["balance", .. var rest]:
                Generators.Generators.PrintBalance(Import(ContentFolder(rest)).Data);
                return 0;
            case ["check", .. var rest]:
                return Report(ContentCheck.Run(ContentFolder(rest), Import(ContentFolder(rest))));
            case ["build", var output, .. var rest]:
                return Write(ContentFolder(rest), content => content.Build(output));
            case ["publish", var folder, .. var rest]:
                return Write(ContentFolder(rest), content =>
                    Console.WriteLine($"Published. Games take {content.Publish(PublishedFolder(rest), folder)} at their next start."));
            case ["values", .. var rest]:
                RemoteValueList.Write(ContentFolder(rest));
                return 0;
            case ["download", .. var rest]:
                return Download(ContentFolder(rest));
            default:
                Console.Error.WriteLine(Usage);
                return 2;
        }
    }

    /// <summary>Shows what went wrong and which sheets are done; how each opponent was found would only hide it.</summary>
    private static void Print(LogLine line)
    {
        if (line.Level != LogLevel.Information)
        {
            Console.Error.WriteLine($"{line.Level}: {line.Text}");
        }
        else if (line.Text.Split("] ", 2)[^1] is var text && text.TrimStart().StartsWith('='))
        {
            Console.WriteLine(text);
        }
    }

    private static string ContentFolder(string[] rest) => rest.ElementAtOrDefault(0) ?? "content";

    private static string PublishedFolder(string[] rest) => Path.Combine(ContentFolder(rest), "published");

    private static ContentImport Import(string contentFolder)
    {
        var sheets = new TSVManager(Path.Combine(contentFolder, "sheets"));
        sheets.Load();
        var import = new ContentImport(
            name => sheets.LoadTSV(name) ?? throw new FileNotFoundException($"There is no sheet {name}"),
            new OpponentCalibration());
        import.Run();
        return import;
    }

    private static int Report(List<ContentProblem> problems)
    {
        problems.ForEach(problem => Console.Error.WriteLine(problem));
        Console.WriteLine(problems.Count == 0 ? "The content is in order." : $"{problems.Count} to mend");
        return problems.Count == 0 ? 0 : 1;
    }

    /// <summary>Writes the content, which is refused while anything is wrong in it.</summary>
    private static int Write(string contentFolder, Action<ContentOutput> write)
    {
        var import = Import(contentFolder);
        var result = Report(ContentCheck.Run(contentFolder, import));
        if (result == 0)
        {
            write(new ContentOutput(import, Generators.Generators.RecordRivals(contentFolder, import.Data)));
        }
        return result;
    }

    /// <summary>Fetches all sheets; the engine runs without a window as long as that takes.</summary>
    private static int Download(string contentFolder)
    {
        GameEngine.Start(new EngineOptions { Folders = DataFolders.ForUser("VortaRunAuthoring") });
        var loader = new GameDataLoader(Path.Combine(contentFolder, "sheets"));
        loader.DownloadAllFiles();
        var downloader = loader.autoDownloader;
        var shown = 0;
        while (downloader.HasFilesToDownload)
        {
            // A sheet that fails stops the queue, and the next one may be fine.
            downloader.Resume();
            Thread.Sleep(FrameTime);
            GameEngine.Frame((float)FrameTime.TotalSeconds);
            downloader.Update((float)FrameTime.TotalSeconds);
            for (; shown < downloader.FinishedFiles.Count; shown++)
            {
                Console.WriteLine(downloader.FinishedFiles[shown]);
            }
        }
        GameEngine.Quit();
        return downloader.FinishedFiles.All(file => file.IsSuccess) ? 0 : 1;
    }
}
