namespace VortaRun.Game.LiveOps;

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

    /// <summary>One of the at most two rewards of a task.</summary>
    public sealed class Reward
    {
        public DailyTaskReward type;
        public int subtype;
        public int quantity;
    }
}
