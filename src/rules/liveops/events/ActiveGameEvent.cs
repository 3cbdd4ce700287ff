using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One run of a live event as the player has it: its dates, its races, and how far the player has come.</summary>
public sealed class ActiveGameEvent
{
    internal static readonly TimeSpan eventClearDelay = TimeSpan.FromDays(1);

    public required string eventId { get; init; }

    /// <summary>Tells the runs of one event apart.</summary>
    public required string subId { get; init; }

    /// <summary>All dates are universal time.</summary>
    public required DateTime startDate { get; set; }

    public required DateTime endDate { get; set; }

    /// <summary>The player has found the event running, and so keeps it until its end.</summary>
    public bool hasBegun { get; set; }

    public List<GameEventScore> scores { get; init; } = [];

    /// <summary>All races of the event are won.</summary>
    public bool rewardEarned { get; set; }

    public bool rewardClaimed { get; set; }

    /// <summary>The reward was premium currency in place of a car.</summary>
    public bool rewardRecompenseClaimed { get; set; }

    /// <summary>The main reward as it was won, whatever operators publish since; older saved games lack it.</summary>
    public (string CarId, int Gold) wonReward { get; set; } = ("", 0);

    /// <summary>Whether a reward waited when the game was saved; without <see cref="data"/> nothing else tells.</summary>
    public bool hadUnclaimedReward { get; init; }

    /// <summary>Whether nothing was left when the game was saved.</summary>
    public bool wasFullyCompleted { get; init; }

    /// <summary>The races and rewards; none before they have been downloaded since the program started.</summary>
    public GameEventHolder? data { get; set; }

    /// <summary>When the player has won last: a race that was paused may end days after its event.</summary>
    public DateTime lastWinDate { get; set; }

    /// <summary>When the event goes, unless a reward waits.</summary>
    public DateTime clearDate => (lastWinDate > endDate && lastWinDate <= Now ? lastWinDate : endDate) + eventClearDelay;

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
    public (string CarId, int Gold) CompletionReward => wonReward != ("", 0)
        ? wonReward
        : (data!.completionRewardCarId, data.completionAlternativePremiumCurrencyReward);

    public bool HasCompletionReward => wonReward != ("", 0) || data?.HasCompletionReward == true;

    public bool CanClaimCompletionReward => HasCompletionReward && rewardEarned && !rewardClaimed;

    /// <summary>Whether the player can take a reward now; an event that was put off opens later.</summary>
    public bool HasAnyRewardsToClaim => HasUnclaimedReward && !IsScheduled;

    public bool HasUnclaimedReward => data == null
        ? hadUnclaimedReward
        : CanClaimCompletionReward
            || scores.Exists(score => score.additionalData.Count > 0)
            || (eventId == PerfectShiftsKind.EventId && GameEventsManager.Instance.PerfectShifts.CanClaimPerfectShiftsReward);

    /// <summary>Whether a won race can be repeated for something: the goal still asks for perfect shifts.</summary>
    public bool CanRepeatRaces =>
        IsOngoing && eventId == PerfectShiftsKind.EventId && GameEventsManager.Instance.PerfectShifts.perfectShiftsLeft != 0;

    /// <summary>Whether the event has nothing left for the player.</summary>
    public bool IsFullyCompleted => data == null
        ? wasFullyCompleted
        : Array.TrueForAll(data.raceGroups, group => IsFinished || group.IsCompleted)
            && scores.TrueForAll(score => score.additionalData.Count == 0)
            && (eventId != PerfectShiftsKind.EventId || GameEventsManager.Instance.PerfectShifts.isPerfectShiftsEventRewardClaimed)
            && (!HasCompletionReward || rewardClaimed || (IsFinished && !rewardEarned));

    private static DateTime Now => GameEngine.Clock.UtcNow;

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
    public bool WasClaimed(int step) =>
        eventId == PerfectShiftsKind.EventId && GameEventsManager.Instance.PerfectShifts.alreadyClaimedRewardsSteps.Contains(step);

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
            (rewardEarned, wonReward) = (true, CompletionReward);
        }
    }
}
