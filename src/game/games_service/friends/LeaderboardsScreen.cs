/*
 * Assembles the elements of the friends' list, hands them to a new LeaderboardsPane and connects
 * the buttons to it. The order is fixed by what depends on what: the pane requires the finished
 * elements, and the buttons call methods of the pane. Opening, sliding and loading are then the
 * pane's work.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the friends' list at the side of the map.</summary>
internal static class LeaderboardsScreen
{
    private const float Width = 460;

    /// <summary>The panel covers the whole button of the race below it.</summary>
    private const float Bottom = 12;

    /// <summary>In front of the places on the map.</summary>
    private const float Depth = -60;

    /// <summary>On a narrow screen the way to the next tier stands in the upper corner.</summary>
    private static float BelowBar => ScreenLayout.IsWide ? 76 : 144;

    public static Pile Build(out LeaderboardsPane pane)
    {
        var shade = Ui.Block(Palette.Night.WithAlpha(0.6f), Length.Fill, Length.Fill);
        // Hidden at first because the panel starts closed; the pane shows it while open.
        var cover = Ui.Pressable(shade).Sized(Length.Fill, Length.Fill).Hidden();
        var tab = Ui.SquareButton("friends");
        var head = LeaderboardsPlayerInfo.Create(out var info);
        var (quarter, half) = (CreateTab("ui_quarter_mile"), CreateTab("ui_half_mile"));
        var list = Ui.Column(6).Wide(Length.Fill);
        var scroll = Ui.Scroll(list);
        var busy = Ui.Busy();
        var addFriend = Ui.Button(ButtonColor.Grey, "", "plus").Saying("leaderboard_add_friend").Sized(Length.Fill, 60);
        // The list and the busy sign lie in the same place, and the pane shows one of them at a
        // time.
        var panel = Ui.Over(
            Ui.Surface(Ui.WindowSurface),
            Ui.Column(
                12,
                head,
                Ui.Row(8, quarter, half).Wide(Length.Fill),
                Ui.Over(scroll, busy).Sized(Length.Fill, Length.Fill),
                addFriend).Sized(Length.Fill, Length.Fill).Padded(16)).Sized(Width, Length.Fill);
        // Tab and panel form one row at the right edge, so they slide together.
        var body = Ui.Row(16, tab, panel).Aligned(1).Sized(Length.Hug, Length.Fill).At(Anchor.Right);
        // Nearer to the finger than what closes the panel.
        body.Transform.LocalPosition = new(0, 0, -1);
        // The cover stays outside the padded part and so fills the whole screen, while the panel
        // keeps clear of the bar above and ends 12 above the lower edge.
        var screen = Ui.Over(cover, Ui.Over(body).Sized(Length.Fill, Length.Fill).Padded(new Insets(0, BelowBar, 0, Bottom)))
            .Sized(Length.Fill, Length.Fill).Named("friends");
        screen.Transform.LocalPosition = new(0, 0, Depth);
        // Moving the row by closedWay, the panel's width of 460, pushes just the panel off the
        // screen; the tab to its left stays within reach.
        pane = screen.Object.AddComponent(new LeaderboardsPane
        {
            tapAnywhereToCloseButton = cover,
            OpenCloseButton = tab,
            body = body,
            playerInfo = info,
            quarterButton = quarter,
            halfButton = half,
            scrollList = scroll,
            rowParent = list,
            loadingSpinner = busy,
            closedWay = Width,
        });
        cover.Calls(pane.Close);
        tab.Calls(pane.ButtonAction);
        quarter.Calls(pane.QuorterDistanceAction);
        half.Calls(pane.HalfDistanceAction);
        addFriend.Calls(pane.AddFriendAction);
        return screen;
    }

    /// <summary>
    /// Starts with empty words, which are then filled by text id. The equal fill widths let both
    /// tabs share the row evenly.
    /// </summary>
    private static Tab CreateTab(string textId)
    {
        var tab = Ui.Tab("").Wide(Length.Fill);
        tab.Words.Localized(textId);
        return tab;
    }
}
