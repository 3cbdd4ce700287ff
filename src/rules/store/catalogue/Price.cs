namespace VortaRun.Rules;

/// <summary>What something costs in the game's own currencies; an amount of zero or less asks nothing.</summary>
public record struct Price(int Cash, int PremiumCurrency, int VersusCurrency)
{
    public readonly int GetCurrency(CurrencyType currency) =>
        currency.Choose(Cash, PremiumCurrency, VersusCurrency, "[Price] Unsupported currency: ");

    public readonly bool HasCurrency(CurrencyType currency) => GetCurrency(currency) > 0;

    public readonly bool HasOnlyCurrency(CurrencyType currency) => GetCurrencyTypeCount() == 1 && HasCurrency(currency);

    /// <summary>Whether the price asks both cash and premium currency.</summary>
    public readonly bool HasCashOrPremiumPrices() => HasCashPrice() && HasPremiumPrice();

    public readonly bool HasAnyPrice() => GetCurrencyTypeCount() > 0;

    public readonly bool HasCashPrice() => Cash > 0;

    public readonly bool HasPremiumPrice() => PremiumCurrency > 0;

    public readonly bool HasVersusPrice() => VersusCurrency > 0;

    /// <summary>Whether the price asks for a currency that the player can have; without versus mode, nobody has chips.</summary>
    public readonly bool CanBePaid() =>
        HasCashPrice() || HasPremiumPrice() || (HasVersusPrice() && VersusManager.Instance.modeEnabled);

    public readonly int GetCurrencyTypeCount() =>
        (HasCashPrice() ? 1 : 0) + (HasPremiumPrice() ? 1 : 0) + (HasVersusPrice() ? 1 : 0);

    /// <summary>The first currency that the price asks for; cash when it is free.</summary>
    public readonly CurrencyType GetDistinctCurrencyType() =>
        HasCashPrice() ? CurrencyType.Cash
        : HasPremiumPrice() ? CurrencyType.Premium
        : HasVersusPrice() ? CurrencyType.Versus
        : CurrencyType.Cash;

    public override readonly string ToString() =>
        $"[Price: cash={Cash}, premiumCurrency={PremiumCurrency}, versusCurrency={VersusCurrency}]";
}
