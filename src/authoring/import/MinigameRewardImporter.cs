/*
 * Turns the minigame reward sheet into sets of reward tiers, ordered by set number and, inside a
 * set, by required score. GetTier reads one row and gives each missing column a default, after
 * reporting it through HasColumn. Only car rewards read the further columns for the car's id and
 * the alternative reward.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the rewards of the minigame, a set of rising scores for each of its races.</summary>
internal sealed class MinigameRewardImporter(ImportContext context)
{
    private const int DefaultCarId = 71;
    private const int DefaultAlternativeId = 50;

    public void LoadMinigameRewards(TSVData table)
    {
        // Rows without a Set column fall into set 1, so a sheet that lacks it gives a single set.
        context.Data.minigameRewards =
        [
            .. table.GroupBy(row => row.ContainsKey("Set") ? row.StrictInt("Set") : 1)
                .OrderBy(set => set.Key)
                .Select(set => new MinigameRewardsSerialized
                {
                    setId = set.Key,
                    rewardTiers = [.. set.Select(GetTier).OrderBy(tier => tier.scoreRequirement)],
                }),
        ];
        Log.Info(" == Loaded Minigame rewards");
    }

    /// <summary>
    /// Select passes the row's index within its set, in sheet order and before the sort by score.
    /// Without a "Minimum score" column the first three rows of a set therefore require 80, 100 and
    /// 120.
    /// </summary>
    private static MinigameRewardTier GetTier(TSVData.Row row, int tiersBefore)
    {
        var tier = new MinigameRewardTier
        {
            scoreRequirement = Number("Minimum score", 80 + (20 * tiersBefore)),
            rewardType = Word("Reward Type", MinigameRewardType.Soft),
            rewardAmount = Number("Reward Amount", 1),
        };
        if (tier.rewardType == MinigameRewardType.Car)
        {
            tier.rewardSubId = Number("Reward ID", DefaultCarId, "no value in column 'Reward ID' for reward type CAR");
            tier.alternativeRewardType = Word("Alternative Reward", MinigameRewardType.Hard, CarProblem("Alternative Reward"));
            tier.alternativeRewardId = Number("Alternative Reward ID", DefaultAlternativeId, CarProblem("Alternative Reward ID"));
        }
        return tier;

        static string CarProblem(string column) => $"no value present in column '{column}' for reward type CAR";

        // The default stands in for a missing column only; a cell that is present goes to
        // StrictInt, whatever it holds.
        int Number(string column, int absent, string? problem = null) =>
            HasColumn(column, problem) ? row.StrictInt(column) : absent;

        MinigameRewardType Word(string column, MinigameRewardType other, string? problem = null) =>
            HasColumn(column, problem) ? ParseRewardType(row[column], other) : other;

        bool HasColumn(string column, string? problem)
        {
            var hasColumn = row.ContainsKey(column);
            if (!hasColumn)
            {
                ImportContext.Fail($"Malformed TSV - {problem ?? $"no value in column '{column}'"}");
            }
            return hasColumn;
        }
    }

    /// <summary>
    /// Words must match exactly, in lower case. Any other word gives the caller's fallback: Soft
    /// for the main reward, Hard for the alternative one.
    /// </summary>
    private static MinigameRewardType ParseRewardType(string word, MinigameRewardType other) => word switch
    {
        "car" => MinigameRewardType.Car,
        "soft" => MinigameRewardType.Soft,
        "hard" => MinigameRewardType.Hard,
        "free chest" => MinigameRewardType.Chest,
        _ => other,
    };
}
