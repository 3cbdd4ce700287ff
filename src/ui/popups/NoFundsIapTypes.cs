namespace VortaRun.UI;

/// <summary>The currency that is missing: cash, premium or versus.</summary>
public enum NoFundsIapTypes
{
    SOFT = 0,
    HARD = 1,
    VERSUS = 2,
}
