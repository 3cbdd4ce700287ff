/*
 * Checks, by the premium currency the player holds, that PartnerGold pays a running balance only
 * by what it has grown, and the reward for a survey profile a single time.
 */
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>Gold for surveys and for the offers of other companies.</summary>
public sealed class PartnerGoldTests : CareerFixture
{
    [Fact]
    public void What_was_earned_is_paid_once_however_often_the_balance_is_read()
    {
        var gold = PlayerData.PremiumCurrency;
        PartnerGold.PayOffer(new("Gold", 5));
        PartnerGold.PayBalance(new("Gold", 5));
        Assert.Equal(gold + 5, PlayerData.PremiumCurrency);
        foreach (var balance in new[] { 12, 12 })
        {
            // The offer has already paid 5, so the first 12 adds 7 and the second adds nothing,
            // which leaves 12 above the start.
            PartnerGold.PayBalance(new("Gold", balance));
        }
        Assert.Equal(gold + 12, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void A_second_profile_pays_nothing()
    {
        var gold = PlayerData.PremiumCurrency;
        SurveyReward profile = new() { Payout = SurveyPayout.ProfileComplete, Amount = 4 };
        Assert.Equal((true, false), (PartnerGold.TryPaySurvey(profile), PartnerGold.TryPaySurvey(profile)));
        Assert.Equal(gold + 4, PlayerData.PremiumCurrency);
    }
}
