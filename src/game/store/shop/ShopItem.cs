using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The card of one currency pack.</summary>
public sealed class ShopItem : Component
{
    private const float PictureSize = 240;
    private const int LargestPile = 6;

    /// <summary>The icons that are printed on a coloured plate.</summary>
    private const int PlateIcon = 2;

    public required ShopCard card;
    public required ShopPage control;

    /// <summary>The product that the card sells.</summary>
    public required string itemId;

    /// <param name="place">The pack's place among all of its currency, as a fraction; the largest has 1.</param>
    public static ShopItem Create(ShopPage control, ShopData.Item item, float place)
    {
        var color = item.type.Color();
        var card = ShopCard.Create(color).ForMoney();
        card.Name.Localized(item.titleId);
        card.Stage.Add(Ui.Picture(CurrencyPile.Draw(item.type, (int)MathF.Ceiling(place * LargestPile)), PictureSize, PictureSize));
        var figures = ScreenLayout.IsWide ? 56 : 44;
        card.Content.Add(Ui.Icon(item.type.Icon(), figures * 0.8f, color));
        card.Content.Add(Ui.Text(FormatHelper.FormatAmount(item.amount.GetCurrency(item.type)), TextStyles.Won.Sized(figures).In(color)));
        var extra = item.freeAmount.GetCurrency(item.type);
        card.Badge.Object.SetActive(extra != 0);
        card.Praise.Localized(
            "ui_free_extra", MenuSprites.GetCurrencyTextTag(item.type, PlateIcon), FormatHelper.FormatAmount(extra));
        var shopItem = card.Object.AddComponent(new ShopItem { card = card, control = control, itemId = item.id });
        card.Calls(shopItem.ButtonAction, ShopPane.ItemActionName);
        shopItem.RefreshIAPPrices();
        return shopItem;
    }

    public void RefreshIAPPrices() => card.Price.Text = StoreManager.GetPriceStringFor(itemId);

    public void ButtonAction() => control.ItemClicked(this);
}
