namespace VortaRun.Rules;

/// <summary>The kind of one reward of a weekly super pack.</summary>
public enum SpecialOfferRewardType
{
    NONE = 0,
    SmallChest = 1,
    MidChest = 2,
    BigChest = 3,
    Blueprint = 4,
    FuelExtension = 5,
    Subpart = 6,
    PowerBonus = 7,
    Car = 8,
    Hard = 9,
    Soft = 10,
}

/// <summary>One weekly super pack: currencies, a headline reward with its replacement, and a small extra.</summary>
public sealed class SpecialOfferData
{
    public Reward currencyReward;
    public SpecialOfferRewardType miscRewardType;
    public SpecialOfferRewardType mainRewardType;
    public SpecialOfferRewardType alternativeMainRewardType;
    public int miscRewardId;
    public int miscRewardAmount;
    public int mainRewardId;
    public int mainRewardAmount;
    public int alternativeMainRewardId;
    public int alternativeMainRewardAmount;
    public int offerValue;
    public int offerRebuyable;
    public double referencePrice;
    public string iapTitle = "";
    public int offerSubId;
}

/// <summary>The super packs of one series for players of one price point.</summary>
public sealed class SpecialOfferDataSet
{
    public SpecialOfferData[] datas = [];
    public int setID;
    public int requiredHighestPricepoint;
}
