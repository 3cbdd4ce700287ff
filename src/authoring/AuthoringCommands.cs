/*
 * Runs the content tool: the first word of the command line picks a command, and the words after
 * it name folders. Run is the way in; it wraps RunCommand and turns content and file errors into
 * messages and an exit code: 0 for done, 1 for something wrong, 2 for a command line that fits no
 * command. The commands check, build and publish share one path, in which Check gathers problems,
 * Report prints them and sets the result, and Write passes the content on only after a result of
 * 0. Download starts the engine and drives its frames itself.
 */
using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess;
using ZLT.GoogleDriveAccess.Internal;

namespace VortaRun.Authoring;

/// <summary>The commands of the authoring tool.</summary>
internal static class AuthoringCommands
{
    /// <summary>
    /// About 16.7 ms. Download both sleeps this long and passes it on as the step, so the engine's
    /// time keeps near real time.
    /// </summary>
    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60d);

    /// <summary>One slip, such as two columns that were swapped, may show in each line.</summary>
    private const int MostAlike = 10;

    /// <summary>
    /// Printed when no case of RunCommand fits, so a command that is added or changed there needs
    /// its line here too.
    /// </summary>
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

    /// <summary>
    /// Only content errors and file errors become messages here; an exception of another kind goes
    /// on to the caller.
    /// </summary>
    public static int Run(string[] args)
    {
        try
        {
            return RunCommand(args);
        }
        catch (ContentException error)
        {
            // The exception carries a single problem, which is printed and counted in the same way
            // as those that a check finds.
            return Report([error.Problem]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"error: {error.Message}");
            return 1;
        }
    }

    /// <summary>
    /// The patterns also test the number of words: "build" without an output folder fits no case
    /// and ends in the usage text with 2. Words after the content folder are ignored.
    /// </summary>
    private static int RunCommand(string[] args)
    {
        switch (args)
        {
            case ["generate", .. var rest]:
                return Generate(ContentFolder(rest));
            case ["import", .. var rest]:
                // The sink must be set before the import, which logs while it runs.
                Log.SetSink(PrintSheets);
                return Import(ContentFolder(rest)).Failures.Count == 0 ? 0 : 1;
            case ["balance", .. var rest]:
                Generators.Generators.PrintBalance(Import(ContentFolder(rest)).Data);
                return 0;
            case ["check", .. var rest]:
                // Warnings are printed here as well, but they alone still give 0.
                return Report(Check(ContentFolder(rest), out _));
            case ["build", var output, .. var rest]:
                return Write(ContentFolder(rest), content => content.Build(output), isBuild: true);
            case ["publish", var folder, .. var rest]:
                return Publish(ContentFolder(rest), folder);
            case ["values", .. var rest]:
                RemoteValueList.Write(ContentFolder(rest));
                return 0;
            case ["download", .. var rest]:
                Log.SetSink(line => Console.WriteLine(line.Text));
                return Download(ContentFolder(rest));
            default:
                Console.Error.WriteLine(Usage);
                return 2;
        }
    }

    /// <summary>Shows what went wrong and which sheets are done; how each opponent was found would only hide it.</summary>
    private static void PrintSheets(LogLine line)
    {
        // Anything but plain information goes to the error stream. Of the information, only lines
        // whose text begins with "=" are shown, after what stands before the first "] " is cut
        // off: "[Any] == cars" is printed as "== cars", while "[Any] cars" is dropped.
        if (line.Level != LogLevel.Information)
        {
            Console.Error.WriteLine($"{line.Level}: {line.Text}");
        }
        else if (line.Text.Split("] ", 2)[^1] is var text && text.TrimStart().StartsWith('='))
        {
            Console.WriteLine(text);
        }
    }

    /// <summary>
    /// Without a word for it, the folder is "content" under the current directory.
    /// </summary>
    private static string ContentFolder(string[] rest) => rest.ElementAtOrDefault(0) ?? "content";

    private static ContentImport Import(string contentFolder)
    {
        // The sheets are loaded before the import runs, since it asks for them through RequireTSV.
        // Data and Failures are to be read only from the import that is returned, after its Run.
        var sheets = new TSVManager(Path.Combine(contentFolder, "sheets"));
        sheets.Load();
        var import = new ContentImport(sheets.RequireTSV, new OpponentCalibration());
        import.Run();
        return import;
    }

    /// <summary>
    /// Checks only the inputs, because the sheets made from them are about to be written anew.
    /// Warnings are left out without a word, and a single error keeps the generators from running.
    /// </summary>
    private static int Generate(string contentFolder)
    {
        var problems = ContentCheck.RunInputs(contentFolder).FindAll(problem => !problem.IsWarning);
        if (problems.Count > 0)
        {
            return Report(problems);
        }
        Generators.Generators.Run(contentFolder);
        return 0;
    }

    /// <summary>Finds everything that is wrong. What the sheets are worked out from comes first; nothing is imported while that is wrong.</summary>
    private static List<ContentProblem> Check(string contentFolder, out ContentImport? import)
    {
        import = null;
        var problems = ContentCheck.RunInputs(contentFolder);
        // This also holds for an empty list, so the import is skipped only where there is an
        // error. It then stays null, which callers must expect.
        if (problems.TrueForAll(problem => problem.IsWarning))
        {
            import = Import(contentFolder);
            problems.AddRange(ContentCheck.Run(contentFolder, import));
        }
        return problems;
    }

    /// <summary>
    /// Problems go to the error stream, grouped by sheet and column, and the closing line goes to
    /// standard output. Only errors count for the result; a list of warnings alone gives 0.
    /// </summary>
    private static int Report(List<ContentProblem> problems)
    {
        foreach (var alike in problems.GroupBy(problem => (problem.Sheet, problem.Column)))
        {
            Console.Error.WriteLine(string.Join('\n', alike.Take(MostAlike)));
            // With 13 problems in one column, 10 are printed and then "... and 3 more there".
            if (alike.Count() > MostAlike)
            {
                Console.Error.WriteLine($"... and {alike.Count() - MostAlike} more there");
            }
        }
        var errors = problems.Count(problem => !problem.IsWarning);
        Console.WriteLine(errors == 0 ? "The content is in order." : $"{errors} to mend");
        return errors == 0 ? 0 : 1;
    }

    /// <summary>Writes the content, which is refused while anything is wrong in it. Warnings are for operators, not for builds.</summary>
    private static int Write(string contentFolder, Action<ContentOutput> write, bool isBuild = false)
    {
        // A build drops warnings before the report, so they are not even shown; publishing shows
        // them and goes on.
        var result = Report(Check(contentFolder, out var import).FindAll(problem => !isBuild || !problem.IsWarning));
        if (result == 0)
        {
            // The import can't be null here: a result of 0 means that there was no error, and
            // without errors in the inputs Check has run the import.
            write(new ContentOutput(import!, Generators.Generators.RecordRivals(contentFolder, import!.Data)));
        }
        return result;
    }

    private static int Publish(string contentFolder, string folder)
    {
        // The folder is looked up first, so a wrong name is told before the long work of checking
        // begins.
        if (InstalledGame.Find(folder) is not { } game)
        {
            Console.Error.WriteLine($"error: no game reads {Path.GetFullPath(folder)}; name the folder \"published\" beside a built program");
            return 1;
        }
        return Write(contentFolder, content =>
        {
            // Must be taken before Publish changes the folder, since the news is the difference
            // between the two descriptions.
            var before = game.Describe();
            content.Publish(contentFolder, game.Published);
            var after = game.Describe();
            // Parts from both sides are compared, so lost ones are found too. If "cars" changed,
            // "texts" stayed and "sounds" is no longer there, the news is "cars, sounds (gone)".
            var news = before.Keys.Union(after.Keys).Where(part => before.GetValueOrDefault(part) != after.GetValueOrDefault(part)).Order()
                .Select(part => after.ContainsKey(part) ? part : $"{part} (gone)").ToArray();
            Console.WriteLine(news.Length == 0
                ? "Nothing is new: games that read this folder have all of it already."
                : $"Published. Games take at their next start what is new: {string.Join(", ", news)}.");
        });
    }

    /// <summary>Fetches all sheets; the engine runs without a window as long as that takes.</summary>
    private static int Download(string contentFolder)
    {
        GameEngine.Start(new EngineOptions { Folders = DataFolders.ForUser("VortaRunAuthoring") });
        var loader = new GameDataLoader(Path.Combine(contentFolder, "sheets"));
        loader.DownloadAllFiles();
        var downloader = loader.autoDownloader;
        // Index of the first finished file that is not printed yet; several may finish within one
        // frame.
        var shown = 0;
        while (downloader.HasFilesToDownload)
        {
            // A sheet that fails stops the queue, and the next one may be fine.
            downloader.Resume();
            Thread.Sleep(FrameTime);
            // Nothing else drives the engine here, so each turn has to run its frame and then
            // update the downloader by hand.
            GameEngine.Frame((float)FrameTime.TotalSeconds);
            downloader.Update((float)FrameTime.TotalSeconds);
            for (; shown < downloader.FinishedFiles.Count; shown++)
            {
                Console.WriteLine(downloader.FinishedFiles[shown]);
                // Without a token the other sheets would fail in the same way, so the queue is
                // stopped. A failure of another kind lets the loop go on.
                if (!downloader.FinishedFiles[shown].IsSuccess && AuthManager.Instance.Status == AuthManager.AuthStatus.AuthFailed)
                {
                    Console.Error.WriteLine($"error: the rest is left as it was, since the account gets no token: {AuthManager.Instance.AuthFailureReason}");
                    downloader.StopDownloadingAll();
                }
            }
        }
        GameEngine.Quit();
        // Failures are listed once more at the end, where they are not lost among the sheets that
        // went well, and one is enough for an exit code of 1.
        var failed = downloader.FinishedFiles.FindAll(file => !file.IsSuccess);
        failed.ForEach(file => Console.Error.WriteLine($"error: {file.Name} is as it was: {file.Result}"));
        return failed.Count == 0 ? 0 : 1;
    }
}
