namespace VortaRun.Rules;

/// <summary>The cash of a race a second time, for a video.</summary>
public sealed class RaceDoubling(Race race)
{
    private bool isPaid;

    /// <summary>What the race has paid, and would pay again.</summary>
    public int Cash { get; } = race.GetTotalReward().Cash;

    public bool IsOffered =>
        Cash > 0
        && RemoteConfig.Instance.DoubleRewardsAllowedInPeriod > 0
        && race.RaceVariant is not (RaceVariant.Boss or RaceVariant.Daily or RaceVariant.Brand or RaceVariant.Limited);

    /// <summary>Whether a video would pay now: once for each race, and for a few races in a period.</summary>
    public bool IsPossible => !isPaid && AdRewards.AdDoubleRaceCount < RemoteConfig.Instance.DoubleRewardsAllowedInPeriod;

    public void Pay()
    {
        isPaid = true;
        AdRewards.AdDoubleRaceCount++;
        new MoneyPrize(CurrencyType.Cash, Cash).Give();
    }
}
