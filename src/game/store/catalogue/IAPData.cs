namespace VortaRun.Game.Store;

/// <summary>One in-app product with its variants at the distribution store.</summary>
public sealed class IAPData
{
    public string id = "";
    public bool consumable;
    public ShopItemType type;
    public int currentSkuVariant;
    public SKUVariant[] skuVariants = [];

    /// <summary>One store product under which a catalogue product is sold.</summary>
    public struct SKUVariant
    {
        public string varId;
        public string sku;
        public float referencePrice;
    }
}
