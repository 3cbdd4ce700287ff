using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>How far one kind of upgrade of an owned car has come, and the sub parts in its sockets.</summary>
public sealed class CarUpgradeStatus
{
    public const int MaxLevel = 5;

    /// <summary>Stays after the delivery until the level is fitted.</summary>
    private DateTime? deliveryDate;

    private SubPartRarity[] subParts = [];
    private int usedLevel;

    /// <summary>The highest level bought, delivered or not.</summary>
    public int UnlockedLevel { get; set; }

    /// <summary>The level that the car races with.</summary>
    public int UsedLevel
    {
        get => usedLevel;
        set
        {
            usedLevel = value;
            if (usedLevel == UnlockedLevel && !IsBeingDelivered)
            {
                deliveryDate = null;
            }
        }
    }

    /// <summary>A bought level has arrived and waits to be fitted.</summary>
    public bool IsNew => deliveryDate != null && !IsBeingDelivered;

    /// <summary>The rarity in each socket, up to the last one that was ever filled.</summary>
    public IReadOnlyList<SubPartRarity> SubParts => subParts;

    public int DeliverySeconds => deliveryDate is { } date ? GetSecondsUntil(date) : 0;

    public bool IsBeingDelivered => DeliverySeconds > 0;

    /// <summary>Starts a delivery; what an earlier one had left is added.</summary>
    public void SetDelivery(int seconds) => deliveryDate = DateTimeStore.Now.AddSeconds(seconds + DeliverySeconds);

    /// <summary>Brings the end of a running delivery nearer, at most to now.</summary>
    public void ShortenDelivery(int seconds)
    {
        if (IsBeingDelivered)
        {
            deliveryDate = DeliverySeconds > seconds ? deliveryDate!.Value.AddSeconds(-seconds) : GameEngine.Clock.LocalNow;
        }
    }

    /// <summary>Begins a delivery anew that can't take so long; its end was set by a wrong clock or in another time zone.</summary>
    public void LimitDelivery(int longestSeconds) => deliveryDate = LimitDelivery(deliveryDate, longestSeconds);

    internal static DateTime? LimitDelivery(DateTime? end, int longestSeconds)
    {
        var latest = DateTimeStore.Now.AddSeconds(longestSeconds);
        return end > latest ? latest : end;
    }

    public SubPartRarity GetSubPartRarity(int slot) =>
        slot >= 0 && slot < subParts.Length ? subParts[slot] : SubPartRarity.None;

    public void SetSubPartRarity(int slot, SubPartRarity rarity)
    {
        if (slot is < 0 or > SubPart.MaxSlot)
        {
            Log.Error($"Invalid slot: {slot}");
            return;
        }

        if (slot >= subParts.Length)
        {
            Array.Resize(ref subParts, slot + 1);
        }

        subParts[slot] = rarity;
    }

    public void RemoveSubPartRarity(int slot) => SetSubPartRarity(slot, SubPartRarity.None);

    public CarSave.Upgrade GetSave() => new()
    {
        unlockedLevel = UnlockedLevel,
        usedLevel = UsedLevel,
        deliveryTicks = deliveryDate?.Ticks ?? 0,
        subPartRarities = subParts,
    };

    public void Load(CarSave.Upgrade saved)
    {
        UnlockedLevel = Math.Clamp(saved.unlockedLevel, 0, MaxLevel);
        UsedLevel = Math.Clamp(saved.usedLevel, 0, MaxLevel);
        deliveryDate = saved.deliveryTicks > 0 ? new DateTime(saved.deliveryTicks) : null;
        subParts = [.. saved.subPartRarities.Take(SubPart.MaxSlot + 1)];
    }

    /// <summary>Whole seconds until a date by the clock that the player sees.</summary>
    internal static int GetSecondsUntil(DateTime date) =>
        DateTimeUtils.GetSecondsBetweenDates(GameEngine.Clock.LocalNow, date, 0);
}
