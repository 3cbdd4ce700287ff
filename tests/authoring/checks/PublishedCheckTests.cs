/*
 * Gives PublishedCheck one published JSON file at a time and compares its findings, as text, with
 * the fragments expected for it. The test writes the file into a temporary folder and builds by
 * hand the little content that the file can refer to: one product with one sku, one live event and
 * one starter pack. The names in the rows are right or wrong only against that content, so a
 * change to it changes what the rows mean.
 */
using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Import;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Tests.Checks;

public sealed class PublishedCheckTests : IDisposable
{
    /// <summary>
    /// Belongs to a single row, as xUnit makes a new instance for each, so the check finds no file
    /// of another row here.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-published-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// A row holds a file's name, its text and a fragment for each finding; rows without fragments
    /// must pass. The number in brackets is a line of the file, so a slip after one line break is
    /// at (2). The key iap_gold stands for the product gold. Switches pass as 1, 0 or a quoted
    /// word, and numbers may be quoted too. An event that begins on the 24th and lasts 3 days is
    /// over on the 27th. Of the controllers' joined numbers, the finding names the one that is
    /// wrong.
    /// </summary>
    [Theory]
    [InlineData("remote_configuration.json", """{ "free_rewards_timer": 6, "leaderboards_button_view": "false", "content_name": "default", "Lucky_race_controller": "1;12;5" }""")]
    [InlineData("remote_configuration.json", "{\n  \"free_rewards_timer\": 6,,\n}", "(2): error: is no JSON")]
    [InlineData("remote_configuration.json", "{\n  \"free_rewards_timer\": \"six\"\n}", "(2): error: free_rewards_timer: must be a whole number from 1 to 10000: 'six'")]
    [InlineData("remote_configuration.json", """{ "lootbox_price_controller": "-60;40;50" }""", "must have a whole number from 1 to 1000000 in place of '-60': '-60;40;50'")]
    [InlineData("remote_configuration.json", """{ "iap_gold": { "iap_sku": "a", "ref_price": -1 } }""", "ref_price must be more than 0 and at most 10000: -1")]
    [InlineData("remote_configuration.json", """{ "iap_gold": { "iap_sku": "a" } }""", "ref_price must be more than 0")]
    [InlineData("remote_configuration.json", """{ "free_reward_timer": 6 }""", "(1): error: free_reward_timer: is no remote value")]
    [InlineData("remote_configuration.json", """{ "subscription_controller": "0;1;1;1" }""", "must be 9 whole numbers joined by ;")]
    [InlineData("remote_configuration.json", """{ "leaderboards_button_view": "ture" }""", "must be true or false: 'ture'")]
    [InlineData("remote_configuration.json", """{ "content_name": "gamedat_141_a" }""", "must be \"default\" or left out")]
    [InlineData("remote_configuration.json", """{ "iap_gold_9": { "iap_sku": "a", "ref_price": 1 } }""", "names no product of shop_iap: 'gold_9'")]
    [InlineData("remote_configuration.json", """{ "iap_gold": { "iap_sku": "b", "ref_price": 1 } }""", "iap_sku must be one of a: 'b'")]
    [InlineData(
        "remote_configuration.json",
        """{ "liveops_main": { "active_ops_id": { "rain": { "sub_id": "a", "date": "2026-12-24", "dur": 3 }, "rian": { "sub_id": "a", "date": "2026-12-24", "dur": 3 } } } }""",
        "rian: is no live event; there are rain")]
    [InlineData(
        "remote_configuration.json",
        """{ "liveops_main": { "active_ops_id": { "rain": { "sub_id": "a", "date": "03.01.2027", "dur": 3 } } } }""",
        "rain: is no date: '03.01.2027'")]
    [InlineData(
        "remote_configuration.json",
        "{ \"liveops_main\": { \"active_ops_id\": { \"rain\": { \"sub_id\": \"a\",\n\"date\": \"03/01/2027\", \"dur\": 3 } } } }",
        "(2): error: date: must begin with the year, as the day would be taken for the month: '03/01/2027'")]
    [InlineData("live_events.json", """[["rain"], ["rian"]]""", "rian: is no live event; there are rain")]
    [InlineData("live_events.json", """["rain"]""", "must be a list of lists")]
    [InlineData("live_events.json", """[["rain", null]]""", "has a null in its list")]
    [InlineData("game_config.json", """{ "xmas_enabled": 1, "liveops_enabled": "false", "remote_timeout": "3" }""")]
    [InlineData("game_config.json", "{\n\"xmas_enabled\": \"fasle\", \"liveops\": true }", "(2): error: xmas_enabled: must be true or false: 'fasle'", "liveops: is not known here")]
    [InlineData("game_config.json", """{ "snua": { "platforms": { "desktop": { "url": "https://a.invalid" } } } }""", "desktop: must be \"android\"")]
    [InlineData(
        "game_config.json",
        """{ "snua": { "platforms": { "android": { "validApplicationVersions": ["0.1"], "url": "https://a.invalid" } } } }""",
        "warning: validApplicationVersions: lacks")]
    [InlineData("versus_enabled.json", """{ "versus_enabled": 0 }""")]
    [InlineData("rater.json", """{ "apprater_enabled": "maybe" }""", "apprater_enabled: must be true or false", "must have all of")]
    [InlineData("age_tags.json", """{ "SystemEnabled": "true", "DefaultAge": "many" }""", "must be a number: 'many'")]
    [InlineData(
        "ads_config.json",
        "{ \"countryGroups\": [\n{ \"countrys\": [\"all\"] }],\n\"appVersionNoAds\": [\n\"none\"] }",
        "(2): error: countrys: is not known here",
        "(4): error: appVersionNoAds: must be a number: 'none'")]
    [InlineData("remote_configuration.json", "{\n\"free_rewards_timer\": 6,\n\"free_rewards_timer\": 7 }", "free_rewards_timer: stands twice")]
    [InlineData("remote_configuration.json", """{ "liveops_message": "\ud800" }""", "holds half a letter")]
    [InlineData("remote_configuration.json", """{ "liveops_main": { "active_ops": {} } }""", "active_ops: it is not known here")]
    [InlineData(
        "remote_configuration.json",
        """{ "liveops_main": { "active_ops_id": { "rain": { "sub_id": "a", "date": "9998-12-24", "dur": 3 } } } }""",
        "date must be within a year")]
    [InlineData(
        "remote_configuration.json",
        """{ "liveops_main": { "active_ops_id": { "rain": { "sub_id": "a", "date": "2020-12-24", "dur": 3 } } } }""",
        "warning: rain: nobody gets this event: it was over on 2020-12-27")]
    [InlineData(
        "ads_config.json",
        """{ "mediationSwitch": "iron_source", "countryGroups": [{ "countries": ["DE"], "subconfigs": [{ "requiredCounters": [{ "counterName": "sesion", "condition": "=<" }] }] }] }""",
        "mediationSwitch: must be admob or ironsource",
        "such as \"de-DE\": 'DE'",
        "must have a group for \"all\"",
        "condition: must be one of",
        "counterName: must be session or session_time: 'sesion'")]
    [InlineData(
        "ads_config.json",
        "{ \"countryGroups\": [{ \"defaultConfig\": { \"showTriggers\": [\"fuel_used\"],\n\"counters\": [{ \"name\": \"a\", \"triggers\": [\"gameexit\"] }] } }] }",
        "(1): error: showTriggers: must be game_exit: 'fuel_used'",
        "(2): error: triggers: must be game_exit or fuel_used: 'gameexit'")]
    [InlineData(
        "ads_config.json",
        "{ \"countryGroups\": [{\n\"subconfigs\": [{ \"requiredCounters\": [{ \"counterName\": \"exits\", \"condition\": \"<\", \"value\": 3 }] }],\n"
            + "\"defaultConfig\": { \"counters\": [{ \"name\": \"exits\" }, { \"name\": \"fuel\" }, { \"name\": \"fuel\", \"sessionOnly\": true }] } }] }",
        "(2): error: requiredCounters: must be among the counters of the same rules, or it stands still while they hold: 'exits'",
        "(3): error: sessionOnly: must be the same wherever the counter stands: 'fuel'")]
    [InlineData(
        "ads_config.json",
        """{ "countryGroups": [{ "subconfigs": [{ "requiredCounters": [{ "counterName": "exits", "value": 3 }] }], "defaultConfig": { "counters": [{ "name": "exits" }] } }] }""")]
    [InlineData("remote_configuration.json", """{ "starter_pack_mode": "0;3;0" }""")]
    [InlineData("remote_configuration.json", """{ "starter_pack_mode": "1;3;0" }""", "names no pack of start_iap, whose packs are counted from 0: 1")]
    [InlineData("rather.json", "{}", "is read by nothing")]
    public void Every_slip_is_named_with_its_place(string name, string text, params string[] problems)
    {
        // The name matters as much as the text: it decides which rules apply, and a name that
        // nothing reads is a finding in itself.
        File.WriteAllText(Path.Combine(folder, name), text);
        // The import is never run; its data are set by hand below. Its loader throws, so asking
        // for a sheet would show up instead of bringing in real content.
        var import = new ContentImport(sheet => throw new FileNotFoundException(sheet), new OpponentCalibration());
        import.Data.shopData.iaps = [new IAPData { id = "gold", skuVariants = [new() { sku = "a" }] }];
        import.Events.Add(new GameEventHolder { eventId = "rain" });
        var files = new ContentFiles(folder);
        // The text is laid out like a sheet, with the column names on the second line. It has a
        // single pack, so a starter_pack_mode that begins with 0 passes and one that begins with 1
        // does not, although id_pack is 1: the place in the list counts. It has to be added before
        // the check runs.
        files.Add("start_iap", TSVData.GetDataFromTSVText("\t\nid\tid_pack\nstart_offer_1\t1"));

        // The day is fixed, so the rows about events that are over or more than a year away do not
        // depend on the clock. The findings are gathered into an array, so the check runs once for
        // all the assertions.
        string[] found = [.. new PublishedCheck(folder, import, files, new DateTime(2026, 12, 20)).Run().Select(problem => problem.ToString())];

        // Counted first, because Zip stops at the shorter list and would hide a finding too many
        // or too few.
        Assert.Equal(problems.Length, found.Length);
        // Fragments and findings are paired by position, so a row has to list them in the order in
        // which the check reports them.
        Assert.All(problems.Zip(found), pair => Assert.Contains(pair.First, pair.Second));
        // A finding begins with the file's path below the content folder, which lets whoever reads
        // it go straight to the place.
        Assert.All(found, problem => Assert.StartsWith($"published/{name}", problem));
    }
}
