/*
 * Lays out the customising screen and connects its parts. Build creates the controls, then the
 * lower bar, the window and the pane that share them, and finally lets the buttons call their
 * methods. The bar and the window refer to each other, so one of the two links is set after both
 * exist. The small helpers build single controls and hand their inner pieces out, so that Build
 * can pass these on to the components.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the customising screen: the car fills the picture, three tabs and their controls lie along the lower edge.</summary>
internal static class CustomizeScreen
{
    /// <summary>
    /// A fixed height for the controls of all three tabs, so that the tabs above them do not move
    /// when another one is chosen.
    /// </summary>
    private const float ControlsHeight = 132;

    public static CustomizeCarPane Build(CarShowcase showcase)
    {
        var colors = Named("ui_colours", StageControls.Swatches(out var colorPicker, out var colorSwatches));
        var neons = Neons(out var neonPicker, out var neonSwatches, out var neonSwitch);
        // The two cyclers lie over each other in the same place, since a car has either decals or
        // body kits to step through. The bar gets both objects.
        var (decalCycler, kitCycler) = (DecalCycler(out var decalPicker), Ui.Picker(390, out var kitPicker));
        var decalColors = StageControls.Swatches(out var decalColorPicker, out var decalColorSwatches);
        var dots = Ui.PageDots();
        // The arrows stay under the pointer when the first decal brings its colours.
        var decals = Ui.Column(
            4, Ui.Row(24, Ui.Over(decalCycler, kitCycler), dots).Sized(Length.Hug, 72), decalColors);
        var (colorTab, decalTab, neonTab) = (Tab("ui_colours"), Tab("ui_decals"), Tab("ui_neons"));

        var bonus = Ui.Text("", TextStyles.Head.In(Palette.Cash));
        var prices = PriceButtons.Create(PriceButtons.UsualWidths, out var priceGroup);
        var use = DealerScreen.UseButton("ui_use", "ui_in_use", out var useButton);
        // Prices and the use button share one spot, as the window shows only one of them at a
        // time. The neon price button below is anchored to the same corner and is handed to the
        // bar separately.
        var offer = Ui.Column(14, bonus, Ui.Over(prices, use)).Aligned(1).At(Anchor.LowerRight, -Margin, Bottom);
        var buyNeons = NeonPrice(out var neonPrice, out var neonPriceGroup).At(Anchor.LowerRight, -Margin, Bottom);
        var next = Ui.Button(ButtonColor.Grey, "").Saying("ui_race").At(Anchor.UpperRight, -Margin, -88);

        var controls = Ui.Over(colors.At(Anchor.UpperLeft), decals.At(Anchor.UpperLeft), neons.At(Anchor.UpperLeft)).Sized(Length.Hug, ControlsHeight);
        var (leftDivider, rightDivider) = (Divider(), Divider());
        var screen = Ui.Screen(
            "Customize",
            Shade.Bottom(330),
            // The tabs stay where they are, however much belongs to the chosen one.
            Ui.Column(16, Ui.Over(Ui.Row(8, colorTab, decalTab, neonTab), leftDivider, rightDivider), controls).At(Anchor.LowerLeft, Margin, Bottom),
            offer,
            buyNeons,
            next);
        StageControls.AddDragArea(screen, showcase);
        // decalsName is looked up on the tab's words, which needs the label that localising them
        // in Tab leaves there; the null-forgiving mark would let a missing one through unnoticed.
        var bar = new PaneCarLowerBar
        {
            colorsBlend = colorTab,
            decalsBlend = decalTab,
            decalsName = decalTab.Words.Object.GetComponent<TMProLocalizedLabel>()!,
            neonsBlend = neonTab,
            colorControls = colors.Object,
            decalControls = decals.Object,
            neonControls = neons.Object,
            decalsCycler = decalCycler.Object,
            partGroupCycler = kitCycler.Object,
            decalOffer = offer.Object,
            neonBuyButton = buyNeons.Object,
            neonPrice = neonPrice,
            neonSwitchButton = neonSwitch.Object,
        };
        // The pickers, dots and price group are the very objects placed on the screen above, so
        // what the window sets on them appears there directly.
        var window = new CustomizeDecalsWindow
        {
            colorPicker = colorPicker,
            colorSwatches = colorSwatches,
            decalColorPicker = decalColorPicker,
            decalColorSwatches = decalColorSwatches,
            decalCycler = decalPicker,
            partGroupCycler = kitPicker,
            decalCompactList = dots,
            neons = new NeonChoice
            {
                neonColorPicker = neonPicker,
                neonColorSwatches = neonSwatches,
                switchName = neonSwitch.Words.Object.GetComponent<TMProLocalizedLabel>()!,
                buyButton = buyNeons,
                price = neonPriceGroup.Object,
            },
            priceButtons = priceGroup,
            button = useButton,
            bonusDisplay = bonus.Object.AddComponent(
                new DecalBonusDisplay { display = bonus.Object.AddComponent(new TMProLocalizedLabel { localizationId = "ui_bonus_per_win" }) }),
            painterLowerBar = bar,
        };
        // The window already received the bar as painterLowerBar; the way back can only be set now
        // that the window exists.
        bar.decalsWindow = window;
        screen.Object.AddComponent(window);
        screen.Object.AddComponent(bar);
        screen.Object.AddComponent(new PaneCarLowerBarSpacer { lowerBar = bar, leftDivider = leftDivider, rightDivider = rightDivider });
        // The pane gets the same window and bar that were just added to the screen, and its Init
        // passes on to the window, which connects the pickers.
        var pane = screen.Object.AddComponent(
            new CustomizeCarPane { type = PaneType.Customize, paintAndDecalsWindow = window, lowerBar = bar });
        // The buttons are connected at the end, because their targets are methods of the window,
        // bar and pane created above.
        useButton.SetAction(window.UseButtonAction);
        buyNeons.Calls(window.BuyNeonForCurrentCar);
        neonSwitch.Calls(bar.SwitchNeonsAction);
        colorTab.Calls(bar.ColorsAction);
        decalTab.Calls(bar.DecalsAction);
        neonTab.Calls(bar.NeonsAction);
        next.Calls(pane.NextAction);
        return pane;
    }

    private static Surface Divider() => Ui.Block(Color.White.WithAlpha(0.14f), 1, 28);

    /// <summary>
    /// Names the object and returns the same stack, so that it can be used inside an expression.
    /// </summary>
    private static Stack Named(string name, Stack controls)
    {
        controls.Object.Name = name;
        return controls;
    }

    /// <summary>
    /// The tab starts without words and gets them by text id, so the caption comes from the
    /// localisation.
    /// </summary>
    private static Tab Tab(string textId)
    {
        var tab = Ui.Tab("");
        tab.Words.Localized(textId);
        return tab;
    }

    /// <summary>
    /// Builds a picture between two arrows. The cycler must be made before the arrows can call it,
    /// and it also receives their icons and the picture, which starts empty until the window sets a
    /// decal's icon.
    /// </summary>
    private static Stack DecalCycler(out OptionCycler cycler)
    {
        var (back, next) = (Ui.IconButton("back", 34, Palette.Headlight), Ui.IconButton("next", 34, Palette.Headlight));
        var picture = Ui.Picture(null, 100, 70);
        var row = Ui.Row(8, back, picture, next);
        cycler = row.Object.AddComponent(new OptionCycler { pic = picture, previousArrow = back.Icon, nextArrow = next.Icon });
        back.Calls(cycler.PreviousButtonPressed);
        next.Calls(cycler.NextButtonPressed);
        return row;
    }

    /// <summary>
    /// Puts the colour swatches above the switch for the lights, and hands out all three pieces
    /// that the bar and NeonChoice need.
    /// </summary>
    private static Stack Neons(out OptionCycler cycler, out ColorPicker swatches, out ButtonElement lights)
    {
        lights = Ui.Button(ButtonColor.Grey, "", "neon").Saying("ui_neons_on").Sized(220, 56);
        return Ui.Column(8, StageControls.Swatches(out cycler, out swatches), lights);
    }

    private static ButtonElement NeonPrice(out Label amount, out Stack price)
    {
        amount = Ui.Text("", TextStyles.Action);
        var button = Ui.Action("");
        // The assignment inside the call both adds the row to the button and hands it out, so that
        // icon and amount can be addressed together, apart from the button. The amount itself goes
        // to the bar as neonPrice.
        button.Content.Add(price = Ui.Row(12, Ui.Icon(CurrencyType.Premium.Icon(), 44, Palette.Ink), amount));
        return button;
    }
}
