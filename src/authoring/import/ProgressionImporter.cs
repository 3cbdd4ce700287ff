/*
 * Fills the data around the races: player levels, opponent names, difficulty thresholds and
 * starting currency here, and rewards through the daily, lootbox, minigame and super pack
 * importers. LoadAllOthers fetches each sheet and runs the steps in turn, all of them writing to
 * the same context. The credits are not part of that run; LoadCredits has to be called separately.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills levels, names, difficulties and what a new player starts with, then every kind of reward.</summary>
internal sealed class ProgressionImporter(ImportContext context)
{
    public void LoadAllOthers()
    {
        Log.Info(" == Loading all others");
        LoadLevels(context.GetTSVData("levels"));
        LoadNames(context.GetTSVData("names"));
        LoadDifficulties(context.GetTSVData("diff"));
        LoadStartingCurrency(context.GetTSVData("starting_values"));

        var daily = new DailyImporter(context);
        daily.LoadDailyRewards(context.GetTSVData("daily_login"));
        daily.LoadDailyTasks(context.GetTSVData("daily_tasks"));
        new LootboxImporter(context).Load();
        daily.LoadDailyFreeRewards(context.GetTSVData("ad_rewards_calendar"));
        new MinigameRewardImporter(context).LoadMinigameRewards(context.GetTSVData("minigame_rewards"));
        new SuperPackImporter(context).LoadSpecialOffers(context.GetTSVData("super_offers_data"));
        Log.Info(" == Loaded all others");
    }

    public void LoadLevels(TSVData table)
    {
        // The level cell only decides whether a row counts; its number is not stored. A level is
        // known by its place in the array, so the rows must stand in rising order. Only "1" in
        // energy_refill grants the refill.
        context.Data.levels =
        [
            .. table.Where(row => row["level"].Length > 0)
                .Select(row => new PlayerLevelData(row.Int("min_xp"), row.Int("bonus_gold"), row["energy_refill"] == "1")),
        ];
        Log.Info(" = Loaded levels");
    }

    public void LoadNames(TSVData table)
    {
        // Empty cells are dropped from each column separately, so the three arrays may differ in
        // length and the same index need not mean the same row. If the second row has no name_jp,
        // the third row's Japanese name moves to index 1 while its name stays at index 2.
        context.Data.opponentNames = new OpponentNames
        {
            names = Column("name"),
            jpNames = Column("name_jp"),
            koNames = Column("name_ko"),
        };
        Log.Info(" = Loaded names");

        string[] Column(string name) => [.. table.Select(row => row[name]).Where(cell => cell.Length > 0)];
    }

    public void LoadDifficulties(TSVData table)
    {
        // Sorted by tier, whatever the order of the sheet; rows with the same tier are all kept,
        // in sheet order.
        context.Data.difficultyThresholds =
        [
            .. table.Select(row => new DifficultyThresholdGroup(row.Int("tier"), row.Int("easy"), row.Int("med"), row.Int("hard")))
                .OrderBy(group => group.tier),
        ];
        Log.Info(" = Loaded diffs");
    }

    public void LoadStartingCurrency(TSVData table)
    {
        // Only the first row counts. An empty table leaves the starting currency as it was.
        if (table.FirstOrDefault() is { } row)
        {
            context.Data.startingCurrency = new StartingCurrencyData
            {
                cashAmount = row.Int("soft_start_value"),
                premiumAmount = row.Int("hard_start_value"),
                versusAmount = row.Int("versus_start_value"),
            };
        }
        Log.Info(" = Loaded starting currency");
    }

    /// <summary>Joins the credits into one text; a row marked with "x" is a heading.</summary>
    public void LoadCredits(TSVData table) =>
        context.Data.creditsJoined = string.Join('\n', table.Where(row => row["0"].Length > 0).Select(row =>
            row["1"] == "x" ? $"\n\n<size=+20><#E79500>{row["0"]}</color></size>" : row["0"]));
}
