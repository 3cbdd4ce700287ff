/*
 * Assembles the versus screen and returns its pane: Build first makes the elements, then the pane
 * that holds references to them, and last ties the buttons to the pane's actions. The area for the
 * opponents stacks the list, a busy sign and two covering notices, one for a missing car and one
 * for a missing network, and VersusOpponentList receives them all. The betting and leaderboard
 * windows are part of the screen and get the pane as their parent, while the two login panels are
 * handed to the pane alone.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the versus screen: the opponents in a row, the ways to the player's car below them.</summary>
public static class VersusScreen
{
    public const float OpponentWidth = 244;

    private const float OpponentHeight = 290;
    /// <summary>
    /// Used negated for both rows at the top, so that title and square buttons start at the same
    /// height below the upper edge.
    /// </summary>
    private const float BelowBar = 76;

    public static VersusPane Build()
    {
        var background = MapTown.Build(out var town);
        var sign = Ui.Picture(null, 52, 52);
        var list = Ui.Row(16);
        var scroll = Ui.ScrollSideways(list);
        var nobody = Ui.Button(ButtonColor.Grey, "", "restart").Saying("ui_refresh");
        var empty = Ui.Nothing("", nobody);
        // The text was passed as empty above, so the label is looked up among the children and
        // tied to its text id here; a missing label would fail at once.
        empty.Object.GetComponentInChildren<Label>()!.Localized("versus_no_opponents");
        var found = Ui.Over(scroll, empty).Sized(Length.Fill, Length.Fill);
        var searching = Ui.Column(20, Ui.Busy(), Ui.Text("", TextStyles.Label).Localized("versus_waiting")).Aligned(0.5f).Hidden();
        var buyCar = Ui.Button(ButtonColor.Orange, "", "dealer").Saying("ui_dealer");
        var noCar = Notice("garage", "vs_no_car", buyCar, out var noCarLabel);
        var noNet = Notice("offline", "network_conn_error_vs", null, out _);
        // Found and searching share this place with the two notices, so whichever is shown fills
        // the same 290 units and nothing else on the screen moves.
        var opponents = Ui.Over(found, searching, noCar, noNet).Sized(Length.Fill, OpponentHeight).Padded((Margin, 0)).At(Anchor.Center, 0, 68);

        var (refresh, boards) = (Ui.SquareButton("restart"), Ui.SquareButton("ranking"));
        // The strip is as wide as the visible screen less a margin on either side.
        var streak = VersusStreakStrip.Build(ScreenLayout.VisibleSize.X - (2 * Margin), out var streakDisplay);
        var (choose, upgrades, mechanic, dealer) = (Way("ui_choose_car", "garage"), Way("ui_upgrades", "up"), Way("ui_mechanic", "mechanic"), Way("ui_dealer", "dealer"));
        // The streak's offset is the button row's own: Bottom, plus the 68 that Way gives its
        // buttons, plus a gap of 12. A change of the height in Way has to be repeated here.
        var main = Ui.Over(
            Ui.Row(16, sign, Ui.Column(
                -2,
                Ui.Text("", TextStyles.Title.Sized(48)).Localized("versus_mode"),
                Ui.Text("", TextStyles.Label).Localized("versus_choose_opponent"))).At(Anchor.UpperLeft, Margin, -BelowBar),
            Ui.Row(12, refresh, boards).At(Anchor.UpperRight, -Margin, -BelowBar),
            opponents,
            streak.At(Anchor.Bottom, 0, Bottom + 68 + 12),
            Ui.Row(12, choose, upgrades, mechanic, dealer).At(Anchor.LowerLeft, Margin, Bottom)).Sized(Length.Fill, Length.Fill);
        var betting = VersusBetScreen.Build(out var betWindow);
        var leaderboards = VersusLeaderboardScreen.Build(out var leaderboardWindow);
        var screen = Ui.Screen(
            "Versus",
            background,
            Shade.Everywhere(0.84f),
            main,
            betting,
            leaderboards);
        var connecting = BuildConnecting(out var connect, out var cancel);
        // The pane needs the finished elements, and the handlers below need the pane, so this step
        // has to stand between the two.
        var pane = screen.AddPane(new VersusPane
        {
            type = PaneType.Versus,
            mainGroup = main,
            opponents = opponents.Object.AddComponent(new VersusOpponentList
            {
                replaysLoadingGroup = searching,
                replayGroup = found,
                replayListGroup = scroll,
                noReplayGroup = empty,
                replayItemList = list,
                noCarOverlay = noCar,
                noCarLabel = noCarLabel,
                arrivalTimer = noCarLabel.Object.AddComponent(new LocalizedTimerDisplay { display = noCarLabel }),
                noNetOverlay = noNet,
            }),
            tierTown = town,
            tierSign = sign,
            betChooseGroup = betWindow,
            leaderboardGroup = leaderboardWindow,
            streakDisplay = streakDisplay,
            fbWindow = connecting,
            loadingWindow = BuildWaiting(),
        });
        (betWindow.parent, leaderboardWindow.parent) = (pane, pane);
        // Two pairs of buttons share an action: refresh and the button of the empty list both
        // reload, and the dealer is reached from the lower row and from the notice about the
        // missing car.
        pane.opponents.Chosen.Add(pane.ReplayChosen);
        boards.Calls(pane.ShowLeaderboardsAction);
        refresh.Calls(pane.RefreshReplayListAction);
        nobody.Calls(pane.RefreshReplayListAction);
        buyCar.Calls(pane.DealerAction);
        choose.Calls(pane.ChooseCarAction);
        upgrades.Calls(pane.UpgradesAction);
        mechanic.Calls(pane.MechanicAction);
        dealer.Calls(pane.DealerAction);
        connect.Calls(pane.LoginFBAction);
        cancel.Calls(pane.CancelFBLoginAction);
        return pane;
    }

    /// <summary>
    /// Four of these with three gaps of 12 take 996 units on a wide screen and 884 otherwise.
    /// </summary>
    private static ButtonElement Way(string textId, string icon) =>
        Ui.Button(ButtonColor.Grey, "", icon).Saying(textId).Sized(ScreenLayout.IsWide ? 240 : 212, 68);

    /// <summary>Covers the opponents with the reason why there can be none.</summary>
    private static Pile Notice(string icon, string textId, ButtonElement? wayOut, out TMProLocalizedLabel label)
    {
        var words = Ui.Text("", TextStyles.Head.Centered());
        // Returned to the caller so that the reason can be reworded later; the arrival timer of
        // the missing car writes to this same label.
        label = words.Object.AddComponent(new TMProLocalizedLabel { localizationId = textId });
        var column = Ui.Column(20, Ui.Icon(icon, 64, Palette.Soft), words).Aligned(0.5f);
        var cover = Ui.Pressable(Ui.Round(12, Palette.Night.WithAlpha(0.95f)), column).Sized(Length.Fill, Length.Fill);
        // Nearer to the finger than the opponents, from whom it keeps touches; its button is nearer still.
        cover.Transform.LocalPosition = new(0, 0, -1);
        // Without a way out, as for the missing network, the notice is just an icon and words.
        if (wayOut != null)
        {
            wayOut.Transform.LocalPosition = new(0, 0, -1);
            column.Add(wayOut);
        }
        return cover.Hidden();
    }

    /// <summary>
    /// Both buttons go back to Build, since the pane that answers them does not exist yet when this
    /// runs.
    /// </summary>
    private static VersusLoginWindow BuildConnecting(out ButtonElement connect, out ButtonElement cancel)
    {
        var text = Ui.Text("", TextStyles.Head.Sized(34).Centered() with { Fit = TextFit.Wrap }).Wide(Length.Fill);
        (cancel, connect) = (Ui.Button(ButtonColor.Grey, "").Saying("ui_cancel").Sized(260, 72), Ui.Button(ButtonColor.Orange, "").Saying("ui_connect").Sized(260, 72));
        var content = Ui.Column(32, Ui.Icon("friends", 72, Palette.Headlight), text, Ui.Row(24, cancel, connect)).Aligned(0.5f).Wide(Length.Fill);
        return Panel(content).AddWindow(new VersusLoginWindow { fbConnectLabel = text.Object.AddComponent<TMProFontLabel>() });
    }

    private static VersusLoginWindow BuildWaiting() => Panel(
        Ui.Column(24, Ui.Busy(), Ui.Text("", TextStyles.Head).Localized("versus_login_waiting")).Aligned(0.5f).Wide(Length.Fill))
        .AddWindow(new VersusLoginWindow());

    /// <summary>
    /// The padding of 40 leaves 600 of the 680 for the content, enough for the two login buttons,
    /// which need 260 + 24 + 260 = 544.
    /// </summary>
    private static Pile Panel(Element content) => Ui.Over(Ui.Surface(Ui.WindowSurface), content.Padded(40)).Wide(680);
}
