/*
 * Lays out the pack window and connects its parts. Build makes the frame first, because both pack
 * panels write to its title, then adds the two panels and the notice for an empty list to one
 * shared room. Each panel builder returns its element and hands out the component that fills it,
 * and these components go into the PromoPackWindow. Nothing here chooses what is visible; the
 * window does that when it is shown.
 */
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window of packs: a row of them above, the chosen one below it with its price at the lower right.</summary>
internal static class PromoPackScreen
{
    /// <summary>
    /// Shared by the footer and the buy button, so that the button fills the height of its row.
    /// </summary>
    private const float FooterHeight = 108;

    public static PromoPackWindow Build()
    {
        var buttons = Ui.Row(8).Wide(Length.Fill);
        var nothing = Ui.Text("", TextStyles.Body.Centered()).Localized("packs_none").Wide(Length.Fill);
        // Lays its children over each other, so the window must keep just one of the two panels
        // and the notice active.
        var room = Ui.Over().Sized(Length.Fill, Length.Fill);
        var frame = Ui.Window("", Ui.Column(12, buttons, room).Sized(Length.Fill, Length.Fill))
            .Sized(ScreenLayout.IsWide ? 1000 : 940, 640);
        // Both panels get this one label; whichever group was set up last has written the title.
        var title = frame.Title.Object.AddComponent(new TMProLocalizedLabel { localizationId = "starter_pack_label" });
        room.Add(BuildStarterPack(title, out var starterPack));
        room.Add(BuildOneTimeOffer(title, out var oneTimeOffer));
        room.Add(nothing);
        // Comes after the panels, because the window requires their groups, which exist only once
        // the panels are built.
        var window = frame.AddWindow(new PromoPackWindow
        {
            promoPackButtonParent = buttons,
            starterPackGroup = starterPack,
            oneTimeGroup = oneTimeOffer,
            noPackGroup = nothing.Object,
        });
        // Goes through HideAction instead of Hide, so that the player is asked first about packs
        // whose time is over.
        frame.CloseButton.Calls(window.HideAction);
        return window;
    }

    private static Element BuildStarterPack(TMProLocalizedLabel title, out StarterPackGroup group)
    {
        var (car, lootbox) = (StarterPackCarGroup.Build(out var carGroup), StarterPackLootboxGroup.Build(out var lootboxGroup));
        // The names only mark positions: StarterPackGroup puts the first currency of a pack into
        // the first slot and the second into the other, whatever their types are.
        var (cash, gold) = (StarterPackCurrencyGroup.Build(out var cashGroup), StarterPackCurrencyGroup.Build(out var goldGroup));
        var fuel = Ui.Row(10, Ui.Icon("infinity", 56, Palette.Fuel), Ui.Text("", TextStyles.Text.In(Palette.Fuel)).Localized("sp_fuel"));
        var items = Ui.Column(8, cash, gold, fuel).Aligned(0);
        var largest = Ui.Row(16, lootbox, car).Sized(Length.Hug, Length.Fill);
        // Its text is fixed here, so the group gets the whole badge to switch on and off, whereas
        // the discount badge hands over its label to be written.
        var better = Ui.Badge(BadgeColor.Best, "").At(Anchor.UpperLeft);
        better.Object.GetComponentInChildren<Label>()!.Localized("sp_better");
        var worth = Ui.Text("", TextStyles.Text.In(Palette.Muted));
        var discount = Ui.Badge(BadgeColor.Discount, "");
        // The block of height 2 lies across the worth and strikes it out, since the price to pay
        // stands on the button.
        var value = Ui.Column(
            8,
            discount,
            Ui.Row(10, Ui.Text("", TextStyles.Label).Localized("sp_worth"), Ui.Over(worth, Ui.Block(Palette.Muted, Length.Fill, 2))));
        var buy = BuyButton(out var price);
        var panel = Ui.Column(
            12,
            Ui.Over(Ui.Row(32, largest, items).Sized(Length.Hug, Length.Fill), better).Sized(Length.Fill, Length.Fill),
            Footer(value, buy)).Aligned(0.5f).Sized(Length.Fill, Length.Fill);
        group = panel.Object.AddComponent(new StarterPackGroup
        {
            title = title,
            betterOfferGroup = better.Object,
            carGroup = carGroup,
            lootboxGroup = lootboxGroup,
            largestItems = largest.Object,
            currencyGroups = [cashGroup, goldGroup],
            unlimitedFuelGroup = fuel.Object,
            totalWorthDisplay = worth,
            priceDisplay = price,
            discountDisplay = discount.Object.GetComponentInChildren<Label>()!,
        });
        // Can be connected only now, as BuyAction belongs to the group created just above.
        buy.ForMoney().Calls(group.BuyAction);
        return panel;
    }

    private static Element BuildOneTimeOffer(TMProLocalizedLabel title, out OneTimeOfferPackGroup group)
    {
        var (car, lootbox) = (StarterPackCarGroup.Build(out var carGroup), StarterPackLootboxGroup.Build(out var lootboxGroup));
        var (cash, gold) = (StarterPackCurrencyGroup.Build(out var cashGroup, size: 64), StarterPackCurrencyGroup.Build(out var goldGroup, size: 64));
        var contents = Ui.Text("", TextStyles.Body.Centered()).Wide(Length.Fill);
        var buy = BuyButton(out var price);
        var panel = Ui.Column(
            12, Ui.Row(16, lootbox, car).Sized(Length.Hug, Length.Fill), contents, Footer(Ui.Column(0, cash, gold), buy))
            .Aligned(0.5f).Sized(Length.Fill, Length.Fill);
        group = panel.Object.AddComponent(new OneTimeOfferPackGroup
        {
            titleDisplay = title,
            carGroup = carGroup,
            lootboxGroup = lootboxGroup,
            lootboxTitle = contents.Object.AddComponent<TMProLocalizedLabel>(),
            currencyGroups = [cashGroup, goldGroup],
            priceDisplay = price,
        });
        buy.ForMoney().Calls(group.BuyAction);
        return panel;
    }

    /// <summary>
    /// Hands out the button's own words as the price label, so a group writes the price straight
    /// onto the button.
    /// </summary>
    private static ButtonElement BuyButton(out Label price)
    {
        var buy = Ui.Action("").Sized(320, FooterHeight);
        price = buy.Words;
        return buy;
    }

    /// <summary>
    /// The space takes the width that is left over and so pushes the button to the right edge.
    /// </summary>
    private static Stack Footer(Element left, ButtonElement buy) =>
        Ui.Row(16, left, Ui.Space(Length.Fill, 1), buy).Sized(Length.Fill, FooterHeight);
}
