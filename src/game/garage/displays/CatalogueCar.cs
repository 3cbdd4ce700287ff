using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>
/// Shows what a car of the catalogue is worth: the player's own as it is, any other as it is sold. A boss's car is sold as it
/// was raced, with everything in it.
/// </summary>
internal static class CatalogueCar
{
    public static void Show(CarData car, StatDisplayGroup stats, CarTitle title)
    {
        stats.SetBoundsForTier(car.tier);
        stats.SetLabelColor(CarTextColor.Of(car));
        if (CarManager.Instance.IsCarOwned(car.id))
        {
            var owned = CarManager.Instance.GetPlayerCar(car.id)!;
            stats.Set(owned.GetCurrentStats());
            title.Show(car, owned.GetRating());
            return;
        }
        var levels = car.bossNumber > 0 ? UpgradeVals.GetMaxPossible() : new UpgradeVals();
        stats.Set(car.GetUpgradedStats(levels));
        title.Show(car, car.GetUpgradedRating(levels));
    }
}
