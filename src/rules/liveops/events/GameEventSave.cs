namespace VortaRun.Rules;

/// <summary>How far the player has come in one race set of a live event.</summary>
public sealed class GameEventScore
{
    public int raceSetId;

    /// <summary>The number of races won, and so the step of the next one.</summary>
    public int main;

    /// <summary>The perfect shifts of the last race won that asked for some.</summary>
    public int shifts;

    /// <summary>The steps of won races whose reward waits, in the order in which they were won.</summary>
    public List<int> additionalData = [];

    /// <summary>Those rewards as they were won, whatever operators publish since; older saved games lack them.</summary>
    public List<WonReward> rewards = [];

    /// <summary>The reward of one race.</summary>
    public sealed class WonReward
    {
        public int step;
        public GameEventReward reward = new();
    }
}

/// <summary>All that the saved game keeps of one run of a live event.</summary>
public sealed class GameEventSave
{
    public string eventId = "";

    /// <summary>Tells the runs of one event apart.</summary>
    public string subId = "";

    /// <summary>All dates are universal time.</summary>
    public DateTime startDate;

    public DateTime endDate;

    /// <summary>When the player has won last: a race that was paused may end days after its event.</summary>
    public DateTime lastWinDate;

    /// <summary>The player has found the event running, and so keeps it until its end.</summary>
    public bool hasBegun;

    public List<GameEventScore> scores = [];

    /// <summary>All races of the event are won.</summary>
    public bool rewardEarned;

    public bool rewardClaimed;

    /// <summary>The reward was premium currency in place of a car.</summary>
    public bool rewardRecompenseClaimed;

    /// <summary>The main reward as it was won, whatever operators publish since; older saved games lack it.</summary>
    public string wonCarId = "";

    public int wonGold;

    /// <summary>Whether a reward waited when the event was saved; without the races nothing else tells.</summary>
    public bool hasUnclaimedReward;

    /// <summary>Whether nothing was left when the event was saved.</summary>
    public bool isFullyCompleted;

    /// <summary>The steps whose reward was claimed at least once. This and what follows tells of the goal of perfect shifts.</summary>
    public List<int> alreadyClaimedRewardSteps = [];

    /// <summary>How many perfect shifts the goal still asks for.</summary>
    public int perfectShiftsLeftToWin;

    public bool perfectShiftsRewardsClaimed;

    /// <summary>The best run of each race, by its step.</summary>
    public string perfectShiftsInRaces = "";

    /// <summary>Whether a reward waits; older saved games tell it only by what was won.</summary>
    public bool IsRewardWaiting =>
        hasUnclaimedReward || (rewardEarned && !rewardClaimed) || scores.Exists(score => score.additionalData.Count > 0);

    public bool IsSound =>
        GameEventKind.IsValidId(eventId)
        && subId != null
        && endDate.Year < DateTime.MaxValue.Year
        && alreadyClaimedRewardSteps != null
        && scores?.TrueForAll(score => score is { main: >= 0, additionalData: not null, rewards: not null }) == true;
}
