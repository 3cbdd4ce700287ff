/*
 * Stands between the game and the items in the saved player's inventory. Queries go straight
 * through, while each change made here ends in Save, which writes the whole player and not just
 * the items. ChangedEvent isn't fired on this path, so callers that show items must refresh the
 * display themselves.
 */
using VortaRun.Engine;

namespace VortaRun.Game.Core;

public static partial class PlayerData
{
    /// <summary>
    /// A reference into Saved, which lets Load put a whole new inventory in place by assignment.
    /// </summary>
    public static ref Inventory inventory => ref Saved.Inventory;

    public static bool HasItem(string id, int quantity) => inventory.HasItem(id, quantity);

    public static int GetItemQuantity(string id) => inventory.GetItemQuantity(id);

    public static Item[] GetItems(Predicate<Item> condition) => inventory.GetItems(condition);

    public static Item[] GetAllItems() => inventory.GetItems();

    public static void AddItem(string? id, int quantity)
    {
        if (string.IsNullOrEmpty(id))
        {
            Log.Error("Attempting to add item with empty id, ignoring");
            return;
        }

        inventory.AddItem(id, quantity);
        Save();
    }

    public static void AddItems(Item[] items)
    {
        foreach (Item item in items)
        {
            inventory.AddItem(item.id, item.quantity);
        }

        // One write for the whole batch, after the last item.
        Save();
    }

    public static bool TryRemoveItem(string id, int quantity)
    {
        if (!inventory.TryRemoveItem(id, quantity))
        {
            return false;
        }

        Save();
        return true;
    }

    /// <summary>Takes all of the items or none. Each id may be listed once: the stock is checked entry by entry.</summary>
    public static bool TryRemoveItems(Item[] items)
    {
        // An empty array passes, since TrueForAll holds for no elements.
        var hasAll = Array.TrueForAll(items, item => HasItem(item.id, item.quantity));
        foreach (Item item in hasAll ? items : [])
        {
            if (!inventory.TryRemoveItem(item.id, item.quantity))
            {
                Log.Error($"Not able to remove item after confirming it's available: {item.id} x {item.quantity}");
            }
        }

        if (items.Length > 0)
        {
            Save();
        }

        return hasAll;
    }
}
