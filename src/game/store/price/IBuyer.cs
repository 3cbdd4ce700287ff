namespace VortaRun.Game;

/// <summary>A screen that sells what it shows for the currency whose price is pressed.</summary>
public interface IBuyer
{
    void BuyWithCashAction();

    void BuyWithPremiumAction();

    void BuyWithVersusAction();
}
