/*
 * Handles paying for the shown decal or body kit and putting it on the car. A buy button leads to
 * BuyCurrent, which goes through TryBuying and its popup to Bought, and that unlocks the item,
 * puts it on and refreshes the window. An item that is already owned skips all this through
 * UseButtonAction. The choice between decals and kits hangs on hasPartGroups throughout.
 */
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// Buying what is tried on, and putting on what is owned.
public sealed partial class CustomizeDecalsWindow
{
    private string ShownId => (hasPartGroups ? currentPartGroup.id : currentDecal.decalId) ?? "";

    private Price ShownPrice => hasPartGroups ? currentPartGroup.price : PriceOf(currentDecal);

    /// <summary>
    /// The three buy buttons do the same, because the price itself says which currency is due.
    /// </summary>
    public void BuyWithCashAction() => BuyCurrent();

    public void BuyWithPremiumAction() => BuyCurrent();

    public void BuyWithVersusAction() => BuyCurrent();

    public void UseButtonAction()
    {
        PutOn(ShownId);
        Refresh();
        Cars.MarkPlayerCarCustomized();
    }

    /// <summary>The decal of a bought starting pack is free until it was put on.</summary>
    private static Price PriceOf(CarDecalData decal) =>
        decal.decalId == PlayerData.StarterIapDecal ? new Price(0, 0, 0) : decal.price;

    /// <summary>
    /// Asks for confirmation only if the price can be paid, and runs confirmed only once it has
    /// been paid.
    /// </summary>
    private static void TryBuying(Price price, Action<Price, Action> ask, Action confirmed)
    {
        if (!PlayerData.CanSpendResources(price))
        {
            PopupManager.CreateInsufficientFundsPopup(price.GetDistinctCurrencyType(), null);
            return;
        }
        ask(price, () =>
        {
            // The balance is tested again here, since it may have changed while the popup was
            // open.
            if (PlayerData.TrySpendingResources(price))
            {
                confirmed();
            }
            else
            {
                PopupManager.CreateInsufficientFundsPopup(price.GetDistinctCurrencyType(), null);
            }
        });
    }

    private void BuyCurrent()
    {
        // Id and price are fixed before the popup opens, so the player gets and pays for what was
        // shown at that moment.
        var (id, price) = (ShownId, ShownPrice);
        TryBuying(price, PopupManager.CreateBuyDecalPopup, () => Bought(id, price));
    }

    private void Bought(string id, Price price)
    {
        if (hasPartGroups)
        {
            currentPlayerCar.UnlockPartGroup(id);
        }
        else
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeDecalBought);
            currentPlayerCar.UnlockDecal(id);
            if (id == PlayerData.StarterIapDecal)
            {
                // Emptying the stored id ends the free price, which PriceOf grants only while the
                // ids match.
                PlayerData.SetStarterIapDecalVar("");
            }
        }
        PutOn(id);
        Refresh();
        Cars.MarkPlayerCarCustomized();
        GameAnalytics.ReportDecalBuy(currentPlayerCar.carId, id, price.HasPremiumPrice());
        boughtAnything = true;
    }

    private void PutOn(string id)
    {
        if (hasPartGroups)
        {
            currentPlayerCar.SetCurrentPartGroup(id);
        }
        else
        {
            currentPlayerCar.SetCurrentDecal(id);
        }
    }
}
