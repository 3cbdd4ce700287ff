/*
 * Builds the row of three tabs and keeps their news marks up to date. Create makes the tabs, hands
 * them to a DailyTabs component on the row, and gives each one either the selected state or a way
 * to its screen through MenuControl. While the component is enabled, DailyNews.ChangedEvent leads
 * to SetGiftNotifs, which reads the marks anew.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The names of the three daily screens above each of them: the ways from one to the other, with marks on what waits there.</summary>
public sealed class DailyTabs : Component
{
    public required Tab vevaroziredizTab { get; init; }

    public required Tab dailyRewardsTab { get; init; }

    public required Tab dailyTasksTab { get; init; }

    /// <param name="open">The screen on which the tabs stand.</param>
    public static Stack Create(PaneType open)
    {
        var (calendar, rewards, tasks) = (CreateTab("ui_free_rewards"), CreateTab("ui_daily_rewards"), CreateTab("ui_daily_tasks"));
        var row = Ui.Row(8, calendar, rewards, tasks);
        var tabs = row.Object.AddComponent(new DailyTabs { vevaroziredizTab = calendar, dailyRewardsTab = rewards, dailyTasksTab = tasks });
        Connect(calendar, PaneType.Vevarozirediz, tabs.GoToVevarozirediz);
        Connect(rewards, PaneType.DailyRewards, tabs.GoToDailyRewardsAction);
        Connect(tasks, PaneType.DailyTasks, tabs.GoToDailyTasksAction);
        return row;

        // The tab of the open screen is only marked as selected and gets no action, so pressing it
        // does not lead back to the same screen.
        void Connect(Tab tab, PaneType pane, Action go)
        {
            if (pane == open)
            {
                tab.State = TabState.Selected;
            }
            else
            {
                tab.Calls(go);
            }
        }
    }

    public void GoToVevarozirediz() => MenuControl.instance!.GoBackTo(PaneType.Vevarozirediz);

    public void GoToDailyRewardsAction() => MenuControl.instance!.GoBackTo(PaneType.DailyRewards);

    public void GoToDailyTasksAction() => MenuControl.instance!.GoBackTo(PaneType.DailyTasks);

    private void SetGiftNotifs()
    {
        vevaroziredizTab.HasNews = DailyNews.IsInCalendar;
        dailyRewardsTab.HasNews = DailyNews.IsInRewards;
        dailyTasksTab.HasNews = DailyNews.IsInTasks;
    }

    protected override void OnEnabled()
    {
        // Changes that happen while the tabs are disabled are not heard, so the marks are also
        // read once on enabling. OnDisabled must remove the same handler, or hidden tabs would go
        // on being called.
        DailyNews.ChangedEvent.Add(SetGiftNotifs);
        SetGiftNotifs();
    }

    protected override void OnDisabled() => DailyNews.ChangedEvent.Remove(SetGiftNotifs);

    private static Tab CreateTab(string textId)
    {
        var tab = Ui.Tab("");
        tab.Words.Localized(textId);
        return tab;
    }
}
