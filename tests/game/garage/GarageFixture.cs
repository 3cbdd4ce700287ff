/*
 * Gives the garage tests a rich player, silences the dealer's notice of promotions and offers the
 * steps they share: setting money, letting time pass away from the game, buying and changing cars.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>The car screens of a player with one car and too much money.</summary>
public abstract class GarageFixture : CareerScreensFixture
{
    protected const int Plenty = 5_000_000;

    protected GarageFixture()
    {
        // While this is false the dealer greets the player with a popup, which would stand in the
        // way of the other tests.
        PromotionManager.Instance.PromotedCars.NotifiedAboutNormalPromotions = true;
        SetMoney(Plenty, Plenty);
    }

    protected static DealerPane Dealer => Menu.dealerPane!;

    protected static UpgradePane Upgrades => Menu.upgradePane!;

    protected static void SetMoney(int cash, int premium)
    {
        PlayerData.SetCurrencyAmount(CurrencyType.Cash, cash);
        PlayerData.SetCurrencyAmount(CurrencyType.Premium, premium);
    }

    protected void StayAway(int seconds)
    {
        StayAway(TimeSpan.FromSeconds(seconds));
        Seconds(0.5f);
    }

    /// <summary>Presses a price and confirms.</summary>
    protected static void Buy(PriceButton price)
    {
        Tap(price);
        Answer("popup_buy");
    }

    protected static PlayerCar DriveCar(string id, int levels)
    {
        Garage.AwardCar(id);
        // The car has to be owned and made current first, because Car stands for the current one
        // and the upgrades go to it.
        Garage.CurrentPlayerCarId = id;
        Car.SetAllUpgrades(levels);
        return Car;
    }
}
