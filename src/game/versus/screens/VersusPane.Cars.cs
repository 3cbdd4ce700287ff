/*
 * Reads and writes the car for the shown tier through the versus manager, which keeps one car id
 * for each tier, so nothing is stored here. The ways to other screens set up the target pane first
 * and show it afterwards.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Versus;

// The car that the player races with in the tier, and the ways to the screens where it is chosen and improved.
public sealed partial class VersusPane
{
    public PlayerCar? GetPlayerCar() => Versus.HasCarForTier(tier) ? CarManager.Instance.GetPlayerCar(Versus.GetCarId(tier)) : null;

    public void SetPlayerCar(PlayerCar? playerCar)
    {
        // Null leaves the earlier choice in place, so SetDefaultCar may pass on an empty search
        // result.
        if (playerCar != null)
        {
            Versus.SetCarId(tier, playerCar.carId);
        }
    }

    /// <summary>Takes the car that the player drives anyway, or else the first that fits the tier.</summary>
    public void SetDefaultCar()
    {
        var current = CarManager.Instance.CurrentPlayerCar;
        SetPlayerCar(current?.Data.tier == tier
            ? current
            : CarManager.Instance.GetPlayerCarsByTier(tier, includeDelivered: false).FirstOrDefault());
    }

    public void ChooseCarAction()
    {
        if (GetPlayerCar() == null)
        {
            DealerAction();
            return;
        }
        Menu.garagePane?.SetAllowedTiers([tier]);
        // The garage gets both methods as delegates, so a choice made there lands in this tier's
        // versus car.
        Menu.garagePane?.SetCurrentCarOverrides(GetPlayerCar, SetPlayerCar);
        Menu.ShowPane(PaneType.Garage, canBackToPrevious: true);
    }

    public void DealerAction()
    {
        Menu.dealerPane?.SetForSpecificTier(tier);
        // The player can't come back here from the dealer, unlike from the garage and the
        // upgrades.
        Menu.ShowPane(PaneType.CarShop, canBackToPrevious: false);
    }

    public void UpgradesAction()
    {
        if (GetPlayerCar() is { } car)
        {
            Menu.upgradePane?.SetForcedCar(car.carId);
            Menu.ShowPane(PaneType.Upgrades, canBackToPrevious: true);
        }
    }

    public void MechanicAction() => Menu.ShowMechanic();

    public void RefreshReplayListAction()
    {
        // The search starts first, so the refresh already sees whether one is running.
        GetNewReplays();
        Refresh();
    }

    private void RefreshCar()
    {
        if (GetPlayerCar() is { } car)
        {
            InfoBar.instance?.SetPlayerCar(car);
        }
        else
        {
            Log.Warning($"No car for tier: {tier}");
            InfoBar.instance?.ResetCar();
        }
    }
}
