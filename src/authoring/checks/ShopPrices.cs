using VortaRun.Rules;

namespace VortaRun.Authoring.Checks;

/// <summary>Finds the cheapest way to things through the shop: packs of money, which then pay for whatever is sold for it.</summary>
/// <param name="getPrice">Tells the price of a product in cents.</param>
internal sealed class ShopPrices(GameData data, Func<string, int> getPrice)
{
    private readonly PackPrices cash = GetPacks(data, CurrencyType.Cash, getPrice);
    private readonly PackPrices gold = GetPacks(data, CurrencyType.Premium, getPrice);
    private readonly PackPrices boosts = new(data.mechanic.boosts.Select(boost => (boost.premiumCost, boost.raceCount)));

    public Func<string, int> GetProductPrice { get; } = getPrice;

    /// <summary>The least that cash and gold cost, in cents.</summary>
    public int GetPrice(Reward money) => cash.GetLeast(money.Cash) + gold.GetLeast(money.PremiumCurrency);

    public Reward GetBoosts(int races) => Reward.WithPremium(boosts.GetLeast(races));

    public Reward GetFullTanks(int count) => Times(Reward.WithPremium(data.mechanic.fullRefillCost), count);

    /// <summary>What the dealer asks for a car that is as good; some he doesn't have himself.</summary>
    public Reward GetCar(string id) => Reward.WithPremium((
        from car in data.cars
        where car.id == id
        from other in data.cars
        where other.tier == car.tier && other.ratingBase >= car.ratingBase && other.buyable && other.price.HasPremiumPrice()
        select other.price.PremiumCurrency).DefaultIfEmpty().Min());

    /// <summary>What boxes cost in the first tier, or while they are on offer; nothing for those that are never sold.</summary>
    public Reward GetBoxes(string id, int count = 1) => Times(
        Array.Find(data.lootboxes, box => box.id == id) switch
        {
            { shopOrder: >= 0, reqCurrencyType: LootboxPurchaseCurrency.CurrencySoft } box => Reward.WithCash(box.GetCost(1)),
            { shopOrder: >= 0, reqCurrencyType: LootboxPurchaseCurrency.CurrencyPremium } box => Reward.WithPremium(box.GetCost(1)),
            _ => Reward.WithPremium(
                data.shopData.specialLootboxOffers.Where(offer => offer.lootboxId == id).Select(offer => offer.priceHard).DefaultIfEmpty().Min()),
        },
        count);

    /// <summary>Blueprints are only sold in boxes.</summary>
    public Reward GetBlueprints(int count) => data.lootboxes
        .Where(box => box.shopOrder >= 0 && box.fixedBlueprintDrops.Length > 0)
        .Select(box => GetBoxes(box.id, (count + box.fixedBlueprintDrops.Length - 1) / box.fixedBlueprintDrops.Length))
        .DefaultIfEmpty()
        .MinBy(GetPrice);

    private static Reward Times(Reward price, int count) => new(
        int.CreateSaturating((long)price.Cash * count), int.CreateSaturating((long)price.PremiumCurrency * count), 0, 0);

    private static PackPrices GetPacks(GameData data, CurrencyType currency, Func<string, int> getPrice) =>
        new(data.shopData.GetNormalItemsByType(currency, extended: false).Select(pack => (getPrice(pack.id), pack.GetTotal())));

    /// <summary>The prices of something that is sold in several sizes.</summary>
    private sealed class PackPrices(IEnumerable<(int Price, int Amount)> packs)
    {
        /// <summary>Where the search ends; no offer costs as much.</summary>
        private const int Most = 1_000_000;

        private readonly (int Price, int Amount)[] packs = [.. packs.Where(pack => pack.Price > 0)];

        /// <summary>How much can be had for each sum.</summary>
        private readonly List<long> amounts = [0];

        /// <summary>The least sum for which an amount can be had, in as many packs as it takes; 0 for what isn't sold.</summary>
        public int GetLeast(int amount)
        {
            if (packs.Length == 0)
            {
                return 0;
            }
            while (amounts[^1] < amount && amounts.Count < Most)
            {
                var sum = amounts.Count;
                amounts.Add(packs.Where(pack => pack.Price <= sum).Select(pack => amounts[sum - pack.Price] + pack.Amount).Append(amounts[^1]).Max());
            }
            return amounts.FindIndex(most => most >= amount) is var least and >= 0 ? least : Most;
        }
    }
}
