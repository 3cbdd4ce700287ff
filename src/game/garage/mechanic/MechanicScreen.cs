/*
 * Lays out one menu screen from code and wires it to a MechanicPane. Build first makes three
 * groups for the right side (race offers, fuel, free fuel); each helper returns its group and
 * hands back, through out parameters, the elements that the pane must reach. Build then joins the
 * groups into a screen, gives the pane its references, and binds the buttons last, since their
 * actions are methods of that pane. No state is kept here between calls.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the mechanic's screen: the mechanic at the left, what there is to have at the right.</summary>
public static class MechanicScreen
{
    /// <summary>
    /// The offers and the fuel rows both hang this far below the top edge, so the two groups start
    /// at the same height.
    /// </summary>
    private const float BelowBar = 108;

    /// <summary>
    /// Worked out anew at each use, so the groups of one screen agree only while IsWide stays the
    /// same during Build.
    /// </summary>
    private static float ColumnWidth => ScreenLayout.IsWide ? 680 : 600;

    public static MechanicPane Build()
    {
        var races = BuildRaces(out var offers, out var activeRaces, out var video);
        var fuel = BuildFuel(out var parts);
        var freeFuel = BuildFreeFuel(out var watch);
        var screen = Ui.Screen(
            "Mechanic",
            Ui.Picture(Art.Glow(Palette.Video), 1100, 1100).At(Anchor.LowerLeft, -260, -260),
            Ui.Character("mechanic", ScreenLayout.IsWide ? 620 : 460).At(Anchor.LowerLeft, ScreenLayout.IsWide ? 0 : -90),
            races.At(Anchor.UpperRight, -Margin, -BelowBar),
            fuel,
            freeFuel.At(Anchor.Right, -Margin));
        // The search for the label includes inactive objects, so it is found even if its row is
        // switched off. The two DisableableMenuButton components are added here and get their
        // actions below.
        var pane = screen.AddPane(new MechanicPane
        {
            type = PaneType.Mechanic,
            mainGroup = races.Object,
            buttons = offers,
            activeRacesObject = activeRaces.Object,
            activeRacesText = activeRaces.Object.GetComponentInChildren<TMProLocalizedLabel>(includeInactive: true)!,
            fuelGroup = fuel.Object,
            freeFuelGroup = freeFuel.Object,
            freeFuelButton = parts.Free.Object,
            fuelDisplay = parts.Amount,
            fuelCountdownDisplay = parts.Countdown,
            fullMark = parts.FullMark,
            refillCostDisplay = parts.RefillCost,
            fullRefillButton = parts.Refill.Object.AddComponent<DisableableMenuButton>(),
            upgradeTankButton = parts.Tank.Object,
            tankUpgradePriceDisplay = parts.Tank.Value,
            unlimitedTankButton = parts.Unlimited.Object.AddComponent<DisableableMenuButton>(),
            unlimitedFuelPriceDisplay = parts.Unlimited.Value,
            subscriptionButton = parts.Subscription.Object,
            vipPriceDisplay = parts.Subscription.Value,
        });
        // Offers and actions are matched by index, so the array needs three entries, in the order
        // of the cards in the row.
        offers[0].SetAction(pane.MechanicHelp1Action);
        offers[1].SetAction(pane.MechanicHelp2Action);
        offers[2].SetAction(pane.MechanicHelp3Action);
        video.SetAction(pane.MechanicHelpFreeAction);
        // These two get their action through the component added above, while the other fuel
        // buttons are bound by Calls; that is why the unlimited row has only ForMoney below.
        pane.fullRefillButton.SetAction(pane.FullRefillAction);
        pane.unlimitedTankButton.SetAction(pane.UnlimitedTankAction);
        parts.Unlimited.ForMoney();
        parts.Tank.ForMoney().Calls(pane.UpgradeTankAction);
        parts.Subscription.Calls(pane.VipAction);
        parts.Free.Calls(pane.FreeFuelAction);
        watch.Calls(pane.WatchAction);
        return pane;
    }

    private static Stack BuildRaces(out MechanicButton[] offers, out Stack activeRaces, out MechanicAdButton video)
    {
        offers = new MechanicButton[3];
        var cards = Ui.Row(16).Wide(Length.Fill);
        for (var i = 0; i < offers.Length; i++)
        {
            cards.Add(BuildOffer(64 + (16 * i), out offers[i]));
        }
        activeRaces = Ui.Row(10, Ui.Icon("boost", 30, Palette.Act), Ui.Text("", TextStyles.Text).Localized("mechanic_active", "0"));
        var limit = Ui.Text("", TextStyles.Label).Localized("mechanic_boost_limit");
        return Ui.Column(24, Ui.Column(0, Title("mechanic_boost_hint"), limit).Wide(Length.Fill), cards, BuildVideo(out video), activeRaces).Wide(ColumnWidth);
    }

    /// <summary>
    /// The layers are placed by anchor within a height of 306. Measured from the top, the sign's
    /// box takes 24 to 120, the words 133 to 213 and the price 222 to 306, so a change to one
    /// height or offset can make them overlap.
    /// </summary>
    private static Pressable BuildOffer(float signSize, out MechanicButton behaviour)
    {
        var words = Ui.Text("", TextStyles.Head.Centered() with { Fit = TextFit.Wrap }).Localized("mechanic_offer", "0").Wide(Length.Fill);
        var (gold, cost) = (Ui.Icon(CurrencyType.Premium.Icon(), 32, Palette.Gold), Ui.Text("", TextStyles.Head.Sized(34).In(Palette.Gold)));
        var price = Ui.Over(Ui.Round(8, Palette.Line), Ui.Row(10, gold, cost)).Sized(Length.Fill, 60);
        var card = new SceneObject("offer").AddComponent(new Pressable { Width = Length.Fill, Height = 306 });
        card.Add(Ui.Panel(Ui.Space(Length.Fill, Length.Fill)).Sized(Length.Fill, Length.Fill));
        card.Add(Ui.Picture(Art.Glow(Palette.Act), 190, 190).At(Anchor.Top, 0, 14));
        // The box is as high as the largest sign, 64 + 16 * 2 = 96, so signs of 64, 80 and 96 all
        // fit without moving the words.
        card.Add(Ui.Over(Ui.Icon("boost", signSize, Palette.Act)).Sized(Length.Fill, 96).At(Anchor.Top, 0, -24));
        card.Add(Ui.Over(words).Padded((12, 0)).Sized(Length.Fill, 80).At(Anchor.Center, 0, -20));
        card.Add(Ui.Over(price).Padded(12).Sized(Length.Fill, 84).At(Anchor.Bottom));
        // The race count is written through the localized label on the words' object, so the words
        // must have been through Localized before this point.
        behaviour = card.Flashing().Object.AddComponent(new MechanicButton
        {
            raceCountDisplay = words.Object.GetComponent<TMProLocalizedLabel>()!,
            costDisplay = cost,
            icon = gold.Object,
        });
        return card;
    }

    private static Stack BuildVideo(out MechanicAdButton behaviour)
    {
        var state = Ui.Text("", TextStyles.Head).Hidden();
        var (used, time) = (Ui.Text("", TextStyles.Text), Ui.Text("", TextStyles.Label.Running()));
        var button = Ui.Button(ButtonColor.Ads, "", "video").Saying("upgrades_free").PaidByVideo(AdSlot.DAILY).Sized(260, 72);
        // The button holds two layers, its own words and this text, which starts hidden. The
        // behaviour gets both, as its active and inactive layer.
        button.Content.Add(state);
        behaviour = button.Flashing().Object.AddComponent(new MechanicAdButton
        {
            look = button,
            activeLayer = button.Words.Object,
            inactiveLayer = state.Object,
            inactiveText = state,
            raceCountDisplay = used,
            timerDisplay = time,
        });
        return Ui.Row(24, button, Ui.Column(-2, used, time));
    }

    /// <summary>
    /// The pile is as large as the screen, so that one object, the pane's fuelGroup, covers both
    /// the rows at the upper right and the refill button at the lower right.
    /// </summary>
    private static Pile BuildFuel(out FuelParts parts)
    {
        var amount = Ui.Text("", TextStyles.DisplayNumber.In(Palette.Fuel));
        var countdown = Ui.Text("", TextStyles.Text.In(Palette.Soft)).Localized("mechanic_next_fuel", "0", "0");
        var full = Ui.Text("", TextStyles.Text.In(Palette.Fine)).Localized("mechanic_full");
        var (tank, unlimited) = (Row("tank", "shop_ext_fuel"), Row("infinity", "shop_unlimited_fuel"));
        var (subscription, free) = (Row("vip", "ui_vip"), Row("video", "ui_free_fuel"));
        var refill = Ui.Action("").Saying("pause_refill");
        var cost = Ui.Text("", TextStyles.Head.Sized(34).In(Palette.Gold));
        // The arguments go by position and four of them are ListRow, so two swapped rows would
        // still compile and then call each other's actions.
        parts = new FuelParts(
            amount,
            countdown.Object.AddComponent(new FuelCountdownDisplay { display = countdown.Object.GetComponent<TMProLocalizedLabel>()! }),
            full.Object,
            cost,
            refill.Flashing(),
            tank,
            unlimited.Flashing(),
            subscription,
            free);
        return Ui.Over(
            Ui.Column(
                24,
                Ui.Column(-8, Ui.Row(20, Ui.Icon("fuel", 64, Palette.Fuel), amount), countdown, full),
                Ui.Column(8, free, tank, unlimited, subscription).Wide(Length.Fill)).Wide(ColumnWidth).At(Anchor.UpperRight, -Margin, -BelowBar),
            Ui.Column(12, Ui.Row(10, Ui.Icon(CurrencyType.Premium.Icon(), 34, Palette.Gold), cost), refill).Aligned(1)
                .At(Anchor.LowerRight, -Margin, Bottom)).Sized(Length.Fill, Length.Fill);
    }

    private static Stack BuildFreeFuel(out ButtonElement watch)
    {
        watch = Ui.Button(ButtonColor.Ads, "", "video").Saying("popup_get_fuel").PaidByVideo(AdSlot.FUEL).Sized(320, 84);
        var question = Ui.Text("", TextStyles.Body.Sized(32)).Localized("popup_watch_movie").Wide(Length.Fill);
        return Ui.Column(24, Title("ui_free_fuel"), question, watch).Wide(ColumnWidth);
    }

    private static Label Title(string textId) => Ui.Text("", TextStyles.Title.Sized(52).Cut()).Localized(textId).Wide(Length.Fill);

    private static ListRow Row(string icon, string textId)
    {
        var row = Ui.ListRow(icon, "");
        row.Words.Localized(textId);
        return row;
    }

    /// <summary>
    /// Brings the inner elements of the fuel group to Build in one piece; Build reads it first for
    /// the pane's references and then to bind the actions.
    /// </summary>
    private sealed record FuelParts(
        Label Amount,
        FuelCountdownDisplay Countdown,
        SceneObject FullMark,
        Label RefillCost,
        ButtonElement Refill,
        ListRow Tank,
        ListRow Unlimited,
        ListRow Subscription,
        ListRow Free);
}
