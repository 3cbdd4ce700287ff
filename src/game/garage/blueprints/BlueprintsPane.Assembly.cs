/*
 * Handles the press of the assembly button for the chosen car. The click handler asks whether the
 * player has the car and whether it is still being delivered, and from that either buys it, opens
 * the delivery window or leads to the garage. Buying takes the blueprints first and calls BuyCar
 * only once that has worked, so a failed removal ends in the question about the shop with nothing
 * bought.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Garage;

// How blueprints become a car.
public sealed partial class BlueprintsPane
{
    /// <summary>Puts the car together, or goes on with one that the player has: to the garage, or to have it sooner.</summary>
    public void AssemblyButtonClick()
    {
        if (currentCar is not { } car)
        {
            return;
        }
        if (currentPlayerCar is not { } owned)
        {
            Assemble(car);
        }
        else if (owned.IsBeingDelivered)
        {
            ShowDeliveryWindow(owned);
        }
        else if (MenuControl.instance is { garagePane: { } garage } menu)
        {
            // The id is handed over before the garage is shown, so it is already there when the
            // pane opens.
            garage.forcedCar = car.id;
            menu.ShowGarage();
        }
    }

    public void GoToLootboxShop() => MenuControl.instance?.ShowCombiningLootbox();

    private void Assemble(CarData car)
    {
        if (Cars.GetBlueprintData(blueprint => blueprint.carId == car.id)?.invId is not { } item)
        {
            Log.Error("Car cant be bought with blueprints");
            return;
        }
        // Payment and check are one step: a false result means the car is not paid for, and the
        // method ends before BuyCar.
        if (!PlayerData.TryRemoveItem(item, car.blueprintCount))
        {
            OfferBlueprints(car);
            return;
        }
        // Nobody waits for the first car.
        Cars.BuyCar(car.id, skipDelivery: Cars.GetPlayerCarCount() == 0, colorId: car.colorIds[0], setAsUsedIfSkipped: true);
        // The property looks the car up anew, so after BuyCar it finds the car that was null in
        // the click handler.
        if (currentPlayerCar is { IsBeingDelivered: true } bought)
        {
            ShowDeliveryWindow(bought);
        }
        CarPurchase.Finish(car);
        Log.Info($"Bought {car.id} with blueprints");
        Refresh();
    }

    private void OfferBlueprints(CarData car) =>
        PopupManager.Ask(new Question("", "", PopupButtonParams.Refuse(), PopupButtonParams.Orange("popup_go_shop", GoToLootboxShop))
        {
            BodyText = $"{LocalizationManager.GetText("blueprints_amount")} {Cars.GetOwnedBlueprintCount(car.id)}/{car.blueprintCount}",
        });

    private void ShowDeliveryWindow(PlayerCar car)
    {
        var (time, price) = (FormatHelper.FormatSeconds(car.Data.deliveryTime), DeliveryPrice.OfNew(car.Data));
        DeliveryOffer.Show(car, "blueprints_assembly_info_1", time, price, video, () =>
        {
            Cars.SkipCarDelivery(car.carId);
            GameAnalytics.ReportDeliverySkip(car.carId);
            Refresh();
        });
    }
}
