/*
 * Holds the player's items in a dictionary from id to Item and converts it to and from JSON.
 * FromJson checks the loaded data and passes it through UpdatePrefs, so ids in the old form are
 * renamed before a caller sees them. Adding and removing change memory only; storing the text from
 * ToJson is up to the caller.
 */
using System.Text.RegularExpressions;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The player's loose parts and blueprints, counted by their ids.</summary>
public sealed partial class Inventory
{
    [JsonInclude]
    private Dictionary<string, Item> items = [];

    /// <summary>Reads a saved inventory; nothing when the text is damaged.</summary>
    public static Inventory? FromJson(string? saveString)
    {
        if (string.IsNullOrEmpty(saveString))
        {
            return new Inventory();
        }

        try
        {
            var inventory = JsonMapper.ToObject<Inventory>(saveString);
            // A null entry would fail later, when its quantity is read. The exception thrown here
            // is caught just below, so it ends in null like malformed JSON does.
            if (inventory?.items == null || inventory.items.ContainsValue(null!))
            {
                throw new JsonException("There are no items");
            }

            inventory.UpdatePrefs();
            return inventory;
        }
        catch (JsonException error)
        {
            Log.Error($"Exception while loading: {error.Message}");
            return null;
        }
    }

    public string ToJson() => JsonMapper.ToJson(this);

    public Item? GetItem(string id) => items.GetValueOrDefault(id);

    public int GetItemQuantity(string id) => GetItem(id)?.quantity ?? 0;

    /// <summary>
    /// An unknown id gives null, and comparing null is false, so even a quantity of 0 isn't met by
    /// an item that was never added.
    /// </summary>
    public bool HasItem(string id, int quantity) => GetItem(id)?.quantity >= quantity;

    /// <summary>
    /// The array is new but holds the inventory's own Item objects, so changing a quantity in it
    /// changes the stock.
    /// </summary>
    public Item[] GetItems() => [.. items.Values];

    public Item[] GetItems(Predicate<Item> condition) => Array.FindAll(GetItems(), condition);

    public void AddItem(string id, int quantity)
    {
        if (!items.TryGetValue(id, out Item? item))
        {
            item = new Item(id, 0);
            items.Add(id, item);
        }

        item.quantity = Saturating.Add(item.quantity, quantity);
    }

    public bool TryRemoveItem(string id, int quantity)
    {
        if (!HasItem(id, quantity))
        {
            return false;
        }

        Item item = items[id];
        item.quantity -= quantity;
        // A used-up item leaves the dictionary, so GetItem returns null for it afterwards.
        if (item.quantity <= 0)
        {
            items.Remove(id);
        }

        return true;
    }

    public void Clear() => items.Clear();

    /// <summary>Renames parts saved when they still had a tier in their id: "sp_tier_type_rarity".</summary>
    public void UpdatePrefs()
    {
        Dictionary<string, Item> old = items;
        items = [];
        foreach ((var key, Item item) in old)
        {
            var newKey = key;
            if (TieredPartId().IsMatch(key))
            {
                // Dropping the first digit drops the tier: "sp_1_2_3" becomes "sp_2_3". "sp_4_2_3"
                // gets the same id, so AddItem sums both quantities.
                char[] digits = [.. key.Where(char.IsAsciiDigit)];
                newKey = $"sp_{digits[1]}_{digits[2]}";
                Log.Error($"OldKey: {key} new key: {newKey}");
            }
            else
            {
                Log.Info($"Skip: {key}");
            }

            AddItem(newKey, item.quantity);
        }
    }

    [GeneratedRegex("sp_[1-9]_[1-9]_[1-9]", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex TieredPartId();
}
