/*
 * Turns a purchase into analytics events, in steps that StoreManager.AwardItem calls around the
 * grant. The wallet goes out before Goods.Award; the goods, the transaction and the sums follow
 * it, and a purchase already consumed skips them all. The class holds no state of its own but
 * reads live counters and totals, so the order of calls decides the numbers: the transaction must
 * be reported before OrderLedger.Add, the sums after it.
 */
using static VortaRun.Rules.Analytics;

namespace VortaRun.Rules;

/// <summary>What analytics hears of purchases: the goods, and the player who buys them.</summary>
internal static class PurchaseReports
{
    /// <summary>
    /// In dollars: a total of 0 passes as nothing spent yet, one of 3.5 doesn't.
    /// </summary>
    private const float MostBeforeFirstPurchase = 0.1f;

    /// <summary>Reports the wallet as it is before the goods arrive.</summary>
    public static void ReportImminentIAPToAnalytics() => ReportImportantEvent(
        Target.All,
        "purchase_currency",
        new EventParam("purchase_currency_soft", PlayerData.Cash),
        new EventParam("purchase_currency_hard", PlayerData.PremiumCurrency));

    /// <summary>
    /// Needs the total from before this purchase. Were 4.99 already added to it, the test below
    /// would fail and first_purchase_id would not be sent.
    /// </summary>
    public static void ReportIAPToAnalytics(string itemId, float price, string orderId)
    {
        if (StoreManager.totalPurchasedCost <= MostBeforeFirstPurchase)
        {
            var races = RaceManager.Instance;
            // With a clamped tier of 3, the progress is the boss steps of tiers 1, 2 and 3 added
            // up.
            ReportImportantEvent(
                Target.All,
                "first_purchase_id",
                new EventParam("purchase_id", itemId),
                new EventParam(
                    "purchase_progress",
                    Enumerable.Range(1, races.ClampedUnlockedTier).Sum(tier => races.GetTierData(tier).bossRaceGroup.CurrentTotalStep)));
        }
        // The cast rounds to about seven significant digits, so 4.99f arrives as 4.99 without the
        // float's binary tail.
        ReportTransaction(itemId, (decimal)price, receipt: orderId);
        SocialMedia.ReportPurchaseEvent(price, "USD");
    }

    /// <summary>Reports what was sold, each kind of product in its own way.</summary>
    public static void ReportGoodsToAnalytics(IAPData product, string varId)
    {
        var shop = GameData.instance.shopData;
        // A type without a case, or one whose lookup in its when clause finds nothing, reports
        // nothing here and raises no error.
        switch (product.type)
        {
            case ShopItemType.Currency or ShopItemType.UPGRADE_IAP_GOLD when shop.GetNormalItem(product.id) is { } pack:
                ReportNormalPurchaseToAnalytics(varId);
                // The pane is the one open when the goods arrive, which after a late answer may
                // differ from where they were ordered.
                if (IMenu.Current.CurrentPane == PaneType.Shop)
                {
                    GameAnalytics.PlayerPurchasedShopCurrency(pack.type);
                }
                break;
            case ShopItemType.SpecialCurrency or ShopItemType.Fuel:
                ReportNormalPurchaseToAnalytics(varId);
                break;
            case ShopItemType.BossCar when shop.GetBossCar(product.id) is { } car:
                ReportBossCar(car);
                ReportNormalPurchaseToAnalytics(varId);
                break;
            case ShopItemType.StarterPack:
                // Raised before the report, which therefore counts this pack too: the second one
                // is sent as 2. A one-time offer sends the same events but leaves the counter
                // alone.
                AdditionalAnalyticsData.TotalStarterPacksPurchases++;
                ReportPackPurchaseToAnalytics(varId);
                break;
            case ShopItemType.OneTimeOffer:
                ReportPackPurchaseToAnalytics(varId);
                break;
            case ShopItemType.Subscription:
                ReportSubscriptionPurchase((int)Subscription.SubscritpionType);
                break;
            case ShopItemType.MONSTER_PACK when shop.GetMonsterPack(product.id) is { } trucks:
                ReportTrucks(trucks);
                break;
        }
    }

    /// <summary>Reports what the player has spent in all, and the price of the last purchase if none was higher.</summary>
    public static void ReportSumsToAnalytics(bool isHighest)
    {
        // The ledger must hold the new price by now. The caller compares prices before adding it,
        // and strictly, so a purchase that only equals the record is not reported as highest.
        ReportSumSpent(StoreManager.totalPurchasedCost);
        if (isHighest)
        {
            ReportHighestAmountSpent(StoreManager.mostExpensivePurchase);
        }
    }

    /// <summary>
    /// A high price settles it as a dealer's sale whatever pane is open; otherwise only the open
    /// car shop does, and the rest count as offers.
    /// </summary>
    private static void ReportBossCar(ShopData.BossCarShopItem car)
    {
        // The dealer also sells the product of the offer, unless the operators ask the higher price.
        if (ShopData.HasHighPrice(car.id) || IMenu.Current.CurrentPane == PaneType.CarShop)
        {
            ReportBuyBossCarShop(car.tier);
        }
        else
        {
            ReportBuyBossCarOffer(car.tier);
        }
    }

    private static void ReportTrucks(MonsterPackData pack)
    {
        // A positive tier stands for a single truck, zero or less for the whole set, the same
        // split as in OwnedGoods.GetTrucks.
        if (pack.tier > 0)
        {
            ReportMonsterOfferBuy(pack.tier);
        }
        else
        {
            ReportMonsterPackBuy();
        }
    }

    /// <summary>Reports the purchase of anything that is not a pack.</summary>
    private static void ReportNormalPurchaseToAnalytics(string itemId)
    {
        // AwardItem raises iapsBought only after this report, so the amount leaves out the
        // purchase being reported.
        ReportImportantUAEvent("shop_purchase_basic", new Dictionary<string, object?>(DescribePlayer())
        {
            ["purchase_id"] = itemId,
            ["shop_purchase_amount"] = GameSessionInfo.iapsBought,
            ["current_car_id"] = CarManager.Instance.currentPlayerCarId,
        });
        ReportImportantUAEvent("shop_purchase_ratio", DescribeRaces());
    }

    /// <summary>Reports the purchase of a pack of goods.</summary>
    private static void ReportPackPurchaseToAnalytics(string packId)
    {
        ReportImportantUAEvent("pack_purchase_basic", new Dictionary<string, object?>(DescribePlayer())
        {
            ["pack_purchase_id"] = packId,
            ["pack_purchase_amount"] = AdditionalAnalyticsData.TotalStarterPacksPurchases,
            ["buy_from_bar"] = GameSessionInfo.manuallyEnteredIntoStarter,
        });
        ReportImportantUAEvent("pack_purchase_ratio", DescribeRaces());
    }

    /// <summary>
    /// Builds a new dictionary per call, read after the goods were granted. Callers copy it and set
    /// their own keys by indexer, so a repeated key would replace a value here instead of throwing.
    /// </summary>
    private static Dictionary<string, object?> DescribePlayer() => new()
    {
        ["unlocked_tier"] = $"T{RaceManager.Instance.UnlockedTier}",
        ["have_endless"] = PlayerData.UnlimitedFuel,
        ["burned_fuel"] = ProfileData.TotalUsedFuel,
        ["last_boss"] = RaceManager.Instance.GetLastBossAnalyticsId(),
    };

    /// <summary>
    /// The balance is negative when losses prevail: 5 wins and 7 losses give -2.
    /// </summary>
    private static Dictionary<string, object?> DescribeRaces() => new()
    {
        ["wins_session"] = GameSessionInfo.totalWinCount,
        ["losses_session"] = GameSessionInfo.totalLoseCount,
        ["winlose_session_balance"] = GameSessionInfo.totalWinCount - GameSessionInfo.totalLoseCount,
        ["last_race_win"] = GameSessionInfo.IsLastRaceWon(),
    };
}
