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

    /// <summary>What the pack gives beside unlimited fuel.</summary>
    public IEnumerable<Prize?> GetPrizes(bool betterOffer)
    {
        if (HasCar())
        {
            yield return CarPrize.Of(carId, isPutIntoUse: true);
        }
        foreach (var part in GetCurrencies())
        {
            yield return MoneyPrize.Bought(part.GetReward(betterOffer));
        }
        if (HasLootbox())
        {
            yield return LootboxPrize.Of(lootboxId);
        }
    }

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
