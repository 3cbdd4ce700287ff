using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Store;

// Subscriptions run and end at the distribution store.
public sealed partial class StoreManager
{
    /// <summary>Takes over what the store knows; when it can't be asked, everything stays.</summary>
    private static void CheckSubscriptions() => Hosted.Store.QuerySubscriptions(ShopData.vipOffersIds).Then(call =>
    {
        if (!call.IsSuccess)
        {
            return;
        }
        if (Array.FindLast(ShopData.vipOffersIds, id => call.Value.GetValueOrDefault(id)) is { } running)
        {
            PlayerData.AwardSubscriptionActive(running);
        }
        else if (PlayerData.isSubscriptionActive)
        {
            PlayerData.DeactivateSubscription(ShopData.GetSubscriptionId(PlayerData.SubscritpionType));
            PlayerData.Save();
            PlayerData.ChangedEvent.Fire();
        }
    });
}
