using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Prices that the operators change.</summary>
public static class RemotePrices
{
    private static IRemoteConfiguration Service => Hosted.RemoteConfiguration;

    /// <summary>Puts the products' patches and the versus packs' amounts into the store data.</summary>
    public static void ApplyIAPPatches()
    {
        foreach (var key in Service.KeysWithPrefix(RemoteValues.ProductPrefix))
        {
            ApplyPatch(key);
        }

        List<ShopData.Item> packs = GameData.instance.shopData.GetNormalItemsByType(CurrencyType.Versus, extended: false);
        foreach ((ShopData.Item pack, var amount) in packs.Zip(RemoteConfig.Instance.VersusShopController))
        {
            pack.amount.SetVersusCurrency(amount);
        }
    }

    /// <summary>The premium price of a lootbox; -1 when the content's price holds.</summary>
    public static int GetLootboxPrice(string id) => id switch
    {
        "3" => RemoteConfig.Instance.LootboxPriceController.Box3,
        "5" => RemoteConfig.Instance.LootboxPriceController.Box5,
        "8" => RemoteConfig.Instance.LootboxPriceController.Box8,
        _ => -1,
    };

    /// <summary>What it costs to take a fitted sub part out; without versus mode, chips are asked as the same amount of cash.</summary>
    public static SubpartsRemovalCost? GetSubpartRemovalCost(SubPartRarity rarity)
    {
        var cost = RemoteValues.PartRemoval.Find(rarity)
            ?? Array.Find(GameData.instance.subpartsRemovalCosts, content => content.rarity == rarity);
        return cost is { currencyType: CurrencyType.Versus } && !VersusManager.Instance.modeEnabled
            ? new SubpartsRemovalCost { rarity = rarity, currencyType = CurrencyType.Cash, cost = cost.cost }
            : cost;
    }

    private static void ApplyPatch(string key)
    {
        var text = Service.GetText(key);
        if (text.Length == 0)
        {
            Log.Warning("Received iap key but no value!");
            return;
        }

        try
        {
            var patch = JsonMapper.ToObject<IAPPatch>(text);
            if (patch is { IsPriceAllowed: false })
            {
                Log.Warning($"{key}: ref_price must be {IAPPatch.Prices}: {patch.ref_price}");
            }
            else if (patch != null)
            {
                ApplyPatch(key[RemoteValues.ProductPrefix.Length..], patch);
            }
        }
        catch (Exception error) when (error is JsonException or OverflowException)
        {
            Log.Error($"Couldnt parse value at: {key} => {error.Message}");
        }
    }

    private static void ApplyPatch(string productId, IAPPatch patch)
    {
        if (GameData.instance.shopData.GetIAPData(productId) is { } product)
        {
            Log.Info($"Applying iap patch: {productId} | {patch.iap_sku} | {patch.ref_price}");
            product.SetVariant(patch.iap_sku, patch.ref_price);
        }
        else
        {
            Log.Warning($"No iap data by id: {productId}");
        }
    }

    /// <summary>The variant of a product that is to be sold, and its price.</summary>
    public sealed class IAPPatch
    {
        public const string Prices = "more than 0 and at most 10000";

        public string iap_sku = "";
        public float ref_price;

        public bool IsPriceAllowed => ref_price is > 0 and <= 10_000;
    }
}
