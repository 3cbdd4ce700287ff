using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>What a new car brings besides itself, however it was paid for.</summary>
internal static class CarPurchase
{
    /// <param name="car">Stands on the stage.</param>
    /// <param name="then">Follows when the player has seen the car and what came with it.</param>
    public static void Finish(CarData car, Action? then = null)
    {
        PlayerData.AddExp(car.xpForBuying);
        // The first car, and one that took long to collect for, are looked at before anything else is said.
        if (MenuControl.instance?.newCarWindow is { } moment && (CarManager.Instance.GetPlayerCarCount() == 1 || car.HasBlueprintPrice()))
        {
            moment.ShowFor(car, GoOn);
        }
        else
        {
            GoOn();
        }
        LeadOn(car);

        void GoOn()
        {
            MenuControl.instance?.AwardPendingLevels();
            then?.Invoke();
        }
    }

    private static void LeadOn(CarData car)
    {
        var tutorial = TutorialManager.Instance;
        if (tutorial.IsDone)
        {
            return;
        }
        if (tutorial.ShouldBuyCar && RemoteConfig.Instance.StartingOfferMilesoneVar == StartOfferShowCases.BUY_CAR)
        {
            if (MenuControl.instance is { } menu)
            {
                menu.Offers.Add(menu.ShowStartingOffer);
            }
            Analytics.ReportEvent("first_car_buy", "car_id_first_buy", car.id + "_s");
        }
        tutorial.TutorialEventCompleted(TutorialEvent.CarBought);
    }
}
