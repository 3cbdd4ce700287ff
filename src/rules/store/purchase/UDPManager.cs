using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>The game's line to the distribution store. A purchase is consumed only after its goods were handed over; what is not stays with the store.</summary>
/// <param name="handOverOwed">Gives the player what was paid for earlier, and tells whether that was possible.</param>
internal sealed class UDPManager(Func<PurchaseInfo, bool> handOverOwed)
{
    private const string LogTag = "[UDP] ";

    public void Init(Action succeeded, Action<string> failed)
    {
        Log.Info(LogTag + "Init called");
        Hosted.Store.Initialize().Then(call =>
        {
            if (call.IsSuccess)
            {
                succeeded();
            }
            else
            {
                failed(call.Error!.Message);
            }
        });
    }

    /// <summary>Sells a product, or finds it paid for already, and hands it over; else tells why the player has no goods.</summary>
    /// <param name="askAgain">Called when the store could only close an earlier purchase, whose goods the player has, and sells anew from now on.</param>
    public void Purchase(
        string productId,
        string? developerPayload,
        Func<PurchaseInfo, bool> handOver,
        Action succeeded,
        Action<string> failed,
        Action askAgain)
    {
        Log.Info(LogTag + "Purchase called");
        Hosted.Store.Purchase(productId, developerPayload).Then(call =>
        {
            if (!call.IsSuccess)
            {
                failed(call.Error!.Message);
            }
            else if (call.Value.Status == PurchaseStatus.Pending)
            {
                failed($"{call.Value.Status}");
            }
            else if (call.Value.Status == PurchaseStatus.Repeated && OrderLedger.GrantedOrders.Contains(call.Value.Purchase.OrderId))
            {
                Consume(call.Value.Purchase, askAgain, failed);
            }
            else if (HandOver(call.Value.Purchase, handOver))
            {
                succeeded();
            }
            else
            {
                failed("The goods could not be handed over");
            }
        });
    }

    /// <summary>Hands over what was paid for earlier and never arrived, and tells whether all of it is with the player now.</summary>
    /// <param name="withConsumed">Also what did arrive once, but in another saved game.</param>
    public void QueryInventory(bool withConsumed, Action<bool> finished)
    {
        Log.Info(LogTag + "QueryInventory called");
        Hosted.Store.QueryInventory(withConsumed).Then(call =>
        {
            if (!call.IsSuccess)
            {
                Log.Warning($"{LogTag}Querying inventory failed: {call.Error!.Message}");
                finished(false);
                return;
            }
            var isComplete = true;
            foreach (var purchase in call.Value)
            {
                isComplete &= HandOver(purchase, handOverOwed);
            }
            finished(isComplete);
        });
    }

    private static bool HandOver(PurchaseInfo purchase, Func<PurchaseInfo, bool> handOver)
    {
        if (!handOver(purchase))
        {
            return false;
        }
        if (!purchase.IsConsumed)
        {
            // If that fails, the store names the purchase again.
            Consume(purchase, () => { }, error => Log.Warning($"{LogTag}Consuming failed: {error}"));
        }
        return true;
    }

    private static void Consume(PurchaseInfo purchase, Action succeeded, Action<string> failed)
    {
        if (!SaveWithBackup())
        {
            failed("The store must not forget what the disk doesn't know");
            return;
        }
        Log.Info(LogTag + "ConsumePurchase called");
        Hosted.Store.Consume(purchase).Then(call =>
        {
            if (call.IsSuccess)
            {
                succeeded();
            }
            else
            {
                failed(call.Error!.Message);
            }
        });
    }

    /// <summary>Writes twice, so that the goods outlast the loss of the newest file too.</summary>
    private static bool SaveWithBackup()
    {
        var isSaved = GameEngine.Preferences.Flush();
        GameEngine.Preferences.NoteChange();
        return isSaved && GameEngine.Preferences.Flush();
    }
}
