namespace VortaRun.Rules;

/// <summary>Sums of one or more currencies.</summary>
public sealed record MoneyPrize(Reward Money) : Prize
{
    public MoneyPrize(CurrencyType currency, int amount)
        : this(Reward.WithCurrency(currency, amount))
    {
    }

    public Reward Money { get; } = Money.AsPaid();

    /// <summary>The first currency in it.</summary>
    public CurrencyType Currency => Money.GetDistinctCurrencyType();

    /// <summary>How much there is of that currency.</summary>
    public int Amount => Money.GetCurrency(Currency);

    /// <summary>What was bought doesn't count as earned.</summary>
    public bool IsBought { get; private init; }

    /// <summary>Money out of a box appears in the purse only when its card has been turned up.</summary>
    public bool IsToldLater { get; init; }

    public static MoneyPrize Bought(Reward money) => new(money) { IsBought = true };

    public override void Give() => PlayerData.AddReward(Money, IsBought, refresh: !IsToldLater);
}
