using VortaRun.Engine;

namespace VortaRun.Game.Core;

/// <summary>Lifetime counters that only analytics read; they stay on the device.</summary>
public static class AdditionalAnalyticsData
{
    public static int TotalStarterPacksPurchases
    {
        get => GameEngine.Preferences.GetInt("AADStarterPacks");
        set => Store("AADStarterPacks", value);
    }

    public static int TotalShopVisits
    {
        get => GameEngine.Preferences.GetInt("AADShopVisits");
        set => Store("AADShopVisits", value);
    }

    private static void Store(string key, int value) => GameEngine.Preferences.SetInt(key, value);
}
