using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

// The event that counts perfect shifts: each race counts with its best run, so races can be repeated for premium currency.
public sealed partial class GameEventsManager
{
    public const int RestartPrice = 6;

    private const string TotalPerfectShiftRacesPrefsKey = "perfectshiftsraces";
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

    public bool AreAllPerfectShiftRacesWonAtLeastOnce =>
        FindHolder(GameEventIds.PerfectShifts) is { raceGroups: [var races, ..] } && alreadyClaimedRewardsSteps.Count == races.MaxStep;

    public bool CanClaimPerfectShiftsReward => IsPerfectShiftsEventComplete && !isPerfectShiftsEventRewardClaimed;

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
        isPerfectShiftsEventRewardClaimed = true;
        foreach (var reward in FindHolder(GameEventIds.PerfectShifts)!.eventCompletedRewards)
        {
            for (var box = 0; box < (reward.type == GameEventRewardType.Lootbox ? reward.amount : 1); box++)
            {
                Give(reward);
            }
        }
        Save();
        Analytics.ReportPerfectShiftsRewardObtained();
    }

    private void PayForRestart(RaceData race)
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

    private void SetShiftsInStep(int step, int shifts)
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

    private void ResetPerfectShifts()
    {
        perfectShiftsInRaces = [];
        alreadyClaimedRewardsSteps = [];
        perfectShiftsLeft = NotCounted;
        isPerfectShiftsEventRewardClaimed = false;
    }

    private void LoadPerfectShifts(GameEventSave save)
    {
        alreadyClaimedRewardsSteps = save.alreadyClaimedRewardSteps;
        perfectShiftsLeft = save.perfectShiftsLeftToWin;
        isPerfectShiftsEventRewardClaimed = save.perfectShiftsRewardsClaimed;
        perfectShiftsInRaces = SaveManager.Instance.GetString(TotalPerfectShiftRacesPrefsKey) is { Length: > 0 } saved
            ? [.. saved.Split(SaveSeparator).Select(ReadCount)]
            : [];

        static int ReadCount(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : 0;
    }

    private void SavePerfectShifts() =>
        SaveManager.Instance.SetString(TotalPerfectShiftRacesPrefsKey, string.Join(SaveSeparator, perfectShiftsInRaces));
}
