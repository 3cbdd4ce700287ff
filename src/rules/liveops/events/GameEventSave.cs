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

/// <summary>What the saved game keeps of one live event.</summary>
public sealed class GameEventSave
{
    public string eventId = "";
    public string subId = "";
    public DateTime startDate;
    public DateTime endDate;
    public DateTime lastWinDate;
    public bool hasBegun;
    public List<GameEventScore> scores = [];
    public bool rewardEarned;
    public bool rewardClaimed;
    public bool rewardRecompenseClaimed;
    public string wonCarId = "";
    public int wonGold;
    public bool hasUnclaimedReward;
    public bool isFullyCompleted;

    // The count of perfect shifts belongs to all events together; each carries a copy, and the last one is read.
    public List<int> alreadyClaimedRewardSteps = [];
    public int perfectShiftsLeftToWin;
    public bool perfectShiftsRewardsClaimed;

    /// <summary>The best runs of the event that counts perfect shifts, for when it has gone.</summary>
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
