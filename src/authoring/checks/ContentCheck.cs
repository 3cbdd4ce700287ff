using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>Finds everything that is wrong in the content at once.</summary>
internal static class ContentCheck
{
    private static readonly SheetRules[] Sheets =
        [.. CarSheetRules.All, .. RaceSheetRules.All, .. ShopSheetRules.All, .. RewardSheetRules.All, .. VersusSheetRules.All];

    /// <summary>Checks the files and what the import has made of them.</summary>
    public static List<ContentProblem> Run(string contentFolder, ContentImport import)
    {
        var files = new ContentFiles(contentFolder);
        var checks = Array.ConvertAll(Sheets, sheet =>
            new SheetCheck(sheet, Path.Combine(contentFolder, "sheets", sheet.Name + TSVManager.TSVFileExtension), files));
        foreach (var check in checks)
        {
            check.Load();
        }

        List<ContentProblem> problems = [.. checks.SelectMany(check => check.Check()), .. TextCheck.Run(contentFolder)];
        problems.AddRange(import.Failures.Select(failure =>
            new ContentProblem(failure.Sheet, 0, "", $"the import stopped here: {failure.Reason}")));
        if (import.Failures.Count == 0)
        {
            problems.AddRange(new DatabaseCheck(import, files).Run());
            problems.AddRange(new PublishedCheck(Path.Combine(contentFolder, "published"), import, files).Run());
        }
        if (problems.Count == 0)
        {
            // What the checks have found above, they tell more exactly.
            problems.AddRange(import.Complaints.Select(complaint =>
                new ContentProblem(complaint.Sheet, 0, "", $"the import can make nothing of this: {complaint.Reason}")));
        }
        if (problems.Count == 0)
        {
            // Only sound content can be played through.
            problems.AddRange(CareerCheck.Run(import.Data));
        }
        return problems;
    }
}
