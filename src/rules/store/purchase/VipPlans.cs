using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Keeps VIP in step with what the distribution store says of the player's plans.</summary>
internal static class VipPlans
{
    /// <summary>The plan that was bought last, after its name at the store: the catalogue may no longer have that of a sale.</summary>
    private const string BoughtPrefsKey = "iapplan";

    private const char Separator = ';';

    public static void NoteBought(string storeId, string planId) =>
        SaveManager.Instance.SetString(BoughtPrefsKey, $"{storeId}{Separator}{planId}");

    /// <summary>Takes over what the store knows, of several plans the longest; when it can't be asked, everything stays.</summary>
    /// <param name="isWanted">The player asks for what was bought here, be it under another name.</param>
    public static void Check(bool isWanted = false)
    {
        var plans = GetPlans();
        Hosted.Store.QuerySubscriptions([.. plans.Keys]).Then(call =>
        {
            if (!call.IsSuccess)
            {
                return;
            }
            var running = plans.Where(plan => call.Value.GetValueOrDefault(plan.Key)).Select(plan => plan.Value);
            if (running.MaxBy(ShopData.GetSubscriptionTypeFromIapId) is { } longest)
            {
                if (isWanted || PlayerData.isSubscriptionActive || OrderLedger.IsBuyersGame)
                {
                    Subscription.AwardSubscriptionActive(longest);
                }
            }
            else if (PlayerData.isSubscriptionActive)
            {
                Subscription.DeactivateSubscription(ShopData.GetSubscriptionId(Subscription.SubscritpionType));
                PlayerData.Save();
                PlayerData.ChangedEvent.Fire();
            }
        });
    }

    /// <summary>The plans by all names under which the store sells them or has sold one to the player.</summary>
    private static Dictionary<string, string> GetPlans()
    {
        var plans = GameData.instance.shopData.iaps
            .Where(product => ShopData.vipOffersIds.Contains(product.id))
            .SelectMany(product => product.skuVariants, (product, variant) => (variant.StoreId, product.id))
            .DistinctBy(plan => plan.StoreId)
            .ToDictionary(plan => plan.StoreId, plan => plan.id);
        if (SaveManager.Instance.GetString(BoughtPrefsKey)?.Split(Separator) is [var storeId, var plan])
        {
            plans.TryAdd(storeId, plan);
        }
        return plans;
    }
}
