/*
 * Sells the dealer's current car. The three currency actions share TryBuying, which checks the
 * money, asks, takes it and then calls the confirmed method of that currency; each of those hands
 * the car over, goes through FinalizePurchase and books the spending. Blueprint cars are passed on
 * to their own screen. Store purchases are only started here, and PurchaseWithRealSucceeded picks
 * up the result.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Garage;

// How a car changes hands: for money of the game, for blueprints, or through the store.
public sealed partial class DealerPane
{
    /// <summary>
    /// Remembers which store item was asked for here, so that PurchaseWithRealSucceeded can leave
    /// other purchases alone.
    /// </summary>
    private string? realOfferId;

    public void BuyWithCashAction() => TryBuying(CurrencyType.Cash, "cash", BuyWithCashConfirmed);

    public void BuyWithPremiumAction() => TryBuying(CurrencyType.Premium, "premium", BuyWithPremiumConfirmed);

    public void BuyWithVersusAction() => TryBuying(CurrencyType.Versus, "versus", BuyWithVersusConfirmed);

    /// <summary>Buys a boss's car in the store.</summary>
    public void BuyWithRealAction(string itemId)
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
            return;
        }
        realOfferId = itemId;
        StoreManager.PurchaseItem(itemId);
    }

    /// <summary>Leads to the screen on which cars are put together.</summary>
    public void BuyWithBlueprintsAction()
    {
        if (currentCar is { } car)
        {
            MenuControl.instance?.blueprintsWindow?.ShowCar(car);
            MenuControl.instance?.ShowBlueprintsWindow();
        }
    }

    public void UseAction()
    {
        if (currentCar is { } car)
        {
            Cars.CurrentPlayerCarId = car.id;
            if (MenuControl.instance?.garagePane is { } garage)
            {
                garage.forcedCar = car.id;
            }
            Refresh();
        }
    }

    private int ChosenColor => colorIds[currentColorIndex];

    private void TryBuying(CurrencyType currency, string name, Action<CarData, int> confirmed)
    {
        Log.Info($"Trying to buy with {name}");
        if (currentCar is not { } car)
        {
            return;
        }
        var amount = currentCarPrice.GetCurrency(currency);
        if (!PlayerData.CanSpendCurrency(currency, amount))
        {
            PopupManager.CreateInsufficientFundsPopup(currency, null);
            return;
        }
        // car and amount are fixed when the button is pressed, so the answer applies to the car
        // and price that the popup was opened for.
        PopupManager.CreateBuyCarPopup(currency, amount, () =>
        {
            // The balance may have changed while the popup was open, so only a spend that succeeds
            // leads to confirmed.
            if (PlayerData.TrySpendingCurrency(currency, amount))
            {
                confirmed(car, amount);
                Log.Info($"Bought {car.id} with {name}");
            }
            else
            {
                PopupManager.CreateInsufficientFundsPopup(currency, null);
            }
        });
    }

    private void BuyWithCashConfirmed(CarData car, int amount)
    {
        // Nobody waits for the first car.
        var isAtOnce = Cars.GetPlayerCarCount() == 0 || TutorialManager.Instance.ShouldBuyCar;
        // isAtOnce is worked out before this call, which may raise the count of cars. A first car
        // with a deliveryTime of 600 comes at once and shows no window, while a second one bought
        // outside the tutorial does show it.
        Cars.BuyCar(car.id, isAtOnce, ChosenColor, setAsUsedIfSkipped: true);
        if (!isAtOnce && car.deliveryTime > 0)
        {
            ShowDeliveryWindow(car, blueprintBuy: false);
        }
        FinalizePurchase(car);
        AchievementManager.Instance.CarCashSpent(amount);
        ProfileData.AddCarCashSpent(amount);
    }

    private void BuyWithPremiumConfirmed(CarData car, int amount)
    {
        Cars.BuyCar(car.id, skipDelivery: true, ChosenColor, setAsUsedIfSkipped: true);
        FinalizePurchase(car);
        Analytics.ReportEvent("hard_car", "car_id", car.id + "_s");
        ProfileData.AddCarPremiumSpent(amount);
        // Without a showcase the comparison gives false, and the car isn't reported as a monster.
        if (Showcase?.IsMonster(car.id) == true)
        {
            MonsterOffersManager.Instance.SetPlayerBoughtMonster(car.tier);
            Analytics.ReportMonsterBuy(car.tier);
        }
    }

    private void BuyWithVersusConfirmed(CarData car, int amount)
    {
        var isFirst = Cars.GetPlayerCarCount() == 0;
        // The delivery isn't skipped even for the first car; only the window is held back then.
        Cars.BuyCar(car.id, skipDelivery: false, ChosenColor, setAsUsedIfSkipped: true);
        if (!isFirst && car.deliveryTime > 0)
        {
            ShowDeliveryWindow(car, blueprintBuy: false);
        }
        FinalizePurchase(car);
        ProfileData.AddCarVersusSpent(amount);
    }

    private void FinalizePurchase(CarData car)
    {
        CarPurchase.Finish(car);
        ClearSpecialPromo();
        Refresh();
    }

    /// <summary>
    /// Puts the car in use and leads to the garage with no way back, but only for the item that
    /// BuyWithRealAction asked for. The car is neither added nor paid for here.
    /// </summary>
    private void PurchaseWithRealSucceeded(string itemId, int amount)
    {
        if (itemId == realOfferId && currentCar != null)
        {
            Cars.CurrentPlayerCarId = currentCar.id;
            MenuControl.instance?.ShowPane(PaneType.Garage, canBackToPrevious: false);
        }
    }
}
