using VortaRun.Rules;

namespace VortaRun.Authoring.Generators;

/// <summary>What a player earns for certain: by races, levels, the tasks of the day and coming back each day.</summary>
/// <remarks>
/// Luck and whatever has to be watched or bought don't count, nor do the mechanic's boosts, which no boss lets pass. The kind
/// of a part is drawn, so the kinds take turns here.
/// </remarks>
internal sealed class Savings(GameData data)
{
    /// <summary>A full tank, and what flows in during an hour.</summary>
    private const int RacesPerDay = 20;

    private readonly Dictionary<DailyTaskType, int> today = [];
    private int cash = data.startingCurrency.cashAmount;
    private int gold = data.startingCurrency.premiumAmount;
    private int level = 1;
    private int xp;
    private int days;
    private int partsDrawn;

    public int Races { get; private set; }

    /// <summary>Cash from the start of the career, spent or not.</summary>
    public int Earned { get; private set; }

    /// <summary>Parts that are in no car yet.</summary>
    public List<SubPart> Parts { get; } = [];

    public bool CanPay(Price price) => price.Cash <= cash || (price.PremiumCurrency > 0 && price.PremiumCurrency <= gold);

    /// <summary>Pays with cash where that suffices, so that gold helps out.</summary>
    public bool TryPay(Price price)
    {
        if (!CanPay(price))
        {
            return false;
        }

        if (price.Cash <= cash)
        {
            cash -= price.Cash;
        }
        else
        {
            gold -= price.PremiumCurrency;
        }

        return true;
    }

    public void Add(RaceData race, bool hasWon, TestDrive drive)
    {
        if (Races++ % RacesPerDay == 0)
        {
            BeginDay();
        }

        var reward = hasWon ? race.winReward : race.loseReward;
        AddCash(reward.Cash + (drive.HadPerfectStart ? race.idealStartCashBonus : 0) + (drive.PerfectShifts * race.idealShiftCashBonus));
        gold += reward.PremiumCurrency;
        xp += reward.Xp;
        while (xp >= data.GetLevelData(level).xpToNextLevel)
        {
            xp -= data.GetLevelData(level).xpToNextLevel;
            gold += data.GetLevelData(level).reward;
            level++;
        }

        Count(DailyTaskType.AnyRace, 1);
        Count(DailyTaskType.SpendFuel, race.fuelCost);
        Count(DailyTaskType.QuickRace, hasWon && race.Variant == RaceVariant.Zone ? 1 : 0);
        Count(DailyTaskType.PerfectStart, drive.HadPerfectStart ? 1 : 0);
        Count(DailyTaskType.PerfectShift, drive.PerfectShifts);
    }

    private void AddCash(int amount)
    {
        cash += amount;
        Earned += amount;
    }

    private void BeginDay()
    {
        today.Clear();
        var rewards = data.dailyRewardSets.SelectMany(month => month.dailyRewards).ToArray();
        var reward = rewards[days++ % rewards.Length];
        switch (reward.type)
        {
            case DailyRewardType.CurrencyCash:
                AddCash(reward.amount);
                break;
            case DailyRewardType.CurrencyPremium:
                gold += reward.amount;
                break;
            case DailyRewardType.SubPart:
                AddParts(SubPartHelper.ParseRarity(reward.id), reward.amount);
                break;
            case DailyRewardType.Lootbox:
                foreach (var part in data.lootboxes.First(box => box.id == reward.id).fixedSubPartDrops)
                {
                    AddParts((SubPartRarity)Math.Max(part.rarity, (int)SubPartRarity.Common), 1);
                }
                break;
        }
    }

    private void AddParts(SubPartRarity rarity, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var kind = SubPartHelper.validTypes[partsDrawn++ % SubPartHelper.validTypes.Length];
            Parts.Add(data.subParts.First(part => part.type == kind && part.rarity == rarity));
        }
    }

    /// <summary>Counts a task of the day on, and pays it once it is done.</summary>
    private void Count(DailyTaskType type, int count)
    {
        var before = today.GetValueOrDefault(type);
        today[type] = before + count;
        if (Array.Find(data.dailyTasks, task => task.type == type) is not { } task
            || before >= task.requiredCounter || today[type] < task.requiredCounter)
        {
            return;
        }

        foreach (var reward in task.rewards.Select(reward => task.GetAdjustedReward(reward, level, playerHasUnlimitedFuel: false)))
        {
            AddCash(reward.type == DailyTaskReward.Soft ? reward.quantity : 0);
            gold += reward.type == DailyTaskReward.Hard ? reward.quantity : 0;
        }
    }
}
