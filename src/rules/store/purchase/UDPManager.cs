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
    public void Purchase(string productId, string? developerPayload, Func<PurchaseInfo, bool> handOver, Action succeeded, Action<string> failed)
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

    /// <summary>Hands over what was paid for earlier and never arrived.</summary>
    public void QueryInventory()
    {
        Log.Info(LogTag + "QueryInventory called");
        Hosted.Store.QueryInventory().Then(call =>
        {
            if (!call.IsSuccess)
            {
                Log.Warning($"{LogTag}Querying inventory failed: {call.Error!.Message}");
                return;
            }
            foreach (var purchase in call.Value)
            {
                HandOver(purchase, handOverOwed);
            }
        });
    }

    private static bool HandOver(PurchaseInfo purchase, Func<PurchaseInfo, bool> handOver)
    {
        if (!handOver(purchase))
        {
            return false;
        }
        if (!SaveWithBackup())
        {
            // The store must not forget what the disk doesn't know; it names the purchase again.
            return true;
        }
        Log.Info(LogTag + "ConsumePurchase called");
        Hosted.Store.Consume(purchase).Then(call =>
        {
            if (!call.IsSuccess)
            {
                Log.Warning($"{LogTag}Consuming failed: {call.Error!.Message}");
            }
        });
        return true;
    }

    /// <summary>Writes twice, so that the goods outlast the loss of the newest file too.</summary>
    private static bool SaveWithBackup()
    {
        var isSaved = GameEngine.Preferences.Flush();
        GameEngine.Preferences.NoteChange();
        return isSaved && GameEngine.Preferences.Flush();
    }
}
