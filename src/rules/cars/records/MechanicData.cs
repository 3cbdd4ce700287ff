namespace VortaRun.Rules;

/// <summary>What the mechanic sells: power boosts and fuel.</summary>
public sealed class MechanicData
{
    public MechanicHelpData[] boosts = [];
    public int fullRefillCost = 6;
    public int helpPowerMultiplierPercent = 105;
    public int fuelPerVidAd = 1;
}

/// <summary>One boost offer: how many races it lasts and what it costs in premium currency.</summary>
public sealed class MechanicHelpData
{
    public int premiumCost;
    public int raceCount;

    public MechanicHelpData()
    {
    }

    public MechanicHelpData(int premiumCost, int raceCount)
    {
        this.premiumCost = premiumCost;
        this.raceCount = raceCount;
    }
}
