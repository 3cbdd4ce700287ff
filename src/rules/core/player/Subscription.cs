using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Whether the player pays for the game: once for ever, or with a running subscription.</summary>
public static class Subscription
{
    public static readonly GameEvent SubscriptionBoughtEvent = new();

    /// <summary>Whether anything was ever bought for money, which ends the ads.</summary>
    public static ref bool PremiumMode => ref PlayerData.Saved.PremiumMode;

    public static ref bool isSubscriptionActive => ref PlayerData.Saved.IsSubscriptionActive;

    public static ref SubscriptionType SubscritpionType => ref PlayerData.Saved.SubscriptionType;

    /// <summary>Which set of subscription products the player is offered, from 1.</summary>
    public static ref int SubscriptionSetVariant => ref PlayerData.Device.SubscriptionSetVariant;

    public static bool IsPremium() => PremiumMode;

    public static void SetPremium()
    {
        PremiumMode = true;
        PlayerData.Save();
    }

    /// <summary>Starts a subscription that was just bought.</summary>
    public static void SetSubscriptionActive(string id)
    {
        Log.Info("SetSubscriptionActive, id: " + id);
        SubscriptionType old = SubscritpionType;
        StartSubscription(id);
        if (old != SubscriptionType.NONE && old != SubscritpionType)
        {
            Analytics.ReportSubscriptionPlanChanged();
        }

        SubscriptionSetVariant = RemoteConfig.Instance.SubscriptionVariant;
        SubscriptionBoughtEvent.Fire();
        FuelTank.RefillFuel();
    }

    /// <summary>Takes over a subscription that the store knows to be running.</summary>
    public static void AwardSubscriptionActive(string id)
    {
        Log.Info("AwardSubscriptionActive, id: " + id);
        StartSubscription(id);
        FuelTank.RefillFuel();
    }

    /// <summary>Ends the subscription unless another kind than that of the product is running.</summary>
    public static void DeactivateSubscription(string id)
    {
        Log.Info($"DeactivateSubscription() id: {id} Last subscription saved in PlayerData: {SubscritpionType}");
        if (ShopData.GetSubscriptionTypeFromIapId(id) != SubscritpionType)
        {
            Log.Info($"NOT deactivating subscription with id: {id}, different subscription is saved");
            return;
        }

        Log.Info("Deactivating subscription with id: " + id);
        isSubscriptionActive = false;
        SubscritpionType = SubscriptionType.NONE;
        Analytics.ReportSubscriptionNotContinued();
        SubscriptionSetVariant = RemoteConfig.Instance.SubscriptionVariant;
    }

    private static void StartSubscription(string id)
    {
        isSubscriptionActive = PremiumMode = true;
        SubscritpionType = ShopData.GetSubscriptionTypeFromIapId(id);
        Log.Info($"SetSubscriptionActive, SubscriptionType set: {SubscritpionType}");
    }
}
