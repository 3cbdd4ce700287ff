/*
 * Lays out the sale of parts from top to bottom: arrows for the type, a sideways list of cards,
 * then the value beside the sell button. It creates the components, joins them through the
 * required fields of SubPartMarketWindow and connects the buttons to them.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window in which loose parts are sold.</summary>
internal static class SubPartMarketScreen
{
    private const float Width = 940;
    private const float ListHeight = 240;

    public static SubPartMarketWindow Build()
    {
        var (back, next) = (Ui.IconButton("back", 34, Palette.Headlight), Ui.IconButton("next", 34, Palette.Headlight));
        // Starts without a sprite; the window's Refresh sets the icon through the cycler.
        var type = Ui.Picture(null, 56, 56);
        var types = Ui.Row(20, back, type, next);
        var cycler = types.Object.AddComponent(new OptionCycler { pic = type, previousArrow = back.Icon, nextArrow = next.Icon });
        back.Calls(cycler.PreviousButtonPressed);
        next.Calls(cycler.NextButtonPressed);

        var cards = Ui.Row(16).Padded((6, 0));
        var list = Ui.ScrollSideways(cards).Sized(Length.Fill, ListHeight);
        var nothing = Ui.Text("", TextStyles.Body).Localized("subparts_nothing_owned");
        var goods = Ui.Over(list, nothing).Sized(Length.Fill, ListHeight);
        // The market variant has to be set before the first card is made, since the picker passes
        // it on to each card as it creates it, and the card then shows a price.
        var picker = goods.Object.AddComponent(
            new SubPartPicker { itemParent = cards, list = list, nothingHint = nothing.Object, isMarketVariant = true });

        var value = Ui.Text("", TextStyles.Won.Sized(52).In(Palette.Cash));
        var sell = Ui.Button(ButtonColor.Orange, "").Saying("ui_sell").Sized(260, 84);
        var sale = Ui.Row(28, Ui.Row(12, Ui.Icon(CurrencyType.Cash.Icon(), 44, Palette.Cash), value), sell);
        var content = Ui.Column(
            20, types, goods, Ui.Over(sale.At(Anchor.Right)).Sized(Length.Fill, 84)).Aligned(0.5f).Wide(Length.Fill).At(Anchor.Top);
        var frame = Ui.Window("", content).Sized(Width, 548);
        frame.Title.Localized("market_title");
        var window = frame.AddWindow(new SubPartMarketWindow
        {
            subPartPicker = picker,
            tierCycler = cycler,
            selectedItemValueDisplay = value,
            saleGroup = sale.Object,
        });
        // These can be connected only now, because the actions belong to the window, which itself
        // needs the finished list, cycler and sale row.
        sell.Calls(window.SellAction);
        frame.CloseButton.Calls(window.Hide);
        return window;
    }
}
