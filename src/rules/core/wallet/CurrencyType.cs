using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The game's own currencies.</summary>
public enum CurrencyType
{
    Cash = 0,
    Premium = 1,
    Versus = 2,
}

/// <summary>Tells the amounts of the currencies apart.</summary>
public static class CurrencyTypeExtensions
{
    /// <summary>The amount of this currency out of those of all; an unknown currency is reported and has none.</summary>
    public static int Choose(this CurrencyType type, int cash, int premium, int versus, string complaint)
    {
        switch (type)
        {
            case CurrencyType.Cash:
                return cash;
            case CurrencyType.Premium:
                return premium;
            case CurrencyType.Versus:
                return versus;
            default:
                Log.Error(complaint + type);
                return 0;
        }
    }
}
