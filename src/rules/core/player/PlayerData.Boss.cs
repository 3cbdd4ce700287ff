/*
 * Gives access to the boss statistics inside the saved game, so they change along with Saved and
 * this part keeps no state of its own. Currency gains and costs are summed in Earned and Spent,
 * and races are counted beside them. SendBossDifferenceStats passes the sums to GameAnalytics.
 * None of these methods saves the game itself.
 */
using VortaRun.Game.Store;

namespace VortaRun.Game.Core;

public static partial class PlayerData
{
    /// <summary>Whether the next beaten boss is reported.</summary>
    public static ref bool CAN_SEND_BOSS_DEFFERENCES => ref Saved.Boss.CanSend;

    public static int CASH_BOSS_ADD_DIFFERENCE => Saved.Boss.Earned.Cash;

    public static int CASH_BOSS_SPENT_DIFFERENCE => Saved.Boss.Spent.Cash;

    public static int PREMIUM_BOSS_ADD_DIFFERENCE => Saved.Boss.Earned.PremiumCurrency;

    public static int PREMIUM_BOSS_SPENT_DIFFERENCE => Saved.Boss.Spent.PremiumCurrency;

    public static int VERSUS_BOSS_ADD_DIFFERENCE => Saved.Boss.Earned.VersusCurrency;

    public static int VERSUS_BOSS_SPENT_DIFFERENCE => Saved.Boss.Spent.VersusCurrency;

    public static int GAMEPLAYS_BOSS_DIFFERENCE => Saved.Boss.Races;

    /// <summary>
    /// Wraps the amount in a reward of one currency, so both overloads add to Earned in the same
    /// way.
    /// </summary>
    public static void AddBossDiff(CurrencyType type, int amount) => AddBossDiff(Reward.WithCurrency(type, amount));

    public static void AddBossDiff(Reward reward) => Saved.Boss.Earned += reward;

    public static void SubBossDif(CurrencyType type, int amount) => Saved.Boss.Spent += Reward.WithCurrency(type, amount);

    public static void SubBossDif(Price price) =>
        Saved.Boss.Spent += new Reward(price.Cash, price.PremiumCurrency, price.VersusCurrency, 0);

    /// <summary>
    /// A plain + 1 could wrap to a negative count at the top of the int range.
    /// </summary>
    public static void AddBossDifGameplay() => Saved.Boss.Races = Saturating.Add(Saved.Boss.Races, 1);

    /// <summary>Reports the statistics after a beaten boss; the first time only prepares for the next one.</summary>
    public static void SendBossDifferenceStats(string? bossAnalyticsId)
    {
        // With the flag unset, the call sets it and reports nothing; the sums stay as they are and
        // go into the next report.
        if (!CAN_SEND_BOSS_DEFFERENCES)
        {
            CAN_SEND_BOSS_DEFFERENCES = true;
            return;
        }

        GameAnalytics.ReportBossDiffStatsEvent(
            bossAnalyticsId,
            CASH_BOSS_ADD_DIFFERENCE,
            CASH_BOSS_SPENT_DIFFERENCE,
            PREMIUM_BOSS_ADD_DIFFERENCE,
            PREMIUM_BOSS_SPENT_DIFFERENCE,
            VERSUS_BOSS_ADD_DIFFERENCE,
            VERSUS_BOSS_SPENT_DIFFERENCE,
            GAMEPLAYS_BOSS_DIFFERENCE);
    }
}
