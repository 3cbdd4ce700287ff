/*
 * Builds the dealer's whole object tree in code and returns the component that drives it. Build
 * makes the small parts first, stacks them into two full-size groups, one for choosing a tier and
 * one for the car, and puts both on one screen. The private helpers return what is to be laid out
 * and pass the behaviour attached to it through out parameters. Those references are collected in
 * a DealerPane, and only then are the buttons bound, because their actions are methods of that
 * pane.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the dealer: first the row of tiers, then one car with its stats at the right and its price below them.</summary>
internal static class DealerScreen
{
    /// <summary>
    /// Also the width of the import row, the blueprint exchange and the purchase text, and part of
    /// the arrows' offset, so a change here moves all of them.
    /// </summary>
    private const float StatWidth = 306;
    private const float OfferHeight = 108;
    private const float LogoSize = 84;

    /// <summary>Chooses the box that blank blueprints are traded for here.</summary>
    private const string ExchangePlace = "1";

    /// <summary>
    /// Prices and names start as empty texts here; the pane gets references to them through its
    /// fields. A new element that must change at run time therefore needs both a place in the
    /// layout and a field in the pane or its offer.
    /// </summary>
    public static DealerPane Build(CarShowcase showcase)
    {
        var dots = Ui.PageDots();
        var stats = StatRows.Plain(StatWidth, out var statGroup);
        var importTime = Ui.Text("", TextStyles.Head.Sized(36).Running());
        // The title fills what the icon and the time leave of the 306 and is cut when too long, so
        // a long translation does not push the time out of the row.
        var import = Ui.Row(
            14,
            Ui.Icon("delivery", 28, Palette.Soft),
            Ui.Text("", TextStyles.Label.Sized(26).Cut()).Localized("ui_delivery_title").Wide(Length.Fill),
            importTime).Wide(StatWidth);

        var trade = BlueprintExchangeGroup.Build(ExchangePlace, StatWidth, out var exchange);
        var oldPrice = Ui.Text("", TextStyles.Text.In(Palette.Muted));
        var discount = Ui.Badge(BadgeColor.Discount, "");
        // The block of height 2 fills the width of the old price and lies over it, which strikes
        // the price through. The row holds price and badge together, so switching off its one
        // object hides both.
        var discountRow = Ui.Row(16, Ui.Over(oldPrice, Ui.Block(Palette.Muted, Length.Fill, 2)), discount);
        // No wider than the stats above it, so that it lies beside the car.
        var buyText = Ui.Text("", TextStyles.Text.Right().Cut()).Wide(StatWidth);
        var noImport = Ui.Text("", TextStyles.Label.Right()).Localized("delivery_none_with_gold");
        var stamp = Ui.Badge(BadgeColor.Winner, "");
        // The badge makes its own label inside, so the label has to be looked up before it can be
        // localized. The lookup must find one, or building fails here.
        stamp.Object.GetComponentInChildren<Label>()!.Localized("dealer_special");
        var prices = PriceButtons.Create(PriceButtons.UsualWidths, out var priceGroup);
        var specialPrice = SpecialPrice(out var specialGroup, out var buySpecial);
        var delivery = DeliveryButtons.Create(380, out var deliveryGroup);
        var use = UseButton("ui_choose_car", "ui_in_use", out var useButton);
        var assemble = Blueprints(out var blueprintGroup);
        var requirement = Requirement(out var requirementGroup);
        // The five elements inside Ui.Over share one place, as alternatives for the same offer.
        // Build hides none of them; their groups go into CarOffer below, which gives the pane a
        // handle on each.
        var offer = Ui.Column(
            14, noImport, buyText, discountRow, Ui.Over(prices, specialPrice, assemble, requirement, use), delivery).Aligned(1);

        // Both logos occupy the same spot in the card, so their objects are handed to the pane one
        // by one and can be switched separately.
        var (newWarsaw, meluzyna) = (Ui.Icon("new-warsaw", LogoSize, Palette.Headlight), Ui.Icon("meluzyna", LogoSize, Palette.Headlight));
        // The shades come first so that they lie beneath the texts and buttons.
        // ScreenLayout.IsWide is read while building, so spacing, title width and the lower offset
        // are fixed for this tree. The arrows stand at Margin + 306 + 40, which leaves 40 between
        // them and the column of stats.
        var card = Ui.Over(
            Shade.Left(420),
            Shade.Right(520),
            Shade.Bottom(320),
            dots.At(Anchor.UpperLeft, Margin, -96),
            StageControls.Arrows(Margin + StatWidth + 40, out var carCycler),
            Ui.Column(
                ScreenLayout.IsWide ? 2 : 12,
                Ui.Over(newWarsaw, meluzyna),
                stamp,
                CarTitle.Build(ScreenLayout.IsWide ? 620 : 356, out var carTitle),
                StageControls.Swatches(out var colorPicker, out var colorSwatches)).At(Anchor.LowerLeft, Margin, ScreenLayout.IsWide ? Bottom - 6 : Bottom + 26),
            Ui.Column(ScreenLayout.IsWide ? 16 : 10, stats, import, trade).At(Anchor.UpperRight, -Margin, -100),
            offer.At(Anchor.LowerRight, -Margin, Bottom)).Sized(Length.Fill, Length.Fill);
        var filters = Filters(out var filterList, out var caption, out var open);
        var screen = Ui.Screen("Dealer", filters, card);
        StageControls.AddDragArea(card, showcase);
        // The offer's parts are nested in their own object, while the filters, the car's display
        // and the exchange belong to the pane directly. Objects are passed where a thing is only
        // switched on and off, labels where its text changes.
        var pane = screen.Object.AddComponent(new DealerPane
        {
            type = PaneType.CarShop,
            filterGroup = filters.Object,
            carGroup = card.Object,
            filters = new TierFilters { filterList = filterList, filterDisplay = caption },
            carCycler = carCycler,
            colorPicker = colorPicker,
            colorSwatches = colorSwatches,
            carTitle = carTitle,
            newWarsawLogo = newWarsaw.Object,
            meluzynaLogo = meluzyna.Object,
            carCompactList = dots,
            statDisplayGroup = statGroup,
            blueprintExchangeGroup = exchange,
            offer = new CarOffer
            {
                priceButtonGroup = priceGroup,
                specialPriceButtonGroup = specialGroup,
                deliveryGroup = deliveryGroup,
                useCarButton = useButton,
                blueprintButtonGroup = blueprintGroup,
                specialTextButton = requirementGroup,
                discountGroup = discountRow.Object,
                oldPriceDisplay = oldPrice,
                discountDisplay = discount.Object.GetComponentInChildren<Label>()!,
                importPic = import.Object,
                importTime = importTime,
                noImportStamp = noImport.Object,
                specialStamp = stamp.Object,
                buyText = buyText,
            },
        });
        // Binding has to wait until here, since every action below belongs to the pane that was
        // just created.
        useButton.SetAction(pane.UseAction);
        useButton.actionName = "change_car";
        priceGroup.cashButton.actionName = priceGroup.premiumButton.actionName = "buy_car";
        open.Calls(pane.ChooseCurrentFilterAction, "change_car");
        assemble.Calls(pane.BuyWithBlueprintsAction);
        buySpecial.Calls(pane.BuyWithPremiumAction, "buy_car");
        return pane;
    }

    /// <summary>The orange action that is grey and says so while there is nothing to do.</summary>
    internal static ButtonElement UseButton(string enabledText, string disabledText, out ToggleMenuButton behaviour)
    {
        var button = Ui.Action("").Flashing();
        // The localized label sits on the button's own words and starts with the enabled text, so
        // the button reads as usable until the behaviour is switched.
        behaviour = button.Object.AddComponent(new ToggleMenuButton
        {
            labelDisplayPro = button.Words.Object.AddComponent(new TMProLocalizedLabel { localizationId = enabledText }),
            enabledText = enabledText,
            disabledText = disabledText,
        });
        return button;
    }

    private static Pile Filters(out FilterList list, out FilterDisplay caption, out ButtonElement open)
    {
        var text = Ui.Text("", TextStyles.Text.Centered());
        // The caption component shares its object with the text, so FilterDisplay.SetActive hides
        // the words as well.
        caption = text.Object.AddComponent(new FilterDisplay { label = text.Object.AddComponent<TMProLocalizedLabel>() });
        open = Ui.Action("").Saying("ui_show_me").At(Anchor.LowerRight, -Margin, Bottom);
        var title = Ui.Text("", TextStyles.Title).Localized("ui_dealer").At(Anchor.UpperLeft, Margin, -88);
        var group = Ui.Over(Shade.Everywhere(0.55f), title, text.At(Anchor.Center, 0, -210), open).Sized(Length.Fill, Length.Fill);
        // Hangs from the group and not from the carrier, so it is no item of the list. FilterList
        // only changes its opacity, which falls with the distance of the middle item: half at 55
        // units, nothing from 110 on, as an item is 220 long.
        var underlay = new SceneObject("underlay", group.Transform).AddComponent(
            new SpriteRenderer(Art.Glow(Palette.Act)) { Size = new(520, 520) });
        var carrier = new SceneObject("filters", group.Transform);
        var slot = new SceneObject("slot", carrier.Transform);
        // The element length must match the width of the built items, because the list derives
        // scaling, fading and the swipe limit from it. With the limit on, a drag is pulled back
        // once it is more than 220 from where it began. Half the view's height times its aspect
        // gives half its width for camScale.
        list = carrier.AddComponent(new FilterList
        {
            underlay = underlay,
            slots = [slot.Transform],
            elementLength = FilterItem.Width,
            offset = 36,
            camScale = ScreenLayout.HalfHeight * Screen.Aspect,
            singleSwipeElementLimitEnabled = true,
        });
        // A wide invisible area passes touches to the list, so a swipe may also begin beside the
        // items. Its depth of 5 keeps it off the plane of the carrier, which stays at its default
        // position.
        var area = new SceneObject("swipe", group.Transform);
        area.Transform.LocalPosition = new(0, 0, 5);
        area.AddComponent(new BoxCollider { Size = new(4000, 400, 1) });
        area.AddComponent(new MenuRollerControl { roller = list });
        return group;
    }

    private static Stack SpecialPrice(out SpecialPriceButtonGroup group, out ButtonElement buy)
    {
        var (old, now) = (Ui.Text("", TextStyles.Text.In(Palette.Muted)), Ui.Text("", TextStyles.Action));
        var (discount, bonus) = (Ui.Badge(BadgeColor.Discount, ""), Ui.Text("", TextStyles.Head.In(Palette.Cash)));
        // Icon and price are added after the words, so they belong to the button's content and the
        // whole reads as one action. It is passed out unbound, as the pane does not exist yet.
        buy = Ui.Action("").Saying("menu_label_buy");
        buy.Content.Add(Ui.Icon(CurrencyType.Premium.Icon(), 44, Palette.Ink));
        buy.Content.Add(now);
        var column = Ui.Column(
            12, bonus, Ui.Row(16, Ui.Over(old, Ui.Block(Palette.Muted, Length.Fill, 2)), discount), buy).Aligned(1);
        group = column.Object.AddComponent(new SpecialPriceButtonGroup
        {
            inactivePriceDisplay = old,
            activePriceDisplay = now,
            discountDisplay = discount.Object.GetComponentInChildren<Label>()!,
            bonusDisplay = bonus.Object.AddComponent<TMProFontLabel>(),
        });
        return column;
    }

    private static ButtonElement Blueprints(out BlueprintButtonGroup group)
    {
        // The count is part of the button's content, and the group sits on the button's own
        // object, so both come and go together. Build binds the press later.
        var count = Ui.Text("", TextStyles.Action);
        var button = Ui.Action("");
        button.Content.Add(Ui.Icon("blueprint", 48, Palette.Ink));
        button.Content.Add(count);
        group = button.Object.AddComponent(new BlueprintButtonGroup { countDisplay = count });
        return button;
    }

    private static Stack Requirement(out SpecialTextGroup group)
    {
        var text = Ui.Text("", TextStyles.Head);
        // A plain row without an action: it only states a condition. Its width follows the text,
        // while its height is fixed.
        var row = Ui.Row(14, Ui.Icon("lock", 34, Palette.Soft), text).Sized(Length.Hug, OfferHeight);
        group = row.Object.AddComponent(new SpecialTextGroup { displayButtonText = text });
        return row;
    }
}
