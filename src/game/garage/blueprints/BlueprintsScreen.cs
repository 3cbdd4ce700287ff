/*
 * Builds the elements from the inside out, then creates the pane that runs them. Several builders
 * return an element for the layout and hand out its component through an out parameter; the layout
 * takes the first, the pane the second. The pane comes last because its required members need the
 * finished parts, and only then can the button be tied to its handler.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the screen of blueprint cars: the car in the middle, its blueprints at the left, its stats at the right.</summary>
internal static class BlueprintsScreen
{
    private const string Place = "0";
    private const float BelowBar = 88;
    private const float StatWidth = 306;

    public static BlueprintsPane Build(CarShowcase showcase)
    {
        // Declared early because the tier tabs capture it in their callback. It is null until the
        // end of the method, so the tabs must not call back while they are being built.
        BlueprintsPane? pane = null;
        var stats = StatRows.Plain(StatWidth, out var statGroup);
        var trade = BlueprintExchangeGroup.Build(Place, StatWidth, out var exchange);
        var amount = Ui.Text("", TextStyles.Head);
        var time = Ui.Text("", TextStyles.Head.Running());
        var delivery = Ui.Row(12, Ui.Icon("delivery", 30, Palette.Soft), time);
        var assembly = Ui.Action("");
        // Has no size of its own and serves as the origin of the fan, whose cards spread to the
        // right from here.
        var fanPlace = Ui.Space(0, 0).At(Anchor.Left, Margin + 52, 130);
        var fan = BlueprintFan.AddTo(fanPlace, ScreenLayout.IsWide ? 150 : 90);
        // Everything about a shown car hangs under this one element, so the pane can hide it in
        // one call and show the empty notice instead.
        var car = Ui.Over(
            fanPlace,
            CarTitle.Build(ScreenLayout.IsWide ? 620 : 520, out var title).At(Anchor.LowerLeft, Margin, Bottom - 6),
            Ui.Column(ScreenLayout.IsWide ? 28 : 12, stats, trade).At(Anchor.UpperRight, -Margin, -100),
            Ui.Column(12, amount, delivery, assembly).Aligned(1).At(Anchor.LowerRight, -Margin, Bottom)).Sized(Length.Fill, Length.Fill);
        var empty = Ui.Nothing("");
        empty.Object.GetComponentInChildren<Label>()!.Localized("ui_no_cars");
        var screen = Ui.Screen(
            "Blueprints",
            Shade.Left(420),
            Shade.Right(520),
            Shade.Bottom(300),
            TierTabs.Build(RaceTier.Count, tier => pane!.ChangeTier(tier), out var tiers).At(Anchor.UpperLeft, Margin, -BelowBar),
            StageControls.Arrows(Margin + StatWidth + 40, out var cycler),
            Ui.PageDots().At(Anchor.UpperLeft, Margin + 8, -BelowBar - 66),
            car,
            empty);
        StageControls.AddDragArea(screen, showcase);
        // The dots were added to the layout without a variable, so they are looked up among the
        // children of the finished screen.
        pane = screen.Object.AddComponent(new BlueprintsPane
        {
            type = PaneType.Blueprints,
            tiers = tiers,
            carCycler = cycler,
            pagination = screen.Object.GetComponentInChildren<PageDots>()!,
            carName = title,
            stats = statGroup,
            carGroup = car.Object,
            noCars = empty.Object,
            assemblyButton = assembly,
            blueprintAmount = amount,
            deliveryGroup = delivery.Object,
            deliveryTime = time.Object.AddComponent<UI.TimerCallback>(),
            fan = fan,
            exchange = exchange,
        });
        assembly.Calls(pane.AssemblyButtonClick);
        return pane;
    }
}
