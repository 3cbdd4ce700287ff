/*
 * Runs the content checks over the project's real sheets, inputs and texts, copied to a temporary
 * folder. Most tests spoil cells or rows there with Break or Swap, load the result with Import and
 * compare what ContentCheck reports; the others try out careers and cars or generate the sheets
 * again. Many expect an exact list of findings, so the untouched content must bring none. Cells
 * are addressed by line number and column name, so a row inserted into a sheet shifts what these
 * tests hit.
 */
using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Generators;
using VortaRun.Authoring.Import;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Tests.Checks;

/// <summary>Looks at the game's own content, in a copy that may be broken.</summary>
public sealed class ProjectContentTests : IDisposable
{
    private readonly string copy = Directory.CreateTempSubdirectory("vorta-content-test-").FullName;

    /// <summary>
    /// xUnit makes a new instance for each test, so the broken cells of one test do not reach
    /// another.
    /// </summary>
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
        // Both prices at 0 make one problem, told at price_cash, so the eleven breaks give ten
        // findings.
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

        // Order sorts by sheet, line and column, and the expected list has to stand in that order
        // too. A finding too many fails the test as much as a missing one.
        Assert.Equal(
            [("boss", 4, "boss_pic"), ("cars", 3, "buy_reward_xp"), ("cars", 4, "price_cash"), ("cars", 5, "model_id"), ("lootboxes_reward_currencies", 3, "lootboxes_reward_currencies_common"),
             ("master", 4, "target_time"), ("one_time_boxes", 5, "lootcrate_id"), ("one_time_offer", 3, "_time"), ("shop_iap", 3, "item_amount"), ("shop_iap", 82, "title_id")],
            ContentCheck.Run(copy, import).Select(problem => (problem.Sheet, problem.Line, problem.Column)).Order());
    }

    /// <summary>All of this can be read, and would have players pay for nothing, win nothing or get things for nothing.</summary>
    [Fact]
    public void What_the_game_could_not_keep_is_reported()
    {
        Break("ad_rewards_calendar", 30, "Reward ID", "1");
        Break("blueprints", 3, "blank_amount", "0");
        Break("blueprints", 4, "blueprints_amount", "0");
        Swap("blueprints", 5, 6);
        Swap("colors", 3, 4);
        Break("daily", 5, "race_icon", "15");
        Break("daily_login", 4, "login_reward_id", "99");
        Swap("levels", 4, 5);
        Break("lootboxes_boxes", 4, "lootboxes_boxes_currency_amount", "3500;0");
        Break("lootboxes_reward_blueprints", 4, "lootboxes_reward_blueprints_0", "1");
        Break("lootboxes_reward_currencies", 5, "lootboxes_reward_currencies_tier", "2");
        Break("lootboxes_reward_subparts", 7, "lootboxes_reward_subparts_type", "Tier 4");
        Break("mapinfo", 9, "map_item", "Mechanic");
        Break("shop_fuel", 5, "order", "4");
        Break("shop_iap", 4, "shop_item_id", "cash_1");
        Break("super_offers_data", 6, "player_tier", "0");
        Break("versus_streak", 3, "versus_streak_reward_id", ";;sp_7_2;;1;bp_1;3");

        Assert.Equal(
            [("ad_rewards_calendar", 30), ("blueprints", 3), ("blueprints", 4), ("blueprints", 6), ("colors", 3), ("daily", 5), ("daily_login", 4),
             ("levels", 4), ("lootboxes_boxes", 4), ("lootboxes_reward_blueprints", 4), ("lootboxes_reward_currencies", 5), ("lootboxes_reward_subparts", 0), ("mapinfo", 0), ("shop_fuel", 0),
             ("shop_iap", 4), ("super_offers_data", 6), ("versus_streak", 3)],
            ContentCheck.Run(copy, Import()).Select(problem => (problem.Sheet, problem.Line)).Distinct().Order());
    }

    /// <summary>The remote values decide about some prices, whether operators have published them or not.</summary>
    [Fact]
    public void A_price_that_never_holds_is_reported_with_the_one_that_does()
    {
        // This price and the cost below are held against values that the published file does not
        // name, so those count even when unpublished.
        Break("lootboxes_boxes", 8, "lootboxes_boxes_currency_amount", "25");
        Break("one_time_boxes", 3, "lootcrate_id", "8");
        Break("one_time_boxes", 3, "cost", "45");
        Break("shop_iap", 15, "item_amount", "V:30000");
        Directory.CreateDirectory(Path.Combine(copy, "published"));
        File.WriteAllText(Path.Combine(copy, "published", "remote_configuration.json"), """{ "versus_shop_controller": "20000;225000;850000" }""");

        // What follows the first comma of a finding is cut off. Nothing is sorted here, so the
        // findings have to come in this order.
        Assert.Equal(
            [("lootboxes_boxes", 8, "must be 40"), ("one_time_boxes", 3, "must be 50"), ("shop_iap", 15, "must be V:20000")],
            ContentCheck.Run(copy, Import()).Select(problem => (problem.Sheet, problem.Line, problem.Text.Split(',')[0])));
    }

    [Fact]
    public void A_blueprint_that_no_box_holds_is_reported()
    {
        Break("lootboxes_reward_blueprints", 12, "lootboxes_reward_blueprints_2", "90");

        var problem = Assert.Single(ContentCheck.Run(copy, Import()));

        Assert.Equal(("blueprints", 16, true), (problem.Sheet, problem.Line, problem.IsWarning));
    }

    [Fact]
    public void A_starter_pack_behind_another_for_the_same_players_is_reported()
    {
        // The copied pack goes into both sheets under the same new id, so that the pack has its
        // product and only its place behind the other is wrong.
        foreach (var sheet in new[] { "starter_packs", "shop_iap" })
        {
            var path = Path.Combine(copy, "sheets", $"{sheet}.tsv");
            var known = File.ReadLines(path).First(line => line.StartsWith("starterpack_11\t", StringComparison.Ordinal));
            File.AppendAllText(path, "\n" + known.Replace("starterpack_11", "starterpack_new"));
        }

        var problem = Assert.Single(ContentCheck.Run(copy, Import()));

        Assert.Equal(("starter_packs", true), (problem.Sheet, problem.IsWarning));
        Assert.StartsWith("nobody gets this pack, as starterpack_11 comes first", problem.Text);
    }

    [Fact]
    public void What_the_import_leaves_out_is_reported()
    {
        Break("lootboxes_boxes", 6, "lootboxes_boxes_fixed_amount_subparts_tier", "-1;-1");

        var problem = Assert.Single(ContentCheck.Run(copy, Import()));

        Assert.Contains("lengths dont match", problem.Text);
    }

    [Theory]
    [InlineData("", "does not say 'popup_iap_label': Thank you!")]
    [InlineData("popup_iap_label\t ", "must be an id, a tab and the text")]
    public void What_a_language_does_not_say_is_reported(string left, string text)
    {
        var texts = Path.Combine(copy, "texts", "fr.tsv");
        // ReadAllLines is done with the file before it is written again. The first case leaves an
        // empty line, the second an id with only a blank for its text.
        File.WriteAllLines(texts, File.ReadAllLines(texts).Select(line => line.StartsWith("popup_iap_label\t", StringComparison.Ordinal) ? left : line));

        Assert.Equal(("texts/fr.tsv", text), ContentCheck.Run(copy, Import()).Select(problem => (problem.Sheet, problem.Text)).Single());
    }

    [Fact]
    public void The_career_lets_all_hands_through_and_rewards_the_better_ones()
    {
        var careers = CareerTrial.RunAll(Import().Data);

        // Sorted by the races they need, the careers must run from skilled to sloppy: better hands
        // need fewer races.
        Assert.Equal([Hands.Skilled, Hands.Ordinary, Hands.Sloppy], careers.OrderBy(career => career.Races).Select(career => career.Hands));
        // The bounds include both ends and limit the game's balance, so a change to the numbers in
        // the sheets can break them.
        Assert.All(careers, career =>
        {
            Assert.Equal(5, career.RacesPerTier.Count);
            Assert.All(career.RacesPerTier, races => Assert.InRange(races, 20, 120));
            Assert.All(career.RivalsBeaten, rivals => Assert.InRange(rivals, 10, 20));
            Assert.InRange(career.RacesToSecondCar, 2, 10);
        });
    }

    /// <summary>Rivals are found by rating.</summary>
    [Fact]
    public void Monster_trucks_are_about_as_fast_as_other_cars_of_their_rating()
    {
        // Boss cars are left out, and the same hands drive all the others, so that only the cars
        // make a difference.
        var cars = Import().Data.cars.Where(car => car.bossNumber == 0).Select(car => new TrialCar(car, Hands.Skilled).Complete).ToLookup(car => car.Data.IsMonsterTruck());
        var trucks = cars[true].Select(truck =>
        {
            // A truck is compared with the eight other cars closest to it in ratingMax. A gap
            // above 0 means that the truck takes longer; it may be off by 250 either way.
            var alike = cars[false].OrderBy(car => Math.Abs(car.Data.ratingMax - truck.Data.ratingMax)).Take(8);
            return (truck.Data.displayName, Gap: truck.Time - alike.Average(car => car.Time));
        });
        Assert.All(trucks, truck => Assert.InRange(truck.Gap, -250, 250));
    }

    [Fact]
    public void A_boss_whom_only_skilled_hands_beat_is_reported()
    {
        const int lastOfTierTwo = 20;
        // The time has to lie between what sloppy and skilled hands can reach, so other numbers
        // for the cars may call for another one here.
        Break("boss", lastOfTierTwo, "target_time", "11.9");

        var problems = ContentCheck.Run(copy, Import());

        Assert.Contains(problems, problem => problem.Text.StartsWith("sloppy hands cannot beat the last rivals of tier 2", StringComparison.Ordinal));
        Assert.DoesNotContain(problems, problem => problem.Text.StartsWith("skilled hands cannot", StringComparison.Ordinal));
    }

    [Fact]
    public void The_generated_sheets_are_what_their_inputs_give()
    {
        Generators.Generators.Run(copy);
        // Sheets that no generator writes are equal as mere copies. A generated one differs when
        // it was edited by hand or its inputs changed without a new run.
        Assert.All(
            Directory.GetFiles(Path.Combine(ProjectContent.Folder, "sheets")),
            sheet => Assert.Equal(File.ReadAllText(sheet), File.ReadAllText(Path.Combine(copy, "sheets", Path.GetFileName(sheet)))));
    }

    /// <summary>
    /// Reads the copy as it stands now, so a test has to break its cells first; later changes would
    /// not be in the import.
    /// </summary>
    private ContentImport Import()
    {
        var manager = new TSVManager(Path.Combine(copy, "sheets"));
        manager.Load();
        var import = new ContentImport(name => manager.LoadTSV(name)!, new OpponentCalibration());
        import.Run();
        return import;
    }

    /// <summary>
    /// Both lines count from 1, as in the findings.
    /// </summary>
    private void Swap(string sheet, int line, int other)
    {
        var path = Path.Combine(copy, "sheets", $"{sheet}.tsv");
        var lines = File.ReadAllText(path).Split('\n');
        (lines[line - 1], lines[other - 1]) = (lines[other - 1], lines[line - 1]);
        File.WriteAllText(path, string.Join('\n', lines));
    }

    private void Break(string sheet, int line, string column, string cell)
    {
        var path = Path.Combine(copy, "sheets", $"{sheet}.tsv");
        var lines = File.ReadAllText(path).Split('\n');
        var cells = lines[line - 1].Split('\t');
        // The second line of a sheet names its columns. An unknown name gives -1 and throws, so a
        // misspelt column does not go unnoticed.
        cells[Array.IndexOf(lines[1].Split('\t'), column)] = cell;
        lines[line - 1] = string.Join('\t', cells);
        File.WriteAllText(path, string.Join('\n', lines));
    }
}
