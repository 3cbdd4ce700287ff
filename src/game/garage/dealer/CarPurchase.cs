using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>What a new car brings besides itself, however it was paid for.</summary>
internal static class CarPurchase
{
    /// <param name="car">Stands on the stage.</param>
    public static void FinalizePurchase(CarData car)
    {
        PlayerData.AddExp(car.xpForBuying);
        var menu = MenuControl.instance;
        // The first car, and one that took long to collect for, are looked at before anything else is said.
        if (menu?.newCarWindow is { } moment && (CarManager.Instance.GetPlayerCarCount() == 1 || car.HasBlueprintPrice()))
        {
            moment.ShowFor(car, menu.AwardPendingLevels);
        }
        else
        {
            menu?.AwardPendingLevels();
        }
        var tutorial = TutorialManager.Instance;
        if (tutorial.IsDone)
        {
            return;
        }
        if (tutorial.ShouldBuyCar && RemoteConfig.Instance.StartingOfferMilesoneVar == StartOfferShowCases.BUY_CAR)
        {
            Offers.Sell(static menu => menu.ShowStartingOffer());
            Analytics.ReportEvent("first_car_buy", "car_id_first_buy", car.id + "_s");
        }
        tutorial.TutorialEventCompleted(TutorialEvent.CarBought);
    }
}
