/*
 * Builds two displays for super packs from the same parts: a page with three cards, and a window
 * for a single pack. AddItem makes the parts and binds them to a SpecialOfferItem, then BuildCard
 * and BuildPopup lay them out in their own way. AddItem doesn't place the rows that it makes, so a
 * new part has to be placed by both callers. The texts for a pack start out empty and are filled
 * by the item's SetRewards.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the shop's page of the weekend's packs and the window that offers the largest of them.</summary>
internal static class SuperPackScreens
{
    public static SpecialOffersPane BuildPage()
    {
        var (low, mid, high) = (BuildCard(), BuildCard(), BuildCard());
        // AddItem puts the item on the card's own object, which is why the card can be found from
        // its item.
        var cards = Ui.Row(ShopShelf.CardGap, [.. new[] { low, mid, high }.Select(item => item.GetComponent<ShopCard>()!)]);
        return cards.Named("weekly packs").Object.AddComponent(new SpecialOffersPane { low = low, mid = mid, high = high });
    }

    public static SpecialOfferPopup BuildPopup()
    {
        var (stage, name) = (Ui.Over().Sized(Length.Fill, Length.Fill), Ui.Text("", TextStyles.Title.Centered().Cut()).Wide(Length.Fill));
        var sticker = Ui.Badge(BadgeColor.Best, "");
        var buy = Ui.Action("").Sized(360, 108);
        var body = Ui.Row(32).Sized(Length.Fill, Length.Fill);
        // The item goes onto the body before the columns, because they are made of its parts. As
        // the columns then lie under the same object, the search for sprites in SetGrayedout
        // reaches them. The words of the buy button serve as the price.
        var item = AddItem(body, stage, name, buy.Words, sticker, size: 250, textSize: 40);
        body.Add(Ui.Column(8, Ui.Over(stage, sticker.At(Anchor.UpperLeft)).Sized(Length.Fill, Length.Fill), name, item.countRow)
            .Aligned(0.5f).Sized(Length.Fill, Length.Fill));
        // The filling space takes up the spare height, which keeps the uses, the time and the
        // button at the lower end. The sold-out sign shares the button's place.
        body.Add(Ui.Column(
            16,
            Element(item.cash),
            Element(item.premium),
            item.bottomRewardPane,
            Ui.Space(1, Length.Fill),
            Ui.Row(24, Uses(item), item.timerField),
            Ui.Over(buy, item.soldOut)).Sized(360, Length.Fill));
        var frame = Ui.Window("", body).Sized(ScreenLayout.IsWide ? 900 : 860, 580);
        frame.Title.Localized("super_pack");
        var popup = frame.AddWindow(new SpecialOfferPopup { itemDisplay = item });
        // Goes through the popup instead of the item, so that the purchase counts as made in a
        // popup and the window hides.
        buy.ForMoney().Calls(popup.BuyAction);
        frame.CloseButton.Calls(popup.HideAction);
        return popup;
    }

    private static SpecialOfferItem BuildCard()
    {
        var card = ShopCard.Create(Palette.Gold).ForMoney();
        if (!ScreenLayout.IsWide)
        {
            // A narrow screen gets a smaller name that may take more than one line.
            card.Name.Style = TextStyles.Head.Sized(22).Centered() with { Fit = TextFit.Wrap };
        }
        card.Stage.Sized(Length.Fill, 150).At(Anchor.Top, 0, -62);
        card.Badge.At(Anchor.UpperRight, -8, -58);
        // The card's own content isn't used here; the column added below has the pack's details
        // instead.
        card.Content.Object.SetActive(false);
        // Stage, name, price and badge are those that the card already has, so just the other
        // parts still need a place.
        var item = AddItem(card, card.Stage, card.Name, card.Price, card.Badge, size: 150, textSize: ScreenLayout.IsWide ? 26 : 21);
        card.Add(Ui.Column(
            8,
            item.countRow.Padded((14, 0)),
            Ui.Row(20, Element(item.cash), Element(item.premium)),
            item.bottomRewardPane,
            Ui.Row(20, Uses(item), item.timerField)).Aligned(0.5f).Wide(Length.Fill).At(Anchor.Bottom, 0, 98));
        // Here the sold-out sign fills the whole card, not just the place of a button as in the
        // window.
        card.Add(item.soldOut);
        // The card itself is the button: a press on it starts the purchase, without the popup in
        // between.
        card.Calls(item.BuyAction, ShopPane.ItemActionName);
        return item;
    }

    /// <summary>Makes the parts that page and window have in common; each puts them where it has room.</summary>
    private static SpecialOfferItem AddItem(Element owner, Pile stage, Label name, Label price, Pile sticker, float size, float textSize)
    {
        var count = Ui.Text("", TextStyles.Head.Sized(textSize));
        // The order is part of the contract with ShowMain, which takes index 0 for tier 1, index 1
        // for tier 2 and so on.
        var tiers = Enumerable.Range(1, RaceTier.Count).Select(tier => Ui.Icon($"tier-{tier}", textSize)).ToArray();
        var hindrance = Ui.Text("", TextStyles.Label with { Fit = TextFit.Wrap });
        // The pile is twice the text size, as is bottomRewardSize below, so 40 gives 80 for both;
        // change them together or the picture won't match its place.
        var (extra, extraName) = (Ui.Over().Sized(textSize * 2, textSize * 2), Ui.Text("", TextStyles.Text.Sized(textSize * 0.85f).Cut()));
        var time = Ui.Text("", TextStyles.Label.Running());
        // Starts hidden and is switched by SetGrayedout.
        var soldOut = Ui.Over(
            Ui.Round(10, Palette.Night.WithAlpha(0.55f)),
            Ui.Over(Ui.Round(8, Palette.Line), Ui.Text("", TextStyles.Head).Localized("super_sold_out").Padded((20, 8))).At(Anchor.Center, 0, 70)).Sized(Length.Fill, Length.Fill).Hidden();
        // The label of the sticker is looked up among inactive objects too, so it is found even if
        // the sticker is hidden at this point.
        return owner.Object.AddComponent(new SpecialOfferItem
        {
            mainReward = stage,
            mainRewardName = name,
            mainRewardSize = size,
            countRow = Ui.Row(6, [count, .. tiers, hindrance]),
            count = count,
            tiers = tiers,
            hindrance = hindrance,
            cash = SpecialOfferCurrencyReward.Create(CurrencyType.Cash, textSize),
            premium = SpecialOfferCurrencyReward.Create(CurrencyType.Premium, textSize),
            bottomRewardPane = Ui.Row(8, Ui.Icon("plus", textSize * 0.7f, Palette.Soft), extra, extraName),
            bottomReward = extra,
            lootboxName = extraName,
            bottomRewardSize = textSize * 2,
            priceText = price,
            offerUsage = Ui.Text("", TextStyles.Label),
            valueSticker = sticker,
            valueText = sticker.Object.GetComponentInChildren<Label>(includeInactive: true)!,
            timerField = Ui.Row(6, Ui.Icon("clock", 20, Palette.Soft), time),
            timerText = time,
            soldOut = soldOut,
        });
    }

    private static Stack Uses(SpecialOfferItem item) => Ui.Row(6, Ui.Icon("shop", 20, Palette.Soft), item.offerUsage);

    /// <summary>
    /// The layout takes elements, while the money rewards are components on their rows, so this
    /// fetches the row from the same object.
    /// </summary>
    private static Element Element(Component part) => part.GetComponent<Element>()!;
}
