/*
 * Carries out what the garage's buttons ask for. Several handlers only pass the request to
 * MenuControl and do nothing while it has no instance; the others work on currentCar. A delivery
 * takes two steps: DeliveryAction makes the offer and hands over DeliverySkipConfirmed, which ends
 * the delivery once it is called.
 */
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// What the buttons of the garage do.
public sealed partial class GaragePane
{
    public void UseAction()
    {
        SetCurrentPlayerCar(currentCar);
        Refresh();
    }

    public void DealerAction()
    {
        // Set ahead of the check, so it changes even when there is no dealer to go to; without a
        // shown car it becomes null.
        forcedCar = currentCar?.carId;
        if (MenuControl.instance is not { dealerPane: { } dealer } menu)
        {
            return;
        }
        // An empty tier has no car to go by, so the selected tab decides.
        dealer.SetForSpecificTier(currentCar?.Data.tier ?? tiers.Selected);
        if (currentCar != null)
        {
            dealer.ShowCar(currentCar.Data);
        }
        menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
    }

    public void CustomizeAction() => MenuControl.instance?.ShowCustomize();

    public void UpgradesAction() => MenuControl.instance?.ShowUpgrades();

    public void SubpartsAction() => MenuControl.instance?.ShowCombiningLootboxWindow();

    public void SubpartBoxesAction() => MenuControl.instance?.ShowBlueprintsWindow();

    public void ShowMaxUpgrade() => MenuControl.instance?.iAPUpgradeWindow?.Show();

    /// <summary>Offers to have the car at once for gold, or sooner for a video.</summary>
    public void DeliveryAction()
    {
        if (currentCar is not { IsBeingDelivered: true } car)
        {
            return;
        }
        DeliveryOffer.Show(
            car, "delivery_description", FormatHelper.FormatSeconds(car.DeliverySeconds), DeliveryPrice.OfRunning(car), video, DeliverySkipConfirmed);
    }

    /// <summary>Ends the delivery of the shown car; the price has been paid.</summary>
    public void DeliverySkipConfirmed()
    {
        if (currentCar is { } car)
        {
            // The skip comes before the refresh, so that the buttons are drawn from the car's new
            // state.
            CarManager.Instance.SkipCarDelivery(car.carId);
            Refresh();
            GameAnalytics.ReportDeliverySkip(car.carId);
        }
    }

    private void SetCurrentPlayerCar(PlayerCar? car)
    {
        // While an override is set, the choice goes to it alone and the player's current car isn't
        // assigned here.
        if (currentCarSetterOverride == null)
        {
            CarManager.Instance.CurrentPlayerCar = car;
        }
        else
        {
            currentCarSetterOverride(car);
        }
        RefreshTopBar();
        Refresh();
    }
}
