/*
 * Lays out the stake screen and creates the VersusBetWindow that runs it. Build first makes the
 * labels, slider and buttons, then hands them to the window as its required properties, and last
 * ties the buttons to the window's methods, which exist only from then on. Most texts start empty,
 * because the window fills them in its Refresh. The finished group is returned hidden, with the
 * window as an out parameter for the caller to set up.
 */
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the bargaining as a duel: two cars face each other, the stake lies between them, the answer at the lower right.</summary>
internal static class VersusBetScreen
{
    /// <summary>
    /// Used with a minus sign under the upper anchors, since offsets grow upwards. The cars hang
    /// another 24 lower, at 96 + 24 = 120.
    /// </summary>
    private const float BelowBar = 96;

    private const float AboveButtons = 162;

    private static float CarWidth => ScreenLayout.IsWide ? 470 : 340;

    /// <summary>
    /// Width of the whole row of minus button, slider and plus button, not of the slider alone.
    /// </summary>
    private static float StakeWidth => ScreenLayout.IsWide ? 760 : 580;

    public static Pile Build(out VersusBetWindow window)
    {
        var (player, opponent) = (VersusReplayItem.CreateDuelist(CarWidth, isAtRight: false), VersusReplayItem.CreateDuelist(CarWidth, isAtRight: true));
        var bet = Ui.Text("", TextStyles.Won.Sized(ScreenLayout.IsWide ? 96 : 72));
        var lastBet = Ui.Text("", TextStyles.Head);
        var (smallest, largest) = (Ui.Text("", TextStyles.Label), Ui.Text("", TextStyles.Label));
        var chips = Ui.Text("", TextStyles.Label);
        var (less, more) = (Round("−"), Round("+"));
        // The row holds two round buttons of 72 and two gaps of 16, so 2 * 72 + 2 * 16 = 176 is
        // taken off: on a wide layout the slider gets 760 - 176 = 584. Change this number together
        // with the size in Round or the gap of the row. The row of limits below uses the same
        // width, so that its ends meet those of the slider.
        var slider = Ui.Slider(StakeWidth - 176, out var stake);
        var accept = Ui.Action("").At(Anchor.LowerRight, -Margin, Bottom);
        var cancel = Ui.Button(ButtonColor.Grey, "").Saying("ui_cancel").Sized(200, 72).At(Anchor.LowerLeft, Margin, Bottom);
        var yours = Ui.Text("", TextStyles.Head).Localized("versus_bet_yours");
        var theirs = Ui.Row(16, Ui.Text("", TextStyles.Head).Localized("versus_bet_theirs"), Ui.Busy(32));
        var time = Ui.Text("", TextStyles.Head.Sized(44).Running());
        var controls = Ui.Column(
            0,
            Ui.Row(16, less, slider, more),
            Ui.Row(0, smallest, Ui.Space(Length.Fill, 1), chips, Ui.Space(Length.Fill, 1), largest).Wide(StakeWidth - 176)).Aligned(0.5f).At(Anchor.Bottom, 0, AboveButtons);
        var proposed = Ui.Row(12, Ui.Text("", TextStyles.Label).Localized("versus_on_table"), lastBet);
        // The two turn texts lie over each other in one place; the window's Refresh shows one and
        // hides the other.
        var table = Ui.Column(
            14, Ui.Row(12, Ui.Icon("clock", 34, Palette.Soft), time), Ui.Space(1, 20), Ui.Over(yours, theirs), bet, proposed)
            .Aligned(0.5f).At(Anchor.Top, 0, -BelowBar);
        var group = Ui.Over(
            player.GetComponent<Element>()!.At(Anchor.UpperLeft, Margin, -BelowBar - 24),
            opponent.GetComponent<Element>()!.At(Anchor.UpperRight, -Margin, -BelowBar - 24),
            table,
            controls,
            cancel,
            accept).Sized(Length.Fill, Length.Fill);
        // The cancel button belongs to neither turn group, so it stays usable while the opponent
        // thinks. Whatever is added to playerBetGroup vanishes during that time.
        window = group.Object.AddComponent(new VersusBetWindow
        {
            item = opponent,
            playerItem = player,
            slider = stake,
            lessButton = less,
            moreButton = more,
            betDisplay = bet.Object.AddComponent<TMProFontLabel>(),
            lastBetDisplay = lastBet.Object.AddComponent<TMProFontLabel>(),
            lastBetGroup = proposed,
            betMinDisplay = smallest,
            betMaxDisplay = largest,
            chipsDisplay = chips.Object.AddComponent<TMProFontLabel>(),
            betTimeDisplay = time,
            acceptBetButton = accept,
            acceptBetButtonLabel = accept.Words.Object.AddComponent<TMProLocalizedLabel>(),
            playerBetGroup = [yours, controls, accept],
            opponentBetGroup = theirs,
        });
        less.Calls(window.DecrementBetAction);
        more.Calls(window.IncrementBetAction);
        accept.Calls(window.AcceptBetAction);
        cancel.Calls(window.CancelBetAction);
        group.Hidden();
        return group;
    }

    /// <summary>
    /// The width of 72 is part of the 176 that Build takes off for the slider.
    /// </summary>
    private static ButtonElement Round(string sign)
    {
        var button = Ui.Button(ButtonColor.Grey, sign).Sized(72, 64);
        button.Words.Style = button.Words.Style.Sized(44);
        return button;
    }
}
