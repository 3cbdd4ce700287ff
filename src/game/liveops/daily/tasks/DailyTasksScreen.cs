/*
 * Creates the elements of the screen, hands them to a new DailyTasksPane and connects its two
 * buttons. Texts and rewards start empty; the pane fills them when it is shown. The list takes the
 * width that the side column and the gap leave over.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the screen of the daily tasks: the list at the left, the chosen task and its rewards at the right.</summary>
internal static class DailyTasksScreen
{
    private const float Gap = 24;
    /// <summary>
    /// Also the number of reward displays the pane gets; it loops over these, so a third reward of
    /// a task would not be drawn.
    /// </summary>
    private const int MostRewards = 2;

    private static float SideWidth => ScreenLayout.IsWide ? 440 : 380;

    public static DailyTasksPane Build()
    {
        var list = Ui.Column(8).Wide(Length.Fill);
        var frame = Ui.Scroll(list);
        var title = Ui.Text("", TextStyles.Title.Cut()).Wide(Length.Fill);
        var text = Ui.Text("", TextStyles.Body).Wide(Length.Fill);
        var rewards = Enumerable.Range(0, MostRewards).Select(_ => DailyTaskRewardDisplay.Create()).ToArray();
        // Both buttons lie in the same place below. The pane shows collect for a completed task
        // and go for an active one, so they don't appear together.
        var (collect, go) = (Ui.Action("").Saying("ui_collect").Wide(Length.Fill), Ui.Action("").Saying("ui_go_to").Wide(Length.Fill));
        var card = Ui.Panel(Ui.Column(
            8,
            title,
            text,
            Ui.Over(Ui.Row(32, [.. rewards.Select(reward => reward.root)])).Sized(Length.Fill, Length.Fill)).Sized(Length.Fill, Length.Fill));
        var screen = DailyFrame.Build(
            PaneType.DailyTasks,
            frame.Sized(DailyFrame.Width - SideWidth - Gap, DailyFrame.Height).At(Anchor.UpperLeft, ScreenEdges.Margin, -DailyFrame.Top),
            Ui.Column(
                20,
                DailyFrame.Countdown("daily_new_tasks", out var timer),
                card.Sized(Length.Fill, Length.Fill),
                Ui.Over(collect, go).Sized(Length.Fill, 108)).Sized(SideWidth, DailyFrame.Height).At(Anchor.UpperRight, -ScreenEdges.Margin, -DailyFrame.Top));
        var pane = screen.AddPane(new DailyTasksPane
        {
            type = PaneType.DailyTasks,
            taskList = list,
            scrollList = frame,
            titleDisplay = title,
            descDisplay = text,
            rewardDisplays = rewards,
            collectButton = collect,
            gotoButton = go,
            timerDisplay = timer,
        });
        // Connected last, since the actions are methods of the pane, which needs the buttons to be
        // created.
        collect.Calls(pane.CollectAction);
        go.Calls(pane.GoToAction);
        return pane;
    }
}
