/*
 * Lists the tasks that can be done today and shows the text, rewards and buttons of the focused
 * one. WillShow creates the rows once, then Refresh filters and sorts the manager's tasks into
 * them and focuses the first; FocusTask redraws the details. Collecting goes through the manager
 * and ends in Refresh, which also schedules its own next run after the reset until WillHide
 * cancels it. WillResume has to run before WillShow if the earlier focus is to come back.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Today's tasks, and what the chosen one of them pays.</summary>
public sealed class DailyTasksPane : Pane
{
    private readonly List<DailyTaskDisplay> displays = [];
    /// <summary>
    /// The filtered, sorted tasks of the last Refresh; row i shows tasks[i], and FocusTask searches
    /// only these.
    /// </summary>
    private DailyTask[] tasks = [];

    /// <summary>The task at which the player left the screen to come back.</summary>
    private DailyTaskType? resumedTask;

    public required Stack taskList { get; init; }

    public required ScrollFrame scrollList { get; init; }

    public required Label titleDisplay { get; init; }

    public required Label descDisplay { get; init; }

    public required DailyTaskRewardDisplay[] rewardDisplays { get; init; }

    public required ButtonElement collectButton { get; init; }

    public required ButtonElement gotoButton { get; init; }

    public required LocalizedTimerDisplay timerDisplay { get; init; }

    public DailyTask? focusedTask { get; private set; }

    private static DailyTasksManager Manager => DailyTasksManager.Instance;

    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>
    /// Kept apart from focusedTask, because the Refresh within WillShow moves the focus to the
    /// first task.
    /// </summary>
    public override void WillResume() => resumedTask = focusedTask?.type;

    public override void WillShow()
    {
        base.WillShow();
        CreateItems();
        Manager.MarkPaneSeen();
        Refresh();
        scrollList.ScrollToStart();
        // Has to follow Refresh, which sets a focus of its own. Rows without a task are inactive
        // and passed over, so a task that is no longer listed leaves the first one focused.
        if (displays.Find(display => display.Object.IsActive && display.type == resumedTask) is { } resumed)
        {
            FocusTask(resumed.type);
            scrollList.ScrollTo(resumed);
        }
        resumedTask = null;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (displays.Count == 0)
        {
            return;
        }
        tasks = [.. Manager.Tasks.Where(CanBeDone).Order(DailyTask.DefaultComparer)];
        // Rows are made for all of the manager's tasks, but the filter can leave fewer: with five
        // rows and four tasks, the fifth is hidden.
        for (var i = 0; i < displays.Count; i++)
        {
            displays[i].Object.SetActive(i < tasks.Length);
            if (i < tasks.Length)
            {
                displays[i].SetTask(tasks[i]);
            }
        }
        FocusTask(tasks[0].type);
        // The extra second puts the next Refresh past the reset: with 10 seconds left, it is due
        // in 11, and the timer counts the same span.
        var seconds = Manager.SecondsUntilReset + 1;
        Reinvoke(Refresh, seconds);
        timerDisplay.Set(seconds);
    }

    public override void WillHide()
    {
        base.WillHide();
        CancelInvoke(Refresh);
    }

    public void FocusTask(DailyTaskType type)
    {
        focusedTask = Array.Find(tasks, task => task.type == type);
        displays.ForEach(display => display.SetFocused(display.type == type));
        RefreshFocusedItemInfo();
    }

    /// <summary>
    /// The closing Refresh sorts the tasks again and focuses the first, so the focus can move away
    /// from the task just collected.
    /// </summary>
    public void CollectAction()
    {
        if (focusedTask is not { } task)
        {
            Log.Warning("Cant collect, invalid focused task");
            return;
        }
        Manager.CollectReward(task.type);
        Refresh();
    }

    public void GoToAction()
    {
        // With no focused task the value is null, which lands in the default branch and is only
        // logged.
        switch (focusedTask?.Data.redir)
        {
            case DailyTaskRedir.Map:
                // A quick race is found in the race zone, so the map gets that target before it is
                // shown; other map tasks open it without one.
                if (focusedTask.type == DailyTaskType.QuickRace)
                {
                    (Menu.mapPane as MapPane)?.OpenOn(MapItem.Type.RaceZone);
                }
                Menu.ShowPane(PaneType.RaceMap, canBackToPrevious: true);
                break;
            case DailyTaskRedir.Upgrades:
                GoToUpgrades(CarManager.Instance);
                break;
            case DailyTaskRedir.Customize:
                Menu.ShowPane(PaneType.Customize, canBackToPrevious: true);
                break;
            case DailyTaskRedir.MainMenu:
                Menu.GoBackTo(PaneType.Main);
                break;
            default:
                Log.Error($"Unsupported redir: {focusedTask?.Data.redir}");
                break;
        }
    }

    /// <summary>From a car that has every upgrade, the player is led to the best one that hasn't, or else to the dealer.</summary>
    private static void GoToUpgrades(CarManager garage)
    {
        var place = PaneType.Upgrades;
        if (garage.CurrentPlayerCar is { IsUpgradedToMax: true })
        {
            // Cars still being delivered don't count. MaxBy gives null when no car is left, and
            // that sends the player to the car shop.
            var unfinished = garage.GetPlayerCars().Where(car => !car.IsUpgradedToMax && !car.IsBeingDelivered).MaxBy(car => car.GetRating());
            if (unfinished != null)
            {
                Menu.upgradePane?.SetForcedCar(unfinished.carId);
            }
            else
            {
                place = PaneType.CarShop;
            }
        }
        Menu.ShowPane(place, canBackToPrevious: true);
    }

    /// <summary>Races that are switched off, or that a boss still keeps closed, are nobody's task; nor are upgrades that don't exist.</summary>
    private static bool CanBeDone(DailyTask task) => task.type switch
    {
        DailyTaskType.VersusRace => !SpecialRacesRaceItem.IsSwitchedOff(MapItem.Type.Versus)
            && Menu.specialRacesWindow?.GetItemFromType(MapItem.Type.Versus) is not { IsLocked: true },
        DailyTaskType.Upgrade => task.status != DailyTaskStatus.Active || IsAnythingToUpgrade(CarManager.Instance),
        _ => true,
    };

    /// <summary>
    /// One owned car below its maximum is enough, and so is a tier 1 car not yet owned. CanBeDone
    /// asks this only while the upgrade task is active, so a completed one stays listed for
    /// collecting.
    /// </summary>
    private static bool IsAnythingToUpgrade(CarManager garage) =>
        Array.Exists(garage.GetPlayerCars(), car => !car.IsUpgradedToMax)
        || garage.GetCars(_ => true, excludeOwned: true, tier: 1).Length > 0;

    private void CreateItems()
    {
        if (displays.Count > 0)
        {
            return;
        }
        foreach (var _ in Manager.Tasks)
        {
            var display = DailyTaskDisplay.Create(this);
            displays.Add(display);
            taskList.Add(display.row);
        }
    }

    private void RefreshFocusedItemInfo()
    {
        // Without a focus there are no rewards, and both buttons hide because a null status equals
        // neither value. With two displays and one reward, the second display is hidden.
        var rewards = focusedTask == null ? [] : Manager.GetAdjustedRewards(focusedTask);
        for (var i = 0; i < rewardDisplays.Length; i++)
        {
            rewardDisplays[i].root.Object.SetActive(i < rewards.Length);
            if (i < rewards.Length)
            {
                rewardDisplays[i].Set(rewards[i]);
            }
        }
        collectButton.Object.SetActive(focusedTask?.status == DailyTaskStatus.Completed);
        gotoButton.Object.SetActive(focusedTask?.status == DailyTaskStatus.Active);
        if (focusedTask?.Data is { } data)
        {
            titleDisplay.Text = LocalizationManager.GetText(data.titleId);
            descDisplay.Text = LocalizationManager.GetText(data.descId, data.requiredCounter.ToString(CultureInfo.InvariantCulture));
        }
    }
}
