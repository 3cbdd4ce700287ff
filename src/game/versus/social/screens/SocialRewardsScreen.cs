/*
 * Lays out the friends' screen and wires it to its SocialRewardsPane. Build first makes the
 * widgets, then the pane that receives them through its required properties, and last connects the
 * buttons, since their actions are methods of the pane. BuildReturning follows the same order for
 * the two windows that open over the screen. Nothing here reads the player's state: counts,
 * visibility and times stay at their starting values until the pane's Refresh sets them.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the friends' screen: gifts at the left, sending and asking in the middle, the day's task at the right.</summary>
internal static class SocialRewardsScreen
{
    /// <summary>
    /// Distance of the title from the upper edge; it is negated where used, because offsets
    /// downwards are negative.
    /// </summary>
    private const float BelowBar = 84;
    /// <summary>
    /// Shared by every panel, so the columns end level and the connecting panel covers the same
    /// height as the two it stands in for.
    /// </summary>
    private const float PanelHeight = 456;
    private const float WindowWidth = 860;

    public static SocialRewardsPane Build()
    {
        var gap = ScreenLayout.IsWide ? 24 : 14;
        // Three equal columns share what the margins and two gaps leave: with 1248 units between
        // the margins and a gap of 24, each gets (1248 - 48) / 3 = 400.
        var width = (ScreenLayout.VisibleSize.X - (2 * Margin) - (2 * gap)) / 3;
        var background = MapTown.Build(out var town);
        var (fuel, boost) = (Count(), Count());
        var (useFuel, useBoost) = (Use(), Use());
        var gifts = Panel(width, Heading("social_gifts"), GiftRow("fuel", "ui_fuel", fuel, useFuel), GiftRow("boost", "social_boost", boost, useBoost));
        // The sending pair and the asking pair below look the same but are separate buttons,
        // because each is wired to its own action.
        var (sendFuel, sendBoost) = (Kind("ui_fuel", "fuel"), Kind("social_boost", "boost"));
        var (askFuel, askBoost) = (Kind("ui_fuel", "fuel"), Kind("social_boost", "boost"));
        var sending = Panel(width, Heading("social_send"), sendFuel, sendBoost, Ui.Space(1, 2), Heading("social_ask"), askFuel, askBoost);
        var connect = Ui.Button(ButtonColor.Orange, "").Saying("ui_connect").Sized(260, 72);
        var connecting = Panel(
            (2 * width) + gap,
            Ui.Column(
                28,
                Ui.Icon("friends", 72, Palette.Headlight),
                Ui.Text("", TextStyles.Body.Centered()).Localized("social_connect").Wide(Length.Fill),
                connect).Aligned(0.5f).Wide(Length.Fill).Padded((0, 40)));
        var reward = Ui.Text("", TextStyles.Body.Sized(24)).Wide(Length.Fill);
        // Makes as many steps as the reward needs sends; the pane later fills them through the
        // group handed out here.
        var todo = Ui.Over(Ui.Steps(DailySends.ForReward, out var sends)).Sized(Length.Fill, 48);
        // As high as the steps it lies over, so completing the day's task doesn't shift the rows
        // below.
        var done = Ui.Row(12, Ui.Icon("check", 32, Palette.Fine), Ui.Text("", TextStyles.Head.In(Palette.Fine).Cut()).Localized("keys_done").Wide(Length.Fill))
            .Sized(Length.Fill, 48);
        var time = Ui.Text("", TextStyles.Head.Sized(28).Running());
        var (donors, askers) = (Row("gift", "social_return_favour"), Row("bell", "social_answer"));
        var day = Panel(width, reward, Ui.Over(todo, done).Sized(Length.Fill, 48), Ui.Row(10, Ui.Icon("clock", 26, Palette.Soft), time), Ui.Space(1, 2), donors, askers);
        // Gifts and sending share one parent, which lets the pane show or hide both with a single
        // switch.
        var known = Ui.Row(gap, gifts, sending);
        var screen = Ui.Screen(
            "Friends",
            background,
            Shade.Everywhere(0.84f),
            Ui.Text("", TextStyles.Title.Sized(48)).Localized("social_title").At(Anchor.UpperLeft, Margin, -BelowBar),
            Ui.Row(gap, Ui.Over(known, connecting), day).At(Anchor.Center, 0, -30));
        // Created only now because its required properties take the finished widgets; the same
        // objects must go to the screen and to the pane, or Refresh would change something nobody
        // sees.
        var pane = screen.AddPane(new SocialRewardsPane
        {
            type = PaneType.SocialRewards,
            town = town,
            fuelIndicatorDisplay = fuel,
            powerBoostIndicatorDisplay = boost,
            useFuel = useFuel,
            usePowerBoost = useBoost,
            windowFb = known,
            windowNoFb = connecting,
            returnFavorWindow = BuildReturning("social_return_favour", isReturnAsk: false),
            returnAskRequestsWindow = BuildReturning("social_answer", isReturnAsk: true),
            returnFavourDonors = donors,
            returnAskRequesters = askers,
            dailyToDo = todo,
            dailyCompleted = done,
            dailyRewardLabel = reward.Object.AddComponent(new TMProLocalizedLabel { localizationId = "mb_rc_daily" }),
            dailySends = sends,
            timeUntilDailyEnd = time,
        });
        // Wired last, because these actions belong to a pane that doesn't exist while the buttons
        // are being made.
        useFuel.Calls(pane.UseFuel);
        useBoost.Calls(pane.UsePowerBoost);
        sendFuel.Calls(pane.SendFuelSimple);
        sendBoost.Calls(pane.SendPowerBoostSimple);
        askFuel.Calls(pane.AskFuel);
        askBoost.Calls(pane.AskPowerBoost);
        connect.Calls(pane.LoginToFb);
        donors.Calls(pane.ReturnFavorAction);
        askers.Calls(pane.ReturnAskRequestsAction);
        return pane;
    }

    /// <summary>
    /// The zero is a placeholder until the pane's first Refresh writes the real count.
    /// </summary>
    private static Label Count() => Ui.Text("0", TextStyles.Won.Running());

    private static ButtonElement Use() => Ui.Button(ButtonColor.Green, "").Saying("ui_use").Sized(ScreenLayout.IsWide ? 150 : 118, 64);

    private static ButtonElement Kind(string textId, string icon) => Ui.Button(ButtonColor.Grey, "", icon).Saying(textId).Sized(Length.Fill, 60);

    /// <summary>
    /// Narrow screens drop the icon to leave the room to the text.
    /// </summary>
    private static ListRow Row(string icon, string textId) => Ui.ListRow(ScreenLayout.IsWide ? icon : null, "").Saying(textId);

    private static Label Heading(string textId) => Ui.Text("", TextStyles.Head.Cut()).Localized(textId).Wide(Length.Fill);

    /// <summary>
    /// Only the middle column stretches; icon and button keep fixed sizes, so on narrow screens
    /// these and the spacing shrink and a long name is cut.
    /// </summary>
    private static Stack GiftRow(string icon, string textId, Label count, ButtonElement use) => Ui.Row(
        ScreenLayout.IsWide ? 14 : 8,
        Ui.Icon(icon, ScreenLayout.IsWide ? 48 : 40),
        Ui.Column(-4, Ui.Text("", TextStyles.Label.Cut()).Localized(textId).Wide(Length.Fill), count).Wide(Length.Fill),
        use).Sized(Length.Fill, 88);

    /// <summary>
    /// Gives the inner column the panel's width explicitly, so parts that fill the length have
    /// something to measure against.
    /// </summary>
    private static Pile Panel(float width, params ReadOnlySpan<Element> parts) =>
        Ui.Panel(Ui.Column(14, parts).Wide(width)).Sized(width, PanelHeight);

    /// <summary>
    /// Builds one window class for two uses: returning gifts to donors and answering those who
    /// asked. The flag picks the text for an empty list and is handed on to the window, so it must
    /// agree with the title passed beside it.
    /// </summary>
    private static ReturnFavorWindow BuildReturning(string titleId, bool isReturnAsk)
    {
        // The ticks need the window and the window needs the ticks. The lambdas below capture the
        // variable, not its present null, so they work once it is assigned; a tick that fired
        // before then would hit null.
        ReturnFavorWindow window = null!;
        var header = Ui.Text("", TextStyles.Label.Cut()).Wide(Length.Fill);
        var allFuel = GiftTick.Create("fuel", _ => window.CheckAllFuelToSend(), out var fuelTick);
        var allBoosts = GiftTick.Create("boost", _ => window.CheckAllPowerBoostToSend(), out var boostTick);
        var list = Ui.Column(8).Wide(Length.Fill);
        var scroll = Ui.Scroll(list);
        // Lies over the list and starts hidden; the window receives it as its emptyGroup.
        var nobody = Ui.Text("", TextStyles.Body.Centered()).Localized(isReturnAsk ? "social_no_asks" : "social_nobody").Wide(Length.Fill).Hidden();
        // Both buttons fill the length, so they share the bottom row between them.
        var (sendFuel, sendBoost) = (Send("fuel"), Send("boost"));
        var frame = Ui.Window("", Ui.Column(
            12,
            Ui.Row(16, header, allFuel, allBoosts).Padded((12, 0)).Wide(Length.Fill),
            Ui.Over(scroll, nobody).Sized(Length.Fill, Length.Fill),
            Ui.Row(16, sendFuel, sendBoost).Wide(Length.Fill)).Sized(Length.Fill, Length.Fill)).Sized(WindowWidth, 600);
        frame.Title.Localized(titleId);
        window = frame.AddWindow(new ReturnFavorWindow
        {
            isReturnAsk = isReturnAsk,
            header = header.Object.AddComponent<TMProFontLabel>(),
            playerBoxesParent = list,
            playerBoxRoller = scroll,
            emptyGroup = nobody,
            checkAllFuel = fuelTick,
            checkAllPowerBoost = boostTick,
        });
        // Follows the window's creation, because reading its methods earlier would dereference the
        // null placeholder.
        frame.CloseButton.Calls(window.CloseAction);
        sendFuel.Calls(window.SendFuel);
        sendBoost.Calls(window.SendPowerBoost);
        return window;
    }

    private static ButtonElement Send(string icon) => Ui.Button(ButtonColor.Green, "", icon).Saying("ui_send").Sized(Length.Fill, 64);
}
