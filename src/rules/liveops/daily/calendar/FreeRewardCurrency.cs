/*
 * Pays an amount of the currency that the reward id numbers, and is also what an
 * AlternativeFreeReward turns into.
 */
namespace VortaRun.Rules;

/// <summary>An amount of one currency.</summary>
public sealed class FreeRewardCurrency : FreeReward
{
    public CurrencyType currency;

    public FreeRewardCurrency()
    {
    }

    public FreeRewardCurrency(int amount, int rewardId)
    {
        this.amount = amount;
        this.rewardId = rewardId;
        // The cast checks nothing, so the id has to be a number that CurrencyType defines.
        currency = (CurrencyType)rewardId;
        rewardType = FreeRewardType.CURRENCY;
    }

    public override MoneyPrize ToPrize() => new MoneyPrize(currency, amount);

    public override string GetValueRewardText() => FormatHelper.FormatAmount(amount);

    /// <summary>
    /// Other currencies are reported under an empty name.
    /// </summary>
    public override string GetAnalyticsEventParameterString() => ToPrize().Currency switch
    {
        CurrencyType.Cash => "soft",
        CurrencyType.Premium => "hard",
        CurrencyType.Versus => "versus",
        _ => "",
    };
}
