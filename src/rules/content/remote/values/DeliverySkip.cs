using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What it costs to skip some minutes of a delivery, and the seconds that one video takes off it.</summary>
/// <param name="IsOn">Whether videos shorten such deliveries.</param>
/// <param name="Price">Premium currency for the minutes.</param>
/// <param name="Minutes">The minutes that the price takes off.</param>
/// <param name="VideoSeconds">The seconds that one video takes off.</param>
public sealed record DeliverySkip(bool IsOn, float Price, int Minutes, int VideoSeconds)
{
    /// <summary>The price that counts: a whole number, at least 1.</summary>
    public int WholePrice { get; } = GetWholePrice(Price);

    /// <summary>Premium currency for one minute.</summary>
    public float PricePerMinute => (float)WholePrice / Minutes;

    /// <summary>Reads a remote value; nothing when it is damaged.</summary>
    public static DeliverySkip? Read(string text) =>
        CompositeValue.ReadFractions(text, 4) is [var isOn, var price, var minutes, var seconds, ..]
        && int.CreateSaturating(minutes) is not 0 and var wholeMinutes
            ? new DeliverySkip(isOn == 1, price, wholeMinutes, int.CreateSaturating(seconds))
            : null;

    private static int GetWholePrice(float price)
    {
        var isWhole = float.IsInteger(price);
        if (!isWhole)
        {
            Log.Error(
                "[RemoteConfig/HardTimeConversionController] received malformed value for"
                + $" MinutesHardConversionUnitPerHardCount: {price}");
        }

        var unit = isWhole ? Math.Max(1, int.CreateSaturating(price)) : 1;
        Log.Info($"###### [RemoteConfig] HardConversionUnit = {unit}");
        return unit;
    }
}
