/*
 * Decides which car and which upgrades to buy, and buys them through the menu's own buttons. Spend
 * prepares for a tier's last boss with whatever cash there is, while Take prepares one given car
 * for one target time. Both end in Tune, which buys one level after another through BuyUpgrade.
 * Decisions rest on simulated times in milliseconds, less Driver.LostMillis as a margin for the
 * driver. A purchase is waited for until it is delivered, so the next decision already counts it.
 */
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>Spends what races have brought on what makes the next ones winnable.</summary>
internal sealed class CarOwner(Robot robot)
{
    /// <summary>Upgrade levels after which more of them help less than a better car.</summary>
    private const int WellTuned = 20;

    /// <summary>
    /// Simulated times by car id and upgrade levels. The decal follows from the car, so these two
    /// are enough for a key.
    /// </summary>
    private readonly Dictionary<string, int> times = [];
    private readonly MenuWalk walk = new(robot);

    private static MenuControl Menu => MenuControl.instance!;

    private static PlayerCar? Car => CarManager.Instance.CurrentPlayerCar;

    /// <summary>Buys for the race against a tier's last boss: levels for the car, or a better car.</summary>
    public void Spend(int tier)
    {
        var goal = RaceManager.Instance.GetBossGroup(tier - 1).races[^1].targetTime - Driver.LostMillis;
        // A car is replaced when there is none, or when even its highest levels miss the goal and
        // it is either well tuned or from a lower tier. A hopeless car of the right tier with 19
        // levels is still tuned; with 20 it is given up.
        if (Car is not { } car
            || (GetTime(car.Data, UpgradeVals.GetMaxPossible()) > goal && (car.GetUsedUpgrades().GetTotal() >= WellTuned || car.Data.tier < tier)))
        {
            // The cheapest car that could beat the goal when fully upgraded. Without a car that
            // demand falls away, and the cheapest one on offer will do.
            var better = CarManager.Instance.GetCars(offer => offer.tier <= tier && offer.price.Cash > 0, excludeOwned: true, tier)
                .Where(offer => (GetTime(offer, UpgradeVals.GetMaxPossible()) < goal || Car == null))
                .MinBy(offer => offer.price.Cash);
            if (better == null || better.price.Cash > PlayerData.Cash)
            {
                // Leaves before Tune, so that the cash is saved for the better car and not spent
                // on the old one.
                return;
            }
            BuyCar(better);
        }
        // No time is as low as zero, so this goes on until the best upgrade costs too much or the
        // car is complete.
        Tune(goal: 0);
    }

    /// <summary>Buys a car if need be, and makes it fast enough for a race.</summary>
    public void Take(string carId, int targetTime)
    {
        if (!CarManager.Instance.IsCarOwned(carId))
        {
            BuyCar(CarManager.Instance.GetCar(carId)!);
        }
        else if (Car!.Data.id != carId)
        {
            Use(ShowAtDealer(CarManager.Instance.GetCar(carId)!));
        }
        Tune(targetTime - Driver.LostMillis);
    }

    private void Tune(int goal)
    {
        // Stops as soon as the best upgrade is too dear, even if a lesser one could be paid.
        while (Car!.GetSimdQuarterTime() > goal && FindBestUpgrade() is { } upgrade && upgrade.Cash <= PlayerData.Cash)
        {
            BuyUpgrade(upgrade.Kind);
        }
    }

    private void BuyCar(CarData car)
    {
        var dealer = ShowAtDealer(car);
        Pay(dealer.priceButtonGroup);
        robot.Expect($"{car.displayName} is bought", CarManager.Instance.IsCarOwned(car.id));
        // The car can be used after its delivery, so the robot stays away a little longer than
        // that takes.
        robot.StayAway(car.deliveryTime + 1);
        Use(dealer);
    }

    /// <summary>Leafs through the cars of a tier up to this one.</summary>
    private DealerPane ShowAtDealer(CarData car)
    {
        walk.GoTo(PaneType.Main);
        walk.GoTo(PaneType.CarShop);
        var dealer = Menu.dealerPane!;
        var tier = dealer.filters.filterList.items.Select(item => item.Object.GetComponent<ButtonListItem>()!)
            .First(item => item.itemId == $"{TierFilters.Prefix}{car.tier}");
        while (dealer.currentState == DealerPane.State.ChooseFilter)
        {
            robot.Press(tier.button);
            robot.Wait(0.5f);
        }
        // The car must be among those of the chosen tier, because the loop ends on nothing else.
        while (dealer.currentCar != car)
        {
            robot.Press(dealer.carCycler.NextButtonPressed);
        }
        return dealer;
    }

    private void Use(DealerPane dealer)
    {
        walk.GoTo(PaneType.CarShop);
        if (Car != CarManager.Instance.GetPlayerCar(dealer.currentCar!.id))
        {
            robot.Press(dealer.UseAction);
        }
        walk.GoTo(PaneType.Main);
    }

    private void BuyUpgrade(UpgradeType kind)
    {
        // Read before paying, as the level to expect: first as bought, then, after the delivery,
        // as fitted.
        var level = Car!.GetUpgradeLevel(kind) + 1;
        walk.GoTo(PaneType.Main);
        walk.GoTo(PaneType.Upgrades);
        var screen = Menu.upgradePane!;
        if (screen.currentUpgradeType != kind)
        {
            robot.Press(Array.Find(screen.buttonGroup.buttons, button => button.upgradeType == kind)!);
        }
        Pay(screen.priceButtonGroup);
        robot.Expect($"{kind} {level} is bought", Car.GetUpgradeLevel(kind) == level);
        robot.StayAway(Car.UpgradeDeliverySeconds(kind) + 2);
        walk.GoTo(PaneType.Main);
        robot.Expect($"{kind} {level} is fitted", Car.GetUsedUpgradeStage(kind) == level);
    }

    private void Pay(PriceButtonGroup prices)
    {
        robot.Press(prices.cashButton);
        // Paying may raise questions. Three are answered with the buying button; a fourth fails
        // the expectation.
        for (var answers = 0; EscapeButtonHandler.backStack[^1] is Popup popup; answers++)
        {
            robot.Expect("the price is paid", answers < 3);
            walk.Answer(popup, "popup_buy");
        }
    }

    /// <summary>The next level that brings the most time for its price, or none when the car is complete.</summary>
    private (UpgradeType Kind, int Cash)? FindBestUpgrade()
    {
        var levels = Car!.GetUsedUpgrades();
        var now = GetTime(Car.Data, levels);
        // Ranks by milliseconds saved per cash. Saving 99 for 1000 gives (99 + 1) / 1000 = 0.1,
        // and saving 49 for 250 gives 0.2, so the second wins. The added 1 lets levels that save
        // nothing still rank by price. The cast to a nullable pair makes an empty list give null
        // and not a pair of defaults.
        return CarData.possibleUpgradeTypes
            .Where(kind => levels[kind] < CarUpgradeStatus.MaxLevel)
            .Select(kind => (Kind: kind, Car.Data.GetUpgrade(kind, levels[kind] + 1).price.Cash))
            .OrderByDescending(offer => (now - GetTime(Car.Data, Raise(levels, offer.Kind)) + 1) / (double)offer.Cash)
            .Cast<(UpgradeType, int)?>()
            .FirstOrDefault();
    }

    private static UpgradeVals Raise(UpgradeVals levels, UpgradeType kind)
    {
        levels[kind]++;
        return levels;
    }

    private int GetTime(CarData car, UpgradeVals levels)
    {
        var key = $"{car.id} {levels.ToShortString()}";
        if (!times.TryGetValue(key, out var time))
        {
            var carParams = new CarParams { id = car.id, decalId = car.GetDefaultDecalId() };
            carParams.SetUpgrades(levels);
            times[key] = time = carParams.GetSimTime();
        }
        return time;
    }
}
