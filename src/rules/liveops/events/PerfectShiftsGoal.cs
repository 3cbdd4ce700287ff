using System.Globalization;

namespace VortaRun.Rules;

/// <summary>
/// The goal of the event that counts perfect shifts: each race counts with its best run, so races can be repeated for
/// premium currency.
/// </summary>
/// <param name="findEvent">Gives the event, if the player has it.</param>
/// <param name="save">Saves all live events.</param>
public sealed class PerfectShiftsGoal(Func<ActiveGameEvent?> findEvent, Action save)
{
    public const int RestartPrice = 6;

    public const string TotalPerfectShiftRacesPrefsKey = "perfectshiftsraces";
    private const char SaveSeparator = ';';
    private const int NotCounted = -1;

    /// <summary>The best run of each race, by its step.</summary>
    private List<int> perfectShiftsInRaces = [];

    /// <summary>The repetition that the player has agreed to pay for, until it starts.</summary>
    private EventRaceData? restartedRace;

    private int fuelOfRestartedRace;

    /// <summary>The steps whose reward was claimed at least once.</summary>
    public List<int> alreadyClaimedRewardsSteps { get; private set; } = [];

    /// <summary>How many perfect shifts the goal still asks for; negative before the races are known.</summary>
    public int perfectShiftsLeft { get; private set; } = NotCounted;

    public bool isPerfectShiftsEventRewardClaimed { get; private set; }

    /// <summary>Whether the goal of the event is reached.</summary>
    public bool IsPerfectShiftsEventComplete => AreAllPerfectShiftRacesWonAtLeastOnce && perfectShiftsLeft == 0;

    /// <summary>Whether every race is won and has paid; not each of them needs to have a reward.</summary>
    public bool AreAllPerfectShiftRacesWonAtLeastOnce =>
        findEvent() is { data.raceGroups: [{ IsCompleted: true } races, ..] } held
        && held.GetScore(races.raceSetId) is { additionalData.Count: 0 };

    public bool CanClaimPerfectShiftsReward => IsPerfectShiftsEventComplete && !isPerfectShiftsEventRewardClaimed;

    /// <summary>The best runs as the saved game keeps them.</summary>
    public string ShiftsText => string.Join(SaveSeparator, perfectShiftsInRaces);

    /// <summary>The perfect shifts of a race's best run; -1 for a race that was never won.</summary>
    public int GetPerfectShiftsInRacesInStep(int step) =>
        step < perfectShiftsInRaces.Count ? perfectShiftsInRaces[step] : NotCounted;

    /// <summary>Gives the race with which one that was won is repeated; its first start costs gold in place of fuel, and only when it really happens.</summary>
    public EventRaceData RestartRace(EventRaceData race)
    {
        fuelOfRestartedRace = race.fuelCost;
        restartedRace = race.Clone<EventRaceData>();
        restartedRace.fuelCost = 0;
        return restartedRace;
    }

    /// <summary>Pays everything that the goal promises; the boxes are then opened one after the other.</summary>
    public void ClaimPerfectShiftsReward()
    {
        if (!CanClaimPerfectShiftsReward)
        {
            return;
        }
        var prizes = findEvent()!.data!.eventCompletedRewards.ConvertAll(GetPrize);
        if (!prizes.TrueForAll(prize => Prize.Exists(prize, PerfectShiftsKind.EventId)))
        {
            return;
        }
        isPerfectShiftsEventRewardClaimed = true;
        prizes.ForEach(prize => prize!.Give());
        save();
        Analytics.ReportPerfectShiftsRewardObtained();
    }

    /// <summary>Takes the gold when the race that it was agreed for starts.</summary>
    public void PayForRestart(RaceData race)
    {
        if (race == restartedRace)
        {
            PlayerData.TrySpendingCurrency(CurrencyType.Premium, RestartPrice);
            Analytics.ReportPerfectShiftRaceRestart();
            // Whoever then wants yet another try pays for it like for any race.
            race.fuelCost = fuelOfRestartedRace;
        }
        restartedRace = null;
    }

    /// <summary>Counts a race that was won, if it went better than ever.</summary>
    public void SetShiftsInStep(int step, int shifts)
    {
        var gained = shifts;
        if (step >= perfectShiftsInRaces.Count)
        {
            perfectShiftsInRaces.Add(shifts);
        }
        else
        {
            gained = Math.Max(shifts - perfectShiftsInRaces[step], 0);
            perfectShiftsInRaces[step] += gained;
        }
        perfectShiftsLeft = Math.Max(perfectShiftsLeft - gained, 0);
    }

    /// <summary>Marks a race whose reward was claimed; one that is repeated is marked already.</summary>
    public void AddAlreadyRewardClaimedStep(int step)
    {
        if (!alreadyClaimedRewardsSteps.Contains(step))
        {
            alreadyClaimedRewardsSteps.Add(step);
        }
    }

    /// <summary>Begins a new run of the event.</summary>
    public void InitCleanPerfectShiftInRaces(int perfectShiftsNeeded = NotCounted)
    {
        perfectShiftsInRaces = [];
        alreadyClaimedRewardsSteps = [];
        perfectShiftsLeft = perfectShiftsNeeded;
        isPerfectShiftsEventRewardClaimed = false;
    }

    public void Load(GameEventSave save, string? shifts)
    {
        alreadyClaimedRewardsSteps = save.alreadyClaimedRewardSteps;
        perfectShiftsLeft = save.perfectShiftsLeftToWin;
        isPerfectShiftsEventRewardClaimed = save.perfectShiftsRewardsClaimed;
        perfectShiftsInRaces = string.IsNullOrEmpty(shifts) ? [] : [.. shifts.Split(SaveSeparator).Select(ReadCount)];

        static int ReadCount(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : 0;
    }

    /// <summary>A race pays one box, the goal as many as it names.</summary>
    private static Prize? GetPrize(GameEventReward reward)
    {
        var prize = reward.ToPrize();
        return prize is LootboxPrize boxes ? boxes with { Count = reward.amount } : prize;
    }
}
