using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Sells what a car wears: asks first unless it is free, and takes the money before anything changes.</summary>
internal static class LookSale
{
    /// <param name="ask">Names the price and runs its action when the player agrees.</param>
    /// <param name="confirmed">Runs when the price has been paid.</param>
    public static void Offer(Price price, Action<Price, Action> ask, Action confirmed)
    {
        if (!PlayerData.CanSpendResources(price))
        {
            PopupManager.CreateInsufficientFundsPopup(price.GetDistinctCurrencyType(), null);
            return;
        }
        if (price.HasAnyPrice())
        {
            ask(price, Pay);
        }
        else
        {
            confirmed();
        }

        void Pay()
        {
            if (PlayerData.TrySpendingResources(price))
            {
                confirmed();
            }
            else
            {
                PopupManager.CreateInsufficientFundsPopup(price.GetDistinctCurrencyType(), null);
            }
        }
    }
}
