namespace VortaRun.Rules;

/// <summary>A lootbox sold for a few hours after a tier was finished or a car bought.</summary>
public sealed class SpecialLootboxOfferData
{
    public string id = "";
    public Condition conditionType;
    public int conditionValue;
    public int durationHours;
    public int priceHard;
    public string lootboxId = "";

    /// <summary>The price in premium currency: the operators', or else the content's.</summary>
    public int Price => RemotePrices.GetLootboxPrice(lootboxId) is var price and not -1 ? price : priceHard;

    /// <summary>What starts the offer.</summary>
    public enum Condition
    {
        TierFinished = 0,
        CarBought = 1,
    }
}
