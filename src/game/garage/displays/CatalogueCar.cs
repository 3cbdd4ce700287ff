using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Shows what a car is worth as it is sold; a boss's car is sold as it was raced, with everything in it.</summary>
internal static class CatalogueCar
{
    public static void Show(CarData car, StatDisplayGroup stats, CarTitle title)
    {
        stats.SetBoundsForTier(car.tier);
        stats.SetLabelColor(CarTextColor.Of(car));
        var levels = car.bossNumber > 0 ? UpgradeVals.GetMaxPossible() : new UpgradeVals();
        stats.Set(car.GetUpgradedStats(levels));
        title.Show(car, car.GetUpgradedRating(levels));
    }
}
