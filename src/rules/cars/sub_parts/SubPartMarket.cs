namespace VortaRun.Rules;

/// <summary>Buys loose parts from the player.</summary>
public static class SubPartMarket
{
    /// <summary>What the player gets for a part: the more, the further the career has come.</summary>
    public static int GetPrice(SubPart part) => part.sellPriceSoft[RaceManager.Instance.ClampedUnlockedTier - 1];

    public static int GetPrice(IEnumerable<Item> parts) => parts.Sum(item => GetPrice(CarCatalogue.GetSubPart(item.id)!) * item.quantity);

    /// <summary>Takes the parts and pays for them; false when the player doesn't have them all.</summary>
    public static bool TrySell(Item[] parts)
    {
        if (!PlayerData.TryRemoveItems(parts))
        {
            return false;
        }
        new MoneyPrize(CurrencyType.Cash, GetPrice(parts)).Give();
        return true;
    }
}
