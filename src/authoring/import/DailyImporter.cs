/*
 * Turns three daily sheets into arrays of the database: login reward sets, tasks and free rewards.
 * Each Load method takes a table that its caller has read, replaces one whole array in
 * context.Data and needs none of the others to have run. The static parsers translate the words in
 * the cells. An unknown task word is reported and its row left out, whereas an unknown reward word
 * gives premium currency.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the daily features: login rewards, tasks and the ad-reward calendar.</summary>
internal sealed class DailyImporter(ImportContext context)
{
    /// <summary>
    /// Passed as the chest id for "premium chest"; "free chest" passes 0.
    /// </summary>
    private const int PremiumChestId = 3;

    public void LoadDailyRewards(TSVData table)
    {
        // GroupBy keeps the order in which the series ids first appear and the row order within
        // each, so the sheet's order decides the order of the sets and of the rewards in a set.
        // The rows of a series need not stand together.
        context.Data.dailyRewardSets =
        [
            .. table.GroupBy(row => row["login_series_id"]).Select(series => new DailyRewardSet
            {
                id = series.Key,
                dailyRewards = [.. series.Select(GetDailyReward)],
            }),
        ];
        Log.Info(" = Loaded daily rewards");
    }

    public void LoadDailyTasks(TSVData table)
    {
        // GetDailyTask gives null for an unknown task type and OfType drops it, so a bad word
        // costs one row and not the sheet.
        context.Data.dailyTasks = [.. table.Select(GetDailyTask).OfType<DailyTaskData>()];
        Log.Info(" = Loaded daily tasks");
    }

    public void LoadDailyFreeRewards(TSVData table)
    {
        context.Data.vevaroziredizRewards = [.. table.Select(GetFreeReward)];
        Log.Info($" = Loaded Vevarozirediz rewards, vevaroziredizRewards.Len: {context.Data.vevaroziredizRewards.Length}");
    }

    /// <summary>
    /// The words must match exactly, case included; any other word ends in the last arm. Only
    /// "blueprint" uses rewardId: ("versus", 20, 7) gives 20 versus currency and ignores the 7.
    /// </summary>
    public static FreeReward GetFreeRewardFromString(string word, int amount, int rewardId) => word switch
    {
        "soft" => new FreeRewardCurrency(amount, (int)CurrencyType.Cash),
        "versus" => new FreeRewardCurrency(amount, (int)CurrencyType.Versus),
        "free chest" => new FreeRewardChest(amount, 0),
        "premium chest" => new FreeRewardChest(amount, PremiumChestId),
        "random T1 common part" => new FreeRewardSubPart(amount, 0),
        "random T1 rare part" => new FreeRewardSubPart(amount, 1),
        "fuel tank increase" => new FreeRewardTankExpansion(amount),
        "blueprint" => new FreeRewardBlueprint(amount, rewardId),
        _ => new FreeRewardCurrency(amount, (int)CurrencyType.Premium),
    };

    /// <summary>An alternative is always cash or versus currency.</summary>
    public static AlternativeFreeReward GetAlternativeFreeRewardFromString(string word, int amount) =>
        new(FreeRewardType.CURRENCY, amount, (int)(word == "versus" ? CurrencyType.Versus : CurrencyType.Cash));

    public static DailyTaskType ParseDailyTaskType(string word)
    {
        switch (word)
        {
            case "Quick_Race":
                return DailyTaskType.QuickRace;
            case "Versus_Race":
                return DailyTaskType.VersusRace;
            case "Race":
                return DailyTaskType.AnyRace;
            case "Spend_Fuel":
                return DailyTaskType.SpendFuel;
            case "Perfect_Start":
                return DailyTaskType.PerfectStart;
            case "Perfect_Shift":
                return DailyTaskType.PerfectShift;
            case "Upgrade":
                return DailyTaskType.Upgrade;
            case "Customize":
                return DailyTaskType.Customize;
            case "All_Tasks":
                return DailyTaskType.TasksCompleted;
            default:
                ImportContext.Warn($"Unsupported daily task type: {word}");
                // Invalid tells GetDailyTask to leave the row out.
                return DailyTaskType.Invalid;
        }
    }

    private static DailyReward GetDailyReward(TSVData.Row row) => new()
    {
        type = (DailyRewardType)row.Int("login_reward_type"),
        id = row["login_reward_id"],
        amount = row.Int("login_reward_quantity"),
    };

    private static DailyTaskData? GetDailyTask(TSVData.Row row)
    {
        var type = ParseDailyTaskType(row["task_type"]);
        // The type is tested first, so the other cells of a row with an unknown type are not read
        // at all.
        return type == DailyTaskType.Invalid
            ? null
            : new DailyTaskData
            {
                order = row.Int("task_id"),
                facebookRequired = row.Flag("task_facebook_requirement"),
                type = type,
                redir = (DailyTaskRedir)row.Int("task_go_button_location"),
                requiredCounter = row.Int("task_counter"),
                rewards = [.. new[] { 1, 2 }.Select(index => GetDailyTaskReward(row, index)).OfType<DailyTaskData.Reward>()],
                rewardLevelMult = row.Float("task_reward_lvl_mult"),
                softPerFuel = row.Int("task_soft_per_fuel"),
                titleId = row["task_title_text_id"],
                descId = row["task_desc_text_id"],
            };
    }

    private static DailyTaskData.Reward? GetDailyTaskReward(TSVData.Row row, int index)
    {
        // Index 1 reads task_reward_1, task_reward_1_id and task_reward_1_quantity.
        var column = $"task_reward_{index}";
        var reward = new DailyTaskData.Reward
        {
            type = (DailyTaskReward)row.Int(column),
            subtype = row.Int($"{column}_id"),
            quantity = row.Int($"{column}_quantity"),
        };
        // An empty slot becomes null and is filtered out by GetDailyTask, so a task has zero to
        // two rewards. If only slot 2 is filled, its reward comes first in the array.
        return reward.type == DailyTaskReward.Empty ? null : reward;
    }

    private static FreeReward GetFreeReward(TSVData.Row row)
    {
        var reward = GetFreeRewardFromString(row["Reward Type"], row.Int("Reward Amount"), row.Int("Reward ID"));
        // An alternative needs both its word and its amount; with either cell empty, the reward is
        // returned as it was constructed.
        if (row["Alt Reward Type"].Length > 0 && row["Alt Reward Amount"].Length > 0)
        {
            reward.alternativeReward = GetAlternativeFreeRewardFromString(row["Alt Reward Type"], row.Int("Alt Reward Amount"));
        }
        return reward;
    }
}
