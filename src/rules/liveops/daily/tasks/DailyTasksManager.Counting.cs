/*
 * Feeds game events into the daily tasks and pays the finished ones. ListenForTaskEvents
 * subscribes handlers that turn races, gear shifts, fuel use and car changes into IncrementTask
 * calls, which advance a counter, save and announce a completion. A completed task then waits
 * until CollectReward pays it, marks it and saves again. Counting needs a task that is Active and
 * paying needs one that is Completed, so the order of the states guards against double payment.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.LiveOps;

// What counts towards the tasks, and what they pay in the end.
public sealed partial class DailyTasksManager
{
    /// <summary>A task's rewards as this player gets them.</summary>
    public DailyTaskData.Reward[] GetAdjustedRewards(DailyTask task)
    {
        var hasUnlimitedFuel = PlayerData.UnlimitedFuel || PlayerData.isSubscriptionActive;
        // Worked out anew at each call, so the payout follows the player's level and fuel state at
        // collection, not at completion.
        return Array.ConvertAll(task.Data.rewards, reward => task.Data.GetAdjustedReward(reward, PlayerData.Level, hasUnlimitedFuel));
    }

    /// <summary>Pays a completed task, once.</summary>
    public void CollectReward(DailyTaskType type)
    {
        if (GetTask(type) is not { } task)
        {
            return;
        }
        // Stops tasks that are still open as well as paid ones.
        if (task.status != DailyTaskStatus.Completed)
        {
            Log.Warning($"Trying to collect an already collected reward: {type}");
            return;
        }
        GiveRewardsToPlayer(GetAdjustedRewards(task));
        task.MarkRewardCollected();
        Save();
        TaskRewardCollectedEvent.Fire(type);
        DailyNews.ChangedEvent.Fire();
    }

    private static void GiveRewardsToPlayer(DailyTaskData.Reward[] rewards)
    {
        foreach (var reward in rewards)
        {
            switch (reward.type)
            {
                case DailyTaskReward.Fuel:
                    PlayerData.AddFuel(reward.quantity, allowOverflow: true);
                    break;
                case DailyTaskReward.Hard:
                    PlayerData.AddCurrency(CurrencyType.Premium, reward.quantity, refresh: true);
                    break;
                case DailyTaskReward.Soft:
                    PlayerData.AddCurrency(CurrencyType.Cash, reward.quantity, refresh: true);
                    break;
                default:
                    Log.Warning($"Cant give reward of type: {reward.type}");
                    break;
            }
        }
    }

    private void ListenForTaskEvents()
    {
        RaceManager.RaceCompletedEvent.Add(RaceCompleted);
        PlayerData.FuelUsedEvent.Add(count => IncrementTask(DailyTaskType.SpendFuel, count));
        CarManager.PlayerCarCustomizedEvent.Add(() => IncrementTask(DailyTaskType.Customize, 1));
        CarManager.PlayerCarUpgradePurchasedEvent.Add(() => IncrementTask(DailyTaskType.Upgrade, 1));
        Race.PlayerGearShiftedEvent.Add(PlayerShifted);
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
    }

    private void RaceCompleted(RaceData race, bool hasWon)
    {
        IncrementTask(DailyTaskType.AnyRace, 1);
        // A won Zone race counts for both AnyRace and QuickRace, a lost one for AnyRace alone; a
        // Versus race counts whether won or lost.
        if (race.Variant == RaceVariant.Zone && hasWon)
        {
            IncrementTask(DailyTaskType.QuickRace, 1);
        }
        else if (race.Variant == RaceVariant.Versus)
        {
            IncrementTask(DailyTaskType.VersusRace, 1);
        }
    }

    private void PlayerShifted(int gear, Car.ShiftType quality)
    {
        if (quality == Car.ShiftType.Perfect)
        {
            IncrementTask(gear == 0 ? DailyTaskType.PerfectStart : DailyTaskType.PerfectShift, 1);
        }
    }

    private void IncrementTask(DailyTaskType type, int count)
    {
        if (!IsCountingEnabled)
        {
            return;
        }
        if (GetTask(type) is not { } task)
        {
            Log.Warning($"Task {type} doesnt exist");
            return;
        }
        var isCompleted = task.IncrementCounter(count);
        // IncrementCounter is true only on the call that fills the counter, so a finished task
        // adds to TasksCompleted just once a day. The type check keeps TasksCompleted from
        // counting itself.
        if (isCompleted && type != DailyTaskType.TasksCompleted)
        {
            IncrementTask(DailyTaskType.TasksCompleted, 1);
        }
        Save();
        if (isCompleted)
        {
            // If this completion also filled TasksCompleted, the nested call has already fired, so
            // listeners hear of TasksCompleted first.
            TaskCompletedEvent.Fire(type);
            DailyNews.ChangedEvent.Fire();
        }
    }
}
