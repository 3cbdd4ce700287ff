using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>Finds everything that is wrong in the content at once.</summary>
internal static class ContentCheck
{
    private static readonly SheetRules[] Sheets =
        [.. CarSheetRules.All, .. RaceSheetRules.All, .. ShopSheetRules.All, .. RewardSheetRules.All, .. VersusSheetRules.All];

    /// <summary>Checks what the large sheets are worked out from.</summary>
    public static List<ContentProblem> RunInputs(string contentFolder)
    {
        var files = new ContentFiles(contentFolder);
        LoadSheets(contentFolder, files);
        List<ContentProblem> problems = [.. Load(contentFolder, InputRules.All, files).SelectMany(check => check.Check()), .. CheckByHand(files)];
        if (problems.Count == 0)
        {
            problems.AddRange(Generators.Generators.Check(contentFolder));
        }
        return problems;
    }

    /// <summary>Checks the files and what the import has made of them.</summary>
    public static List<ContentProblem> Run(string contentFolder, ContentImport import)
    {
        var files = new ContentFiles(contentFolder);
        var checks = LoadSheets(contentFolder, files);
        var published = Path.Combine(contentFolder, "published");

        List<ContentProblem> problems =
            [.. checks.SelectMany(check => check.Check()), .. PrizeCheck.Run(files), .. TextCheck.Run(contentFolder)];
        if (problems.TrueForAll(problem => problem.IsWarning))
        {
            // What the checks have found above, they tell more exactly.
            problems.AddRange(import.Failures.Select(failure =>
                new ContentProblem(failure.Sheet, 0, "", $"the import stopped here: {failure.Reason}")));
        }
        if (import.Failures.Count == 0)
        {
            problems.AddRange(new DatabaseCheck(import, files).Run());
            problems.AddRange(new PublishedCheck(published, import, files, DateTime.UtcNow).Run());
        }
        if (problems.TrueForAll(problem => problem.IsWarning))
        {
            problems.AddRange(import.Complaints.Select(complaint =>
                new ContentProblem(complaint.Sheet, 0, "", $"the import can make nothing of this: {complaint.Reason}")));
            problems.AddRange(new PublishedPriceCheck(import.Data.shopData, files, PublishedCheck.ReadRemoteValues(published)).Run());
        }
        if (problems.TrueForAll(problem => problem.IsWarning))
        {
            // Only sound content can be played through.
            problems.AddRange(CareerCheck.Run(import.Data));
            problems.AddRange(OfferCheck.Run(import.Data, files, PublishedCheck.ReadRemoteValues(published)));
        }
        return problems;
    }

    /// <summary>A value of one's own must be one that its sheet can hold. A car that was just added is in no sheet yet.</summary>
    private static IEnumerable<ContentProblem> CheckByHand(ContentFiles files) =>
        from change in files.Sheet("inputs/by_hand")
        let value = change["value"]
        let column = Array.Find(Sheets, sheet => sheet.Name == change["sheet"])?.Columns.FirstOrDefault(column => column.Name == change["column"])
        let problem = column?.Cell == Cells.Car ? null : column?.Cell(value, files)
        where problem != null
        select new ContentProblem("inputs/by_hand", change.Line, "value", problem);

    /// <summary>Reads the sheets as their registry tells.</summary>
    private static SheetCheck[] LoadSheets(string contentFolder, ContentFiles files)
    {
        var manager = new TSVManager(Path.Combine(contentFolder, "sheets"));
        manager.Load();
        var sheets = Array.ConvertAll(Sheets, sheet =>
            manager.Files.TryGetValue(sheet.Name, out var file) && file!.descriptorRow > 0 ? sheet with { HeaderLine = file.descriptorRow } : sheet);
        return Load(Path.Combine(contentFolder, "sheets"), sheets, files);
    }

    private static SheetCheck[] Load(string folder, SheetRules[] sheets, ContentFiles files)
    {
        var checks = Array.ConvertAll(sheets, sheet => new SheetCheck(sheet, Path.Combine(folder, sheet.Name + TSVManager.TSVFileExtension), files));
        Array.ForEach(checks, check => check.Load());
        return checks;
    }
}
