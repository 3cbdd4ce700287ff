/*
 * Assembles the garage screen in one call to Build and returns the pane that drives it. The
 * buttons, labels and overlays are made first, then laid out in one screen; the out arguments of
 * that layout call yield the tier tabs, the car arrows and the title. These pieces are then handed
 * to a new GaragePane attached to the screen's object, and only after that are the buttons wired,
 * because their actions are methods of the pane. Sizes and offsets depend on ScreenLayout.IsWide,
 * read while building.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the garage: the car in the middle, its name at the lower left, the ways to its screens below.</summary>
internal static class GarageScreen
{
    /// <summary>
    /// Distance from the top edge for the tier tabs and the dealer button; it is negated where they
    /// are anchored to the upper corners.
    /// </summary>
    private const float BelowBar = 88;

    private static readonly float WayWidth = 152;

    public static GaragePane Build(CarShowcase showcase)
    {
        // Declared ahead of the layout because the tier tabs' callback captures it. It is still
        // null while the screen is built, which holds only because TierTabs.Build stores the
        // callback without calling it.
        GaragePane? pane = null;
        var width = ScreenLayout.IsWide ? WayWidth : 98;
        var (upgrades, customize) = (Way("ui_upgrades", "mechanic", width), Way("ui_customise", "paint", width));
        // Five ways share one width: 5 x 152 = 760 on a wide layout and 5 x 98 = 490 on a narrow
        // one, before the spacing of the row.
        var (parts, blueprints, max) = (Way("ui_parts", "socket", width), Way("ui_blueprints", "blueprint", width), Way("ui_max_upgrade", "up", width));
        var use = Ui.Action("").Saying("ui_choose_car").LeadingOn();
        var race = Ui.Action("").Saying("ui_to_race").LeadingOn();
        var inUse = Ui.Row(12, Ui.Icon("check", 34, Palette.Fine), Ui.Text("", TextStyles.Head).Localized("ui_in_use"));
        var time = Ui.Text("", TextStyles.Head.Running());
        var delivery = Ui.Button(ButtonColor.Delivery, "", "delivery").Sized(380, 108);
        // The running time sits inside the delivery button, so it shows and hides with it; the
        // pane reaches it through the TimerCallback added to the same label's object.
        delivery.Content.Add(time);
        var toDealer = Ui.Button(ButtonColor.Grey, "", "dealer").Saying("ui_dealer");
        var emptyDealer = Ui.Button(ButtonColor.Orange, "", "dealer").Saying("ui_dealer");
        // The notice for an empty garage carries a dealer button of its own, apart from the one in
        // the upper corner; both end in DealerAction.
        var empty = Ui.Nothing("", emptyDealer);
        empty.Object.GetComponentInChildren<Label>()!.Localized("ui_no_cars");
        // The four elements share one area of 380 by 108 at the right, so they would cover each
        // other if shown together.
        var corner = Ui.Over(use.At(Anchor.Right), race.At(Anchor.Right), inUse.At(Anchor.Right), delivery.At(Anchor.Right)).Sized(380, 108);
        var screen = Ui.Screen(
            "Garage",
            Shade.Left(420),
            Shade.Bottom(300),
            TierTabs.Build(RaceTier.Count, tier => pane!.TierChanged(tier), out var tiers).At(Anchor.UpperLeft, Margin, -BelowBar),
            toDealer.At(Anchor.UpperRight, -Margin, -BelowBar),
            StageControls.Arrows(Margin, out var cycler),
            CarTitle.Build(ScreenLayout.IsWide ? 540 : 520, out var title).At(Anchor.LowerLeft, Margin, Bottom + 100),
            Ui.PageDots().At(Anchor.Bottom, ScreenLayout.IsWide ? 0 : 80, Bottom + 112),
            Ui.Row(ScreenLayout.IsWide ? 10 : 8, upgrades, customize, parts, blueprints, max).At(Anchor.LowerLeft, Margin, Bottom),
            corner.At(Anchor.LowerRight, -Margin, Bottom),
            empty);
        StageControls.AddDragArea(screen, showcase);
        // Needs tiers, cycler and title from the layout call above. The page dots and the empty
        // notice's label are found by type, since no variable was kept for them.
        pane = screen.Object.AddComponent(new GaragePane
        {
            type = PaneType.Garage,
            tiers = tiers,
            carCycler = cycler,
            carName = title,
            pagination = screen.Object.GetComponentInChildren<PageDots>()!,
            timerCallback = time.Object.AddComponent<UI.TimerCallback>(),
            noCars = empty.Object,
            dealerButton = toDealer,
            currentlyUsed = inUse.Object,
            useButton = use,
            raceButton = race,
            deliveryButton = delivery,
            upgradesButton = CallsWhenEnabled(upgrades),
            customizeButton = CallsWhenEnabled(customize),
            maxUpgradeButton = CallsWhenEnabled(max),
        });
        // These three go through DisableableMenuButton, which holds their action; the other
        // buttons are wired straight to the pane.
        pane.upgradesButton.SetAction(pane.UpgradesAction);
        pane.customizeButton.SetAction(pane.CustomizeAction);
        pane.maxUpgradeButton.SetAction(pane.ShowMaxUpgrade);
        use.Calls(pane.UseAction);
        race.Calls(pane.RaceAction);
        delivery.Calls(pane.DeliveryAction);
        toDealer.Calls(pane.DealerAction);
        emptyDealer.Calls(pane.DealerAction);
        parts.Calls(pane.SubpartsAction);
        blueprints.Calls(pane.SubpartBoxesAction);
        return pane;
    }

    /// <summary>A way to another screen: its sign above its name.</summary>
    private static ButtonElement Way(string textId, string icon, float width)
    {
        var way = Ui.Button(ButtonColor.Grey, "", icon).Saying(textId).Sized(width, 76);
        (way.Content.IsColumn, way.Content.Gap) = (true, 0);
        way.Content.Padding = (ScreenLayout.IsWide ? 6 : 2, 0);
        way.Words.Style = (ScreenLayout.IsWide ? TextStyles.Label : TextStyles.Least).In(Palette.Headlight).Cut();
        return way;
    }

    /// <summary>
    /// Adds the component without an action, because the pane that supplies it does not exist until
    /// the screen has been laid out.
    /// </summary>
    private static DisableableMenuButton CallsWhenEnabled(ButtonElement button)
    {
        button.Flashing();
        return button.Object.AddComponent<DisableableMenuButton>();
    }
}
