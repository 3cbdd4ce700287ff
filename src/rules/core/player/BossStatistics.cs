using VortaRun.Game.Store;

namespace VortaRun.Game.Core;

/// <summary>How much the player has earned and spent and how often raced, as reported after each beaten boss.</summary>
public sealed class BossStatistics
{
    private const int FieldCount = 8;

    /// <summary>Whether the next beaten boss is reported.</summary>
    public bool CAN_SEND_BOSS_DEFFERENCES;

    public Reward Earned;
    public Reward Spent;
    public int GAMEPLAYS_BOSS_DIFFERENCE;

    /// <summary>Reads the saved text; nothing when it is too short.</summary>
    public static BossStatistics? Parse(string text)
    {
        var fields = Helper.ParseStringToIntArray(text, '.');
        return fields.Length < FieldCount ? null : new BossStatistics
        {
            CAN_SEND_BOSS_DEFFERENCES = fields[0] == 1,
            Earned = new Reward(fields[1], fields[3], fields[5], 0),
            Spent = new Reward(fields[2], fields[4], fields[6], 0),
            GAMEPLAYS_BOSS_DIFFERENCE = fields[7],
        };
    }

    public void AddBossDiff(Reward reward) => Earned += reward;

    public void SubBossDif(CurrencyType type, int amount) => Spent += Reward.WithCurrency(type, amount);

    public void SubBossDif(Price price) => Spent += new Reward(price.Cash, price.PremiumCurrency, price.VersusCurrency, 0);

    public void AddBossDifGameplay() => GAMEPLAYS_BOSS_DIFFERENCE = Saturating.Add(GAMEPLAYS_BOSS_DIFFERENCE, 1);

    /// <summary>Reports the statistics after a beaten boss; the first time only prepares for the next one.</summary>
    public void SendBossDifferenceStats(string? bossAnalyticsId)
    {
        if (!CAN_SEND_BOSS_DEFFERENCES)
        {
            CAN_SEND_BOSS_DEFFERENCES = true;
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
            GAMEPLAYS_BOSS_DIFFERENCE);
    }

    public override string ToString()
    {
        int[] fields =
        [
            CAN_SEND_BOSS_DEFFERENCES.ToBit(),
            Earned.Cash, Spent.Cash,
            Earned.PremiumCurrency, Spent.PremiumCurrency,
            Earned.VersusCurrency, Spent.VersusCurrency,
            GAMEPLAYS_BOSS_DIFFERENCE,
        ];
        return Helper.IntArrayToString(fields, '.');
    }
}
