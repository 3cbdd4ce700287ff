/*
 * Fills one shelf with pack cards and keeps them so that their prices can be renewed; a tap passes
 * from card to page to the pane in control, which must be set by then.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The shop's page of one currency: a card for each of its packs.</summary>
public sealed class ShopPage : Component
{
    private readonly List<ShopItem> shopItems = [];

    public required ShopShelf shelf;

    public ShopPane control = null!;

    public void InitItems(List<ShopData.Item> itemData)
    {
        for (var i = 0; i < itemData.Count; i++)
        {
            // Four packs get 0.25, 0.5, 0.75 and 1, which ShopItem turns into piles 2, 3, 5 and 6.
            var item = ShopItem.Create(this, itemData[i], (i + 1f) / itemData.Count);
            shelf.Put(item.card);
            shopItems.Add(item);
        }
        shelf.OpenFirstPage();
    }

    public void RefreshIAPPrices() => shopItems.ForEach(item => item.RefreshIAPPrices());

    public void ItemClicked(ShopItem item) => control.ItemClicked(item);
}
