using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Generators;
using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Tests.Checks;

/// <summary>Looks at the game's own content, in a copy that may be broken.</summary>
public sealed class ProjectContentTests : IDisposable
{
    private readonly string copy = Directory.CreateTempSubdirectory("vorta-content-test-").FullName;

    public ProjectContentTests()
    {
        foreach (var folder in new[] { "sheets", "inputs", "texts" })
        {
            ProjectContent.Copy(folder, Path.Combine(copy, folder));
        }
    }

    public void Dispose() => Directory.Delete(copy, recursive: true);

    [Fact]
    public void Exactly_the_broken_cells_are_reported()
    {
        Break("boss", 4, "boss_pic", "boss_1_klin");
        Break("cars", 3, "buy_reward_xp", "x");
        Break("cars", 4, "price_cash", "0");
        Break("cars", 4, "price_gold", "0");
        Break("cars", 5, "model_id", "97");
        Break("master", 4, "target_time", "3");
        Break("one_time_boxes", 5, "lootcrate_id", "99");
        Break("one_time_offer", 3, "_time", "0");
        Break("shop_iap", 3, "item_amount", "C:20000 L:99");
        Break("shop_iap", 82, "title_id", "shop_gold_1");
        Break("lootboxes_reward_currencies", 3, "lootboxes_reward_currencies_common", "0");

        var import = Import();

        Assert.Equal(
            [("boss", 4, "boss_pic"), ("cars", 3, "buy_reward_xp"), ("cars", 4, "price_cash"), ("cars", 5, "model_id"), ("lootboxes_reward_currencies", 3, "lootboxes_reward_currencies_common"),
             ("master", 4, "target_time"), ("one_time_boxes", 5, "lootcrate_id"), ("one_time_offer", 3, "_time"), ("shop_iap", 3, "item_amount"), ("shop_iap", 82, "title_id")],
            ContentCheck.Run(copy, import).Select(problem => (problem.Sheet, problem.Line, problem.Column)).Order());
    }

    [Fact]
    public void What_the_import_leaves_out_is_reported()
    {
        Break("lootboxes_boxes", 6, "lootboxes_boxes_fixed_amount_subparts_tier", "-1;-1");

        var problem = Assert.Single(ContentCheck.Run(copy, Import()));

        Assert.Contains("lengths dont match", problem.Text);
    }

    [Fact]
    public void What_a_language_does_not_say_is_reported()
    {
        var texts = Path.Combine(copy, "texts", "fr.tsv");
        File.WriteAllLines(texts, File.ReadAllLines(texts).Where(line => !line.StartsWith("popup_iap_label\t", StringComparison.Ordinal)));

        Assert.Equal(("texts/fr.tsv", "does not say 'popup_iap_label': Thank you!"), ContentCheck.Run(copy, Import()).Select(problem => (problem.Sheet, problem.Text)).Single());
    }

    [Fact]
    public void The_career_lets_all_hands_through_and_rewards_the_better_ones()
    {
        var careers = CareerTrial.RunAll(Import().Data);

        Assert.Equal([Hands.Skilled, Hands.Ordinary, Hands.Sloppy], careers.OrderBy(career => career.Races).Select(career => career.Hands));
        Assert.All(careers, career =>
        {
            Assert.Equal(5, career.RacesPerTier.Count);
            Assert.All(career.RacesPerTier, races => Assert.InRange(races, 20, 120));
            Assert.All(career.RivalsBeaten, rivals => Assert.InRange(rivals, 10, 20));
            Assert.InRange(career.RacesToSecondCar, 2, 10);
        });
    }

    [Fact]
    public void A_boss_whom_only_skilled_hands_beat_is_reported()
    {
        const int lastOfTierTwo = 20;
        Break("boss", lastOfTierTwo, "target_time", "11.9");

        var problems = ContentCheck.Run(copy, Import());

        Assert.Contains(problems, problem => problem.Text.StartsWith("sloppy hands cannot beat the last rivals of tier 2", StringComparison.Ordinal));
        Assert.DoesNotContain(problems, problem => problem.Text.StartsWith("skilled hands cannot", StringComparison.Ordinal));
    }

    [Fact]
    public void The_generated_sheets_are_what_their_inputs_give()
    {
        Generators.Generators.Run(copy);
        Assert.All(
            Directory.GetFiles(Path.Combine(ProjectContent.Folder, "sheets")),
            sheet => Assert.Equal(File.ReadAllText(sheet), File.ReadAllText(Path.Combine(copy, "sheets", Path.GetFileName(sheet)))));
    }

    private ContentImport Import()
    {
        var manager = new TSVManager(Path.Combine(copy, "sheets"));
        manager.Load();
        var import = new ContentImport(name => manager.LoadTSV(name)!, new OpponentCalibration());
        import.Run();
        return import;
    }

    private void Break(string sheet, int line, string column, string cell)
    {
        var path = Path.Combine(copy, "sheets", $"{sheet}.tsv");
        var lines = File.ReadAllText(path).Split('\n');
        var cells = lines[line - 1].Split('\t');
        cells[Array.IndexOf(lines[1].Split('\t'), column)] = cell;
        lines[line - 1] = string.Join('\t', cells);
        File.WriteAllText(path, string.Join('\n', lines));
    }
}
