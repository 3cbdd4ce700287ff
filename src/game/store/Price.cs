using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

/// <summary>What something costs in the game's own currencies; an amount of 0 or less asks nothing.</summary>
public record struct Price(int Cash, int PremiumCurrency, int VersusCurrency)
{
    public readonly int GetCurrency(CurrencyType currency) => currency switch
    {
        CurrencyType.Cash => Cash,
        CurrencyType.Premium => PremiumCurrency,
        CurrencyType.Versus => VersusCurrency,
        _ => 0,
    };
}
