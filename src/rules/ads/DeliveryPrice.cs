namespace VortaRun.Rules;

/// <summary>What it costs not to wait: a fixed price, or one that falls with the time left.</summary>
public static class DeliveryPrice
{
    private const double SecondsPerMinute = 60;

    /// <summary>The rates are fractions that come out a trace too high.</summary>
    private const double Trace = 1e-4;

    private static RemoteConfig Config => RemoteConfig.Instance;

    /// <summary>The price of a running delivery; the last seconds cost as much as a whole unit.</summary>
    public static int OfTime(int secondsLeft, bool isCar) => Math.Max(1, RoundUp(secondsLeft, isCar));

    public static int OfRunning(PlayerCar car) =>
        Config.IsCarWaitAdSkip ? OfTime(car.DeliverySeconds, isCar: true) : car.Data.deliverySkipCost;

    private static int RoundUp(int seconds, bool isCar) => (int)Math.Ceiling(
        (seconds / SecondsPerMinute * (isCar ? Config.CarsHardConversionDivider : Config.PartsHardConversionDivider)) - Trace);
}
