using VortaRun.Engine;

namespace VortaRun.Game.Content;

// What it costs to skip the wait for a delivery, and what a video takes off it.
public sealed partial class RemoteConfig
{
    /// <summary>Whether videos shorten the delivery of parts.</summary>
    public bool IsAdSkipAvailable { get; private set; }

    public float PartsTimeToHardCoef { get; private set; }

    /// <summary>Minutes of a part's delivery that cost <see cref="HardConversionUnit"/>.</summary>
    public int MinutesPerHardCount { get; private set; }

    public int HardConversionUnit { get; private set; }

    /// <summary>Premium currency for one minute of a part's delivery.</summary>
    public float PartsHardConversionDivider { get; private set; }

    /// <summary>Seconds that one video takes off a part's delivery.</summary>
    public int AdSecondsSkipPart { get; private set; }

    /// <summary>Whether videos shorten the delivery of cars.</summary>
    public bool IsCarWaitAdSkip { get; private set; }

    public float CarsTimeToHardCoef { get; private set; }

    public int TimeToHardConversionInCarWaitSkip { get; private set; }

    /// <summary>Premium currency for one minute of a car's delivery.</summary>
    public float CarsHardConversionDivider { get; private set; }

    /// <summary>Seconds that one video takes off a car's delivery.</summary>
    public int AdSecondsSkipCar { get; private set; }

    private static AdSkip ReadAdSkip(string key) =>
        AdSkip.Read(Service.GetText(key)) ?? AdSkip.Read((string)BuiltInValues[key])!;

    private void ParseAdSkipParts()
    {
        AdSkip skip = ReadAdSkip("ad_skip_parts");
        IsAdSkipAvailable = skip.IsOn;
        PartsTimeToHardCoef = skip.Price;
        MinutesPerHardCount = skip.Minutes;
        AdSecondsSkipPart = skip.VideoSeconds;
        HardConversionUnit = skip.GetWholePrice();
        PartsHardConversionDivider = (float)HardConversionUnit / MinutesPerHardCount;
    }

    private void ParseAdSkipCars()
    {
        AdSkip skip = ReadAdSkip("ad_skip_cars");
        IsCarWaitAdSkip = skip.IsOn;
        TimeToHardConversionInCarWaitSkip = skip.Minutes;
        AdSecondsSkipCar = skip.VideoSeconds;
        CarsTimeToHardCoef = skip.GetWholePrice();
        CarsHardConversionDivider = CarsTimeToHardCoef / TimeToHardConversionInCarWaitSkip;
    }

    /// <summary>Some premium currency for some minutes, and the seconds of one video.</summary>
    private sealed record AdSkip(bool IsOn, float Price, int Minutes, int VideoSeconds)
    {
        public static AdSkip? Read(string text) =>
            CompositeValue.ReadFractions(text, 4) is [var isOn, var price, var minutes, var seconds, ..]
            && int.CreateSaturating(minutes) is not 0 and var wholeMinutes
                ? new AdSkip(isOn == 1, price, wholeMinutes, int.CreateSaturating(seconds))
                : null;

        /// <summary>The price if it is a whole number; at least 1.</summary>
        public int GetWholePrice()
        {
            var isWhole = float.IsInteger(Price);
            if (!isWhole)
            {
                Log.Error(
                    "[RemoteConfig/HardTimeConversionController] received malformed value for"
                    + $" MinutesHardConversionUnitPerHardCount: {Price}");
            }

            var unit = isWhole ? Math.Max(1, int.CreateSaturating(Price)) : 1;
            Log.Info($"###### [RemoteConfig] HardConversionUnit = {unit}");
            return unit;
        }
    }
}
