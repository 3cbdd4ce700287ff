/*
 * Mirrors a group of device preferences in fields: Load fills them, other code changes them in
 * memory, and Save writes them back. Until Save runs, a changed field is lost when the game ends.
 * Fuel is the exception, since GetFuel and SetFuel go straight to the preferences and need neither
 * Load nor Save. Dates are kept as text holding the binary form of a DateTime, and 0 stands for
 * none.
 */
using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The player's values that stay on the device and are no part of the saved game.</summary>
internal sealed class DevicePlayer
{
    private const int DefaultMaxFuel = 10;
    private const string FuelKey = "NEW_LOCAL_FUEL_VAL";

    public int MaxFuel = DefaultMaxFuel;
    public int SubscriptionSetVariant;

    public int StarterIapPoints;
    public int VipPoints;
    public int VipPointStage;
    public bool InitialVipOffered;

    public long LastAdWatchedSerialized;
    public long LastFreeHardAdWatchedSerialized;
    public bool AdMechanicRaceActive;
    public int AdMechanicRacesUsed;
    public long AdMechanicRacesResetSerialized;
    public long AdDoubleRaceResetSerialized;
    public int AdDoubleRaceCount;

    private static Preferences Prefs => GameEngine.Preferences;

    /// <summary>
    /// The caller supplies the value for a device without a stored amount; FuelTank passes its full
    /// capacity, so such a tank starts full.
    /// </summary>
    public static int GetFuel(int missing) => Prefs.GetInt(FuelKey, missing);

    public static void SetFuel(int amount) => Prefs.SetInt(FuelKey, amount);

    /// <summary>Reads the device's values; a player who has never played has no set of subscriptions yet.</summary>
    public void Load(bool isNewPlayer)
    {
        StarterIapPoints = Prefs.GetInt("starter_iap_points");
        VipPoints = Prefs.GetInt("vip_points");
        VipPointStage = Prefs.GetInt("vip_point_stage");
        InitialVipOffered = Prefs.GetInt("vip_start_offer") == 1;
        // The default counts only while nothing is stored: 0 for a new player, 1 for one who has
        // played before. Save then stores the variant, and from there on isNewPlayer no longer
        // matters.
        SubscriptionSetVariant = Prefs.GetInt("subscription_set_variant", isNewPlayer ? 0 : 1);
        LastAdWatchedSerialized = GetDate("last_ad_watched");
        LastFreeHardAdWatchedSerialized = GetDate("free_hard_ad");
        AdMechanicRaceActive = Prefs.GetInt("ad_mechanic_active") == 1;
        AdMechanicRacesUsed = Prefs.GetInt("ad_mechanic_used");
        AdMechanicRacesResetSerialized = GetDate("ad_mechanic_date");
        AdDoubleRaceResetSerialized = GetDate("ad_double_reset");
        AdDoubleRaceCount = Prefs.GetInt("ad_double_count");
        MaxFuel = Prefs.GetInt("max_fuel", DefaultMaxFuel);
    }

    public void Save()
    {
        Prefs.SetInt("starter_iap_points", StarterIapPoints);
        Prefs.SetInt("vip_points", VipPoints);
        Prefs.SetInt("vip_point_stage", VipPointStage);
        Prefs.SetInt("vip_start_offer", InitialVipOffered.ToBit());
        Prefs.SetInt("subscription_set_variant", SubscriptionSetVariant);
        SetDate("last_ad_watched", LastAdWatchedSerialized);
        SetDate("free_hard_ad", LastFreeHardAdWatchedSerialized);
        Prefs.SetInt("ad_mechanic_active", AdMechanicRaceActive.ToBit());
        Prefs.SetInt("ad_mechanic_used", AdMechanicRacesUsed);
        SetDate("ad_mechanic_date", AdMechanicRacesResetSerialized);
        SetDate("ad_double_reset", AdDoubleRaceResetSerialized);
        Prefs.SetInt("ad_double_count", AdDoubleRaceCount);
        Prefs.SetInt("max_fuel", MaxFuel);
    }

    /// <summary>Forgets what a new game starts without; the tank and the watched videos stay.</summary>
    public void ResetOffers()
    {
        StarterIapPoints = 0;
        VipPoints = 0;
        VipPointStage = 0;
        InitialVipOffered = false;
    }

    private static long GetDate(string key)
    {
        // Missing or unreadable text gives 0 here, so a damaged entry can't stop Load.
        if (!long.TryParse(Prefs.GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var date))
        {
            return 0;
        }

        // A number can parse and still be no date. FromBinary is called only for the exception it
        // throws then; its result is dropped, and the number itself is returned, as the fields
        // hold the serialized form.
        try
        {
            DateTime.FromBinary(date);
            return date;
        }
        catch (ArgumentException)
        {
            return 0;
        }
    }

    private static void SetDate(string key, long date) => Prefs.SetText(key, date.ToString(CultureInfo.InvariantCulture));
}
