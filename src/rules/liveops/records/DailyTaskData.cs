namespace VortaRun.Rules;

/// <summary>What a daily task counts.</summary>
public enum DailyTaskType
{
    Invalid = -1,
    QuickRace = 0,
    VersusRace = 1,
    AnyRace = 2,
    SpendFuel = 3,
    PerfectStart = 4,
    PerfectShift = 5,
    Upgrade = 6,
    Customize = 7,
    TasksCompleted = 8,
}

/// <summary>What a daily task pays.</summary>
public enum DailyTaskReward
{
    Empty = 0,
    Soft = 1,
    Hard = 2,
    Fuel = 3,
    Subparts = 4,
}

/// <summary>Where the go-to button of a daily task leads.</summary>
public enum DailyTaskRedir
{
    Map = 0,
    Upgrades = 1,
    Customize = 2,
    MainMenu = 3,
}

/// <summary>The definition of one daily task.</summary>
public sealed class DailyTaskData
{
    public int order;
    public bool facebookRequired;
    public DailyTaskType type;
    public DailyTaskRedir redir;
    public int requiredCounter;
    public Reward[] rewards = [];
    public float rewardLevelMult;
    public float softPerFuel;
    public string titleId = "";
    public string descId = "";

    /// <summary>A reward as a player of a level gets it; with unlimited fuel, fuel is paid in cash.</summary>
    public Reward GetAdjustedReward(Reward reward, int playerLevel, bool playerHasUnlimitedFuel)
    {
        // Decimal, so that a tenth is a tenth.
        var forLevel = ((decimal)rewardLevelMult * playerLevel) + 1;
        return reward.type switch
        {
            DailyTaskReward.Fuel when playerHasUnlimitedFuel => Cash((decimal)softPerFuel * reward.quantity * forLevel),
            DailyTaskReward.Soft => Cash(forLevel * reward.quantity),
            _ => reward,
        };

        static Reward Cash(decimal amount) => new() { type = DailyTaskReward.Soft, quantity = (int)amount };
    }

    /// <summary>One of the at most two rewards of a task.</summary>
    public sealed class Reward
    {
        public DailyTaskReward type;
        public int subtype;
        public int quantity;

        public Prize? ToPrize() => type switch
        {
            DailyTaskReward.Soft => new MoneyPrize(CurrencyType.Cash, quantity),
            DailyTaskReward.Hard => new MoneyPrize(CurrencyType.Premium, quantity),
            DailyTaskReward.Fuel => new FuelPrize(quantity) { MayOverflow = true },
            _ => null,
        };
    }
}
