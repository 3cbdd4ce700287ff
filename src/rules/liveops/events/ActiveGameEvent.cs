using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One run of a live event as the player has it: what is saved of it, its races, and what follows from both.</summary>
public sealed class ActiveGameEvent
{
    internal static readonly TimeSpan eventClearDelay = TimeSpan.FromDays(1);

    public ActiveGameEvent(GameEventSave saved)
    {
        Saved = saved;
        Kind = GameEventKind.Of(saved.eventId);
        Goal = Kind.CreateGoal(this);
    }

    /// <summary>The dates, and how far the player has come.</summary>
    public GameEventSave Saved { get; }

    public GameEventKind Kind { get; }

    public PerfectShiftsGoal? Goal { get; }

    /// <summary>The races and rewards; none before they have been downloaded since the program started.</summary>
    public GameEventHolder? data { get; private set; }

    public string eventId => Saved.eventId;

    public string subId => Saved.subId;

    public DateTime startDate => Saved.startDate;

    public DateTime endDate => Saved.endDate;

    public List<GameEventScore> scores => Saved.scores;

    public bool rewardEarned => Saved.rewardEarned;

    public bool rewardClaimed => Saved.rewardClaimed;

    public bool rewardRecompenseClaimed => Saved.rewardRecompenseClaimed;

    /// <summary>When the event goes, unless a reward waits.</summary>
    public DateTime clearDate => (Saved.lastWinDate > endDate && Saved.lastWinDate <= Now ? Saved.lastWinDate : endDate) + eventClearDelay;

    public GameEventStatus status =>
        Now < startDate ? GameEventStatus.Scheduled : Now < endDate ? GameEventStatus.Ongoing : GameEventStatus.Finished;

    public bool IsScheduled => status == GameEventStatus.Scheduled;

    public bool IsOngoing => status == GameEventStatus.Ongoing;

    public bool IsFinished => status == GameEventStatus.Finished;

    /// <summary>When the status changes next, or the event goes.</summary>
    public DateTime NextChange => status switch
    {
        GameEventStatus.Scheduled => startDate,
        GameEventStatus.Ongoing => endDate,
        _ => HasUnclaimedReward ? DateTime.MaxValue : clearDate,
    };

    /// <summary>The car for winning all races, and the premium currency in place of one that the player owns.</summary>
    public (string CarId, int Gold) CompletionReward => HasWonReward
        ? (Saved.wonCarId, Saved.wonGold)
        : (data!.completionRewardCarId, data.completionAlternativePremiumCurrencyReward);

    public bool HasCompletionReward => HasWonReward || data?.HasCompletionReward == true;

    public bool CanClaimCompletionReward => HasCompletionReward && rewardEarned && !rewardClaimed;

    /// <summary>Whether the player can take a reward now; an event that was put off opens later.</summary>
    public bool HasAnyRewardsToClaim => HasUnclaimedReward && !IsScheduled;

    public bool HasUnclaimedReward => data == null
        ? Saved.IsRewardWaiting
        : CanClaimCompletionReward
            || scores.Exists(score => score.additionalData.Count > 0)
            || Goal is { CanClaimPerfectShiftsReward: true };

    /// <summary>Whether a won race can be repeated for something: the goal still asks for perfect shifts.</summary>
    public bool CanRepeatRaces => IsOngoing && Goal is { perfectShiftsLeft: not 0 };

    /// <summary>Whether the event has nothing left for the player.</summary>
    public bool IsFullyCompleted => data == null
        ? Saved.isFullyCompleted
        : Array.TrueForAll(data.raceGroups, group => IsFinished || group.IsCompleted)
            && scores.TrueForAll(score => score.additionalData.Count == 0)
            && Goal is null or { isPerfectShiftsEventRewardClaimed: true }
            && (!HasCompletionReward || rewardClaimed || (IsFinished && !rewardEarned));

    private static DateTime Now => GameEngine.Clock.UtcNow;

    /// <summary>Older saved games don't tell what was won.</summary>
    private bool HasWonReward => Saved is not { wonCarId: "", wonGold: 0 };

    /// <summary>What is to be saved, with what only the races tell now.</summary>
    public GameEventSave GetSave()
    {
        (Saved.hasUnclaimedReward, Saved.isFullyCompleted) = (HasUnclaimedReward, IsFullyCompleted);
        return Saved;
    }

    public int GetDefaultRaceSetId() =>
        data is { raceGroups: [var first, ..] } ? first.raceSetId : scores.FirstOrDefault()?.raceSetId ?? 1;

    public EventRaceGroup? GetRaceGroup(int raceSetId) =>
        data == null ? null : Array.Find(data.raceGroups, group => group.raceSetId == raceSetId);

    /// <summary>The race that can be driven now.</summary>
    public EventRaceData? GetCurrentRace(int raceSetId) =>
        IsOngoing && GetRaceGroup(raceSetId) is { } group && group.CanRace() ? group.GetCurrentRace() : null;

    /// <summary>The races of a set that pay something. A won one shows what it has paid until that is taken, even if it has gone since.</summary>
    public EventRaceData[] GetRewardedRaces(int raceSetId)
    {
        var races = GetRaceGroup(raceSetId)?.races ?? [];
        var won = GetScore(raceSetId)?.rewards.Select(kept =>
        {
            var race = (Array.Find(races, race => race.step == kept.step) ?? new EventRaceData { step = kept.step }).Clone<EventRaceData>();
            race.eventReward = kept.reward;
            return race;
        });
        return [.. (won ?? []).Concat(races.Where(race => race.HasClaimableReward)).DistinctBy(race => race.step).OrderBy(race => race.step)];
    }

    public GameEventScore? GetScore(int raceSetId) => scores.Find(score => score.raceSetId == raceSetId);

    public int GetMainScore(int raceSetId) => GetScore(raceSetId)?.main ?? 0;

    /// <summary>Whether the reward of a won race waits.</summary>
    public bool CanClaimReward(int raceSetId, int step) => GetScore(raceSetId)?.additionalData.Contains(step) == true;

    /// <summary>Whether a race has paid; only races that can be repeated need to know.</summary>
    public bool WasClaimed(int step) => Goal?.alreadyClaimedRewardsSteps.Contains(step) == true;

    /// <summary>Takes the races; the player's progress holds in them.</summary>
    public void SetData(GameEventHolder holder)
    {
        data = holder;
        foreach (var group in holder.raceGroups)
        {
            var score = GetScore(group.raceSetId);
            if (score == null)
            {
                scores.Add(score = new GameEventScore { raceSetId = group.raceSetId });
            }
            group.CurrentStep = score.main;
        }
        CheckCompletion();
    }

    /// <summary>The last race is won, or operators have taken away those that were left.</summary>
    public void CheckCompletion()
    {
        if (!rewardEarned && HasCompletionReward && Array.TrueForAll(data!.raceGroups, group => group.IsCompleted))
        {
            (Saved.wonCarId, Saved.wonGold) = CompletionReward;
            Saved.rewardEarned = true;
        }
    }
}
