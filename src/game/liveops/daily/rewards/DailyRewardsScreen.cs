/*
 * Builds the screen of the login rewards and hands its parts to a DailyRewardsPane. The grid and
 * the row of drops are left empty, for the pane to fill from the manager's rewards. The claim
 * button is connected last, as it calls the finished pane.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the screen of the login rewards: the month at the left, today at the right.</summary>
internal static class DailyRewardsScreen
{
    private const float Gap = 24;

    /// <summary>
    /// Read anew at each use, but the screen keeps the widths it was built with. The grid gets what
    /// is left: the frame less 404 on a wide screen, less 324 otherwise.
    /// </summary>
    private static float SideWidth => ScreenLayout.IsWide ? 380 : 300;

    public static DailyRewardsPane Build()
    {
        var grid = Ui.Column(8).Sized(DailyFrame.Width - SideWidth - Gap, DailyFrame.Height);
        var today = DailyRewardDisplay.Create(Length.Fill, Length.Fill, 200, TextStyles.Won);
        var claim = Ui.Action("").Saying("ui_claim").Wide(Length.Fill);
        var countdown = DailyFrame.Countdown("daily_next_reward", out var timer);
        var drops = Ui.Row(24);
        // The shade covers the screen behind the drawn cards. The pane shows both only after a
        // claim that drew something.
        var background = Ui.Over(Shade.Everywhere(0.74f), drops).Sized(Length.Fill, Length.Fill).Hidden();
        // Brought nearer than the rest of the screen, so that it covers the tiles and the button.
        background.Transform.LocalPosition = new(0, 0, -20);
        var screen = DailyFrame.Build(
            PaneType.DailyRewards,
            grid.At(Anchor.UpperLeft, ScreenEdges.Margin, -DailyFrame.Top),
            Ui.Column(
                20,
                Ui.Text("", TextStyles.Label).Localized("daily_today"),
                today,
                Ui.Over(claim, countdown).Sized(Length.Fill, 108)).Sized(SideWidth, DailyFrame.Height).At(Anchor.UpperRight, -ScreenEdges.Margin, -DailyFrame.Top),
            background);
        var pane = screen.AddPane(new DailyRewardsPane
        {
            type = PaneType.DailyRewards,
            rewardItemParent = grid,
            currentDayRewardDisplay = today,
            claimButton = claim,
            nextRewardTimer = timer,
            itemDropBackground = background,
            itemDropParent = drops,
        });
        claim.Calls(pane.ClaimAction);
        return pane;
    }
}
