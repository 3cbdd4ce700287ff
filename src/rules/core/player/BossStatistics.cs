using VortaRun.Game.Store;

namespace VortaRun.Game.Core;

/// <summary>How much the player has earned and spent and how often raced, as reported after each beaten boss.</summary>
public sealed class BossStatistics
{
    private const int FieldCount = 8;

    /// <summary>Whether the next beaten boss is reported.</summary>
    public bool CanSend;

    public Reward Earned;
    public Reward Spent;
    public int Races;

    /// <summary>Reads the saved text; nothing when it is too short.</summary>
    public static BossStatistics? Parse(string text)
    {
        var fields = Helper.ParseStringToIntArray(text, '.');
        return fields.Length < FieldCount ? null : new BossStatistics
        {
            CanSend = fields[0] == 1,
            Earned = new Reward(fields[1], fields[3], fields[5], 0),
            Spent = new Reward(fields[2], fields[4], fields[6], 0),
            Races = fields[7],
        };
    }

    public void AddEarned(Reward reward) => Earned += reward;

    public void AddSpent(CurrencyType type, int amount) => Spent += Reward.WithCurrency(type, amount);

    public void AddSpent(Price price) => Spent += new Reward(price.Cash, price.PremiumCurrency, price.VersusCurrency, 0);

    public void AddRace() => Races = Saturating.Add(Races, 1);

    /// <summary>Reports the statistics after a beaten boss; the first time only prepares for the next one.</summary>
    public void Report(string? bossAnalyticsId)
    {
        if (!CanSend)
        {
            CanSend = true;
            return;
        }

        RaceAnalytics.ReportBossDiffStatsEvent(
            bossAnalyticsId,
            Earned.Cash,
            Spent.Cash,
            Earned.PremiumCurrency,
            Spent.PremiumCurrency,
            Earned.VersusCurrency,
            Spent.VersusCurrency,
            Races);
    }

    public override string ToString()
    {
        int[] fields =
        [
            CanSend.ToBit(),
            Earned.Cash, Spent.Cash,
            Earned.PremiumCurrency, Spent.PremiumCurrency,
            Earned.VersusCurrency, Spent.VersusCurrency,
            Races,
        ];
        return Helper.IntArrayToString(fields, '.');
    }
}
