/*
 * Keeps the sum and the highest price of the player's purchases, stores both in the saved game and
 * sends the purchase events. Load fills the pair in Spent from two saved strings. For a purchase,
 * AwardItem reports the wallet before the grant, then the transaction, and calls AddPurchaseCost
 * last, because the first-purchase test needs the old total.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using static VortaRun.Game.Core.Analytics;

namespace VortaRun.Game.Store;

// How much the player has spent, and what analytics hears of it.
public sealed partial class StoreManager
{
    /// <summary>
    /// Both keys name entries in the saved game. With a changed key, Load finds no number and
    /// starts both amounts from zero.
    /// </summary>
    private const string TotalPurchasedPrefsKey = "iaptotal";
    private const string MostExpensivePurchasePrefsKey = "mostexpensiveiap";
    private const float MostBeforeFirstPurchase = 0.1f;

    /// <summary>
    /// The ref properties below hand out the fields of this pair themselves, so assigning to them
    /// changes the shared value.
    /// </summary>
    private static readonly PerRun<(float Total, float Highest)> Spent = new(() => default);

    /// <summary>The reference prices of all purchases together, in dollars.</summary>
    public static ref float totalPurchasedCost => ref Spent.Value.Total;

    /// <summary>The highest reference price that was ever paid, in dollars.</summary>
    public static ref float mostExpensivePurchase => ref Spent.Value.Highest;

    /// <summary>Reads the totals of the saved game; the first time and after it was replaced.</summary>
    public static void Load()
    {
        // The single & runs both reads even if the first fails, so both out values are assigned.
        var isReadable = TryLoad(TotalPurchasedPrefsKey, out var total) & TryLoad(MostExpensivePurchasePrefsKey, out var highest);
        // One unreadable amount resets both, so a total never stands beside a highest price that
        // was lost. A saved game without these entries starts at zero the same way.
        Spent.Value = isReadable ? (total, highest) : default;
    }

    /// <summary>Reports the purchase of a pack of goods.</summary>
    internal static void ReportPackPurchaseToAnalytics(string packId)
    {
        // The player's values come first and the pack's own are set over them.
        ReportImportantUAEvent("pack_purchase_basic", new Dictionary<string, object?>(DescribePlayer())
        {
            ["pack_purchase_id"] = packId,
            ["pack_purchase_amount"] = AdditionalAnalyticsData.TotalStarterPacksPurchases,
            ["buy_from_bar"] = GameSessionInfo.manuallyEnteredIntoStarter,
        });
        ReportImportantUAEvent("pack_purchase_ratio", DescribeRaces());
    }

    /// <summary>Reports the purchase of anything that is not a pack.</summary>
    internal static void ReportNormalPurchaseToAnalytics(string itemId)
    {
        // The amount is the counter as it stands at this call; AwardItem raises it only once
        // Goods.Grant has returned true.
        ReportImportantUAEvent("shop_purchase_basic", new Dictionary<string, object?>(DescribePlayer())
        {
            ["purchase_id"] = itemId,
            ["shop_purchase_amount"] = GameSessionInfo.iapsBought,
            ["current_car_id"] = CarManager.Instance.currentPlayerCarId,
        });
        ReportImportantUAEvent("shop_purchase_ratio", DescribeRaces());
    }

    /// <summary>Reports the wallet as it is before the goods arrive.</summary>
    private static void ReportImminentIAPToAnalytics() => ReportImportantEvent(
        Target.All,
        "purchase_currency",
        new EventParam("purchase_currency_soft", PlayerData.Cash),
        new EventParam("purchase_currency_hard", PlayerData.PremiumCurrency));

    private static void ReportIAPToAnalytics(string itemId, float price)
    {
        // Holds while the total is at most 0.1 dollars, so this has to run before AddPurchaseCost.
        if (totalPurchasedCost <= MostBeforeFirstPurchase)
        {
            var races = RaceManager.Instance;
            ReportImportantEvent(
                Target.All,
                "first_purchase_id",
                new EventParam("purchase_id", itemId),
                new EventParam(
                    "purchase_progress",
                    Enumerable.Range(1, races.ClampedUnlockedTier).Sum(tier => races.GetTierData(tier).bossRaceGroup.CurrentTotalStep)));
        }
        ReportTransaction(itemId, (decimal)price, receipt: null);
    }

    /// <summary>
    /// With a total of 3.5 and a highest price of 3.5, a cost of 4.99 gives 8.49 and 4.99. A second
    /// purchase at 4.99 raises the total only, as the comparison is strict.
    /// </summary>
    private static void AddPurchaseCost(float cost)
    {
        totalPurchasedCost += cost;
        ReportSumSpent(totalPurchasedCost);
        if (cost > mostExpensivePurchase)
        {
            mostExpensivePurchase = cost;
            ReportHighestAmountSpent(cost);
            Log.Info($"Most expensive iap bought so far!  cost: {cost}");
        }
        // Written as strings under their own keys; AwardItem forces the save to the cloud
        // afterwards, so that copy can include them.
        Save(TotalPurchasedPrefsKey, totalPurchasedCost);
        Save(MostExpensivePurchasePrefsKey, mostExpensivePurchase);
    }

    /// <summary>
    /// Read afresh on each call, so the values are those of the moment of the report.
    /// </summary>
    private static Dictionary<string, object?> DescribePlayer() => new()
    {
        ["unlocked_tier"] = $"T{RaceManager.Instance.UnlockedTier}",
        ["have_endless"] = PlayerData.UnlimitedFuel,
        ["burned_fuel"] = ProfileData.TotalUsedFuel,
        ["last_boss"] = RaceManager.Instance.GetLastBossAnalyticsId(),
    };

    private static Dictionary<string, object?> DescribeRaces() => new()
    {
        ["wins_session"] = GameSessionInfo.totalWinCount,
        ["losses_session"] = GameSessionInfo.totalLoseCount,
        ["winlose_session_balance"] = GameSessionInfo.totalWinCount - GameSessionInfo.totalLoseCount,
        ["last_race_win"] = GameSessionInfo.IsLastRaceWon(),
    };

    /// <summary>
    /// A null or malformed string gives false. The finite test also turns away NaN and infinity,
    /// which parsing can let through and which would spoil each later sum.
    /// </summary>
    private static bool TryLoad(string key, out float amount) => float.TryParse(
        SaveManager.Instance.GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out amount) && float.IsFinite(amount);

    /// <summary>
    /// The invariant culture matches TryLoad: a decimal comma from the device's language would not
    /// be read back.
    /// </summary>
    private static void Save(string key, float amount) =>
        SaveManager.Instance.SetString(key, amount.ToString(CultureInfo.InvariantCulture));
}
