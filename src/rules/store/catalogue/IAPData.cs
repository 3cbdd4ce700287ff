using Extensions.Printables;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One in-app product with its variants at the distribution store.</summary>
public sealed class IAPData
{
    public string id = "";
    public bool consumable;
    public ShopItemType type;
    public int currentSkuVariant;
    public SKUVariant[] skuVariants = [];

    public SKUVariant GetCurrentVariant() => skuVariants[currentSkuVariant];

    /// <summary>Sells the product under another store id at that one's reference price.</summary>
    public void SetVariant(string sku, float referencePrice)
    {
        var index = Array.FindIndex(skuVariants, variant => variant.sku == sku);
        if (index < 0)
        {
            Log.Warning($"IAP {id} doesnt have requested variant: {sku}");
            currentSkuVariant = 0;
            return;
        }

        currentSkuVariant = index;
        skuVariants[index].referencePrice = referencePrice;
    }

    public override string ToString() =>
        $"[IAPData: id={id}, skuVar={currentSkuVariant}, skus={skuVariants.ToPrintableString()}, consumable={consumable}, type={type}]";

    /// <summary>One store product under which a catalogue product is sold.</summary>
    public struct SKUVariant
    {
        private const string SkuPrefix = "com.morvenco.and.vorta_run_racing.";

        public string varId;
        public string sku;
        public float referencePrice;

        /// <summary>The name under which the distribution store sells it.</summary>
        public readonly string StoreId => sku.Replace(SkuPrefix, "");

        public override readonly string ToString() => $"[{varId} | {sku}|{referencePrice}]";
    }
}
