/*
 * Puts together the tiles, the free box and the countdown, then adds the pane that runs them.
 * Building comes first because the pane needs the finished tiles, box and timer, and the tiles'
 * buttons need the pane.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the screen of the free rewards: the day's four in a row, the free box at their right.</summary>
internal static class DailyVevaroziredizScreen
{
    private static float ChestWidth => ScreenLayout.IsWide ? 300 : 212;

    public static DailyVevarozirediz Build()
    {
        // The array fixes one set of tiles for both the row and the pane; a lazy sequence would
        // create new tiles each time it was read.
        var items = Enumerable.Range(0, VevaroziredizController.rewardsInADay).Select(_ => VevaroziredizItem.Create()).ToArray();
        var chest = FreeChestDisplay.Create().Sized(ChestWidth, Length.Fill);
        var screen = DailyFrame.Build(
            PaneType.Vevarozirediz,
            Ui.Row(24, Ui.Row(12, items).Sized(Length.Fill, Length.Fill), chest)
                .Sized(DailyFrame.Width, DailyFrame.Height - 72).At(Anchor.Top, 0, -DailyFrame.Top),
            DailyFrame.Countdown("daily_new_free_rewards", out var timer).At(Anchor.LowerLeft, ScreenEdges.Margin, ScreenEdges.Bottom));
        var pane = screen.AddPane(new DailyVevarozirediz
        {
            type = PaneType.Vevarozirediz,
            items = items,
            nextRewardTimer = timer,
            chest = chest,
        });
        foreach (var item in items)
        {
            // The action takes no index, because the controller knows which reward is next.
            item.button.Calls(pane.ClaimAction);
        }
        return pane;
    }
}
