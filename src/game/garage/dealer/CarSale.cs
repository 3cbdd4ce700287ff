/*
 * Takes a car from its price to the player's garage. Offer turns away a missing price or too
 * little money, then asks in a popup. On agreement the money is taken, HandOver gives the car and
 * runs sold, and Report books the spending. Nothing is handed over or booked unless
 * TrySpendingCurrency succeeds.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Sells a car for money of the game: asks, takes the money and hands the car over, at once or after its delivery.</summary>
/// <param name="sold">Runs when the car has changed hands.</param>
internal sealed class CarSale(CarDelivery delivery, Action sold)
{
    private static CarManager Cars => CarManager.Instance;

    public void Offer(CarData car, int colorId, CurrencyType currency, int amount)
    {
        if (amount <= 0)
        {
            Log.Warning($"{car.id} has no price");
            return;
        }
        if (!PlayerData.CanSpendCurrency(currency, amount))
        {
            PopupManager.CreateInsufficientFundsPopup(currency, null);
            return;
        }
        // The money is checked again inside the popup's action, because the balance may have
        // changed between the question and the answer.
        PopupManager.CreateBuyCarPopup(car.displayName, currency, amount, () =>
        {
            if (PlayerData.TrySpendingCurrency(currency, amount))
            {
                HandOver(car, colorId, currency);
                Report(car, currency, amount);
            }
            else
            {
                PopupManager.CreateInsufficientFundsPopup(currency, null);
            }
        });
    }

    /// <summary>
    /// isFirst has to be read before BuyCar, which may raise the count. Premium always skips the
    /// delivery, cash only for the first car or while the tutorial wants one bought, and other
    /// currencies never. A first car paid for with those still gets no delivery window.
    /// </summary>
    private void HandOver(CarData car, int colorId, CurrencyType currency)
    {
        // Nobody waits for the first car.
        var isFirst = Cars.GetPlayerCarCount() == 0;
        var isAtOnce = currency == CurrencyType.Premium
            || (currency == CurrencyType.Cash && (isFirst || TutorialManager.Instance.ShouldBuyCar));
        Cars.BuyCar(car.id, isAtOnce, colorId, setAsUsedIfSkipped: true);
        if (!isAtOnce && !isFirst && car.deliveryTime > 0)
        {
            ShowDeliveryWindow(car);
        }
        CarPurchase.FinalizePurchase(car);
        sold();
    }

    private void ShowDeliveryWindow(CarData car)
    {
        // Needs BuyCar to have run, since the window's time and price are read from the owned car.
        if (DeliveryWindow.instance is { } window && Cars.GetPlayerCar(car.id) is { } owned)
        {
            window.SetForBlueprintDelivery(false);
            window.SetDeliveryConfirmation(
                () => owned.DeliverySeconds, () => DeliveryPrice.OfRunning(owned), price => delivery.Buy(owned, price));
            window.SetForCar(car);
            window.Show();
        }
    }

    private static void Report(CarData car, CurrencyType currency, int amount)
    {
        switch (currency)
        {
            case CurrencyType.Cash:
                AchievementManager.Instance.CarCashSpent(amount);
                ProfileData.AddCarCashSpent(amount);
                break;
            case CurrencyType.Premium:
                Analytics.ReportEvent("hard_car", "car_id", car.id + "_s");
                ProfileData.AddCarPremiumSpent(amount);
                if (car.IsMonsterTruck())
                {
                    MonsterOffersManager.Instance.SetPlayerBoughtMonster(car.tier);
                    Analytics.ReportMonsterBuy(car.tier);
                }
                break;
            // Versus and anything else that is neither cash nor premium lands here.
            default:
                ProfileData.AddCarVersusSpent(amount);
                break;
        }
        Log.Info($"Bought {car.id} with {$"{currency}".ToLowerInvariant()}");
    }
}
