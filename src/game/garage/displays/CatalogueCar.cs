using Menu.PlayerInfo;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Shows what a car is worth as it is sold; a boss's car is sold as it was raced, with everything in it.</summary>
internal static class CatalogueCar
{
    public static void Show(CarData car, StatDisplayGroup stats, CarTitle title)
    {
        var isBossCar = car.bossNumber > 0;
        var levels = isBossCar ? UpgradeVals.GetMaxPossible() : new UpgradeVals();
        var rating = isBossCar ? car.GetUpgradedRating(levels) : car.ratingBase;
        stats.SetBoundsForTier(car.tier);
        stats.Set(car.GetUpgradedStats(levels));
        stats.SetLabelColor(CarTextColor.Of(car));
        title.Show(car, rating);
        InfoBar.instance?.SetCar(car, rating);
    }
}
