/*
 * Turns race results into progress in an event, and progress into rewards. RaceFinished moves the
 * score on and notes the step in additionalData when the race pays something; ClaimRaceReward
 * later takes that step out and pays. ClaimCompletionReward pays once for the whole event. Each of
 * them returns without a change when its checks fail, and saves after it has changed something.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.LiveOps;

// What races of the events lead to, and what the player claims for them.
public sealed partial class GameEventsManager
{
    /// <summary>Counts a race that was won; a lost one can be tried again.</summary>
    public void RaceFinished(EventRaceData raceData, bool hasWon, int perfectShifts)
    {
        if (!hasWon
            || raceData.parent is not { } raced
            || activeEvents.Find(held => held.eventId == raced.id) is not { } held
            || held.GetRaceGroup(raced.raceSetId) is not { } group
            || held.GetScore(raced.raceSetId) is not { } score)
        {
            return;
        }
        // With main at 3, step 3 is the next race and counts in any event, step 1 counts only as a
        // repetition in the perfect shifts event, and step 4 is refused.
        var isRepeated = held.eventId == GameEventIds.PerfectShifts && raceData.step < score.main;
        if (raceData.step != score.main && !isRepeated)
        {
            return;
        }
        if (held.eventId == GameEventIds.PerfectShifts)
        {
            // The score takes the latest win even if it was worse, while SetShiftsInStep keeps the
            // best: 5 and then 8 shifts take only 3 more off the goal.
            score.shifts = perfectShifts;
            SetShiftsInStep(raceData.step, perfectShifts);
        }
        if (raceData.HasClaimableReward)
        {
            score.additionalData.Add(raceData.step);
        }
        // A repetition must not advance the group, or the player would skip a race not yet won.
        if (!isRepeated && group.Advance())
        {
            score.main = group.CurrentStep;
            held.rewardEarned |= held.HasCompletionReward && Array.TrueForAll(held.data!.raceGroups, set => set.IsCompleted);
        }
        Save();
    }

    /// <summary>Pays the reward of a race that was won.</summary>
    public void ClaimRaceReward(string eventId, string subId, int raceSetId, int raceStep)
    {
        // Remove stands last because it changes the score: a failed lookup leaves the reward
        // waiting, and a step that isn't waiting pays nothing.
        if (GetActiveEvent(eventId, subId) is not { } held
            || held.GetScore(raceSetId) is not { } score
            || held.GetRaceGroup(raceSetId) is not { } group
            || Array.Find(group.races, race => race.step == raceStep) is not { } race
            || !score.additionalData.Remove(raceStep))
        {
            return;
        }
        // Each step is listed once however often its race is repeated, since the goal compares the
        // length of this list with the number of steps.
        if (eventId == GameEventIds.PerfectShifts && !alreadyClaimedRewardsSteps.Contains(raceStep))
        {
            alreadyClaimedRewardsSteps.Add(raceStep);
        }
        Give(race.eventReward);
        Save();
    }

    /// <summary>Pays the reward for winning all races: a car, or premium currency where there is none or the player has it.</summary>
    public void ClaimCompletionReward(string eventId, string subId)
    {
        if (GetActiveEvent(eventId, subId) is not { CanClaimCompletionReward: true, data: { } data } held)
        {
            return;
        }
        // From here on CanClaimCompletionReward is false, so a second call pays nothing.
        held.rewardClaimed = true;
        if (data.completionRewardCarId.Length == 0 || CarManager.Instance.IsCarOwned(data.completionRewardCarId))
        {
            held.rewardRecompenseClaimed = true;
            PlayerData.AddCurrency(CurrencyType.Premium, data.completionAlternativePremiumCurrencyReward, refresh: true);
        }
        else
        {
            CarManager.Instance.BuyCar(data.completionRewardCarId, skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        }
        Save();
    }

    /// <summary>
    /// A lootbox reward opens one box per call whatever its amount, so ClaimPerfectShiftsReward
    /// calls this once for each box.
    /// </summary>
    private static void Give(GameEventReward reward)
    {
        switch (reward.type)
        {
            case GameEventRewardType.CurrencyPremium or GameEventRewardType.CurrencyVersus or GameEventRewardType.Soft:
                PlayerData.AddCurrency(reward.Currency!.Value, reward.amount, refresh: true);
                break;
            case GameEventRewardType.Lootbox:
                LootboxManager.Instance.AwardLootboxAndPlayAnimation(reward.id);
                break;
            case GameEventRewardType.Blueprint when int.TryParse(reward.id, NumberStyles.None, CultureInfo.InvariantCulture, out var blueprint):
                for (var copy = 0; copy < reward.amount; copy++)
                {
                    // One by one: those that the car no longer needs become blanks.
                    CarManager.Instance.AddBlueprint(blueprint, 1);
                }
                break;
        }
    }
}
