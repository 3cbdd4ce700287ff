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
    public static void Finish(CarData car)
    {
        PlayerData.AddExp(car.xpForBuying);
        MenuControl.instance?.AwardPendingLevels();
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
