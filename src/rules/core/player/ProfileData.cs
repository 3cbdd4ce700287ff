using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The player's lifetime statistics and best times.</summary>
public static class ProfileData
{
    private const string PrefsKey = "ProfileData";

    /// <summary>Winning a race with this car is an achievement of its own.</summary>
    private const string RizudureCarId = "51";

    private static readonly PerRun<ProfileTotals> Values = new(() => new ProfileTotals());

    /// <summary>Miles raced.</summary>
    public static float TotalDistance => Totals.Distance;

    public static long TotalCash => Totals.Cash;

    public static long TotalPremium => Totals.Premium;

    public static long TotalUsedFuel => Totals.UsedFuel;

    public static long TotalEarlyShifts => Totals.EarlyShifts;

    public static long TotalPerfectShifts => Totals.PerfectShifts;

    public static long TotalLateShifts => Totals.LateShifts;

    public static long TotalUsedBoosts => Totals.UsedBoosts;

    public static long TotalCarCash => Totals.CarCash;

    public static long TotalCarPremium => Totals.CarPremium;

    public static long TotalCarVersus => Totals.CarVersus;

    public static long TotalUpgradeCash => Totals.UpgradeCash;

    public static long TotalUpgradePremium => Totals.UpgradePremium;

    public static BestTimePair overallBestTime => Totals.BestTime;

    /// <summary>The best times in each tier of the career, the first tier at 0.</summary>
    public static BestTimePair[] tierBestTimes => Totals.TierBestTimes;

    private static ProfileTotals Totals => Values.Value;

    public static void Init()
    {
        PlayerData.CurrencyAddedEvent.Add(CurrencyAdded);
        FuelTank.FuelUsedEvent.Add(FuelUsed);
        Load();
    }

    /// <summary>Reads the profile out of the saved game; a new one counts the wallet that the player already holds.</summary>
    public static void Load()
    {
        Values.Value = new ProfileTotals();
        if (string.IsNullOrEmpty(SaveManager.Instance.GetString(PrefsKey)))
        {
            AddCash(PlayerData.Cash);
            AddPremium(PlayerData.PremiumCurrency);
            Save();
        }
        else if (!SaveManager.Instance.TryLoadBlock(PrefsKey, Totals.ReadText))
        {
            Totals.InitTierTimes();
        }
    }

    public static void Save() => SaveManager.Instance.SetString(PrefsKey, Totals.ToText());

    /// <summary>Counts a finished race; true when its time is the best of the player, of the tier or of the car.</summary>
    public static bool RaceCompleted(RaceDistance distance, int time, int tier, string carId)
    {
        AddDistance(distance);
        var isOverallBest = overallBestTime.TrySetBest(distance, time);
        var isTierBest = tierBestTimes[tier - 1].TrySetBest(distance, time);
        var isCarBest = CarManager.Instance.GetPlayerCar(carId)?.TrySettingBestTime(distance, time) ?? false;
        Save();
        GameServices.TryReportTimeAndDistance(time, tier, distance, TotalDistance, isOverallBest);
        return isOverallBest || isTierBest || isCarBest;
    }

    public static void RaceWonWithCar(string carId)
    {
        if (carId == RizudureCarId)
        {
            AchievementManager.Instance.RizudureRaceWon();
        }
    }

    /// <summary>Counts the shifts of a race; the next save keeps them.</summary>
    public static void AddShifts(int earlyShifts, int perfectShifts, int lateShifts)
    {
        Add(ref Totals.EarlyShifts, earlyShifts);
        Add(ref Totals.PerfectShifts, perfectShifts);
        Add(ref Totals.LateShifts, lateShifts);
    }

    /// <summary>Counts a race with the mechanic's boost; the next save keeps it.</summary>
    public static void AddPowerBoost() => Add(ref Totals.UsedBoosts, 1);

    public static void AddCarCashSpent(int amount) => AddAndSave(ref Totals.CarCash, amount);

    public static void AddCarPremiumSpent(int amount) => AddAndSave(ref Totals.CarPremium, amount);

    public static void AddCarVersusSpent(int amount) => AddAndSave(ref Totals.CarVersus, amount);

    public static void AddUpgradeCashSpent(int amount) => AddAndSave(ref Totals.UpgradeCash, amount);

    public static void AddUpgradePremiumSpent(int amount) => AddAndSave(ref Totals.UpgradePremium, amount);

    private static void CurrencyAdded(CurrencyType currency, int amount)
    {
        switch (currency)
        {
            case CurrencyType.Cash:
                AddCash(amount);
                break;
            case CurrencyType.Premium:
                AddPremium(amount);
                break;
        }

        Save();
    }

    private static void FuelUsed(int units) => AddAndSave(ref Totals.UsedFuel, units);

    private static void AddDistance(RaceDistance distance) => Totals.Distance += distance == RaceDistance.Half ? 0.5f : 0.25f;

    private static void AddCash(int cash)
    {
        Add(ref Totals.Cash, cash);
        GameServices.TryReportTotalCash(TotalCash);
        AchievementManager.Instance.CashEarned(TotalCash);
    }

    private static void AddPremium(int premium) => Add(ref Totals.Premium, premium);

    private static void AddAndSave(ref long total, int amount)
    {
        Add(ref total, amount);
        Save();
    }

    private static void Add(ref long total, int amount) => total = Saturating.Add(total, amount);
}
