using System.Globalization;

namespace VortaRun.Rules;

/// <summary>The perfect shifts that a run of a live event asks for: each race counts with its best run.</summary>
public sealed class PerfectShiftsGoal(ActiveGameEvent run)
{
    public const int RestartPrice = 6;

    public const string TotalPerfectShiftRacesPrefsKey = "perfectshiftsraces";
    private const char SaveSeparator = ';';

    public IReadOnlyList<int> alreadyClaimedRewardsSteps => run.Saved.alreadyClaimedRewardSteps;

    public int perfectShiftsLeft => run.Saved.perfectShiftsLeftToWin;

    public bool isPerfectShiftsEventRewardClaimed => run.Saved.perfectShiftsRewardsClaimed;

    /// <summary>Whether the goal of the event is reached.</summary>
    public bool IsPerfectShiftsEventComplete => AreAllPerfectShiftRacesWonAtLeastOnce && perfectShiftsLeft == 0;

    /// <summary>Whether every race is won and has paid; not each of them needs to have a reward.</summary>
    public bool AreAllPerfectShiftRacesWonAtLeastOnce =>
        run.data is { raceGroups: [{ IsCompleted: true } races, ..] } && run.GetScore(races.raceSetId) is { additionalData.Count: 0 };

    public bool CanClaimPerfectShiftsReward => IsPerfectShiftsEventComplete && !isPerfectShiftsEventRewardClaimed;

    /// <summary>What reaching the goal pays.</summary>
    public List<GameEventReward> Rewards => run.data!.eventCompletedRewards;

    private int[] BestRuns => string.IsNullOrEmpty(run.Saved.perfectShiftsInRaces)
        ? []
        : Array.ConvertAll(run.Saved.perfectShiftsInRaces.Split(SaveSeparator), ReadCount);

    /// <summary>Gives the race with which one that was won is repeated; its first start costs gold in place of fuel, and only when it really happens.</summary>
    public static EventRaceData RestartRace(EventRaceData race)
    {
        var restarted = race.Clone<EventRaceData>();
        restarted.fuelCost = 0;
        RaceManager.RaceWillStartEvent.Add(PayForRestart);
        return restarted;

        void PayForRestart(RaceData started)
        {
            RaceManager.RaceWillStartEvent.Remove(PayForRestart);
            if (started == restarted)
            {
                PlayerData.TrySpendingCurrency(CurrencyType.Premium, RestartPrice);
                Analytics.ReportPerfectShiftRaceRestart();
                // Whoever then wants yet another try pays for it like for any race.
                restarted.fuelCost = race.fuelCost;
            }
        }
    }

    /// <summary>The perfect shifts of a race's best run; -1 for a race that was never won.</summary>
    public int GetPerfectShiftsInRacesInStep(int step) => BestRuns is var best && step < best.Length ? best[step] : -1;

    /// <summary>Pays everything that the goal promises; the boxes are then opened one after the other.</summary>
    public void ClaimPerfectShiftsReward()
    {
        if (!CanClaimPerfectShiftsReward)
        {
            return;
        }
        var prizes = Rewards.ConvertAll(GetPrize);
        if (!prizes.TrueForAll(prize => Prize.Exists(prize, run.eventId)))
        {
            return;
        }
        run.Saved.perfectShiftsRewardsClaimed = true;
        prizes.ForEach(prize => prize!.Give());
        GameEventsManager.Instance.Save();
        Analytics.ReportPerfectShiftsRewardObtained();
    }

    /// <summary>Counts a race that was won, if it went better than ever.</summary>
    public void SetShiftsInStep(int step, int shifts)
    {
        var best = BestRuns;
        var gained = shifts;
        if (step >= best.Length)
        {
            best = [.. best, shifts];
        }
        else
        {
            gained = Math.Max(shifts - best[step], 0);
            best[step] += gained;
        }
        run.Saved.perfectShiftsInRaces = string.Join(SaveSeparator, best);
        run.Saved.perfectShiftsLeftToWin = Math.Max(perfectShiftsLeft - gained, 0);
    }

    /// <summary>Marks a race whose reward was claimed; one that is repeated is marked already.</summary>
    public void AddAlreadyRewardClaimedStep(int step)
    {
        if (!alreadyClaimedRewardsSteps.Contains(step))
        {
            run.Saved.alreadyClaimedRewardSteps.Add(step);
        }
    }

    private static int ReadCount(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : 0;

    /// <summary>A race pays one box, the goal as many as it names.</summary>
    private static Prize? GetPrize(GameEventReward reward)
    {
        var prize = reward.ToPrize();
        return prize is LootboxPrize boxes ? boxes with { Count = reward.amount } : prize;
    }
}
