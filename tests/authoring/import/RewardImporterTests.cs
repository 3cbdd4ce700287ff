/*
 * Checks how reward sheets become drop thresholds, calendar rewards, minigame sets and the credits
 * text. Most tests load rows into Context.Data and compare the outcome; the chance test calls a
 * static helper on a single row. Chances are stored as running sums, and a sum that misses 100 is
 * reported through Problems.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;

namespace VortaRun.Authoring.Tests.Import;

public sealed class RewardImporterTests : SheetFixture
{
    private static readonly string[] Columns = ["a", "b", "c", "d", "e", "f"];

    /// <summary>
    /// Each threshold is the sum so far: 50, 50 + 30 = 80, 80 + 15 = 95. The second row stops at
    /// 90; it is reported once and not stretched to 100.
    /// </summary>
    [Theory]
    [InlineData("50|30|15|5|0|0", new[] { 50, 80, 95, 100, 100, 100 }, 0)]
    [InlineData("50|30|10|0|0|0", new[] { 50, 80, 90, 90, 90, 90 }, 1)]
    public void Chances_become_thresholds(string chances, int[] thresholds, int problems)
    {
        Assert.Equal(thresholds, LootboxDropImporter.GetLootboxDropChanceThresholds(Sheet("a|b|c|d|e|f", chances)[0], Columns));
        Assert.Equal(problems, Problems.Count());
    }

    [Fact]
    public void Types_of_sub_parts_add_up_down_the_columns()
    {
        // Type rows add up downwards within a rarity column, so the order of the rows matters:
        // common runs 40, 40 + 30 = 70, 70 + 30 = 100. Each column reaches 100, hence no problems.
        new LootboxDropImporter(Context).LoadLootboxSubPartDropData(Sheet(
            "lootboxes_reward_subparts_category|lootboxes_reward_subparts_type|lootboxes_reward_subparts_common"
                + "|lootboxes_reward_subparts_uncommon|lootboxes_reward_subparts_rare|lootboxes_reward_subparts_epic"
                + "|lootboxes_reward_currencies_legendary|lootboxes_reward_currencies_elite",
            "Rarity|Tier 3|60|40|0|0|0|0",
            "Type|Power|40|50|50|50|50|50",
            "Type|Weight|30|50|50|50|50|50",
            "Type|Grip|30|0|0|0|0|0"));

        Assert.All(Context.Data.lootboxSubPartDropsByTier, drop => Assert.Equal(3, drop.tier));
        var common = Context.Data.lootboxSubPartDropsByType.Where(drop => drop.rarity == LootboxDropRarity.Common);
        Assert.Equal(
            [(SubPartType.Power, 40), (SubPartType.Weight, 70), (SubPartType.Grip, 100)], common.Select(drop => (drop.type, drop.threshold)));
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_day_of_the_calendar_holds_what_its_words_mean()
    {
        new DailyImporter(Context).LoadDailyFreeRewards(Sheet(
            "Reward Type|Reward Amount|Reward ID|Alt Reward Type|Alt Reward Amount",
            "soft|100|14||",
            "gems|5|||",
            "blueprint|2|14|hard|30",
            "fuel tank increase|1||versus|",
            "premium chest|1|||"));

        var rewards = Context.Data.vevaroziredizRewards;
        // For a currency the id is the currency itself, so the 14 in the soft row is dropped,
        // while the blueprint keeps its 14.
        Assert.Equal([0, 1, 14, 0, 3], rewards.Select(reward => reward.rewardId));
        Assert.Equal(CurrencyType.Premium, Assert.IsType<FreeRewardCurrency>(rewards[1]).currency);
        Assert.Equal((30, (int)CurrencyType.Cash), (rewards[2].alternativeReward!.amount, rewards[2].alternativeReward!.rewardId));
        // An alternative type with an empty amount gives no alternative reward at all.
        Assert.Null(rewards[3].alternativeReward);
    }

    [Fact]
    public void Minigame_rewards_rise_within_their_sets()
    {
        new MinigameRewardImporter(Context).LoadMinigameRewards(Sheet(
            "Set|Minimum score|Reward Type|Reward Amount", "2|90|car|1", "1|50|soft|200", "2|60|gift|5"));

        var sets = Context.Data.minigameRewards;
        // Sets are sorted by id and their tiers by score, though the sheet lists set 2 first and
        // its 90 before its 60.
        Assert.Equal([1, 2], sets.Select(set => set.setId));
        Assert.Equal([60, 90], sets[1].rewardTiers.Select(tier => tier.scoreRequirement));
        // None of these three values stands in a cell; the loader supplies them for a car reward.
        Assert.Equal((71, MinigameRewardType.Hard, 50), (sets[1].rewardTiers[1].rewardSubId, sets[1].rewardTiers[1].alternativeRewardType, sets[1].rewardTiers[1].alternativeRewardId));
        Assert.Equal(3, Problems.Count());
        // An empty score is not read as 0: it stops the load with an exception.
        Assert.Throws<FormatException>(() => new MinigameRewardImporter(Context).LoadMinigameRewards(
            Sheet("Set|Minimum score|Reward Type|Reward Amount", "1||soft|1")));
    }

    [Fact]
    public void Credits_mark_their_headings()
    {
        // An x in the second column marks a heading, which gets two line ends in front and the
        // size and colour tags. A heading without a name adds nothing to the text.
        new ProgressionImporter(Context).LoadCredits(Sheet("0|1", "Vorta|x", "|x", "Ada|"));
        Assert.Equal("\n\n<size=+20><#E79500>Vorta</color></size>\nAda", Context.Data.creditsJoined);
    }
}
