/*
 * Runs the authoring tool's build, publish, check and generate commands on a temporary copy of the
 * project's content, so that tests can change or damage files. The constructor lays out a content
 * folder and a program folder side by side and sends the console into one writer. Edit changes the
 * copied files, and Run starts a command, checks its exit code and returns what it wrote.
 * Publishing needs a game's own content beside the target folder, which is why tests call build,
 * or make that folder by hand, first. The console belongs to the whole process, so these tests
 * must not run beside others, and Dispose has to give it back.
 */
using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Authoring.Tests.Output;

/// <summary>Publishes a copy of the game's own content to a folder that looks like a built program.</summary>
public sealed class PublishTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-publish-test-").FullName;
    /// <summary>
    /// Field initializers run before the constructor's body, so this keeps the real writers before
    /// they are replaced.
    /// </summary>
    private readonly (TextWriter Output, TextWriter Errors) console = (Console.Out, Console.Error);
    private readonly StringWriter output = new();

    /// <summary>
    /// xUnit makes a new instance for each test case, so every case starts from fresh copies.
    /// </summary>
    public PublishTests()
    {
        foreach (var part in new[] { "sheets", "inputs", "texts", "published" })
        {
            ProjectContent.Copy(part, Path.Combine(Content, part));
        }
        // The program gets texts of its own, which later edits under Content do not reach.
        ProjectContent.Copy("texts", Path.Combine(Program, "assets", "texts"));
        Console.SetOut(output);
        Console.SetError(output);
    }

    private string Content => Path.Combine(folder, "content");

    private string Program => Path.Combine(folder, "program");

    /// <summary>
    /// Only a path: the constructor does not make this folder, and publish creates it when it is
    /// missing.
    /// </summary>
    private string Published => Path.Combine(Program, "published");

    public void Dispose()
    {
        Console.SetOut(console.Output);
        Console.SetError(console.Errors);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Publishing_tells_what_is_new_and_nothing_when_nothing_is()
    {
        // Nothing was built yet, so the program folder has no content and publish refuses, without
        // leaving an empty folder behind.
        Assert.Contains("no game reads", Run(1, "publish", Published));
        Assert.False(Directory.Exists(Published));

        Run(0, "build", Path.Combine(Program, "content"));
        // Move needs a target that does not exist, which also relies on the refused publish above
        // having made none.
        Directory.Move(Path.Combine(Program, "content", "server"), Published);
        ProjectContent.Copy("published", Published);
        var switches = Path.Combine(Content, "published", "game_config.json");
        // The same text in UTF-16 has other bytes. It must not count as new, so files are compared
        // by what they say.
        File.WriteAllText(switches, File.ReadAllText(switches), Encoding.Unicode);
        Assert.Contains("Nothing is new", Run(0, "publish", Published));
        // A misspelt folder name must be refused and not quietly filled.
        Assert.Contains("no game reads", Run(1, "publish", Path.Combine(Program, "publshed")));

        Edit("texts/de.tsv", "popup_yes\tJa", "popup_yes\tJawohl");
        Edit("published/remote_configuration.json", "{", "{ \"free_rewards_timer\": 6,");
        // The list names just the two edited files, so the switches in their other encoding are
        // still not taken for a change.
        Assert.EndsWith("what is new: remote_configuration.json, texts/de.tsv.", Run(0, "publish", Published));
        Assert.Contains("Nothing is new", Run(0, "publish", Published));

        // Single also checks that only one package is left after the new one was published.
        var package = AssetPackage.Read(File.ReadAllBytes(Directory.GetFiles(Path.Combine(Published, "packages", "content")).Single()), ContentRecords.Types)!;
        Assert.Contains("popup_yes\tJawohl", package.Load<ContentTexts>(ContentTexts.PackageName)!.Read("de.tsv"));
    }

    [Fact]
    public void Without_files_of_their_own_operators_still_publish_the_new_content()
    {
        Run(0, "build", Path.Combine(Program, "content"));
        Directory.Delete(Path.Combine(Content, "published", "balance"), recursive: true);
        Run(0, "publish", Published);
        // The operators' file is removed after the first publish, so the next one has to make the
        // remote values without it.
        File.Delete(Path.Combine(Content, "published", "remote_configuration.json"));
        Edit("sheets/shop_iap.tsv", "cash_1\t0.99", "cash_1\t1.99");

        Assert.EndsWith("what is new: remote_configuration.json, sheets.", Run(0, "publish", Published));
        var package = Path.GetFileName(Directory.GetFiles(Path.Combine(Published, "packages", "content")).Single());
        // Games find a package by the name in the remote values, so the new name must stand there
        // even when operators wrote no values.
        Assert.Contains(package, File.ReadAllText(Path.Combine(Published, "remote_configuration.json")));
    }

    /// <summary>Without a package that the remote values name, games would go back to their own content.</summary>
    [Fact]
    public void The_last_package_stays_while_no_other_can_be_named()
    {
        Run(0, "build", Path.Combine(Program, "content"));
        Run(0, "publish", Published);
        var packages = Directory.GetFiles(Path.Combine(Published, "packages"), "*", SearchOption.AllDirectories);
        var values = Path.Combine(Published, "remote_configuration.json");
        File.Delete(values);
        // A folder under the file's name makes writing the values fail, and with that the publish.
        Directory.CreateDirectory(values);

        Assert.Contains("error: ", Run(1, "publish", Published));
        Assert.Equal(packages, Directory.GetFiles(Path.Combine(Published, "packages"), "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_game_whose_own_content_is_damaged_takes_what_is_published()
    {
        Directory.CreateDirectory(Path.Combine(Program, "content"));
        // These bytes are no package, so there is nothing to compare with. The sheets then count
        // as new instead of the command failing.
        File.WriteAllText(Path.Combine(Program, "content", "gamedata.package"), "damaged");
        Assert.Contains("sheets", Run(0, "publish", Published));
    }

    [Fact]
    public void Inputs_that_were_changed_without_a_new_run_are_named()
    {
        // The order of the three commands matters: check only warns and leaves the sheet at 15000,
        // generate writes 17500 into it, and the second check then finds no difference.
        File.AppendAllText(Path.Combine(Content, "inputs", "by_hand.tsv"), "cars\tid=8\tprice_cash\t17500\n");
        Assert.Contains("sheets/cars.tsv(10): warning: price_cash: is 15000, but 17500 by the inputs", Run(0, "check"));
        Assert.Equal("cars.tsv(10): price_cash: was 15000, is 17500", Run(0, "generate"));
        Assert.Equal("The content is in order.", Run(0, "check"));

        // A new car changes more than one sheet, so the warning names the first and sums up the
        // rest, without a line number.
        File.AppendAllText(Path.Combine(Content, "inputs", "cars.tsv"), "\n200\tHollin\tPippin\thatch\t1\tFWD\tcash\t169\t2180\t2900\t530\t38 61 86 110 135 160\tgearbox\tengine\t5 11\t17 9\tno\t8");
        Assert.StartsWith("sheets/cars.tsv: warning: and others are older than the inputs", Run(0, "check"));
    }

    /// <summary>Each of these was refused once, or ended the check.</summary>
    [Fact]
    public void What_operators_may_change_can_be_published()
    {
        Edit("sheets/starting_values.tsv", "9000\t15\t", "9000\t36\t");
        Edit("sheets/super_offers_data.tsv", "0,99\tsuper_offer_1\t", "0.99\tsuper_offer_1\t");
        Edit("inputs/tiers.tsv", "148 208 265", "150 208 265");
        // This and the next two lines belong together: the descriptor row moves from 2 to 1, so
        // the first line of the levels sheet has to go too. The searched text holds a line feed,
        // so the file must keep that kind of line ending.
        Edit("sheets/tsvcfg.json", "\"gid\": \"47\",\n      \"descriptorRow\": 2", "\"gid\": \"47\",\n      \"descriptorRow\": 1");
        var levels = Path.Combine(Content, "sheets", "levels.tsv");
        File.WriteAllLines(levels, File.ReadAllLines(levels)[1..]);

        // The edited tiers make the sheets older than the inputs. Without this step the check
        // would warn.
        Run(0, "generate");
        Assert.Equal("The content is in order.", Run(0, "check"));
    }

    [Theory]
    [InlineData("cars", "\n9\tJorvann", "\n8\tJorvann", "inputs/cars.tsv(10): error: id: stands twice: '8'")]
    [InlineData("cars", "cash\t173", "money\t173", "inputs/cars.tsv(9): error: sold: must be one of cash, gold")]
    [InlineData("cars", "cash\t173", "cash\t", "inputs/cars.tsv(9): error: power: is no whole number")]
    [InlineData("cars", "8\tHollin", "8\tHolin", "inputs/cars.tsv(9): error: maker: is not in inputs/bodies: 'Holin'")]
    [InlineData("rivals", "ウィケット", "?????", "inputs/rivals.tsv(2): error: name_jp: has lost its letters")]
    [InlineData("by_hand", "value\n", "value\ncar\tid=8\tprice_cash\t1", "inputs/by_hand.tsv(2): error: 'car' is no sheet that is worked out")]
    [InlineData("by_hand", "value\n", "value\ncars\tid=800\tprice_cash\t1", "inputs/by_hand.tsv(2): error: sheet cars has no 'price_cash' where id=800")]
    [InlineData("by_hand", "value\n", "value\ncars\tid=8\ttier\t9", "inputs/by_hand.tsv(2): error: value: must be from 1 to 5: 9")]
    [InlineData("cars", "38 61 86 110 135 160", "0 0 0 0 0 0", "inputs/cars.tsv(2): error: gear_speeds: must be 6 whole numbers")]
    [InlineData("tiers", "148 300", "148", "inputs/tiers.tsv(2): error: ladder: must be 2 whole numbers")]
    [InlineData("cars", "\n11\t", "\n811\t", "sheets/minigame.tsv: error: No car for id 11 in line 3")]
    [InlineData("bosses", "boss_1_kiln\t2", "boss_1_kiln\t3", "inputs/bosses.tsv: error: races: tier 1 must have bosses with 2, 2, 2, 3 races")]
    public void A_slip_in_the_inputs_is_named_before_anything_is_written(string table, string cell, string slip, string problem)
    {
        Edit($"inputs/{table}.tsv", cell, slip);
        Assert.StartsWith(problem, Run(1, "generate"));
        // The copies are compared with the project's own sheets, so a single sheet written before
        // the slip was found would fail the test.
        Assert.All(
            Directory.GetFiles(Path.Combine(ProjectContent.Folder, "sheets")),
            sheet => Assert.Equal(File.ReadAllText(sheet), File.ReadAllText(Path.Combine(Content, "sheets", Path.GetFileName(sheet)))));
    }

    [Fact]
    public void Letters_in_another_encoding_are_refused_with_their_line()
    {
        var sheet = Path.Combine(Content, "sheets", "cars.tsv");
        // Latin-1 writes the changed letter as the single byte F6, which can never occur in UTF-8.
        File.WriteAllText(sheet, File.ReadAllText(sheet).Replace("Conker", "C\u00f6nker"), Encoding.Latin1);
        Assert.StartsWith("sheets/cars.tsv(10): error: holds letters that are no UTF-8", Run(1, "check"));
    }

    /// <summary>
    /// Replaces every occurrence of the text. The text is looked for first, so that a test whose
    /// target has vanished from the content fails here instead of running on unchanged files.
    /// </summary>
    private void Edit(string file, string text, string replacement)
    {
        var path = Path.Combine(Content, file);
        Assert.Contains(text, File.ReadAllText(path));
        File.WriteAllText(path, File.ReadAllText(path).Replace(text, replacement));
    }

    /// <summary>Runs a command of the tool and gives what it says.</summary>
    private string Run(int result, params string[] command)
    {
        // All commands of a test share this writer, so it is emptied to return only what the
        // coming one says.
        output.GetStringBuilder().Clear();
        // The content folder goes last, after the command's own arguments.
        Assert.Equal(result, AuthoringCommands.Run([.. command, Content]));
        return output.ToString().Trim();
    }
}
