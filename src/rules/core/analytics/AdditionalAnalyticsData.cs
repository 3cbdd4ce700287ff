/*
 * Keeps purchase and shop-visit totals in the engine's preferences, one integer for each property.
 * Nothing is cached: a getter reads the stored value through Read and a setter writes it through
 * Store. Adding one to a total is therefore a read followed by a write.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Lifetime counters that only analytics read; they stay on the device.</summary>
public static class AdditionalAnalyticsData
{
    /// <summary>
    /// Both accessors must name the same key; under a changed key the count starts afresh and the
    /// old total is left behind.
    /// </summary>
    public static int TotalRefillsBought
    {
        get => Read("AADRefills");
        set => Store("AADRefills", value);
    }

    public static int TotalMechanicBoosts1Bought
    {
        get => Read("AADMech1");
        set => Store("AADMech1", value);
    }

    public static int TotalMechanicBoosts2Bought
    {
        get => Read("AADMech2");
        set => Store("AADMech2", value);
    }

    public static int TotalMechanicBoosts3Bought
    {
        get => Read("AADMech3");
        set => Store("AADMech3", value);
    }

    public static int TotalStarterPacksPurchases
    {
        get => Read("AADStarterPacks");
        set => Store("AADStarterPacks", value);
    }

    public static int TotalShopVisits
    {
        get => Read("AADShopVisits");
        set => Store("AADShopVisits", value);
    }

    private static int Read(string key) => GameEngine.Preferences.GetInt(key);

    private static void Store(string key, int value) => GameEngine.Preferences.SetInt(key, value);
}
