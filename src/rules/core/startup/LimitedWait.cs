using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Waits for the world outside that always end, counted in real time: nobody's silence keeps the player out of the game.</summary>
public static class LimitedWait
{
    /// <summary>How long a service may take to answer.</summary>
    public const float ServiceSeconds = 15;

    private const float SilentSeconds = 5;

    /// <summary>How long all waits of one start may take together.</summary>
    private const float StartSeconds = 25;

    private static readonly PerRun<double> Latest = new(() => double.PositiveInfinity);

    /// <summary>From now on all waits share one limit, so that many slow answers don't add up, until <see cref="EndStart"/>.</summary>
    public static void BeginStart() => Latest.Value = GameEngine.Clock.RealTime + StartSeconds;

    public static void EndStart() => Latest.Value = double.PositiveInfinity;

    /// <summary>Waits until the condition holds or the time is up.</summary>
    public static Wait Until(Func<bool> condition, float seconds = ServiceSeconds)
    {
        var end = GameEngine.Clock.RealTime + seconds;
        return Wait.Until(() => condition() || HasCome(end));
    }

    /// <summary>Waits for a download for as long as some of it keeps arriving.</summary>
    public static Wait For(PackageRequest download) => For(download, () => download.BytesReceived);

    /// <inheritdoc cref="For(PackageRequest)"/>
    public static Wait For(WebRequest download) => For(download, () => download.BytesReceived);

    private static Wait For(IWaitable download, Func<long> countBytes)
    {
        long received = 0;
        var end = GameEngine.Clock.RealTime + SilentSeconds;
        return Wait.Until(() =>
        {
            if (countBytes() > received)
            {
                received = countBytes();
                end = GameEngine.Clock.RealTime + SilentSeconds;
            }

            return download.IsDone || HasCome(end);
        });
    }

    private static bool HasCome(double time) => GameEngine.Clock.RealTime + GameTime.Tolerance >= Math.Min(time, Latest.Value);
}
