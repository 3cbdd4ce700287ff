using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.GamesService;

namespace VortaRun.Game.RaceSim;

/// <summary>How cars come into the garage; whoever calls has taken the price.</summary>
public sealed partial class CarManager
{
    /// <summary>Gives the player a car, at once or after its delivery; only one that is there at once can be put into use.</summary>
    public void BuyCar(string id, bool skipDelivery, int colorId, bool setAsUsedIfSkipped)
    {
        if (AddCar(id, colorId) is not { } car)
        {
            return;
        }

        if (!skipDelivery)
        {
            car.StartDelivery();
        }
        else if (setAsUsedIfSkipped)
        {
            CurrentPlayerCar = car;
        }

        Complete(car);
        AchievementManager.Instance.CarBought();
        CarBoughtEvent.Fire(car.Data);
        if (skipDelivery)
        {
            CarDeliveredEvent.Fire(car.Data);
        }
        else
        {
            RefreshPendingCarDeliveries();
        }
    }

    /// <summary>Gives the player a car as a prize.</summary>
    public void AwardCar(string id)
    {
        if (AddCar(id, colorId: 0) is { } car)
        {
            Complete(car);
            RefreshPendingCarDeliveries();
        }
    }

    /// <summary>The new car in its stock look; none when the player has it or the catalogue has not.</summary>
    private PlayerCar? AddCar(string id, int colorId)
    {
        if (IsCarOwned(id))
        {
            return null;
        }

        if (GetCar(id) == null)
        {
            Log.Error($"Trying to buy a non-existent car: {id}");
            return null;
        }

        // The car's own block comes first: a garage that lists a car without a block would give it as new.
        var car = new PlayerCar(id);
        car.Save(force: true);
        playerCars.Add(id, car);
        car.SetColorId(colorId);
        car.SetCurrentDecalToDefault();
        car.SetCurrentPartGroupToDefault();
        return car;
    }

    private void Complete(PlayerCar car)
    {
        if (!car.Data.upgradable)
        {
            car.SetAllUpgrades(CarUpgradeStatus.MaxLevel);
        }

        SavePlayerCars();
        GameServices.TryReportCollectedCars(GetPlayerCarCount());
    }
}
