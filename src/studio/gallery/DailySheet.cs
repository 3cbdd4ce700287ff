/*
 * Shows the daily race, free rewards, daily rewards and daily tasks with a player's progress
 * already made. Most states are written into SaveManager in the saved format of the manager
 * concerned, which then loads them; tasks get theirs from race events. Show does this before it
 * builds the menu, and a Visitor opens the pane and may act on it afterwards.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Studio;

/// <summary>What the player is given each day, in the states that players meet.</summary>
internal static class DailySheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("daily-race", () => Show(PaneType.Daily, static () => { })),
        ("daily-race-lost", () => Show(PaneType.Daily, () => Chase([true, true, false]))),
        ("daily-race-caught", () => Show(PaneType.Daily, () => Chase([true, true, true]))),
        ("daily-race-all-caught", () => Show(PaneType.Daily, () => Chase([.. Enumerable.Repeat(true, 14)]))),
        ("daily-race-last", () => Show(PaneType.Daily, () => Chase([.. Enumerable.Repeat(true, 13), false]))),
        ("daily-free", () => Show(PaneType.Vevarozirediz, () => TakeFreeRewards(0))),
        ("daily-free-taken", () => Show(PaneType.Vevarozirediz, () =>
        {
            // The saved text has to be loaded before the chest is marked, so that the mark is made
            // on top of the two rewards taken.
            TakeFreeRewards(2);
            LootboxManager.Instance.MarkLootboxClaimed(VevaroziredizController.FreeChestId);
        })),
        ("daily-free-parts", () => Show(PaneType.Vevarozirediz, () => TakeFreeRewards(1, day: 2))),
        ("daily-rewards", () => Show(PaneType.DailyRewards, () => ClaimRewards(9))),
        ("daily-rewards-claimed", () => Show(PaneType.DailyRewards, () =>
        {
            // Loads a state with a count of 4 first and then claims through the manager, so the
            // claimed state comes from the game's own rules.
            ClaimRewards(4);
            DailyRewardsManager.Instance.ClaimCurrentReward();
        })),
        ("daily-rewards-drawn", () => Show(
            PaneType.DailyRewards,
            () => ClaimRewards(8),
            () => ((DailyRewardsPane)MenuControl.instance!.dailyRewardsPane!).ClaimAction())),
        ("daily-tasks", () => Show(PaneType.DailyTasks, () => Race(2))),
        ("daily-tasks-done", () => Show(PaneType.DailyTasks, () =>
        {
            Race(6);
            CarManager.Instance.MarkPlayerCarCustomized();
            DailyTasksManager.Instance.CollectReward(DailyTaskType.Customize);
        })),
    ];

    /// <summary>Lets the player race on each of the last days.</summary>
    private static void Chase(bool[] results)
    {
        // The last result belongs to today: three results begin two days ago, fourteen begin
        // thirteen days ago. The array must not be empty.
        var begin = GameEngine.Clock.LocalNow.Date.AddDays(1 - results.Length);
        var days = string.Concat(results.Select(hasWon => hasWon ? (int)DailyState.Completed : (int)DailyState.Failed));
        // Writes the start, one digit a day and a closing 0. The last day's digit is replaced by
        // 1, as its result is not saved but reported below; for won, won, lost only the two wins
        // are stored as results.
        SaveManager.Instance.SetString(DailyManager.PrefsKey, $"{begin.Ticks};{days[..^1]}1;0");
        DailyManager.Instance.Load();
        // Today's race goes through the manager, so that it works out what a win or a loss leads
        // to.
        DailyManager.Instance.RaceFinished(results[^1]);
    }

    private static void TakeFreeRewards(int count, int day = 0)
    {
        // Taken from the engine's clock, so the end lies five hours ahead whatever date the
        // gallery runs at.
        var end = GameEngine.Clock.UtcNow.AddHours(5).Ticks;
        SaveManager.Instance.SetString("VEVAROZIREDIZ", $"0;{day};{count};{end};;;;;");
        VevaroziredizController.Instance.Load();
    }

    private static void ClaimRewards(int count)
    {
        var set = GameData.instance.dailyRewardSets[0].id;
        // With two dollar signs only double braces are filled in, and the single ones stay as
        // JSON. The dates are fixed, unlike those above, so check them when the clock in Gallery
        // is changed.
        SaveManager.Instance.SetString(
            "DailyR", $$"""{"mss":"05/01/2026 12:00:00","lrd":"05/03/2026 12:00:00","cd":{{count}},"cs":"{{set}}"}""");
        DailyRewardsManager.Instance.Load();
    }

    private static void Race(int times)
    {
        for (var i = 0; i < times; i++)
        {
            // No race is run: the event alone tells its listeners that one was completed.
            RaceManager.RaceCompletedEvent.Fire(new ZoneRaceData(), true);
        }
    }

    /// <summary>
    /// The order matters: prepare changes the sample player, so it follows Create, and the menu is
    /// built from the result. What needs an open pane belongs in act.
    /// </summary>
    private static void Show(PaneType pane, Action prepare, Action? act = null)
    {
        SamplePlayer.Create();
        prepare();
        MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { Pane = pane, Act = act });
    }

    /// <summary>Opens a screen once the menu stands.</summary>
    private sealed class Visitor : Component
    {
        public required PaneType Pane { get; init; }

        public required Action? Act { get; init; }

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            MenuControl.instance!.ShowPane(Pane, canBackToPrevious: true);
            yield return Wait.Seconds(1.2f);
            Act?.Invoke();
        }
    }
}
