using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Cars at a special price: one of each tier for less cash, and one that the player can't afford for less gold.</summary>
public sealed class PromotedCars(Action save)
{
    private const int WinsBetweenSpecialPromos = 7;
    private const float SpecialPromoDiscount = 0.25f;

    private static readonly float[] DiscountsByGap = [0.15f, 0.25f, 0.33f, 0.5f, 0.75f];
    private static readonly int[] BonusesByTier = [37_500, 75_000, 150_000, 225_000, 450_000];

    /// <summary>For each tier the cars that were promoted since its queue began anew; the last one is promoted now.</summary>
    private readonly Dictionary<int, List<string>> usedNormalPromotions =
        Enumerable.Range(1, RaceTier.Count).ToDictionary(tier => tier, _ => new List<string>());

    private List<string> specialPromotions = [];
    private int winsAtLastSpecialPromotion;

    /// <summary>When the promoted cars of all tiers were last chosen together.</summary>
    private DateTime normalPromotionStartDate;

    /// <summary>Whether the player has heard of the cheaper cars since the game started.</summary>
    public bool NotifiedAboutNormalPromotions { get; set; }

    public bool IsViewingSpecialPromo { get; set; }

    private static CarManager Cars => CarManager.Instance;

    private static DateTime Now => GameEngine.Clock.LocalNow;

    /// <summary>The promoted cars of all tiers change with the calendar day; negative once theirs is over.</summary>
    private int SecondsUntilDayEnd => DateTimeUtils.GetSecondsBetweenDates(Now, normalPromotionStartDate.Date.AddDays(1));

    public string? GetNormalPromoCar(int tier) => usedNormalPromotions.GetValueOrDefault(tier)?.LastOrDefault();

    /// <summary>The promoted car of the best open tier but the player's own, where nothing is cheaper.</summary>
    public string? GetBestNormalPromoCar()
    {
        for (var tier = RaceManager.Instance.UnlockedTier - 1; tier >= 1; tier--)
        {
            if (GetNormalPromoCar(tier) is { } car && IsForSale(car))
            {
                return car;
            }
        }
        Log.Warning("No promo cars!");
        return null;
    }

    /// <summary>The fraction that is taken off the cash price.</summary>
    public float GetNormalPromoDiscount(int carTier, int playerTier)
    {
        var gap = playerTier - carTier;
        if (playerTier > RaceTier.Count)
        {
            return DiscountsByGap[^1];
        }
        if (gap >= 0 && gap < DiscountsByGap.Length)
        {
            return DiscountsByGap[gap];
        }
        Log.Warning($"Getting discount for: {carTier} - {playerTier} fell through");
        return DiscountsByGap[0];
    }

    public void ChooseNormalPromotions()
    {
        normalPromotionStartDate = Now;
        foreach (var tier in usedNormalPromotions.Keys)
        {
            ChooseNormalPromotions(tier);
        }
        save();
    }

    /// <summary>The first candidate of the player's tier or a higher one; after the last tier any.</summary>
    public string? GetCurrentSpecialPromoCar() => FindSpecialPromoCar(IsForSale);

    public bool HasAnySpecialPromotion() => GetCurrentSpecialPromoCar() != null;

    public bool IsEligibleForSpecialPromo() =>
        GameSessionInfo.winCount >= winsAtLastSpecialPromotion + WinsBetweenSpecialPromos && Device.IsConnected() && HasAnySpecialPromotion();

    public void ShownSpecialPromoCar()
    {
        IsViewingSpecialPromo = true;
        winsAtLastSpecialPromotion = GameSessionInfo.winCount;
    }

    public float GetCurrentSpecialPromoDiscount() => SpecialPromoDiscount;

    /// <summary>The cash that comes with the car while it is promoted; a cheap one must not pay for itself.</summary>
    public int GetCurrentSpecialPromoBonus(CarData car) =>
        BonusesByTier[Math.Min(car.tier, RaceManager.Instance.ClampedUnlockedTier) - 1];

    public void SpecialCarIgnored(CarData car)
    {
        if (car.id == GetCurrentSpecialPromoCar())
        {
            RemoveSpecialPromotionCar(car.id);
        }
    }

    /// <summary>Cars for gold only that the player can't pay yet: those of other tiers first, from low to high.</summary>
    public void ChooseSpecialPromotions()
    {
        var candidates = Array.FindAll(GetCarsForGold(), car => PlayerData.PremiumCurrency < car.price.PremiumCurrency);
        candidates.Shuffle();
        var own = RaceManager.Instance.ClampedUnlockedTier;
        specialPromotions = [.. candidates.OrderBy(car => car.tier == own).ThenBy(car => car.tier).Select(car => car.id)];
        save();
    }

    /// <summary>Puts other cars in the place of one that was bought; a special one brings its cash.</summary>
    public void CarBought(CarData car)
    {
        if (car.id == GetNormalPromoCar(car.tier))
        {
            ChooseNormalPromotions(car.tier);
        }
        if (IsViewingSpecialPromo && car.id == FindSpecialPromoCar(id => id == car.id || IsForSale(id)))
        {
            PlayerData.AddCurrency(CurrencyType.Cash, GetCurrentSpecialPromoBonus(car), refresh: true);
        }
        if (specialPromotions.Contains(car.id))
        {
            RemoveSpecialPromotionCar(car.id);
        }
    }

    /// <summary>The promoted cars of each tier, the present one last.</summary>
    public string GetMainSaveString() => string.Join(
        PromotionManager.SaveSeparator2, usedNormalPromotions.Values.Select(cars => string.Join(PromotionManager.SaveSeparator1, cars)));

    /// <summary>When the promoted cars of all tiers were chosen.</summary>
    public string GetDateSaveString() => SecondsUntilDayEnd <= 0 ? OfferDate.None : OfferDate.Write(normalPromotionStartDate);

    public string GetSpecialSaveString() => string.Join(PromotionManager.SaveSeparator1, specialPromotions);

    /// <summary>Forgets the cars of another saved game.</summary>
    public void Reset()
    {
        foreach (var cars in usedNormalPromotions.Values)
        {
            cars.Clear();
        }
        specialPromotions = [];
        IsViewingSpecialPromo = false;
    }

    public void Load(string main, string date, string special)
    {
        LoadNormalPromotions(main, date);
        LoadSpecialPromotions(special);
    }

    /// <summary>A car that the operators sell no more, or that came to the player in the meantime, must not be offered.</summary>
    private static bool IsForSale(string id) => Cars.GetCar(id)?.IsForSale() == true && !Cars.IsCarOwned(id);

    private static CarData[] GetCarsForCash(int tier) =>
        Cars.GetCars(car => car.tier == tier && car.price.HasCashPrice(), excludeOwned: true, tier);

    private static CarData[] GetCarsForGold() =>
        Cars.GetCars(car => car.price.HasOnlyCurrency(CurrencyType.Premium), excludeOwned: true, tier: 0);

    private static string[] SplitIds(string ids) => ids.Split(PromotionManager.SaveSeparator1, StringSplitOptions.RemoveEmptyEntries);

    private void LoadNormalPromotions(string main, string date)
    {
        Log.Info($"Loading normal: {main}");
        foreach (var ((tier, cars), saved) in usedNormalPromotions.Zip(main.Split(PromotionManager.SaveSeparator2)))
        {
            var ids = SplitIds(saved);
            cars.AddRange(ids.Intersect(GetCarsForCash(tier).Select(car => car.id)));
            if (ids.Length > 0 && cars.LastOrDefault() != ids[^1])
            {
                ChooseNormalPromotions(tier);
                save();
            }
        }
        normalPromotionStartDate = OfferDate.Read(date) ?? default;
        if (SecondsUntilDayEnd < 0 || DateTimeStore.IsTooFar(normalPromotionStartDate, Now))
        {
            ChooseNormalPromotions();
        }
    }

    private void LoadSpecialPromotions(string special)
    {
        Log.Info($"Loading special: {special}");
        specialPromotions = [.. SplitIds(special).Intersect(GetCarsForGold().Select(car => car.id))];
        if (specialPromotions.Count == 0)
        {
            ChooseSpecialPromotions();
        }
    }

    private string? FindSpecialPromoCar(Predicate<string> condition)
    {
        var tier = RaceManager.Instance.ClampedUnlockedTier;
        return specialPromotions.Find(id => condition(id) && (tier == RaceTier.Count || Cars.GetCar(id)?.tier >= tier));
    }

    private void ChooseNormalPromotions(int tier)
    {
        string[] candidates = [.. GetCarsForCash(tier).Select(car => car.id)];
        var used = usedNormalPromotions[tier];
        if (candidates.Length == 0)
        {
            Log.Info($"Player owns everything in tier: {tier}");
            used.Clear();
            return;
        }
        string[] left = [.. candidates.Except(used)];
        if (left.Length == 0)
        {
            Log.Info("No items left after removing used, restarting queue");
            used.Clear();
            left = candidates;
        }
        used.Add(left[GameEngine.Random.Range(0, left.Length)]);
    }

    private void RemoveSpecialPromotionCar(string id)
    {
        specialPromotions.Remove(id);
        if (specialPromotions.Count == 0)
        {
            ChooseSpecialPromotions();
        }
        save();
    }
}
