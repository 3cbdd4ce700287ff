using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The player's fuel: how much there is, what fills it and what a race takes.</summary>
public static class FuelTank
{
    /// <summary>Fuel was asked for a race, whether or not the tank lost any.</summary>
    public static readonly GameEvent<int> FuelUsedEvent = new();

    public static readonly GameEvent FuelTankExtendedEvent = new();
    public static readonly GameEvent UnlimitedFuelBoughtEvent = new();

    private const int TankExtension = 10;

    /// <summary>The device's own tank, without what was bought for the saved game.</summary>
    public static ref int maxFuel => ref PlayerData.Device.MaxFuel;

    public static ref bool FuelTankExtension => ref PlayerData.Saved.FuelTankExtension;

    public static ref bool UnlimitedFuel => ref PlayerData.Saved.UnlimitedFuel;

    public static int MaxFuel => Saturating.Add(Saturating.Add(maxFuel, FromPacks), FuelTankExtension ? TankExtension : 0);

    private static ref int FromPacks => ref PlayerData.Saved.TankFromPacks;

    /// <summary>What is in the tank. It belongs to the device: another saved game doesn't change it.</summary>
    public static int Fuel
    {
        get => UnlimitedFuel ? MaxFuel : DevicePlayer.GetFuel(missing: MaxFuel);
        set => DevicePlayer.SetFuel(value);
    }

    /// <summary>What a race takes out of the tank; nothing where fuel never ends.</summary>
    public static int GetCost(RaceData raceData) => UnlimitedFuel || Subscription.isSubscriptionActive ? 0 : raceData.fuelCost;

    public static bool CanSpendFuel(int amount) => Fuel >= amount;

    public static bool IsFuelFull() => Fuel >= MaxFuel;

    public static bool TrySpendingFuel(int amount, bool refresh)
    {
        if (!CanSpendFuel(amount))
        {
            return false;
        }

        if (!UnlimitedFuel && !Subscription.isSubscriptionActive)
        {
            Fuel -= amount;
        }

        FuelUsedEvent.Fire(amount);
        PlayerData.Save();
        if (refresh)
        {
            PlayerData.ChangedEvent.Fire();
        }

        return true;
    }

    /// <summary>Pays for a race; a free one always goes ahead and tells nobody.</summary>
    public static bool TrySpendingFuel(RaceData raceData, bool refresh)
    {
        if (raceData.fuelCost == 0)
        {
            return true;
        }

        if (!CanSpendFuel(raceData.fuelCost))
        {
            return false;
        }

        RaceAnalytics.ReportFirstFuelUsage(raceData);
        return TrySpendingFuel(raceData.fuelCost, refresh);
    }

    public static void AddFuel(int amount, bool allowOverflow)
    {
        var added = allowOverflow ? amount : Math.Min(amount, MaxFuel - Fuel);
        if (added <= 0)
        {
            return;
        }

        Fuel = Saturating.Add(Fuel, added);
        PlayerData.Save();
        PlayerData.ChangedEvent.Fire();
    }

    /// <summary>Fills the tank; one that holds more already keeps it.</summary>
    public static void RefillFuel()
    {
        Log.Info("Refilling fuel");
        Fuel = Math.Max(Fuel, MaxFuel);
        PlayerData.Save();
        PlayerData.ChangedEvent.Fire();
    }

    /// <summary>Fills the tank for gold; false when the player has too little. One that has filled by itself costs nothing.</summary>
    public static bool TryBuyRefill()
    {
        FreeFuelTimer.Instance.Refresh();
        if (IsFuelFull())
        {
            return true;
        }
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, GameData.instance.mechanic.fullRefillCost))
        {
            return false;
        }
        RefillFuel();
        return true;
    }

    public static void SetTankExtended()
    {
        FuelTankExtension = true;
        FuelTankExtendedEvent.Fire();
        RefillFuel();
    }

    public static void SetUnlimitedFuel()
    {
        UnlimitedFuel = true;
        UnlimitedFuelBoughtEvent.Fire();
        RefillFuel();
    }

    /// <summary>Enlarges the tank by a pack's share, and fills it.</summary>
    public static void ExtendByPack(int amount)
    {
        FromPacks = Saturating.Add(FromPacks, amount);
        RefillFuel();
    }

    public static void ExtendMaxFuel(int amount)
    {
        maxFuel = Saturating.Add(maxFuel, amount);
        PlayerData.Save();
        PlayerData.ChangedEvent.Fire();
    }
}
