namespace VortaRun.Rules;

/// <summary>A starter pack and the state of the player it is meant for.</summary>
public sealed class StarterPackData
{
    public string id = "";
    public int tier;
    public bool needsCarFromCurrentTier;
    public bool playerHasEndlessEnergy;
    public bool needsCashSpent;
    public float needsCashSpentMoreThanAmount;
    public string carId = "";
    public CurrencyPack currency1 = new();
    public CurrencyPack currency2 = new();
    public bool hasUnlimitedFuel;
    public int discountPercent;
    public float referenceCost;

    /// <summary>Run time of the pack in seconds.</summary>
    public int time;

    public bool needsSubPartsInstalled;
    public int subPartsLimit;
    public string lootboxId = "";
    public int betterOfferMinutes;

    public bool HasCar() => carId != "";

    public bool HasLootbox() => lootboxId != "";

    /// <summary>The currency parts that the pack really has.</summary>
    public CurrencyPack[] GetCurrencies() => Array.FindAll([currency1, currency2], pack => pack.picId != "");

    /// <summary>One currency part of a pack; absent while it has no picture.</summary>
    public sealed class CurrencyPack
    {
        public string picId = "";
        public CurrencyType type;
        public int amount;
        public int betterOfferDelta;

        public int GetAmount(bool betterOffer) => amount + (betterOffer ? betterOfferDelta : 0);

        public Reward GetReward(bool betterOffer) => Reward.WithCurrency(type, GetAmount(betterOffer));
    }
}
