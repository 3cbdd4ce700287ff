/*
 * Fills a shelf with the cards of the boxes on sale and hands presses on to the shop pane.
 * RefreshItems builds the cards when there are none or when the running offer's id differs from
 * shownOfferId, and otherwise just refreshes those in the list. A special offer is added first,
 * then the visible boxes by shopOrder.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The shop's shelf of boxes, with the one on special offer in front.</summary>
public sealed class LootboxShopPage : Component
{
    private readonly List<LootboxShopItem> lootboxShopItems = [];

    /// <summary>The special offer that has a card; none without one.</summary>
    private string? shownOfferId;

    public required ShopShelf shelf;

    /// <summary>
    /// Create leaves this null, so it must be set before a card can be pressed.
    /// </summary>
    public ShopPane control = null!;

    public IReadOnlyList<LootboxShopItem> Items => lootboxShopItems;

    /// <summary>
    /// Null while no offer is active, so that a beginning, an end and a change from one offer to
    /// another all show up as a different id.
    /// </summary>
    private static string? RunningOfferId =>
        PromotionManager.Instance.LootboxOffer is { IsSpecialLootboxOfferActive: true } offer ? offer.activeSpecialLootboxOffer!.id : null;

    public static LootboxShopPage Create()
    {
        var shelf = ShopShelf.Create().Named("boxes");
        return shelf.Object.AddComponent(new LootboxShopPage { shelf = shelf });
    }

    /// <summary>Brings all cards up to date; they are made anew when a special offer has begun or ended.</summary>
    public void RefreshItems()
    {
        if (lootboxShopItems.Count == 0 || shownOfferId != RunningOfferId)
        {
            ClearItems();
            InitItems();
        }
        else
        {
            lootboxShopItems.ForEach(item => item.Refresh());
        }
    }

    public void ItemPressed(LootboxShopItem item) => control.BuyLootbox(item.lootboxId, item is SpecialOfferLootboxShopItem);

    private void InitItems()
    {
        // Stored even if AddSpecialOffer then finds no data and adds no card, so that the same id
        // doesn't cause a rebuild at each refresh.
        shownOfferId = RunningOfferId;
        if (shownOfferId != null)
        {
            AddSpecialOffer();
        }
        foreach (var lootbox in GameData.instance.lootboxes.Where(lootbox => lootbox.VisibleInShop).OrderBy(lootbox => lootbox.shopOrder))
        {
            var card = ShopCard.Create(Color.Hex(lootbox.colorHex));
            Add(new LootboxShopItem { card = card, control = this }).Set(lootbox);
        }
        shelf.OpenFirstPage();
        // Badges come after all cards are in the list. The special offer stands first there and
        // carries its box's offerType, so it takes the badge before that box's usual card.
        ShowBadge(LootboxData.ShopOfferType.MostPopular, "ui_most_popular");
        ShowBadge(LootboxData.ShopOfferType.BestLoot, "ui_best_loot");
    }

    private void AddSpecialOffer()
    {
        if (PromotionManager.Instance.LootboxOffer.activeSpecialLootboxOffer?.GetData() is not { } offer
            || LootboxManager.Instance.GetLootboxData(offer.lootboxId) is not { } lootbox)
        {
            return;
        }
        var item = Add(new SpecialOfferLootboxShopItem { card = ShopCard.Create(Palette.Act), control = this });
        item.Set(lootbox, LootboxPurchaseCurrency.CurrencyPremium, offer.Price);
        item.SetLootboxNameForTier(offer.conditionValue);
    }

    private T Add<T>(T item)
        where T : LootboxShopItem
    {
        // Adding the component lets OnCreated build the picture and the price label, which the
        // callers need when they call Set on the returned card.
        item.card.Object.AddComponent(item);
        shelf.Put(item.card);
        lootboxShopItems.Add(item);
        return item;
    }

    /// <summary>Only the first card of a kind is praised.</summary>
    private void ShowBadge(LootboxData.ShopOfferType type, string textId) =>
        lootboxShopItems.Find(item => item.offerType == type)?.ShowBadge(textId);

    private void ClearItems()
    {
        lootboxShopItems.ForEach(static item => item.Object.Destroy());
        lootboxShopItems.Clear();
    }
}
