/*
 * Builds the leaderboard screen and its VersusLeaderboardWindow. Build makes the parts, passes
 * them to the window, and then ties each tab to the window's method for its period. The group
 * comes back hidden, and its list has no rows yet, as the window adds them when players arrive.
 */
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the leaderboards: the periods side by side, the players below.</summary>
internal static class VersusLeaderboardScreen
{
    private const float Width = 900;

    public static Pile Build(out VersusLeaderboardWindow window)
    {
        // The order is fixed by Timeframe: the window selects the tab at index i for the value i +
        // 1, and hides the last one when there is no previous week. ToArray matters, as a lazy
        // Select would create new tabs at each pass.
        var tabs = new[] { "leaderboard_all_time", "leaderboard_this_week", "leaderboard_last_week" }.Select(CreateTab).ToArray();
        var gap = Ui.Space(Length.Fill, VersusLeaderboardItem.Height / 2);
        var list = Ui.Column(6, gap).Wide(Length.Fill);
        var scroll = Ui.Scroll(list);
        var empty = Ui.Text("", TextStyles.Body.Centered()).Localized("leaderboard_empty").Wide(Length.Fill);
        var busy = Ui.Busy();
        var group = Ui.Over(Ui.Column(
            16,
            Ui.Text("", TextStyles.Title).Localized("ui_leaderboards"),
            Ui.Row(8, tabs).Wide(Length.Fill),
            Ui.Over(scroll, empty, busy).Sized(Length.Fill, Length.Fill)).Sized(Width, Length.Fill)).Padded(new Insets(0, 88, 0, 36))
            .Sized(Length.Fill, Length.Fill);
        window = group.Object.AddComponent(new VersusLeaderboardWindow
        {
            timeframeButtons = tabs,
            loadingGroup = busy,
            loadedGroup = scroll,
            emptyGroup = empty,
            leaderboardItemParent = list,
            gap = gap,
        });
        tabs[0].Calls(window.TimeframeGlobalAction);
        tabs[1].Calls(window.TimeframeCurrentAction);
        tabs[2].Calls(window.TimeframeLastAction);
        return group.Hidden();
    }

    private static Tab CreateTab(string textId)
    {
        var tab = Ui.Tab("").Wide(Length.Fill);
        // Not done with Saying, which returns a ButtonElement, while the window needs a Tab.
        tab.Words.Localized(textId);
        return tab;
    }
}
