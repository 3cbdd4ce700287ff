using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>The gold that the player earns with surveys and with the offers of other companies.</summary>
public static class PartnerGold
{
    private const string ProfileKey = "tap_research_profile_completed";
    private const string BalanceKey = "TapjoyBalance";

    /// <summary>How much of the balance at the offerwall the game has paid out on this device.</summary>
    private static int PaidBalance
    {
        get => GameEngine.Preferences.GetInt(BalanceKey);
        set => GameEngine.Preferences.SetInt(BalanceKey, value);
    }

    /// <summary>Pays for a survey; false for a second profile, which is worth nothing.</summary>
    public static bool TryPaySurvey(SurveyReward reward)
    {
        if (reward.Payout == SurveyPayout.ProfileComplete)
        {
            if (GameEngine.Preferences.GetInt(ProfileKey) == 1)
            {
                return false;
            }
            GameEngine.Preferences.SetInt(ProfileKey, 1);
        }
        Log.Info($"Received {reward.Amount} for a survey: {reward.Payout}");
        MoneyPrize.Bought(Reward.WithPremium(reward.Amount)).Give();
        return true;
    }

    /// <summary>Pays for an offer that was just done; the next balance contains it.</summary>
    public static void PayOffer(OfferwallBalance earned)
    {
        PaidBalance += earned.Amount;
        new MoneyPrize(CurrencyType.Premium, earned.Amount).Give();
    }

    /// <summary>Pays what the balance has grown by since the last time.</summary>
    public static void PayBalance(OfferwallBalance balance)
    {
        var earned = balance.Amount - PaidBalance;
        // A balance that has shrunk was spent there; what is earned from then on counts again.
        PaidBalance = balance.Amount;
        if (earned > 0)
        {
            Log.Info($"Currency earned: {earned}");
            new MoneyPrize(CurrencyType.Premium, earned).Give();
        }
    }
}
