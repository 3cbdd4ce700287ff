/*
 * Assembles the results screen from panels, reward lines, the doubling button and the bottom bar,
 * and hands their displays to one ResultsPane. The parts come first and the pane after them, since
 * it takes them as its properties. Presses are connected last, because their actions are methods
 * of the pane; until then the helpers pass unconnected buttons out. An invisible collider over the
 * whole screen takes presses that skip the telling, and depth decides which button still lies in
 * front of it.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the results: the player's time at the upper left, what it paid below, the way on at the lower right.</summary>
public static class ResultsScreen
{
    private const float BelowBar = 96;

    /// <summary>In front of every button, behind the information bar.</summary>
    private const float SkipDepth = -50;

    /// <summary>
    /// Sets both the width of the reward lines and where the doubling button begins, 32 to their
    /// right, so the two can't overlap when it changes.
    /// </summary>
    private const float RewardsWidth = 420;

    public static ResultsPane Build()
    {
        // Both pairs are built for every race and placed on the same corners further down. The
        // pane receives all four displays, so a new pair has to be handed to it too.
        var (player, opponent) = (RacerPanels.BuildPlayer(out var playerInfo), RacerPanels.BuildOpponent(out var opponentInfo));
        var (versusPlayer, versusOpponent) = (RacerPanels.BuildPlayer(out var versusPlayerInfo), RacerPanels.BuildVersusOpponent(out var versusInfo));
        var rewards = RewardRows.Build(RewardsWidth, out var rewardDisplays);
        var doubling = BuildDoubling(out var doublingButton);
        var bar = BuildBar(out var buttons, out var presses);
        // From the first moment there is a way on, in front of what ends the telling.
        var next = Ui.Action("").Saying("ui_next").LeadingOn().At(Anchor.LowerRight, -Margin, Bottom);
        // This gives -55, nearer than the skip collider at -50, so a press here moves on instead
        // of skipping.
        next.Transform.LocalPosition = new Vector3(0, 0, SkipDepth - 5);
        var skip = new SceneObject("skip");
        // The bar's buttons are 64 high, so Bottom + 64 + 24 leaves a gap of 24 above them. On a
        // narrow screen the doubling button sits 52 higher than on a wide one.
        var screen = Ui.Screen(
            "Results",
            player.At(Anchor.UpperLeft, Margin, -BelowBar),
            versusPlayer.At(Anchor.UpperLeft, Margin, -BelowBar),
            opponent.At(Anchor.UpperRight, -Margin, -BelowBar),
            versusOpponent.At(Anchor.UpperRight, -Margin, -BelowBar),
            rewards.At(Anchor.LowerLeft, Margin, Bottom + 64 + 24),
            doubling.At(Anchor.LowerLeft, Margin + RewardsWidth + 32, Bottom + 64 + 24 + (ScreenLayout.IsWide ? 4 : 56)),
            bar,
            next);
        skip.Transform.SetParent(screen.Transform);
        // Set after the parent, so that the depth counts from the screen as it does for the next
        // button.
        skip.Transform.LocalPosition = new Vector3(0, 0, SkipDepth);
        skip.AddComponent(new BoxCollider { Size = new Vector3(4000, 2 * ScreenLayout.HalfHeight, 1) });
        var pane = screen.Object.AddComponent(new ResultsPane
        {
            type = PaneType.Results,
            playerDisplay = playerInfo,
            opponentDisplay = opponentInfo,
            versusPlayerDisplay = versusPlayerInfo,
            versusOpponentDisplay = versusInfo,
            rewardDisplays = rewardDisplays,
            buttons = buttons,
            carAnim = ResultsStreet.Build(),
            raceRewardButton = doublingButton,
            skipCollider = skip,
            bottomBar = bar,
        });
        // Only now does the pane exist whose methods these buttons call.
        skip.AddComponent<MenuButton>().SetAction(pane.SkipAction);
        doublingButton.SetAction(pane.DoubleRewardAction);
        buttons.pane = pane;
        next.Calls(pane.NextAction);
        presses.Restart.Calls(pane.RestartAction);
        presses.Share.Calls(pane.ShareAction);
        return pane;
    }

    /// <summary>
    /// Puts two contents into one button, the cash offer and a clock with the remaining time. The
    /// clock starts hidden, and the behaviour gets both objects so that it can swap them.
    /// </summary>
    private static ButtonElement BuildDoubling(out DoubleRaceRewardButton behaviour)
    {
        var small = TextStyles.Least.In(Palette.Ink);
        var (total, used, time) = (Ui.Text("", TextStyles.Head.Sized(28).In(Palette.Ink)), Ui.Text("", small), Ui.Text("", TextStyles.Head.Sized(28).Running()));
        var active = Ui.Row(8, Ui.Icon("cash", 28, Palette.Ink), total, used);
        var inactive = Ui.Row(8, Ui.Icon("clock", 24), time).Hidden();
        var button = Ui.Button(ButtonColor.Ads, "", "video").Saying("ui_double").PaidByVideo(AdSlot.DAILY).Sized(Length.Hug, 56);
        button.Content.Add(active);
        button.Content.Add(inactive);
        behaviour = button.Flashing().Object.AddComponent(new DoubleRaceRewardButton
        {
            look = button,
            active = active.Object,
            inactive = inactive.Object,
            timerText = time,
            totalText = total,
            usedText = used,
        });
        return button;
    }

    private static Pile BuildBar(out ResultsButtonGroup buttons, out (Pressable Restart, Pressable Share) presses)
    {
        var (share, restart) = (Square("share"), Square("restart"));
        var offer = BuildOffer(out var parts);
        // Two squares of 64 and two gaps of 16 take 160, which leaves the offer 542 on a wide
        // screen and 392 on a narrow one.
        var room = ScreenLayout.IsWide ? 702 : 552;
        var row = Ui.Row(16, share, restart, offer.Wide(Length.Fill)).Wide(room).At(Anchor.LowerLeft, Margin, Bottom);
        // The row is anchored within a pile that fills the screen; at the row's own size the lower
        // left corner would have nothing to refer to.
        var bar = Ui.Over(row).Sized(Length.Fill, Length.Fill);
        buttons = bar.Object.AddComponent(new ResultsButtonGroup
        {
            restartButton = restart.Object,
            shareButton = share.Object,
            middleGroup = offer.Object,
            middleButton = offer.Flashing().Object.AddComponent<MenuButton>(),
            bg = parts.Background,
            offerPic = parts.Sign,
            arrow = parts.Arrow,
            description = parts.Words,
            bonusPlate = parts.Bonus,
            bonusText = parts.BonusText,
        });
        presses = (restart, share);
        return bar;
    }

    private static ButtonElement Square(string icon)
    {
        var button = Ui.Button(ButtonColor.Grey, "").Sized(64, 64);
        button.Add(Ui.Icon(icon, 30));
        return button;
    }

    /// <summary>
    /// Builds the offer empty: the sign has no picture and the words no text until the button group
    /// that receives the parts fills them in.
    /// </summary>
    private static Pressable BuildOffer(out (Surface Background, Picture Sign, Picture Arrow, TMProLocalizedLabel Words, Pile Bonus, Label BonusText) parts)
    {
        var background = Ui.Round(10, Palette.Panel);
        var (sign, arrow) = (Ui.Picture(null, 32, 32), Ui.Icon("next", 24));
        var words = Ui.Text("", TextStyles.Text with { Weight = FontWeight.Bold, Fit = TextFit.Wrap }).Wide(Length.Fill);
        var bonus = Ui.Badge(BadgeColor.Best, "");
        var offer = new SceneObject("offer").AddComponent(new Pressable { Height = 64 });
        // Added before the row, so that it lies behind the sign and the words.
        offer.Add(background);
        offer.Add(Ui.Row(16, sign, words, bonus, arrow).Padded((18, 0)).Sized(Length.Fill, Length.Fill));
        parts = (background, sign, arrow, words.Object.AddComponent<TMProLocalizedLabel>(), bonus, bonus.Object.GetComponentInChildren<Label>(includeInactive: true)!);
        return offer;
    }
}
