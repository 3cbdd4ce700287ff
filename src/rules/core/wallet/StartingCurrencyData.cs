namespace VortaRun.Rules;

/// <summary>The balances of a new player's wallet.</summary>
public sealed class StartingCurrencyData
{
    public int cashAmount;
    public int premiumAmount;
    public int versusAmount;
}
