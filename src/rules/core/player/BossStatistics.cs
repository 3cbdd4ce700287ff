/*
 * Keeps running totals of three currencies earned and spent, plus a count of races, and hands them
 * to RaceAnalytics when a boss is beaten. The add and sub methods raise the totals, which the
 * properties expose by currency. ToString writes the whole state as numbers joined by dots and
 * Parse reads it back, so the two must agree on the order of the fields.
 */
namespace VortaRun.Rules;

/// <summary>How much the player has earned and spent and how often raced, as reported after each beaten boss.</summary>
public sealed class BossStatistics
{
    private const int FieldCount = 8;

    private Reward earned;
    private Reward spent;

    /// <summary>Whether the next beaten boss is reported.</summary>
    public bool CAN_SEND_BOSS_DEFFERENCES;

    public int GAMEPLAYS_BOSS_DIFFERENCE;

    public int CASH_BOSS_ADD_DIFFERENCE => earned.Cash;

    public int CASH_BOSS_SPENT_DIFFERENCE => spent.Cash;

    public int PREMIUM_BOSS_ADD_DIFFERENCE => earned.PremiumCurrency;

    public int PREMIUM_BOSS_SPENT_DIFFERENCE => spent.PremiumCurrency;

    public int VERSUS_BOSS_ADD_DIFFERENCE => earned.VersusCurrency;

    public int VERSUS_BOSS_SPENT_DIFFERENCE => spent.VersusCurrency;

    /// <summary>Reads the saved text; nothing when it is too short.</summary>
    public static BossStatistics? Parse(string text)
    {
        var fields = Helper.ParseStringToIntArray(text, '.');
        // Earned and spent alternate in the text: "1.50.20.3.1.0.0.4" sets the flag and gives cash
        // 50 earned and 20 spent, premium 3 earned and 1 spent, no versus currency and 4 races.
        // Fields past the eighth are ignored.
        return fields.Length < FieldCount ? null : new BossStatistics
        {
            CAN_SEND_BOSS_DEFFERENCES = fields[0] == 1,
            earned = new Reward(fields[1], fields[3], fields[5], 0),
            spent = new Reward(fields[2], fields[4], fields[6], 0),
            GAMEPLAYS_BOSS_DIFFERENCE = fields[7],
        };
    }

    public void AddBossDiff(Reward reward) => earned += reward;

    public void SubBossDif(CurrencyType type, int amount) => spent += Reward.WithCurrency(type, amount);

    /// <summary>
    /// A price can hold several currencies, so all three are added at once; the fourth part of the
    /// reward stays 0 and has no place in the saved text.
    /// </summary>
    public void SubBossDif(Price price) => spent += new Reward(price.Cash, price.PremiumCurrency, price.VersusCurrency, 0);

    public void AddBossDifGameplay() => GAMEPLAYS_BOSS_DIFFERENCE = Saturating.Add(GAMEPLAYS_BOSS_DIFFERENCE, 1);

    /// <summary>Reports the statistics after a beaten boss; the first time only prepares for the next one.</summary>
    public void SendBossDifferenceStats(string? bossAnalyticsId)
    {
        // The flag is part of the saved text, so loading a state that has passed this point
        // doesn't repeat the silent call.
        if (!CAN_SEND_BOSS_DEFFERENCES)
        {
            CAN_SEND_BOSS_DEFFERENCES = true;
            return;
        }

        RaceAnalytics.ReportBossDiffStatsEvent(
            bossAnalyticsId,
            CASH_BOSS_ADD_DIFFERENCE,
            CASH_BOSS_SPENT_DIFFERENCE,
            PREMIUM_BOSS_ADD_DIFFERENCE,
            PREMIUM_BOSS_SPENT_DIFFERENCE,
            VERSUS_BOSS_ADD_DIFFERENCE,
            VERSUS_BOSS_SPENT_DIFFERENCE,
            GAMEPLAYS_BOSS_DIFFERENCE);
    }

    public override string ToString()
    {
        int[] fields =
        [
            CAN_SEND_BOSS_DEFFERENCES.ToBit(),
            CASH_BOSS_ADD_DIFFERENCE, CASH_BOSS_SPENT_DIFFERENCE,
            PREMIUM_BOSS_ADD_DIFFERENCE, PREMIUM_BOSS_SPENT_DIFFERENCE,
            VERSUS_BOSS_ADD_DIFFERENCE, VERSUS_BOSS_SPENT_DIFFERENCE,
            GAMEPLAYS_BOSS_DIFFERENCE,
        ];
        return Helper.IntArrayToString(fields, '.');
    }
}
