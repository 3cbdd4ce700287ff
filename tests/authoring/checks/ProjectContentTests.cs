using System.Runtime.CompilerServices;
using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Tests.Checks;

/// <summary>Breaks the game's own content in a few places; all else in it must be in order.</summary>
public sealed class ProjectContentTests
{
    [Fact]
    public void ExactlyTheBrokenCellsAreReported()
    {
        var folder = Path.Combine(Path.GetDirectoryName(ThisFile())!, "..", "..", "..", "content");
        var sheets = Directory.CreateTempSubdirectory("vorta-content-test-");
        var copy = sheets.CreateSubdirectory("sheets").FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "sheets")))
        {
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        sheets.CreateSubdirectory("texts");
        File.Copy(Path.Combine(folder, "texts", "en.tsv"), Path.Combine(sheets.FullName, "texts", "en.tsv"));

        Break(copy, "cars", 3, "buy_reward_xp", "x");
        Break(copy, "master", 4, "target_time", "3");
        Break(copy, "one_time_boxes", 5, "lootcrate_id", "99");
        Break(copy, "lootboxes_reward_currencies", 3, "lootboxes_reward_currencies_common", "0");

        var manager = new TSVManager(copy);
        manager.Load();
        var import = new ContentImport(name => manager.LoadTSV(name)!, new OpponentCalibration());
        import.Run();
        var problems = ContentCheck.Run(sheets.FullName, import);
        sheets.Delete(recursive: true);

        Assert.Equal(
            [("cars", 3, "buy_reward_xp"), ("lootboxes_reward_currencies", 3, "lootboxes_reward_currencies_common"),
             ("master", 4, "target_time"), ("one_time_boxes", 5, "lootcrate_id")],
            problems.Select(problem => (problem.Sheet, problem.Line, problem.Column)).Order());
    }

    private static void Break(string folder, string sheet, int line, string column, string cell)
    {
        var path = Path.Combine(folder, $"{sheet}.tsv");
        var lines = File.ReadAllText(path).Split('\n');
        var cells = lines[line - 1].Split('\t');
        cells[Array.IndexOf(lines[1].Split('\t'), column)] = cell;
        lines[line - 1] = string.Join('\t', cells);
        File.WriteAllText(path, string.Join('\n', lines));
    }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
