using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.RaceSim;

/// <summary>The way from the shop to the garage.</summary>
public sealed partial class PlayerCar
{
    private DateTime? deliveryDate;

    /// <summary>Whole seconds until the car arrives, by the clock that the player sees.</summary>
    public int DeliverySeconds => deliveryDate is { } date ? CarUpgradeStatus.GetSecondsUntil(date) : 0;

    public bool WasDeliveryStarted => deliveryDate != null;

    public bool IsBeingDelivered => DeliverySeconds > 0;

    /// <summary>The car arrived by itself since the game started.</summary>
    public bool isNew { get; private set; }

    public string GetNotifId() => "carnotif" + carId;

    /// <summary>Sends the car on its way; the car manager saves it.</summary>
    public void StartDelivery()
    {
        deliveryDate = Data.deliveryTime > 0 ? DateTimeStore.Now.AddSeconds(Data.deliveryTime) : null;
        hasChanges = true;
    }

    /// <summary>Brings the end of a running delivery nearer, at most to now.</summary>
    public void SubstractCarDeliveryTime(int seconds)
    {
        Log.Info($"{GetTag()}Seconds to subtract: {seconds}");
        deliveryDate = DeliverySeconds > seconds ? deliveryDate!.Value.AddSeconds(-seconds) : null;
        Log.Info($"{GetTag()}Seconds left: {DeliverySeconds}");
        SaveChange();
    }

    public void MarkDelivered(bool skipUsed)
    {
        deliveryDate = null;
        isNew |= !skipUsed;
        SaveChange();
    }
}
