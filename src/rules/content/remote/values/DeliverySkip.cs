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
    public int WholePrice => float.IsInteger(Price) ? Math.Max(1, (int)Price) : 1;

    /// <summary>Premium currency for one minute.</summary>
    public float PricePerMinute => (float)WholePrice / Minutes;

    /// <summary>Tells the log which price counts, and why it may not be the operators'.</summary>
    public void Report()
    {
        if (!float.IsInteger(Price))
        {
            Log.Error(
                "[RemoteConfig/HardTimeConversionController] received malformed value for"
                + $" MinutesHardConversionUnitPerHardCount: {Price}");
        }

        Log.Info($"###### [RemoteConfig] HardConversionUnit = {WholePrice}");
    }
}
