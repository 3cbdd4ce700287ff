using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What the player may still earn by watching videos, and the boosted races in stock.</summary>
public static class AdRewards
{
    private static readonly PerRun<bool> ImprovedFreeFuel = new(() => false);

    /// <summary>Races that still run with the mechanic's boost.</summary>
    public static ref int MechanicRaces => ref PlayerData.Saved.MechanicRaces;

    /// <summary>Whether a boosted race earned with a video waits to be driven.</summary>
    public static bool AdMechanicRaceActive
    {
        // The races themselves belong to the saved game, which may have been replaced.
        get => PlayerData.Device.AdMechanicRaceActive && MechanicRaces > 0;
        set => PlayerData.Device.AdMechanicRaceActive = value;
    }

    /// <summary>Boosted races earned with videos in the current period.</summary>
    public static ref int AdMechanicRacesUsed => ref PlayerData.Device.AdMechanicRacesUsed;

    /// <summary>Whether the larger free-fuel video was offered since the program started.</summary>
    public static ref bool ImprovedFreeFuelShowed => ref ImprovedFreeFuel.Value;

    /// <summary>When the player may earn boosted races with videos anew; first asked, a day from now.</summary>
    public static DateTime AdMechanicRacesReset
    {
        get => GetPeriodEnd(ref PlayerData.Device.AdMechanicRacesResetSerialized, TimeSpan.FromDays(1));
        set => PlayerData.Device.AdMechanicRacesResetSerialized = value.ToBinary();
    }

    /// <summary>When the player may double race rewards anew; first asked, a full period from now.</summary>
    public static DateTime AdDoubleRaceReset
    {
        get => GetPeriodEnd(ref PlayerData.Device.AdDoubleRaceResetSerialized, TimeSpan.FromHours(RemoteConfig.Instance.DoubleRewardsPeriodLength));
        set => PlayerData.Device.AdDoubleRaceResetSerialized = value.ToBinary();
    }

    /// <summary>Race rewards doubled in the current period.</summary>
    public static int AdDoubleRaceCount
    {
        get => PlayerData.Device.AdDoubleRaceCount;
        set
        {
            PlayerData.Device.AdDoubleRaceCount = value;
            PlayerData.Save();
        }
    }

    public static DateTime LastAdWatched
    {
        get => GetLast(ref PlayerData.Device.LastAdWatchedSerialized);
        set
        {
            PlayerData.Device.LastAdWatchedSerialized = value.ToBinary();
            PlayerData.Save();
        }
    }

    /// <summary>When the player last earned premium currency with a video.</summary>
    public static DateTime LastFreeHardAdWatched
    {
        get => GetLast(ref PlayerData.Device.LastFreeHardAdWatchedSerialized);
        set
        {
            if (value.ToBinary() != PlayerData.Device.LastFreeHardAdWatchedSerialized)
            {
                PlayerData.Device.LastFreeHardAdWatchedSerialized = value.ToBinary();
                PlayerData.Save();
            }
        }
    }

    public static void AddMechanicRaces(int races) => SetMechanicRaces(Saturating.Add(MechanicRaces, races));

    public static void SetMechanicRaces(int races)
    {
        MechanicRaces = races;
        PlayerData.Save();
    }

    /// <summary>Buys boosted races for gold; false when the player has too little.</summary>
    public static bool TryBuyMechanicRaces(int races, int price)
    {
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, price))
        {
            return false;
        }
        AddMechanicRaces(races);
        return true;
    }

    /// <summary>Gives fuel for a video that was watched for one more race.</summary>
    public static void GiveFuel() => new FuelPrize(1).Give();

    /// <summary>Gives fuel for a video that was watched after a race.</summary>
    public static void GiveFuelAfterRace() => new FuelPrize(ImprovedFreeFuelShowed ? 2 : 1).Give();

    /// <summary>Gives fuel for a video that was watched at the mechanic's.</summary>
    public static void GiveMechanicFuel() => new FuelPrize(GameData.instance.mechanic.fuelPerVidAd).Give();

    /// <summary>Gives a boosted race for a watched video.</summary>
    public static void SetAdMechanicRace()
    {
        AdMechanicRaceActive = true;
        AdMechanicRacesUsed++;
        AddMechanicRaces(1);
    }

    public static void SpendMechanicRace()
    {
        if (MechanicRaces > 0)
        {
            AdMechanicRaceActive = false;
            SetMechanicRaces(MechanicRaces - 1);
        }
    }

    /// <summary>Reads when something happened last; a moment that has not come yet, for which a wrong clock answers, becomes now.</summary>
    private static DateTime GetLast(ref long stored) => GetLimited(ref stored, GameEngine.Clock.LocalNow);

    private static DateTime GetPeriodEnd(ref long stored, TimeSpan period)
    {
        var latest = GameEngine.Clock.LocalNow + period;
        if (stored == 0)
        {
            stored = latest.ToBinary();
            PlayerData.Save();
        }

        return GetLimited(ref stored, latest);
    }

    private static DateTime GetLimited(ref long stored, DateTime latest)
    {
        if (DateTimeStore.IsTooFar(DateTime.FromBinary(stored), latest))
        {
            stored = latest.ToBinary();
            PlayerData.Save();
        }

        return DateTime.FromBinary(stored);
    }
}
